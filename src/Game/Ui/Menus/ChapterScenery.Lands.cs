/*
 * Draws mountains, houses, trees and the like as flat silhouettes. PaintLand calls a land's method
 * once per ridge through PaintRidge, with Index running from 0 for the farthest to 4 for the
 * nearest, and lays haze over each ridge before the next. The land method branches on Index and
 * combines shared shapes, mostly by way of Scatter, which picks their places. Sizes and places are
 * rolled on the ridge's seeded dice, so adding, dropping or reordering a Roll changes what is
 * rolled after it on that ridge.
 */
using SkiaSharp;

namespace Halvex.Game;

// What stands on the ridges of each land.
public partial class ChapterScenery
{
    static readonly Color Lamplight = Color.Hex("FFD27A");

    static void Jungle(Ridge ridge)
    {
        if (ridge.Index == 0) Peaks(ridge, spacing: 13, height: 26);
        if (ridge.Index == 1) Temple(ridge, x: 16);
        if (ridge.Index == 0) return;

        // The ground is raised by 2.5 so that the circles run into it and read as treetops. Only
        // Foot differs in the copy; the dice are the same object.
        Ground(ridge with { Foot = ridge.Foot - 2.5f });
        Scatter(ridge, 3 + ridge.Index, x =>
        {
            float radius = ridge.Roll(2, 3.6f) * (1 + ridge.Nearness);
            // The sine lifts and lowers neighbouring crowns together, in a wave about 57 units
            // long (9 times a full turn), while the roll roughens single ones.
            float rise = ridge.Roll(0, 2.5f) + 2 * MathF.Sin(x / 9 + ridge.Index);
            ridge.Painter.Fill(ridge.Painter.Circle(x, ridge.Foot - rise, radius), ridge.Color);
        });
        // Ridge 2 gets palms 10 to 16 high and about 28 apart, ridge 4 gets them 20 to 32 high and
        // about 56 apart.
        if (ridge.Index >= 2) Scatter(ridge, 14 * ridge.Index, x => Palm(ridge, x, ridge.Roll(5, 8) * ridge.Index));
    }

    static void Harbour(Ridge ridge)
    {
        if (ridge.Index == 0) Peaks(ridge, spacing: 22, height: 14);
        else Scatter(ridge, 5 + 2 * ridge.Index, x => House(ridge, x));
        if (ridge.Index == 2) Scatter(ridge, 40, x => Crane(ridge, x));
        Ground(ridge);
    }

    static void DryRiver(Ridge ridge)
    {
        if (ridge.Index < 3) Scatter(ridge, 34 - 6 * ridge.Index, x => Mesa(ridge, x, ridge.Roll(12, 24)));
        if (ridge.Index == 2) Scatter(ridge, 44, x => WindPump(ridge, x, height: 17));
        if (ridge.Index == 3) Steamer(ridge, x: -14);
        if (ridge.Index == 4) Scatter(ridge, 17, x => Cactus(ridge, x, ridge.Roll(9, 17)));
        // Peaks also lays the ground from Foot down, so it comes last and buries the steamer's
        // keel, which reaches Foot + 2.
        Peaks(ridge, spacing: 26, height: 3);
    }

    static void Desert(Ridge ridge)
    {
        if (ridge.Index == 2) Arches(ridge, span: 9, height: 13);
        else Scatter(ridge, 30 + 6 * ridge.Index, x => Mesa(ridge, x, ridge.Roll(9, 22)));
        Peaks(ridge, spacing: 24, height: 4);
    }

    static void Snow(Ridge ridge)
    {
        // Heights run 34, 26 and then 6: snowy mountains far off, low hills under the pines in
        // front.
        Peaks(ridge, spacing: 12, height: ridge.Index < 2 ? 34 - 8 * ridge.Index : 6, hasSnow: ridge.Index < 2);
        if (ridge.Index >= 2) Scatter(ridge, 2.5f * ridge.Index, x => Pine(ridge, x, ridge.Roll(3, 6) * ridge.Index));
    }

    static void Laboratory(Ridge ridge)
    {
        if (ridge.Index == 0) Peaks(ridge, spacing: 16, height: 18);
        else Scatter(ridge, 16 + 6 * ridge.Index, x => Dome(ridge, x, ridge.Roll(7, 12) + ridge.Index));
        // Has to follow the domes, because their ribs run on below Foot and the ground hides that
        // part.
        Ground(ridge);
    }

    static void Railway(Ridge ridge)
    {
        // From ridge 0 to ridge 4 the span grows from 12 to 48 and the height from 30 to 98. The
        // nearest foot lies at 96, so that top lands at -2, just above the picture.
        float span = 12 + 9 * ridge.Index, height = 30 + 17 * ridge.Index;
        Arches(ridge, span, height);
        Ground(ridge);
        // Scatter starts at half its spacing, which here is the span, so the lamps hang around the
        // piers. They are painted after the wall to lie on top of it.
        Scatter(ridge, span, x => Lamp(ridge, x, ridge.Foot - height * 0.45f, 0.4f + 0.2f * ridge.Index));
    }

    static void Sea(Ridge ridge)
    {
        // Close, low peaks serve as waves: about 3 apart and up to 0.5 high at the back, 11 apart
        // and up to 4.5 high in front.
        Peaks(ridge, spacing: 3 + 2 * ridge.Index, height: 0.5f + ridge.Index);
        if (ridge.Index != 1) return;

        Fill(ridge, -7, ridge.Foot - 3, 7, ridge.Foot - 3, 4, ridge.Foot + 1, -5, ridge.Foot + 1);
        Fill(ridge, 0, ridge.Foot - 20, 6, ridge.Foot - 4, -5, ridge.Foot - 4);
    }

    /// Outwards from the middle, so that the same things stand there however wide the box is.
    static void Scatter(Ridge ridge, float spacing, Action<float> paint)
    {
        // Steps out in pairs at half a spacing, one and a half and so on, each thing shifted by up
        // to 0.35 of a spacing. With 40 the first pair falls within 6 to 34 on either side, so
        // neighbours keep at least 12 between their middles. The spacing must be above 0, or the
        // loop never ends.
        for (float distance = spacing / 2; distance < ridge.Reach; distance += spacing)
        {
            paint(distance + ridge.Roll(-0.35f, 0.35f) * spacing);
            paint(-distance + ridge.Roll(-0.35f, 0.35f) * spacing);
        }
    }

    /// <summary>
    /// The corners are x, y pairs in the order in which the outline runs.
    /// </summary>
    static void Fill(Ridge ridge, params ReadOnlySpan<float> corners) =>
        ridge.Painter.Fill(ridge.Painter.Polygon(corners), ridge.Color);

    /// <summary>
    /// Reaches one unit below Foot, so that no gap shows where the ground begins.
    /// </summary>
    static void Block(Ridge ridge, float x, float halfWidth, float top) =>
        ridge.Painter.Fill(new SKRect(x - halfWidth, top, x + halfWidth, ridge.Foot + 1), ridge.Color);

    static void Ground(Ridge ridge) => ridge.Painter.Fill(new SKRect(-ridge.Reach, ridge.Foot, ridge.Reach, Height), ridge.Color);

    static void Lamp(Ridge ridge, float x, float y, float radius)
    {
        ridge.Painter.Glow(ridge.Painter.Circle(x, y, radius * 3), Lamplight.WithAlpha(0.6f), radius * 2.5f);
        ridge.Painter.Fill(ridge.Painter.Circle(x, y, radius), Lamplight.Lighter(0.6f));
    }

    /// <summary>
    /// A peak's half width is at least one spacing, and neighbouring middles are at most 1.7
    /// spacings apart, so the feet overlap and the range has no breaks.
    /// </summary>
    static void Peaks(Ridge ridge, float spacing, float height, bool hasSnow = false)
    {
        Ground(ridge);
        Scatter(ridge, spacing, x =>
        {
            float rise = height * ridge.Roll(0.4f, 1), half = spacing * ridge.Roll(1, 1.5f);
            float foot = ridge.Foot + 0.5f, top = foot - rise;
            float[] sunnySlope = [x, top, x + half * 0.3f, top + rise * 0.2f, x + half, foot];
            Fill(ridge, [x - half, foot, x - half * 0.35f, top + rise * 0.3f, .. sunnySlope]);
            // The lit side shares the right slope's corners with the silhouette and adds one
            // inside it, which bends the edge between light and shade.
            SKPath litSide = ridge.Painter.Polygon([.. sunnySlope, x + half * 0.1f, top + rise * 0.6f]);
            ridge.Painter.Fill(litSide, ridge.Color.Lighter(hasSnow ? 0.6f : 0.07f));
        });
    }

    static void Palm(Ridge ridge, float x, float height)
    {
        // The trunk is three girths wide at the foot, two halfway up and one at the top. Only the
        // top is shifted, by up to a fifth of the height, so the trunk looks bent.
        float topX = x + height * ridge.Roll(-0.2f, 0.2f), top = ridge.Foot - height, girth = height * 0.022f;
        Fill(ridge, x - girth * 1.5f, ridge.Foot, x - girth, top + height / 2, topX - girth / 2, top, topX + girth / 2, top,
            x + girth, top + height / 2, x + girth * 1.5f, ridge.Foot);
        for (int leaf = 0; leaf < 9; leaf++)
        {
            // Angle 0 points straight up. Nine fronds fan out from -1.84 to 1.84 radians, about
            // 105 degrees to either side, so the outermost droop a little.
            float angle = (leaf - 4) * 0.46f + ridge.Roll(-0.12f, 0.12f), length = height * ridge.Roll(0.3f, 0.42f);
            SKPoint reach = new(MathF.Sin(angle) * length, -MathF.Cos(angle) * length * 0.75f);
            using SKPathBuilder frond = new();
            frond.MoveTo(topX, top);
            float crest = top + reach.Y;
            // The first curve runs along the upper edge to a hanging tip, the second comes back
            // beneath it and ends one girth below the start, which gives the frond its thickness.
            frond.QuadTo(topX + reach.X * 0.55f, crest - length * 0.22f, topX + reach.X * 1.1f, crest + length * 0.25f);
            frond.QuadTo(topX + reach.X * 0.6f, top + reach.Y * 0.7f, topX, top + girth);
            ridge.Painter.Fill(ridge.Painter.Keep(frond.Detach()), ridge.Color);
        }
    }

    /// Rufo's terrace, with the stolen spark on top.
    static void Temple(Ridge ridge, float x)
    {
        // Each block stands on the ground and is narrower and taller than the last: from 13.8 to
        // either side and 5.2 high to 2.8 to either side and 21.2 high.
        for (int step = 1; step <= 6; step++)
            Block(ridge, x, 16 - step * 2.2f, ridge.Foot - 2 - step * 3.2f);
        Lamp(ridge, x, ridge.Foot - 23, 0.7f);
    }

    static void House(Ridge ridge, float x)
    {
        float half = ridge.Roll(2, 3.5f) + ridge.Index * 0.6f, top = ridge.Foot - ridge.Roll(5, 15) - ridge.Index;
        Block(ridge, x, half, top);
        Fill(ridge, x - half - 0.6f, top + 0.1f, x, top - half * ridge.Roll(0, 0.8f), x + half + 0.6f, top + 0.1f);
        for (float y = top + 2; y < ridge.Foot - 2; y += 3)
        {
            // Both rolls are made for a window whether it is lit or not, so changing the 0.45
            // lights more or fewer without moving anything else.
            SKRect window = SKRect.Create(x + ridge.Roll(-half + 0.6f, half - 1.5f), y, 0.9f, 1.3f);
            if (ridge.Roll(0, 1) < 0.45f) ridge.Painter.Fill(window, Lamplight.WithAlpha(0.8f));
        }
    }

    static void Crane(Ridge ridge, float x)
    {
        float top = ridge.Foot - ridge.Roll(28, 36);
        Block(ridge, x, 0.7f, top - 4);
        // One stroke draws it all: up the hanging cable, back along the jib past the mast, up to
        // the mast's top and down to the tip.
        SKPath jib = ridge.Painter.Line(x + 15, top + 9, x + 15, top, x - 6, top, x, top - 4, x + 15, top);
        ridge.Painter.Stroke(jib, ridge.Color, 0.5f);
    }

    static void Mesa(Ridge ridge, float x, float height)
    {
        // Above the shoulder the walls are nearly upright, below it the slopes run out wide. A
        // mesa 20 high has its shoulder 9 above the foot.
        float half = ridge.Roll(3, 9), foot = ridge.Foot, top = foot - height, shoulder = foot - height * 0.45f;
        float left = x - half, right = x + half;
        Fill(ridge, left - 9, foot, left - 1.5f, shoulder, left, top, right, top + 0.6f, right + 1, shoulder, right + 10, foot);
    }

    static void Cactus(Ridge ridge, float x, float height)
    {
        float girth = height * 0.13f, arm = height * 0.24f, top = ridge.Foot - height;
        void Column(params float[] way) =>
            ridge.Painter.Stroke(ridge.Painter.Line(way), ridge.Color, girth);

        Column(x, ridge.Foot + 1, x, top);
        // For a height of 10 this arm leaves the trunk 5 above the foot and ends at 8; the other
        // leaves at 3.8 and ends at 6.4, so the two don't match.
        Column(x, top + height * 0.5f, x - arm, top + height * 0.5f, x - arm, top + height * 0.2f);
        Column(x, top + height * 0.62f, x + arm, top + height * 0.62f, x + arm, top + height * 0.36f);
    }

    static void WindPump(Ridge ridge, float x, float height)
    {
        float top = ridge.Foot - height, wheel = height * 0.24f;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            ridge.Painter.Stroke(ridge.Painter.Line(x, top, x + side * height * 0.12f, ridge.Foot), ridge.Color, 0.4f);
        for (int blade = 0; blade < 12; blade++)
        {
            var (rise, run) = MathF.SinCos(blade * MathF.Tau / 12);
            ridge.Painter.Stroke(ridge.Painter.Line(x, top, x + run * wheel, top + rise * wheel), ridge.Color, 0.55f);
        }
    }

    /// High and dry, with her funnel askew.
    static void Steamer(Ridge ridge, float x)
    {
        float deck = ridge.Foot - 7;
        Fill(ridge, x - 20, deck - 2, x + 19, deck, x + 16, ridge.Foot + 2, x - 15, ridge.Foot + 2);
        Fill(ridge, x - 9, deck, x - 9, deck - 5, x + 9, deck - 5, x + 9, deck);
        Fill(ridge, x - 4, deck - 5, x - 4, deck - 9, x + 3, deck - 9, x + 3, deck - 5);
        // The funnel starts one unit below the cabin roof, so that it joins, and leans 2.5 to the
        // right on its way up.
        Fill(ridge, x + 5, deck - 4, x + 7.5f, deck - 15, x + 10.5f, deck - 14.4f, x + 8, deck - 4);
        for (float window = x - 7.5f; window < x + 8; window += 3)
            ridge.Painter.Fill(SKRect.Create(window, deck - 3.8f, 1.2f, 1.5f), Lamplight.WithAlpha(0.35f));
    }

    static void Arches(Ridge ridge, float span, float height)
    {
        float top = ridge.Foot - height, pier = span * 0.09f;
        using SKPathBuilder wall = new() { FillType = SKPathFillType.EvenOdd };
        // Under the even-odd rule an arch drawn inside this rectangle becomes a hole, through
        // which the sky and farther ridges show.
        wall.AddRect(new SKRect(-ridge.Reach - span, top, ridge.Reach + span, ridge.Foot));
        // Half a span in the start keeps one arch centred on x = 0. With a reach of 100 and a span
        // of 30 it starts at -105, and the middle arch runs from -15 to 15.
        for (float left = -span * (MathF.Floor(ridge.Reach / span) + 0.5f); left < ridge.Reach; left += span)
        {
            wall.MoveTo(left + pier, ridge.Foot);
            // Half an oval from left to right over the top; the path joins it to the foot with a
            // straight side. The height must exceed about 0.59 of the span, or the arch would
            // spring from below the foot.
            wall.ArcTo(SKRect.Create(left + pier, top + 2 * pier, span - 2 * pier, span - 2 * pier), 180, 180, false);
            wall.LineTo(left + span - pier, ridge.Foot);
            wall.Close();
        }
        ridge.Painter.Fill(ridge.Painter.Keep(wall.Detach()), ridge.Color);
    }

    static void Pine(Ridge ridge, float x, float height)
    {
        for (int tier = 0; tier < 4; tier++)
        {
            // Each tier starts a fifth of the height lower and is two fifths tall, so tiers
            // overlap by half and the fourth ends exactly at Foot.
            float top = ridge.Foot - height * (1 - tier * 0.2f), half = height * (0.1f + tier * 0.05f);
            Fill(ridge, x, top, x + half, top + height * 0.4f, x - half, top + height * 0.4f);
        }
    }

    static void Dome(Ridge ridge, float x, float radius)
    {
        SKRect ball = Painter.Around(x, ridge.Foot - 3, radius);
        ridge.Painter.Fill(ridge.Painter.Outline(Shape.Circle, ball), ridge.Color);
        Color rib = ridge.Color.Lighter(0.2f);
        // Narrowing the ball's box turns its right half into ever flatter curves, which read as
        // ribs on a round surface.
        foreach (float inset in (ReadOnlySpan<float>)[0, 0.3f, 0.7f])
            ridge.Painter.Stroke(ridge.Painter.Arc(SKRect.Inflate(ball, -radius * inset, 0), -90, 180), rib, 0.25f);
        Block(ridge, x + radius + 2, 0.3f, ball.Top - 9);
        Lamp(ridge, x + radius + 2, ball.Top - 9, 0.35f);
    }
}
