namespace Halvex.Art;

/// What was dug for down here: black rock with veins that never quite stop glowing.
static class Ore
{
    static readonly Paint Slag = new("4A4444", Detail.Rock, gloss: 0.15f);
    static readonly Paint Vein = new("C8641C", glow: 0.07f);

    /// A lump about its own middle.
    public static Shape Lump(float radius, Dice dice)
    {
        var offset = dice.Spread(20, 20, 20);
        var lump = Solid.Ball(radius, sides: 6, rings: 4, Slag)
            .Change((ref vertex) => vertex.Position *= 1 + 0.45f * Noise.At(vertex.Position / radius * 1.3f + offset));
        lump = lump.Faceted((_, normal) => Slag.Shade(0.85f + 0.3f * normal.Y));
        if (dice.Chance(0.55f)) return lump;

        var along = dice.Spread(1, 0.4f, 1).Normalized;
        var (from, to) = (along * radius * 0.5f, (along + Vector3.Up * 1.2f).Normalized * radius * 1.02f);
        return lump.Add(Solid.Rod(from, to, radius * 0.2f, radius * 0.05f, sides: 4, Vein));
    }
}
