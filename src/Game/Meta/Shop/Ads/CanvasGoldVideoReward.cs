/*
 * Offers the video while the day's allowance lasts, and hides its canvas once none is left.
 */
namespace Halvex.Game;

/// Money for a video, a few times a day.
public class CanvasGoldVideoReward : VideoRewardPanel
{
    const int Money = 2500;

    public CanvasAnimation? myanimation;

    protected override (string, string) Slot => ("", "Roadmap");

    /// <summary>
    /// Made anew at each call, which loses nothing, as the count lives in the saved data under
    /// these two keys.
    /// </summary>
    static DailyAllowance Videos => new("vpdg", "vpdgl", Korvane.isUserWithABTest_MissionsC ? 2 : 5);

    protected override void OnStarted()
    {
        // Otherwise the canvas stays hidden and Refresh is not called from here.
        if (Campaign.IsWon("mission_5", hard: false) && Korvane.isUserFreeVideoGold()) Refresh();
        else RootCanvas.Show(false);
    }

    public override void Refresh()
    {
        RootCanvas.Show(Videos.Left > 0);
        ShowOnly(VideoButton);
        if (Videos.Left > 0) myanimation?.StartingAndShow();
    }

    protected override void Pay()
    {
        Videos.Use();
        DailyAllowance.CountVideo();
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_VIDEOADS, 1);
        RewardsHelper.Give([Goods.Of(Goods.Money, Money)], "ad_gold");
    }
}
