/*
 * Turns the player's state into what is on screen. Cutscenes and cutaways only set flags such as
 * franjas_activas and isShowingCanvasPlayer; check_UI then switches the move buttons and, through
 * updatePanel3DPlayer, eases each panel towards the state that the flags ask for. It has to run
 * repeatedly for the fades to progress. The clip counter, the crosshair and the central messages
 * are instead updated by direct calls when something happens.
 */
namespace Halvex.Game;

// What the HUD shows of him, and when it shows at all.
public partial class PlayerControl
{
    /// An enemy's grenade this near offers him the covers beside his own.
    const float GrenadeAlarmDistance = 3;

    /// <summary>
    /// These three stay null until FindHud has run, and after it if the scene has none, so check
    /// before use.
    /// </summary>
    public InGameHUD? Hud;
    public MirillaController? AimUI;
    public GameControlsUI? ControlsUI;

    /// The cinema bars.
    public bool franjas_activas;
    public bool show_skipintro;
    public bool isShowingCanvasPlayer = true;
    /// <summary>
    /// While set, show_CanvasUIPlayer has no effect and the controls fade out even if
    /// isShowingCanvasPlayer is true. A show requested meanwhile is not remembered.
    /// </summary>
    public bool forceNotShowingCanvasPlayer;
    public bool ForceNotShownUIPlayer;

    /// Another camera shows something else: he waits behind his cover, and nothing hurts him.
    public bool IsInCutaway { get; private set; }

    /// <summary>
    /// nextSpawnFront also raises the bars for a run on which he may not shoot, and that does not
    /// count as a cutscene.
    /// </summary>
    bool IsInCutscene => franjas_activas && !isMovingBetweenSpawns;

    bool IsWaitingForStart => isPlayingIntro && isFinishPlayingIntro;

    void FindHud()
    {
        Hud = Scene.Find<InGameHUD>();
        AimUI = Scene.Find<MirillaController>(includeOff: true);
        ControlsUI = Scene.Find<GameControlsUI>(includeOff: true);
        Hud?.SetPlayerControl(this);
        ControlsUI?.UpdateControls();
    }

    public void show_CanvasUIPlayer() => isShowingCanvasPlayer |= !forceNotShowingCanvasPlayer;

    public void hide_CanvasUIPlayer()
    {
        isShowingCanvasPlayer = false;
        // Hidden at once rather than faded. The flag has to be cleared as well, or the next
        // updatePanel3DPlayer would fade the controls in again.
        Hud?.ControlsUICanvasGroup.Alpha = 0;
        Hud?.ControlsUICanvasGroup.Reacts = false;
    }

    public void StartCutscene(float time)
    {
        franjas_activas = true;
        hide_CanvasUIPlayer();
        After(time, EndCutscene);
    }

    public void BeginCutaway()
    {
        IsInCutaway = franjas_activas = true;
        end_disparar();
        if (!myspawnplayer.forceStandUp) Action_Francotirador_No_Zoom();
        hide_CanvasUIPlayer();
    }

    public void EndCutaway()
    {
        IsInCutaway = false;
        EndCutscene();
    }

    public void EndCutscene()
    {
        franjas_activas = false;
        show_CanvasUIPlayer();
    }

    void check_UI()
    {
        // On the run he has already got away from it, and would be sent back.
        if (mygrenadecontroller == null && !IsRunningToCover && GrenadeNearby() is { } grenade)
        {
            // A grenade only adds offers and withdraws none. Writing the field instead of the
            // property leaves showChangeCoverMessage as it is, so the announcement below can still
            // appear.
            canMovingToLeftSpawn |= IsSaferFrom(grenade, myspawnplayer.nextSpawnPlayerLeft);
            canMovingToRightSpawn |= IsSaferFrom(grenade, myspawnplayer.nextSpawnPlayerRight);
        }
        if (scope_activated) showChangeCoverMessage = false;
        if (Hud == null || ControlsUI == null) return;

        // Offer is true only when a button goes from hidden to shown, so the message comes once
        // for each appearance. The right button is joined with |= because || would skip its update
        // whenever the left one had just appeared.
        bool isNewOffer = Offer(ControlsUI.btn_moveLeft, canMovingToLeftSpawn && !scope_activated && !IsStruggling);
        isNewOffer |= Offer(ControlsUI.btn_moveRight, canMovingToRightSpawn && !scope_activated && !IsStruggling);
        Offer(ControlsUI.btn_moveFwd, canMovingToFwdSpawn && !IsStruggling);
        Offer(ControlsUI.btn_moveBack, canMovingToBackSpawn && !IsStruggling);
        if (isNewOffer && showChangeCoverMessage)
            Announce("CHANGE COVER!", 3, Korvane.enumcolores.negro, Korvane.enumcolores.azul, hasPriority: true);
        updatePanel3DPlayer();
    }

    GrenadeController? GrenadeNearby()
    {
        if (myscenecontroller == null) return null;

        // The first grenade within range is returned, which need not be the nearest.
        foreach (var grenade in myscenecontroller.grenadesActivas)
        {
            if (grenade != null && Vector3.Distance(grenade.Transform.Position, Transform.Position) < GrenadeAlarmDistance)
                return grenade;
        }
        return null;
    }

    /// It may have rolled to the neighbouring cover, and he would run right into it.
    bool IsSaferFrom(GrenadeController grenade, SpawnPlayerValues? cover) => cover != null
        && Vector3.Distance(grenade.Transform.Position, cover.Transform.Position)
            > Vector3.Distance(grenade.Transform.Position, Transform.Position);

    /// Shows or hides a move button, and tells whether it has just appeared.
    static bool Offer(Entity? button, bool isOffered)
    {
        if (button == null || button.Object.IsOn == isOffered) return false;
        button.Object.IsOn = isOffered;
        return isOffered;
    }

    void updatePanel3DPlayer()
    {
        Hud!.UpdateLifeBar(Maths.Clamp01(actual_life / initial_life));
        Fade(Hud.bulletsCounterCanvasGroup, CanFight, 5.5f);
        Fade(Hud.PerkCardsCanvasGroup, CanFight, 5.5f);
        // PlayFinalCutscene sets this bar to full at once, and lanzarbalafinal keeps it there.
        Fade(Hud.franja_downCanvasGroup, (franjas_activas && !IsWaitingForStart) || lanzarbalafinal, 5);

        bool canSkip = show_skipintro && !isFinishPlayingIntro;
        Fade(ControlsUI!.fastintro_canvasgroup, canSkip, 5);
        ControlsUI.fastintro_canvasgroup?.Reacts = canSkip;

        bool hasControls = isShowingCanvasPlayer && !forceNotShowingCanvasPlayer;
        Fade(Hud.ControlsUICanvasGroup, hasControls, 6);
        Hud.ControlsUICanvasGroup.Reacts = hasControls;
    }

    static void Fade(Group? group, bool isShown, float rate)
    {
        if (group == null) return;

        float goal = isShown ? 1 : 0;
        // Each call covers a share of the remaining distance: at rate 5 and 0.02 seconds a tenth,
        // so 0 goes to 0.1, then 0.19. That alone would only approach the goal, hence the snap
        // within 0.01. Unscaled time keeps the pace in slow motion.
        group.Alpha = MathF.Abs(goal - group.Alpha) < 0.01f ? goal : Maths.Lerp(group.Alpha, goal, rate * Time.UnscaledDelta);
    }

    void ShowClip()
    {
        if (CurrentWeapon == null) return;

        int size = CurrentWeapon.CalculateClipSize();
        Hud?.UpdateBulletsInfo(CurrentWeapon.CurrentClip, size);
        ControlsUI?.UpdateShowHideReload(size >= 1 && !IsClipFull && !is_reloading);
    }

    void ShowShotOnCrosshair(bool hasHit)
    {
        if (AimUI == null || lanzarbalafinal) return;

        // LastHitPoint must already hold this shot's hit, since the mark is placed by projecting
        // it to the screen.
        Vector3 onScreen = AimCamera.WorldToScreen(LastHitPoint);
        AimUI.Shoot(onScreen.X, onScreen.Y, hasHit);
        if (!hasfrancotirador && !is_reloading) AimUI.ActivarMirilla();
        AimUI.UpdateRadius(CurrentWeapon.CurrentDispersion);
    }

    /// <summary>
    /// The key is looked up through LoadLanguage, so pass a text key and not a translated sentence.
    /// Without a live scene controller nothing is shown.
    /// </summary>
    public void Announce(string key, float seconds, Korvane.enumcolores text, Korvane.enumcolores background, bool hasPriority) =>
        myscenecontroller.Live?.UpdateMensajeCentral(
            LoadLanguage.gettext(key), seconds, Korvane._color(text), Korvane._color(background), hasPriority);
}
