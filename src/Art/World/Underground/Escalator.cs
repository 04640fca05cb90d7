/*
 * Fills a slope from the origin to Size.Y and Size.Z with steps in three lanes, the outer two
 * being the moving stairs and the middle one stone. Each stair gets a balustrade and handrail on
 * both edges, and lamps stand where it meets the stone. HasStairs switches all of that off
 * together, along with the light, and leaves three lanes of stone.
 */
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// Two moving stairs that stand still, with steps of stone between them, climbing from the origin along z.
/// The terrain's ramp carries the feet.
public class Escalator : Prop
{
    const float Balustrade = 0.95f;

    /// How far the balustrades reach beyond the stairs at both ends.
    const float Newel = 0.7f;

    public Vector3 Size = new(9, 4.5f, 9);

    /// Without them it is a flight of stone steps.
    public bool HasStairs = true;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        // Rounds to whole steps, then divides the size by them so the flight ends exactly at the
        // top: 4.5 gives 25 steps, each 0.18 high and 0.36 deep.
        int steps = (int)MathF.Round(Size.Y / 0.18f);
        var (rise, run) = (Size.Y / steps, Size.Z / steps);
        float lane = Size.X / 3;
        for (int step = 0; step < steps; step++)
        {
            for (int side = -1; side <= 1; side++)
            {
                bool moves = HasStairs && side != 0;
                var paint = moves ? Paints.Steel.Shade(step % 2 == 0 ? 0.5f : 0.62f)
                    : Brickwork.Coping.Shade(model.Dice.Range(0.85f, 1.05f));
                var tread = Block(new(lane - 0.05f, rise + 0.1f, run + 0.04f),
                    new(side * lane, step * rise - 0.06f, (step + 0.5f) * run), paint);
                model.Add(tread);
                if (moves)
                    model.AddNear(Block(new(lane - 0.3f, 0.012f, 0.035f),
                        new(side * lane, (step + 1) * rise - 0.02f, step * run + 0.03f), Enamel(Color.Hex("D8A030"))));
            }
        }
        foreach (int side in Sides)
        {
            foreach (int edge in Sides)
            {
                if (!HasStairs) continue;
                // With lanes 3 wide the four balustrades stand at 1.6 and 4.4 on either side of
                // the middle.
                float x = side * lane + edge * (lane / 2 - 0.1f);
                var (from, to) = (new Vector3(x, 0, 0), new Vector3(x, Size.Y, Size.Z));
                // The outline is given in z and y: level for Newel at the foot, parallel to the
                // slope, then level again at the head.
                model.Add(Solid.Extrude(0.18f, bevel: 0, Enamel(Bottle.Shade(1.1f)),
                    (-Newel, -0.1f), (0, -0.1f), (Size.Z, Size.Y - 0.1f), (Size.Z + Newel, Size.Y - 0.1f),
                    (Size.Z + Newel, Size.Y + Balustrade), (Size.Z, Size.Y + Balustrade), (0, Balustrade), (-Newel, Balustrade))
                    .Move(x, 0, 0));
                // The rail runs just above the balustrade and drops by 0.5 at both ends, beyond
                // the newels.
                Vector3[] rail =
                [
                    from + new Vector3(0, Balustrade - 0.5f, -Newel - 0.1f), from + new Vector3(0, Balustrade, -Newel - 0.05f),
                    from + Vector3.Up * (Balustrade + 0.05f), to + Vector3.Up * (Balustrade + 0.05f),
                    to + new Vector3(0, Balustrade, Newel + 0.05f), to + new Vector3(0, Balustrade - 0.5f, Newel + 0.1f),
                ];
                model.Add(Solid.Tube(rail, _ => 0.07f, model.Sides(6), Rubber));
            }
            for (int lamp = 1; lamp < 4 && HasStairs; lamp++)
            {
                // The lamps stand at a quarter, half and three quarters of the climb.
                var foot = new Vector3(0, Size.Y, Size.Z) * (lamp / 4f) + Vector3.Right * (side * lane / 2);
                model.Add(Bar(foot, foot + Vector3.Up * 1.9f, 0.035f, Ironwork));
                model.Add(Solid.Ball(0.14f, model.Sides(8), rings: 5, Lit(Amber, 0.3f)).Move(foot + Vector3.Up * 2));
            }
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // A single light over the middle of the slope serves all six lamps.
        if (HasStairs) this.Shine(Size.WithX(0) * 0.5f + Vector3.Up * 2.1f, Amber, brightness: 2, reach: 8, halo: 0);
    }
}
