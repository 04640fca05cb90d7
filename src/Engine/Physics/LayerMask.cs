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

    /// Layers, or "all" with exceptions: "Scenery Metal", "all -Enemies -Sky".
    public static LayerMask Parse(string text)
    {
        int bits = 0;
        foreach (string word in Values.Words(text))
        {
            if (word == "all") bits = ~0;
            else if (word[0] == '-') bits &= ~Of(Layers.Parse(word[1..]));
            else bits |= Of(Layers.Parse(word));
        }
        return bits;
    }

    public bool Contains(int layer) => (Value & 1 << layer) != 0;

    public static implicit operator int(LayerMask mask) => mask.Value;
    public static implicit operator LayerMask(int bits) => new(bits);
}
