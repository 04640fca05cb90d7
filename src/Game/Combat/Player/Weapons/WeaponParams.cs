namespace Halvex.Game;

/// The numbers of a weapon. Those ending in "Init" are the catalogue's; their namesakes include the bought upgrades.
public class WeaponParams
{
    /// The most that spread may add to one axis of the aim.
    public const float MAX_DEVIATION = 0.1f;

    public bool isUpgradeWeapon = true;
    public List<int> levelPrice = [];

    /// One text a level; each letter is a step: d damage, r reload, s clip size, c cadency.
    public List<string> levelParams = [];

    public float damage, damageInit;
    public int clipSize, clipSizeInit;
    public float reloadTime, reloadTimeInit;

    /// The least time between two shots, in real seconds.
    public float cadency, cadencyInit;

    /// How far breathing sways the aim, in degrees.
    public float pulsoRatio;
    public float dispersionRatioMin, dispersionRatioMax;

    /// How hard a shot kicks the camera; a rifle has 1. The aim itself stays where it is.
    public float recoilRatio;
    public float criticalRate, criticalMultiplier;

    /// An automatic weapon: its shots form bursts, and the spread grows within one.
    public bool blastWeapon;

    /// A crossbow.
    public bool ballestaWeapon;
    public float chargeTime;

    public bool OverrideDefaultSfxs;
    public WeaponSoundsParam Sounds = new();

    public WeaponParams Clone() => (WeaponParams)MemberwiseClone();
}
