namespace Halvex.Engine;

/// A set of the 32 layers, one bit for each.
public readonly record struct LayerMask(int Value)
{
    public static readonly LayerMask All = new(~0);
    public static readonly LayerMask None = new(0);

    public static LayerMask Of(params ReadOnlySpan<int> layers)
    {
        int bits = 0;
        foreach (int layer in layers) bits |= 1 << layer;
        return bits;
    }

    /// Layer numbers, or "all" with exceptions: "0 8 14", "all -8 -15".
    public static LayerMask Parse(string text)
    {
        int bits = 0;
        foreach (string word in Values.Words(text))
        {
            if (word == "all") bits = ~0;
            else if (!int.TryParse(word.TrimStart('-'), out int layer) || layer > 31)
                throw new FormatException("layers run from 0 to 31");
            else bits = word[0] == '-' ? bits & ~(1 << layer) : bits | 1 << layer;
        }
        return bits;
    }

    public bool Contains(int layer) => (Value & 1 << layer) != 0;

    public static implicit operator int(LayerMask mask) => mask.Value;
    public static implicit operator LayerMask(int bits) => new(bits);
}
