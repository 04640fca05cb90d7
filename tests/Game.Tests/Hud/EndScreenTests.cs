namespace Halvex.Tests;

public class EndScreenTests : MissionTest
{
    int bulletsBefore;

    static CanvasUIFinal End => Run.uifinal!;

    int Paid => Korvane.bulletsGamblit - bulletsBefore;

    [Fact]
    public void A_win_is_paid_and_stored_once_before_anything_is_seen()
    {
        Finish(isWon: true, waitsForScreen: false);
        End.CheckGuardarAlSalir();
        Assert.Equal(0, End.mycanvas.Alpha);

        Relaunch();
        Assert.Equal((20, 1, 1), (Paid, Korvane.zs_nextmissionID, SavedData.LoadInt(Id + "_obj_0")));
    }

    [Fact]
    public void A_loss_pays_nothing_and_Enter_plays_the_same_mission_again()
    {
        Finish(isWon: false);
        Assert.Equal((0, 0, 0), (Paid, Korvane.zs_nextmissionID, End.totalstars));
        Assert.False(End.btn_continue.IsReachable || End.btn_bulletbyvideo.IsReachable);

        SceneController lost = Run;
        Input.Tap(Key.Enter);
        Until(() => lost.IsDestroyed);
        PressStart();
        Assert.Equal(Id, MLoadMission.missionconfigData.missionstring);
    }

    [Theory]
    [InlineData(2, 60)]
    [InlineData(5, 120)]
    public void The_video_pays_what_the_marker_showed_at_the_press_once(int multiplier, int paid)
    {
        Finish(isWon: true);
        Until(() => End.Multiplier == multiplier);
        Assert.EndsWith("x" + multiplier, End.btn_bulletbyvideo.Text);
        End.PressVideo();
        End.PressVideo();
        Until(() => Paid > 20, seconds: 30);
        Seconds(2);
        Assert.Equal((paid, $"{Korvane.bulletsGamblit}"), (Paid, End.txt_yourbullets.Text));
        Assert.False(End.btn_bulletbyvideo.Usable);
    }

    [Fact]
    public void The_video_still_pays_when_the_screen_is_gone()
    {
        Finish(isWon: true);
        End.PressVideo();
        End.Object.Destroy();
        Until(() => Paid > 20, seconds: 30);
        Assert.False(AppExitManager.IsNativePopupOnForeground);
    }

    [Fact]
    public void After_a_failed_video_the_button_works_again_with_the_marker_where_it_stopped()
    {
        Finish(isWon: true);
        Ads.Service.Answers = Answers.Badly;
        float stopped = End.t_evaluated;
        End.PressVideo();
        Until(() => End.btn_bulletbyvideo.Usable, seconds: 30);
        Seconds(1);
        Assert.Equal((20, stopped), (Paid, End.t_evaluated));
    }

    [Fact]
    public void The_invulnerable_replay_survives_a_press_without_gold_and_then_charges_once()
    {
        SavedData.SaveInt("GMC", 1);
        Finish(isWon: false);
        End.PressStartGodMode();
        Assert.False(Korvane.MODE_DIOS);

        Korvane.addgold(100 - Korvane.gold());
        End.PressStartGodMode();
        End.PressStartGodMode();
        Assert.Equal((true, 70), (Korvane.MODE_DIOS, Korvane.gold()));
    }

    void Finish(bool isWon, bool waitsForScreen = true)
    {
        Play(Waves("1"));
        if (isWon) Kill();
        else KillPlayer();
        bulletsBefore = Korvane.bulletsGamblit;
        Verdict();
        if (waitsForScreen) Until(() => End.mycanvas.Reacts);
    }
}
