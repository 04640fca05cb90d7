/*
 * Turns the gap between the team's combat level and the recommended one into stronger enemies.
 * `ReadCombatLevels` must run first, since `ChooseDifficulty` and `IsUnderLevel` use its levels.
 * `ChooseDifficulty` stores the factor and picks the chapter's curves, which `FactorsAt` evaluates
 * for the overloads that scale each kind of enemy. `applyTorpeModifications` works apart from the
 * curves and goes by the mission's record of losses and wins.
 */
namespace Halvex.Game;

// Harder enemies for a weak team, and a little help after failures.
public partial class SceneController
{
    bool IsUnderLevel => tuCombatLevel < CombatLevelRecommended;

    void ReadCombatLevels()
    {
        bool isHard = MissionTempData.isModeHard;
        // On hard, `CombatLevelPro` serves as both the required and the recommended level.
        CombatLevelRequired = Korvane.finalCombatLevelRequired(isHard ? Mission.CombatLevelPro : Mission.CombatLevel);
        CombatLevelRecommended = Korvane.finalCombatLevelRequired(isHard ? Mission.CombatLevelPro : Mission.RecommendedCL);
        // A level-up that has run out since counts in this fight.
        LoadCartas.CompleteFinishedUpgrades();
        // Read after the finished upgrades are booked, or they would be missing from it.
        tuCombatLevel = LoadCartas.ActualLevelCombat;
    }

    void ChooseDifficulty()
    {
        bool isRebalanced = Korvane.isUserWithABTest_BigBalance01;
        float levelsToHardest = Korvane.isUserWithABTest_CombatLevelLow ? 40 : isRebalanced ? 30 : 15;
        // Zero for a team at or above the level, and not capped at 1: with 15 as divisor, a gap of
        // 6 gives 0.4 and one of 30 gives 2.
        difficultyFactor = Math.Max(CombatLevelRecommended - tuCombatLevel, 0) / levelsToHardest;
        // A cup match brings its own curves, and an event goes without.
        MissionTempData.Difficulty = null;
        if (!Mission.IsStoryMission) return;

        // Chapters count from 1, the list from 0. An id outside the list gives no chapter and so
        // no curves, which leaves the factors at 1.
        var chapter = Campaign.Chapters.ElementAtOrDefault(Mission.capitulo_id - 1);
        MissionTempData.Difficulty = isRebalanced ? chapter?.Difficulty_TestAB : chapter?.Difficulty;
    }

    /// What the chapter's curves multiply by; 1 throughout without them.
    static (float Life, float Damage, float Aim) FactorsAt(float difficulty) => MissionTempData.Difficulty is { } curves
        ? (curves.FactorLifeRelative.Evaluate(difficulty),
            curves.FactorDamageRelative.Evaluate(difficulty),
            curves.FactorPrecissionRelative.Evaluate(difficulty))
        : (1, 1, 1);

    /// <summary>
    /// Multiplies the enemy's own values in place, as the other overloads do, so it may run only
    /// once for each enemy: a factor of 1.2 applied twice would give 1.44.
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
        // One win on normal ends the help; wins on hard are not asked about.
        if (failures < 1 || MissionResults.Wins(mission_name, isHard: false) != 0) return;

        // The mark is drawn from 0.1 to 0.15 after one loss, 0.15 to 0.25 after two and 0.2 to
        // 0.25 from three on. It overwrites the player's value, so `CreatePlayer` must have run.
        myplayercontrol.valorminLife = failures switch
        {
            1 => Random.Range(0.1f, 0.15f),
            2 => Random.Range(0.15f, 0.25f),
            _ => Random.Range(0.2f, 0.25f),
        };
    }
}
