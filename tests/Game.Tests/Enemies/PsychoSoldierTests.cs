/*
 * Follows a boss who glides between two covers and juggles grenades, through his introduction, the
 * changes of phase, the loss of his shield and his death. The constructor returns when he is
 * ready, and Begin carries on to his first grenade. To bring on a phase a test needs two steps:
 * HurtTo only writes his damage, and Graze calls the hit callback in which his script looks at it.
 */
namespace Halvex.Tests;

/// Zeno between two covers, with a well behind him out of which his grenades come.
public class PsychoSoldierTests : RangeTest
{
    const float Health = 10000;

    /// <summary>
    /// The order of the two Soldier calls in the constructor decides who is who.
    /// </summary>
    static EnemyController Zeno => Soldiers[0];
    static EnemyController Guard => Soldiers[1];
    static PsychoSoldier Boss => Zeno.Get<PsychoSoldier>()!;
    static PsychoSoldierBossEvents Script => Zeno.Get<PsychoSoldierBossEvents>()!;

    public PsychoSoldierTests()
    {
        Soldier(
            Cover("Left", "-3 12") + Cover("Right", "3 12"),
            $"prefab=Zeno isBoss=True has_shield=True Damage_Objetive={Health} IsMovingToCoverOnShoot=False");
        Soldier(Point("8 30"), "Probabilidad_damageToPlayer=0");
        Cover("Well", "0 9");
        Start(isDetected: true);
        Until(() => Boss.IsReady);
    }

    /// His introduction is over, and he juggles.
    static void Begin() => Until(() => Boss.Grenades.Count > 0, within: 20);

    /// <summary>
    /// The share is what he keeps: 0.6 sets his damage to 4000 of 10000. Nothing reacts to it
    /// before the next Graze.
    /// </summary>
    static void HurtTo(float share) => Zeno.damage = (1 - share) * Health;

    static void Graze() => Zeno.OnHitCallback!();

    [Fact]
    public void He_glides_without_a_weapon_and_his_shield_comes_back_before_the_fight()
    {
        // The shield must first be seen broken, or finding it whole later would not prove that it
        // came back.
        Until(() => Boss.Shield!.destroyed, within: 3);
        Begin();

        Assert.Equal((false, false, false), (Zeno.Enabled, Zeno.weapon_object!.IsOn, Boss.Shield!.destroyed));
        // Sampled for 15 s. The covers are 6 apart, so a span of more than 4 means that he really
        // crosses between them.
        float leftmost = 0, rightmost = 0;
        for (int i = 0; i < 30; i++)
        {
            Seconds(0.5f);
            (leftmost, rightmost) = (MathF.Min(leftmost, Zeno.tr.Position.X), MathF.Max(rightmost, Zeno.tr.Position.X));
        }
        Assert.True(rightmost - leftmost > 4, $"he has moved from {leftmost} to {rightmost}");
    }

    /// <summary>
    /// At 0.7 nothing changes yet, at 0.6 the first phase is on: the shield breaks and the grenades
    /// are gone at once. The guard dies about two seconds later, between 1.9 and 2.2 s.
    /// </summary>
    [Fact]
    public void Each_threshold_begins_one_phase_however_fast_the_next_is_crossed()
    {
        Begin();
        HurtTo(0.7f);
        Graze();
        Assert.Equal(0, Script.currentCover);

        HurtTo(0.6f);
        Graze();
        Assert.Equal((1, true, 0), (Script.currentCover, Boss.Shield!.destroyed, Boss.Grenades.Count));
        Seconds(1.9f);
        Assert.False(Guard.isDead);
        Seconds(0.3f);
        Assert.True(Guard.isDead);

        // The second change falls into the pause after the first. Two sets of routines would hold more than this.
        HurtTo(0.1f);
        Graze();
        // The second graze at the same health must not move him on again, so the cover is 2.
        Graze();
        Assert.Equal(2, Script.currentCover);
        for (int i = 0; i < 60; i++)
        {
            // Looks four times a second for 15 s, as too many grenades may be there only briefly.
            Seconds(0.25f);
            Assert.InRange(Boss.Grenades.Count, 0, Script.GrenadesPerWave[2]);
        }
        Assert.False(Boss.Shield.destroyed);
    }

    /// <summary>
    /// Hold and handover fall into the same frame and are lifted together; a speed of 1 shows that
    /// the hold has not stuck to his animation.
    /// </summary>
    [Fact]
    public void A_pause_at_the_moment_when_he_is_taken_over_does_not_leave_him_stiff()
    {
        (Zeno.Enabled, Mission.isPaused) = (true, true);
        Frames(1);
        (Zeno.Enabled, Mission.isPaused) = (false, false);
        Assert.Equal(1, Boss.Anim.Speed);
    }

    [Fact]
    public void A_change_in_the_middle_of_a_throw_does_not_stop_him_for_good()
    {
        Begin();
        Until(() => Boss.isAttacking, within: 20);
        HurtTo(0.5f);
        Graze();
        // New grenades prove that his routines have started again after the throw was cut short.
        Until(() => Boss.Grenades.Count > 0, within: 20);
        Assert.True(Boss.canMove() || Boss.isAttacking);
    }

    [Fact]
    public void No_shield_rises_round_him_once_he_has_died_between_two_phases()
    {
        Begin();
        HurtTo(0.6f);
        Graze();
        Zeno.KillEnemy();
        // Long enough for the pause between two phases to run out, after which the shield would
        // rise.
        Seconds(8);
        Assert.True(Boss.Shield!.destroyed);
    }

    [Fact]
    public void Without_his_shield_he_drops_his_grenades_which_go_off_one_by_one()
    {
        Begin();
        Until(() => Boss.Grenades.Count(grenade => !grenade.IsThrown) >= 2, within: 30);
        // ToList takes a copy, since his own list is emptied the moment the shield breaks.
        var dropped = Boss.Grenades.Where(grenade => !grenade.IsThrown).ToList();
        Boss.Shield!.DestroyShield(Vector3.Zero, Vector3.Forward);

        Assert.Equal((0, false), (Boss.Grenades.Count, Boss.spawn));
        Until(() => dropped[0].Grenade.isExplotada, within: 2.2f);
        // The second must still be whole when the first goes off, and follow within 0.7 s.
        Assert.False(dropped[1].Grenade.isExplotada);
        Until(() => dropped[1].Grenade.isExplotada, within: 0.7f);
        Until(() => Boss.spawn, within: 20);
    }

    [Fact]
    public void A_grenade_that_is_popped_beside_him_hurts_him_through_his_shield()
    {
        Begin();
        var grenade = Boss.Grenades[0];
        Until(() => grenade.Grenade.InScene, within: 10);
        // One metre from his head. The grenade has to be in the scene before it can be moved and
        // set off here.
        grenade.Transform.Position = Zeno.Head.Position + Vector3.Right;
        grenade.Grenade.Explode(0, explotadaporplayer: true);
        Seconds(0.5f);

        Assert.True(Zeno.damage > 0);
        // The shield is still up, so the harm went past it, and the blast is credited to the
        // player.
        Assert.Equal((false, 1), (Boss.Shield!.destroyed, MissionTempData.num_granadas_enemigas_acertadas));
    }
}
