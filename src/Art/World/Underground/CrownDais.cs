/*
 * Stacks two stone discs into a low stepped floor and lays a copper ring and nine glowing rails on
 * its upper face. Rails and sockets are placed as shares of Radius, so they follow its size, while
 * the steps keep fixed measures. Hull gives a plainer shape of the same height.
 */
using static Halvex.Art.Brickwork;

namespace Halvex.Art;

/// The round floor under the sparks: stone, with copper rails that lead in from nine sockets on its rim.
public class CrownDais : Prop
{
    const int Sockets = 9, Steps = 2;
    const float StepHeight = 0.15f;

    static readonly Paint Charge = new("FFB648", glow: 0.14f);

    public float Radius = 6;

    protected override string SurfaceTag => "stone";

    float Top => Steps * StepHeight;

    public override void Build(Model model)
    {
        int sides = model.IsFar ? 18 : 36;
        for (int step = 0; step < Steps; step++)
        {
            // Both discs start 0.4 below the origin, so their tops come to 0.15 and 0.3, the
            // latter equal to Top.
            float radius = Radius - step * 0.5f, height = (step + 1) * StepHeight + 0.4f;
            var stone = Coping.Shade(0.8f + step * 0.15f);
            model.Add(Solid.Cylinder(radius, radius, height, sides, stone, bevel: 0.03f).Move(0, -0.4f, 0));
        }
        model.Add(Townwork.Ring(Radius * 0.52f, 0.03f, sides, Steelwork.Copper).Move(0, Top, 0));
        for (int i = 0; i < Sockets; i++)
        {
            var rail = Solid.Box(new(0.14f, 0.03f, Radius * 0.36f), bevel: 0, Charge).Move(0, Top + 0.01f, Radius * 0.66f)
                .Add(Solid.Box(new(0.34f, 0.025f, Radius * 0.38f), bevel: 0, Steelwork.Copper.Shade(0.6f))
                .Move(0, Top, Radius * 0.66f))
                .Add(Solid.Cylinder(0.32f, 0.24f, 0.18f, model.Sides(8), Paints.Iron).Move(0, Top, Radius * 0.88f));
            // Each spoke is built along z and then turned; nine of them stand 40 degrees apart,
            // starting at 20.
            model.Add(rail.Turn(0, i * 360f / Sockets + 20, 0));
        }
    }

    public override Shape? Hull() =>
        Solid.Cylinder(Radius - 0.25f, Radius - 0.5f, Top + 0.4f, sides: 18, Coping).Move(0, -0.4f, 0);
}
