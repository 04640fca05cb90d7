/*
 * Judges objectives against the run and saves the ones that were won. IsObjectiveAccomplished
 * takes one snapshot of the counters, has Describe write progress and label, and then turns the
 * verdict of Judge into the objective's flags. Count supplies the number for the display, the
 * verdict and the forecast of a shot, which keeps them in step. The forecast in
 * CheckObjectiveBeforeShoot has conditions of its own, so a changed rule has to be considered
 * there too. A kind without an arm in these switches stays open, with count 0 and an empty label.
 */
using static Halvex.Game.MissionObjetiveTypes;

namespace Halvex.Game;

/// The rules of every kind of objective, and the saved results.
public static class ObjetivesManager
{
    /// <summary>
    /// Open changes neither flag of the objective, so it is judged again at the next call.
    /// </summary>
    enum Verdict { Open, Accomplished, Failed }

    /// <summary>
    /// This kind is measured by the scene's total of enemies and not by Value, so it needs no
    /// target.
    /// </summary>
    public static MissionObjetive CreateDefaultObjetive() => new() { ObjType = ENEMIES_KILLED };

    /// <summary>
    /// Mission m1 with index 0 gives m1_obj_0, or m1_obj_pro_0 in hard mode. The index is the place
    /// in the mission's list, so reordering the objectives would hand saved stars to others. Index
    /// 0 is also what SecondaryMissionUtils reads to see whether a mission is beaten.
    /// </summary>
    public static string ResultKey(string mission, int index, bool ishardmode = false) =>
        ishardmode ? $"{mission}_obj_pro_{index}" : $"{mission}_obj_{index}";

    public static void LoadObjectivesData(string mission, List<MissionObjetive> objectives, bool ishardmode)
    {
        // Each flag is overwritten, so an objective without a saved 1 loses one left from an
        // earlier load.
        for (int i = 0; i < objectives.Count; i++)
            objectives[i].AccomplishedAlready = SavedData.LoadInt(ResultKey(mission, i, ishardmode), 0) == 1;
    }

    public static void SaveObjectives(string mission, List<MissionObjetive> objectives, bool ishardmode)
    {
        // Only successes are written, so a worse run later takes no star away.
        for (int i = 0; i < objectives.Count; i++)
            if (objectives[i].Accomplished) SavedData.SaveInt(ResultKey(mission, i, ishardmode), 1);
    }

    /// Judges the objective by the run so far and writes its progress, its label and, when it is decided, the verdict.
    public static void IsObjectiveAccomplished(MissionObjetive objetive, SceneController scene)
    {
        // One snapshot serves both steps, so the label and the verdict rest on the same counters.
        var run = MissionTempData.CopyData();
        // Comes before the verdict, so that an objective decided now keeps the numbers that
        // decided it.
        Describe(objetive, scene, run);

        var verdict = Judge(objetive, scene, run);
        if (verdict == Verdict.Accomplished) objetive.Accomplished = true;
        if (verdict == Verdict.Failed) objetive.Failed = true;
    }

    /// Writes the objective's progress and label without judging it.
    public static void Describe(MissionObjetive objetive, SceneController scene, MissionStats run)
    {
        int count = Count(objetive.ObjType, scene, run);
        objetive.ActualValue = Progress(objetive, scene, count);
        objetive.LabelStatus = Label(objetive, scene, run, count);
    }

    /// A decided objective keeps its numbers, but its words follow the language. Once detected, the player stays so.
    public static void Translate(MissionObjetive decided, SceneController scene)
    {
        // The mood can be asked for again without the run's counters, so the label is simply
        // rebuilt.
        if (decided.ObjType is STEALTH or STEALTH_FIRSTOBJETIVE) decided.LabelStatus = MoodLabel(scene);
    }

    /// Whether a shot that leaves the counters as in `data` would win the objective, and so deserves the final-shot camera.
    public static bool CheckObjectiveBeforeShoot(MissionObjetive objetive, SceneController scene, MissionStats data)
    {
        float target = objetive.Value;
        int count = Count(objetive.ObjType, scene, data);
        // The caller must already have added the shot's kills to the copy: with 9 of 10 enemies
        // down, a shot that kills one has to arrive here as 10.
        bool killsTheLast = data.enemiesDied >= scene.total_enemigos_mision;
        // Limits such as bullets or time count only together with the last kill, because they are
        // not won before the end. Health, stealth, the wave and the blackboard are read from the
        // live scene, so changes to the copy do not affect them. In PRECISSION, 0 hits of 0 shots
        // give NaN, which fails the comparison.
        return objetive.ObjType switch
        {
            ENEMIES_KILLED => killsTheLast,
            CIVS_KILLED or CIVS_KILLED_REQUIRED or DONT_BREAK_ANYTHING or BULLETS or SHOOTS => killsTheLast && count <= target,
            NUM_CLIPS_MAX => killsTheLast && count < target,
            TIME => killsTheLast && data.tiempojuego <= target,
            HEALTH => killsTheLast && count >= Maths.RoundToInt(target * 100),
            STEALTH or STEALTH_FIRSTOBJETIVE => killsTheLast && !scene.HasBeenDetected,
            PLATFORMS_DESTROYED => count > target,
            DESTROY_TURRETS => data.Destroyed(ObjetoData.TipoObjeto.torreta) >= target,
            BOSS => scene.total_bosses_mision >= 1 && data.bossesDied >= scene.total_bosses_mision,
            ENEMIES_KILLED_HACK => count >= (int)target,
            SURVIVE_TIME => data.tiempojuego >= target,
            PRECISSION => killsTheLast && (float)data.disparos_Certeros / data.num_disparos >= target,
            BLACKBOARD_CONDITION => killsTheLast && ConditionOf(objetive).Eval(),
            HEADSHOTS or SCORE or PIERCING_BULLET or DESTROY_JEEPS or DESTROY_MOVING_JEEPS or SHOT_GRENADES
                or ENEMIES_KILLED_PERCLIP or ENEMIESDIED_FRONTASSAULT or ENEMIESDIED_FROMEXPLOSION
                or FINISH_ON_OLEADA => count >= target,
            _ => false,
        };
    }

    /// The counter that a kind compares with its target; 0 for the kinds that count nothing.
    static int Count(MissionObjetiveTypes kind, SceneController scene, MissionStats run) => kind switch
    {
        ENEMIES_KILLED or ENEMIES_KILLED_HACK or STEALTH_FIRSTOBJETIVE or ENEMIESDIED_WHENPLAYERDIES => run.enemiesDied,
        CIVS_KILLED or CIVS_KILLED_REQUIRED => run.civilesDied,
        // What the player reads is what he is judged by.
        HEALTH => Maths.CeilToInt(scene.PlayerHealthShare * 100),
        PLATFORMS_DESTROYED => run.Destroyed(ObjetoData.TipoObjeto.andamio),
        HEADSHOTS => run.headshots,
        SCORE => run.Score,
        DONT_BREAK_ANYTHING => run.objetosDestrozados.Count,
        BULLETS or SHOOTS => run.num_disparos,
        PIERCING_BULLET => run.num_maxmuertosUnaBala,
        DESTROY_TURRETS => run.num_torretas_destrozadas,
        DESTROY_JEEPS => run.num_jeepDestrozadosTotal,
        DESTROY_MOVING_JEEPS => run.num_jeepDestrozadosEnMovimiento,
        PRECISSION => Math.Clamp(Percent(run.disparos_Certeros, run.num_disparos), 0, 100),
        SHOT_GRENADES => run.num_granadas_enemigas_acertadas,
        ENEMIES_KILLED_PERCLIP => run.num_muertos_por_cargador,
        NUM_CLIPS_MAX => run.num_clips_consumed,
        ENEMIESDIED_FRONTASSAULT => run.num_muertos_duranteFrontAssault,
        ENEMIESDIED_FROMEXPLOSION => run.num_totalmuertosExplosion,
        FINISH_ON_OLEADA => scene.id_oleada_actual,
        _ => 0,
    };

    /// <summary>
    /// Most arms go through one of two helpers: Reach for goals that are won on the way, Keep for
    /// limits that must hold to the end. Arms that call Decide with failed false stay open when
    /// they are missed.
    /// </summary>
    static Verdict Judge(MissionObjetive objetive, SceneController scene, MissionStats run)
    {
        float target = objetive.Value;
        int count = Count(objetive.ObjType, scene, run);
        bool isOver = scene.isfinalmision;
        // Compares references, so the objective must be the very instance that the scene holds as
        // its main one.
        bool isLostByDeath = scene.HasPlayerFallen && objetive == scene.MainObjective;
        // A fallen player can no longer win the main objective: it stays open until the mission is
        // over and then fails. The kind that is won by kills up to his death is exempt and goes on
        // to its own arm.
        if (isLostByDeath && objetive.ObjType != ENEMIESDIED_WHENPLAYERDIES) return Decide(accomplished: false, failed: isOver);

        // True from the start in a mission without enemies.
        bool allAreDead = run.enemiesDied >= scene.total_enemigos_mision;

        // Health is compared in whole percent: a target of 0.5 asks for 50, and a share of 0.496
        // is rounded up to 50 and passes. A blackboard objective has only its monitors checked
        // during play, which can fail it but not win it; the full condition is evaluated once the
        // mission is over.
        return objetive.ObjType switch
        {
            ENEMIES_KILLED => Decide(allAreDead, failed: false),
            ENEMIES_KILLED_HACK => Decide(count >= (int)target, failed: false),
            ENEMIES_KILLED_PERCLIP => Decide(count >= target, failed: false),
            HEALTH => Decide(isOver && count >= Maths.RoundToInt(target * 100), failed: false),

            CIVS_KILLED or CIVS_KILLED_REQUIRED or DONT_BREAK_ANYTHING or BULLETS or SHOOTS or NUM_CLIPS_MAX =>
                Keep(count <= target),
            TIME => Keep(run.tiempojuego < target),
            STEALTH => Keep(!scene.HasBeenDetected),
            STEALTH_FIRSTOBJETIVE => allAreDead && !scene.HasBeenDetected ? Verdict.Accomplished : Keep(!scene.HasBeenDetected),

            PLATFORMS_DESTROYED => Reach(count >= 1),
            BOSS => Reach(scene.AreBossesBeaten),
            SURVIVE_TIME => Reach(run.tiempojuego >= target),
            PRECISSION => Reach(isOver && count / 100f >= target),
            ENEMIESDIED_WHENPLAYERDIES => Reach(isOver && count >= (int)target),
            HEADSHOTS or SCORE or PIERCING_BULLET or DESTROY_TURRETS or DESTROY_JEEPS or DESTROY_MOVING_JEEPS or SHOT_GRENADES
                or ENEMIESDIED_FRONTASSAULT or ENEMIESDIED_FROMEXPLOSION or FINISH_ON_OLEADA => Reach(count >= target),

            BLACKBOARD_CONDITION when isOver => Reach(isOver && ConditionOf(objetive).Eval()),
            BLACKBOARD_CONDITION => Keep(ConditionOf(objetive).CheckMonitor()),
            _ => Verdict.Open,
        };

        // Won as soon as it is reached, lost when the mission's last evaluation comes without it.
        Verdict Reach(bool reached) => Decide(reached, failed: scene.hasVerdict);

        // Lost as soon as it is broken, won when it holds to the end.
        Verdict Keep(bool holds) => Decide(holds && isOver, failed: !holds || isOver);

        // Success is tested first, and Keep depends on it: at the end it passes true for both when
        // the limit has held, and that must come out as accomplished.
        static Verdict Decide(bool accomplished, bool failed) =>
            accomplished ? Verdict.Accomplished : failed ? Verdict.Failed : Verdict.Open;
    }

    /// <summary>
    /// Health is stored as the share itself, not as the percentage in count. Kinds that are not
    /// listed keep the value they had.
    /// </summary>
    static float Progress(MissionObjetive objetive, SceneController scene, int count) => objetive.ObjType switch
    {
        HEALTH => scene.PlayerHealthShare,
        ENEMIES_KILLED or CIVS_KILLED or PLATFORMS_DESTROYED or HEADSHOTS or SCORE or BULLETS or DESTROY_TURRETS or DESTROY_JEEPS
            or ENEMIESDIED_FRONTASSAULT or ENEMIESDIED_FROMEXPLOSION or CIVS_KILLED_REQUIRED or STEALTH_FIRSTOBJETIVE => count,
        _ => objetive.ActualValue,
    };

    /// <summary>
    /// With a target of 20 bullets and 18 fired the label says 2 left, and from 20 on it is empty.
    /// Surviving 60 seconds shows 18s after 42.3, as the rest is rounded up, and stops at 0. A
    /// blackboard objective shows a count only when its condition is a single one that wants a
    /// number of things.
    /// </summary>
    static string Label(MissionObjetive objetive, SceneController scene, MissionStats run, int count)
    {
        float target = objetive.Value;
        return objetive.ObjType switch
        {
            ENEMIES_KILLED => $"({LoadLanguage.Percent(Percent(count, Math.Max(scene.total_enemigos_mision, 1)))})",
            HEALTH => $" ({LoadLanguage.Percent(count)})",
            BULLETS when count < target => $" ({Maths.CeilToInt(target - count)} {LoadLanguage.gettext("left")})",
            STEALTH or STEALTH_FIRSTOBJETIVE => MoodLabel(scene),
            SURVIVE_TIME => $" ({Math.Max(0, Maths.CeilToInt(target - run.tiempojuego))}s)",
            PRECISSION => $" ({LoadLanguage.Percent(count)} {run.disparos_Certeros}/{run.num_disparos})",
            PLATFORMS_DESTROYED or HEADSHOTS or SCORE or DESTROY_TURRETS or DESTROY_JEEPS or ENEMIES_KILLED_HACK
                or DESTROY_MOVING_JEEPS or SHOOTS or SHOT_GRENADES or ENEMIES_KILLED_PERCLIP or NUM_CLIPS_MAX
                or ENEMIESDIED_FRONTASSAULT or ENEMIESDIED_FROMEXPLOSION
                or ENEMIESDIED_WHENPLAYERDIES => $" ({count}/{(int)target})",
            BLACKBOARD_CONDITION when ConditionOf(objetive) is BlackboardObjetive.Condition { IsCount: true } wanted =>
                $" ({wanted.Reached}/{wanted.DataInt})",
            _ => "",
        };
    }

    /// <summary>
    /// The name of the mood value serves as the key of its text, so renaming one breaks the lookup.
    /// </summary>
    static string MoodLabel(SceneController scene) => $" ({LoadLanguage.gettext(scene.Mood.ToString())})";

    /// Rounded up.
    public static int Percent(int part, int whole) => whole > 0 ? (part * 100 + whole - 1) / whole : 0;

    /// <summary>
    /// The cast throws when an objective has the blackboard kind but is not a BlackboardObjetive,
    /// so the two must be set together.
    /// </summary>
    static BlackboardObjetive.ObjCondition ConditionOf(MissionObjetive objetive) => ((BlackboardObjetive)objetive).condition;
}
