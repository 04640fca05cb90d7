/*
 * Builds a floating deck downwards from y = 0, so that a load can stand at the sled's own height.
 * Build adds the deck, its dark top, the glow below and then the edges and round feet. Blocks
 * covers the deck alone, so nothing under it is solid.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A platform for heavy loads that floats a hand above the floor, with its light below. Its origin is on top.
public class LabSled : Prop
{
    const float Thickness = 0.16f, Float = 0.14f;

    public Vector2 Size = new(1.9f, 2.2f);
    public Color Light = TealLight;

    protected override string SurfaceTag => "metal";
    protected override float LooseMaxDistance => 60;

    public override void Build(Model model)
    {
        model.Add(model.Box(new(Size.X, Thickness, Size.Y), 0.04f, Coated(Enamelled)).Move(0, -Thickness / 2, 0));
        // Centred on y = 0, this sheet is half sunk in the deck and stands 0.01 above it.
        model.Add(model.Box(new(Size.X - 0.2f, 0.02f, Size.Y - 0.2f), 0, Dark));
        model.Add(model.Box(new(Size.X - 0.3f, 0.06f, Size.Y - 0.3f), 0, Lit(Light, 0.5f)).Move(0, -Thickness - 0.02f, 0));
        foreach (int side in Sides)
        {
            model.Add(Steelwork.HazardBand(Size.X * 0.96f, 0.1f, 0.04f).Move(0, -Thickness / 2, side * (Size.Y / 2 + 0.01f)));
            model.Add(model.Box(new(0.1f, 0.24f, Size.Y + 0.1f), 0.03f, Frame).Move(side * (Size.X / 2 + 0.02f), -0.04f, 0));
            // Both loops over Sides together give the four corners. Each foot reaches 0.03 up into
            // the deck and ends at -0.27.
            foreach (int end in Sides)
                model.Add(Solid.Cylinder(0.17f, 0.12f, Float, model.Sides(12), Chrome, bevel: 0.02f)
                    .Move(side * (Size.X / 2 - 0.25f), -Thickness - Float + 0.03f, end * (Size.Y / 2 - 0.25f)));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [new(Vector3.Down * (Thickness / 2), new(Size.X, Thickness, Size.Y))];
}
