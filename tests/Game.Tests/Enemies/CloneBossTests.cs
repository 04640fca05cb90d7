/*
 * Stages a boss who shares a row of spots with two doubles. RaiseTheCurtain builds the spots, the
 * trap below the floor, the three covers and the controller, then adds the boss and his doubles
 * and waits until he is marked as the clone boss. The tests tell the actors apart by index, and
 * read from height, shadow and ground patch who is on stage and who is real.
 */
namespace Halvex.Tests;

public class CloneBossTests : RangeTest
{
    const float Health = 1000;

    static EnemyController Boss => Soldiers[0];
    /// <summary>
    /// Indices 1 and 2; the sentry, if there is one, comes after them.
    /// </summary>
    static IEnumerable<EnemyController> Doubles => Soldiers.Skip(1).Take(2);

    /// <summary>
    /// The trap lies at height -6, so whoever waits there is well below this limit.
    /// </summary>
    static bool IsOnStage(EnemyController actor) => actor.tr.Position.Y > -1;

    static bool ThrowsShadow(EnemyController actor) => actor.meshrenderer!.CastsShadow;

    static bool DarkensTheGround(EnemyController actor) =>
        Scene.FindAll<DecalController>().Exists(patch => patch.refCintura == actor.Hips);

    void RaiseTheCurtain(int spots = 4)
    {
        var row = Enumerable.Range(0, spots).ToList();
        // Spots stand 2 m apart from x -3: four of them are at -3, -1, 1 and 3.
        Scenery(string.Concat(row.Select(i => $"""<object name="Spot{i}" at="{2 * i - 3} 0 14" turn="0 180 0"/>""")) + $"""
            <object name="Trap" at="0 -6 14"/>
            <object name="Left" at="-2 0 12"><CoberturaEnemy/></object>
            <object name="Right" at="2 0 12"><CoberturaEnemy/></object>
            <object name="Lead" at="0 0 12">
              <CoberturaEnemy AssociatedSmartObject="#.:boss_clone_controller"/>
              <boss_clone_controller ownerType="ENEMY" mycoverenemy="#." list_coverenemies="#Left #Right" outsidePoint="#Trap"
                                     noSuffleFirstTime="true" listpoints="{string.Join(' ', row.Select(i => $"#Spot{i}"))}"/>
            </object>
            """);
        // The boss has to come first, since Boss and Doubles go by the order in which soldiers are
        // added.
        foreach (var (prefab, cover) in new[] { ("Mimo", "Lead"), ("MimoDouble", "Left"), ("MimoDouble", "Right") })
        {
            Soldier($"<Covers_Preferentes>{cover}</Covers_Preferentes>",
                $"prefab={prefab} IsInitialWalking=False IsMovingToCoverOnShoot=True Damage_Objetive={Health} "
                + "Probabilidad_damageToPlayer=0");
        }
        Start(isDetected: true);
        Until(() => Boss.isBossClone);
    }

    [Theory]
    [InlineData(4, 1, 2)]
    [InlineData(2, -1, 1)]
    public void The_boss_takes_the_spot_after_his_doubles_and_always_gets_one(int spots, float bossAt, int doublesOnStage)
    {
        RaiseTheCurtain(spots);

        // The first round is not shuffled. With four spots the doubles take -3 and -1 and the boss
        // 1; with two, one double takes -3, the boss gets -1 and the other double stays below.
        Assert.Equal(bossAt, Boss.tr.Position.X, 0.01f);
        Assert.Equal(doublesOnStage, Doubles.Count(IsOnStage));
        Assert.True(ThrowsShadow(Boss));
        Assert.DoesNotContain(Doubles, ThrowsShadow);
        Assert.True(DarkensTheGround(Boss));
        Assert.DoesNotContain(Doubles, DarkensTheGround);
    }

    [Fact]
    public void A_double_takes_no_harm_and_flickers_once_however_often_he_is_hit()
    {
        RaiseTheCurtain();
        var twin = Doubles.First();
        Shoot(twin, 2 * Health);
        Until(() => !twin.meshrenderer!.Enabled, within: 0.5f);
        Assert.True(twin.AccumulateDamage(2 * Health).IsAlive);
        Seconds(0.5f);
        // A second hit half a second later must not draw the flicker out: it has to end within 0.7
        // s from here.
        Shoot(twin, 2 * Health);

        Until(() => !twin.Get<EnemyCloneEffect>()!.iseffecting, within: 0.7f);
        Assert.Equal((0, true), (twin.damage, twin.meshrenderer!.Enabled));
    }

    [Fact]
    public void The_stone_that_fells_a_guard_is_not_wasted_on_a_double()
    {
        // Without the sentry just the boss and his doubles are left, so there is no ordinary guard
        // on whom the perk could be spent.
        HasSentry = false;
        RaiseTheCurtain();
        Boss.isBoss = true;
        Assert.True(SceneController.instance.WouldBeWasted(LoadCartas.myperks.perkslist.Find(perk => perk.isPerkInstantKill)!));
    }

    [Fact]
    public void He_jumps_alone_once_for_each_quarter_since_the_last_time_and_takes_his_doubles_with_him()
    {
        RaiseTheCurtain();
        Shoot(Boss, 0.6f * Health);
        Until(() => Boss.isClone, within: 0.1f);
        // This hit falls while he is away and must not count; the damage of 800 checked below is
        // 600 and 200 without it.
        Shoot(Boss, Health);
        Assert.DoesNotContain(Doubles, IsOnStage);
        Assert.InRange(Until(() => !Boss.isClone), 2.7f, 3);
        // Three different rounded x values mean that all three are on stage and no two share a
        // spot.
        Assert.Equal(3, Doubles.Append(Boss).Where(IsOnStage).DistinctBy(actor => MathF.Round(actor.tr.Position.X)).Count());

        // The quarter runs from the last jump at 600: 800 is past 750 but makes no jump, while 860
        // is past 850 and does.
        Shoot(Boss, 0.2f * Health);
        Seconds(0.5f);
        Assert.Equal((false, 0.8f * Health), (Boss.isClone, Boss.damage));
        Shoot(Boss, 0.06f * Health);
        Until(() => Boss.isClone, within: 0.1f);
        Until(() => !Boss.isClone);

        // One double is out of his cover when the boss dies; the other must still fall with him.
        Doubles.First().LeaveCover();
        Shoot(Boss, Health);
        Until(() => Doubles.Last().isDead, within: 0.2f);
    }
}
