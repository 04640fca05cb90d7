/*
 * Builds a small chair from a round seat, four splayed legs and bent hoops, with its origin in the
 * seat instead of on the floor. The local `Hoop` makes both the ring between the legs and the two
 * bows of the back, by laying a tube along a computed path.
 */
namespace Halvex.Art;

/// A station's bentwood chair, about the middle of its seat, so that it can hang and tumble in the air.
public class WaitingChair : Prop
{
    const float SeatRadius = 0.22f, LegLength = 0.46f, BackHeight = 0.5f;

    public Color Color = Color.Hex("9C6A3A");

    public override void Build(Model model)
    {
        var wood = new Paint(Color, Detail.GrainAlong, 0.25f);
        var brass = new Paint("C89A48", Detail.Metal, 0.6f);
        int sides = model.Sides(6);
        model.Add(Solid.Cylinder(SeatRadius, SeatRadius * 0.96f, 0.035f, model.Sides(14), wood, bevel: 0.008f)
            .Move(0, -0.02f, 0));
        foreach (var (x, z) in Corners)
        {
            var foot = new Vector3(x * 0.2f, -LegLength, z * 0.2f);
            model.Add(Solid.Rod(new(x * 0.14f, 0, z * 0.14f), foot, 0.02f, 0.015f, sides, wood));
            model.AddNear(Solid.Cylinder(0.018f, 0.018f, 0.03f, sides, brass).Move(foot));
        }
        model.Add(Hoop(SeatRadius * 0.72f, top: -0.3f, bottom: -0.3f, depth: 0, wood, isClosed: true));
        model.Add(Hoop(0.2f, BackHeight, bottom: 0, depth: -0.17f, wood, isClosed: false));
        model.Add(Hoop(0.12f, BackHeight * 0.8f, bottom: 0, depth: -0.17f, wood, isClosed: false));

        // A closed hoop is a level circle at `top` and reads neither `bottom` nor `depth`. An open
        // one is an upright bow from `bottom` to `top` that leans back by 0.08 at its highest
        // point.
        Shape Hoop(float radius, float top, float bottom, float depth, Paint paint, bool isClosed)
        {
            int steps = model.Sides(12);
            var path = new Vector3[steps + 1];
            for (int i = 0; i <= steps; i++)
            {
                var (sin, cos) = MathF.SinCos(i * (isClosed ? MathF.Tau : MathF.PI) / steps);
                // The power below 1 makes the bow rise steeply and flatten early: where the sine
                // is 0.5 it already has 0.73 of its height. `Max` is needed because the sine of
                // `MathF.PI` comes out just below 0, whose power would be NaN.
                path[i] = isClosed
                    ? new(cos * radius, top, sin * radius)
                    : new(cos * radius, bottom + MathF.Pow(MathF.Max(sin, 0), 0.45f) * (top - bottom), depth - 0.08f * sin);
            }
            return Solid.Tube(path, _ => 0.02f, sides, paint);
        }
    }

    public override IEnumerable<Bounds> Blocks() => [new(Vector3.Zero, new(0.46f, 0.96f, 0.46f))];
}
