/*
 * Turns a press on a row into a changed setting and redraws the whole panel from the current
 * values. The handlers write the setting first, then end in Changed, directly or through Report,
 * which also logs the choice. Changed marks the panel as unsaved and calls Refresh, so a row shows
 * what is read back, not what was pressed. OnEnabled fills the panel, and OnDisabled saves once if
 * anything changed.
 */
namespace Halvex.Game;

/// The settings that the options screen and the pause screen both offer.
public class SettingsPanel : Component
{
    /// <summary>
    /// Indexed by GameOptions.Graphics, so the order must follow its constants: 0 high, 1 medium, 2
    /// low. The length also decides where ChangeGraphics wraps, 2 going back to 0.
    /// </summary>
    static readonly string[] graphicsTexts = ["GRAPHICS: HIGH", "GRAPHICS: MEDIUM", "GRAPHICS: LOW"];

    public Button graphicstouchtext, fpstouchtext, fullscreentext, languagetext, musictext, soundfxtext;
    public Button invertcontrols_text, invertYAxis_text, automaticfiretext;

    /// A device that feels pressure has one more switch, in the place of a hint.
    public Button forcetouchtext;
    public SceneObject hint;
    public Slider sensibilidad;
    public Label sensibilidad_text;

    bool hasChanges;

    public void ChangeGraphics()
    {
        GameOptions.Graphics = (GameOptions.Graphics + 1) % graphicsTexts.Length;
        Report("LevelGraphics", GameOptions.Graphics.ToString());
    }

    public void ChangeFPS()
    {
        // Runs 30, 60, 120 and back to 30. A stored rate outside these reads as
        // Korvane.DefaultFrameRate.
        GameOptions.FrameRate = GameOptions.FrameRate == 120 ? 30 : GameOptions.FrameRate * 2;
        Report("Levelfps", GameOptions.FrameRate.ToString());
    }

    public void changeLanguage()
    {
        LoadLanguage.change_language();
        // Texts and popups elsewhere in the scene are told here; the panel's own rows follow
        // through Report.
        foreach (LocalizableText text in Scene.FindAll<LocalizableText>()) text.CheckText();
        foreach (MenuPopup popup in Scene.FindAll<MenuPopup>()) popup.Refresh();
        Report("Language", LoadLanguage.language);
    }

    public void ChangeFullScreen()
    {
        GameOptions.FullScreen = !GameOptions.FullScreen;
        Changed();
    }

    public void changeMusic() => SwitchAudio("music");

    public void ChangeSounds() => SwitchAudio("soundfx");

    public void OnSliderChanged()
    {
        // The setter rounds to hundredths, 1.237 becoming 1.24, and applies the value to aiming at
        // once; saveAllDataLocal waits for OnDisabled.
        GameOptions.Sensitivity = sensibilidad.Value;
        Changed();
    }

    public void ChangeInvertControls()
    {
        Korvane.InvertControls = !Korvane.InvertControls;
        foreach (customUIPosition element in Scene.FindAll<customUIPosition>()) element.UpdatePositions();
        Changed();
    }

    public void ChangeYAxis()
    {
        Korvane.InvertYAxis = !Korvane.InvertYAxis;
        Changed();
    }

    public void Switch_ActiveForceTouch()
    {
        Korvane.ForceTouchActivated = !Korvane.ForceTouchActivated;
        Scene.Find<GameControlsUI>()?.UpdateControls();
        Report("ForceTouch", Korvane.ForceTouchActivated.ToString());
    }

    /// No device that the game runs on has this switch.
    public void Switch_HapticFeedback()
    {
        Korvane.HapticFeedback = !Korvane.HapticFeedback;
        Report("HapticFeedback", Korvane.HapticFeedback.ToString());
    }

    public void ChangeAutomaticFire()
    {
        Controls.AutomaticFire = !Controls.AutomaticFire;
        Changed();
    }

    protected override void OnEnabled()
    {
        (sensibilidad.Max, sensibilidad.Value) = (GameOptions.MostSensitive, GameOptions.Sensitivity);
        Refresh();
    }

    /// Closing the panel is the save point of everything that was changed on it.
    protected override void OnDisabled()
    {
        if (!hasChanges) return;
        hasChanges = false;
        SavedData.saveAllDataLocal();
    }

    void SwitchAudio(string key)
    {
        // A key never stored counts as on, so the first press stores false. Refresh must read with
        // the same default, or the row would disagree.
        SavedData.SaveBool(key, !SavedData.LoadBool(key, true));
        checkMusic.CheckAudio();
        Changed();
    }

    void Report(string option, string value)
    {
        Metricas.AddOptionsChange(option, value);
        Changed();
    }

    void Changed()
    {
        hasChanges = true;
        Refresh();
    }

    void Refresh()
    {
        // Medium sets isLow and high clears it; low leaves the filter as it is. Without a live
        // SceneController nothing is set.
        if (GameOptions.Graphics != GameOptions.LowGraphics)
            SceneController.instance.Live?.mymegafilter.Live?.isLow = GameOptions.Graphics > 0;
        Show(graphicstouchtext, LoadLanguage.gettext(graphicsTexts[GameOptions.Graphics]));
        Show(fpstouchtext, LoadLanguage.Format("NAME_AND_VALUE", "FPS", GameOptions.FrameRate));
        Show(languagetext, LoadLanguage.gettext("LANGUAGE: ENGLISH"));
        // The two-argument Show colours what follows the first colon: in MUSIC: ON the colour tag
        // goes in at index 6. A text with no colon would be coloured from its start.
        Show(musictext, LoadLanguage.gettext(SavedData.LoadBool("music", true) ? "MUSIC: ON" : "MUSIC: OFF"));
        Show(soundfxtext, LoadLanguage.gettext(SavedData.LoadBool("soundfx", true) ? "SOUNDS FX: ON" : "SOUNDS FX: OFF"));
        Show(fullscreentext, "FULL SCREEN", GameOptions.FullScreen);
        Show(invertcontrols_text, "INVERT CONTROLS", Korvane.InvertControls);
        Show(invertYAxis_text, "INVERT Y AXIS", Korvane.InvertYAxis);
        Show(automaticfiretext, "AUTOMATIC FIRE", Controls.AutomaticFire);
        Show(forcetouchtext, LoadLanguage.gettext(Korvane.ForceTouchActivated ? "FORCE TOUCH: ON" : "FORCE TOUCH: OFF"));
        forcetouchtext.Object.IsOn = Korvane.ForceTouchAvailable;
        hint.IsOn = !Korvane.ForceTouchAvailable;
        // Shows the clamped factor, not the stored number: a stored 0.04 appears as 0.1, which is
        // what aiming uses.
        sensibilidad_text.Text = string.Format(LoadLanguage.Culture, " x{0:F1}", Korvane.factor_sensibilidad_touch);
    }

    static void Show(Button row, string key, bool isOn) =>
        Show(row, LoadLanguage.Format("NAME_AND_VALUE", LoadLanguage.gettext(key), LoadLanguage.gettext(isOn ? "YES" : "NO")));

    /// What stands after the colon is the value, and a value is brighter than its label.
    static void Show(Button row, string setting) =>
        row.Text = setting.Insert(setting.IndexOfAny([':', '：']) + 1, "<color=dorado>");
}
