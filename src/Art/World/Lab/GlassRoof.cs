using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// The ribs of a roof that lets the sky in, with its ridge along z. Its origin is the middle of its foot.
public class GlassRoof : Prop
{
    const float Bay = 3;

    public Vector2 Size = new(26, 32);
    public float Rise = 2.4f;

    public override Sight Sight => Sight.Roof;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        int ribs = (int)MathF.Round(Size.Y / Bay);
        foreach (int side in Sides)
        {
            Vector3 eave = new(side * Size.X / 2, 0, 0), ridge = new(0, Rise, 0);
            for (int i = 0; i <= ribs; i++)
            {
                var along = Vector3.Forward * ((i / (float)ribs - 0.5f) * Size.Y);
                model.Add(Townwork.Bar(eave + along, ridge + along, 0.07f, Frame));
            }
            for (int purlin = 0; purlin < 4; purlin++)
            {
                var at = Vector3.Lerp(eave, ridge, purlin / 4f);
                model.Add(model.Box(new(0.08f, 0.08f, Size.Y), 0, Frame).Move(at));
            }
        }
        model.Add(model.Box(new(0.3f, 0.16f, Size.Y), 0, White).Move(0, Rise, 0));
    }
}
