/*
 * Holds colours as floats and converts them to and from text and bytes. Parse tries a palette name
 * first and then hex digits, which end in Bytes; ToHex and Pack go the other way through ToByte.
 * Arithmetic does not clamp, so parts may leave 0 to 1 until ToByte limits them.
 */
using System.Globalization;

namespace Halvex.Engine;

/// An sRGB colour with opacity, each part from 0 to 1.
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// The palette: names that content files may write instead of digits.
    public static Dictionary<string, Color> Names => field ??= Palette.Names();

    public Color(Vector3 rgb, float alpha = 1) : this(rgb.X, rgb.Y, rgb.Z, alpha) { }

    public readonly Vector3 Rgb => new(R, G, B);
    public readonly Vector4 Rgba => new(R, G, B, A);

    public static Color Bytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// From RRGGBB or RRGGBBAA.
    public static Color Hex(string text)
    {
        var digits = text.AsSpan().TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out uint bits))
            throw new FormatException($"\"{text}\" is neither RRGGBB, RRGGBBAA nor a name of the palette");
        // Six digits carry no opacity, so they move up a byte and 255 fills the gap: FF8000
        // becomes FF8000FF.
        if (digits.Length == 6) bits = bits << 8 | 255;
        return Bytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
    }

    /// From digits or a name, optionally followed by an opacity: "naranja 0.5".
    public static Color Parse(string text)
    {
        // The opacity replaces whatever the colour had, so "FF800080 0.5" ends at 0.5. Only text
        // of exactly two parts comes this way.
        if (text.Split(' ') is [var name, var alpha]) return Parse(name).WithAlpha(Values.Parse<float>(alpha));
        // Names win over digits; text that is neither ends in Hex's FormatException.
        return Names.TryGetValue(text, out var named) ? named : Hex(text);
    }

    /// <summary>
    /// The share is clamped, so the result never passes either end; the difference may hold
    /// negative parts on the way.
    /// </summary>
    public static Color Lerp(Color from, Color to, float share) => from + (to - from) * Maths.Clamp01(share);

    public static Color operator +(Color a, Color b) => new(a.Rgb + b.Rgb, a.A + b.A);
    public static Color operator -(Color a, Color b) => new(a.Rgb - b.Rgb, a.A - b.A);
    public static Color operator *(Color a, Color b) => new(a.Rgb * b.Rgb, a.A * b.A);
    public static Color operator *(Color color, float factor) => new(color.Rgb * factor, color.A * factor);

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    /// RRGGBBAA.
    public readonly string ToHex() => $"{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}{ToByte(A):X2}";

    /// Four bytes with red first in memory.
    public readonly uint Pack() => (uint)(ToByte(R) | ToByte(G) << 8 | ToByte(B) << 16 | ToByte(A) << 24);

    /// <summary>
    /// Adding a half makes the cast round to the nearest byte: 0.5 gives 128, and 1 gives 255.5,
    /// cut to 255.
    /// </summary>
    internal static byte ToByte(float share) => (byte)(Maths.Clamp01(share) * 255 + 0.5f);
}
