using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Paper lanterns or bare bulbs on a wire from wall to wall, from the origin along x.
public class Festoon : Prop
{
    static readonly Color[] Papers = [.. new[] { "FFB050", "FFE0A0", "50D0C8", "F080B0" }.Select(Color.Hex)];

    public float Length = 20;
    public bool HasLanterns;

    float Sag => Length * 0.04f;

    public override void Build(Model model)
    {
        var end = Vector3.Right * Length;
        model.Add(model.Rope(Vector3.Zero, end, Sag, 0.014f).Shade(0.3f));
        int count = (int)(Length / (HasLanterns ? 1.4f : 0.9f));
        for (int i = 1; i < count; i++)
        {
            var bulb = HasLanterns
                ? Solid.Ball(0.22f, 7, 4, Lit(Papers[(i + Seed) % Papers.Length], glow: 0.16f)).Move(0, -0.26f, 0)
                : Solid.Ball(0.065f, 4, 2, Lit(Warm, glow: 0.4f)).Move(0, -0.07f, 0);
            model.Add(bulb.Move(Model.Hanging(Vector3.Zero, end, Sag, i / (float)count)));
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(new Vector3(Length / 2, -Sag - 0.3f, 0), Warm, brightness: 1.5f, reach: 9);
    }
}
