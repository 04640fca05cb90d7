namespace Halvex.Engine;

/// How a vertex takes light, in four bytes. Gloss, glow and leaf (light passes through) run from 0 to 1.
public readonly record struct Surface
{
    readonly Detail detail;
    readonly byte gloss, glow, leaf;

    public Surface(Detail Detail = Detail.Plain, float Gloss = 0, float Glow = 0, float Leaf = 0) =>
        (this.Detail, this.Gloss, this.Glow, this.Leaf) = (Detail, Gloss, Glow, Leaf);

    public Detail Detail { get => detail; init => detail = value; }
    public float Gloss { get => gloss / 255f; init => gloss = Color.ToByte(value); }
    public float Glow { get => glow / 255f; init => glow = Color.ToByte(value); }
    public float Leaf { get => leaf / 255f; init => leaf = Color.ToByte(value); }
}
