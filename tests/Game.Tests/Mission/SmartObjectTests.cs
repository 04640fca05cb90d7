/*
 * Checks the smart objects, small scripts that act when somebody arrives at a point or leaves it.
 * Some tests write scripts at the player's first cover and let his arrival set them off; others
 * place scripts on a loose object and call Arrive, Leave, Use or ArriveAll themselves. Scripts
 * pass values to one another through a blackboard and switch one another off through their
 * availability, so the order in which they run is part of what is tested. Effects are read from
 * the player, the wave, the blackboard or the scripts themselves.
 */
namespace Halvex.Tests;

public class SmartObjectTests : MissionTest
{
    const string OfPlayer = "ownerType='PLAYER'";

    static void PlayWith(string atCover, string waves = "1", string extras = "")
    {
        WriteLevel(atCover, extras);
        Play(Waves(waves));
        // The scripts at the cover work on arrival, so a test may look at their effects once he
        // has stopped moving.
        Until(() => !Player.isMovingBetweenSpawns);
    }

    /// <summary>
    /// Tests that start no mission have no Run.Blackboard to use, so they put up a board of their
    /// own before any script reads or writes.
    /// </summary>
    static SmartObjectsGlobalBlackboard Board() => new SceneObject("Board").Add<SmartObjectsGlobalBlackboard>();

    /// <summary>
    /// Nothing writes x, yet the comparison with 3 must hold, so a missing number counts as less
    /// than 3. Gate then switches Writer off: placed first it leaves n at 0, placed second it comes
    /// too late and n is 1.
    /// </summary>
    [Theory]
    [InlineData("#Gate #Writer", 0)]
    [InlineData("#Writer #Gate", 1)]
    public void A_condition_gates_only_what_follows_it(string order, int written)
    {
        var board = Board();
        var point = Place($"""
            <object>
              <SpawnPlayerValues SmartObjects="#Broken #ForEnemies {order}"/>
              <object name="Broken"><CameraSmartObject {OfPlayer}/></object>
              <object name="ForEnemies"><WriteInBlackboard ownerType="ENEMY" DataName="n" DataInt="10"/></object>
              <object name="Gate">
                <CompareBlackboard {OfPlayer} DataName="x" Comparison="LT" DataInt="3" SOsToDisableOnTrue="#Writer"/>
              </object>
              <object name="Writer"><WriteInBlackboard {OfPlayer} DataName="n" DataInt="1"/></object>
            </object>
            """).Get<SpawnPlayerValues>();

        // The stranger is no player, so Broken reports an error. The scripts behind it must still
        // run, and Broken must not keep him as its owner.
        point.Arrive(OwnerType.PLAYER, new SceneObject("Stranger"));

        ExpectError("No player associated");
        Assert.Equal(written, board.GetData<int>("n"));
        Assert.Null(point.SmartObjects[0].Owner);
    }

    /// <summary>
    /// Without WriteOp a number is added (2 and 3 give 5) and a text is appended, while SET
    /// replaces. BOOL_AND joins with what is there, and a missing value counts as false, so writing
    /// true twice still gives false.
    /// </summary>
    [Theory]
    [InlineData("WriteTypeData='INT' DataInt='2'", "WriteTypeData='INT' DataInt='3'", 5)]
    [InlineData("WriteTypeData='INT' DataInt='2'", "WriteTypeData='INT' DataInt='3' WriteOp='SET'", 3)]
    [InlineData("WriteTypeData='STRING' DataString='a'", "WriteTypeData='STRING' DataString='b'", "ab")]
    [InlineData("WriteTypeData='BOOL_AND' DataBool='true'", "WriteTypeData='BOOL_AND' DataBool='true'", false)]
    [InlineData("WriteTypeData='BOOL_AND' DataBool='true' WriteOp='SET'", "WriteTypeData='BOOL_OR' WriteOp='SET'", true)]
    public void Writes_combine_by_their_kind(string first, string second, object expected)
    {
        var board = Board();
        var writers = Place(
            $"<object><WriteInBlackboard DataName='v' {first}/><WriteInBlackboard DataName='v' {second}/></object>");
        // The writers run in the order of the markup, which the result "ab" depends on.
        writers.GetAll<SmartObject>().ForEach(writer => writer.Use());
        Assert.Equal(expected, board.GetData<object>("v"));
    }

    /// <summary>
    /// Greater-than makes no sense for a truth value, so Nonsense fails without switching A off.
    /// That failure decides the composite, Unasked is passed over and B stays available. Negate
    /// turns the result into true, which switches C off.
    /// </summary>
    [Fact]
    public void A_composite_stops_at_the_deciding_child_and_a_nonsense_comparison_switches_nothing()
    {
        Board();
        var script = Place("""
            <object>
              <CompositeComparison Negate="true" Conditions="#Nonsense #Unasked" SOsToDisableOnTrue="#C"/>
              <object name="Nonsense">
                <CompareBlackboard ReadTypeData="BOOL_OR" Comparison="GT" SOsToDisableOnFalse="#A"/>
              </object>
              <object name="Unasked"><CompareBlackboard SOsToDisableOnTrue="#B"/></object>
              <object name="A"><HideScope/></object>
              <object name="B"><HideScope/></object>
              <object name="C"><HideScope/></object>
            </object>
            """);

        Assert.True(script.Get<CompositeComparison>().CheckCondition());
        Assert.Equal([true, true, false], script.GetAllInChildren<HideScope>().Select(target => target.IsAvailable));
    }

    [Fact]
    public void What_a_point_changes_ends_when_the_player_leaves_it()
    {
        PlayWith($"""
            <CameraSmartObject {OfPlayer} FOV="25" OffsetPlayer="3 3 -3"/>
            <DisableShootingControls {OfPlayer}/>
            <EnableCoverChange {OfPlayer} delay="0.1"/>
            <WriteInBlackboard {OfPlayer} DataName="left" DataInt="1" UseOnLeave="true"/>
            """);
        var first = Player.myspawnplayer;
        // Long enough for the 0.1 second delay of EnableCoverChange to pass.
        Seconds(0.3f);
        Assert.Equal((25, false), (Player.ZoomCam, Player.shootCommandAvailable));
        Assert.Equal((true, false), (Player.CanMovingToRightSpawn, Player.CanMovingToLeftSpawn));
        Assert.False(Run.Blackboard.ExistsData("left"));

        // The checks follow with no time in between, so undoing the changes and writing on leave
        // must both happen within this call.
        Player.nextSpawnRight();

        // The camera is back at 40, and so are the values stored in the point itself; otherwise a
        // return to First would bring the changed view again.
        Assert.Equal((40, 40, new Vector3(1, 2, -4)), (Player.ZoomCam, first.FoV, first.defaultOffsetPlayer));
        Assert.True(Player.shootCommandAvailable);
        Assert.Equal(1, Run.Blackboard.GetData<int>("left"));
    }

    /// <summary>
    /// Shown for one second and hidden for one, the hint is due at seconds 0, 2 and 4 after the
    /// start. The last check falls on second 4, so its absence means that the repetition has ended
    /// and not that it is between two showings.
    /// </summary>
    [Fact]
    public void A_hint_waits_for_play_and_repeats_until_the_player_leaves()
    {
        WriteLevel($"<ShowHintMessageSO {OfPlayer} Message='Mission' Time='1' Frequency='1' Repeat='true'/>");
        Open(Waves("1"));
        Seconds(3);
        Assert.False(Run.isshowingUppermensaje);

        PressStart();
        Assert.True(Run.isshowingUppermensaje);
        Seconds(1);
        Assert.False(Run.isshowingUppermensaje);
        Seconds(1);
        Assert.True(Run.isshowingUppermensaje);

        Player.nextSpawnRight();
        Seconds(2);
        Assert.False(Run.isshowingUppermensaje);
    }

    /// <summary>
    /// Two of three soldiers fall, so the wave cannot have moved on by being cleared. ValidWave 1
    /// lets the script act while Stage.Wave is still 0, and 0 does not, so the number is not the
    /// index of the current wave.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void Enough_kills_force_the_next_wave_while_the_point_is_valid(int validWave, int expectedWave)
    {
        PlayWith($"<ForceChangeCover {OfPlayer} delay='0' WaitForKills='true' Kills='2' ValidWave='{validWave}'/>", "3|1");
        Kill();
        Seconds(1.1f);
        Assert.Equal(0, Stage.Wave);
        Kill();
        Seconds(1.1f);
        Assert.Equal(expectedWave, Stage.Wave);
    }

    [Fact]
    public void A_hit_drives_the_player_on_and_scenery_follows_him()
    {
        PlayWith($"<MoveOnHit {OfPlayer} Change='FRONT'/>",
            extras: "<object name='Hut'><ShowHideOnMission HideOnSpawnPlayer='#First'/></object>");
        // Unhurt, he has to stay where he is; this rules out a script that moves him merely for
        // arriving.
        Seconds(1.5f);
        Assert.Equal("First", Player.myspawnplayer.Name);
        Assert.Null(Scene.FindObject("Hut"));

        // Lowering his life is enough to count as a hit. Hut was hidden for the stay at First and
        // returns once he is at another point.
        Player.actual_life -= 50;
        Until(() => Player.myspawnplayer.Name == "Second", seconds: 1.1f);
        Until(() => Scene.FindObject("Hut") != null);
    }

    [Fact]
    public void A_team_mate_in_his_place_frees_the_players_way_to_the_side()
    {
        PlayWith("");
        // Closed by hand first, so that an open way afterwards can come from nothing but the
        // script.
        Player.CanMovingToRightSpawn = false;
        Place("<object><EnableCoverChangeFromSupport/></object>").Get<SmartObject>().Arrive(new SceneObject("Mate"));
        Assert.Equal((true, false), (Player.CanMovingToRightSpawn, Player.CanMovingToLeftSpawn));
    }

    /// <summary>
    /// Unalarmed, Switch makes Pin available and Pin closes the way after 0.2 seconds. After an
    /// alarm DisableOnAlarm switches Switch off first, Pin stays unavailable and the way remains
    /// open. The script at the cover opens the way beforehand, so that Pin has something to close.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_alarm_breaks_the_chain_that_pins_the_player(bool isAlarmed)
    {
        PlayWith($"<EnableCoverChange {OfPlayer} delay='0'/>");
        if (isAlarmed) Run.PlayerDetected();
        var chain = Place($"""
            <object>
              <DisableOnAlarm {OfPlayer} SOToDisable="#Switch"/>
              <object name="Switch"><ActivateSmartObject {OfPlayer} SOToActive="#Pin"/></object>
              <object name="Pin"><DisableCoverChange {OfPlayer} isAvailable="false" delay="0.2"/></object>
            </object>
            """);

        // The chain works in one pass because the scripts come in the order of the markup: the
        // alarm check, then Switch, then Pin.
        SmartObject.ArriveAll(chain.GetAllInChildren<SmartObject>(), OwnerType.PLAYER, Player.Object);
        Seconds(0.5f);

        Assert.Equal(isAlarmed, Player.CanMovingToRightSpawn);
    }

    [Fact]
    public void Scripts_give_back_the_gun_and_take_away_the_scope()
    {
        Play(Waves("1"), "<mode_player>sniper</mode_player>");
        var scripts = Place("<object><DisableShootingControls/><EnableShooting/><HideScope/></object>");
        scripts.Get<DisableShootingControls>().Arrive(Player.Object);
        Input.Press(Key.MouseRight);
        Seconds(1);
        SceneObject scope = CameraPlayerLinks.instance.CamaraSniperObj;
        Assert.False(scope.IsOn);

        Input.Release(Key.MouseRight);
        scripts.Get<EnableShooting>().Arrive(Player.Object);
        // The released button needs some frames to be noticed, or the next press would look like
        // the old one still held.
        Frames(2);
        Input.Press(Key.MouseRight);
        Until(() => scope.IsOn);

        scripts.Get<HideScope>().Arrive(Player.Object);
        Assert.False(scope.IsOn);

        // Nor does a scope come that was on its way.
        Input.Release(Key.MouseRight);
        Frames(2);
        Input.Press(Key.MouseRight);
        // He has left the view from behind but the scope is not up yet. This is the moment at
        // which hiding must also cancel what is under way.
        Until(() => !Player.istercerapersona);
        scripts.Get<HideScope>().Arrive(Player.Object);
        Seconds(0.5f);
        Assert.False(scope.IsOn);
    }

    /// <summary>
    /// The soldier of the first wave is still alive, so the wave can change through the script
    /// alone. It is set to UseOnLeave, hence the wave stays at 0 while the ally is there.
    /// </summary>
    [Fact]
    public void An_allys_arrival_opens_the_players_side_and_its_leaving_brings_the_next_wave()
    {
        PlayWith("", "1|1");
        Player.CanMovingToRightSpawn = false;
        var ally = new SceneObject("Ally");
        var point = Place("""
            <object>
              <SpawnPlayerValues/>
              <EnableCoverChangeFromSupport ownerType="SUPPORT"/>
              <ForceChangeCoverFromSupport ownerType="SUPPORT" UseOnLeave="true" ValidWave="1" delay="0"/>
            </object>
            """).Get<SpawnPlayerValues>();

        point.Arrive(OwnerType.SUPPORT, ally);
        Assert.Equal((true, 0), (Player.CanMovingToRightSpawn, Stage.Wave));
        point.Leave(ally);
        Assert.Equal(1, Stage.Wave);
    }

    [Fact]
    public void The_trap_really_kills()
    {
        Play(Waves("1"));
        Place("<object><KillIfNotCompleted/></object>").Get<SmartObject>().Arrive(Player.Object);
        Assert.Equal("lost", Verdict());
    }

    /// <summary>
    /// Crate and Pot lie near the point, and AfectaCoverCercano decides which list takes them.
    /// Excluded lies as near as Pot but is barred by its setting, and Distant has the settings of
    /// Crate but is nine units off. Opening the mission is enough to fill the lists.
    /// </summary>
    [Fact]
    public void A_point_finds_the_pieces_of_its_cover()
    {
        static string Piece(string name, string at, string settings) =>
            $"<object name='{name}' at='{at}'><DestructionSimple {settings}/><object><BoxCollider/></object></object>";
        WriteLevel(extras: Piece("Crate", "0 0.5 0.8", "AfectaCoverCercano='true'")
            + Piece("Pot", "1 0.5 1", "AfectaCoverCercano='false'")
            + Piece("Excluded", "-1 0.5 1", "ExcluirSiempre='true'")
            + Piece("Distant", "0 0.5 9", "AfectaCoverCercano='true'"));
        Open(Waves("1"));

        var point = Run.FindSpawn("First");
        Assert.Equal(["Crate"], point.objs_destruibles.Select(piece => piece.Name));
        Assert.Equal(["Pot"], point.objs_destruibles_opcionales.Select(piece => piece.Name));
    }
}
