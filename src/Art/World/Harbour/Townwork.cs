namespace Halvex.Art;

/// The paints and plain forms that a town is put together from. Fronts face -z, towards the player.
static class Townwork
{
    public static readonly Color Warm = Color.Hex("FFC070");
    public static readonly Paint Concrete = new("807C7A", Detail.Metal);
    public static readonly Paint Trim = new("A09A90", Detail.Metal);
    public static readonly Paint Ironwork = new("2C3A3E", Detail.Metal, gloss: 0.3f);
    public static readonly Paint Rubber = new("26262A", Detail.Metal);
    public static readonly Paint DarkGlass = new("222C3E", gloss: 0.7f);

    public static Paint Enamel(Color color) => Steelwork.Enamel(color);

    public static Paint Lit(Color color, float glow = 0.11f) => new(color, Glow: glow);

    /// A box that stands on `foot`.
    public static Shape Block(Vector3 size, Vector3 foot, Paint paint, float bevel = 0) =>
        Solid.Box(size, bevel, paint).Move(foot + Vector3.Up * (size.Y / 2));

    public static Shape Block(this Model model, Vector3 size, Vector3 foot, Paint paint) =>
        Block(size, foot, paint, model.IsFar ? 0 : MathF.Min(0.035f, 0.2f * MathF.Min(size.X, MathF.Min(size.Y, size.Z))));

    /// An upright face that stands on `foot`.
    public static Shape Panel(float width, float height, Vector3 foot, Paint paint)
    {
        var (half, up) = (Vector3.Right * (width / 2), Vector3.Up * height);
        return new Shape().Face(Vector3.Back, paint, foot - half, foot + half, foot + half + up, foot - half + up);
    }

    /// The same on the origin, with a corner every `step` metres for the baked shade, and stained by the weather.
    public static Shape Wall(float width, float height, float step, Paint paint) => Solid
        .Sheet(Math.Max(1, (int)(width / step)), Math.Max(1, (int)(height / step)),
            (across, up) => new Vector3((0.5f - across) * width, up * height, 0), paint)
        .Tint((at, _, color) => color.Shade(0.8f + 0.2f * Maths.Clamp01(at.Y / 2) + 0.12f * Noise.At(at * 0.7f)));

    public static Shape Bar(Vector3 from, Vector3 to, float radius, Paint paint) => Solid.Tube([from, to], _ => radius, 4, paint);

    /// A lattice of four chords with zigzag braces.
    public static Shape Girder(Vector3 from, Vector3 to, float width, Paint paint)
    {
        float length = Vector3.Distance(from, to), half = width / 2;
        int bays = Math.Max(2, (int)(length / width / 1.2f));
        var side = Bar(new(half, 0, half), new(half, length, half), width * 0.08f, paint);
        Vector3 Knot(int bay) => new(bay % 2 == 0 ? half : -half, length * bay / bays, half);
        for (int bay = 0; bay < bays; bay++) side.Add(Solid.Tube([Knot(bay), Knot(bay + 1)], _ => width * 0.05f, 3, paint));

        var girder = new Shape();
        for (int turn = 0; turn < 4; turn++) girder.Add(side.Turn(0, 90, 0));
        return girder.Aim(from, to);
    }

    /// A tyre or a life belt that lies on the origin.
    public static Shape Ring(float radius, float thickness, int sides, Paint paint)
    {
        float inner = radius * 0.55f, shoulder = radius * 0.88f;
        Vector2[] profile =
        [
            new(inner, 0), new(shoulder, 0), new(radius, thickness * 0.3f), new(radius, thickness * 0.7f),
            new(shoulder, thickness), new(inner, thickness), new(inner, 0),
        ];
        return Solid.Lathe(profile, sides, paint);
    }

    /// About its hub, on an axle along z.
    public static Shape Wheel(this Model model, float radius, float width) =>
        Steelwork.Disc(radius, width, model.Sides(12), Rubber)
        .Add(Steelwork.Disc(radius * 0.55f, width * 1.15f, model.Sides(8), Paints.Steel));

    /// Gives a prop its fixed lamp.
    public static void Shine(this Prop prop, Vector3 at, Color color, float brightness, float reach, float halo = 0)
    {
        var lamp = new SceneObject("Lamp", prop.Transform);
        lamp.Transform.LocalPosition = at;
        lamp.Attach(new Lamp { Light = color.Rgb * color.Rgb * brightness, Radius = reach, Halo = halo, IsFixed = true });
    }
}
