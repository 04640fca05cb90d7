using SkiaSharp;

namespace Halvex.Engine;

/// A text broken into lines and made to fit its room. A long translation shrinks to three quarters, then wraps if
/// there is height for it, and only then shrinks further.
sealed class TextBlock
{
    const float WrapsBelow = 0.75f;
    const float Smallest = 0.4f;
    const float ShrinkStep = 0.05f;
    const float MiddleToBaseline = 0.36f;
    const int FirstIdeograph = 0x2E80;
    const string Punctuation = "、。，．！？：；）」』";
    const string NeverStartsLine = Punctuation + "ーっゃゅょッャュョ";

    /// Alone between two Chinese letters, these join them to one word: 受け取る, 待ち時間.
    const string JoinsWord = "りけれきちしみえべめび";

    /// A line that ends with a phrase is at least so full, as a share of the width.
    const float FullEnough = 0.5f;

    /// So many letters at least should stand on the last line.
    const int FewestLeft = 3;

    static readonly Color outlineColor = Color.Hex("10161EE6");

    readonly record struct Glyph(Letter Letter, Font Font, ushort Id, float Advance);

    readonly record struct Line(int Start, int End, float Width, float Size);

    readonly Glyph[] glyphs;
    readonly List<Line> lines = [];
    readonly TextStyle style;
    float scale = 1;

    /// A side of `room` that is 0 sets no limit.
    public TextBlock(string text, TextStyle style, Vector2 room)
    {
        this.style = style;
        glyphs = [.. Marks.Read(text, style).Select(Shape)];
        Break(float.MaxValue);
        NaturalWidth = Size.X;
        if (room.X > 0) Fit(room);
    }

    public float NaturalWidth { get; }

    public Vector2 Size { get; private set; }

    float LineSpacing => style.Face == Face.Body ? 1.32f : 1.12f;

    public SKRect Bounds(SKRect area, Align align, bool fromTop = false) => SKRect.Create(
        area.Left + (area.Width - Size.X) * (int)align / 2, fromTop ? area.Top : area.MidY - Size.Y / 2, Size.X, Size.Y);

    public void Paint(Painter painter, SKRect area, Align align, TextPaint paint, bool fromTop = false)
    {
        SKRect bounds = Bounds(area, align, fromTop);
        float top = bounds.Top;
        foreach (Line line in lines)
        {
            float size = line.Size * scale;
            float x = bounds.Left + (bounds.Width - line.Width * scale) * (int)align / 2;
            float baseline = top + size * (LineSpacing / 2 + MiddleToBaseline);
            for (int start = line.Start; start < line.End;)
                start = PaintRun(painter, start, line.End, ref x, baseline, paint);
            top += size * LineSpacing;
        }
    }

    Glyph Shape(Letter letter)
    {
        Font font = Font.For(letter.Character == '\n' ? ' ' : letter.Character, style.Face, letter.IsBold);
        ushort id = font.Glyph(letter.Character);
        float tracking = style.Face is Face.Title or Face.Caps ? 0.45f : 0.1f;
        return new Glyph(letter, font, id, font.Advance(id, letter.Size) + tracking);
    }

    void Fit(Vector2 room)
    {
        if (!style.Wraps)
        {
            if (NaturalWidth <= room.X) return;
            scale = room.X / NaturalWidth;
            Break(float.MaxValue);
            if (scale >= WrapsBelow || room.Y <= 0) return;
        }

        float onOneLine = style.Wraps ? 0 : scale;
        for (scale = style.Wraps ? 1 : WrapsBelow; scale > MathF.Max(Smallest, onOneLine); scale -= ShrinkStep)
        {
            Break(room.X / scale);
            bool fitsDown = room.Y <= 0 || Size.Y <= room.Y || lines.Count == 1;
            if (fitsDown && Size.X <= room.X + 0.5f) return;
        }
        if (style.Wraps) Break(room.X / scale);
        else
        {
            scale = onOneLine;
            Break(float.MaxValue);
        }
    }

    /// Chinese and Japanese: only there a line follows the one above without a space or a line break between them.
    bool LeavesTooFew =>
        lines is [.., var above, var last] && last.Start == above.End && last.End - last.Start < FewestLeft;

    /// As few lines as possible. Within that they end with a phrase, and are kept narrower for a last one that is too short.
    void Break(float width)
    {
        Fill(width, 1);
        int fewest = lines.Count;
        if (fewest == 1) return;

        float fullEnough = FullEnough;
        for (Fill(width, fullEnough); lines.Count > fewest; Fill(width, fullEnough)) fullEnough += 0.1f;

        float narrower = width;
        while (LeavesTooFew && lines.Count == fewest && narrower > width / 2) Fill(narrower -= style.Size, fullEnough);
        if (LeavesTooFew || lines.Count > fewest) Fill(width, fullEnough);
    }

    void Fill(float width, float fullEnough)
    {
        lines.Clear();
        Size = Vector2.Zero;
        for (int start = 0; start < glyphs.Length;)
        {
            int end = EndOfLine(start, width, fullEnough);
            AddLine(start, end);
            start = end < glyphs.Length && glyphs[end].Letter.Character is ' ' or '\n' ? end + 1 : end;
        }
    }

    int EndOfLine(int start, float width, float fullEnough)
    {
        float used = 0;
        int lastBreak = start, lastPhrase = start;
        for (int i = start; i < glyphs.Length; i++)
        {
            int character = glyphs[i].Letter.Character;
            if (character == '\n') return i;
            if (character == ' ' || (character >= FirstIdeograph && !NeverStartsLine.Contains((char)character)))
            {
                lastBreak = i;
                if (used >= width * fullEnough && StartsPhrase(i)) lastPhrase = i;
            }
            used += glyphs[i].Advance;
            if (used > width && lastBreak > start) return lastPhrase > start ? lastPhrase : lastBreak;
        }
        return glyphs.Length;
    }

    /// Japanese has no spaces, but its words rarely begin with hiragana, or right after a letter of their own script.
    bool StartsPhrase(int index)
    {
        char before = (char)glyphs[index - 1].Letter.Character, letter = (char)glyphs[index].Letter.Character;
        if (letter == ' ' || Punctuation.Contains(before)) return true;
        if (JoinsWord.Contains(before) && index > 1 && !IsHiragana((char)glyphs[index - 2].Letter.Character)) return false;
        return !IsHiragana(letter) && (IsHiragana(before) || IsKatakana(letter) != IsKatakana(before));
    }

    static bool IsHiragana(char letter) => letter is >= 'ぁ' and <= 'ゟ';

    static bool IsKatakana(char letter) => letter is >= 'ァ' and <= 'ヿ';

    void AddLine(int start, int end)
    {
        float width = 0;
        float size = start == end ? style.Size : 0;
        foreach (Glyph glyph in glyphs.AsSpan(start..end))
        {
            width += glyph.Advance;
            size = MathF.Max(size, glyph.Letter.Size);
        }
        lines.Add(new Line(start, end, width, size));
        Size = new Vector2(MathF.Max(Size.X, width * scale), Size.Y + size * scale * LineSpacing);
    }

    /// Paints the glyphs that look like the first one, and returns where the next run starts.
    int PaintRun(Painter painter, int start, int lineEnd, ref float x, float baseline, TextPaint paint)
    {
        Glyph first = glyphs[start];
        List<ushort> ids = [];
        List<SKPoint> places = [];
        int end = start;
        for (; end < lineEnd && LookAlike(glyphs[end], first); end++)
        {
            ids.Add(glyphs[end].Id);
            places.Add(new SKPoint(x, baseline));
            x += glyphs[end].Advance * scale;
        }

        float size = first.Letter.Size * scale;
        using SKTextBlobBuilder builder = new();
        builder.AddPositionedRun([.. ids], first.Font.Sized(size), [.. places]);
        using SKTextBlob? run = builder.Build();
        if (first.Letter.Color is { } marked) paint = paint with { Color = marked, To = null };
        if (run != null) PaintGlyphs(painter, run, size, baseline, paint);
        return end;
    }

    static bool LookAlike(in Glyph a, in Glyph b) =>
        a.Font == b.Font && a.Letter.Size == b.Letter.Size && a.Letter.Color == b.Letter.Color;

    static void PaintGlyphs(Painter painter, SKTextBlob run, float size, float baseline, TextPaint paint)
    {
        if (paint.Outline > 0)
        {
            SKPaint pen = painter.Pen(outlineColor, paint.Outline * 2);
            pen.StrokeJoin = SKStrokeJoin.Round;
            painter.Canvas.DrawText(run, 0, size * 0.03f, pen);
        }

        // Dark text stands on orange, gold or lime, where a shadow only smears it.
        if (paint.Shadow > 0 && paint.Color.Brightness() > 0.25f)
        {
            SKPaint shadow = painter.Brush(Color.Black.WithAlpha(paint.Shadow), size * 0.05f + 0.3f);
            painter.Canvas.DrawText(run, 0, MathF.Max(1, size * 0.05f), shadow);
        }

        SKRect capitals = new(0, baseline - size * 2 * MiddleToBaseline, 0, baseline);
        Ink ink = paint.To is { } to ? painter.Down(capitals, paint.Color, Color.Lerp(paint.Color, to, 0.3f), to) : paint.Color;
        painter.Canvas.DrawText(run, 0, 0, painter.Brush(ink));
    }
}
