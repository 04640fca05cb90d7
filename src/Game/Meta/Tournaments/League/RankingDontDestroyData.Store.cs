using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Halvex.Game;

// The league's documents, which are JSON texts in the preferences.
public partial class RankingDontDestroyData
{
    public const string ResultKey = "requestop";
    const string SeasonKey = "obtainmytop";
    const string RankScoreKey = "rankscore_server";
    const string EndKey = "endcindermark";

    static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
    };

    /// The first document of each kind takes long to read or write; a start calls this on another thread.
    public static void WarmUp()
    {
        Warm(new LeagueSeason { items = [new()] });
        Warm(new LeagueScore());
        Warm(new LeagueDayTable { p = [0], r1 = new() { r = [0] } });

        static void Warm<T>(T document) => JsonSerializer.SerializeToNode(document, Json).Deserialize<T>(Json);
    }

    /// The final table of the last season, while its reward waits.
    public static LeagueSeason? LoadPendingResult() => LoadSeason(ResultKey, "copy");

    /// The score itself always comes from its own key, which combat counts up.
    public static LeagueScore GetRankScore()
    {
        var record = Load<LeagueScore>(RankScoreKey) is { current: not null } stored ? stored : new LeagueScore();
        record.current.score = GetScorePlayer();
        return record;
    }

    /// Points won or lost outside a fight. They go to the score's own key, or the next read would drop them.
    public void AddScore(int winpoints)
    {
        LeagueScore record = GetRankScore();
        record.lastRequested.score = record.current.score;
        record.current.score = Math.Max(record.current.score + winpoints, 0);
        Prefs.SetInt(ScoreKey, record.current.score);
        UpdatePlayerTop(record);
    }

    /// Stores the record, and the season with the player's part of it brought up to that record.
    public void UpdatePlayerTop(LeagueScore rankScore)
    {
        SaveRankScore(rankScore);
        Season.FindPlayer()!.score = rankScore.current.score;
        SaveMyTop();
    }

    /// Fixed when it is first asked for.
    public long GetEndCindermark()
    {
        if (long.TryParse(Prefs.GetString(EndKey, ""), out long end)) return end;

        end = GetUnixTimeSec() + time_finish;
        Prefs.SetString(EndKey, end.ToString());
        return end;
    }

    static void SaveRankScore(LeagueScore record) => Store(RankScoreKey, record);

    void SaveMyTop()
    {
        LeagueEntry[] items = [Season.FindPlayer()!];
        var player = new { Season.league, Season.TS, items, last = GetRankScore().lastRequested };
        Store(SeasonKey, new { player, top = Season });
    }

    static void Store<T>(string key, T document) => Prefs.SetString(key, JsonSerializer.Serialize(document, Json));

    static LeagueSeason? LoadSeason(string key, string member)
    {
        LeagueSeason? season = Load<LeagueSeason>(key, member);
        return season?.FindPlayer() != null && !season.items.Contains(null!) ? season : null;
    }

    /// None when nothing usable is stored.
    static T? Load<T>(string key, string? member = null) where T : class
    {
        if (!Prefs.Has(key)) return null;
        try
        {
            var document = JsonNode.Parse(Prefs.GetString(key, "")) as JsonObject;
            return (member == null ? document : document?[member]).Deserialize<T>(Json);
        }
        catch (JsonException damage)
        {
            Log.Warning($"[RankingDontDestroyData] \"{key}\" is unreadable: {damage.Message}");
            return null;
        }
    }
}
