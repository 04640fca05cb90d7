namespace Halvex.Game;

/// One season's table in ranking order. Times are Unix seconds.
public class LeagueSeason
{
    public string league = "";
    public long TS;
    public long startTS;
    public long endTS;
    public int waitTS = 600;

    /// When the rivals reach their targets.
    public long nextTS;
    public long startProTS;
    public List<LeagueEntry> items = [];

    public LeagueEntry? FindPlayer() => items?.Find(entry => entry is { isMe: true });

    /// Of two equal scores the one that was ahead stays ahead.
    public void Rank()
    {
        items = [.. items.OrderByDescending(entry => entry.score)];
        for (int i = 0; i < items.Count; i++)
            items[i].rank = i + 1;
    }
}
