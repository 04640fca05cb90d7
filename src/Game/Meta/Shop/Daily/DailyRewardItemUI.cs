/*
 * Draws one daily task and lets the player claim it. Populate must run first, since it sets the
 * Data that Refresh and OnClaimed read. Refresh takes the counter and the flags from
 * DailyRewardUtils and keeps none of them here. OnClaimed pays, redraws the row and then raises
 * OnReward_Claimed, so that a listener finds the row up to date. The fades do nothing until a
 * caller runs them as routines.
 */
namespace Halvex.Game;

/// One daily task: how far it is, what it pays, and the button that claims it.
public class DailyRewardItemUI : Component
{
    const float ClaimedAlpha = 0.55f, FadeSeconds = 0.3f;

    public Group canvas;
    public Image icon;
    public Label TaskNameLabel;
    public Label CompletionLabel;
    public Image progress;
    public Label TimerLabel;

    /// Gold, money and rank points.
    public List<PrizePanel> Prizes = [];
    public SceneObject Rewards;
    public Button ClaimBt;
    public SceneObject CompletionNotClaimedEffect;
    public SceneObject ClaimedMark;
    public Clip? claimSound;

    public event Action<DailyRewardItemUI>? OnReward_Claimed;

    public DailyReward Data { get; private set; }

    /// The day whose task it shows.
    public DateTime Day { get; private set; }

    public void Populate(DailyReward task)
    {
        (Data, Day, Name) = (task, DailyRewardUtils.Day, $"Task{task.RewardID}");
        icon.Picture = task.Icon?.Value;
        TaskNameLabel.Text = LoadLanguage.Format(task.Description, task.Quantity);
        Prizes[0].Show(task.GoldPrize, Korvane.DRMultiplier);
        Prizes[1].Show(task.MoneyPrize, Korvane.DRMultiplier);
        Prizes[2].Show(task.ExperiencePrize, DailyRewardUtils.PointsMultiplier);
        Refresh();
    }

    public void Refresh()
    {
        // Comes before the reads below, because it turns the day if needed and saves the completed
        // flag that CanClaim looks at.
        DailyRewardUtils.CheckPendingRewards();
        bool isClaimed = DailyRewardUtils.IsRewardClaimed(Data);
        int count = DailyRewardUtils.GetDailyValue(Data.VariableToCheckName);
        CompletionLabel.Text = $"{count}/{Data.Quantity}";
        // The cast keeps the fraction: 3 of 4 gives 0.75, where whole numbers would give 0.
        progress.Fill = (float)count / Data.Quantity;
        ClaimBt.Usable = CompletionNotClaimedEffect.IsOn = DailyRewardUtils.CanClaim(Data);
        ClaimBt.Object.IsOn = Rewards.IsOn = !isClaimed;
        TimerLabel.Object.IsOn = Data.ShowTimer && !isClaimed;
        ClaimedMark.IsOn = isClaimed;
        canvas.Alpha = isClaimed ? ClaimedAlpha : 1;
    }

    public IEnumerator FadeOut() => Fade(0);

    public IEnumerator FadeIn() => Fade(ClaimedAlpha);

    public void OnClaimed()
    {
        // Asked again at the press, since midnight may have passed after the last Refresh, and
        // CanClaim then says no.
        if (!DailyRewardUtils.CanClaim(Data)) return;

        SavePoint.After(() => DailyRewardUtils.Claim(Data));
        Sound.Play(claimSound);
        Refresh();
        OnReward_Claimed?.Invoke(this);
    }

    IEnumerator Fade(float alpha)
    {
        // MoveTowards stops exactly on its target, so the loop may compare for equality. A full
        // change of 1 takes 0.3 seconds, and from 0.55 to 0 about 0.17.
        while (canvas.Alpha != alpha)
        {
            canvas.Alpha = Maths.MoveTowards(canvas.Alpha, alpha, Time.UnscaledDelta / FadeSeconds);
            yield return null;
        }
    }
}
