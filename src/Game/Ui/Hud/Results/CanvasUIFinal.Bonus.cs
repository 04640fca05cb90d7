namespace Halvex.Game;

// The video that multiplies the reward: by five when the moving marker was stopped in the middle band, else by two.
public partial class CanvasUIFinal
{
    const float MarkerLapSeconds = 3;

    public SceneObject gameobject_bulletbyvideo;
    public Button btn_bulletbyvideo;
    public Label txt_bullets_byvideo;
    public Transform ads_cruceta, refA, refB;

    /// The marker's place between its two ends over one lap.
    public Curve curve_values;
    public float min_level = 0.33f, max_level = 0.66f;

    bool HasPressedToVideo;
    float markerTime;

    public float t_evaluated { get; private set; }

    public int Multiplier => t_evaluated > min_level && t_evaluated <= max_level ? 5 : 2;

    public void PressVideo()
    {
        if (HasPressedToVideo) return;
        (HasPressedToVideo, btn_bulletbyvideo.Usable) = (true, false);

        // The request belongs to the advertisement handler, so that it pays even if this screen is gone by then.
        ApplovinAdsHandler.instance.StartRoutine(RewardedVideo.Show("endextraammo", VideoCallback));
    }

    public void VideoCallback(bool success)
    {
        int bonus = Korvane.bulletsByWin * Multiplier;
        if (success)
        {
            Korvane.AddBulletsGamblit(bonus);
            Korvane.counter_interstitial = Korvane.frecuencyInterAds - 2;
            Prefs.Save();
        }
        if (IsDestroyed) return;

        if (success)
        {
            txt_bullets_winner.Text = "+" + (Korvane.bulletsByWin + bonus);
            CountUp(bonus);
            return;
        }
        (HasPressedToVideo, btn_bulletbyvideo.Usable) = (false, true);
        MenuRoutes.Toast("NO_VIDEO_NOW");
    }

    /// Moves the marker until the first press. A failed video does not start it again.
    IEnumerator waitToPressVideo()
    {
        string claim = LoadLanguage.gettext("CLAIM") + " x{0}";
        while (!HasPressedToVideo)
        {
            markerTime = (markerTime + Time.UnscaledDelta / MarkerLapSeconds) % 1;
            t_evaluated = curve_values.Evaluate(markerTime);
            ads_cruceta.LocalPosition = Vector3.Mix(refA.LocalPosition, refB.LocalPosition, t_evaluated);
            btn_bulletbyvideo.SetNumber(Multiplier, claim);
            txt_bullets_byvideo.SetNumber(Korvane.bulletsByWin * Multiplier, "+ {0}");
            yield return null;
        }
    }
}
