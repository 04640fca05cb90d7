/*
 * Paints a landscape backdrop from a seed, back to front: sky and sun, five skylines from far to
 * near, sunbeams and motes, a vignette, and a final darkening. Paint clips everything to the shape
 * and hands one random generator to PaintSkyline and then PaintAir, so the order of the draws from
 * it decides the picture.
 */
using SkiaSharp;

namespace Halvex.Engine;

/// A painted place: a sky of two colours, a soft sun, and skylines from far and hazy to near and dark.
public class Scenery : Graphic
{
    const int Skylines = 5;
    const int Sunbeams = 4;

    public int Seed;
    public Color Sky = Color.Hex("17345F");
    public Color Horizon = Color.Hex("F09A5A");
    public Color Far = Color.Hex("6E6A96");
    public Color Near = Color.Hex("131C2E");
    public Color Sun = Color.Hex("FFC890");

    /// The sun's place across, and the horizon's down, as shares of the box.
    public float SunAt = 0.7f;
    public float HorizonAt = 0.6f;

    /// The share of the skylines that are hills instead of roofs and masts.
    public float Wild = 0.2f;

    /// How much of it is darkened, for a backdrop that words stand on.
    public float Dim;
    public Shape Shape = Shape.Rect;
    public float Cut = 16;

    protected override float Margin => 0;

    protected override void Describe(ref Look look)
    {
        look.Add(Seed, SunAt, HorizonAt, Wild, Dim, (int)Shape, Cut);
        foreach (Color color in (ReadOnlySpan<Color>)[Sky, Horizon, Far, Near, Sun])
            look.Add(color);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        // A fresh generator from Seed gives the same place at every repaint. An extra draw
        // anywhere shifts all the random values after it.
        System.Random dice = new(Seed);
        SKPoint sun = new(area.Width * SunAt, area.Height * (HorizonAt - 0.12f));
        using Painter.Scope clipped = painter.Clip(painter.Outline(Shape, area, Cut));
        PaintSky(painter, area, sun);
        // Nearness runs 0, 0.25, 0.5, 0.75, 1, and later skylines cover earlier ones.
        for (int i = 0; i < Skylines; i++)
            PaintSkyline(painter, area, i / (Skylines - 1f), dice);
        PaintAir(painter, area, sun, dice);
        Color vignette = Color.Black.WithAlpha(0.55f);
        painter.Fill(area, painter.Radial(area.MidX, area.MidY, area.Width * 0.75f, Color.Clear, Color.Clear, vignette));
        // This comes last so that it darkens everything: Dim 0 leaves the picture as it is, 1
        // covers it with Near.
        painter.Fill(area, Near.WithAlpha(Dim));
    }

    void PaintSky(Painter painter, SKRect area, SKPoint sun)
    {
        float halo = MathF.Min(area.Width * 1.1f, area.Height) * 0.85f;
        float disc = MathF.Min(area.Width, area.Height) * 0.2f;
        painter.Fill(area, painter.Down(SKRect.Create(1, area.Height * HorizonAt), Sky, Horizon));
        painter.Fill(area, painter.Radial(sun.X, sun.Y, halo, Sun.WithAlpha(0.9f), Sun.WithAlpha(0.28f), Sun.WithAlpha(0)));
        Color[] core = [Color.White, Color.White.WithAlpha(0.55f), Sun.WithAlpha(0.22f), Sun.WithAlpha(0)];
        painter.Fill(Painter.Around(sun.X, sun.Y, disc), painter.Radial(sun.X, sun.Y, disc, core));
    }

    void PaintSkyline(Painter painter, SKRect area, float nearness, System.Random dice)
    {
        // Nearer skylines stand lower and taller: with HorizonAt 0.6, the foot moves from 0.62 to
        // 0.86 of the height, while the height grows from 0.11 to 0.25.
        float foot = area.Height * (HorizonAt + 0.02f + nearness * 0.24f);
        float height = area.Height * (0.11f + 0.14f * nearness);
        // The outline starts and ends outside the box, so its side and bottom edges are clipped
        // away.
        List<float> points = [-10, area.Bottom + 5];
        for (float x = -10; x < area.Right + 20;)
        {
            float width = area.Width * (0.03f + 0.06f * dice.NextSingle()) * (1 + 0.6f * nearness);
            float top = foot - height * (0.15f + dice.NextSingle());
            // Hills add a single peak per step, joined by straight lines. At Wild 0.2 only the
            // farthest skyline, with nearness 0, is hills; at 1 all of them are.
            if (nearness <= Wild) points.AddRange([x, top]);
            else AddBuilding(points, new SKRect(x, top, x + width, foot - height * 0.08f), dice.Next(6));
            x += width * (1 + 0.4f * dice.NextSingle());
        }
        points.AddRange([area.Right + 20, foot, area.Right + 20, area.Bottom + 5]);

        Color color = Color.Lerp(Far, Near, nearness);
        // Haze is strongest on the farthest skyline and gone on the nearest, where 1 - nearness is
        // 0; the mist below follows the same rule.
        Color hazy = Color.Lerp(color, Horizon, 0.35f * (1 - nearness));
        painter.Fill(painter.Polygon([.. points]), painter.Down(SKRect.Create(0, foot - height, 1, height * 2.2f), color, hazy));

        // The mist is laid over this skyline before the next is painted, so nearer ones stand
        // clear in front of it.
        SKRect mist = SKRect.Create(0, foot - height * 0.3f, area.Width, height * 1.3f);
        Ink haze = painter.Down(mist, Horizon.WithAlpha(0), Horizon.WithAlpha(0.3f * (1 - nearness)));
        painter.Fill(new SKRect(0, mist.Top, area.Right, area.Bottom), haze);
    }

    static void AddBuilding(List<float> points, SKRect house, int kind)
    {
        (float left, float right, float top, float foot) = (house.Left, house.Right, house.Top, house.Bottom);
        // For a house with top 40 and foot 100, the shoulder is at 61 and the tip at -14, above
        // the roof.
        float shoulder = Maths.Lerp(foot, top, 0.65f);
        float tip = top - house.Height * 0.9f;
        float middle = house.MidX;
        // Points are x, y pairs from left to right, as the skyline's outline needs. Kind 0 has a
        // sloping roof, 1 a step, 2 is a thin mast without walls, and 3 to 5 are plain blocks, so
        // half the throws give those.
        float[] roof = kind switch
        {
            0 => [left, shoulder, middle, top, right, top],
            1 => [left, top, middle, top, middle, shoulder, right, shoulder],
            2 => [left, foot, middle - 3, foot, middle - 1, tip, middle + 1, tip, middle + 3, foot],
            _ => [left, top, right, top],
        };
        points.AddRange([left, foot, .. roof, right, foot]);
    }

    void PaintAir(Painter painter, SKRect area, SKPoint sun, System.Random dice)
    {
        Ink light = painter.Radial(sun.X, sun.Y, area.Width * 0.6f, Sun.WithAlpha(0.18f), Sun.WithAlpha(0));
        for (int beam = 0; beam < Sunbeams; beam++)
        {
            // Each beam has its own range of slopes, the first from -0.8 to -0.6 and the second
            // from -0.38 to -0.18. As a beam is 0.15 wide at its foot, neighbours cannot overlap.
            float slope = -0.8f + 0.42f * beam + 0.2f * dice.NextSingle();
            float x = sun.X + slope * area.Width;
            float y = sun.Y + area.Height * 1.4f;
            painter.Fill(painter.Polygon(sun.X, sun.Y, x, y, x + 0.15f * area.Width, y), light);
        }
        // The number of motes follows the width: a box 1000 wide gets 72. They keep to the lower
        // 70 percent of the height.
        for (int mote = 0; mote < area.Width / 14; mote++)
        {
            float x = area.Width * dice.NextSingle();
            float y = area.Height * (0.3f + 0.7f * dice.NextSingle());
            float radius = 0.5f + area.Height * 0.004f * dice.NextSingle();
            painter.Fill(painter.Circle(x, y, radius), Sun.WithAlpha(0.5f * dice.NextSingle()));
        }
    }
}
