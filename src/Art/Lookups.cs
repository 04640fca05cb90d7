namespace Halvex.Art;

/// Colour lookups for the mission camera: a tint for each brightness, where the middle grey changes nothing.
static class Lookups
{
    public static void Register() =>
        Resources.Provide("Lookups/Jungle", () => Between(shadows: new(0.48f, 0.505f, 0.525f), lights: new(0.51f, 0.5f, 0.485f)));

    /// The shader blends no two texels, so there is one for each brightness that a pixel can have.
    static Texture Between(Color shadows, Color lights) =>
        Texture.Paint(256, 1, place => Color.Lerp(shadows, lights, Maths.SmoothStep(0.1f, 0.7f, place.X)));
}
