/*
 * Holds the measures, paints and parts that rail vehicles share. Block, Strip, Dusty and MailSign
 * return a shape that the caller still has to add, while AddUnderframe and AddBogie add theirs to
 * the model themselves. Block and Room are placed by the middle of their underside, Strip by its
 * centre. Heights count from the ground, not from the rails.
 */
namespace Halvex.Art;

/// A vehicle of the desert's broad gauge. Its origin lies on the ground under its rear end, and it runs along z.
public abstract class RollingStock : Machine
{
    /// <summary>
    /// Track takes its rails from Gauge and RailTop, so wheels and rails move together when these
    /// change.
    /// </summary>
    public const float Width = 6.6f, Length = 24, Gauge = 4.4f, RailTop = 0.3f;

    /// The heights of an open floor and of a roof.
    protected const float Floor = 2.1f, Roof = 4.9f;
    protected const float Half = Width / 2;

    protected static readonly Paint Brass = new("C89A48", Detail.Metal, gloss: 0.6f);
    protected static readonly Paint Cream = new("DDD2B4", Detail.Metal, gloss: 0.2f);

    public Color Color = Color.Hex("35606A");

    /// <summary>
    /// Made anew on each read, so it follows Color, but parts already built keep their old paint.
    /// </summary>
    protected Paint Livery => Steelwork.Enamel(Color);

    protected override float LooseMaxDistance => 260;

    /// A box that stands on the middle of its underside.
    protected static Shape Block(Model model, Vector3 size, Vector3 foot, Paint paint) =>
        model.Box(size, bevel: 0.03f, paint).Move(foot + Vector3.Up * (size.Y / 2));

    protected static Shape Strip(Vector3 size, Vector3 middle, Paint paint) => Solid.Box(size, bevel: 0, paint).Move(middle);

    protected static Bounds Room(Vector3 size, Vector3 foot) => new(foot + Vector3.Up * (size.Y / 2), size);

    /// Sand has scoured whatever is near the ground.
    protected static Shape Dusty(Shape part) => part.Tint((position, _, color) => color.Mix(
        Flats.Sand, Maths.SmoothStep(2.6f, 0, position.Y) * 0.3f + MathF.Max(Noise.At(position * 0.7f), 0) * 0.14f));

    protected static void AddUnderframe(Model model)
    {
        // Its top lies at 2.07, just below Floor, so it does not cut through the flooring.
        model.Add(Dusty(Block(model, new(Width - 0.1f, 0.5f, Length), new(0, Floor - 0.53f, Length / 2), Steelwork.Frame)));
        // Starts at the rear end and reaches 2 beyond the front, the length of RailWagon's
        // coupling.
        model.Add(Strip(new(0.5f, 0.35f, Length + 2), new(0, 1.5f, Length / 2 + 1), Dark));
        foreach (var (side, end) in Corners)
        {
            var beam = new Vector3(side * Gauge / 2, 1.75f, Length / 2 + end * Length / 2);
            model.Add(Steelwork.Disc(radius: 0.16f, thickness: 1.8f, model.Sides(8), Dark).Move(beam));
            // The buffer plates end 0.97 beyond the wagon, so two that face each other across a
            // coupling of 2 stay 0.06 apart.
            model.Add(Steelwork.Disc(radius: 0.36f, thickness: 0.1f, model.Sides(10), Paints.Steel)
                .Move(beam + Vector3.Forward * end * 0.92f));
        }
    }

    protected static void AddBogie(Model model, float z)
    {
        // The axle sits one radius above the rail, at 0.92, so the wheels rest on it.
        const float Radius = 0.62f, AxleY = RailTop + Radius, Wheelbase = 2.4f;
        foreach (var (side, end) in Corners)
        {
            var hub = new Vector3(side * Gauge / 2, AxleY, z + end * Wheelbase / 2);
            model.Add(Steelwork.Disc(Radius, thickness: 0.24f, model.Sides(12), Paints.Steel).Turn(0, 90, 0).Move(hub));
            // Smaller but thicker than the wheel, so it shows on both faces and leaves a steel
            // rim.
            model.Add(Steelwork.Disc(Radius * 0.84f, thickness: 0.3f, model.Sides(10), Dark).Turn(0, 90, 0).Move(hub));
            model.Add(Strip(new(0.3f, 0.4f, 0.42f), hub + Vector3.Right * side * 0.4f, Steelwork.Enamel(Steelwork.Amber)));
        }
        foreach (int side in Sides)
        {
            var cheek = Solid.Extrude(
                width: 0.16f, bevel: 0, Steelwork.Frame, (-1.7f, 0.1f), (-0.6f, -0.25f), (0.6f, -0.25f), (1.7f, 0.1f),
                    (1.2f, 0.6f), (-1.2f, 0.6f));
            model.Add(Dusty(cheek.Move(side * (Gauge / 2 + 0.3f), AxleY, z)));
        }
    }

    /// The Mail's sign, an envelope with wings, facing +z.
    protected static Shape MailSign(float size)
    {
        var gold = Steelwork.Enamel(Steelwork.Amber);
        var sign = Solid.Box(new(1, 0.66f, 0.04f), bevel: 0, Cream);
        // The flap lies 0.01 in front of the envelope, whose face is at 0.02.
        sign.Face(Vector3.Forward, gold, new(-0.46f, 0.29f, 0.03f), new(0.46f, 0.29f, 0.03f), new(0, -0.1f, 0.03f));
        foreach (int side in Sides)
        {
            for (int feather = 0; feather < 3; feather++)
            {
                // The feathers shorten downwards: 0.9, 0.65, 0.4.
                float length = 0.9f - feather * 0.25f;
                sign.Add(Strip(new(length, 0.13f, 0.03f), new(side * (0.58f + length / 2), 0.24f - feather * 0.2f, 0), gold));
            }
        }
        // size is the envelope's width. The wings reach 1.48 to each side before scaling, so a
        // sign of 1.3 spans about 3.85.
        return sign.Scale(size);
    }
}
