/*
 * Switches the mission's buttons on and off, and uses the fill of the fire button as a clock for
 * reloads and for the pause between shots. UpdateControls picks the layout from
 * Korvane.ForceTouchActivated, and changes of a button's state mostly end in Switch. The reload
 * button also obeys isforceHideReload, which outranks requests to show it. Reload and ShowCadency
 * start routines that write the fill, and EndReload cuts them short.
 */
namespace Halvex.Game;

/// The on-screen controls of a mission. There are two layouts: buttons, and a gauge for screens that feel pressure.
/// The links of the second stay empty on a desktop.
public class GameControlsUI : Component
{
    public Button btn_disparar, btn_reload, btn_apuntar;
    public Image btn_disparar_image, btn_reload_image, btn_apuntar_image;
    public Button? btn_apuntar_mini, btn_reload_forcetouch;
    public Image? btn_apuntar_image_mini, btn_reload_image_forcetouch;
    public Button btn_moveLeft, btn_moveRight, btn_moveFwd, btn_moveBack;
    public SceneObject slider_zoom_obj;
    public Button btn_fastintro;
    public Group fastintro_canvasgroup;
    public SceneObject panelperks;

    public SceneObject? slider_forceTouch_obj;
    public Image? slider_forceTouch_image, slider_forceTouch_linezoom;
    public Label? slider_forceTouch_text1;

    public Button quickaction;
    public Image quickaction_filled, quickaction_DecisionFloat, quickaction_arrow_image;
    public Transform quickaction_arrow;
    public Transform[] quickaction_arrow_refs = [];
    public Label quickaction_porce_text;

    /// <summary>
    /// While set, the reload button stays off in both layouts and Allows refuses Control.Reload.
    /// </summary>
    bool isforceHideReload;

    public bool Hf_enabled { get; set; }

    /// The pressure layout fires without the button.
    bool IsFireOn => btn_disparar.Enabled || Korvane.ForceTouchActivated;

    /// <summary>
    /// Null without a mission's configuration, and then the comparisons with drone and sniper both
    /// fail.
    /// </summary>
    static MissionConfigData.list_modes_player? PlayerMode => MLoadMission.missionconfigData?.mode_player;

    /// Whether a control is switched on; its key and its mouse button go by this too.
    public bool Allows(Control control) => control switch
    {
        Control.Fire => IsFireOn,
        Control.Aim => btn_apuntar.Enabled,
        Control.Reload => IsFireOn && !isforceHideReload,
        _ => true,
    };

    public void UpdateControls()
    {
        bool byPressure = Korvane.ForceTouchActivated;
        EnableFireBtn(!byPressure);
        EnableAimBtn(!byPressure && PlayerMode != MissionConfigData.list_modes_player.drone);
        slider_forceTouch_obj?.IsOn = byPressure;
        Hf_enabled = Korvane.HapticFeedback;
    }

    public void EnableAimBtn(bool enabled)
    {
        Switch(btn_apuntar, btn_apuntar_image, enabled);
        Switch(btn_apuntar_mini, btn_apuntar_image_mini, enabled);
    }

    /// <summary>
    /// The ordinary reload button follows the fire button. The one of the pressure layout is
    /// touched only to hide it; UpdateShowHideReload is what brings it up.
    /// </summary>
    public void EnableFireBtn(bool enabled)
    {
        Switch(btn_disparar, btn_disparar_image, enabled);
        Switch(btn_reload, btn_reload_image, enabled && !isforceHideReload);
        if (isforceHideReload) Switch(btn_reload_forcetouch, btn_reload_image_forcetouch, false);
    }

    /// <summary>
    /// Allows obeys this at once, but the buttons keep their state until EnableFireBtn or
    /// UpdateShowHideReload next runs.
    /// </summary>
    public void EnableBtnReload(bool enabled) => isforceHideReload = !enabled;

    public void EnableZoomSlider(bool enabled)
    {
        slider_zoom_obj.IsOn = enabled;
        // For a trailer the slider stays switched on but transparent; its group is added the first
        // time if it has none.
        if (Korvane.MODE_TRAILER) (slider_zoom_obj.Get<Group>() ?? slider_zoom_obj.Add<Group>()).Alpha = 0;
    }

    public void UpdateShowHideReload(bool isshow)
    {
        bool shown = isshow && !isforceHideReload;
        if (Korvane.ForceTouchActivated) Switch(btn_reload_forcetouch, btn_reload_image_forcetouch, shown);
        else Switch(btn_reload, btn_reload_image, shown);
    }

    /// <summary>
    /// Unlike UpdateShowHideReload(false), this turns to the ordinary button when the pressure one
    /// is missing or already off.
    /// </summary>
    public void Hide_ReloadButton()
    {
        if (Korvane.ForceTouchActivated && btn_reload_forcetouch is { Enabled: true })
            Switch(btn_reload_forcetouch, btn_reload_image_forcetouch, false);
        else Switch(btn_reload, btn_reload_image, false);
    }

    public void Reload(float reloadTime) => StartRoutine(ShowReload(reloadTime));

    public void EndReload()
    {
        // Stopping the routines also cuts ShowReload off before its last line, so the aim button
        // has to be released here. It gets Enabled and not true, because it may have been switched
        // off during the reload.
        StopAllRoutines();
        (btn_disparar_image.Fill, btn_apuntar.Usable) = (1, btn_apuntar.Enabled);
    }

    public void ShowCadency(float cadencyTime) => StartRoutine(Refill(cadencyTime, hidesReload: false));

    public void UpdateForceTouchControl(float fillamount)
    {
        bool zooms = PlayerMode == MissionConfigData.list_modes_player.sniper;
        slider_forceTouch_image?.Fill = fillamount;
        slider_forceTouch_text1?.Text = zooms ? LoadLanguage.gettext("Zoom") : "";
        slider_forceTouch_linezoom?.Enabled = zooms;
    }

    public void OnDamageFeedback() => Vibrate("Damage Feedback");

    public void TriggerLightFeedback() => Vibrate("TriggerLightFeedback");

    public void TriggerMediumFeedback() => Vibrate("TriggerMediumFeedback");

    public void TriggerHeavyFeedback() => Vibrate("TriggerHardFeedback");

    public void TriggerSuccessFeedback() => Vibrate("TriggerSuccessFeedback");

    protected override void OnCreated()
    {
        EnableAimBtn(false);
        Hf_enabled = Korvane.HapticFeedback;
    }

    /// <summary>
    /// Aiming is blocked until the refill ends. The reload button stays hidden afterwards, until a
    /// caller shows it again.
    /// </summary>
    IEnumerator ShowReload(float seconds)
    {
        btn_apuntar.Usable = false;
        yield return Refill(seconds, hidesReload: true);
        btn_apuntar.Usable = btn_apuntar.Enabled;
    }

    /// <summary>
    /// Time is taken off before the first drawing: with 2 seconds and frames of 0.5, the fill reads
    /// 0.25, 0.5, 0.75 and 1. A long last frame can push it past 1, which the line after the loop
    /// corrects. With zero seconds the loop is skipped, and so is the division.
    /// </summary>
    IEnumerator Refill(float seconds, bool hidesReload)
    {
        for (float left = seconds; left > 0;)
        {
            left -= Time.Delta;
            btn_disparar_image.Fill = 1 - left / seconds;
            // Repeated in each frame, so that a call that shows the button during the reload does
            // not last.
            if (hidesReload) UpdateShowHideReload(false);
            yield return null;
        }
        btn_disparar_image.Fill = 1;
    }

    /// A desktop has nothing that vibrates, so the request goes no further than the log.
    void Vibrate(string request)
    {
        if (Hf_enabled) Log.Info(request);
    }

    /// <summary>
    /// Accepts null because the links of the pressure layout may be empty.
    /// </summary>
    static void Switch(Button? button, Image? image, bool isOn)
    {
        button?.Enabled = isOn;
        button?.Usable = isOn;
        image?.Enabled = isOn;
    }
}
