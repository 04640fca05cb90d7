namespace Halvex.Art;

/// The paints that the laboratory's rooms and fittings share.
static class Labwork
{
    public const float SkirtingHeight = 0.3f;

    public static readonly Color Enamelled = Color.Hex("B9C3C7");
    public static readonly Paint Frame = new("3B4850", Detail.Metal, gloss: 0.3f);

    public static Paint Panel(Color color) => new(color, Detail.Metal, Gloss: 0.35f);
}
