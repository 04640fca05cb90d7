/*
 * Shows either the video button or, when the day's videos are used up, the time until the next
 * day. Paying shortens the wait of the crates and then brings the crate display up to date.
 */
namespace Halvex.Game;

/// Beside the free crates: a video halves the wait for the next one, a few times a day.
public class CanvasVideoRewardCrateHalfTime : VideoRewardPanel
{
    const float ShareSpared = 0.5f;

    public CrateStackUI mycratestacks;
    public Label VideoWaitToMoreVideos_text;
    public int VideosPerDay = 5;

    protected override (string Source, string Placement) Slot => ("crate_time", "ReduceTimeChest");

    DailyAllowance Allowance => new("vprt", "vprtl", VideosPerDay);

    /// <summary>
    /// The allowance may have changed while the panel was off, as a new day fills it again.
    /// </summary>
    protected override void OnEnabled() => Refresh();

    public override void Refresh()
    {
        bool isUsedUp = Allowance.Left < 1;
        RootCanvas.Show(Korvane.isUserWithFreeVideosToReduceTimeCrates);
        ShowOnly(isUsedUp ? null : VideoButton);
        VideoWaitToMoreVideos_text.Object.IsOn = isUsedUp;
        // Worked out only on a refresh, so it does not run down by itself.
        VideoWaitToMoreVideos_text.Text =
            LoadLanguage.Format("WAIT {0} TO MORE VIDEOS", ConvertTime.TimeSpanToString(DailyAllowance.UntilNextDay));
    }

    protected override void Pay()
    {
        Allowance.Use();
        CratesStack.ReduceTime(ShareSpared);
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_VIDEOADS, 1);
        SavedData.saveAllDataLocal();
        // The shortened wait is already saved here, so it holds even when there is no live
        // display.
        mycratestacks.Live?.UpdateCounterDown();
        mycratestacks.Live?.PressClose_ReceiveNow();
    }
}
