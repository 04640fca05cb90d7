/*
 * Weighs a mission's enemies against the team's level and adjusts the player's side too.
 * ReadCombatLevels fills the levels, ChooseDifficulty turns the shortfall into difficultyFactor
 * and picks the chapter's curves, and the applyCampaignDifficultyModifications overloads multiply
 * an enemy's values by what FactorsAt reads from those curves. The steps must run in that order,
 * since each uses the result of the one before. ApplyMejorasEquipo works apart from them on the
 * static TeamFactor values, and applyTorpeModifications on the player's health.
 */
namespace Halvex.Game;

// Harder enemies for a weak team, a little help after failures, and the team's upgrades.
public partial class SceneController
{
    /// <summary>
    /// Further failures add no health: three give 900, five or more give 1500.
    /// </summary>
    const int MostFailuresHelped = 5;
    const float HealthPerFailure = 300;
    const float MostCriticalChance = 0.9f;

    bool IsUnderLevel => tuCombatLevel < CombatLevelRecommended;

    /// Copies the skill upgrades of the selected cards into the team's factors. A running event's boost is not lowered.
    public static void ApplyMejorasEquipo()
    {
        bool isBoosted = Preferences.GetInt("event_active", 0) > 0;
        // Without the reset, a factor whose upgrade is no longer selected would keep its last
        // value. During an event it would wipe out the boost, so it is left out.
        if (!isBoosted) TeamFactor.ResetTeamValues();
        LoadCartas.UpdateHabilidadesGlobales();
        LoadCartas.Update_skillmejoras_Acumulated_global();

        foreach (var upgrade in LoadCartas.skillmejoras_Acumulated_global)
        {
            // Leaves a single base of 1 in the accumulated value: 2.3 with a counter of 2 gives
            // 1.3.
            float bonus = upgrade.valortomodify_Acumulated - (upgrade.counter_acumulated - 1);
            // During an event the larger value stays: a boost of 1.5 is kept against a bonus of
            // 1.3.
            void Set(ref float factor, float value) => factor = isBoosted ? MathF.Max(factor, value) : value;
            switch (upgrade.skill_id)
            {
                case 1: Set(ref TeamFactor.TeamFactorextraclipbullets, bonus); break;
                case 2: Set(ref TeamFactor.TeamFactorFastReload, bonus); break;
                case 3: Set(ref TeamFactor.TeamFactorPerforationLength, bonus); break;
                case 4: Set(ref TeamFactor.TeamFactorDamage, bonus); break;
                // A chance and not a multiplier, so the base of 1 comes off: 1.3 becomes 0.3, 2.5
                // is held at 0.9, and anything under 1 gives 0.
                case 5: Set(ref TeamFactor.TeamCriticalHit, Math.Clamp(bonus - 1, 0, MostCriticalChance)); break;
                case 6: Set(ref TeamFactor.TeamFactorShieldCover, bonus); break;
                case 7: Set(ref TeamFactor.TeamFactorGrenadeReaction, bonus); break;
                case 8: Set(ref TeamFactor.TeamFactorMineShield, bonus); break;
                case 9: Set(ref TeamFactor.TeamFactorAlertTime, bonus); break;
                case 10: Set(ref TeamFactor.TeamFactorInitialHealth, bonus); break;
            }
        }
    }

    void ReadCombatLevels()
    {
        bool isHard = MissionTempData.isModeHard;
        // In hard mode CombatLevelPro feeds both levels, so required and recommended are computed
        // from the same number.
        CombatLevelRequired = Korvane.finalCombatLevelRequired(isHard ? Mission.CombatLevelPro : Mission.CombatLevel);
        CombatLevelRecommended = Korvane.finalCombatLevelRequired(isHard ? Mission.CombatLevelPro : Mission.RecommendedCL);
        tuCombatLevel = LoadCartas.ActualLevelCombat;
    }

    void ChooseDifficulty()
    {
        bool isRebalanced = Korvane.isUserWithABTest_BigBalance01;
        // The shortfall at which difficultyFactor reaches 1. CombatLevelLow is asked first and
        // wins when both tests apply.
        float levelsToHardest = Korvane.isUserWithABTest_CombatLevelLow ? 40 : isRebalanced ? 30 : 15;
        // Five levels short gives 5/15, about 0.33, or 5/30, about 0.17, when rebalanced. At or
        // above the recommended level it is 0, and there is no upper cap: 20 short of 15 gives
        // 1.33.
        difficultyFactor = Math.Max(CombatLevelRecommended - tuCombatLevel, 0) / levelsToHardest;
        if (!Mission.IsStoryMission) return;

        // capitulo_id counts from 1. An id outside the list yields a null chapter, hence no curves
        // and factors of 1.
        var chapter = Resources.Load<DataChapters>("Data/chapters_list").chapterslist.ElementAtOrDefault(Mission.capitulo_id - 1);
        MissionTempData.Difficulty = isRebalanced ? chapter?.Difficulty_TestAB : chapter?.Difficulty;
    }

    /// What the chapter's curves multiply by; 1 throughout without them.
    static (float Life, float Damage, float Aim) FactorsAt(float difficulty) => MissionTempData.Difficulty is { } curves
        ? (curves.FactorLifeRelative.Evaluate(difficulty),
            curves.FactorDamageRelative.Evaluate(difficulty),
            curves.FactorPrecissionRelative.Evaluate(difficulty))
        : (1, 1, 1);

    /// <summary>
    /// Multiplies in place, as the other overloads do, so run it once per actor: a factor of 1.2
    /// applied twice would be 1.44.
    /// </summary>
    static void applyCampaignDifficultyModifications(EnemyController soldier, float difficulty)
    {
        var factors = FactorsAt(difficulty);
        soldier.potencia_damageToPlayer *= factors.Damage;
        soldier.damage *= factors.Damage;
        soldier.probabilidad_damageToPlayer *= factors.Aim;
        soldier.damage_objetive *= factors.Life;
    }

    static void applyCampaignDifficultyModifications(MechController mech, float difficulty)
    {
        var factors = FactorsAt(difficulty);
        mech.damageToApply *= factors.Damage;
        mech.probabilidad_damageToPlayer *= factors.Aim;
    }

    static void applyCampaignDifficultyModifications(dronController drone, float difficulty)
    {
        var factors = FactorsAt(difficulty);
        drone.damageToApply *= factors.Damage;
        drone.damage_global *= factors.Damage;
        drone.probabilidad_damageToPlayer *= factors.Aim;
    }

    static void applyCampaignDifficultyModifications(SpiderController spider, float difficulty)
    {
        var factors = FactorsAt(difficulty);
        spider.damageToApply *= factors.Damage;
        spider.damage_global *= factors.Damage;
        spider.RailgunDamage *= factors.Damage;
        spider.probabilidad_damageToPlayer *= factors.Aim;
    }

    static void applyCampaignDifficultyModifications(MutantController mutant, float difficulty)
    {
        var factors = FactorsAt(difficulty);
        mutant.damageToApply *= factors.Damage;
        mutant.damage_global *= factors.Damage;
        mutant.probabilidad_damageToPlayer *= factors.Aim;
    }

    static void applyCampaignDifficultyModifications(CustomEnemy enemy, float difficulty)
    {
        var factors = FactorsAt(difficulty);
        enemy.Damage *= factors.Damage;
        enemy.InitialHealth *= factors.Damage;
        enemy.CurrentHealth *= factors.Damage;
        enemy.DamageProbability *= factors.Aim;
    }

    /// A player who keeps losing a mission never won recovers health up to a higher mark.
    void applyTorpeModifications()
    {
        int failures = MissionResults.LossesAtRecommendedLevel(mission_name);
        // Only wins in normal mode end the help; a win in hard mode does not count here.
        if (failures < 1 || MissionResults.Wins(mission_name, isHard: false) != 0) return;

        // The player sets its health anew when it starts, so only the mark lasts into play.
        myplayercontrol.actual_life += Math.Min(failures, MostFailuresHelped) * HealthPerFailure;
        // From the third failure on the range is the same; against the second, only its lower end
        // rises, from 0.15 to 0.2.
        myplayercontrol.valorminLife = failures switch
        {
            1 => Random.Range(0.1f, 0.15f),
            2 => Random.Range(0.15f, 0.25f),
            _ => Random.Range(0.2f, 0.25f),
        };
    }
}
