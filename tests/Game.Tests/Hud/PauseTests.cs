/*
 * Plays short missions and checks what stops them: the pause menu and the panel that opens when
 * the bullets run out. The tests act through key taps or direct calls to PauseGame, then read Run,
 * Time.Scale and the panels. Tap and RunDry both end with a short wait, so a panel has time to
 * react before the next step.
 */
namespace Halvex.Tests;

public class PauseTests : MissionTest
{
    static PauseMenu Pause => Scene.Find<PauseMenu>()!;

    static PauseNoMoreBullets NoBullets => Run.Hud.pausenomorebullets;

    [Fact]
    public void Escape_holds_the_mission_and_frees_the_mouse_and_a_second_call_cannot_freeze_it()
    {
        Play(Waves("1"));
        Tap(Key.Escape);
        Assert.Equal((true, 0, false), (Run.isPaused, Time.Scale, Input.IsMouseCaptured));
        // The mission is already paused here. If this call noted the current scale of 0 as the one
        // to go back to, the next Escape would leave time standing.
        Pause.PauseGame();
        Tap(Key.Escape);
        Assert.Equal((false, 1, true), (Run.isPaused, Time.Scale, Input.IsMouseCaptured));
    }

    [Fact]
    public void Slow_motion_waits_through_a_pause_and_ends_after_it()
    {
        Play(Waves("1"));
        TIMESCALING.instance!.ChangeTimeOn(0.2f, 1);
        Frames(2);
        Tap(Key.Escape);
        // The pause outlasts the one second of slow motion. The scale is still 0.2 afterwards, so
        // paused time must not count towards that second.
        Seconds(2);
        Assert.Equal(0, Time.Scale);
        Tap(Key.Escape);
        Assert.Equal(0.2f, Time.Scale);
        Seconds(1);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void There_is_no_pause_over_the_start_panel_or_once_the_mission_ends()
    {
        Open(Waves("1"));
        Until(() => Run.isShowCanvas);
        Pause.PauseGame();
        Assert.False(Pause.IsOpen);

        PressStart();
        Kill();
        Until(() => Run.IsEnding);
        Pause.PauseGame();
        Assert.False(Pause.IsOpen);
    }

    /// <summary>
    /// The first refill succeeds whatever the ads answer; the second depends on them. An ad that
    /// never answers must end like a failed one, within 60 seconds.
    /// </summary>
    [Theory]
    [InlineData(Answers.Well, true)]
    [InlineData(Answers.Badly, false)]
    [InlineData(Answers.Never, false)]
    public void Running_out_of_bullets_is_no_dead_end(Answers ads, bool paysAgain)
    {
        Ads.Service.Answers = ads;
        Play(Waves("1"));
        RunDry();
        int offered = NoBullets.bulletsByVideoFinal;
        Tap(Key.Enter);
        Assert.InRange(offered, 50, 150);
        Assert.Equal((offered, false), (Korvane.bulletsGamblit, Run.isPaused));

        RunDry();
        Tap(Key.Enter);
        Until(() => NoBullets.mastercanvasgroup.Reacts, seconds: 60);
        Assert.Equal((paysAgain, !paysAgain), (Korvane.bulletsGamblit > 0, NoBullets.IsOpen));
        if (paysAgain) return;

        Tap(Key.Escape);
        Assert.False(Run.isPaused);
        // Closing the panel resumes the mission without bullets, so the offer has to come back by
        // itself. After another failure, Enter leads to the hub.
        Until(() => NoBullets.IsOpen, seconds: 16);
        Seconds(0.3f);
        Tap(Key.Enter);
        Until(() => NoBullets.mastercanvasgroup.Reacts, seconds: 60);
        Tap(Key.Enter);
        Until(() => Scene.Name == MenuRoutes.Hub, seconds: 5);
    }

    static void RunDry()
    {
        // Adding the negative of the current count leaves exactly 0, which is why the refill can
        // later be compared with the offered number.
        Korvane.AddBulletsGamblit(-Korvane.bulletsGamblit);
        Until(() => NoBullets.IsOpen);
        Seconds(0.3f);
    }

    static void Tap(Key key)
    {
        Input.Tap(key);
        Seconds(0.3f);
    }
}
