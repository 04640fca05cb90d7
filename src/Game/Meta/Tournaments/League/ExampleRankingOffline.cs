/*
 * Shows one of two tables, chosen by `result`: the running season while it is null, else the
 * finished season whose result is pending. While the popup is enabled, Tick calls Refresh every
 * second to update the league, reload the result and redraw the rows. If the player has climbed
 * since the popup was last closed, OnClickOpen starts Climb, and Tick holds off until it is done,
 * since a redraw would put the displaced rows back.
 */
namespace Halvex.Game;

/// The league's table with the time left; after a season, its final table with the player's prize.
public class ExampleRankingOffline : MenuPopup
{
    const int ClimbedRows = 7;
    const int LowestRankToClimb = 90;
    const int DeveloperPoints = 100;
    const float ClimbDelay = 0.3f;
    const float SqueezeSeconds = 0.1f;
    const float Squeeze = 0.8f;

    public UserItemUI prefabsTextScroll;
    public ScrollView scrollRect;
    public Label text_endseason;
    public Label text_rank;
    public Label text_bullets;
    public InputField nickname;
    public Button buttonGetReward;
    public SceneObject buttonNotReward;
    public SceneObject panelDeveloper;

    readonly List<UserItemUI> rows = [];

    LeagueSeason? result;
    bool isClimbing;

    static RankingDontDestroyData League => RankingDontDestroyData.instance;

    LeagueSeason Table => result ?? League.Season;

    /// <summary>
    /// Counts from 1, while `rows` counts from 0. The table must contain the player.
    /// </summary>
    int PlayerRank => Table.FindPlayer()!.rank;

    public static bool IsRewardsPending()
    {
        League.UpdateTop();
        return RankingDontDestroyData.LoadPendingResult() != null;
    }

    protected override void OnEnabled() => InvokeRepeating(nameof(Tick), 1, 1);

    protected override void OnDisabled()
    {
        CancelInvoke();
        // A climb cut short never reaches its own reset, and Tick would stay blocked at the next
        // opening.
        isClimbing = false;
        Prefs.SetInt(RankingDontDestroyData.WorstRankKey, Prefs.GetInt(RankingDontDestroyData.LastRankKey, 0));
    }

    public void OnClickOpen(Action? onClosed)
    {
        Open(onClosed);
        panelDeveloper.IsOn = App.IsDeveloper;
        nickname.Text = League.playername;
        OnClickCenterPlayer();

        // A lower number is a better rank. With no rank saved the default of 0 rules out a climb.
        bool hasClimbed = PlayerRank < Prefs.GetInt(RankingDontDestroyData.WorstRankKey, 0);
        if (result == null && hasClimbed && PlayerRank <= LowestRankToClimb) StartRoutine(Climb(PlayerRank - 1));
    }

    public override void Refresh()
    {
        League.UpdateTop();
        // Must be set before Table is read below, as Table chooses the season by it.
        result = RankingDontDestroyData.LoadPendingResult();
        while (rows.Count < Table.items.Count)
            rows.Add(prefabsTextScroll.Copy(prefabsTextScroll.Transform.Parent));
        for (int i = 0; i < rows.Count; i++)
            ShowRow(i);

        int prize = League.RewardFor(PlayerRank);
        long secondsLeft = result == null ? League.EndTSSeason - RankingDontDestroyData.GetUnixTimeSec() : 0;
        text_endseason.Text = ConvertTime.convertLongToTimeString(secondsLeft);
        text_bullets.SetNumber(Korvane.bulletsGamblit);
        text_rank.Text = $"#{PlayerRank}";
        // After a season, a prize above 0 shows this button and a prize of 0 the other one; during
        // a season both are hidden.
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

        League.TakePrize();
        Prefs.Save();
        // Makes Table fall back to the running season.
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
        RankingDontDestroyData.StartOver();
        Tick();
    }

    /// <summary>
    /// Rows beyond the table's end are hidden, not removed. Resetting position and scale clears
    /// whatever Climb left behind.
    /// </summary>
    void ShowRow(int index)
    {
        LeagueEntry? entry = Table.items.ElementAtOrDefault(index);
        rows[index].Object.IsOn = entry != null;
        (rows[index].Transform.LocalPosition, rows[index].Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        if (entry == null) return;
        rows[index].SetData(entry, entry.isMe ? League.playername : entry.displayName, League.RewardFor(entry.rank));
    }

    /// The table already stands in its new order; the rows only start displaced. The player passes them one by one,
    /// and takes his time near the top.
    IEnumerator Climb(int player)
    {
        isClimbing = true;
        // The climb starts up to seven rows down, whatever the old rank was. A player at index 4
        // starts from 11, or from 9 in a table of ten.
        int start = Math.Min(player + ClimbedRows, Table.items.Count - 1);
        // Taken from two real rows, so the offsets have the right sign whichever way the list
        // runs; it needs at least two rows.
        float pitch = Box.Of(rows[0]).Center.Y - Box.Of(rows[1]).Center.Y;
        PutPlayerAt(start);
        yield return Wait.RealSeconds(ClimbDelay);
        for (int place = start; place > player; place--)
        {
            SqueezeRows(place, Squeeze);
            yield return Wait.RealSeconds(SqueezeSeconds);
            PutPlayerAt(place - 1);
            yield return Wait.RealSeconds(SqueezeSeconds);
            SqueezeRows(place, 1);
            // `place` is the index being left, so 1 means that the player has just reached the
            // top.
            yield return Wait.RealSeconds(place switch { 1 => 0.6f, 2 => 0.3f, _ => 0.1f });
        }
        isClimbing = false;
        Refresh();

        void PutPlayerAt(int place)
        {
            // With the player at index 4 and `place` at 11, he is drawn seven rows lower and rows
            // 5 to 11 each move one up to fill the space. At `place` 10, row 11 is back in its own
            // position.
            rows[player].Transform.LocalPosition = new(0, pitch * (player - place), 0);
            for (int passed = player + 1; passed <= start; passed++)
                rows[passed].Transform.LocalPosition = new(0, passed <= place ? pitch : 0, 0);
        }

        void SqueezeRows(int passed, float height) =>
            rows[player].Transform.LocalScale = rows[passed].Transform.LocalScale = new(1, height, 1);
    }
}
