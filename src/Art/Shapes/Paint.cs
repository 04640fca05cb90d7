namespace Halvex.Art;

/// What a shape is made of: a colour and the way its surface takes light.
public readonly record struct Paint(Color Color, Detail Detail = Detail.Plain, float Gloss = 0, float Glow = 0, float Leaf = 0)
{
    public Paint(string hex, Detail detail = Detail.Plain, float gloss = 0, float glow = 0, float leaf = 0)
        : this(Color.Hex(hex), detail, gloss, glow, leaf)
    {
    }

    public Surface Surface => new(Detail, Gloss, Glow, Leaf);

    public Paint With(Color color) => this with { Color = color };

    /// The same surface, darker below 1 and lighter above.
    public Paint Shade(float factor) => With(Color.Shade(factor));

    /// The lighter colour that an edge takes where hands and weather have rubbed it.
    public Paint Worn(float factor)
    {
        float dust = (factor - 1) * 0.12f;
        var lighter = Color.Shade(factor);
        return With(new Color(lighter.R + dust, lighter.G + dust, lighter.B + dust, Color.A).Shade(1));
    }
}
