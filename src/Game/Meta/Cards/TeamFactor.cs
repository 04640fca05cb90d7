namespace Halvex.Game;

/// The squad's bonuses as combat reads them: skills, abilities picked for this mission, and a running boost.
public static class TeamFactor
{
    const float HighestCriticalBonus = 0.9f;

    public static float TeamFactorextraclipbullets = 1;

    /// Divides the reload time.
    public static float TeamFactorFastReload = 1;
    public static float TeamFactorPerforationLength = 1;
    public static float TeamFactorDamage = 1;

    /// Added to the weapon's critical rate.
    public static float TeamCriticalHit;
    public static float TeamFactorShieldCover = 1;
    public static float TeamFactorGrenadeReaction = 1;

    /// Divides the damage of mines.
    public static float TeamFactorMineShield = 1;
    public static float TeamFactorAlertTime = 1;
    public static float TeamFactorInitialHealth = 1;
    public static float TeamFactorGamblitAmmo = 1;

    public static void ResetTeamValues() => SetSkills(_ => 1);

    /// Works everything out anew, so that the end of a boost takes away the boost and nothing else.
    public static void Recalculate()
    {
        LoadCartas.UpdateHabilidadesGlobales();
        LoadCartas.Update_skillmejoras_Acumulated_global();
        SetSkills(id => LoadCartas.skillmejoras_Acumulated_global.Find(sum => sum.skill_id == id)?.Factor ?? 1);
        Abilities.ApplyChosen();
        TimedBoost.ApplyBenefits();
    }

    static void SetSkills(Func<int, float> factorOfSkill)
    {
        TeamFactorextraclipbullets = factorOfSkill(1);
        TeamFactorFastReload = factorOfSkill(2);
        TeamFactorPerforationLength = factorOfSkill(3);
        TeamFactorDamage = factorOfSkill(4);
        TeamCriticalHit = Math.Clamp(factorOfSkill(5) - 1, 0, HighestCriticalBonus);
        TeamFactorShieldCover = factorOfSkill(6);
        TeamFactorGrenadeReaction = factorOfSkill(7);
        TeamFactorMineShield = factorOfSkill(8);
        TeamFactorAlertTime = factorOfSkill(9);
        TeamFactorInitialHealth = factorOfSkill(10);
        TeamFactorGamblitAmmo = 1;
    }
}
