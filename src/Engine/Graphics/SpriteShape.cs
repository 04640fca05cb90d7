namespace Halvex.Engine;

/// The soft shapes that effects are made of. All lie on one sheet, so all effects draw in one call.
public enum SpriteShape
{
    Glow, Solid, Beam, Smoke,
    Flash, Ring, Chip, Hole,
    Crack, Scorch, Drop, Disc,
    Splinter, Leaf, Flame, Star,
}
