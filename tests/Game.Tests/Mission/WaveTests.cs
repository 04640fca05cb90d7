/*
 * Checks how a mission moves through its waves and turns and when it is won or lost. A mission is
 * put together from Waves, which gives the soldiers of each turn, or from Squad for soldiers with
 * special settings, and Counts tells how many must fall before the next turn begins. Kill removes
 * standing soldiers, after which Stage, Standing and the totals of Run show whether the mission
 * went on or waited. Many cases turn on who is waited for: bosses, reinforcements, machines, and
 * those who die early or leave.
 */
using static Halvex.Game.MissionObjetiveTypes;

namespace Halvex.Tests;

public class WaveTests : MissionTest
{
    /// <summary>
    /// Such a soldier stays out, uncounted, until the alarm is raised.
    /// </summary>
    const string Reinforcement = "<ActivateOnlyOnSceneDetected>True</ActivateOnlyOnSceneDetected>";
    const string Boss = "<isBoss>True</isBoss>";

    /// <summary>
    /// In "4 2 1|2" a bar parts the waves and a space the turns. Three must fall in turn 0: the
    /// third kill leaves one of four, and the two of turn 1 join him, which gives (0, 1, 3). Two
    /// more kills bring turn 2, and the second wave comes when the first is cleared.
    /// </summary>
    [Fact]
    public void Turns_and_waves_advance_by_the_counts_of_the_file()
    {
        Play(Waves("4 2 1|2") + Counts(0, 3, 2));

        (int Wave, int Turn, int Standing)[] afterEachKill =
            [(0, 0, 3), (0, 0, 2), (0, 1, 3), (0, 1, 2), (0, 2, 2), (0, 2, 1), (1, 0, 2), (1, 0, 1)];
        foreach (var expected in afterEachKill)
        {
            Kill();
            Assert.Equal(expected, (Stage.Wave, Stage.Turn, Standing.Count));
        }
        Until(() => Player.myspawnplayer.Name == "Second");

        Kill();
        Assert.Equal("won", Verdict());
        Assert.Equal(9 * 150, MissionTempData.puntosEnemigosEliminados);
    }

    /// <summary>
    /// Three soldiers in each row, so three kills must win. The counts are missing, higher than the
    /// soldiers there are (5 for two), given for the first turn alone, or set for a turn with
    /// nobody in it.
    /// </summary>
    [Theory]
    [InlineData("2 1", new int[0])]
    [InlineData("2 1", new[] { 5 })]
    [InlineData("1 1 1", new[] { 1 })]
    [InlineData("2 0 1", new[] { 2, 1 })]
    [InlineData("0 1|0|2", new[] { 1 })]
    public void Missing_counts_and_empty_stages_do_not_hold_up_the_mission(string waves, int[] counts)
    {
        Play(Waves(waves) + Counts(0, counts));
        Kill(3);
        Assert.Equal("won", Verdict());
    }

    /// <summary>
    /// The first kill clears wave 0. Wave 1 has no counts of its own, so the 1 of wave 0 applies
    /// and its first loss already brings turn 1.
    /// </summary>
    [Fact]
    public void A_wave_without_counts_goes_by_those_of_the_first()
    {
        Play(Waves("1|3 1") + Counts(0, 1));
        Kill(2);
        Assert.Equal((1, 1), Stage);
    }

    [Fact]
    public void One_who_is_let_out_before_his_turn_is_not_waited_for_again()
    {
        Play(Waves("2 1"));
        // Index 2 is the soldier of turn 1, who joins the two of turn 0 early. Dead before his
        // turn, he must not leave the mission waiting when that turn comes.
        Run.SendInNow(Run.map_enemies[2]);
        Until(() => Standing.Count == 3);

        Run.map_enemies[2].KillEnemy();
        Kill();
        Assert.Equal(((0, 0), 1), (Stage, Standing.Count));

        Kill();
        Assert.Equal("won", Verdict());
    }

    /// <summary>
    /// He who raises the alarm is the last of his wave, so his death would begin the next one. The
    /// mission must be finished within the call, before that can happen.
    /// </summary>
    [Fact]
    public void An_alarm_loses_a_stealth_mission_before_his_death_who_raised_it_begins_another_wave()
    {
        Play(Waves("1|1") + Objectives((STEALTH_FIRSTOBJETIVE, 0)));
        Run.PlayerDetected(Standing[0]);

        Assert.True(Run.IsMissionFinished);
        Assert.NotNull(Cutaway.Current);
        Assert.Equal("lost", Verdict());
    }

    /// <summary>
    /// Two of the five are ordinary and counted from the start. The three reinforcements join the
    /// total after the alarm, and the later turns and the second wave must not add them again.
    /// </summary>
    [Fact]
    public void Reinforcements_come_only_after_the_alarm_and_count_once()
    {
        Play(Squad(Soldier(0, 0), Soldier(0, 0, Reinforcement), Soldier(0, 1), Soldier(0, 2, Reinforcement),
            Soldier(1, 0, Reinforcement)) + Counts(0, 1, 1));
        Assert.Equal((1, 2), (Standing.Count, Run.total_enemigos_mision));

        Run.PlayerDetected();
        Assert.Equal("radio_reinforcements", Run.Hud.radio.words.Say);
        Kill();
        Assert.Equal(5, Run.total_enemigos_mision);

        Kill(4);
        Assert.Equal(5, Run.total_enemigos_mision);
        Assert.Equal("won", Verdict());
    }

    [Fact]
    public void A_boss_counts_once_and_his_fall_ends_the_mission_in_any_wave()
    {
        Play(Squad(Soldier(0, 0), Soldier(0, 0, Boss), Soldier(0, 0), Soldier(1, 0)) + Objectives((BOSS, 0)));
        // Going through the wave's enemies a second time must not count the boss again.
        Run.UpdateEnemiesAndCoversFromOleada();

        // The second to fall is the boss. A soldier still stands and wave 1 has not begun, but the
        // mission is won.
        Kill(2);

        Assert.Equal(1, Run.total_bosses_mision);
        Assert.Equal("won", Verdict());
    }

    [Fact]
    public void A_wave_is_not_over_before_its_boss_has_entered()
    {
        Play(Squad(Soldier(0, 0), Soldier(0, 1, Boss)) + Counts(0, 1) + Objectives((BOSS, 0)));
        Kill(2);
        Assert.Equal("won", Verdict());
    }

    /// <summary>
    /// Without the marker an empty wave is passed over at once. With it, five seconds go by and the
    /// wave is still 0.
    /// </summary>
    [Fact]
    public void A_marker_keeps_an_empty_wave_open_until_it_is_forced()
    {
        Play(Waves("0|1") + "<spawnables><spawnable><oleada>0</oleada></spawnable></spawnables>");
        Seconds(5);
        Assert.Equal(0, Stage.Wave);
    }

    /// <summary>
    /// With the soldier dead the boss is alone in the last wave. The player must not be moved on,
    /// and the mission is not over.
    /// </summary>
    [Fact]
    public void In_a_cleared_last_wave_the_player_stays_with_the_boss()
    {
        Play(Squad(Soldier(0, 0), Soldier(0, 0, Boss)) + Objectives((BOSS, 0)));
        Kill();
        Seconds(2);
        Assert.Equal((false, "First"), (Run.isfinalmision, Player.myspawnplayer.Name));
    }

    /// <summary>
    /// The first soldier belongs to wave 1 but enters in wave 0 and falls there. Wave 1 then has
    /// nobody left and must give way to wave 2.
    /// </summary>
    [Fact]
    public void A_soldier_who_fell_before_his_wave_is_not_waited_for()
    {
        Play(Squad(Soldier(1, 0, "<oleada_nacimiento>0</oleada_nacimiento>"), Soldier(0, 0), Soldier(2, 0)));
        Kill(3);
        Assert.Equal("won", Verdict());
    }

    [Fact]
    public void A_soldier_who_leaves_by_himself_is_not_waited_for()
    {
        Play(Squad(Soldier(0, 0), Soldier(0, 0, "<ForceHideOnTime>2</ForceHideOnTime>")));
        Kill();
        Assert.Equal("won", Verdict());
        // The one who left by himself is not credited as a kill.
        Assert.Equal(1, MissionTempData.enemiesDied);
    }

    [Fact]
    public void Machines_enter_at_their_turn_and_a_boss_among_them_counts_once()
    {
        Resources.AddText("KorvanePrefabs/drones/Wasp", "<object><dronController/></object>");
        static string Machine(string kind, string prefab, string more = "") => $"""
            <{kind}s><{kind} id="1">
              <prefab>{prefab}</prefab><oleada>0</oleada><turno>1</turno><grupoCobertura>0</grupoCobertura>{more}
              <IsInitialActivo>True</IsInitialActivo><IsLoopingWay>False</IsLoopingWay>
            </{kind}></{kind}s>
            """;
        Play(Waves("1 1") + Counts(0, 1) + Machine("Drone", "Wasp") + Machine("Mech", "Mech_walker", Boss));
        Seconds(1);
        Assert.False(Run.map_drones[0].IsActive());

        // The first of these kills brings turn 1, and with it the machines; the drone stood idle
        // until then.
        Kill(2);
        Until(Run.map_drones[0].IsActive);
        Run.map_drones[0].ApplyDamage(float.MaxValue, Vector3.Zero, Vector3.Zero);
        Assert.Equal((1, false), (Run.total_bosses_mision, Run.isfinalmision));

        // The parts are hit in the order 1, 2, 3, 4, 0, so part 0 comes last. The mech is the
        // boss, and its fall wins the mission.
        for (int part = 1; part <= 5; part++) Run.map_mechs[0].ApplyDamage(float.MaxValue, part % 5, Vector3.Zero, Vector3.Zero);
        Assert.Equal("won", Verdict());
    }

    /// <summary>
    /// No soldier belongs to wave 1; the custom enemy, the mutant and the spider make it up. The
    /// total of 4 is these three and the soldier of wave 0. The spider is killed last to show that
    /// it is waited for like the others.
    /// </summary>
    [Fact]
    public void A_custom_enemy_makes_a_wave_that_also_waits_for_its_spider_and_mutant()
    {
        Resources.AddText("KorvanePrefabs/Enemies/Post", "<object><CustomEnemy/></object>");
        Resources.AddText("KorvanePrefabs/Mutants/Brute", "<object><MutantController/></object>");
        Play(Waves("1") + """
            <custom_enemies><custom_enemy id="1">
              <prefab>Post</prefab><wave>1</wave><health>5</health>
            </custom_enemy></custom_enemies>
            <Mutants><Mutant id="2">
              <prefab>Brute</prefab><oleada>1</oleada><turno>0</turno><grupoCobertura>0</grupoCobertura>
              <IsInitialActivo>True</IsInitialActivo><IsLoopingWay>False</IsLoopingWay>
            </Mutant></Mutants>
            <spiders><spider id="3">
              <prefab>Spider_rust</prefab><oleada>1</oleada><turno>0</turno><isactivo>False</isactivo><spawn>Wall</spawn>
            </spider></spiders>
            """);
        Kill();
        var (post, mutant, spider) = (Run.map_custom_enemies[0], Run.map_mutants[0], Run.map_spiders[0]);
        Until(() => post.IsActive() && mutant.IsActive() && spider.IsActive());
        Assert.Equal((4, 4), (Run.total_enemigos_mision, spider.Transform.Position.X));

        post.Kill();
        mutant.ApplyDamage(float.MaxValue, 1, Vector3.Zero, null, Vector3.Zero);
        Seconds(1);
        Assert.False(Run.isfinalmision);
        spider.ApplyDamage(float.MaxValue, Vector3.Zero, Vector3.Zero);
        Assert.Equal("won", Verdict());
    }

    [Fact]
    public void A_soldier_who_leaves_is_neither_beaten_nor_awaited()
    {
        Play(Squad(Soldier(0, 0, "<ForceHideOnTime>1</ForceHideOnTime>"), Soldier(0, 0), Soldier(0, 0)));
        Until(() => Run.total_enemigos_mision == 2);
        // The overlay gets two frames to show the new number.
        Frames(2);
        Assert.Equal((0, "2"), (Run.EnemiesDiedCounter_enMisionActual, Scene.Find<FightOverlay>().progressText.Text));
    }

    /// <summary>
    /// Three seconds of pause must not use up the one second of delay. After it 0.9 seconds are too
    /// few and 1.5 are enough. Forcing once more in the last wave changes nothing.
    /// </summary>
    [Fact]
    public void A_forced_wave_counts_only_time_that_was_not_paused()
    {
        Play(Waves("1|1"));
        Run.isPaused = true;
        Run.StartRoutine(Run.ForzarSiguienteOleada(1));
        Seconds(3);
        Run.isPaused = false;
        Seconds(0.9f);
        Assert.Equal(0, Stage.Wave);

        Seconds(0.6f);
        Assert.Equal(1, Stage.Wave);

        Run.ForzarSiguienteOleada();
        Assert.Equal(1, Stage.Wave);
    }
}
