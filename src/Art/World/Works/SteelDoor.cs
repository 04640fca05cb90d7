/*
 * Builds a door leaf from layers that share one middle plane, each thick enough to show on both
 * faces. From the slab outwards the depths are 0.1, 0.12 for the band, 0.14 for the panels, 0.18
 * for the porthole's ring and 0.2 for its glass; a changed depth must keep this order, or one
 * layer hides another.
 */
namespace Halvex.Art;

/// One leaf of a sliding or swinging door, with a porthole and a hazard band. Its origin is the middle of its foot.
public class SteelDoor : Prop
{
    const float Thickness = 0.1f, Rim = 0.09f;

    public Vector2 Size = new(1, 2.4f);
    public Color Color = Steelwork.Teal;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var paint = Steelwork.Enamel(Color);
        model.Add(model.Box(new(Size, Thickness), bevel: 0.02f, paint.Shade(0.8f)).Move(0, Size.Y / 2, 0));
        // Shares of the height: the panels cover 0.17 to 0.43 and 0.47 to 0.95.
        foreach (var (middle, share) in (ReadOnlySpan<(float, float)>)[(0.3f, 0.26f), (0.71f, 0.48f)])
        {
            var panel = model.Box(new(Size.X - 2 * Rim, Size.Y * share, Thickness + 0.04f), bevel: 0.02f, paint);
            model.Add(panel.Move(0, Size.Y * middle, 0));
        }
        model.Add(Steelwork.HazardBand(Size.X - Rim, height: 0.18f, Thickness + 0.02f).Move(0, 0.2f, 0));

        float porthole = MathF.Min(Size.X * 0.2f, 0.24f);
        var glass = new Paint("9FD8E0", gloss: 0.9f, glow: 0.05f);
        model.Add(Steelwork.Disc(porthole, Thickness + 0.08f, model.Sides(14), Paints.Steel).Move(0, Size.Y * 0.74f, 0));
        model.Add(Steelwork.Disc(porthole * 0.76f, Thickness + 0.1f, model.Sides(14), glass).Move(0, Size.Y * 0.74f, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Thickness)];
}
