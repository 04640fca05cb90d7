/*
 * Paints all effect shapes into one square texture and finds a shape's place on it. Paint asks a
 * Spot for brightness and opacity at each pixel, while Uv turns a corner of a sprite into sheet
 * coordinates. Both derive the cell from the number of the SpriteShape and share Columns and Rim,
 * so they have to change together. The sheet has as many rows as columns, which gives room for the
 * numbers 0 to 15.
 */
namespace Halvex.Engine;

/// Paints the sheet of all sprites: white shapes with premultiplied alpha, four to a row.
static class SpriteSheet
{
    const int Columns = 4, CellSize = 128;

    /// The empty rim that keeps neighbours out of a shrunk sprite.
    const float Rim = 0.04f;

    /// <summary>
    /// Maps 0 to 1 onto the cell inside its rim. Flash is number 4, so its cell is (0, 1): u = v =
    /// 0 gives (0.01, 0.26), and u = v = 1 gives (0.24, 0.49).
    /// </summary>
    public static Vector2 Uv(SpriteShape sprite, float u, float v)
    {
        var cell = new Vector2((int)sprite % Columns, (int)sprite / Columns);
        return (cell + new Vector2(Rim) + new Vector2(u, v) * (1 - 2 * Rim)) / Columns;
    }

    public static Texture Paint() => Texture.Paint(Columns * CellSize, Columns * CellSize, uv =>
    {
        var cell = Vector2.Truncate(uv * Columns);
        // The inverse of Uv: the inner edge of the rim comes out as -1 or 1, and the rim itself
        // lies a little beyond.
        var place = (uv * Columns - cell - new Vector2(0.5f)) / (0.5f - Rim);
        var spot = new Spot((SpriteShape)(cell.Y * Columns + cell.X), place.X, place.Y);
        // Opacity is clamped because several shapes add two parts that can exceed 1 together.
        return new Color(new Vector3(spot.Brightness)) * Maths.Clamp01(spot.Opacity);
    });

    /// A place on a sprite, from -1 to 1 both ways.
    readonly struct Spot(SpriteShape sprite, float x, float y)
    {
        readonly float radius = new Vector2(x, y).Length();
        readonly float clouds = Patterns.Noise(new(x / 2, y / 2), 4, 4, 4, (int)sprite) - 0.5f;

        /// <summary>
        /// Sign splits a shape into a light and a dark side: a Chip is 1 on one side of its slanted
        /// line and 0.5 on the other.
        /// </summary>
        public float Brightness => sprite switch
        {
            SpriteShape.Smoke => 0.85f + clouds * 0.7f,
            SpriteShape.Chip => 0.75f + 0.25f * MathF.Sign(x + y * 0.4f),
            SpriteShape.Hole => Maths.SmoothStep(0.16f, 0.42f, radius),
            SpriteShape.Splinter => 0.8f + 0.2f * MathF.Sign(y),
            SpriteShape.Leaf => 0.85f + 0.15f * MathF.Sign(y),
            SpriteShape.Flame => 0.8f + Fade * 0.4f + clouds * 0.9f,
            _ => 1,
        };

        /// <summary>
        /// Star is the one shape left to the last arm; its cross appears where x * y is close to 0.
        /// </summary>
        public float Opacity => sprite switch
        {
            SpriteShape.Glow => Fade * Fade,
            SpriteShape.Solid => 1,
            SpriteShape.Beam => Core * 1.3f * Maths.SmoothStep(1, 0.4f, MathF.Abs(x)),
            SpriteShape.Smoke => Maths.SmoothStep(0, 0.75f, Fade + clouds * 1.1f - 0.1f) * Within(1, 0.3f),
            SpriteShape.Flash => Within(0.3f + 0.7f * Spikes * (0.45f + Rays(7, 3) * 0.55f), 0.3f) + Fade * Fade * 0.5f,
            SpriteShape.Ring => Maths.SmoothStep(0.5f, 0.9f, radius) * Within(1, 0.1f) * (0.75f + clouds),
            SpriteShape.Chip => Within(0.45f + Rays(5, 1) * 0.5f, 0.06f),
            SpriteShape.Hole => Within(0.32f, 0.1f) + Within(0.45f + Rays(11, 2) * 0.55f, 0.4f) * 0.65f,
            SpriteShape.Crack => Within(0.2f, 0.1f) + Maths.SmoothStep(0.045f, 0, ToNearestCrack) * Within(1, 0.6f),
            SpriteShape.Scorch => Within(0.55f + Rays(23, 4) * 0.45f, 0.6f) * (1 + clouds),
            SpriteShape.Drop => Within(0.9f, 0.35f),
            SpriteShape.Disc => Within(1, 0.9f),
            SpriteShape.Splinter => WithinHeight(0.22f * (1 - MathF.Abs(x))),
            SpriteShape.Leaf => WithinHeight(0.42f * (1 - x * x)),
            SpriteShape.Flame => Maths.SmoothStep(0.05f, 0.4f, Fade + clouds * 0.9f) * Within(1, 0.15f),
            _ => Fade * Fade * Fade + Maths.SmoothStep(0.025f, 0, MathF.Abs(x * y)) * Fade,
        };

        float Angle => MathF.Atan2(y, x);
        float Fade => Maths.Clamp01(1 - radius);
        float Core => MathF.Pow(Maths.Clamp01(1 - MathF.Abs(y)), 1.5f);
        /// <summary>
        /// The absolute cosine peaks seven times in a full turn, and the high power narrows the
        /// peaks to spikes.
        /// </summary>
        float Spikes => MathF.Pow(MathF.Abs(MathF.Cos(Angle * 3.5f)), 9);
        /// <summary>
        /// Nine cracks, bent by the clouds. The factor radius turns an angle into a distance, so
        /// cracks do not widen outwards.
        /// </summary>
        float ToNearestCrack => MathF.Abs(MathF.Sin(Angle * 4.5f + clouds * 2)) * radius * 0.3f;

        /// <summary>
        /// Only the direction counts, so all pixels along one ray share a value, which makes
        /// outlines ragged.
        /// </summary>
        float Rays(int count, int seed) => Patterns.Noise(new(Angle / MathF.Tau, 0), count, 1, 1, seed);

        /// <summary>
        /// 1 up to edge - softness and 0 from edge on: a Drop is full to 0.55 and gone at 0.9.
        /// </summary>
        float Within(float edge, float softness) => Maths.SmoothStep(edge, edge - softness, radius);

        /// <summary>
        /// The same for a shape that is symmetric about the x axis, with edge as its half height at
        /// this x.
        /// </summary>
        float WithinHeight(float edge) => Maths.SmoothStep(0, 0.06f, edge - MathF.Abs(y));
    }
}
