using SkiaSharp;

namespace Halvex.Game;

/// The painted picture of a chapter's land: sky, sun, and five ridges from far and hazy to near and dark.
/// It is 100 high whatever the box, so a wider box shows more of the same land.
public partial class ChapterScenery : Graphic
{
    const int Ridges = 5;
    const float Height = 100;

    /// One ridge while it is painted. `Nearness` runs from 0 to 1; x runs from `-Reach` to `Reach`, y down.
    record Ridge(Painter Painter, int Index, float Foot, float Reach, Color Color, Art.Dice Dice)
    {
        public float Nearness => Index / (Ridges - 1f);

        public float Roll(float from, float to) => Dice.Range(from, to);
    }

    record Land(string Sky, string Horizon, string Far, string Near, Action<Ridge> PaintRidge);

    static readonly Land[] Lands =
    [
        new("1C5F78", "FFD98A", "6FA58C", "0B2119", Jungle),
        new("2A2160", "F79A6B", "8A5F9E", "150F2B", Harbour),
        new("3C86C4", "FFE6B8", "DDA071", "40190F", Desert),
        new("2C4E94", "FFC4C8", "A9B6E6", "16213F", Snow),
        new("06343F", "7FE8D2", "3A9A9A", "04181E", Laboratory),
        new("120B08", "E8912E", "7A4318", "0D0806", Railway),
        new("3E4C5E", "CFD6DA", "7F93A3", "18222D", Sea),
    ];

    /// Places that look nothing like the rest of their chapter.
    static readonly Dictionary<string, Land> Places = new()
    {
        ["scene03_desert"] = new("4B3F86", "FFB878", "C08070", "2C1218", DryRiver),
    };

    public int Chapter = 1;

    /// Where the mission that it stands for is fought; empty for the chapter as a whole.
    public string Place = "";

    /// Where the sun stands, as a share of the width.
    public float SunAt = 0.6f;

    /// Moves the land sideways under the box, in hundredths of its height.
    public float Shift;
    public Shape Shape = Shape.Rect;
    public float Cut = 18;

    /// How much it is darkened for the text on it, at even steps from left to right and from top to bottom.
    /// Painted in, this costs a frame nothing.
    public float[] VeilAcross = [];
    public float[] VeilDown = [];

    protected override float Margin => 0;

    protected override void Describe(ref Look look)
    {
        look.Add(Chapter, SunAt, Shift, (int)Shape, Cut, VeilAcross.Length);
        look.Add(VeilAcross);
        look.Add(VeilDown);
        look.Add(Place);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        using Painter.Scope clipped = painter.Clip(painter.Outline(Shape, area, Cut));
        PaintLand(painter, area);
        if (VeilAcross.Length > 0) painter.Fill(area, painter.Across(area, Array.ConvertAll(VeilAcross, Veil)));
        if (VeilDown.Length > 0) painter.Fill(area, painter.Down(area, Array.ConvertAll(VeilDown, Veil)));
    }

    void PaintLand(Painter painter, SKRect area)
    {
        Land land = Places.GetValueOrDefault(Place) ?? Lands[Math.Clamp(Chapter - 1, 0, Lands.Length - 1)];
        Color horizon = Color.Hex(land.Horizon);
        float halfWidth = Height * area.Width / area.Height / 2, reach = halfWidth + MathF.Abs(Shift) + 20;
        using Painter.Scope centred = painter.Move(area.MidX, 0);
        painter.Canvas.Scale(area.Height / Height);
        painter.Canvas.Translate(Shift, 0);

        SKPoint sun = new((SunAt * 2 - 1) * halfWidth - Shift, 38);
        PaintSky(painter, new SKRect(-reach, 0, reach, Height), Color.Hex(land.Sky), horizon, sun);
        for (int i = 0; i < Ridges; i++)
        {
            float nearness = i / (Ridges - 1f), foot = 58 + 38 * nearness;
            Color color = Color.Lerp(Color.Hex(land.Far), Color.Hex(land.Near), MathF.Pow(nearness, 0.8f));
            land.PaintRidge(new Ridge(painter, i, foot, reach, color, new Art.Dice(Chapter * 31 + i)));
            Color haze = horizon.WithAlpha(0.34f * (1 - nearness));
            Ink mist = painter.Down(new(0, foot - 16, 0, foot + 4), haze.WithAlpha(0), haze);
            painter.Fill(new SKRect(-reach, foot - 16, reach, Height), mist);
        }
        PaintSunbeams(painter, sun, horizon);
    }

    static Color Veil(float strength) => Palette.Surface4.WithAlpha(strength);

    static void PaintSky(Painter painter, SKRect all, Color sky, Color horizon, SKPoint sun)
    {
        painter.Fill(all, painter.Down(new(0, 0, 0, 56), sky, horizon));
        Color[] halo = [horizon.WithAlpha(0.85f), horizon.WithAlpha(0.25f), horizon.WithAlpha(0)];
        painter.Fill(all, painter.Radial(sun.X, sun.Y, 62, halo));
        painter.Fill(all, painter.Radial(sun.X, sun.Y, 17, Color.White, Color.White.WithAlpha(0.4f), horizon.WithAlpha(0)));

        Art.Dice dice = new(5);
        for (float x = all.Left; x < all.Right; x += 16)
        {
            float y = dice.Range(8, 32), length = dice.Range(14, 36);
            SKPath cloud = painter.Polygon(x, y, x + length * 0.4f, y - 1.8f, x + length, y - 0.2f, x + length * 0.6f, y + 0.8f);
            painter.Glow(cloud, horizon.Lighter(0.4f).WithAlpha(0.28f), 0.5f);
        }
    }

    static void PaintSunbeams(Painter painter, SKPoint sun, Color horizon)
    {
        Ink light = painter.Radial(sun.X, sun.Y, 85, horizon.WithAlpha(0.15f), horizon.WithAlpha(0));
        foreach (float across in (ReadOnlySpan<float>)[-120, -62, -8, 50])
            painter.Fill(painter.Polygon(sun.X, sun.Y, sun.X + across, 130, sun.X + across + 24, 130), light);
    }
}
