/*
 * Drives a tournament through `StepTo` in one of two ways: `update` follows the real clock, while
 * `fakeupdate` runs ahead as fast as frames allow and takes samples on the way. Both stop once the
 * tournament has ended. Meanwhile `updateorder` can refresh the ranking at intervals, and
 * `orderParticipantsSliced` spreads a sort over frames.
 */
namespace Halvex.Game;

// Routines that keep a tournament running while it is watched, and the statistics that a run leaves for its designers.
public partial class TournamentSimulation
{
    const int RowsSortedAtOnce = 1000;

    public float UpdateSimulationSeconds;
    public float UpdateLearderboardsSeconds;
    public bool DumpData = true;

    /// The shares of the tournament at which the fast loop writes down the leaderboard.
    public List<float> NormSamples = [];

    int currentSample;

    /// Follows the clock until the tournament ends or its scene is left.
    public IEnumerator update()
    {
        yield return Wait.EndOfFrame;
        Object.SurviveSceneChanges();
        while (!Tournament!.Ended && Scene.Name == SimulationScene)
        {
            // Steps only when the clock has caught up with the simulated time.
            if (Clock.UtcNow >= Tournament.SimulatedNow) yield return StepTo(Clock.UtcNow);
            yield return Wait.Seconds(UpdateSimulationSeconds);
        }
        // Having outlived its scene, the object must remove itself; after a normal end it stays.
        if (Scene.Name != SimulationScene) Object.Destroy();
    }

    public IEnumerator fakeupdate()
    {
        while (!Tournament!.Ended)
        {
            yield return StepTo(Tournament.SimulatedNow.AddMinutes(MINUTES_PER_FRAME));
            checkSamples(Tournament);
            yield return null;
        }
    }

    public IEnumerator updateorder()
    {
        while (!Tournament!.Ended)
        {
            // The wait comes first, so a tournament that ends during it is still ordered once
            // more.
            yield return Wait.Seconds(UpdateLearderboardsSeconds);
            OrderParticipants();
        }
    }

    /// Sorts the rows over several frames; their positions stay as they were.
    public IEnumerator orderParticipantsSliced()
    {
        // Sorts a copy, so the ranking stays whole until the sorted list replaces it.
        var sorting = new CoroutineWrapper<List<TournamentEntryData>>(mergesortSliced([.. LeaderboardsRanking]), this);
        yield return sorting;
        LeaderboardsRanking = sorting.Result!;
    }

    /// <summary>
    /// The list yielded last is the result. 2500 rows split into halves of 1250 and then quarters
    /// of 625, which are sorted directly and merged.
    /// </summary>
    IEnumerator mergesortSliced(List<TournamentEntryData> rows)
    {
        if (rows.Count <= RowsSortedAtOnce)
        {
            rows.Sort(TournamentEntryData.InRankingOrder);
            yield return rows;
            yield break;
        }

        var first = new CoroutineWrapper<List<TournamentEntryData>>(mergesortSliced(rows[..(rows.Count / 2)]), this);
        yield return first;
        var second = new CoroutineWrapper<List<TournamentEntryData>>(mergesortSliced(rows[(rows.Count / 2)..]), this);
        yield return second;

        var (left, right) = (first.Result!, second.Result!);
        for (int l = 0, r = 0; l + r < rows.Count;)
        {
            // The right row goes first only if it ranks strictly higher, so ties keep their order.
            // The halves are copies, which lets the merge overwrite `rows`.
            bool takesRight = l == left.Count || (r < right.Count && TournamentEntryData.InRankingOrder(left[l], right[r]) > 0);
            rows[l + r] = takesRight ? right[r++] : left[l++];
        }
        yield return rows;
    }

    void dump()
    {
        // The first table shows this run alone, the second the averages with this run included.
        var snapshot = new TournamentLeaderboard(LeaderboardsRanking);
        TournamentLeaderboard.DumpCSV(StorageUtils.BuildLocalPath("tournament_stats.csv"), snapshot);
        TournamentLeaderboard.DumpCSVScore(
            StorageUtils.BuildLocalPath("tournament_results.csv"), snapshot.AveragedInto("tournament_results.json"));
    }

    void checkSamples(Simulation s)
    {
        float played = (float)(s.ElapsedTime / (s.EndTime - s.StartTime));
        // Looks at one share per call, so the shares must ascend. A share of 0.5 is due once half
        // the time has been played.
        if (currentSample >= NormSamples.Count || NormSamples[currentSample] > played) return;

        OrderParticipants();
        string name = $"tournament_stats{currentSample++}";
        var averages = new TournamentLeaderboard(LeaderboardsRanking).AveragedInto(name + ".json");
        TournamentLeaderboard.DumpCSV(StorageUtils.BuildLocalPath(name + ".csv"), averages);
    }
}
