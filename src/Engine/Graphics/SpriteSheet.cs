namespace Halvex.Engine;

/// Paints the sheet of all sprites: white shapes with premultiplied alpha, four to a row.
static class SpriteSheet
{
    const int Columns = 4, CellSize = 128;

    /// The empty rim that keeps neighbours out of a shrunk sprite.
    const float Rim = 0.04f;

    public static Vector2 Uv(SpriteShape sprite, float u, float v) =>
        (new Vector2((int)sprite % Columns, (int)sprite / Columns) + new Vector2(Rim) + new Vector2(u, v) * (1 - 2 * Rim)) / Columns;

    public static Texture Paint() => Texture.Paint(Columns * CellSize, Columns * CellSize, uv =>
    {
        var cell = Vector2.Truncate(uv * Columns);
        var place = (uv * Columns - cell - new Vector2(0.5f)) / (0.5f - Rim);
        var (shade, cover) = Shape((SpriteShape)(cell.Y * Columns + cell.X), place);
        return new Color(shade, shade, shade) * Maths.Clamp01(cover);
    });

    /// Brightness and opacity at a place from -1 to 1.
    static (float Shade, float Cover) Shape(SpriteShape sprite, Vector2 place)
    {
        float radius = place.Length(), angle = MathF.Atan2(place.Y, place.X);
        float fade = Maths.Clamp01(1 - radius), clouds = Patterns.Noise(place / 2, 4, 4, 4, (int)sprite) - 0.5f;
        float Rays(int count, int seed) => Patterns.Noise(new(angle / MathF.Tau, 0), count, 1, 1, seed);
        float Within(float edge, float softness) => Maths.SmoothStep(edge, edge - softness, radius);

        return sprite switch
        {
            SpriteShape.Glow => (1, fade * fade),
            SpriteShape.Solid => (1, 1),
            SpriteShape.Beam => (1, MathF.Pow(Maths.Clamp01(1 - MathF.Abs(place.Y)), 1.5f) * 1.3f * Maths.SmoothStep(1, 0.4f, MathF.Abs(place.X))),
            SpriteShape.Smoke => (0.85f + clouds * 0.7f, Maths.SmoothStep(0, 0.75f, fade + clouds * 1.1f - 0.1f) * Within(1, 0.3f)),
            SpriteShape.Flash => (1, Within(0.3f + 0.7f * MathF.Pow(MathF.Abs(MathF.Cos(angle * 3.5f)), 9) * (0.45f + Rays(7, 3) * 0.55f), 0.3f) + fade * fade * 0.5f),
            SpriteShape.Ring => (1, Maths.SmoothStep(0.5f, 0.9f, radius) * Within(1, 0.1f) * (0.75f + clouds)),
            SpriteShape.Chip => (0.75f + 0.25f * MathF.Sign(place.X + place.Y * 0.4f), Within(0.45f + Rays(5, 1) * 0.5f, 0.06f)),
            SpriteShape.Hole => (Maths.SmoothStep(0.16f, 0.42f, radius), Within(0.32f, 0.1f) + Within(0.45f + Rays(11, 2) * 0.55f, 0.4f) * 0.65f),
            SpriteShape.Crack => (1, Within(0.2f, 0.1f) + Maths.SmoothStep(0.045f, 0, MathF.Abs(MathF.Sin(angle * 4.5f + clouds * 2)) * radius * 0.3f) * Within(1, 0.6f)),
            SpriteShape.Scorch => (1, Within(0.55f + Rays(23, 4) * 0.45f, 0.6f) * (1 + clouds)),
            SpriteShape.Drop => (1, Within(0.9f, 0.35f)),
            SpriteShape.Disc => (1, Within(1, 0.9f)),
            SpriteShape.Splinter => (0.8f + 0.2f * MathF.Sign(place.Y), Maths.SmoothStep(0, 0.06f, 0.22f * (1 - MathF.Abs(place.X)) - MathF.Abs(place.Y))),
            SpriteShape.Leaf => (0.85f + 0.15f * MathF.Sign(place.Y), Maths.SmoothStep(0, 0.06f, 0.42f * (1 - place.X * place.X) - MathF.Abs(place.Y))),
            SpriteShape.Flame => (0.8f + fade * 0.4f + clouds * 0.9f, Maths.SmoothStep(0.05f, 0.4f, fade + clouds * 0.9f) * Within(1, 0.15f)),
            _ => (1, fade * fade * fade + Maths.SmoothStep(0.025f, 0, MathF.Abs(place.X * place.Y)) * fade),
        };
    }
}
