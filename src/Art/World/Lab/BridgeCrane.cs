using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A beam across the hall under the ceiling, along x, with a trolley and its hook. Its origin is under the hook, on the floor.
public class BridgeCrane : Prop
{
    public float Span = 25;
    public float Height = 5.7f;
    public float Hook = 2.6f;

    public override Sight Sight => Sight.Roof;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var paint = Coated(Steelwork.Amber).Shade(0.85f);
        model.Add(model.Box(new(Span, 0.42f, 0.3f), 0.02f, paint).Move(0, Height, 0));
        model.Add(model.Box(new(Span, 0.05f, 0.5f), 0, paint.Shade(0.8f)).Move(0, Height - 0.22f, 0));
        model.Add(model.Box(new(1.1f, 0.5f, 0.8f), 0.04f, Frame).Move(0, Height - 0.3f, 0));
        model.Add(Steelwork.HazardBand(1.1f, 0.14f, 0.83f).Move(0, Height - 0.45f, 0));
        foreach (int side in Sides)
            model.Add(Solid.Tube([new(side * 0.12f, Hook + 0.2f, 0), new(side * 0.12f, Height - 0.5f, 0)], _ => 0.015f, 3, Dark));
        model.Add(model.Box(new(0.4f, 0.3f, 0.22f), 0.03f, paint).Move(0, Hook + 0.15f, 0));
    }
}
