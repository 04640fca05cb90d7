/*
 * Builds a dish from 14 sheet panels, with struts along their edges, a feed in front and a hub
 * behind. Bowl supplies the points for panels and struts alike, so both follow one curve, and the
 * sizes are shares of `Radius`.
 */
namespace Halvex.Art;

/// A radio dish of panels that looks along z, about its hub.
public class Dish : Prop
{
    const int Panels = 14;

    public float Radius = 2.6f;

    protected override string SurfaceTag => "metal";

    protected override float LooseMaxDistance => 90;

    public override void Build(Model model)
    {
        // `around` counts panels and `outward` runs from 0 at the hub to 1 at the rim, which lies
        // 0.3 of the radius forward.
        Vector3 Bowl(float around, float outward) =>
            Quaternion.Euler(0, 0, around * 360 / Panels) * new Vector3(0, outward, 0.3f * outward * outward) * Radius;

        for (int panel = 0; panel < Panels; panel++)
        {
            // Panels 4 and 10 stop at 0.55, as if torn off, while their struts still reach the
            // rim.
            float reach = panel % 6 == 4 ? 0.55f : 1;
            var paint = Steelwork.Enamel(Paints.Cream.Shade(model.Dice.Range(0.82f, 1)));
            model.Add(Solid.Sheet(1, 3, (u, v) => Bowl(panel + 0.02f + u * 0.96f, 0.05f + v * (reach - 0.05f)), paint)
                .WithBack(0.7f));
            model.Add(Strut(Bowl(panel, 0.05f), Bowl(panel, 0.55f), Bowl(panel, 1), Bowl(panel + 1, 1)));
            // Panels 0, 5 and 10 carry the three legs that meet at the feed.
            if (panel % 5 == 0) model.Add(Strut(Bowl(panel, 0.9f), Vector3.Forward * (Radius * 0.8f)));
        }
        model.Add(Steelwork.Disc(Radius * 0.07f, Radius * 0.16f, sides: 8, Steelwork.Enamel(Steelwork.Amber))
            .Move(0, 0, Radius * 0.8f));
        model.Add(Steelwork.Disc(Radius * 0.18f, Radius * 0.3f, sides: 10, Steelwork.Frame).Move(0, 0, -Radius * 0.1f));
    }

    Shape Strut(params Vector3[] path) => Solid.Tube(path, _ => Radius * 0.014f, sides: 4, Paints.Iron);
}
