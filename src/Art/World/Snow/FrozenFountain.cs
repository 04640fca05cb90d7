/*
 * Turns the two bowls, the ice between them and the crystal on top from profiles about one axis,
 * then hangs frozen falls round the upper rim. The heights are taken from the two bowl constants,
 * so the parts keep meeting when those change.
 */
using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// Two bowls of stone, one over the other, and the water that froze as it fell. One can shoot over it.
public class FrozenFountain : Prop
{
    const float Radius = 1.7f, Height = 0.55f, UpperRadius = 0.75f, UpperHeight = 0.95f;
    const int Falls = 13;

    static readonly Paint Stone = Slate.With(Color.Hex("8A92A6"));

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        int sides = model.Sides(16);
        model.Add(Solid.Lathe(
            [new(Radius * 0.86f, 0), new(Radius * 0.9f, Height * 0.7f), new(Radius, Height), new(Radius - 0.2f, Height),
             new(Radius - 0.26f, Height - 0.14f)], sides, Stone, crease: 0.8f).Snowy());
        // Starts slightly inside the stone, so no gap shows at the edge.
        model.Add(Solid.Lathe([new(Radius - 0.24f, Height - 0.12f), new(0, Height - 0.08f)], sides, Ice.With(Frost)));
        model.Add(Solid.Lathe(
            [
                new(0.3f, Height - 0.1f), new(0.2f, Height + 0.14f),
                new(UpperRadius, UpperHeight), new(UpperRadius - 0.12f, UpperHeight), new(0, UpperHeight - 0.06f),
            ], sides, Stone, crease: 0.8f).Snowy());
        model.Add(Crystal(0.13f, 0.4f).Move(0, UpperHeight - 0.08f, 0));

        for (int i = 0; i < Falls; i++)
        {
            // At most 0.46, so the longest ends just above the ice of the lower bowl.
            float length = (UpperHeight - Height + 0.06f) * model.Dice.Range(0.7f, 1);
            // The random part stays under one share of the circle, which keeps neighbours at least
            // 0.4 of a share, about 11°, apart.
            model.Add(Solid.Lathe([new(0.03f, -length), new(0.085f, 0)], sides: 5, Ice).Faceted(IceAt)
                .Move(0, UpperHeight - 0.03f, UpperRadius - 0.02f).Turn(0, (i + model.Dice.Range(0, 0.6f)) * 360 / Falls, 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 1.7f, UpperHeight, Radius * 1.7f)];
}
