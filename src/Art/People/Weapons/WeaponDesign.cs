/*
 * Describes a weapon by family, fittings, barrel length and colours, and derives from them where
 * the muzzle is and how it is held. Gunsmith reads it to build the meshes, and WeaponModel to name
 * them and to place the hands and muzzle.
 */
namespace Halvex.Art;

/// Everything that makes one weapon look unlike another. Equal designs share their meshes.
public sealed record WeaponDesign
{
    public WeaponFamily Family;
    public Fittings Fittings;

    /// Metres by which the barrel is longer than its family's, or shorter.
    public float Barrel;

    public Color Body = Color.Hex("4A4F55");
    public Color Furniture = Color.Hex("585A40");
    public Color Accent = Color.Hex("F08A2E");

    /// <summary>
    /// The family's length is chosen first and Barrel added to it: a Sniper with Barrel -0.1 has
    /// its muzzle at 0.85.
    /// </summary>
    public Vector3 Muzzle => new(0, Hold.BoreHeight, Barrel + Family switch
    {
        WeaponFamily.Sniper => 0.95f,
        WeaponFamily.Launcher => 0.42f,
        WeaponFamily.Minigun => 0.8f,
        WeaponFamily.Lobber => 0.46f,
        WeaponFamily.Remote => 0.24f,
        WeaponFamily.Grenade or WeaponFamily.Rocket => 0,
        _ => 0.62f,
    });

    public WeaponHold Hold => Family switch
    {
        WeaponFamily.Sniper => WeaponHold.Sniper,
        WeaponFamily.Launcher => WeaponHold.Launcher,
        WeaponFamily.Shotgun or WeaponFamily.Lobber or WeaponFamily.Crossbow => WeaponHold.Shotgun,
        WeaponFamily.Minigun => WeaponHold.Minigun,
        WeaponFamily.Remote => WeaponHold.Remote,
        _ => WeaponHold.Rifle,
    };
}

/// <summary>
/// A new family needs its own arm in Gunsmith.Frame, or it is drawn as a rocket. Without others it
/// gets an empty loose part, a muzzle at 0.62 and a rifle's hold.
/// </summary>
public enum WeaponFamily { Rifle, OldRifle, Shotgun, Sniper, Launcher, Lobber, Crossbow, Minigun, Remote, Grenade, Rocket }

/// <summary>
/// One bit each, so they can be combined. A fitting that a family's builder does not ask for leaves
/// its shape as it was.
/// </summary>
[Flags]
public enum Fittings
{
    None = 0,
    Sight = 1 << 0,
    Scope = 1 << 1,
    Wood = 1 << 2,
    Drum = 1 << 3,
    ThreeBarrels = 1 << 4,
    Coils = 1 << 5,
    Silencer = 1 << 6,
    TwinRings = 1 << 7,
    WireStock = 1 << 8,
}
