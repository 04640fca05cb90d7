namespace Halvex.Art;

/// What the parts of all spider robots share: rust-red plates over a dark frame, and bright joints.
public abstract class SpiderMachine : Machine
{
    protected static readonly Paint Amber = Steelwork.Enamel(Steelwork.Amber);
    protected static readonly Paint Eye = new("FF8A20", glow: 0.3f);

    public Color Color = Color.Hex("8E3E22");

    protected Paint Armour => Steelwork.Enamel(Color);

    /// A hinge whose axle lies along z.
    protected static Shape Joint(Model model, float radius, float width) => Steelwork.Disc(radius, width, model.Sides(14), Dark)
        .Add(Steelwork.Disc(radius * 0.66f, width * 1.1f, model.Sides(12), Paints.Steel))
        .Add(Steelwork.Disc(radius * 0.26f, width * 1.22f, sides: 6, Steelwork.Soot));

    /// Darker underneath, and blotched by sand and rust.
    protected static Shape Used(Shape plate, float patchesPerMetre) => plate.Tint((position, normal, color) =>
        color.Shade(0.94f + 0.1f * normal.Y + 0.16f * Noise.At(position * patchesPerMetre)));

    /// A block with a corner for each of so many legs cut off, the first of them at that heading.
    protected static Plate Polygon(float radius, float height, int faces, float heading)
    {
        var block = new Plate(new Vector3(3 * radius, height, 3 * radius));
        for (int i = 0; i < faces; i++)
        {
            Vector3 outward = Quaternion.Euler(0, heading + i * 360f / faces, 0) * Vector3.Forward;
            block.Cut(outward * radius, outward)
                .Cut(outward * (radius * 0.72f) + Vector3.Down * (height / 2), outward + Vector3.Down * 1.2f)
                .Cut(outward * (radius * 0.86f) + Vector3.Up * (height / 2), outward + Vector3.Up);
        }
        return block;
    }
}
