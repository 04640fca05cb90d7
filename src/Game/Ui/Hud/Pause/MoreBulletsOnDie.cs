/*
 * Shows a button while the player's health is low, and trades a video for bullets and health.
 * PressVideo pauses the mission and starts the video, and VideoCallback pays out if it succeeded
 * and resumes the mission either way. HasPressedToVideo ties these together: while it is set,
 * OnFrame keeps the button off and a second press does nothing.
 */
namespace Halvex.Game;

/// Once in a mission, when the end is near, offers bullets and health for a video.
public class MoreBulletsOnDie : Component
{
    const float OffersBelow = 0.25f;

    public InGameHUD ingamehud;
    public Button btn_morebullets;
    public Label txt_bullets, txt_life;

    public int numbulletsToAdd = 50;

    /// A share of his starting health.
    public float numlifetoAdd = 0.5f;

    bool HasPressedToVideo;

    static SceneController? Mission => SceneController.instance.Live;

    /// The remote switch only takes away an offer that would work.
    static bool IsAllowed =>
        Prefs.GetInt("allow_refillbeforeend", 0) >= 1 || !ApplovinAdsHandler.instance.HasVideo();

    public void PressVideo()
    {
        // Checked again at the press, since the mission may have been paused or lost after the
        // button appeared.
        if (HasPressedToVideo || Mission is not { IsEnding: false, isPaused: false, myplayercontrol.isDead: false }) return;

        HasPressedToVideo = true;
        Mission.Pause();
        StartRoutine(RewardedVideo.Show("endrefill", VideoCallback));
    }

    public void VideoCallback(bool success)
    {
        // Success leaves the flag set, which ends the offer for good; failure clears it, so the
        // button may return.
        HasPressedToVideo = success;
        if (success)
        {
            Korvane.AddBulletsGamblit(numbulletsToAdd);
            Korvane.counter_interstitial = Korvane.frecuencyInterAds - 2;
            // Added to what he has left: with initial_life 100 and actual_life 20, the default
            // share of 0.5 gives 70.
            Mission!.myplayercontrol.actual_life += Mission.myplayercontrol.initial_life * numlifetoAdd;
            ingamehud.UpdateReserve();
        }
        else
        {
            ApplovinAdsHandler.instance.PreloadVideoReward();
            MenuRoutes.Toast("NO_VIDEO_NOW");
        }
        GotoResume();
    }

    public void GotoResume() => Mission!.Resume();

    protected override void OnStarted()
    {
        txt_bullets.SetNumber(numbulletsToAdd, "+{0}");
        txt_life.SetNumber(Maths.RoundToInt(numlifetoAdd * 100), "+" + LoadLanguage.PercentFormat);
    }

    protected override void OnFrame()
    {
        bool isDue = !HasPressedToVideo && !Korvane.MODE_DIOS && MLoadMission.missionconfigData is { IsMissionTournament: false }
            && Mission is { isplayingmision: true, IsEnding: false, PlayerHealthShare: > 0 and < OffersBelow };
        // IsAllowed is asked only when the offer is due and the button still off, so an offer
        // already on display isn't withdrawn by it.
        if (isDue != btn_morebullets.Object.IsOn) btn_morebullets.Object.IsOn = isDue && IsAllowed;
    }
}
