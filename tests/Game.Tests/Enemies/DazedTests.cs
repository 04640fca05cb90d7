/*
 * Sends unarmed walkers of the Enemy_dazed prefab at the player or at a bystander, and checks how
 * they approach, grab, swat and keep their distance from each other. Their path ends just short of
 * the victim and z_id_attack selects what they do there: in these tests 0 leads to the quick
 * action, which is fought off by tapping Space, and 1 to blows that cost life. One test uses
 * riflemen to check the same spacing for armed soldiers.
 */
namespace Halvex.Tests;

public class DazedTests : ArenaTest
{
    /// <summary>
    /// Ends in a space, because further settings are appended directly.
    /// </summary>
    const string Dazed = "prefab=Enemy_dazed iszombie=True z_hasweapon=False IsInitialWalking=True speed_interpoints=0.6 ";

    /// <summary>
    /// Starts the game too, so other actors, walls and player points have to be set up before the
    /// call. The result is the first soldier in the list, which need not be the one placed here.
    /// </summary>
    EnemyController Walker(string from, string to, string settings)
    {
        Soldier(Point(from) + Point(to), Dazed + settings);
        Start(isDetected: true);
        return Soldiers[0];
    }

    [Fact]
    public void He_comes_round_walks_up_and_loses_the_tug_of_war_to_quick_fingers()
    {
        HasSentry = false;
        var dazed = Walker("0 5", "0 1.4", "z_id_idle=2 z_id_idle_time=1 z_id_attack=0 isZombieActionDecisionFloat=0.65");

        // Until returns the seconds it waited: he starts at z = 5 and must have set off after 2 to
        // 4 of them.
        Assert.InRange(Until(() => dazed.tr.Position.Z < 4.9f), 2, 4);
        Until(() => Player.isQuickAction);
        Assert.Equal(1, Vector3.Distance(dazed.tr.Position, Player.Transform.Position), 0.05f);
        for (int frame = 0; Player.isQuickAction; frame++)
        {
            // One tap in eight frames is quick enough to win, and the taps end with the quick
            // action itself.
            if (frame % 8 == 0) Input.Tap(Key.Space);
            Frames();
        }

        Until(() => dazed.isDead, within: 2);
        Assert.Equal(Player.initial_life, Player.actual_life);
        Until(() => Startup.Outcome == "won");
    }

    [Fact]
    public void One_who_is_shot_as_he_reaches_out_grabs_nobody()
    {
        var dazed = Walker("0 3", "0 1.4", "z_id_attack=0");
        // The soldier's own flag comes on before the player's, so the shot falls in the gap in
        // which he reaches out but holds nobody yet.
        Until(() => dazed.isquickactioning);

        Shoot(dazed, 1000);
        Seconds(1);

        Assert.False(Player.isQuickAction);
    }

    [Fact]
    public void A_second_one_waits_for_his_turn()
    {
        Soldier(Point("0.5 4") + Point("0.5 1.4"), Dazed + "z_id_attack=0");
        var first = Walker("0 3", "0 1.4", "z_id_attack=0");
        var order = new List<EnemyController>();

        Until(() =>
        {
            // Notes each rival once, in the order in which they grab. Two entries at the end mean
            // that both had a turn of their own and neither died waiting.
            if (Player.QuickAction_enemy is { } rival && !order.Contains(rival)) order.Add(rival);
            if (Player.isQuickAction && Time.Frame % 8 == 0) Input.Tap(Key.Space);
            return Soldiers.Count(soldier => soldier.isDead) == 2;
        }, within: 30);

        Assert.Equal(2, order.Count);
        Assert.Contains(first, order);
    }

    [Fact]
    public void Two_on_the_same_way_never_stand_inside_each_other()
    {
        Soldier(Point("0 4") + Point("0 1.4"), Dazed + "z_id_attack=1");
        var first = Walker("0 3", "0 1.4", "z_id_attack=1");
        var second = Soldiers.Find(soldier => soldier != first)!;
        Seconds(6);
        Assert.InRange(Vector3.Distance(first.tr.Position, second.tr.Position), 0.6f, 0.8f);

        // Shoots the one who has reached the player, so the other must move up. The condition can
        // ask for both flags because the dead one's stays on.
        Shoot(first.isZombieAction ? first : second, 1000);
        Until(() => first.isZombieAction && second.isZombieAction, within: 2);
    }

    [Fact]
    public void A_fast_one_queues_behind_a_slow_one()
    {
        Soldier(Point("0 5") + Point("0 1.4"), Dazed + "z_id_attack=1 speed_onalarm=0.3");
        Soldier(Point("0 7") + Point("0 1.4"), Dazed + "z_id_attack=1 speed_onalarm=0.9");
        Walker("0 3", "0 1.4", "z_id_attack=1");

        // Looks at all three pairs after each of the 480 frames, since walkers could pass through
        // each other and be apart again by the end.
        for (int frame = 0; frame < 480; frame++)
        {
            Frames();
            foreach (var (one, other) in new[] { (0, 1), (0, 2), (1, 2) })
                Assert.True(Vector3.Distance(Soldiers[one].tr.Position, Soldiers[other].tr.Position) > 0.6f);
        }
    }

    [Fact]
    public void His_swats_reach_over_a_cover()
    {
        // The wall stands at z = 0.7, between the player and the end of the path at 1.4, so the
        // blow has to get past it.
        Wall("0 0.7", "2 1 0.4");
        Walker("0 3", "0 1.4", "z_id_attack=1 Potencia_damageToPlayer=20");
        Until(() => Player.actual_life < Player.initial_life);
    }

    [Fact]
    public void Soldiers_whose_ways_end_at_one_spot_stop_side_by_side_and_fight()
    {
        const string charger = "prefab=Rifleman IsInitialWalking=True speed_interpoints=1 speed_onalarm=1 ";
        HasSentry = false;
        Soldier(Point("0 14") + Point("0 9"), charger);
        Soldier(Point("5 14") + Point("0 9"), charger);
        Start(isDetected: true);
        Until(() => Soldiers.TrueForAll(soldier => soldier.isShooting || soldier.isAimingPlayer));
        // Both paths end at the same point, so one of them has to stop short of it; the range also
        // catches a pair that keeps too far apart.
        Assert.InRange(Vector3.Distance(Soldiers[0].tr.Position, Soldiers[1].tr.Position), 0.5f, 0.8f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void He_walks_round_what_stands_between_him_and_the_players_next_cover(int deed)
    {
        const string framing = """yaw_min="-70" yaw_max="70" defaultOffsetPlayer="1 1.8 -1" defaultOffsetPlayerZ_Aim="1 1.8 -1" """;
        PlayerPoints = $"""
            <object name="Start"><SpawnPlayerValues {framing} nextSpawnPlayerRight="#Next"/></object>
            <object name="Next" at="6 0 0"><SpawnPlayerValues {framing}/></object>
            """;
        // Reaches from x = 2.5 to 3.5, across the straight line from the end of his path to the
        // player's next place at x = 6.
        Wall("3 1.5", "1 2 2");
        var dazed = Walker("0 5", "0 1.4", $"z_id_attack={deed} Potencia_damageToPlayer=20");
        Input.Tap(Key.D);
        Until(() => dazed.tr.Position.Z < 1.5f, within: 10);
        // Read only after he has arrived at the old place, so that a loss of life from here on
        // comes from his following the player.
        float life = Player.actual_life;

        Until(() =>
        {
            // A small probe at chest height, tested along with the condition, catches him as soon
            // as he cuts through the wall.
            Assert.False(Physics.CheckSphere(dazed.tr.Position + Vector3.Up, 0.1f, Layers.Surroundings));
            return Player.isQuickAction || Player.actual_life < life;
        });
        Assert.Equal(6, Player.Transform.Position.X, 0.1f);
        Assert.InRange(Vector3.Distance(dazed.tr.Position, Player.Transform.Position), 0.9f, 1.5f);
    }

    [Theory]
    [InlineData(3, 3)]
    [InlineData(4, 11)]
    public void A_bystander_in_his_arms_can_be_saved_in_time(int deed, int lastsAtMost)
    {
        Civilian(Point("6 8"), "isalertZombie=True damageObjetive=40 StartOnIntro=True");
        Civilian(Point("-6 8"), "isalertZombie=True damageObjetive=40 StartOnIntro=True");
        // Each walker stops 0.8 units from his own bystander, and the two pairs are 12 units
        // apart, so saving one leaves the other's fate alone.
        Soldier(Point("6 11") + Point("6 8.8"), Dazed + $"z_id_attack={deed}");
        Walker("-6 11", "-6 8.8", $"z_id_attack={deed}");
        var (lost, rescued) = (Mission.map_civilians[0], Mission.map_civilians[1]);
        Until(() => rescued.damage > 0 && lost.damage > 0);
        Assert.Equal(2, Mission.Hud.AlarmSign_Controller.alarmsigns_list.Count);

        // Found by whom he holds, not by index, so the order of the soldiers doesn't matter.
        Shoot(Soldiers.Find(soldier => soldier.civilian == rescued)!, 1000);
        Until(() => lost.isDead, within: lastsAtMost);
        Seconds(1);

        // One is dead and counted, the other lives, and both alarm signs are gone: a rescue has to
        // clear the sign just as a death does.
        Assert.Equal((false, 1), (rescued.isDead, MissionTempData.civilesDied));
        Assert.Empty(Mission.Hud.AlarmSign_Controller.alarmsigns_list);
    }
}
