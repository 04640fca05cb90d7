/*
 * Builds one of the machine's five pieces, as Part says; BuildPart hands the model to that piece's
 * method. Round does much of the placing: it turns a share of the circle, a radius and a height
 * into a point, so claws, windows, cage and crown count their angles in the same way. Points sets
 * the number of claws and windows as well as that of the crown's points. Radius matters only to
 * Ring, SparkRadius and SparkHeight only to Crown, and they must be set before BuildPart runs.
 */
namespace Halvex.Art;

/// The Crown: a pedestal of brass and glass, a globe in a cage, rings that turn about it, and over them a crown with nine points,
/// each with a glass pipe that leads up to its spark. Every part has its origin in the middle of the globe.
public class CrownWorks : Machine
{
    public enum Pieces { Pedestal, Globe, Ring, Crown, Lever }

    const int Points = 9;

    /// Of the floor that it stands on, and of the crown's lower rim.
    const float Floor = -2.4f, Rim = 1.5f;
    const float RimRadius = 2.9f, PointHeight = 2.3f;

    static readonly Paint Brass = new("A87430", Detail.Metal, gloss: 0.7f);
    static readonly Paint OldBrass = new("64441E", Detail.Metal, gloss: 0.5f);
    static readonly Paint Copper = new("8A4A28", Detail.Metal, gloss: 0.6f);
    static readonly Paint Amber = new("FFB448", gloss: 0.9f, glow: 0.3f);
    static readonly Paint Jewel = new("FF5A2C", gloss: 0.95f, glow: 0.35f);

    public Pieces Part;

    /// Of a ring.
    public float Radius = 2;

    /// Where the sparks hang.
    public float SparkRadius = 5.4f, SparkHeight = 5;

    protected override void BuildPart(Model model)
    {
        switch (Part)
        {
            case Pieces.Pedestal:
                Pedestal(model);
                break;
            case Pieces.Globe:
                Globe(model);
                break;
            case Pieces.Ring:
                Ring(model);
                break;
            case Pieces.Crown:
                Crown(model);
                break;
            default:
                Lever(model);
                break;
        }
    }

    /// <summary>
    /// The turn is a share of the whole circle: 0 lies at -z and 0.25 at +x. A piece that faces -z
    /// is made to face outwards there by Turn(0, -turn * 360, 0).
    /// </summary>
    static Vector3 Round(float turn, float radius, float height)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new(sin * radius, height, -cos * radius);
    }

    static void Pedestal(Model model)
    {
        int sides = model.Sides(36);
        Vector2[] drum =
        [
            new(2.5f, Floor), new(2.5f, Floor + 0.2f), new(2.2f, Floor + 0.28f), new(2.1f, Floor + 0.62f),
            new(1.5f, Floor + 0.72f), new(0.72f, Floor + 0.95f), new(0.5f, Floor + 1.15f),
            new(0.62f, -1.18f), new(1.02f, -0.86f), new(0.9f, -0.8f),
        ];
        model.Add(Solid.Lathe(drum, sides, Brass, band => (band % 3 == 1 ? OldBrass : Brass).Color));
        for (int i = 0; i < Points; i++)
        {
            // Half a step on from the crown's points, so the claws stand between them; the
            // windows, another half step on, come below them.
            float turn = (i + 0.5f) / Points;
            Vector3[] claw =
            [
                Round(turn, 2.3f, Floor + 0.2f), Round(turn, 1.9f, Floor + 1.15f), Round(turn, 1.5f, -1.1f),
                Round(turn, 1.12f, -0.72f),
            ];
            // The claw thins from 0.13 to 0.064. Its last joint is 1.33 from the globe's middle,
            // just outside the cage's 1.28, so that it touches the cage.
            model.Add(Solid.Tube(claw, joint => 0.13f - 0.022f * joint, model.Sides(6), Copper));
            model.Add(Solid.Ball(0.15f, model.Sides(8), rings: 5, Brass).Move(claw[0]));
            var window = Solid.Ball(0.13f, model.Sides(8), rings: 5, Amber).Scale(1, 1, 0.4f).Turn(0, 180, 0);
            model.Add(window.Turn(0, -turn * 360, 0).Move(Round(turn + 0.5f / Points, 2.12f, Floor + 0.45f)));
        }
    }

    /// A cage of meridians round the glass, which is a mesh of its own.
    static void Globe(Model model)
    {
        const float Size = 1.28f;
        for (int i = 0; i < 8; i++)
        {
            int steps = model.Sides(16);
            var path = new Vector3[steps + 1];
            for (int step = 0; step <= steps; step++)
            {
                // The meridians stop short of the poles, at 0.08 and 0.92 of the half circle.
                // There they are 0.32 from the axis, and the caps cover their ends.
                var (sin, cos) = MathF.SinCos((0.08f + 0.84f * step / steps) * MathF.PI);
                path[step] = Round(i / 8f, Size * sin, -Size * cos);
            }
            model.Add(Solid.Tube(path, _ => 0.035f, 4, Brass));
        }
        model.Add(Townwork.Ring(Size, 0.05f, model.Sides(32), OldBrass));
        foreach (int side in Sides)
        {
            var cap = Solid.Cylinder(0.36f, 0.3f, 0.14f, model.Sides(14), Brass, bevel: 0.03f);
            model.Add(cap.Move(0, side * Size * 0.97f - 0.07f, 0));
        }
    }

    /// Lies level, with an axle through it along x, a dial's marks on its face, and a weight on one side.
    void Ring(Model model)
    {
        const float Width = 0.13f, Depth = 0.2f;
        int sides = model.Sides(48);
        // The first point is repeated to close the section. Band 1, between the second and third
        // points, is the outer wall.
        Vector2[] section =
        [
            new(Radius - Width, -Depth / 2), new(Radius + Width, -Depth / 2), new(Radius + Width, Depth / 2),
            new(Radius - Width, Depth / 2), new(Radius - Width, -Depth / 2),
        ];
        model.Add(Solid.Lathe(section, sides, Brass, band => (band is 1 ? OldBrass : Brass).Color));
        // A radius of 2 gives 24 marks, 15 degrees apart. The long ones are evenly spaced only if
        // the count divides by four.
        int marks = (int)(Radius * 12);
        for (int i = 0; i < marks; i++)
        {
            bool isLong = i % 4 == 0;
            var mark = model.Box(new(0.04f, 0.03f, isLong ? 0.2f : 0.1f), 0, isLong ? Amber : OldBrass);
            model.AddNear(mark.Move(0, Depth / 2, Radius).Turn(0, i * 360f / marks, 0));
        }
        foreach (int side in Sides)
        {
            model.Add(Solid.Ball(0.2f, model.Sides(10), rings: 6, Copper).Move(side * Radius, 0, 0));
            model.Add(Solid.Ball(0.16f, model.Sides(10), rings: 6, side > 0 ? Jewel : Amber).Move(0, 0, side * (Radius + Width)));
        }
    }

    void Crown(Model model)
    {
        // A multiple of Points, so that a column of the sheet falls on each tip and each valley;
        // with eight to a point, step 0 is a tip and step 4 a valley. Another number would cut the
        // tips off.
        int around = Points * (model.IsFar ? 4 : 8);
        Vector3 Wall(float turn, float up)
        {
            // The wall flares with the square of its height: the radius is 2.9 at the rim and
            // about 3.75 at a tip, 2.3 above it.
            float height = up * EdgeAt(turn);
            return Round(turn, RimRadius + 0.16f * height * height, Rim + height);
        }
        model.Add(Solid.Sheet(around, model.IsFar ? 2 : 4, Wall, Brass).WithBack(shade: 0.6f));

        Vector3[] edge = [.. Enumerable.Range(0, around + 1).Select(step => Wall(step / (float)around, 1))];
        model.Add(Solid.Tube(edge, _ => 0.07f, model.Sides(6), Brass.Shade(1.2f)));
        // Both hoops lie below the valleys, which are 0.75 high, so they have wall behind them all
        // the way round. They repeat the flare in Wall and must change with it.
        foreach (float height in (ReadOnlySpan<float>)[0.02f, 0.62f])
        {
            Vector3[] hoop = [.. Enumerable.Range(0, around + 1).Select(step =>
                Round(step / (float)around, RimRadius + 0.04f + 0.16f * height * height, Rim + height))];
            model.Add(Solid.Tube(hoop, _ => 0.09f, model.Sides(6), Copper));
        }
        for (int i = 0; i < Points; i++)
        {
            float turn = i / (float)Points;
            var tip = Wall(turn, 1);
            model.Add(Solid.Ball(0.24f, model.Sides(10), rings: 7, Amber).Move(tip));
            var jewel = Solid.Ball(0.2f, model.Sides(8), rings: 5, i % 2 == 0 ? Jewel : Amber).Scale(1, 1.35f, 0.5f);
            model.Add(jewel.Turn(0, -turn * 360, 0).Move(Round(turn, RimRadius + 0.08f, Rim + 0.33f)));

            // The pipe swings out to its spark.
            Vector3 spark = Round(turn, SparkRadius, SparkHeight);
            Vector3 bend = Round(turn, tip.Flat.Length() + 0.25f, SparkHeight - 0.2f);
            Vector3[] pipe = [.. Enumerable.Range(0, 7).Select(step => Bend(tip, bend, spark, step / 6f))];
            model.Add(Solid.Tube(pipe, _ => 0.065f, model.Sides(6), Amber));
            model.Add(Solid.Ball(0.13f, model.Sides(8), rings: 5, Copper).Move(pipe[3]));
        }

        // Three arms hold it on the globe.
        for (int i = 0; i < 3; i++)
            model.Add(Solid.Tube([Round(i / 3f, RimRadius, Rim + 0.1f), Round(i / 3f, 1.5f, 1.75f), new(0, 1.35f, 0)],
                _ => 0.1f, model.Sides(6), OldBrass));
    }

    /// <summary>
    /// A curve that starts at the first point, ends at the last and is only drawn towards the
    /// middle one. Halfway it is a quarter, a half and a quarter of the three, and there Crown puts
    /// the copper ball, pipe[3].
    /// </summary>
    static Vector3 Bend(Vector3 from, Vector3 over, Vector3 to, float share) =>
        Vector3.Lerp(Vector3.Lerp(from, over, share), Vector3.Lerp(over, to, share), share);

    /// The height of the wall: low between the points.
    static float EdgeAt(float turn)
    {
        // This is 0 on a point and 1 midway between two, so the power below gets no negative base.
        // A turn of 1/36 gives 0.25 * 2 = 0.5 and a height of about 1.36.
        float fromPoint = MathF.Abs(turn * Points - MathF.Round(turn * Points)) * 2;
        return 0.75f + (PointHeight - 0.75f) * MathF.Pow(1 - fromPoint, 1.35f);
    }

    /// The one switch, on the pedestal's front.
    void Lever(Model model)
    {
        // Built about the middle of its own plate, not the globe's, with its front towards -z.
        // Plate and handle go into one model, so the handle does not move by itself.
        model.Add(model.Box(new(0.5f, 0.7f, 0.12f), bevel: 0.03f, Dark));
        foreach (int side in Sides)
            model.Add(model.Box(new(0.06f, 0.5f, 0.05f), bevel: 0.01f, Copper).Move(side * 0.12f, 0.05f, -0.09f));
        model.Add(Solid.Rod(new(-0.17f, 0.2f, -0.12f), new(0.17f, 0.2f, -0.12f), 0.035f, 0.035f, sides: 6, Brass));
        model.Add(Solid.Rod(new(0, 0.2f, -0.12f), new(0, 0.5f, -0.4f), 0.03f, 0.03f, sides: 6, Paints.Steel));
        model.Add(Solid.Ball(0.1f, model.Sides(10), rings: 6, Red).Move(0, 0.53f, -0.43f));
    }
}
