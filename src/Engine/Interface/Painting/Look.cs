/*
 * Folds values into one 64-bit key, so the order of the calls counts. SpriteCache finds images by
 * this key alone: a value left out lets different images share one.
 */
namespace Halvex.Engine;

/// A fingerprint of everything that decides how a graphic is painted. Graphics with one look share one image.
public struct Look
{
    internal ulong Key { get; private set; }

    public void Add(int value)
    {
        // The 1 lets a zero change even a fresh key.
        ulong mixed = (Key + (uint)value + 1) * 0x9E3779B97F4A7C15;
        Key = mixed ^ (mixed >> 29);
    }

    public void Add(bool value) => Add(value ? 1 : 0);

    public void Add(float value) => Add(BitConverter.SingleToInt32Bits(value));

    public void Add(params ReadOnlySpan<float> values)
    {
        foreach (float value in values)
            Add(value);
    }

    public void Add(Color color) => Add(color.R, color.G, color.B, color.A);

    public void Add(Color? color) => Add(color ?? new Color(-1, -1, -1, -1));

    /// <summary>
    /// Ids start at 1, which leaves 0 for no picture.
    /// </summary>
    public void Add(Picture? picture) => Add(picture?.Id ?? 0);

    public void Add(string? text)
    {
        // The length keeps "ab", "c" apart from "a", "bc".
        Add(text?.Length ?? 0);
        foreach (char letter in text.AsSpan())
            Add((int)letter);
    }
}
