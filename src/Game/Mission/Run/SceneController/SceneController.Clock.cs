/*
 * Drives the fight's clocks from `OnFrame` and shows short texts and badges on the HUD. A text
 * panel is claimed by a flag that turns later messages away until its hide method clears it; the
 * central and upper ones let a message with priority through. The central text is counted down in
 * `OnFrame`, while the others hide by a timed call through `Reschedule`. `Pause` and `Resume` set
 * the time scale and the flag that stops most of `OnFrame`. `HideMessages` frees the panels
 * together, as a new setup needs.
 */
namespace Halvex.Game;

// What happens every frame, pauses, and the HUD's passing messages.
public partial class SceneController
{
    const float SpecularFadeRate = 5;
    const float KillStreakSeconds = 2;
    const float ReadableBrightness = 0.35f;

    /// The light of the player's last shot; it fades by itself.
    public float specularValue;
    public bool isshowingmensaje;
    public bool isshowingUppermensaje;
    public bool isshowingmensajeFrontAsssault;
    /// Only a triple kill holds its place against later badges.
    public bool isshowkillstreak;

    /// <summary>
    /// The last whole second written to the clock. The label is rewritten only when it changes:
    /// 12.9 and 12.1 both read 0:12. Starting at -1 makes the first count from zero up differ, so
    /// it gets written.
    /// </summary>
    int shownSecondsLeft = -1;
    float previousScaleTime = 1;
    float messageLeft;

    /// <summary>
    /// The message counts down ahead of the pause test, so its time runs on when a lesson keeps
    /// `isPaused` set after `Resume` has restored the time scale.
    /// </summary>
    protected override void OnFrame()
    {
        // A film hides the message, which is read after it.
        if (isshowingmensaje && !HudView.IsCutaway && (messageLeft -= Time.Delta) <= 0) hideMensajeCentral();
        if (isPaused) return;
        // Unscaled, so slow motion does not stretch it.
        endHeldFor -= Time.UnscaledDelta;
        FadeSpecular();
        // Play time stands still before the start, during the ending and at take-off. It is
        // advanced before `ShowTimeLeft`, which subtracts it from the limit.
        if (isplayingmision && !IsEnding && !IsTakingOff) MissionTempData.tiempojuego += Time.Delta;
        ShowTimeLeft();
        if (isPerkTimeActive) CheckPerkApplied();
        RunMatchClock();
    }

    protected override void OnAfterFrame()
    {
        // Has to follow the frame's other work, which would bring panels back, as `ShowTimeLeft`
        // does with its own.
        if (Korvane.HIDE_INTERFACE_GAMEPLAY) HideInterface();
    }

    /// For a panel that stops the clock over the fight, until it calls `Resume`. None opens over another.
    public void Pause()
    {
        // The pair below reads the old scale before zero is written, so `Resume` can return to
        // slow motion if that was running.
        isPaused = true;
        (previousScaleTime, Time.Scale) = (Time.Scale, 0);
    }

    public void Resume()
    {
        // The fight stays paused as long as a lesson holds it, though the time scale comes back
        // all the same.
        isPaused = IsHeldByLesson;
        Time.Scale = previousScaleTime;
    }

    public static string formatTime(float seconds)
    {
        // Fractions are cut off and negative times become zero: 125.9 gives 2:05 and -3 gives
        // 0:00. Hours are not split off, so 3600 reads 60:00.
        int whole = Math.Max((int)seconds, 0);
        return $"{whole / 60}:{whole % 60:00}";
    }

    /// On a black strip, where a pure red could not be read.
    public void UpdateMensajeCentral(string text, float seconds, Color color, bool hasPriority)
    {
        // Colours at 0.35 or above pass unchanged; a darker one is lightened and made opaque.
        if (color.Brightness() < ReadableBrightness) color = color.Lighter(ReadableBrightness).WithAlpha(1);
        UpdateMensajeCentral(text, seconds, color, Korvane._color(Korvane.enumcolores.negro), hasPriority);
    }

    public void UpdateMensajeCentral(string text, float seconds, Color color, Color background, bool hasPriority)
    {
        // A message that is turned away is lost, not queued. One with priority replaces the text
        // and starts its own time afresh.
        if (isshowingmensaje && !hasPriority) return;
        isshowingmensaje = true;
        if (Hud.panelCentralImage != null) Hud.panelCentralImage.Color = background;
        ShowMessage(Hud.PanelCentral, Hud.panelCentralText, text, color);
        messageLeft = seconds;
    }

    public void hideMensajeCentral()
    {
        Hud.PanelCentral.Alpha = 0;
        isshowingmensaje = false;
    }

    public void UpdateMensajeUpper(string text, float seconds, Color color, bool hasPriority)
    {
        if (isshowingUppermensaje && !hasPriority) return;
        isshowingUppermensaje = true;
        ShowMessage(Hud.PanelUpper, Hud.panelUpperText, text, color);
        Reschedule(nameof(hideMensajeUpper), seconds);
    }

    public void hideMensajeUpper()
    {
        Hud.PanelUpper.Alpha = 0;
        isshowingUppermensaje = false;
    }

    public void UpdateMensajeFrontAssault(string text, float seconds, Color color)
    {
        // There is no priority here: the first message stays until its time is up.
        if (isshowingmensajeFrontAsssault || Hud.panelFrontAssaultText == null || Korvane.HIDE_INTERFACE_GAMEPLAY) return;
        isshowingmensajeFrontAsssault = true;
        ShowMessage(Hud.PanelFrontAssault, Hud.panelFrontAssaultText, text, color);
        Reschedule(nameof(hideMensajeFrontAssault), seconds);
    }

    public void hideMensajeFrontAssault()
    {
        // `HideMessages` comes here at each setup, even with a HUD that has no such panel.
        if (Hud.PanelFrontAssault != null) Hud.PanelFrontAssault.Alpha = 0;
        isshowingmensajeFrontAsssault = false;
    }

    public void UpdateKillStreak(bool isHeadshot, bool isTriple, bool isDouble)
    {
        if (isshowkillstreak) return;
        // A double or a headshot leaves this false, so the next badge may replace it at once.
        isshowkillstreak = isTriple;
        Hud.PanelKillStreak.Alpha = 1;
        // Triple wins over double and double over headshot: a headshot that makes a double lights
        // only the double.
        if (isHeadshot || isTriple || isDouble) ShowBadges(isTriple, isDouble && !isTriple, !isDouble && !isTriple);
        Reschedule(nameof(hideKillStreak), KillStreakSeconds);
    }

    public void hideKillStreak()
    {
        Hud.PanelKillStreak.Alpha = 0;
        isshowkillstreak = false;
        ShowBadges(false, false, false);
    }

    public void UpdateCamSplit(int index, Vector3 position) => SplitScreen(index)?.UpdateCam(position);

    public void UpdateCamSplitLookUp(int index, Vector3 position) => SplitScreen(index)?.UpdateLookCam(position);

    /// `number` tells the second view from the third; only the index chooses the panel.
    public void UpdateSplitScreen(int number, int index, bool isOn)
    {
        if (isOn) SplitScreen(index)?.Activar();
        else SplitScreen(index)?.Desactivar();
    }

    /// <summary>
    /// An index outside the list, negative ones included, gives null, and the callers then do
    /// nothing.
    /// </summary>
    SplitCamController? SplitScreen(int index) => splitscreens.ElementAtOrDefault(index).Live;

    /// The music grows with the share of the enemies that are beaten.
    void CheckIntensidadMusic()
    {
        // Without enemies 0/0 gives NaN, which the next line turns away. Otherwise 7 of 20 beaten
        // is 0.35 and picks loop 2, and 13 of 20 is 0.65 and picks loop 3.
        float beaten = (float)EnemiesDiedCounter_enMisionActual / total_enemigos_mision;
        if (myaudiocontroller == null || float.IsNaN(beaten)) return;
        myaudiocontroller.ChangeMusicLoop(beaten >= 0.6f ? 3 : beaten >= 0.3f ? 2 : 1, 1);
    }

    void FadeSpecular()
    {
        foreach (var material in replaceMaterialsSpecular)
        {
            specularValue = Maths.Lerp(specularValue, 0, Time.Delta * SpecularFadeRate);
            material.SetFloat("_SpecRange", specularValue);
        }
    }

    void ShowTimeLeft()
    {
        bool isCounting = MissionTempData.objetive_isCounterTimeActivo && isplayingmision;
        float left = MissionTempData.tiempoObjetivo - MissionTempData.tiempojuego;
        // The panel goes as soon as the time is used up, even while the counter is still active.
        Hud.PanelTiempoCanvasGroup.Alpha = isCounting && left > 0 ? 1 : 0;
        if (!isCounting || (int)left == shownSecondsLeft) return;

        shownSecondsLeft = (int)left;
        Hud.TimeText.Text = formatTime(left);
    }

    static void ShowMessage(Group panel, Label label, string text, Color color)
    {
        label.Text = text;
        label.Color = color;
        panel.Alpha = 1;
    }

    void ShowBadges(bool triple, bool @double, bool headshot)
    {
        Hud.KillStreak_Triple.IsOn = triple;
        Hud.KillStreak_Double.IsOn = @double;
        Hud.KillStreak_HeadShot.IsOn = headshot;
    }

    void Reschedule(string call, float seconds)
    {
        // Without the cancel, the timer of an earlier message would hide the new one too soon.
        CancelInvoke(call);
        Invoke(call, seconds);
    }

    public void HideMessages()
    {
        hideMensajeCentral();
        hideMensajeUpper();
        hideMensajeFrontAssault();
        hideKillStreak();
    }

    void HideInterface()
    {
        ReadOnlySpan<Group?> groups =
        [
            Hud.ObjetivesPanelCanvasGroup, Hud.PerkCardsCanvasGroup, Hud.ProgresoPanelCanvasGroup, Hud.bulletsCounterCanvasGroup,
            Hud.PanelPerksCanvasGroup, Hud.PanelSkillsCanvasGroup, Hud.PanelTiempoCanvasGroup, Hud.PanelLifeCanvasGroup,
            Hud.PanelbtnpauseCanvasGroup, Hud.PanelArrowMasterCanvasGroup, Hud.ControlsUICanvasGroup,
        ];
        // Hides by alpha alone and leaves the panels switched on; a HUD may lack some of them,
        // hence the null test.
        foreach (var group in groups)
            if (group != null) group.Alpha = 0;
    }
}
