using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The bricks, copings and rusty iron of the deep halls.
static class Brickwork
{
    public static readonly Paint Brick = new("8E5C46", Detail.Brick);
    public static readonly Paint Coping = new("80766A", Detail.Rock);
    public static readonly Paint Rust = new("84543A", Detail.Metal, gloss: 0.25f);

    static readonly Color Soot = Color.Hex("2C2624");
    static readonly Color Slime = Color.Hex("3C4A38");

    /// Four upright walls about the origin, without a top, with a corner every `step` metres for the baked shade.
    public static Shape Shaft(Vector3 size, float step, Paint paint)
    {
        var shaft = new Shape();
        for (int side = 0; side < 4; side++)
        {
            var (width, depth) = side % 2 == 0 ? (size.X, size.Z) : (size.Z, size.X);
            shaft.Add(Wall(width, size.Y, step, paint).Move(0, 0, -depth / 2).Turn(0, side * 90, 0));
        }
        return shaft;
    }

    /// Green where the water licks it, and black with old smoke above `smoky` metres.
    public static Shape Stained(this Shape bricks, float smoky) => bricks.Tint((at, _, color) =>
    {
        float patch = Noise.At(at * 0.5f) * 0.7f;
        float damp = Maths.SmoothStep(0.9f, 0, at.Y + patch);
        return color.Mix(Slime, damp * 0.7f).Mix(Soot, Maths.SmoothStep(smoky - 2, smoky + 3, at.Y + patch * 2) * 0.75f);
    });

    /// A flat iron band round a shaft, with a row of rivets on the two sides that people see.
    public static Shape Strap(Model model, Vector3 size, float height)
    {
        var strap = Block(new(size.X + 0.08f, 0.16f, size.Z + 0.08f), Vector3.Up * height, Rust);
        if (model.IsFar) return strap;
        for (float x = 0.3f - size.X / 2; x < size.X / 2; x += 0.55f)
            strap.Add(Solid.Box(new(0.07f), bevel: 0, Rust.Shade(1.3f)).Move(x, height + 0.08f, -size.Z / 2 - 0.05f));
        return strap;
    }
}
