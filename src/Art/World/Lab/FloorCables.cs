/*
 * Lays one winding tube for each entry in the list of coats, then scatters seven sheets of paper
 * around them. There are no blocks of its own here, and the dice give each cable its own curve.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// Cables that somebody will tidy up one day, and what fell beside them. They run along x.
public class FloorCables : Prop
{
    public float Length = 6;

    public override Sight Sight => Sight.Undergrowth;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        Paint[] coats = [Dark, Coated(Color.Hex("B8503C")), Dark, Coated(Steelwork.Amber).Shade(0.8f)];
        for (int cable = 0; cable < coats.Length; cable++)
        {
            const int Joints = 12;
            var path = new Vector3[Joints];
            float phase = model.Dice.Range(0, 6), sweep = model.Dice.Range(0.15f, 0.45f);
            for (int i = 0; i < Joints; i++)
            {
                float share = i / (Joints - 1f);
                // The second sine is zero at both ends, so each cable starts and ends in its own
                // lane, 0.08 from the next, and wanders only in between.
                float sway = sweep * MathF.Sin(share * 5 + phase) * MathF.Sin(share * MathF.PI);
                path[i] = new((share - 0.5f) * Length, 0.025f, cable * 0.08f + sway);
            }
            model.Add(Solid.Tube(path, _ => 0.024f, 4, coats[cable]));
        }
        for (int i = 0; i < 7; i++)
        {
            var at = model.Dice.Spread(Length / 2, 0, 0.8f);
            var sheet = Solid.Box(0.21f, 0.006f, 0.3f, bevel: 0, new Paint("E4E6DE"));
            // Each sheet lies 0.001 higher than the last, so that overlapping ones do not flicker
            // in the same plane.
            model.Add(sheet.Turn(0, model.Dice.Range(0, 360), 0).Move(at.WithY(0.008f + i * 0.001f)));
        }
    }
}
