/*
 * Registers two meshes and two patterns under the names by which Resources hands them out. Each is
 * given as a function that makes it, so Register must run before anything asks for those names.
 */
namespace Halvex.Art;

/// White meshes a metre across, and patterns that repeat, for whatever is made by its material.
static class PlainShapes
{
    const int PatternSize = 128;

    static readonly Paint White = new(Color.White);

    public static void Register()
    {
        Resources.Provide("Meshes/Ball", () => Solid.Ball(radius: 0.5f, sides: 32, rings: 16, White).ToMesh());
        Resources.Provide("Meshes/Quad", Quad);
        Resources.Provide("Patterns/Grating", () => Texture.Paint(PatternSize, PatternSize, Grating, repeats: true));
        Resources.Provide("Patterns/Chevrons", () => Texture.Paint(PatternSize, PatternSize, Chevrons, repeats: true));
    }

    /// Upright, and seen from the front by someone who looks along z.
    static Mesh Quad()
    {
        static Vertex Corner(float u, float v) => new(new(u - 0.5f, v - 0.5f, 0), Vector3.Back, Color.White) { Uv = new(u, v) };
        // Both triangles go round the same way, so they face the same side.
        return new([Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], [0, 1, 2, 0, 2, 3]);
    }

    static Color Grating(Vector2 uv)
    {
        // Distance to the nearest wire's middle, which lies at one half: 0 on the wire, 0.5
        // farthest off.
        static float ToWire(float place) => MathF.Abs(Maths.Repeat(place, 1) - 0.5f);
        // Sum and difference give wires along both diagonals.
        float nearest = MathF.Min(ToWire(uv.X + uv.Y), ToWire(uv.X - uv.Y));
        // Solid up to 0.06 from the middle and clear from 0.2, darkening outwards so that the wire
        // looks round.
        return new(new Vector3(0.75f - nearest * 2), Maths.SmoothStep(0.2f, 0.06f, nearest));
    }

    static Color Chevrons(Vector2 uv)
    {
        // The bend is equal at v 0 and 1, so tiles join: the stripe's middle is at u 0.5 halfway
        // up and at 0.2 on both edges.
        float along = Maths.Repeat(uv.X + MathF.Abs(uv.Y - 0.5f) * 0.6f, 1);
        return Color.Lerp(Color.Hex("2A2D30"), Color.Hex("E0A030"), Maths.SmoothStep(0.14f, 0.12f, MathF.Abs(along - 0.5f)));
    }
}
