/*
 * Measures what each upgrade level of a weapon or skill does in a running fight and fails if a
 * level brings no gain. The constructor sets up the wall, cover and plates that the measures use,
 * and Fight starts the mission. A weapon is raised level by level within one fight, whereas a
 * skill gets a fresh launch per level and is measured by its entry in Uses. Both pass their
 * results to AssertEachLevelGains, which compares neighbours, so every measure must grow as things
 * get better.
 */
namespace Halvex.Tests;

/// No level that is paid for may change nothing: each is tried in a fight.
public class PaidLevelTests : RangeTest
{
    const float WallHealth = 100000;

    /// What each skill is good for, as a number that grows.
    static readonly Dictionary<string, Func<float>> Uses = new()
    {
        ["Deep Pockets"] = DamageInASecond,
        ["Quick Hands"] = DamageInASecond,
        ["Long Needle"] = () => Player.CurrentWeapon.CalculateLineOfFire(new Vector3(8, 0.5f, 3), Vector3.Forward).Hits.Count,
        ["Firm Grip"] = DamageInASecond,
        ["Sharp Eye"] = CriticalHits,
        ["Good Wall"] = CoverAfterHit,
        ["Calm Nerves"] = FlightOfGrenade,
        ["Thick Soles"] = LifeAfterMine,
        ["Soft Steps"] = TimeToAlarm,
        ["Strong Heart"] = LifeAfterMine,
    };

    public PaidLevelTests()
    {
        Scenery($"""
            <object name="Wall" at="0 2 9"><BoxCollider size="9 9 1"/><DestructionSimple actualDamage="{WallHealth}"/></object>
            """);
        Crate("Cover", "-0.6 0.5 0.8", 200, """AfectaCoverCercano="true" """);
        // The plates stand one behind another from z 5 to 7.73, at x 8 and so clear of the wall,
        // which ends at 4.5. The count of hits can grow only while there are more plates than a
        // shot pierces.
        for (int plate = 0; plate < 40; plate++) Crate("Plate", $"8 0.5 {5 + 0.07f * plate}", health: 1);
    }

    public static TheoryData<string> Weapons =>
        Catalogue(() => Resources.Load<DataWeapons>("Data/weapons_list")!.weaponslist.Select(weapon => weapon.Name));

    /// <summary>
    /// The names come from the game's data, so a new skill is tried as well. Without an entry in
    /// Uses it fails there with a missing key.
    /// </summary>
    public static TheoryData<string> Skills =>
        Catalogue(() => Resources.Load<DataHabilidades>("Data/skill_list")!.Habilidades.Select(skill => skill.Name));

    /// Over one clip and its reload, with the trigger held.
    static float DamageInASecond()
    {
        Input.Press(Key.MouseLeft);
        Piece("Wall").actualDamage = WallHealth;
        // The left wait ends when the reload begins, the right one when it is over. A quicker
        // reload thus counts like a stronger bullet: 600 damage in 4 + 2 s gives 100, in 4 + 1 s
        // it gives 120.
        float time = Until(() => Player.is_reloading, within: 60) + Until(() => !Player.is_reloading);
        return (WallHealth - Piece("Wall").actualDamage) / time;
    }

    static float CriticalHits()
    {
        int hits = 0;
        for (int shot = 0; shot < 1000; shot++)
        {
            Player.CurrentWeapon.GetDamage(out bool isCritical);
            if (isCritical) hits++;
        }
        return hits;
    }

    static float CoverAfterHit()
    {
        Hurt(40);
        return Piece("Cover").actualDamage;
    }

    static float FlightOfGrenade()
    {
        var grenade = Arm("Prefabs/Grenade");
        grenade.Launching();
        return Until(() => grenade.IsExploded);
    }

    static float LifeAfterMine()
    {
        // He leaves his cover first, so that the blast reaches him and the life left depends on
        // the skill.
        Rise();
        Arm("Prefabs/Mine").ExplosionNow();
        return Player.actual_life;
    }

    static float TimeToAlarm()
    {
        Soldiers[0].SetAlarm();
        return Until(() => IsDetected);
    }

    static GrenadeController Arm(string path)
    {
        var grenade = Resources.Load<GrenadeController>(path)!.Copy(new Vector3(2, 1.6f, 6), Quaternion.Identity);
        grenade.Activation();
        return grenade;
    }

    void Fight(string weapon)
    {
        // Many clips are emptied in a row, and a lack of bullets would stop the reload that
        // DamageInASecond waits for.
        Korvane.AddBulletsGamblit(10000);
        StartWith(weapon);
        LeaveGraceTime();
    }

    /// In one of the measures at least.
    static void AssertEachLevelGains(params List<float>[] measures)
    {
        const float leastGain = 1.002f;
        for (int level = 1; level < measures[0].Count; level++)
        {
            // A level is held against the one before it, not the first: after 100, a result of
            // 100.1 is no gain but 100.3 is. From 0, any positive result will do.
            bool gains = measures.Any(results => results[level] > leastGain * results[level - 1]);
            Assert.True(gains, $"Level {level} changes nothing: {string.Join(" ", measures[0])}");
        }
    }

    [Theory]
    [MemberData(nameof(Weapons))]
    public void Every_weapon_does_more_damage_with_each_of_its_levels_and_with_what_perks_and_team_add(string weapon)
    {
        Fight(weapon);
        // The first clip begins with his rising.
        DamageInASecond();
        var levels = new WeaponLevels(Player.mydataweapon!);
        List<float> damage = [], clip = [];
        void Measure()
        {
            damage.Add(DamageInASecond());
            clip.Add(Player.CurrentWeapon.CurrentClip);
        }

        Measure();
        while (levels.HasNext)
        {
            levels.Raise();
            // Hands the raised level to the weapon in use before it is measured again.
            Player.TakeUpgrades();
            Measure();
        }
        AssertEachLevelGains(damage, clip);

        (PerkFactor.PerkFactorDamage, TeamFactor.TeamFactorDamage) = (1.5f, 2);
        // The two factors multiply, 1.5 × 2 = 3, and are compared with the damage at the highest
        // level.
        Assert.Equal(3, DamageInASecond() / damage[^1], 0.02f);
    }

    [Theory]
    [MemberData(nameof(Skills))]
    public void Every_level_of_a_skill_is_felt(string skill)
    {
        List<float> results = [];
        for (int level = 0; level <= 10; level++)
        {
            Relaunch();
            // Set after the relaunch and before the fight, so that the mission starts with this
            // level. Level 0 is the baseline for the ten that follow.
            LoadCartas.GetCombinedDataCard(Resources.Load<DataCard>("Data/card_list/" + skill)!).level = level;
            // Clips smaller than its 18 bullets don't gain one from every level of Deep Pockets.
            Fight("Dorrin");
            TeamFactor.Recalculate();
            // The same seed for each level keeps chance from passing for a gain.
            Random.Seed(1);
            results.Add(Uses[skill]());
        }
        AssertEachLevelGains(results);
    }
}
