using SkiaSharp;

namespace Halvex.Engine;

/// Slowly turning rays of light, for behind a hero or a reward.
public class Rays : Graphic
{
    public int Count = 14;
    public float DegreesPerSecond = 6;

    public Rays() => Color = Palette.Gold.WithAlpha(0.35f);

    public override float Sharpness => 0.5f;

    protected override void Describe(ref Look look) => look.Add(Count);

    protected override void Paint(Painter painter, SKRect area)
    {
        Vector2 middle = new(area.MidX, area.MidY);
        float radius = MathF.Min(area.Width, area.Height) / 2;
        Ink light = painter.Radial(middle.X, middle.Y, radius, Tint, Tint.WithAlpha(0.3f), Tint.WithAlpha(0));
        float pitch = MathF.Tau / Count;
        for (int ray = 0; ray < Count; ray++)
        {
            Vector2 from = middle + Towards(ray * pitch) * radius * 1.1f;
            Vector2 to = middle + Towards((ray + 0.45f) * pitch) * radius * 1.1f;
            painter.Fill(painter.Polygon(middle.X, middle.Y, from.X, from.Y, to.X, to.Y), light);
        }
    }

    internal override void Draw(Stage stage)
    {
        // Turning, they make the whole screen be drawn anew each frame, which the lowest graphics level is spared.
        float degrees = Screen.Quality > 0 ? Time.UnscaledNow * DegreesPerSecond : 0;
        stage.Apply(Matrix3x2.CreateRotation(degrees * Maths.Deg2Rad, stage.Size / 2));
        stage.Show();
    }

    static Vector2 Towards(float radians) => new(MathF.Cos(radians), MathF.Sin(radians));
}
