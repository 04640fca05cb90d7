/*
 * Each measure starts at 0 and carries its own direction, so code that compares weapons can ask
 * the stat whether less is better. DataWeapons holds sets of these as the ends of its bars.
 */
namespace Halvex.Game;

/// All the measures by which weapons are compared.
public class WeaponStats
{
    public WeaponStat Damage = new("Damage", reversed: false, 0);
    public WeaponStat ClipSize = new("ClipSize", reversed: false, 0);
    public WeaponStat Pulse = new("Pulse", reversed: true, 0);
    public WeaponStat DispersionRatioMin = new("DispersionRatioMin", reversed: true, 0);
    public WeaponStat DispersionRatioMax = new("DispersionRatioMax", reversed: true, 0);
    public WeaponStat ReloadTime = new("ReloadTime", reversed: true, 0);
    public WeaponStat RecoilRatio = new("RecoilRatio", reversed: true, 0);
    /// <summary>
    /// Reversed, so a weapon with 0.1 here ranks above one with 0.3.
    /// </summary>
    public WeaponStat Cadency = new("Cadency", reversed: true, 0);
    public WeaponStat CriticalRate = new("CriticalRate", reversed: false, 0);
    public WeaponStat CriticalMultiplier = new("CriticalMultiplier", reversed: false, 0);
    public WeaponStat ChargeTime = new("ChargeTime", reversed: true, 0);
}
