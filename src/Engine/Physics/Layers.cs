using System.Reflection;

namespace Halvex.Engine;

/// The layers that objects are on, under the names that content files use too, and which of them pass through each other.
public static class Layers
{
    public const int Scenery = 0;

    /// Soldiers' rays and feet do not find it.
    public const int Unnoticed = 2;

    public const int Enemies = 8;
    public const int Sky = 9;
    public const int Glass = 11;

    /// Also what the player holds or has thrown: no shot hits it.
    public const int DeadPlayer = 12;

    public const int Props = 13;

    /// Solid, and marked by bullets like concrete, but soldiers see through it.
    public const int SeeThrough = 14;

    public const int CorpseMarkers = 15;

    /// Like scenery, but no longer drawn where the props end.
    public const int Clutter = 16;

    public const int Metal = 17;

    /// Holds back only wreckage: shots, eyes and the living pass.
    public const int Railing = 18;

    /// Stops a bullet without a mark.
    public const int NoHole = 20;

    /// Drawn as far as the scenery.
    public const int Backdrop = 22;

    /// The scope before the sniper's eye, which has a camera of its own.
    public const int Scope = 26;

    /// Its marks stand a little off the collider.
    public const int OffsetHole = 27;

    /// Debris, dropped weapons and the fallen.
    public const int Wreckage = 28;

    /// Only for the eye, and absent without a window: they land on what is solid, and no bullet or person meets them.
    public const int Splinters = 29;

    /// Heroes and weapons that a menu shows, with cameras of their own.
    public const int Showcase = 30;

    public const int Count = 32;

    public static readonly LayerMask Shootable = ~LayerMask.Of(Sky, DeadPlayer, CorpseMarkers, Railing, Splinters);

    /// What one can stand on, and what a camera must stay out of.
    public static readonly LayerMask Solid = LayerMask.Of(Scenery, SeeThrough, Metal);

    /// Whatever is neither a person nor left over from one.
    public static readonly LayerMask Surroundings = Shootable & ~LayerMask.Of(Unnoticed, Enemies, Wreckage);

    static readonly Dictionary<string, int> ByName = typeof(Layers).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Where(field => field.IsLiteral && field.Name != nameof(Count))
        .ToDictionary(field => field.Name, field => (int)field.GetRawConstantValue()!);

    /// The layers whose colliders bump into those of this one, or set off its triggers. Rays ask their own masks.
    public static LayerMask MetBy(int layer) => layer switch
    {
        Sky => LayerMask.None,
        CorpseMarkers => LayerMask.Of(CorpseMarkers),
        Railing => LayerMask.Of(Wreckage),
        Splinters => Solid | LayerMask.Of(Splinters),
        Scenery or SeeThrough or Metal => ~LayerMask.Of(Sky, CorpseMarkers, Railing),

        // Debris must not be kicked about by those who still walk, nor knock the player's body or grenade off its way.
        Wreckage => ~LayerMask.Of(Sky, CorpseMarkers, Splinters, Enemies, DeadPlayer),
        Enemies or DeadPlayer => ~LayerMask.Of(Sky, CorpseMarkers, Splinters, Railing, Wreckage),
        _ => ~LayerMask.Of(Sky, CorpseMarkers, Splinters, Railing),
    };

    /// A name of this class, or a number.
    public static int Parse(string text)
    {
        if (ByName.TryGetValue(text, out int layer) || (int.TryParse(text, out layer) && layer is >= 0 and < Count)) return layer;
        throw new FormatException($"expected 0 to 31 or one of {string.Join(", ", ByName.Keys)}");
    }
}
