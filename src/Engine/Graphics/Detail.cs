namespace Halvex.Engine;

/// The grey patterns that give painted colour its grain.
public enum Detail : byte
{
    Plain, Cloth, GrainAlong, GrainAcross, Burlap, Rock, Bark, Leaf, Metal, Camouflage, Ground, Skin, Brick, Tiles,
}
