namespace Halvex.Game;

/// The day's tasks, those that can be claimed first; on a second page, how far each chapter has been played.
public class DailyRewardsUI : MenuPopup
{
    /// The other rows follow a claim once its animation is over, since it may have completed one of them.
    const float AfterClaim = 1;

    public DailyRewardItemUI DailyRewardItemPrefab;
    public Transform DailyRewardsContent;
    public ScrollView scroll;
    public Tabs pages;
    public Label TimeLeftLabel;

    public List<DailyRewardItemUI> dritems { get; } = [];

    protected override string Opening => "info";

    protected override void OnEnabled() => InvokeRepeating(nameof(Tick), 0, 1);

    protected override void OnDisabled() => CancelInvoke();

    public override void Refresh()
    {
        DailyRewardUtils.CheckPendingRewards();
        dritems.ForEach(row => row.Object.Destroy());
        dritems.Clear();
        foreach (DailyReward task in DailyRewardUtils.LoadRewardsList().OrderBy(Rank))
        {
            DailyRewardItemUI row = DailyRewardItemPrefab.Copy(DailyRewardsContent);
            row.OnReward_Claimed += _ => Invoke(nameof(RefreshRows), AfterClaim);
            row.Populate(task);
            dritems.Add(row);
        }
        scroll.Position = 0;
        pages.Show(0);
    }

    /// Lets a claimed task sink below the others. In play the list is sorted when it opens, so that no row moves under the mouse.
    public void OnRewardClaimed() => StartRoutine(SinkClaimed());

    public void RefreshRows() => dritems.ForEach(row => row.Refresh());

    /// Midnight may pass while the screen is open.
    public void Tick()
    {
        if (dritems.Count > 0 && !DailyRewardUtils.IsDay(dritems[0].Day)) Refresh();
        TimeLeftLabel.Text = DailyRewardUtils.TimeLeftToString(separator: Clock.Now.Second % 2 == 0 ? ' ' : ':');
        dritems.ForEach(row => row.TimerLabel.Text = TimeLeftLabel.Text);
    }

    IEnumerator SinkClaimed()
    {
        if (dritems.Find(row => Rank(row.Data) == 2) is not { } claimed) yield break;

        yield return Wait.RealSeconds(AfterClaim);
        yield return claimed.FadeOut();
        claimed.Transform.SiblingIndex = dritems[^1].Transform.SiblingIndex;
        dritems.Remove(claimed);
        dritems.Add(claimed);
        yield return claimed.FadeIn();
    }

    static int Rank(DailyReward task) => DailyRewardUtils.IsRewardClaimed(task) ? 2 : DailyRewardUtils.IsCompleted(task) ? 0 : 1;
}
