using System.Text.Json;
using System.Text.Json.Nodes;

namespace Halvex.Game;

/// The offline league: simulated rivals whose scores grow over a season that ends at noon UTC. A beaten soldier scores 1.
public partial class RankingDontDestroyData : Component
{
    public const string ScoreKey = "scoreplayer";
    public const string LastRankKey = "lastrank";

    /// The worst rank held since the player last looked at the table.
    public const string WorstRankKey = "rankbegin";
    const string PrizeKey = "rewardprice";
    const string LeagueKey = "leagueoffline";

    const string NicknameKey = "nickname";
    const string AttackTimeKey = "timeattack";
    const int Hour = 3600, Day = 24 * Hour, DevSeason = 30;

    static RankingDontDestroyData? current;

    public TextFile table_leaderbaords;
    public TextFile list_namesusers;
    public bool isDevSeasonTime = true;
    public long time_finish = 2_629_800;
    public int num_entries = 100;

    /// Bullets for each rank, from the first; ranks beyond get none.
    public List<int> rewards = [];

    public string playerid = "playerid";

    List<string> listNames;

    /// Made on first use; it then outlives every scene.
    public static RankingDontDestroyData instance =>
        current.Live ?? Resources.Spawn<RankingDontDestroyData>("KorvanePrefabs/League")!;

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

    public static string FindMyLeague() => Prefs.GetString(LeagueKey, "") is { Length: > 0 } league ? league : "bronze";

    protected override void OnCreated()
    {
        if (current != null)
        {
            Object.Destroy();
            return;
        }
        current = this;
        Object.SurviveSceneChanges();
        listNames = JsonSerializer.Deserialize<List<string>>(list_namesusers.Text)!;
        Season = LoadSeason(SeasonKey, "top")!;
        if (Season == null) StartSeason();
        UpdateTop();
    }

    /// Brings the table up to now, and hands over to a new season when this one has ended. The rivals are stored with every
    /// update: a season that ends while the game is closed is paid by where they last stood.
    public void UpdateTop()
    {
        long now = GetUnixTimeSec();
        if (now < Season.startTS || now == Season.endTS) return;
        if (now > Season.endTS) CloseSeason();
        else if (now >= Season.nextTS) Promote(now);
        GrowRivals(now);
        int rank = RankPlayer();
        Prefs.SetInt(LastRankKey, rank);
        Prefs.SetInt(WorstRankKey, Math.Max(rank, Prefs.GetInt(WorstRankKey, 0)));

        LeagueScore record = GetRankScore();
        (record.current.league, record.current.position) = (Season.league, rank);
        SaveRankScore(record);
        SaveMyTop();
    }

    public int RewardFor(int rank) => rewards.ElementAtOrDefault(rank - 1);

    /// Hands over the prize of the last season, if it still waits, and leaves that season behind.
    public void TakePrize()
    {
        Korvane.AddBulletsGamblit(Prefs.GetInt(PrizeKey, 0));
        Prefs.Delete(PrizeKey);
        Prefs.Delete(ResultKey);
    }

    /// The league stays on this device. Another game begins a season of its own, without points or a prize from the last.
    public static void ForgetPlayer()
    {
        foreach (string key in (ReadOnlySpan<string>)[ScoreKey, LastRankKey, WorstRankKey])
            Prefs.Delete(key);
        RestartAttacks();
        StartOver();
    }

    /// Forgets the league and begins a new season, at once if the league is in use.
    public static void StartOver()
    {
        foreach (string key in (ReadOnlySpan<string>)[LeagueKey, PrizeKey, ResultKey, RankScoreKey, SeasonKey])
            Prefs.Delete(key);
        current.Live?.StartSeason();
        current.Live?.UpdateTop();
    }

    /// The next noon, UTC.
    public long GetTimePromotion(long now) => isDevSeasonTime ? now + DevSeason : now + Day - (now + Day / 2) % Day;

    public string GetNameRandom() => Random.Pick(listNames);

    public LeagueDayTable GetDataTableLeagueByDay(string league, int day)
    {
        JsonNode leagues = JsonNode.Parse(table_leaderbaords.Text)!["Hoja 1"]!;
        JsonNode days = leagues[league] ?? leagues["bronze"]!;
        return JsonSerializer.Deserialize<LeagueDayTable>((string)days[day.ToString()]!, Json)!;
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
        LeagueEntry player = Season.FindPlayer()!;
        player.score = GetScorePlayer();
        player.displayName = playername;
        player.updateTS = GetUnixTimeSec();
        Season.Rank();
        return player.rank;
    }

    /// A period that ends within the season lifts every rival to its target; one that draws another band gets a new target.
    void Promote(long now)
    {
        (Season.startProTS, Season.nextTS) = (now, GetTimePromotion(now));
        LeagueDayTable table = GetDataTableLeagueByDay(Season.league, 1);
        foreach (LeagueEntry rival in Season.items.Where(entry => !entry.isMe))
        {
            rival.promotions++;
            rival.score = rival.scoremax;
            var (range, band) = table.BandAt(Random.Value);
            if (rival.botNew || range == rival.range) continue;
            (rival.range, rival.scoreinit, rival.scoremax) = (range, rival.score, Math.Max(rival.score, band.DrawTarget()));
        }
    }

    /// The rivals stay as they were last shown, and a prize that nobody has fetched doesn't get lost.
    void CloseSeason()
    {
        TakePrize();
        var last = new LeagueScore.Standing { league = Season.league, position = RankPlayer(), score = GetScorePlayer() };
        SaveRankScore(new LeagueScore { previous = last });
        Store(ResultKey, new { copy = Season });
        Prefs.SetInt(PrizeKey, RewardFor(last.position));
        Prefs.SetInt(ScoreKey, 0);
        Prefs.SetInt(WorstRankKey, num_entries);
        StartSeason();
    }

    void StartSeason()
    {
        long now = GetUnixTimeSec(), end = GetTimePromotion(now);
        Season = new LeagueSeason { league = FindMyLeague(), endTS = end, nextTS = end };
        Season.TS = Season.startTS = Season.startProTS = now;
        Prefs.SetString(LeagueKey, Season.league);
        Prefs.SetString("startcindermark", now.ToString());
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
}
