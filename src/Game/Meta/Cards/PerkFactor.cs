namespace Halvex.Game;

/// What the perk card in force does to combat.
public static class PerkFactor
{
    public static float PerkFactorDamage = 1;

    /// Share of the current health regained each second.
    public static float PerkFactorRegenerateHealth;
    public static float PerkFactorDamageFromGrenades = 1;

    /// Bullets that a head shot puts back into the clip.
    public static int PerkFactorBulletsHeadshot;
    public static int PerkFactorextraclipbullets;

    /// Multiplies the reload time.
    public static float PerkFactorFastReload = 1;

    public static void ResetPerkValues()
    {
        PerkFactorDamage = 1;
        PerkFactorRegenerateHealth = 0;
        PerkFactorDamageFromGrenades = 1;
        PerkFactorBulletsHeadshot = 0;
        PerkFactorextraclipbullets = 0;
        PerkFactorFastReload = 1;
    }
}
