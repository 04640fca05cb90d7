/*
 * Builds a round stage with three rings of light on top and a circle of small lamps about it.
 * Height decides whether there is a body at all: at zero, Build lays only the rings and lamps on
 * the floor and Hull gives nothing to stand on.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// Rings of light let into a round floor, and the footlights round it. One walks over it.
public class RoundStage : Prop
{
    const int Around = 48;

    static readonly Paint Boards = new("5A5472", gloss: 0.5f);

    public float Radius = 6;

    /// It lies on the floor, or this much higher.
    public float Height;
    public Color Light = Color.Hex("FFD890");

    public override Sight Sight => Sight.Roof;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const int Footlights = 28;
        if (Height > 0) model.Add(Solid.Cylinder(Radius, Radius, Height, Around, Boards, bevel: 0.03f));
        foreach (var (ring, color) in (ReadOnlySpan<(float, Color)>)[(1, Light), (0.66f, TealLight), (0.33f, Light)])
        {
            // The outline goes up the outer edge by 0.015 and then 0.1 inwards. Turned round the
            // axis, it makes a thin raised band.
            Vector2[] band = [new(Radius * ring, 0), new(Radius * ring, 0.015f), new(Radius * ring - 0.1f, 0.015f)];
            model.Add(Solid.Lathe(band, Around, Townwork.Lit(color, 0.3f)).Move(0, Height, 0));
        }
        for (int i = 0; i < Footlights; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Footlights);
            // Height plays no part here: the lamps stand on the floor, 0.3 outside the edge, even
            // round a raised stage.
            var foot = new Vector3(cos, 0, sin) * (Radius + 0.3f);
            model.Add(Solid.Cylinder(0.1f, 0.07f, 0.07f, model.Sides(8), Dark).Move(foot));
            model.Add(Solid.Ball(0.06f, sides: 6, rings: 4, Townwork.Lit(Light, 0.5f)).Move(foot + Vector3.Up * 0.09f));
        }
    }

    /// <summary>
    /// A plainer body than the one seen, with 18 sides for 48 and no bevel, but of the same radius
    /// and height.
    /// </summary>
    public override Shape? Hull() => Height > 0 ? Solid.Cylinder(Radius, Radius, Height, sides: 18, Boards) : null;
}
