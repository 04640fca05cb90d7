/*
 * Leads the player along a row of prizes, each paid for with a video. The current step and the
 * start of the window are saved values behind static members, so they can be read while no screen
 * is open. RequestVideo hands grantRewards over as a callback, which moves the step on and gives
 * the prize. CheckWindow puts the step back to 0 once the window is over.
 */
namespace Halvex.Game;

/// A short road of prizes, one for each video. It starts again 23 hours after it was first seen.
public class FreePrizesManager : MenuPopup
{
    public const int Steps = 4;
    const string IndexKey = "freeprizes_index";
    const string DateKey = "freeprizes_date";

    static readonly TimeSpan window = TimeSpan.FromHours(23);

    public List<FreePrizeRewardItem> rewards = [];
    public List<FreePrizesItemUIDrawer> items_drawers = [];
    public CratesData cratesData;
    public CratesData? cratesDataC;
    public SceneObject wait_next_video;
    public Label wait_next_text;

    public static int indiceActual => SavedData.LoadInt(IndexKey);

    /// <summary>
    /// Falls below zero when the window is over and stays there until CheckWindow writes a new
    /// start: 24 hours after the start it is minus one hour.
    /// </summary>
    public static TimeSpan TimeLeft => SavedMoment.ReadOrStart(DateKey) + window - Clock.UtcNow;

    public static void CheckWindow()
    {
        if (TimeLeft >= TimeSpan.Zero) return;

        SavedMoment.Write(DateKey, Clock.UtcNow);
        SavedData.SaveInt(IndexKey, 0);
    }

    protected override void OnEnabled() => InvokeRepeating(nameof(Refresh), 1, 1);

    public override void Refresh()
    {
        // Drawer and reward are matched by index, so rewards needs at least as many entries as
        // items_drawers.
        for (int step = 0; step < items_drawers.Count; step++)
            items_drawers[step].SetData(step - indiceActual, rewards[step]);
        wait_next_video.IsOn = indiceActual >= Steps;
        wait_next_text.Text = ConvertTime.TimeSpanToStringShortVersion(TimeLeft > TimeSpan.Zero ? TimeLeft : TimeSpan.Zero);
    }

    public void RequestVideo()
    {
        Korvane.Ads_LastClick = "VideoPerReward";
        RewardedVideo.Request("Roadmap", grantRewards, source: "roadmap", mayPromote: true);
    }

    void grantRewards()
    {
        // Taken before the index moves on; read later, the same expression would give the next
        // stop's prize.
        FreePrizeRewardItem prize = rewards[indiceActual];
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_VIDEOADS, 1);
        SavedData.SaveInt(IndexKey, indiceActual + 1);
        CratesData crates = Korvane.isUserWithABTest_CratesDataC ? cratesDataC ?? cratesData : cratesData;
        RewardsHelper.Give([new(prize.reward_card, prize.quantity_card)], "road_map", crates: crates);
        // The screen may be gone when the video ends. The prize is given all the same, and only
        // the redraw is left out.
        if (this != null) Refresh();
    }
}
