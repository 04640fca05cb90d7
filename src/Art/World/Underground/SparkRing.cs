/*
 * Builds a hanging ring of nine glowing balls and lights each of them. On gives a point on the
 * ring, counted in sparks, and everything else is placed from it: Inner for the copper ring, Spark
 * for the ball below its socket. Build and OnCreated both ask Spark, so each light sits in the
 * middle of its ball.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Nine sparks in an iron ring that hangs from the dome. Its origin is the middle of the ring.
public class SparkRing : Prop
{
    const int Sparks = 9;

    static readonly Color Gold = Color.Hex("FFD070");

    public float Radius = 5.4f, Chain = 6;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        // The count has to be a multiple of Sparks plus one. 55 points make 54 steps, 6 from spark
        // to spark (3 when far), so a rim point falls on each socket, and the last point meets the
        // first to close the tube.
        var rim = new Vector3[model.IsFar ? 28 : 55];
        for (int i = 0; i < rim.Length; i++) rim[i] = On(Sparks * i / (rim.Length - 1f));
        model.Add(Solid.Tube(rim, _ => 0.2f, model.Sides(8), Paints.Iron));
        model.Add(Solid.Tube([.. rim.Select(Inner)], _ => 0.09f, model.Sides(6), Steelwork.Copper));
        for (int i = 0; i < Sparks; i++)
        {
            var at = On(i);
            model.Add(Bar(at, Inner(at), 0.06f, Paints.Iron));
            model.Add(Solid.Cylinder(0.3f, 0.2f, 0.24f, model.Sides(8), Steelwork.Copper).Move(at + Vector3.Down * 0.38f));
            model.Add(Solid.Ball(0.3f, model.Sides(12), model.IsFar ? 4 : 8, Lit(Gold, glow: 0.5f)).Move(Spark(i)));
            // Only sparks 0, 3 and 6 get a chain, which leans in to a quarter of the radius at
            // height Chain.
            if (i % 3 == 0) model.Add(Bar(at, new Vector3(at.X * 0.25f, Chain, at.Z * 0.25f), 0.05f, Paints.Iron));
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        for (int i = 0; i < Sparks; i++) this.Shine(Spark(i), Gold, brightness: 2.6f, reach: 11, halo: 2.4f);
    }

    /// <summary>
    /// The inner ring has 0.82 of the radius and lies 0.5 higher, so the struts between the two
    /// slope.
    /// </summary>
    static Vector3 Inner(Vector3 rim) => rim * 0.82f + Vector3.Up * 0.5f;

    /// <summary>
    /// The ball's top, at -0.62 + 0.3 = -0.32, reaches 0.06 into the socket, which ends at -0.38.
    /// </summary>
    static Vector3 Spark(Vector3 socket) => socket + Vector3.Down * 0.62f;

    Vector3 Spark(int number) => Spark(On(number));

    /// <summary>
    /// Takes fractions, so the rim can be sampled between sparks. Number 0 lies at -z, and 9 comes
    /// round to the same place.
    /// </summary>
    Vector3 On(float number)
    {
        var (sin, cos) = MathF.SinCos(number * MathF.Tau / Sparks);
        return new Vector3(sin, 0, -cos) * Radius;
    }
}
