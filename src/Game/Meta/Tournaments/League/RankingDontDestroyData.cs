using System.Text.Json;
using System.Text.Json.Nodes;

namespace Halvex.Game;

/// The offline league: simulated rivals whose scores grow over a season that ends at noon UTC. A beaten soldier scores 1.
public class RankingDontDestroyData : Component
{
    public const string ScoreKey = "scoreplayer";
    public const string LastRankKey = "lastrank";

    /// The worst rank held since the player last looked at the table.
    public const string WorstRankKey = "rankbegin";
    public const string ResultKey = "requestop";

    const string SeasonKey = "obtainmytop";
    const string NicknameKey = "nickname";
    const string AttackTimeKey = "timeattack";
    const int Hour = 3600, Day = 24 * Hour, DevSeason = 30;

    static readonly JsonSerializerOptions Json = new() { IncludeFields = true };
    static RankingDontDestroyData? current;

    public TextFile table_leaderbaords;
    public TextFile list_namesusers;
    public bool isDevSeasonTime = true;
    public int num_entries = 100;
    public string playerid = "playerid";

    List<string> listNames;

    /// Made on first use; it then outlives every scene.
    public static RankingDontDestroyData instance =>
        current.Live ?? Resources.Spawn<RankingDontDestroyData>("KorvanePrefabs/League");

    /// Kept in memory: the rivals' scores follow from the clock, so only a new season has to be stored at once.
    public LeagueSeason Season { get; private set; }

    public long EndTSSeason => Season.endTS;

    public string playername
    {
        get => Prefs.GetString(NicknameKey, "") is { Length: > 0 } name ? name : LoadLanguage.gettext("LEAGUE_YOU");
        set => Prefs.SetString(NicknameKey, value);
    }

    int Period => isDevSeasonTime ? DevSeason : Day;

    public static long GetUnixTimeSec() => ConvertTime.convert_seconds(Clock.UtcNow);

    public static int GetScorePlayer() => Prefs.GetInt(ScoreKey, 0);

    public static string FindMyLeague() => Prefs.GetString("leagueoffline", "") is { Length: > 0 } league ? league : "bronze";

    /// The final table of the last season, while its reward waits.
    public static LeagueSeason? LoadPendingResult() => Load(ResultKey, "copy");

    protected override void OnCreated()
    {
        if (current != null)
        {
            Object.Destroy();
            return;
        }
        current = this;
        Object.SurviveSceneChanges();
        listNames = JsonSerializer.Deserialize<List<string>>(list_namesusers.Text);
        Season = Load(SeasonKey, "top");
        if (Season == null) StartSeason();
        UpdateTop();
    }

    protected override void OnAppPause(bool isPaused) => SaveMyTop();

    protected override void OnAppQuit() => SaveMyTop();

    /// Brings the table up to now, and hands over to a new season when this one has ended.
    public void UpdateTop()
    {
        long now = GetUnixTimeSec();
        if (now < Season.startTS || now == Season.endTS) return;
        if (now > Season.endTS) CloseSeason();

        GrowRivals(now);
        int rank = RankPlayer();
        Prefs.SetInt(LastRankKey, rank);
        Prefs.SetInt(WorstRankKey, Math.Max(rank, Prefs.GetInt(WorstRankKey, 0)));
    }

    /// The next noon, UTC.
    public long GetTimePromotion(long now) => isDevSeasonTime ? now + DevSeason : now + Day - (now + Day / 2) % Day;

    public string GetNameRandom() => Random.Pick(listNames);

    public LeagueDayTable GetDataTableLeagueByDay(string league, int day)
    {
        JsonNode leagues = JsonNode.Parse(table_leaderbaords.Text)["Hoja 1"];
        JsonNode days = leagues[league] ?? leagues["bronze"];
        return JsonSerializer.Deserialize<LeagueDayTable>((string)days[day.ToString()], Json);
    }

    /// Whether raiders have come for the metal in the base; the longer it was left alone, the more of them.
    public static bool IsAttackBase()
    {
        if (!long.TryParse(Prefs.GetString(AttackTimeKey, ""), out long since) || Prefs.GetInt("metalbase", 0) <= 0)
        {
            Prefs.SetString(AttackTimeKey, GetUnixTimeSec().ToString());
            return false;
        }
        int attacks = (GetUnixTimeSec() - since) switch
        {
            >= Day => Random.Range(5, 10),
            >= 15 * Hour => Random.Range(4, 8),
            >= 7 * Hour => Random.Range(3, 6),
            >= 2 * Hour => 2,
            >= Hour => 1,
            _ => 0,
        };
        if (attacks > 0) Prefs.SetInt("attackbase", attacks);
        return attacks > 0;
    }

    public static void RestartAttacks()
    {
        Prefs.SetString(AttackTimeKey, GetUnixTimeSec().ToString());
        Prefs.Delete("attackbase");
    }

    void SaveMyTop() => Store(SeasonKey, "top", Season);

    void GrowRivals(long now)
    {
        float share = (float)(now - Season.nextTS + Period) / Period;
        foreach (LeagueEntry entry in Season.items)
        {
            if (!entry.isMe) entry.Grow(share);
        }
    }

    int RankPlayer()
    {
        LeagueEntry player = Season.FindPlayer();
        player.score = GetScorePlayer();
        player.displayName = playername;
        Season.Rank();
        return player.rank;
    }

    void CloseSeason()
    {
        GrowRivals(Season.endTS);
        RankPlayer();
        Store(ResultKey, "copy", Season);
        Prefs.SetInt(ScoreKey, 0);
        Prefs.SetInt(WorstRankKey, num_entries);
        StartSeason();
    }

    void StartSeason()
    {
        long now = GetUnixTimeSec(), end = GetTimePromotion(now);
        Season = new LeagueSeason { league = FindMyLeague(), startTS = now, endTS = end, nextTS = end };
        LeagueDayTable table = GetDataTableLeagueByDay(Season.league, 1);
        List<string> names = [.. listNames.OrderBy(_ => Random.Value)];
        for (int place = 1; place < num_entries; place++)
            Season.items.Add(BuildLeaderboardBot(place, names[place % names.Count], table));
        Season.items.Add(new LeagueEntry { isMe = true, userId = playerid, league = Season.league });
        SaveMyTop();
        Prefs.Save();
    }

    LeagueEntry BuildLeaderboardBot(int place, string name, LeagueDayTable table)
    {
        var (range, band) = table.BandAt((float)place / num_entries);
        return new LeagueEntry
        {
            displayName = name,
            userId = (place - 1).ToString(),
            league = Season.league,
            range = range,
            promotionmax = Random.Pick(band.r),
            scoremax = band.DrawTarget(),
        };
    }

    static void Store(string key, string member, LeagueSeason season) =>
        Prefs.SetString(key, JsonSerializer.Serialize(new Dictionary<string, LeagueSeason> { [member] = season }, Json));

    /// None when nothing usable is stored.
    static LeagueSeason? Load(string key, string member)
    {
        if (!Prefs.Has(key)) return null;
        try
        {
            var season = (JsonNode.Parse(Prefs.GetString(key, "")) as JsonObject)?[member].Deserialize<LeagueSeason>(Json);
            return season?.FindPlayer() != null && !season.items.Contains(null) ? season : null;
        }
        catch (JsonException damage)
        {
            Log.Warning($"[RankingDontDestroyData] \"{key}\" is unreadable: {damage.Message}");
            return null;
        }
    }
}
