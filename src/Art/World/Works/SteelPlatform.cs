/*
 * Builds a deck whose parts hang on one middle point, which Underside lifts when there are wheels,
 * so that drawing and blocking agree on its height. Without wheels the deck rests on the origin.
 */
namespace Halvex.Art;

/// A ribbed deck with hazard bands along both x edges: a lift's floor, a ram, a boom; with wheels, a works wagon.
public class SteelPlatform : Prop
{
    const float WheelRadius = 0.3f, RibSpacing = 0.5f;

    public Vector3 Size = new(3, 0.25f, 2);
    public bool HasWheels;
    public Color Color = Color.Hex("6B777E");

    protected override string SurfaceTag => "metal";

    /// <summary>
    /// With wheels 1.7 * 0.3 = 0.51, a little below their tops at 0.6.
    /// </summary>
    float Underside => HasWheels ? 1.7f * WheelRadius : 0;

    public override void Build(Model model)
    {
        var paint = Steelwork.Enamel(Color);
        var middle = Vector3.Up * (Underside + Size.Y / 2);
        model.Add(model.Box(Size, bevel: 0.025f, paint).Move(middle));
        model.Add(Steelwork.HazardBand(Size.X - 0.1f, MathF.Min(Size.Y * 0.7f, 0.25f), Size.Z + 0.02f).Move(middle));
        // Rounded down, then spread evenly: 3 long gives six ribs from -1.25 to 1.25. Under 0.5
        // there are none, and the loop's division is not reached.
        int ribs = (int)(Size.X / RibSpacing);
        for (int i = 0; i < ribs; i++)
        {
            var rib = Solid.Box(0.04f, Size.Y + 0.016f, Size.Z * 0.9f, bevel: 0, paint.Shade(0.7f));
            model.AddNear(rib.Move(middle.WithX((i + 0.5f) / ribs * Size.X - Size.X / 2)));
        }
        if (!HasWheels) return;

        foreach (var (x, z) in Corners)
        {
            var hub = new Vector3(x * Size.X * 0.33f, WheelRadius, z * Size.Z * 0.4f);
            model.Add(Steelwork.Disc(WheelRadius, thickness: 0.1f, model.Sides(16), Paints.Iron).Move(hub));
            model.Add(model.Box(new(0.2f, 0.34f, 0.2f), bevel: 0.02f, Steelwork.Frame).Move(hub).Move(0, 0.1f, 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [new(Vector3.Up * (Underside + Size.Y / 2), Size)];
}
