/*
 * Drives the options panel in a running hub by clicks and key taps, then compares the game's own
 * state with what was chosen. The constructor enters the hub and opens the options, so each test
 * starts with the panel open. Results are read from SavedData, Korvane and the widgets, and one
 * test relaunches the game to see whether the choices were kept.
 */
namespace Halvex.Tests;

public class OptionsTests : MenuTest
{
    static OptionsMenu Options => Scene.Find<OptionsMenu>()!;

    static SettingsPanel Panel => Scene.Find<SettingsPanel>()!;

    public OptionsTests()
    {
        Startup.Enter(MenuRoutes.Hub, null);
        Seconds(1.2f);
        Bar.OpenOptions();
        Seconds(0.4f);
    }

    public override void Dispose()
    {
        (Screen.Quality, Screen.IsFullScreen) = (2, false);
        base.Dispose();
    }

    [Fact]
    public void Options_take_effect_at_once_and_survive_being_killed()
    {
        // Each press moves a setting one step, so the graphics control is named twice to reach
        // quality 0.
        Press(Panel.fpstouchtext, Panel.graphicstouchtext, Panel.graphicstouchtext, Panel.fullscreentext, Panel.languagetext);
        Press(Panel.musictext, Panel.invertYAxis_text, Panel.sensibilidad);
        var chosen = (120, 0, true, "es", false, true, 1.5f);
        Assert.Equal(chosen, InForce());
        Assert.StartsWith("MÚSICA", Panel.musictext.Text);

        Tap(Key.Escape);
        // Screen is put back to quality 2 and windowed by hand after the relaunch, so the last
        // comparison holds only if entering the hub applies the saved choices again.
        Relaunch();
        (Screen.Quality, Screen.IsFullScreen) = (2, false);
        Startup.Enter(MenuRoutes.Hub, null);
        Seconds(0.2f);
        Bar.OpenOptions();
        Assert.Equal(chosen, InForce());
    }

    [Fact]
    public void Firing_by_pressure_can_be_given_up_where_the_screen_feels_it()
    {
        Assert.False(Panel.forcetouchtext.IsReachable);
        Device.HasTouchPressure = Korvane.ForceTouchActivated = true;
        // Pressure support was switched on while the panel was already open, so the panel is
        // closed and shown again before its control is pressed.
        Options.HideOptions();
        Options.ShowOptions();
        Seconds(0.4f);
        Press(Panel.forcetouchtext);

        Assert.Equal((false, false), (Korvane.ForceTouchActivated, Options.noForceTouch.IsOn));
    }

    /// <summary>
    /// The stored and the used value may differ: 0.05 is saved as it is but used as 0.1, the lower
    /// limit. 0.125 becomes 0.12 in both places, not 0.13.
    /// </summary>
    [Theory]
    [InlineData(0.05f, 0.05f, 0.1f)]
    [InlineData(0.125f, 0.12f, 0.12f)]
    public void Sensitivity_is_stored_to_the_hundredth_and_used_within_limits(float slid, float stored, float used)
    {
        Panel.sensibilidad.Value = slid;
        Panel.OnSliderChanged();
        Assert.Equal((stored, used), (SavedData.LoadFloat("sensitivity"), Korvane.factor_sensibilidad_touch));
    }

    [Fact]
    public void Escape_closes_one_layer_at_a_time_and_leaves_nothing_on_the_back_stack()
    {
        Options.OpenCredits();
        Seconds(0.4f);
        Tap(Key.Escape);
        Assert.Equal((false, true), (Options.creditsobj.IsOn, Options.IsOpen));
        Options.OpenStorageOptions();
        Seconds(0.4f);
        Tap(Key.Escape);
        Assert.Equal((null, true), (Scene.Find<CloudMenuUI>(), Options.IsOpen));
        Tap(Key.Escape);
        // The third Escape must be used up by the options themselves. If it went further, the exit
        // dialog would be open here.
        Assert.False(Options.IsOpen || Bar.CanHandleBack() || AppExitManager.instance.ModalDialog!.IsOpen);
    }

    [Fact]
    public void Cheats_are_for_developers_only() => Assert.Null(Scene.Find<OptionsCheats>());

    /// <summary>
    /// The third case is the subtle one: a failed sign-in leaves the box off, yet the earlier
    /// "use_gpg" stays true.
    /// </summary>
    [Theory]
    [InlineData(Answers.Well, false, true)]
    [InlineData(Answers.Badly, false, false)]
    [InlineData(Answers.Badly, true, true)]
    public void The_sign_in_box_shows_the_answer_and_a_failure_changes_nothing_for_the_next_start(
        Answers answers, bool signedInBefore, bool signsInNextTime)
    {
        SavedData.SaveBool("use_gpg", signedInBefore);
        Account.Service.Answers = answers;
        Toggle box = Scene.Find<OptionsSocialGooglePlay>()!.box;
        Press(box);
        Seconds(1);
        Assert.Equal(
            (answers == Answers.Well, signsInNextTime, true), (box.IsOn, SavedData.LoadBool("use_gpg"), box.Usable));
    }

    [Fact]
    public void Whoever_signs_out_sees_that_the_cloud_is_off()
    {
        Toggle box = Scene.Find<OptionsSocialGooglePlay>()!.box;
        foreach (bool isOn in (bool[])[true, false])
        {
            Press(box);
            Seconds(5);
            Assert.Equal((isOn, !isOn), (Options.CloudStatusActive.IsOn, Options.CloudStatusInactive.IsOn));
        }
    }

    /// <summary>
    /// Reads the settings where the game uses them, not from the panel's labels. Music counts as on
    /// while nothing is saved.
    /// </summary>
    static (int, int, bool, string, bool, bool, float) InForce() => (Time.TargetFrameRate, Screen.Quality, Screen.IsFullScreen,
        LoadLanguage.language, SavedData.LoadBool("music", true), Korvane.InvertYAxis, Korvane.factor_sensibilidad_touch);

    static void Press(params Widget[] controls)
    {
        foreach (Widget control in controls)
        {
            Ui.Click(control);
            Frames(3);
        }
    }
}
