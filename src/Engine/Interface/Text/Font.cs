/*
 * Chooses the font for each character and measures its glyphs. For takes an embedded typeface by
 * face and weight, and turns to a system font through StandIn when that lacks the character. Fonts
 * are cached and shared, so one SKFont serves all sizes and Sized changes it in place.
 */
using SkiaSharp;

namespace Halvex.Engine;

/// One of the game's typefaces, or a system font that stands in for a character which they lack.
sealed class Font
{
    const float MeasuredAt = 100;

    static readonly Dictionary<string, Font> own = [];
    static readonly Dictionary<(string Family, bool Leans), Font> standIns = [];
    /// <summary>
    /// Keeps null too, so that a search without a result isn't repeated.
    /// </summary>
    static readonly Dictionary<(int Character, string Language, bool Leans), Font?> standInOf = [];

    readonly SKFont font;

    Font(SKTypeface typeface, bool leans = false)
    {
        font = new SKFont(typeface, MeasuredAt, skewX: leans ? -Painter.Lean : 0)
        {
            Subpixel = true,
            LinearMetrics = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
            Embolden = !typeface.IsBold,
        };
    }

    /// <summary>
    /// Bold matters only for Row and Body.
    /// </summary>
    public static Font For(int character, Face face, bool bold)
    {
        Font usual = Own(face switch
        {
            Face.Title => "Condensed-ExtraBoldItalic",
            Face.Caps => "Condensed-ExtraBold",
            Face.Row => bold ? "Condensed-ExtraBold" : "Condensed-Bold",
            _ => bold ? "SemiCondensed-ExtraBold" : "SemiCondensed-SemiBold",
        });
        return usual.Glyph(character) != 0 ? usual : StandIn(character, face == Face.Title) ?? usual;
    }

    public ushort Glyph(int character) => font.GetGlyph(character);

    /// <summary>
    /// Measured at 100 and scaled: an advance of 55 there is 7.7 at size 14. It leaves the shared
    /// font at size 100.
    /// </summary>
    public float Advance(ushort glyph, float size) => Sized(MeasuredAt).MeasureText([glyph]) * size / MeasuredAt;

    /// The one shared Skia font, good until the next call.
    public SKFont Sized(float size)
    {
        font.Size = size;
        return font;
    }

    static Font Own(string name)
    {
        if (own.TryGetValue(name, out Font? known)) return known;
        using Stream file = typeof(Font).Assembly.GetManifestResourceStream($"OpenSans_{name}.ttf")!;
        using SKData data = SKData.Create(file);
        // Switches off the artificial bold that the constructor may have set, as these files bring
        // their own weight.
        return own[name] = new Font(SKTypeface.FromData(data)) { font = { Embolden = false } };
    }

    static Font? StandIn(int character, bool leans)
    {
        if (standInOf.TryGetValue((character, Ui.Language, leans), out Font? found)) return found;

        string language = Ui.Language == "ja" ? "ja" : "zh-CN";
        SKTypeface? typeface = SKFontManager.Default.MatchCharacter("sans-serif", SKFontStyle.Bold, [language], character);
        // One Font per family and slant, so that TextBlock, which compares fonts by reference, can
        // paint neighbouring characters in one run.
        if (typeface != null && !standIns.TryGetValue((typeface.FamilyName, leans), out found))
            standIns[(typeface.FamilyName, leans)] = found = new Font(typeface, leans);
        return standInOf[(character, Ui.Language, leans)] = found;
    }
}
