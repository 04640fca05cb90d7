namespace Halvex.Game;

/// Writes participants' statistics as tables with ';' between the columns.
public static class LeaderboardsUtils
{
    public static void DumpResults(string path, List<ParticipantStats> stats, IReadOnlyList<int> selectedSamples) => WriteTable(
        path, "name" + string.Concat(selectedSamples.Select(sample => $";position sample {sample};score")),
        stats.Select(row => Line(row, selectedSamples.Select(sample => row.Samples[sample]))));

    public static void DumpStatistics(string path, List<ParticipantStats> stats) => DumpAllSamples(path, stats, sign: 1);

    /// With the positions negated, so that a chart shows the leader on top.
    public static void DumpStatisticsReverseLeaderboards(string path, List<ParticipantStats> stats) =>
        DumpAllSamples(path, stats, sign: -1);

    /// A table that cannot be written is no reason to stop anything.
    public static void WriteTable(string path, string? header, IEnumerable<string> lines)
    {
        try
        {
            File.WriteAllLines(path, header == null ? lines : lines.Prepend(header));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Info($"{path} was not written: {error.Message}");
        }
    }

    static void DumpAllSamples(string path, List<ParticipantStats> stats, int sign) => WriteTable(
        path, stats.Count == 0 ? null : "name" + string.Concat(stats[0].Samples.Select(_ => ";position;score")),
        stats.Select(row => Line(row, row.Samples.Select(sample => (sign * sample.Position, sample.Score)))));

    static string Line(ParticipantStats row, IEnumerable<(int Position, int Score)> samples) =>
        row.participant.name + string.Concat(samples.Select(sample => $";{sample.Position};{sample.Score}"));
}
