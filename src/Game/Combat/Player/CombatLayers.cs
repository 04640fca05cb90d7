namespace Halvex.Game;

/// The physics layers that mean something to a shot.
public static class CombatLayers
{
    public const int Scenery = 0;
    public const int Enemies = 8;
    public const int Sky = 9;
    public const int Glass = 11;
    public const int DeadPlayer = 12;
    public const int Props = 13;
    public const int Concrete = 14;
    public const int CorpseMarkers = 15;
    public const int Metal = 17;
    public const int NoHole = 20;
    public const int OffsetHole = 27;

    public static readonly LayerMask Shootable = ~(1 << Sky | 1 << DeadPlayer | 1 << CorpseMarkers);

    /// What one can stand on, and what a camera must stay out of.
    public static readonly LayerMask Solid = 1 << Scenery | 1 << Concrete | 1 << Metal;
}
