/*
 * Build stacks drums between a square plinth and a matching capital. Height is that of the whole
 * pillar either way: without the capital, the drums grow to fill its place.
 */
namespace Halvex.Art;

/// A pillar of eight-sided drums on a square foot; a broken one has lost its capital.
public class Pillar : Prop
{
    public float Height = 4;
    public float Radius = 0.42f;
    public bool IsBroken;

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        const float Slab = 0.32f;
        var plinth = new Vector3(Radius * 2.5f, Slab, Radius * 2.5f);
        model.Add(model.Box(plinth, 0.04f, Paints.Stone).Move(0, Slab / 2, 0).Weathered());
        int drums = Math.Max(1, (int)(Height / 0.9f));
        // For a height of 4 there are 4 drums, each (4 - 0.64) / 4 = 0.84 high, or 0.92 when the
        // pillar is broken.
        float height = (Height - Slab * (IsBroken ? 1 : 2)) / drums;
        for (int i = 0; i < drums; i++)
        {
            var paint = Paints.Stone.Shade(model.Dice.Range(0.88f, 1.12f));
            var drum = Solid.Cylinder(Radius, Radius * 0.97f, height, sides: 8, paint, bevel: model.IsFar ? 0 : 0.04f);
            model.Add(drum.Turn(0, model.Dice.Spread(9), 0).Move(model.Dice.Spread(0.025f), Slab + i * height, 0).Weathered());
        }
        if (!IsBroken) model.Add(model.Box(plinth, 0.07f, Paints.Stone).Move(0, Height - Slab / 2, 0).Weathered());
    }

    /// <summary>
    /// Narrower than the plinth, which is 2.5 radii wide, so the box keeps close to the shaft.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 1.9f, Height, Radius * 1.9f)];
}
