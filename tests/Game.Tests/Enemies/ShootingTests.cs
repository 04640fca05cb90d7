/*
 * Checks when soldiers shoot and throw, and what their shots do. Most tests place a man who cannot
 * miss, start the alarm through StartCountingHits and follow the number of hits on the player; the
 * cadence, delays and bans are read from that count. The grenade tests watch the mission's list of
 * live grenades and the hand that holds one, because throwers have to take turns.
 */
namespace Halvex.Tests;

public class ShootingTests : ArenaTest
{
    /// <summary>
    /// Ends in a space so that further attributes can be joined on directly.
    /// </summary>
    const string NeverMisses = "Probabilidad_damageToPlayer=1 ";

    /// <summary>
    /// Starts at 0 for each test, since xUnit creates a new instance for each.
    /// </summary>
    int hits;

    /// <summary>
    /// The callback can be set only after Start, when the soldier exists. It hangs on the first
    /// soldier alone, so hits by others would not be counted.
    /// </summary>
    EnemyController StartCountingHits()
    {
        Start(isDetected: true);
        Soldiers[0].PlayerDamagedCallback = () => hits++;
        return Soldiers[0];
    }

    [Fact]
    public void A_rifleman_fires_only_while_his_gun_is_up_at_his_cadence()
    {
        Soldier(Cover("Low", "0 20"), NeverMisses + "IsMovingToCoverOnShoot=True frecuencyShootDurationMin=3");
        var soldier = StartCountingHits();

        Until(() => soldier.isShooting);
        Until(() => soldier.anim.GetFloat("IsAimIK") > 0.5f);
        // No hit may come before the gun is more than half way up.
        Assert.Equal(0, hits);
        Until(() => hits == 1);
        Seconds(2);

        // The first hit is included, so 15 to 17 hits mean 14 to 16 intervals in two seconds,
        // seven or eight shots a second. The minimum burst of 3 s keeps its end out of the
        // measurement.
        Assert.InRange(hits, 15, 17);
    }

    /// <summary>
    /// The first wall stands 1.4 metres before the soldier, and its threshold of 30 rules out
    /// distance as the reason. The second stops the bullets about 12 metres from the player, beyond
    /// its threshold of 10.
    /// </summary>
    [Theory]
    [InlineData("0 18.6", "distance_threshold=30")]
    [InlineData("0 12", "distance_threshold=10")]
    public void Bullets_that_stop_at_the_muzzle_or_far_from_the_player_never_hurt(string wall, string threshold)
    {
        Wall(wall, "6 6 0.2");
        Soldier(Point("0 20"), NeverMisses + threshold);
        var soldier = StartCountingHits();

        Until(() => soldier.isShooting);
        // The whole burst has to be over before the count of 0 means anything.
        Until(() => !soldier.isShooting);

        Assert.Equal(0, hits);
    }

    [Fact]
    public void A_snipers_laser_warns_for_its_whole_time_even_when_he_is_hit()
    {
        Soldier(Point("0 30"), NeverMisses + "prefab=Sniper prefab_weapon=Sniper_game IsSniper=True shooting_delay=3");
        var sniper = StartCountingHits();
        // The wound comes before the laser, and the warning must still last the full
        // shooting_delay of 3 s.
        Shoot(sniper, 1);

        Until(() => sniper.laser_line_obj!.IsOn);
        Assert.Equal(3.1f, Until(() => hits == 1), 0.15f);
        Assert.False(sniper.laser_line_obj!.IsOn);
    }

    [Fact]
    public void A_shotgunner_fires_single_shots_on_his_way_and_after_it()
    {
        Soldier(
            Point("0 30") + Point("0 12"),
            NeverMisses + "prefab=Shotgunner prefab_weapon=Shotgun_game is_shotgun=True IsInitialWalking=True speed_onalarm=0.8");
        var soldier = StartCountingHits();

        Until(() => hits == 1);
        // Measured from the first hit. He is still walking at the second, so both were fired on
        // the way.
        Assert.InRange(Until(() => hits == 2), 2.4f, 3.2f);
        Assert.True(soldier.IsWalking);
        Until(() => !soldier.IsWalking);
        int before = hits;
        Until(() => hits == before + 2);
    }

    /// <summary>
    /// The mate stands 30 metres to the side of the player, with a wall behind him to catch the
    /// bullets. The hits are still counted on the player.
    /// </summary>
    [Fact]
    public void In_a_support_mission_what_lands_by_the_team_mate_hurts_the_player()
    {
        Wall("30 -1", "20 10 1");
        Soldier(Point("30 20"), NeverMisses);
        var soldier = StartCountingHits();
        MLoadMission.missionconfigData.IsMissionApoyo = true;
        var mate = Place("""<object at="30 0 0" prefab="People/Tomo"><PlayerIAApoyo/></object>""");
        Mission.myPlayerApoyo = mate.Get<PlayerIAApoyo>();

        // The mission became a support mission only after Start, so the soldier has to choose his
        // target again.
        soldier.CheckObjetiveTarget();

        Until(() => hits > 0);
        // Straight back leads to the mate. Turned to a player at the origin he would be about 56
        // degrees off.
        Assert.True(Vector3.Angle(soldier.tr.Forward, Vector3.Back) < 5);
    }

    [Fact]
    public void A_ban_ends_the_burst_and_lifting_it_does_not_leave_him_firing_for_ever()
    {
        Soldier(Point("0 20"), NeverMisses);
        var soldier = StartCountingHits();
        Until(() => hits > 0);

        soldier.DisableShooting();
        // Gives bullets already on their way time to land before the count is taken.
        Seconds(0.2f);
        int before = hits;
        Seconds(3);
        Assert.Equal(before, hits);

        soldier.EnableShooting();
        Until(() => hits > before);
        // Waiting for the end of the new burst shows that it still has one.
        Until(() => !soldier.isShooting);
    }

    [Fact]
    public void The_end_of_a_burst_does_not_let_a_second_grenade_through()
    {
        const string Throws = "FrecuencyLaunchGrenades='0.1' ProbabilityLaunchGrenades='1'";
        Soldier(Cover("Left", "-3 15", Throws), "prefab=Grenadier");
        Soldier(Cover("Right", "3 15", Throws), "prefab=Grenadier");
        Start(isDetected: true);
        Until(() => Soldiers[0].isLaunchGrenade || Soldiers[1].isLaunchGrenade);
        // Either may throw first, so the two are named by what they do.
        var (first, second) = Soldiers[0].isLaunchGrenade ? (Soldiers[0], Soldiers[1]) : (Soldiers[1], Soldiers[0]);
        // Falls between the start of the throw and the grenade in the hand; the other must still
        // wait his turn.
        first.Stop_Shooting();

        Until(() => first.mygrenadecontroller != null);
        Assert.False(second.isLaunchGrenade);
    }

    [Fact]
    public void A_grenade_that_vanishes_with_its_holder_does_not_keep_the_others_from_throwing()
    {
        Soldier(Cover("Left", "-3 15", "FrecuencyLaunchGrenades='1' ProbabilityLaunchGrenades='1'"), "prefab=Grenadier");
        Start(isDetected: true);
        Until(() => Soldiers[0].mygrenadecontroller != null);

        // Marks him as a clone so that KillClone takes him away together with the grenade he
        // holds.
        Soldiers[0].isClone = true;
        Soldiers[0].KillClone();

        Assert.Empty(Mission.grenadesActivas);
    }

    [Fact]
    public void One_grenade_flies_at_a_time_and_one_in_a_dead_hand_is_dropped()
    {
        const string Throws = "FrecuencyLaunchGrenades='1' ProbabilityLaunchGrenades='1'";
        Soldier(Cover("Left", "-3 15", Throws), "prefab=Grenadier");
        Soldier(Cover("Right", "3 15", Throws), "prefab=Grenadier");
        Start(isDetected: true);

        Until(() =>
        {
            // Runs at each poll of Until, so the limit holds during the whole flight, until a
            // grenade has come nearer than 5.
            Assert.True(Mission.grenadesActivas.Count <= 1);
            return Mission.grenadesActivas.Exists(grenade => grenade.Transform.Position.Z < 5);
        });

        Until(() => Soldiers.Exists(soldier => soldier.mygrenadecontroller != null), within: 20);
        var thrower = Soldiers.Find(soldier => soldier.mygrenadecontroller != null)!;
        var held = thrower.mygrenadecontroller!;
        Shoot(thrower, 1000);
        Seconds(2);
        // The dead man's grenade has no parent any more and lies on the ground near his place at
        // 15, instead of flying on.
        Assert.Null(held.Transform.Parent);
        Assert.True(held.Transform.Position is { Z: > 13, Y: < 0.5f }, held.Transform.Position.ToString());
    }
}
