/*
 * Holds the screen down with one simulated press and then changes only its force, to see how force
 * alone fires, aims and ducks. StartOnPressureScreen switches the controls and presses; PressFor
 * sets a force and lets time run, so the press lasts until a test releases it.
 */
namespace Halvex.Tests;

public class PressureTests : RangeTest
{
    void StartOnPressureScreen(string weapon)
    {
        Device.HasTouchPressure = true;
        StartWith(weapon);
        var pressure = Scene.Find<TouchiOS>()!;
        Assert.False(pressure.Enabled || Korvane.ForceTouchActivated);

        Scene.Find<DesktopControls>()!.Enabled = false;
        pressure.Enabled = Korvane.ForceTouchActivated = true;
        Seconds(1.1f);
        Input.MoveMouse(Screen.Size / 2);
        Input.Press(Key.MouseLeft);
    }

    static void PressFor(float seconds, float pressure)
    {
        Input.TouchPressure = pressure;
        Seconds(seconds);
    }

    [Fact]
    public void A_rifle_fires_only_while_the_press_is_hard()
    {
        StartOnPressureScreen("Kesu");

        // A force of exactly 2 gives no shot and 2.1 does, so the limit itself still counts as
        // light.
        PressFor(1, pressure: 2);
        Assert.Equal(0, Shots);

        PressFor(1, pressure: 2.1f);
        Assert.True(Shots > 2);

        PressFor(1, pressure: 1);
        Assert.True(Player.istercerapersona);
    }

    [Fact]
    public void A_light_press_raises_the_sniper_a_hard_one_fires_and_he_ducks_a_while_after_the_last()
    {
        StartOnPressureScreen("Lintu");

        PressFor(1, pressure: 1);
        Assert.Equal((true, 0), (Player.scope_activated, Shots));

        PressFor(0.2f, pressure: 3.5f);
        Assert.Equal(1, Shots);

        Input.Release(Key.MouseLeft);
        // Ducking is timed from the release, with the shot already up to 0.2 seconds old.
        Assert.Equal(1.4f, Until(() => Player.istercerapersona), 0.1f);
    }
}
