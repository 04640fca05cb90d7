/*
 * Checks what makes unsuspecting soldiers notice the player: sight, shots, blasts, bodies and the
 * warnings of others. Three stages are told apart: isAware is one man's suspicion, isWaitToDoAlarm
 * his countdown, and IsDetected the alarm for the whole mission. Soldiers are placed before Start,
 * and a heading of 0 turns them away from the player while 180 faces him. The last two tests look
 * at a soldier's panel and at a door instead.
 */
namespace Halvex.Tests;

public class PerceptionTests : ArenaTest
{
    /// <summary>
    /// Facing him, a soldier sees to somewhere between 9 and 11 metres; with his back turned, to
    /// between 2.5 and 4. A wall on layer 0 blocks the view, one on layer 14 does not, and null
    /// stands for no wall.
    /// </summary>
    [Theory]
    [InlineData("0 9", 180, null, true)]
    [InlineData("0 11", 180, null, false)]
    [InlineData("0 4", 0, null, false)]
    [InlineData("0 2.5", 0, null, true)]
    [InlineData("0 9", 180, 0, false)]
    [InlineData("0 9", 180, 14, true)]
    public void Sight_depends_on_distance_gaze_and_what_stands_between(string at, float heading, int? wallLayer, bool sees)
    {
        Soldier(Point(at, heading));
        if (wallLayer is { } layer) Wall("0 1.5", "4 4 0.2", layer);
        Start();

        Seconds(1);

        Assert.Equal(sees, Soldiers[0].isAware);
    }

    [Fact]
    public void A_stray_shot_stops_a_patrol_for_five_seconds_and_a_second_one_raises_the_alarm()
    {
        Soldier(Point("-10 25") + Point("10 25"), "IsInitialWalking=True");
        Start();
        var guard = Soldiers[0];
        Seconds(2);
        // He walks to the right, so this is six metres ahead of him, while the shot below lands
        // about 8.5 metres off behind his back.
        var near = guard.tr.Position + Vector3.Right * 6;

        guard.CheckWhenPlayerShoot(guard.tr.Position + new Vector3(-6, 0, -6));
        Assert.False(guard.isAware, "behind him he hears only three metres");
        // Two shots in the same moment count as one: he only stops. Further down, two that are 0.6
        // s apart raise the alarm.
        guard.CheckWhenPlayerShoot(near);
        guard.CheckWhenPlayerShoot(near);
        var stop = guard.tr.Position;
        // Until returns the seconds it has waited, so it measures the length of his stop.
        Assert.Equal(5, Until(() => !guard.isAware), 0.2f);
        Assert.Equal(stop.X, guard.tr.Position.X, 0.05f);
        Until(() => guard.tr.Position.X > stop.X + 1);
        Assert.False(IsDetected);

        guard.CheckWhenPlayerShoot(near);
        Seconds(0.6f);
        guard.CheckWhenPlayerShoot(near);
        Until(() => guard.isWaitToDoAlarm);
        Assert.Equal(2, Until(() => IsDetected), 0.2f);
    }

    [Fact]
    public void While_the_mission_is_held_nobody_notices_him_and_no_alarm_runs_on()
    {
        Soldier(Point("0 9"));
        Soldier(Point("20 30", heading: 0));
        Start();
        Mission.isPaused = true;
        Soldiers[1].SetAlarm();
        // Longer than the countdown of two seconds, so an alarm that ran on during the pause would
        // have gone off by now.
        Seconds(3);
        Assert.Equal((false, false), (Soldiers[0].isAware, IsDetected));

        Mission.isPaused = false;
        Until(() => Soldiers[0].isAware, within: 0.5f);
        Until(() => IsDetected, within: 2.5f);
    }

    /// <summary>
    /// The bullet lands 40 metres beyond him, far out of earshot, so only its path can tell him.
    /// From a player near the origin it passes him at a third of the way: one metre aside for 3,
    /// four for 12.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(12, false)]
    public void A_bullet_that_whizzes_past_is_noticed_wherever_it_lands(float aside, bool isNoticed)
    {
        Soldier(Point("0 20", heading: 0));
        Start();

        Soldiers[0].CheckWhenPlayerShoot(new(aside, 1, 60));

        Assert.Equal(isNoticed, Soldiers[0].isAware);
    }

    [Fact]
    public void A_blast_behind_his_back_starts_his_alarm()
    {
        Soldier(Point("0 30", heading: 0));
        Start();

        // Twelve metres behind a man who looks the other way.
        Resources.Spawn("Prefabs/Grenade", new(0, 0, 18), Quaternion.Identity)!.Get<GrenadeController>()!.ExplosionNow();

        Until(() => Soldiers[0].isWaitToDoAlarm, within: 1);
    }

    [Fact]
    public void He_turns_to_a_fall_behind_him_and_finds_the_body()
    {
        // The other falls 4.5 metres behind him, just inside this radius of 5.
        Soldier(Point("0 30", heading: 0), "Radio_Alerta_otherEnemies=5");
        Soldier(Point("0 25.5", heading: 90));
        Start();
        Seconds(0.5f);

        Shoot(Soldiers[1], 1000);

        Until(() => Soldiers[0].isWaitToDoAlarm, within: 2.5f);
    }

    [Fact]
    public void Killing_him_during_his_countdown_keeps_the_alarm_silent()
    {
        Soldier(Point("0 8"));
        Start();
        Until(() => Soldiers[0].isWaitToDoAlarm);
        Seconds(1);

        Shoot(Soldiers[0], 1000);
        Seconds(5);

        Assert.False(IsDetected);
    }

    /// <summary>
    /// The skill's 3 takes the place of his own 2: added they would give 5, multiplied 6.
    /// </summary>
    [Fact]
    public void A_wounded_man_takes_longer_to_raise_the_alarm_too_once_the_player_has_the_skill()
    {
        Soldier(Point("0 30", heading: 0), "tiempoToAlarm=2");
        Start();
        TeamFactor.TeamFactorAlertTime = 3;
        Shoot(Soldiers[0], 1);
        Assert.Equal(3, Until(() => IsDetected), 0.2f);
    }

    /// <summary>
    /// He stands at 30 and looks towards higher Z. A warning from 7 metres ahead reaches him, one
    /// from 7 metres behind does not, but one from 5 behind does. Where no countdown starts he
    /// still becomes aware, so exactly one of the two flags is set.
    /// </summary>
    [Theory]
    [InlineData(37, false, true)]
    [InlineData(37, true, false)]
    [InlineData(23, false, false)]
    [InlineData(25, false, true)]
    public void A_warning_carries_far_ahead_but_not_behind_or_through_walls(float warnerZ, bool isWalled, bool startsAlarm)
    {
        Soldier(Point("0 30", heading: 0));
        if (isWalled) Wall("0 33", "4 4 1");
        Start();

        Soldiers[0].checkAvisoPlayerDetectedOtherEnemy(new(0, 0, warnerZ), 0);

        Assert.Equal((startsAlarm, !startsAlarm), (Soldiers[0].isWaitToDoAlarm, Soldiers[0].isAware));
    }

    /// <summary>
    /// With a radio radius of 0 he cannot hear the fall, so sight alone has to find the body six
    /// metres ahead.
    /// </summary>
    [Theory]
    [InlineData(0, false, true)]
    [InlineData(180, false, false)]
    [InlineData(0, true, false)]
    public void A_body_in_plain_view_raises_the_alarm(float heading, bool isWalled, bool isFound)
    {
        Soldier(Point("0 30", heading), "Radio_Alerta_otherEnemies=0");
        Soldier(Point("0 36"), "Radio_Alerta_otherEnemies=0");
        if (isWalled) Wall("0 33", "8 6 1");
        Start();
        Seconds(1);

        Shoot(Soldiers[1], 1000);
        Seconds(4);

        Assert.Equal(isFound, IsDetected);
    }

    [Fact]
    public void A_body_that_falls_while_the_mission_is_held_is_found_afterwards()
    {
        Soldier(Point("0 30", heading: 0), "Radio_Alerta_otherEnemies=0");
        Soldier(Point("0 36"), "Radio_Alerta_otherEnemies=0");
        Start();
        Seconds(1);

        Shoot(Soldiers[1], 1000);
        // Paused straight after the shot, so the fall happens while nobody may react. Finding the
        // body must not depend on seeing that moment.
        Mission.isPaused = true;
        Seconds(4);
        Assert.False(Soldiers[0].isactiondaralarma);

        Mission.isPaused = false;
        Until(() => Soldiers[0].isactiondaralarma, within: 1);
    }

    /// <summary>
    /// The wall reaches from -1.5 to 1.5 at 10, and he walks at 14, so from the origin it hides him
    /// while he is within about 2.1 of the middle: -4 and 3 are clear of it, 0 is not.
    /// </summary>
    [Fact]
    public void His_panel_is_gone_while_he_walks_behind_a_wall()
    {
        Wall("0 10", "3 8 0.2");
        Soldier(Point("-5 14") + Point("5 14"), "IsInitialWalking=True Radio_Alerta_Front=0");
        Start();
        var (soldier, panel) = (Soldiers[0], Soldiers[0].GetInChildren<SoldierSigns>().canvasgroup);

        foreach (var (place, alpha) in ((float, float)[])[(-4, 1), (0, 0), (3, 1)])
        {
            Until(() => soldier.tr.Position.X > place);
            soldier.activarCanvasGroup();
            Seconds(0.5f);
            Assert.Equal(alpha, panel.Alpha);
        }
    }

    [Fact]
    public void A_door_opens_for_a_soldier_but_not_for_his_arm()
    {
        Resources.AddText("Test/Lift", "<clip length='0.5'><track target='Leaf' field='at.y' curve='0 0, 0.5 2'/></clip>");
        Scenery("""
            <object>
              <BoxCollider size="0.1 0.1 0.1" isTrigger="true"/><ClipPlayer clips="Test/Lift"/>
              <AperturaPuertasTrigger AperturaAnimation="#." OpenCloseRandom="false"/><object name="Leaf"/>
            </object>
            """);
        Soldier(Point("0 12"), "Probabilidad_damageToPlayer=0");
        Start();
        var door = Scene.Find<AperturaPuertasTrigger>()!;
        Until(() => door.isActivo);
        bool OpensAt(string bone)
        {
            for (int frame = 0; frame < 10; frame++)
            {
                // The door is carried along with the bone for ten frames, since the soldier does
                // not keep still.
                door.Transform.Position = Soldiers[0].tr.FindDeep(bone)!.Get<Collider>()!.Bounds.Center;
                Frames();
            }
            return door.isOpened;
        }

        // The arm goes first: a door already opened by the hips could answer true for it as well.
        Assert.False(OpensAt("LeftForeArm"));
        Assert.True(OpensAt("Hips"));
    }
}
