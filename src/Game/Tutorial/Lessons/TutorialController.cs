/*
 * Lays a lesson over a running mission and drives it with coroutines. OpenFor spawns the overlay
 * if the mission is due one; OnStarted collects the mission, player, HUD and controls, and only
 * then does ActivateTutorial start the coroutine for the saved step. Some lessons go on to the
 * next within the same overlay by way of ActivateTutorial, and others end by destroying it. Hold
 * pauses the mission under a mark of its own, by which OnDestroyed knows to release it if the
 * overlay goes early. OnFrame fades the overlay with the HUD and closes it when the mission ends
 * or the player dies.
 */
namespace Halvex.Game;

/// The lessons in the first missions. The saved step says which one runs; each stores the next when it is done.
/// This file: looking, firing, and the scope. A step has a second set of objects for screens that feel pressure.
public partial class TutorialController : Component
{
    public const string StepKey = "tutorialActivated";
    /// <summary>
    /// Lies beyond FirstSteps and matches no lesson in ActivateTutorial, so no overlay opens once
    /// it is stored.
    /// </summary>
    public const int AllDone = 999;

    const float CheckInterval = 0.1f;

    /// The step with which each mission's lesson begins, by the steps that belong to it.
    static readonly int[] FirstSteps = [0, 0, 0, 3, 3, 5, 5, 7];

    public int IDTut;
    public Group mastercanvas;

    public SceneObject tut0A_obj, tu0A_ani_normal;
    public SceneObject? tu0A_ani_3dTouch;
    public List<SceneObject> tut1_objs = [], tut1_hideonOK = [], tut1_ok = [];
    public List<SceneObject> tut1_objs_3dt = [], tut1_hideonOK_3dt = [], tut1_ok_3dt = [];
    public List<SceneObject> tut2_objs = [], tut2_hideonOK = [], tut2_ok = [];
    public List<SceneObject> tut2_objs_3DTouch = [], tut2_hideonOK_3DTouch = [], tut2_ok_3DTouch = [];
    public List<SceneObject> tut3_objs = [], tut3_hideonOK = [], tut3_ok = [];
    public List<SceneObject> tut3_objs_3DTouch = [], tut3_hideonOK_3DTouch = [], tut3_ok_3DTouch = [];
    public List<SceneObject> tut4_objs = [], tut4_hideonOK = [], tut4_ok = [];
    public List<SceneObject> tut4_objs_3DTouch = [], tut4_hideonOK_3DTouch = [], tut4_ok_3DTouch = [];
    public SceneObject tut2_remember;
    public Group tut2_remember_canvas;

    public SceneObject? tut2_PreTOUCHobj, tut2_pre_btnstart, tut2_pre_ok, fingerpressimage;
    public Image? touchfill_image;
    public Label? countdowntext;

    SceneController mission;
    PlayerControl player;
    GameControlsUI controls;
    InGameHUD hud;
    TouchiOS? touch;
    bool check_tut2_remember;

    static bool ByPressure => Korvane.ForceTouchActivated;

    float Pressure => controls.slider_forceTouch_image?.Fill ?? 0;

    /// Only in the mission that has what the saved step needs: a replay of the first teaches no scope.
    public static TutorialController? OpenFor(MissionConfigData header)
    {
        int step = SavedData.LoadInt(StepKey, 0);
        // Saved step 4 has 3 in FirstSteps, so a player who left between the two scope lessons
        // resumes in the mission whose idtutorial is 3. The range check comes first, as AllDone
        // would overrun the array.
        bool isDue = step >= 0 && step < FirstSteps.Length && FirstSteps[step] == header.idtutorial;
        return isDue && !header.IsMissionTournament ? Resources.Spawn<TutorialController>("KorvanePrefabs/Lessons") : null;
    }

    public void PressTut0A()
    {
        tut0A_obj.IsOn = false;
        Hold(false);
        (player.isShowingCanvasPlayer, player.forceNotShowingCanvasPlayer) = (true, false);
        GoOnWith(1);
    }

    /// The overlay covers the HUD's own pause button while it blocks.
    public void Pause() => Scene.Find<PauseMenu>(includeOff: true)?.PauseGame();

    public void CloseTutorial() => Object.Destroy();

    protected override void OnStarted()
    {
        mission = SceneController.instance;
        (player, hud, controls) = (mission.myplayercontrol, mission.Hud, mission.myplayercontrol.ControlsUI!);
        touch = Scene.Find<TouchiOS>();
        ActivateTutorial();
    }

    protected override void OnFrame()
    {
        if (mission.IsEnding || player.isDead)
        {
            CloseTutorial();
            return;
        }
        // A HUD at half alpha gives 0.5 here, and a cutaway or lanzarbalafinal gives 0 whatever
        // the HUD shows.
        mastercanvas.Alpha = hud.rootcanvasgroup.Alpha * (player.IsInCutaway || player.lanzarbalafinal ? 0 : 1);
        if (check_tut2_remember) tut2_remember_canvas.Alpha = hud.ControlsUICanvasGroup.Alpha;
    }

    protected override void OnDestroyed()
    {
        player.Live?.MustFireByHand = false;
        // Only a pause that a lesson set is lifted; one that something else set stays.
        if (mission.Live is { IsHeldByLesson: true }) Hold(false);
    }

    static void Show(List<SceneObject> plain, List<SceneObject> byPressure, bool isShown = true)
    {
        foreach (var shown in ByPressure ? byPressure : plain) shown.IsOn = isShown;
    }

    /// <summary>
    /// Tests first when the delay ends and then every 0.1 s, so with 1.1 a press must be held at
    /// about 1.1, 1.2 or 1.3 s to count. A death stays counted, so one during the delay is enough.
    /// </summary>
    static IEnumerator Check(float after, Func<bool> isGoalMet)
    {
        yield return Wait.Seconds(after);
        while (!isGoalMet()) yield return Wait.Seconds(CheckInterval);
        Praise();
    }

    static void Praise() => Sound.Play(Resources.Load<Clip>("Sounds/ui/confirm"));

    static void Mark(EnemyController soldier)
    {
        soldier.hasTargetMark = true;
        TargettingScreen.instance.Live?.CreateTargetting(soldier.Head);
    }

    void ActivateTutorial()
    {
        IDTut = SavedData.LoadInt(StepKey, 0);
        // Set anew at each step, since one overlay can run several: step 1 blocks, and step 2 must
        // not inherit that.
        mastercanvas.Blocks = IDTut is 0 or 1 or 5;
        var lesson = IDTut switch
        {
            0 => Introduce(),
            1 => TeachLooking(),
            2 => TeachFiring(),
            3 => TeachScope(),
            4 => TeachSniperShot(),
            5 => CheckUsePerk(),
            6 => checkShootGrenade(),
            7 => checkChangeCover(),
            _ => null,
        };
        if (lesson == null) CloseTutorial();
        else StartRoutine(lesson);
    }

    void GoOnWith(int step)
    {
        // Must be saved first, because ActivateTutorial reads the step back from the saved data.
        SavedData.SaveInt(StepKey, step);
        ActivateTutorial();
    }

    void Hold(bool isHeld) => mission.isPaused = mission.IsHeldByLesson = isHeld;

    // The mission is held, which frees the mouse for the button and keeps the guards asleep while the player reads.
    IEnumerator Introduce()
    {
        Log.Info("ForceTouch Activated:" + ByPressure);
        (tut0A_obj.IsOn, tu0A_ani_normal.IsOn) = (true, !ByPressure);
        tu0A_ani_3dTouch?.IsOn = ByPressure;
        Hold(true);
        // PressTut0A ends this by turning the object off. Until then each pass hides the canvas
        // and disables the fire button again, in case either has come back.
        while (tut0A_obj.IsOn)
        {
            player.forceNotShowingCanvasPlayer = true;
            player.hide_CanvasUIPlayer();
            controls.EnableFireBtn(false);
            yield return Wait.Seconds(CheckInterval);
        }
    }

    IEnumerator TeachLooking()
    {
        Show(tut1_objs, tut1_objs_3dt);
        Metricas.AddTutorialEvent("target_tutorial", 1);
        hud.ObjetivesPanelCanvasGroup.Alpha = 0;
        hud.ForceHideAllTxtBullets();
        controls.EnableBtnReload(false);
        controls.EnableFireBtn(false);
        if (ByPressure) SwitchPressure(false);
        player.MustFireByHand = true;
        // Take comes before the filter, so if the first soldier is dead only the second is marked,
        // and no third steps in.
        foreach (var soldier in mission.map_enemies_OleadaActual.Take(2).Where(soldier => !soldier.isDead)) Mark(soldier);

        // A sweep over a guard between two checks counts too.
        yield return Wait.Seconds(1.5f);
        yield return Wait.Until(() => player.hasTargetRed_enemy);
        Praise();
        Show(tut1_ok, tut1_ok_3dt);
        Show(tut1_hideonOK, tut1_hideonOK_3dt, isShown: false);
        Metricas.AddTutorialEvent("target_tutorial", 2);
        // Stored before the pause, so leaving during these two seconds does not repeat the lesson.
        SavedData.SaveInt(StepKey, 2);
        yield return Wait.Seconds(2);
        ActivateTutorial();
    }

    IEnumerator TeachFiring()
    {
        Metricas.AddTutorialEvent("move_screen_tutorial", 1);
        Metricas.AddTutorialEvent("move_screen_tutorial", 2);
        Metricas.AddTutorialEvent("shoot_tutorial", 1);
        // Repeated from TeachLooking, since a saved step of 2 starts here without it.
        hud.ObjetivesPanelCanvasGroup.Alpha = 0;
        hud.DisableForceHidetxtBullets();
        controls.EnableBtnReload(false);
        player.MustFireByHand = true;
        if (ByPressure) yield return PractisePressing();
        else controls.EnableFireBtn(true);

        Show(tut2_objs, tut2_objs_3DTouch);
        yield return Check(after: 1.1f, () => ByPressure ? Pressure >= 1 : mission.EnemiesDiedCounter_enOleadaActual >= 1);
        player.MustFireByHand = false;
        // From here on his reload key works as in every other mission.
        controls.EnableBtnReload(true);
        Show(tut2_ok, tut2_ok_3DTouch);
        Show(tut2_hideonOK, tut2_hideonOK_3DTouch, isShown: false);
        yield return Wait.Seconds(1);
        Metricas.AddTutorialEvent("shoot_tutorial", 2);
        SavedData.SaveInt(StepKey, 3);
        if (!ByPressure) yield return RemindOfDucking();
        yield return Fade(hud.ObjetivesPanelCanvasGroup, 1);
        CloseTutorial();
    }

    /// The reminder covers the objectives' place. It stays until he has ducked a few times of his own accord.
    IEnumerator RemindOfDucking()
    {
        const int DucksToKnow = 3;
        tut2_remember.IsOn = true;
        yield return Wait.Seconds(6);
        check_tut2_remember = true;
        // One duck is a change of istercerapersona to false and back to true. One that ends in a
        // reload or away from cover is passed over, without losing those counted before.
        for (int ducks = 0; ducks < DucksToKnow;)
        {
            yield return Wait.Until(() => !player.istercerapersona);
            yield return Wait.Until(() => player.istercerapersona);
            if (player is { is_reloading: false, IsAtHisCover: true }) ducks++;
        }
        // Must come before the fade, or OnFrame would go on overwriting the alpha that Fade
        // lowers.
        check_tut2_remember = false;
        yield return Fade(tut2_remember_canvas, 0);
    }

    static IEnumerator Fade(Group group, float alpha)
    {
        const float Seconds = 0.4f;
        // The exact comparison ends because MoveTowards stops at the target. From 0 to 1 takes 0.4
        // s, and from 0.5 to 1 half that.
        while (group.Alpha != alpha)
        {
            group.Alpha = Maths.MoveTowards(group.Alpha, alpha, Time.Delta / Seconds);
            yield return null;
        }
    }

    IEnumerator PractisePressing()
    {
        const float SecondsToHold = 3, Firm = 0.9f, Light = 0.8f;
        tut2_PreTOUCHobj?.IsOn = true;
        yield return Wait.Seconds(1.5f);
        SwitchPressure(true);
        touch?.DisableLimitePresion();
        // Time counts only at 0.9 or more, and easing off keeps what was gathered. Between 0.8 and
        // 0.9 the finger hint is gone but the count stands still.
        for (float held = 0; held < SecondsToHold; held += Pressure >= Firm ? Time.Delta : 0)
        {
            // Rounded up, so 2.8 s left reads 3 and 0.9 s reads 1; inside the loop it does not
            // reach 0.
            int left = Maths.CeilToInt(SecondsToHold - held);
            countdowntext?.Text = Pressure >= Firm ? $"{LoadLanguage.gettext("Keep pressing for")} {left}s" : "";
            touchfill_image?.Fill = Pressure;
            fingerpressimage?.IsOn = Pressure < Light;
            yield return null;
        }

        countdowntext?.Text = "";
        fingerpressimage?.IsOn = false;
        // If tut2_pre_ok is null, the right side is not run either, and Blocks is left as it was.
        tut2_pre_ok?.IsOn = mastercanvas.Blocks = true;
        tut2_pre_btnstart?.IsOn = true;
        yield return Wait.Seconds(1);
        tut2_PreTOUCHobj?.IsOn = false;
        touch?.EnableLimitePresion();
        mastercanvas.Blocks = false;
    }

    IEnumerator TeachScope()
    {
        Show(tut3_objs, tut3_objs_3DTouch);
        Metricas.AddTutorialEvent("sniper_tutorial", 1);
        yield return Check(after: 2.1f, () => !player.istercerapersona);
        Show(tut3_ok, tut3_ok_3DTouch);
        Show(tut3_hideonOK, tut3_hideonOK_3DTouch, isShown: false);
        yield return Wait.Seconds(1.5f);
        Metricas.AddTutorialEvent("sniper_tutorial", 2);
        GoOnWith(4);
    }

    IEnumerator TeachSniperShot()
    {
        Show(tut4_objs, tut4_objs_3DTouch);
        // Needs at least two soldiers and the second alive. The mark is only a hint, since the
        // goal below does not ask who died.
        if (mission.map_enemies_OleadaActual is [_, { isDead: false } second, ..]) Mark(second);
        Metricas.AddTutorialEvent("sniper_shoot_tutorial", 1);
        yield return Check(after: 2.1f, () => ByPressure ? Pressure >= 1 : mission.EnemiesDiedCounter_enMisionActual >= 1);
        Show(tut4_ok, tut4_ok_3DTouch);
        Show(tut4_hideonOK, tut4_hideonOK_3DTouch, isShown: false);
        yield return Wait.Seconds(1.5f);
        Metricas.AddTutorialEvent("sniper_shoot_tutorial", 2);
        // Step 5 belongs to another mission, so the overlay closes here and does not go on.
        SavedData.SaveInt(StepKey, 5);
        CloseTutorial();
    }

    void SwitchPressure(bool isOn)
    {
        controls.slider_forceTouch_obj?.IsOn = isOn;
        touch?.Enabled = isOn;
    }
}
