namespace Halvex.Game;

/// The league's table with the time left; after a season, its final table with the player's prize.
public class ExampleRankingOffline : MenuPopup
{
    const int ClimbedRows = 7;
    const int LowestRankToClimb = 90;
    const int DeveloperPoints = 100;
    const float ClimbDelay = 0.3f;
    const float SecondsPerRow = 0.2f;

    public UserItemUI prefabsTextScroll;
    public ScrollView scrollRect;
    public Label text_endseason;
    public Label text_rank;
    public Label text_bullets;
    public InputField nickname;
    public Button buttonGetReward;
    public SceneObject buttonNotReward;
    public SceneObject panelDeveloper;

    /// Bullets for each rank, from the first; ranks beyond get none.
    public List<int> rewards = [];

    readonly List<UserItemUI> rows = [];

    LeagueSeason? result;
    bool isClimbing;

    static RankingDontDestroyData League => RankingDontDestroyData.instance;

    LeagueSeason Table => result ?? League.Season;

    int PlayerRank => Table.FindPlayer().rank;

    public static bool IsRewardsPending()
    {
        League.UpdateTop();
        return RankingDontDestroyData.LoadPendingResult() != null;
    }

    protected override void OnEnabled() => InvokeRepeating(nameof(Tick), 1, 1);

    protected override void OnDisabled()
    {
        CancelInvoke();
        isClimbing = false;
        Prefs.SetInt(RankingDontDestroyData.WorstRankKey, Prefs.GetInt(RankingDontDestroyData.LastRankKey, 0));
    }

    public void OnClickOpen(Action? onClosed)
    {
        Open(onClosed);
        panelDeveloper.IsOn = App.IsDeveloper;
        nickname.Text = League.playername;
        OnClickCenterPlayer();

        int climbed = Math.Min(Prefs.GetInt(RankingDontDestroyData.WorstRankKey, 0) - PlayerRank, ClimbedRows);
        if (result == null && climbed > 0 && PlayerRank <= LowestRankToClimb) StartRoutine(Climb(PlayerRank - 1, climbed));
    }

    public override void Refresh()
    {
        League.UpdateTop();
        result = RankingDontDestroyData.LoadPendingResult();
        while (rows.Count < Table.items.Count)
            rows.Add(prefabsTextScroll.Copy(prefabsTextScroll.Transform.Parent));
        for (int i = 0; i < rows.Count; i++)
            ShowRow(i);

        int prize = RewardFor(PlayerRank);
        long secondsLeft = result == null ? League.EndTSSeason - RankingDontDestroyData.GetUnixTimeSec() : 0;
        text_endseason.Text = ConvertTime.convertLongToTimeString(secondsLeft);
        if (result != null) Prefs.SetInt(RankingDontDestroyData.PrizeKey, prize);
        text_bullets.SetNumber(Korvane.bulletsGamblit);
        text_rank.Text = $"#{PlayerRank}";
        buttonGetReward.Object.IsOn = result != null && prize > 0;
        buttonGetReward.Text = $"+{prize}";
        buttonNotReward.IsOn = result != null && prize == 0;
    }

    public void Tick()
    {
        if (!isClimbing) Refresh();
    }

    /// Takes the prize, if the rank has one, and leaves the old season behind.
    public void OnClickReward()
    {
        if (result == null) return;

        Korvane.AddBulletsGamblit(Prefs.GetInt(RankingDontDestroyData.PrizeKey, 0));
        Prefs.Delete(RankingDontDestroyData.PrizeKey);
        Prefs.Delete(RankingDontDestroyData.ResultKey);
        Prefs.Save();
        result = null;
        Close();
    }

    /// An empty entry keeps the old name.
    public void SubmitName()
    {
        if (!string.IsNullOrWhiteSpace(nickname.Text)) League.playername = nickname.Text.Trim();
        nickname.Text = League.playername;
        Tick();
    }

    public void OnClickFirst() => scrollRect.ScrollTo(Box.Of(rows[0]));

    public void OnClickCenterPlayer() => scrollRect.ScrollTo(Box.Of(rows[PlayerRank - 1]));

    public void OnClickScorePlayer()
    {
        Prefs.SetInt(RankingDontDestroyData.ScoreKey, RankingDontDestroyData.GetScorePlayer() + DeveloperPoints);
        Tick();
    }

    public void OnClickClear()
    {
        League.StartOver();
        Tick();
    }

    int RewardFor(int rank) => rewards.ElementAtOrDefault(rank - 1);

    void ShowRow(int index)
    {
        LeagueEntry? entry = Table.items.ElementAtOrDefault(index);
        rows[index].Object.IsOn = entry != null;
        rows[index].Transform.LocalPosition = Vector3.Zero;
        if (entry != null) rows[index].SetData(entry, entry.isMe ? League.playername : entry.displayName, RewardFor(entry.rank));
    }

    /// The table already stands in its new order; the rows only start displaced and slide into it.
    IEnumerator Climb(int player, int passed)
    {
        isClimbing = true;
        float pitch = Box.Of(rows[0]).Center.Y - Box.Of(rows[1]).Center.Y;
        for (float time = -ClimbDelay; time < passed * SecondsPerRow; time += Time.UnscaledDelta)
        {
            float left = passed * (1 - Maths.SmoothStep(0, passed * SecondsPerRow, time));
            rows[player].Transform.LocalPosition = new(0, -pitch * left, 0);
            for (int below = 1; below <= passed; below++)
                rows[player + below].Transform.LocalPosition = new(0, pitch * Maths.Clamp01(left - below + 1), 0);
            yield return null;
        }
        isClimbing = false;
        Refresh();
    }
}
