namespace Halvex.Art;

/// What was dug for down here: black rock with veins that never quite stop glowing.
static class Ore
{
    static readonly Paint Slag = new("4A4444", Detail.Rock, gloss: 0.15f);
    static readonly Paint Vein = new("F0942E", glow: 0.16f);

    /// A lump about its own middle.
    public static Shape Lump(float radius, Dice dice)
    {
        var offset = dice.Spread(20, 20, 20);
        var lump = Solid.Ball(radius, sides: 6, rings: 4, Slag)
            .Change((ref vertex) => vertex.Position *= 1 + 0.45f * Noise.At(vertex.Position / radius * 1.3f + offset));
        bool hasVein = dice.Chance(0.4f);
        int face = 0, lit = dice.Below(30) + 12;
        return lump.Faceted((_, normal) => hasVein && face++ == lit ? Vein : Slag.Shade(0.85f + 0.3f * normal.Y));
    }
}
