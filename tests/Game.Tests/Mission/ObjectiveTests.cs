/*
 * Checks how objectives are judged, in two ways. The tables use a controller from Idle that never
 * runs, write the counters of MissionTempData through Set and ask ObjetivesManager directly. The
 * other tests play a real mission and read Run.objetives or the labels on the screen.
 * MissionTempData is static and shared by both, so Idle resets it first, and Set has to come after
 * Idle.
 */
using static Halvex.Game.MissionObjetiveTypes;

namespace Halvex.Tests;

public class ObjectiveTests : MissionTest
{
    const string Pending = "open", Won = "won", Lost = "lost";

    /// A controller that never starts, with seven enemies and nothing else.
    static SceneController Idle()
    {
        // Switched off before the controller is added, so that it doesn't start and build a
        // mission of its own.
        var scene = new SceneObject("Idle") { IsOn = false }.Add<SceneController>();
        scene.total_enemigos_mision = 7;
        MissionTempData.resetValues();
        return scene;
    }

    /// <summary>
    /// Takes pairs such as "disparos_Certeros=6 num_disparos=9" and writes each to the static field
    /// of that name, converted to the field's type. A misspelt name finds no field and makes the
    /// test fail with an exception.
    /// </summary>
    static void Set(string counters)
    {
        foreach (string[] pair in Values.Words(counters).Select(setting => setting.Split('=')))
        {
            var field = typeof(MissionTempData).GetField(pair[0]);
            field.SetValue(null, Values.Parse(field.FieldType, pair[1]));
        }
    }

    /// <summary>
    /// Each row gives the verdict during play, the verdict at the end and the label during play.
    /// Limits differ at their edge: TIME 120 is lost at exactly 120, while BULLETS 10 survives the
    /// tenth shot and CIVS_KILLED 1 allows one. Shares are rounded for display, 3 of 7 being 43%
    /// and 6 of 9 being 67%, and the 19.5 s left of 30 read as 20s. A value of 2.9 asks for 2
    /// kills. ENEMIES_KILLED and ENEMIES_KILLED_PERCLIP stay open even at the end if they are not
    /// met.
    /// </summary>
    [Theory]
    [InlineData(ENEMIES_KILLED, 0, "enemiesDied=3", Pending, Pending, "(43%)")]
    [InlineData(ENEMIES_KILLED, 0, "enemiesDied=7", Won, Won, "(100%)")]
    [InlineData(CIVS_KILLED, 1, "civilesDied=1", Pending, Won, "")]
    [InlineData(CIVS_KILLED, 1, "civilesDied=2", Lost, Lost, "")]
    [InlineData(TIME, 120, "tiempojuego=119.9", Pending, Won, "")]
    [InlineData(TIME, 120, "tiempojuego=120", Lost, Lost, "")]
    [InlineData(HEADSHOTS, 3, "headshots=2", Pending, Lost, " (2/3)")]
    [InlineData(SCORE, 200, "puntosEnemigosEliminados=150 puntosObjetosDestrozados=25 headshots=1", Won, Won, " (200/200)")]
    [InlineData(BULLETS, 10, "num_disparos=7", Pending, Won, " (3 left)")]
    [InlineData(BULLETS, 10, "num_disparos=10", Pending, Won, "")]
    [InlineData(SHOOTS, 10, "num_disparos=11", Lost, Lost, " (11/10)")]
    [InlineData(SURVIVE_TIME, 30, "tiempojuego=10.5", Pending, Lost, " (20s)")]
    [InlineData(PRECISSION, 0.6f, "disparos_Certeros=6 num_disparos=10", Pending, Won, " (60% 6/10)")]
    [InlineData(PRECISSION, 0.7f, "disparos_Certeros=6 num_disparos=9", Pending, Lost, " (67% 6/9)")]
    [InlineData(PRECISSION, 0.1f, "", Pending, Lost, " (0% 0/0)")]
    [InlineData(ENEMIES_KILLED_PERCLIP, 4, "num_muertos_por_cargador=3", Pending, Pending, " (3/4)")]
    [InlineData(NUM_CLIPS_MAX, 2, "num_clips_consumed=2", Pending, Won, " (2/2)")]
    [InlineData(STEALTH_FIRSTOBJETIVE, 0, "enemiesDied=7", Won, Won, " (all quiet)")]
    [InlineData(ENEMIESDIED_WHENPLAYERDIES, 2.9f, "enemiesDied=2", Pending, Won, " (2/2)")]
    [InlineData(BOSS, 0, "", Pending, Lost, "")]
    public void Verdicts_in_play_and_at_the_end(
        MissionObjetiveTypes kind, float value, string counters, string inPlay, string atEnd, string label)
    {
        var scene = Idle();
        Set(counters);

        (string Verdict, string Label) Judge()
        {
            // A new objective for each judgement, so the one at the end can't inherit a decision
            // from the one in play.
            var objective = new MissionObjetive { ObjType = kind, Value = value };
            ObjetivesManager.IsObjectiveAccomplished(objective, scene);
            return (objective.Accomplished ? Won : objective.Failed ? Lost : Pending, objective.LabelStatus);
        }

        Assert.Equal((inPlay, label), Judge());
        // The same counters are judged again with the mission over. What is merely kept so far
        // turns into a win, and what is still missing into a loss.
        scene.isfinalmision = scene.hasVerdict = true;
        Assert.Equal(atEnd, Judge().Verdict);
    }

    [Theory]
    [InlineData(ENEMIES_KILLED)]
    [InlineData(TIME)]
    [InlineData(BULLETS)]
    [InlineData(STEALTH)]
    [InlineData(NUM_CLIPS_MAX)]
    [InlineData(DONT_BREAK_ANYTHING)]
    [InlineData(CIVS_KILLED_REQUIRED)]
    public void Only_the_shot_that_kills_the_last_enemy_is_a_final_shot(MissionObjetiveTypes kind)
    {
        var scene = Idle();
        var objective = new MissionObjetive { ObjType = kind, Value = 10 };
        // Idle has seven enemies. With six dead the answer is no for each of these kinds, also for
        // those that don't count kills, and with seven it is yes.
        Assert.False(ObjetivesManager.CheckObjectiveBeforeShoot(objective, scene, new MissionStats { enemiesDied = 6 }));
        Assert.True(ObjetivesManager.CheckObjectiveBeforeShoot(objective, scene, new MissionStats { enemiesDied = 7 }));
    }

    [Fact]
    public void Destroyed_scenery_scores_and_decides_its_objectives()
    {
        Play(Waves("1") + Objectives((ENEMIES_KILLED, 0), (PLATFORMS_DESTROYED, 1), (DONT_BREAK_ANYTHING, 1)));
        MissionTempData.AddDestroyedObject(new(ObjetoData.TipoObjeto.jarron));
        MissionTempData.AddDestroyedObject(new(ObjetoData.TipoObjeto.andamio));
        // A running mission doesn't judge its objectives at the moment a counter changes, so the
        // test gives it time for the next check.
        Seconds(1.5f);
        Assert.Equal((true, true), (Run.objetives[1].Accomplished, Run.objetives[2].Failed));
        Assert.Equal(115, MissionTempData.CopyData().Score);
    }

    [Theory]
    [InlineData(SCORE, 1)]
    [InlineData(HEADSHOTS, 0)]
    public void A_kill_shows_its_points_only_where_a_star_asks_for_a_score(MissionObjetiveTypes kind, int labels)
    {
        // A value of 9000 is out of reach for one kill, so the second objective is still open when
        // the label appears.
        Play(Waves("2") + Objectives((ENEMIES_KILLED, 0), (kind, 9000)));
        Kill();
        var shown = Scene.FindAll<CanvasPuntos>();
        Assert.Equal(Enumerable.Repeat("+150", labels), shown.Select(label => label.number.Text));
    }

    [Fact]
    public void Points_of_kills_side_by_side_stand_one_over_the_other()
    {
        // All four stand at the same post, so their labels would cover each other. The fourth is
        // left alive to keep the mission running.
        Play(Waves("4") + Objectives((ENEMIES_KILLED, 0), (SCORE, 9000)));
        Kill(3);
        var heights = Scene.FindAll<CanvasPuntos>().Select(label => label.Center.Y).Order().ToList();
        Assert.Equal(3, heights.Count);
        Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 30, 60));
    }

    /// <summary>
    /// The share is rounded to whole percent before it is compared with 0.5: 0.496 reads as 50 and
    /// is enough, 0.489 reads as 49 and is not.
    /// </summary>
    [Theory]
    [InlineData(0.496f, true)]
    [InlineData(0.489f, false)]
    public void Health_is_judged_by_the_number_that_the_player_reads(float share, bool isKept)
    {
        Play(Waves("1") + Objectives((ENEMIES_KILLED, 0), (HEALTH, 0.5f)));
        Player.actual_life = share * Player.initial_life;
        Kill();
        Assert.Equal(Won, Verdict());
        Assert.Equal(isKept, Run.objetives[1].Accomplished);
    }

    [Fact]
    public void Whoever_is_seen_just_before_the_last_guard_falls_has_not_stayed_unseen()
    {
        Play(Waves("1") + Objectives((ENEMIES_KILLED, 0), (STEALTH, 0)));
        // No time passes between the detection and the kill that ends the mission, so the verdict
        // itself has to take the detection into account.
        Run.PlayerDetected();
        Kill();
        Assert.Equal(Won, Verdict());
        Assert.False(Run.objetives[1].Accomplished);
    }

    [Fact]
    public void A_lost_objective_follows_the_language_and_keeps_its_count()
    {
        Play(Waves("1") + Objectives((ENEMIES_KILLED, 0), (STEALTH, 0), (SHOOTS, 0)));
        Run.PlayerDetected();
        MissionTempData.num_disparos = 1;
        Seconds(1.5f);
        // The objective was lost at the first shot, so its row stays at 1/0 despite the second.
        // The change of language must still reach the text of the lost stealth objective.
        MissionTempData.num_disparos = 2;
        LoadLanguage.change_language_to("de");
        Seconds(1.5f);
        Assert.Equal(["0\u00A0%", "entdeckt", "1/0"], Run.Hud.ObjetivesPanel.Objetives.Select(row => row.progressText.Text));
    }

    [Fact]
    public void Kills_with_one_clip_count_before_it_is_empty()
    {
        Play(Waves("3") + Objectives((ENEMIES_KILLED, 0), (ENEMIES_KILLED_PERCLIP, 2)));
        // The third soldier stays alive, so the objective has to be met in play and not by the
        // judgement at the end.
        Kill(2);
        Seconds(1.5f);
        Assert.True(Run.objetives[1].Accomplished);
    }

    /// A jeep blows up a moment after its crew, and a bullet that has felled the last guard flies on.
    [Fact]
    public void What_the_last_shot_brings_about_a_moment_later_still_counts()
    {
        Play(Waves("1") + Objectives((ENEMIES_KILLED, 0), (DESTROY_JEEPS, 1), (DESTROY_TURRETS, 1)));
        Kill();
        Seconds(0.5f);
        // The last soldier is dead but the verdict is still to come. What happens in between
        // counts for the stars, and the turret objective, for which nothing has happened, is lost
        // at the end.
        MissionTempData.num_jeepDestrozadosTotal++;
        Assert.Equal(Won, Verdict());
        Assert.Equal((true, true), (Run.objetives[1].Accomplished, Run.objetives[2].Failed));
    }

    [Fact]
    public void A_monitor_fails_its_objective_at_once_and_for_good()
    {
        // The monitor flag sets this condition apart: breaking it once decides the whole
        // objective, while the door condition may stay unmet until later.
        const string NoCivilianHurt =
            "<condition type='0' is_monitor='True'><name>civilians_killed</name><value>0</value></condition>";
        const string DoorIsOpen = "<condition type='0'><name>door</name><data>2</data><value>True</value></condition>";
        static string Objective(int op, string conditions) =>
            $"<Objetivo><title>Mission</title><CheckerId>25</CheckerId>"
            + $"<condition type='1' op='{op}'>{conditions}</condition></Objetivo>";

        // The main objective asks for the door alone. The second one joins the door with the
        // monitor.
        Play(Waves("1") + $"<Objetivos>{Objective(1, DoorIsOpen)}{Objective(0, DoorIsOpen + NoCivilianHurt)}</Objetivos>");
        Seconds(1.5f);
        Assert.DoesNotContain(Run.objetives, objective => objective.IsDecided);

        // The door is still shut, so the failure checked below can come only from the monitor.
        Run.HasMatadoCivil(null);
        Seconds(1.5f);
        Assert.True(Run.objetives[1].Failed);

        // Now both conditions would hold if they were judged afresh. The main objective is won by
        // the door, but the second has to stay lost.
        Run.Blackboard.SetData("civilians_killed", new BB_Int(0));
        Run.Blackboard.SetData("door", new BB_Bool(true));
        Kill();
        Assert.Equal(Won, Verdict());
        Assert.False(Run.objetives[1].Accomplished);
    }
}
