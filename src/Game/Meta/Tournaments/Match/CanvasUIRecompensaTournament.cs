/*
 * Shows and pays the result of a classic match from the static record TournamentMissionTempData,
 * which has to be filled before the screen opens. Open hands over the crowns and the experience at
 * once, then starts two routines side by side: one counts up the figures, the other fills the
 * crate bar. Both only display, so leaving early loses none of that pay. The video runs apart from
 * them and adds the metal a second time.
 */
using static Halvex.Game.TournamentMissionTempData;

namespace Halvex.Game;

/// After a classic match: how far the player came, the crowns that go into the next crate, and the metal that a video doubles.
public class CanvasUIRecompensaTournament : MatchResultScreen
{
    const float RevealDelay = 1, SecondsPerCrown = 0.4f, CratePause = 0.2f;
    const int ExperiencePerDifficulty = 50;
    const int MissionsUntilInterstitial = 2;

    public SceneObject youwin_obj, youlose_obj, timeout_obj;
    public Label totalpointsText, winpointsText, progressText, actualTier, CrownsWon, NextChest, rivalName;
    public Image barrafill, rivalPicture;
    /// <summary>
    /// Turned on when the bar reaches a full crate, and left on.
    /// </summary>
    public List<SceneObject> showObjectOnUpgrade = [];

    /// The crowns at stake, and in each the one that lights up when it is won.
    public List<SceneObject> crownPlaces = [], crownsWon = [];
    public SceneObject buttonVideo, videoads_failed;

    /// The points of a match played to its end.
    public int base_points;
    public float duration_progress = 1;

    /// A video that was asked for stands in for the next one that is not.
    public static void PutOffInterstitial() =>
        Korvane.counter_interstitial = Korvane.frecuencyInterAds - MissionsUntilInterstitial;

    public void PressVideo()
    {
        // The button's own visibility is the lock: it goes off before the video starts and returns
        // only after a failure, so one match can't be paid twice.
        if (!buttonVideo.IsOn) return;
        buttonVideo.IsOn = videoads_failed.IsOn = false;
        StartRoutine(RewardedVideo.Show("bullets", VideoCallback));
    }

    protected override void Open()
    {
        HudView.HeroCamera?.Enabled = false;
        (youwin_obj.IsOn, youlose_obj.IsOn, timeout_obj.IsOn) = (isWIN, !isWIN, !isWIN && isTimeOut);
        rivalName.Text = LoadLanguage.gettext(opponentData?.name!);
        rivalPicture.Picture = opponentData?.selected_character?.image_face_delayed?.Value ?? rivalPicture.Picture;
        totalpointsText.SetNumber(PlayerDataHelper.EarnedPoints);
        CrownsWon.SetNumber(Metal);
        buttonVideo.IsOn = Metal > 0;
        // Type 0 shows one place, type 2 shows three.
        foreach (var (index, place) in crownPlaces.Index()) place.IsOn = index <= OpponentType;

        // Has to be read before Collect, because the bar starts from the old count. ShowCrates
        // runs here for the same reason: the new number of crates appears only once the bar is
        // full.
        int before = TournamentCrates.CrownsInNext;
        ShowCrates();
        ShowBar(before);
        TournamentCrates.Collect(Crowns);
        // The easiest opponent, type 0, brings no experience; types 1 and 2 bring 50 and 100 times
        // the multiplier.
        if (OpponentType > 0)
            CanvasUIUpper.Obtain().AddExperience((int)(Korvane.XPMultiplier * OpponentType * ExperiencePerDifficulty));
        StartRoutine(CountUp());
        StartRoutine(waitAndFillBar(before));
    }

    protected override void Leave() =>
        MenuRoutes.Go(Korvane.SCREENS.base_selva, UITournamentController.BaseScene, saveToCloud: true);

    IEnumerator CountUp()
    {
        // The test comes after the frame that reached a share of 1, so the last frame shows the
        // exact final figures.
        for (float time = 0, share = 0; share < 1; time += Time.Delta)
        {
            share = Maths.Clamp01(time / duration_progress);
            progressText.SetNumber(Maths.CeilToInt(share * Maths.CeilToInt(completion * 100)), LoadLanguage.PercentFormat);
            winpointsText.SetNumber(Maths.CeilToInt(share * completion * base_points));
            yield return null;
        }
        foreach (var (index, crown) in crownsWon.Take(Crowns).Index())
        {
            crown.IsOn = true;
            // Ends on EarnedPoints: with 50 points and 3 crowns the label steps through 48, 49 and
            // 50.
            totalpointsText.SetNumber(PlayerDataHelper.EarnedPoints - Crowns + index + 1);
            yield return Wait.Seconds(SecondsPerCrown);
        }
    }

    IEnumerator waitAndFillBar(int before)
    {
        yield return Wait.Seconds(RevealDelay);
        // If a crate took 10 crowns, 8 before and 3 new would fill the bar to 10, then start again
        // from 0 and stop at 1. Exactly 10 leaves an empty bar.
        int total = before + Crowns, full = Korvane.CrownsPerChest;
        yield return StartRoutine(fillbar_animation(before, Math.Min(total, full)));
        if (total < full) yield break;

        showObjectOnUpgrade.ForEach(shown => shown.IsOn = true);
        ShowCrates();
        yield return Wait.Seconds(CratePause);
        yield return StartRoutine(fillbar_animation(0, total - full));
    }

    IEnumerator fillbar_animation(int from, int to)
    {
        float seconds = (to - from) * SecondsPerCrown;
        for (float time = 0; time < seconds; time += Time.Delta)
        {
            ShowBar(Maths.Lerp(from, to, Maths.SmoothStep(0, seconds, time)));
            yield return null;
        }
        // The loop stops short of the end, so the exact value is set here; it also serves a match
        // without crowns, where the loop doesn't run.
        ShowBar(to);
    }

    void ShowBar(float crowns)
    {
        barrafill.Fill = crowns / Korvane.CrownsPerChest;
        string next = $"{LoadLanguage.gettext("NEXT")} {LoadLanguage.gettext("CRATE")}";
        // The cast drops the fraction, so the remaining count falls only when the bar completes a
        // whole crown.
        NextChest.Text = LoadLanguage.Format("NAME_AND_VALUE", next, Korvane.CrownsPerChest - (int)crowns);
    }

    void ShowCrates()
    {
        actualTier.Enabled = TournamentCrates.Pending > 0;
        actualTier.SetNumber(TournamentCrates.Pending, "x{0}");
    }

    void VideoCallback(bool success)
    {
        // A failure brings the button back beside the notice, for another try.
        buttonVideo.IsOn = videoads_failed.IsOn = !success;
        if (!success) return;
        PutOffInterstitial();
        CrownsWon.SetNumber(2 * Metal);
        MetalBase.Metal += Metal;
    }
}
