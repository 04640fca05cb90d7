namespace Halvex.Art;

/// Ribbons of white water that leap from a ledge behind the origin and land on it, in a bed of foam.
public class Waterfall : Prop
{
    const int Ribbons = 16;

    static readonly Color Glassy = Color.Hex("4F8A86");
    static readonly Paint Foam = new("C4D6D2", leaf: 0.8f);

    public Vector3 Size = new(3.4f, 9, 2.6f);

    public override void Build(Model model)
    {
        var dice = model.Dice;
        for (int ribbon = 0; ribbon < Ribbons; ribbon++)
        {
            float middle = (ribbon + 0.5f) / Ribbons - 0.5f;
            float leap = dice.Range(0.94f, 1.06f);
            Vector3 Arc(float across, float time) => Size * new Vector3(
                (middle + (across - 0.5f) * 1.6f / Ribbons) * (0.7f + 0.5f * time), 1 - time * time, 1 - time * leap);

            model.Sheets.Add(Solid.Sheet(1, 7, Arc, Foam).Change(Churn));
            if (ribbon % 2 == 1) continue;
            var boil = Solid.Ball(dice.Range(0.4f, 0.75f), sides: 6, rings: 3, Foam).Move(Arc(0.5f, 1));
            model.Sheets.Add(boil.Change((ref vertex) => vertex.Sway = 1));
        }
    }

    /// Clear at the lip, and whiter and looser the further it has fallen.
    void Churn(ref Vertex vertex)
    {
        float fallen = 1 - vertex.Position.Y / Size.Y;
        float streak = Noise.At(vertex.Position * new Vector3(5, 0.5f, 0));
        vertex.Color = Glassy.Mix(Foam.Color, 0.35f + 0.7f * fallen + 0.6f * streak);
        vertex.Sway = fallen;
    }
}
