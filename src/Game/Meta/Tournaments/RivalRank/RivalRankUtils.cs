using System.Globalization;

namespace Halvex.Game;

/// Nine rivals who gather points as the tournament goes on, and the player's place among them. They live in the saved game.
public static class RivalRankUtils
{
    public const int numbots = 9;

    const string Folder = "Data/RivalRank/";
    const string SettingKey = "RRIS", ExtraPointsKey = "RRDesv", HeadStartKey = "RRPerc", StrengthKey = "RROffsetPt";
    const string LastCheckKey = "RRlastts", LastProgressKey = "RRlasttsp";
    const int Behaviours = 8, LastSetting = 6, MostCompatriots = 11;
    const float CompatriotShare = 0.3f, StrangerShare = 0.5f, NamelessShare = 0.25f;

    /// Rivals are done a little before the end.
    const float Haste = 1.05f;

    /// Whenever the player joins, the rivals' curves start just before that.
    const float HeadStart = 0.1f, LatestStart = 0.8f;
    const int ClearWin = 20;
    const float StrengthStep = 0.25f, Weakest = 0.5f, Strongest = 2;

    /// The rivals and the player as of the last update, the fewest points first.
    public static List<RivalRankRankingData> list_ranking_ordenada = [];

    /// 0 is first.
    public static int YourRanking;
    public static int DiferencePointsToLeader;

    static List<RivalRankNaneCountryData>? names;

    static List<RivalRankNaneCountryData> list_player_names => names ??= LoadAllPlayersData();

    /// The tournament that the rivals were last made for. Nothing notes it.
    public static int RRLastTournamentID() => SavedData.LoadInt("RRLastTournamentID", -1);

    public static void UpdateRankData(DataTournament currenttournament, DateTime datenow, bool isfinished)
    {
        Log.Info(
            $"[RivalRankUtils UpdateRankData] currenttournament{currenttournament.name} datenow{datenow} isfinished{isfinished}");
        var rivals = LoadRivalRankData();
        var run = TournamentUtils.RunOf(currenttournament, datenow);
        float progress =
            isfinished || datenow < run.Start ? 1 : Maths.Clamp01((float)((datenow - run.Start) / (run.End - run.Start)) * Haste);
        if (progress < SavedData.LoadFloat(HeadStartKey, 1) && !isfinished)
            SavedData.SaveFloat(HeadStartKey, progress - HeadStart);

        float time = progress - Maths.Clamp(SavedData.LoadFloat(HeadStartKey, 1), 0, LatestStart);
        foreach (var (rival, target) in rivals.Zip(GetleaderboardSimData().TargetRankPoints))
            if (rival.BotData != null) Play(rival, target, time, progress);
        SaveRivalRankData(rivals, datenow - run.Start, progress);

        // Of equal points the player's count for more.
        var player = new RivalRankRankingData { IsPlayer = true, points = PlayerDataHelper.RecordedPoints };
        list_ranking_ordenada = [.. rivals.Append(player).OrderBy(line => line.points)];
        YourRanking = rivals.Count - list_ranking_ordenada.IndexOf(player);
        if (rivals.Max(rival => rival.points) is > 0 and var best) DiferencePointsToLeader = player.points - best;
    }

    /// New rivals and the next setting, stronger after a win and weaker after a loss.
    public static void StartNewRivalRank()
    {
        CreateNewRivalRankBots();
        int setting = SavedData.LoadInt(SettingKey) % LastSetting + 1;
        SavedData.SaveInt(SettingKey, Setting(setting) != null ? setting : 0);
        SavedData.SaveInt(ExtraPointsKey, Random.Range(0, 3));
        SavedData.SaveFloat(HeadStartKey, 1);

        float change = StrengthStep * (DiferencePointsToLeader >= ClearWin ? 2 : DiferencePointsToLeader > 0 ? 1 : -1);
        SavedData.SaveFloat(StrengthKey, Maths.Clamp(SavedData.LoadFloat(StrengthKey, 1) + change, Weakest, Strongest));
        DiferencePointsToLeader = 0;
    }

    public static RivalRankLeaderboardSim GetleaderboardSimData()
    {
        if (Setting(SavedData.LoadInt(SettingKey)) is { } setting) return setting;
        Log.Warning("[RivalRankUtils GetLeaderboarSim] RRLS null!");
        SavedData.SaveInt(SettingKey, 0);
        return Setting(0)!;
    }

    /// Somebody from anywhere, perhaps under a default name, or a compatriot of the player.
    public static RivalRankNaneCountryData randomBotName()
    {
        float draw = Random.Value;
        var compatriots = list_player_names.FindAll(IsCompatriot);
        if (compatriots.Count > 0 && draw >= StrangerShare) return Random.Pick(compatriots);
        var anybody = Random.Pick(list_player_names);
        return draw <= NamelessShare ? anybody with { namealias = UserGenerator.GeneratePlayerName() } : anybody;
    }

    /// A raider or a duel's opponent, who goes by one of the league's names while the league is about.
    public static RivalRankNaneCountryData RandomStranger() => Scene.Find<RankingDontDestroyData>() is { } league
        ? randomBotName() with { namealias = league.GetNameRandom() }
        : randomBotName();

    /// The key of an English ordinal's suffix.
    public static string GetOrdinal(int num) => num < 1 ? $"{num}" : num % 100 is 11 or 12 or 13 ? "th" : (num % 10) switch
    {
        1 => "st",
        2 => "nd",
        3 => "rd",
        _ => "th",
    };

    /// At each of his moments since the last update he wins one to three points, until he has what his curve allows.
    static void Play(RivalRankRankingData rival, int target, float time, float progress)
    {
        if (target > 0)
            target = Maths.CeilToInt(SavedData.LoadFloat(StrengthKey, 1) * (target + SavedData.LoadInt(ExtraPointsKey)));
        int cap = Maths.CeilToInt(rival.BotData!.EvolutionPointsOverTime.Evaluate(time) * target);
        float played = SavedData.LoadFloat(LastProgressKey);
        var moments = rival.BotData.EvolutionPlaysPorcentage.Skip(1).Where(moment => moment >= played && moment <= progress);
        for (int left = moments.Count(); left > 0 && rival.points < cap; left--) rival.points += Random.Range(1, 4);
    }

    static List<RivalRankRankingData> CreateNewRivalRankBots()
    {
        var compatriots = list_player_names.FindAll(IsCompatriot);
        Queue<RivalRankNaneCountryData> preferred = new(compatriots.OrderBy(_ => Random.Value).Take(MostCompatriots));
        List<RivalRankRankingData> rivals = [];
        while (rivals.Count < numbots)
        {
            var name =
                Random.Value < CompatriotShare && preferred.Count > 1 ? preferred.Dequeue() : Random.Pick(list_player_names);
            bool isListed = rivals.Exists(rival => rival.NameData == name) && list_player_names.Count > numbots;
            if (!isListed) rivals.Add(Rival(Random.Range(0, Behaviours), list_player_names.IndexOf(name), points: 0));
        }
        rivals[Random.Range(3, 6)].idbotdata = Behaviours;
        SaveRivalRankData(rivals, TimeSpan.Zero, progress: 0);
        return rivals;
    }

    /// Read at every update, since the cloud may have replaced the saved game meanwhile.
    static List<RivalRankRankingData> LoadRivalRankData()
    {
        if (!SavedData.HasData(RivalKey(0)) || !SavedData.HasData(RivalKey(1))) CreateNewRivalRankBots();
        List<RivalRankRankingData> rivals = [];
        for (int k = 0; k < numbots; k++)
        {
            int[] numbers =
                [.. SavedData.LoadString(RivalKey(k)).Split(':').Select(text => int.TryParse(text, out int n) ? n : -1)];
            if (numbers is [>= 0 and var behaviour, >= 0 and var name, >= 0 and var points] && name < list_player_names.Count)
                rivals.Add(Rival(behaviour, name, points));
        }
        return rivals.Count == numbots ? rivals : CreateNewRivalRankBots();
    }

    static void SaveRivalRankData(List<RivalRankRankingData> rivals, TimeSpan lastCheck, float progress)
    {
        foreach (var (k, rival) in rivals.Index())
            SavedData.SaveString(RivalKey(k), $"{rival.idbotdata}:{rival.idNameData}:{rival.points}");
        SavedData.SaveString(LastCheckKey, lastCheck.ToString("c"));
        SavedData.SaveFloat(LastProgressKey, progress);
    }

    static RivalRankRankingData Rival(int behaviour, int name, int points) => new()
    {
        idbotdata = behaviour,
        idNameData = name,
        points = points,
        NameData = list_player_names[name],
        BotData =
            Resources.Load<RivalRankBotData>($"{Folder}RivalRankBotData{behaviour}{(behaviour == Behaviours ? "_special" : "")}"),
    };

    static List<RivalRankNaneCountryData> LoadAllPlayersData() =>
    [
        .. Resources.FileAt(Folder + "rr_userdata")!.ReadXml().Elements("player").Select(player => new RivalRankNaneCountryData(
            int.Parse(player.Element("index")!.Value, CultureInfo.InvariantCulture), player.Element("userid")!.Value,
            player.Element("country")!.Value)),
    ];

    static bool IsCompatriot(RivalRankNaneCountryData name) => name.countrycode == Korvane.Country;

    static RivalRankLeaderboardSim? Setting(int number) =>
        Resources.Load<RivalRankLeaderboardSim>($"{Folder}RivalRankLeaderboardSim{number}");

    static string RivalKey(int k) => $"RR_{k}";
}
