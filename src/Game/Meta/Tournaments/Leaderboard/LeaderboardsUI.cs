/*
 * Draws the simulator's ranking into two sets of rows that are built once and then refilled; one
 * list is visible at a time. Populate sets the simulator, builds the rows if there are none and
 * fills them. Show then starts the periodic refresh, if the simulator has a live tournament, and
 * opens the list that was chosen last. Both stop all running routines, so refresh loops don't pile
 * up, but after a Populate the list stays still until Show is called again.
 */
namespace Halvex.Game;

/// The ranking of a simulated tournament in two lists: its leaders, and the rows round the player.
public class LeaderboardsUI : Component
{
    const int Podium = 3;

    public TournamentSimulation Simulator;
    public LeaderboardEntryUI EntryUIPrefab, TopPlayersPrefab;
    public Box LineSeparator;
    public float RefreshRequencySeconds = 1;
    public int MAX_LEADERS_ENTRIES = 20;
    public int MAX_ENTRIES_NEAR_PLAYER = 20;
    public int VISIBLE_ENTRIES = 4;
    public ScrollView LeadersScroll, PlayerScroll;
    public Graphic TopLeaderboardsLabel, GlobalLeaderboardsLabel;
    public Color ToggleSelectedColor, ToggleNotSelectedColor;

    readonly List<LeaderboardEntryUI> leadersEntries = [], nearPlayerEntries = [];
    bool showsLeaders;
    Routine? scrolling;

    public bool IsVisible => Object.IsOn;

    public void Populate(TournamentSimulation simulator)
    {
        Simulator = simulator;
        StopAllRoutines();
        if (leadersEntries.Count == 0) CreateRows();
        RefreshLeaderboards();
    }

    /// Rows that a short ranking cannot fill are hidden.
    public void RefreshLeaderboards()
    {
        var rows = Simulator.LeaderboardsRanking;
        int start = FirstRowNearPlayer();
        for (int i = 0; i < leadersEntries.Count; i++) leadersEntries[i].Populate(rows.ElementAtOrDefault(i));
        for (int k = 0; k < nearPlayerEntries.Count; k++)
        {
            nearPlayerEntries[k].Populate(rows.ElementAtOrDefault(start + k));
            // Has to follow Populate, which colours the same name and score labels by place; the
            // colours set here are the ones that stay.
            nearPlayerEntries[k].SetPlayer(nearPlayerEntries[k].Entry == Simulator.PlayerEntry);
        }
    }

    public void Show(bool show)
    {
        Object.IsOn = show;
        StopAllRoutines();
        if (!show) return;
        if (Simulator.Live?.Tournament != null) StartRoutine(refresh());
        Select(showsLeaders);
    }

    public void ShowTop() => Swap(toLeaders: true);

    public void ShowGlobal() => Swap(toLeaders: false);

    /// <summary>
    /// Puts the player in the middle where possible. At place 50 of 200, with 21 rows, the first is
    /// index 39 and the player's is the eleventh. Near the end the window stops at index 179, and
    /// in a short ranking at 0.
    /// </summary>
    int FirstRowNearPlayer()
    {
        int above = Simulator.PlayerEntry.Entry.Position - 1 - MAX_ENTRIES_NEAR_PLAYER / 2;
        return Math.Max(Math.Min(above, Simulator.LeaderboardsRanking.Count - nearPlayerEntries.Count), 0);
    }

    void CreateRows()
    {
        float height = Box.Of(EntryUIPrefab).Height, y = 0;
        for (int i = 1; i <= MAX_LEADERS_ENTRIES; i++)
        {
            leadersEntries.Add(TopPlayersPrefab.CopyBeside(new(0, -y)));
            // Below the third row the separator takes up its own height, so later rows start
            // beneath it.
            y += height + (i == Podium ? LineSeparator.CopyBeside(new(0, -y - height)).Height : 0);
        }
        LeadersScroll.Content!.Height = y;

        // One row more than the maximum, so that the player has equally many on either side: 10 +
        // 1 + 10.
        for (int j = 0; j <= MAX_ENTRIES_NEAR_PLAYER; j++) nearPlayerEntries.Add(EntryUIPrefab.CopyBeside(new(0, -j * height)));
        PlayerScroll.Content!.Height = nearPlayerEntries.Count * height;
    }

    IEnumerator refresh()
    {
        while (!Simulator.Tournament!.Ended)
        {
            RefreshLeaderboards();
            yield return Wait.Seconds(RefreshRequencySeconds);
        }
        // The tournament can end during the wait, so the final standing still has to be drawn.
        RefreshLeaderboards();
    }

    void Swap(bool toLeaders)
    {
        Metricas.AddUIInteraction("tournamentsleaderboards", Korvane.currentScreen.ToString(), "swapMenu");
        Select(toLeaders);
    }

    void Select(bool leaders)
    {
        (showsLeaders, LeadersScroll.Object.IsOn, PlayerScroll.Object.IsOn) = (leaders, leaders, !leaders);
        TopLeaderboardsLabel.Color = leaders ? ToggleSelectedColor : ToggleNotSelectedColor;
        GlobalLeaderboardsLabel.Color = leaders ? ToggleNotSelectedColor : ToggleSelectedColor;
        StopRoutine(scrolling);
        if (leaders) scrolling = StartRoutine(Scroll(LeadersScroll, 0));
        else if (nearPlayerEntries.Count > 0) scrolling = StartRoutine(Scroll(PlayerScroll, CenterPlayer()));
    }

    /// From 0, the top of the player's list, to 1.
    float CenterPlayer()
    {
        int index = Simulator.PlayerEntry.Entry.Position - 1;
        // Place 50 of 200 is index 49, ten rows into the window of 21, which gives 10 / 21, about
        // 0.48.
        return index < VISIBLE_ENTRIES ? 0
            : index > Simulator.LeaderboardsRanking.Count - VISIBLE_ENTRIES ? 1
            : (float)(index - FirstRowNearPlayer()) / nearPlayerEntries.Count;
    }

    /// The whole list takes a second.
    static IEnumerator Scroll(ScrollView list, float target)
    {
        // The position is tracked in `at`, so a drag by the user meanwhile is overwritten at the
        // next step.
        for (float at = list.Position; at != target; list.Position = at)
        {
            yield return null;
            at = Maths.MoveTowards(at, target, Time.Delta);
        }
    }
}
