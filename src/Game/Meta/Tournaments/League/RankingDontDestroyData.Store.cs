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

    static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
    };

    /// The final table of the last season, while its reward waits.
    public static LeagueSeason? LoadPendingResult() => LoadSeason(ResultKey, "copy");

    /// The score itself always comes from its own key, which combat counts up.
    public static LeagueScore GetRankScore()
    {
        var record = Load<LeagueScore>(RankScoreKey) is { current: not null } stored ? stored : new LeagueScore();
        record.current.score = GetScorePlayer();
        return record;
    }

    static void SaveRankScore(LeagueScore record) => Store(RankScoreKey, record);

    void SaveMyTop()
    {
        LeagueEntry[] items = [Season.FindPlayer()];
        var player = new { Season.league, Season.TS, items, last = GetRankScore().lastRequested };
        Store(SeasonKey, new { player, top = Season });
    }

    static void Store<T>(string key, T document) => Prefs.SetString(key, JsonSerializer.Serialize(document, Json));

    static LeagueSeason? LoadSeason(string key, string member)
    {
        LeagueSeason? season = Load<LeagueSeason>(key, member);
        return season?.FindPlayer() != null && !season.items.Contains(null) ? season : null;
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
