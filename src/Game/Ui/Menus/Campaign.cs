namespace Halvex.Game;

/// How far the player has come, as hub, map and start panel show it.
public static class Campaign
{
    public const int StarsPerMission = MissionTempData.MostObjectives;
    public const string NewlyWon = "_actioncompleted";
    public const string NewlyOpen = "_actionunlock";

    public static List<DataChapter> Chapters => Resources.Load<DataChapters>("Data/chapters_list")!.chapterslist;

    static List<MissionData> Rows => MissionsData.Load().MissionsList;

    public static List<MissionData> MissionsOf(DataChapter chapter) =>
        [.. Enumerable.Range(1, chapter.num_missions).Select(n => Find(chapter.preIndicesMission + n)).OfType<MissionData>()];

    public static MissionData? Find(string mission) => Rows.Find(row => row.MissionString == mission);

    public static SecondaryMissionData? FindSide(string mission) =>
        Chapters.SelectMany(chapter => chapter.SecondaryMissions).SelectMany(line => line.missions)
            .FirstOrDefault(row => row.MissionFile == mission);

    public static bool HasStar(string mission, int objective, bool hard) =>
        SavedData.LoadInt(hard ? $"{mission}_obj_pro_{objective}" : $"{mission}_obj_{objective}", 0) > 0;

    public static bool IsWon(string mission, bool hard) => HasStar(mission, 0, hard);

    public static int Stars(string mission, bool hard) =>
        Enumerable.Range(0, StarsPerMission).Count(objective => HasStar(mission, objective, hard));

    public static int Stars(DataChapter chapter, bool hard) => MissionsOf(chapter).Sum(row => Stars(row.MissionString, hard));

    public static int TotalStars(bool hard = false) => Rows.Sum(row => Stars(row.MissionString, hard));

    public static int PossibleStars() => Rows.Count * StarsPerMission;

    public static float StarShare(DataChapter chapter, bool hard) =>
        (float)Stars(chapter, hard) / Math.Max(chapter.num_missions * StarsPerMission, 1);

    public static float MissionShare(DataChapter chapter, bool hard) =>
        (float)MissionsOf(chapter).Count(row => IsWon(row.MissionString, hard)) / Math.Max(chapter.num_missions, 1);

    public static string LastMissionOf(DataChapter chapter) => chapter.preIndicesMission + chapter.num_missions;

    /// The mission that ends the chapter before; none for the first chapter.
    public static string? GateOf(DataChapter chapter) => chapter.id > 1 ? LastMissionOf(Chapters[chapter.id - 2]) : null;

    /// "2-4" for the fourth mission of the second chapter; "?" for a mission that the campaign does not have.
    public static string NumberOf(string mission)
    {
        DataChapter? chapter = Chapters.Find(chapter => MissionsOf(chapter).Contains(Find(mission)!));
        return chapter == null ? "?" : $"{chapter.id}-{mission[chapter.preIndicesMission.Length..]}";
    }

    /// "HORIZON  DAY 1" or "SIDE MISSION 2"; none for a mission of the campaign.
    public static string? PlaceBeside(MissionConfigData mission) => EventTexts.PlaceOf(mission.missionstring)
        ?? (mission.IsSecondaryMission ? LoadLanguage.Format("SIDE_MISSION", mission.mission_id) : null);

    /// A mission's place in the campaign, from 1. Any other goes by the one that "continue" names.
    public static int DeliveryOf(string mission) =>
        1 + (MissionsData.Load()?.IndexOf(mission) is >= 0 and var index ? index : Korvane.zs_nextmissionID);

    /// What a door says that this mission opens.
    public static string Condition(string mission) => $"{LoadLanguage.gettext("unlock after mission")} {NumberOf(mission)}";

    /// Whether this build holds the chapter's missions.
    public static bool IsPlayable(DataChapter chapter) =>
        !chapter.ForceLocked && MissionsOf(chapter).Exists(row => row.IsPlayable);

    /// Open are the first mission, those won and the one after each, and all that "continue" has reached or jumped over.
    public static bool IsOpen(string mission, bool hard)
    {
        int index = MissionsData.Load().IndexOf(mission);
        if (index < 0 || !Rows[index].IsPlayable) return false;

        bool isReached = !hard && Korvane.HasReached(index);
        return index == 0 || isReached || IsWon(mission, hard) || IsWon(Rows[index - 1].MissionString, hard);
    }

    /// Leaves word for the map, which celebrates it once, and starts the wait that a next chapter may have.
    public static void NoteFirstWin(string mission, bool hard)
    {
        int index = MissionsData.Load().IndexOf(mission);
        if (index < 0) return;

        SavedData.SaveBool(NewsKey(mission, NewlyWon, hard), true);
        if (index + 1 < Rows.Count) SavedData.SaveBool(NewsKey(Rows[index + 1].MissionString, NewlyOpen, hard), true);
        if (!hard) SavedData.SaveLong(mission + "_time", Clock.UtcNow.ToFileTimeUtc());
    }

    /// For a progress that has not seen the fights: all that "continue" has left behind counts as won.
    public static void CountPassedAsWon()
    {
        for (int i = 0; i < Rows.Count && Korvane.HasReached(i + 1); i++) CountAsWon(Rows[i].MissionString);
        if (IsWon("mission_selva_6", hard: false))
            SavedData.SaveInt(TutorialController.StepKey, TutorialController.AllDone);
    }

    /// In an older game wins in hard mode have moved the campaign on as well. What they have passed counts as won, and a round
    /// that only they have begun no longer weakens his weapons.
    public static void SettleHardWins()
    {
        foreach (var (index, row) in Rows.Index())
            if (Korvane.HasReached(index + 1) && IsWon(row.MissionString, hard: true)) CountAsWon(row.MissionString);

        // He may replay any mission for its stars; a round is over only when he has won them all once more.
        int earnedRound = 1 + Rows.Min(row => MissionResults.Wins(row.MissionString, isHard: false));
        bool hasWonLastInHard = IsWon(Rows[^1].MissionString, hard: true);
        if (hasWonLastInHard && Korvane.CampaignRound > earnedRound) Prefs.SetInt("gamblitDifficulty", earnedRound);
    }

    static void CountAsWon(string mission)
    {
        if (MissionResults.Wins(mission, isHard: false) > 0) return;
        SavedData.SaveInt(ObjetivesManager.ResultKey(mission, 0), 1);
        Korvane.CampaignClearedMissions++;
        MissionResults.CountPlay(mission);
        MissionResults.MarkPlayed(mission, isHard: false);
        MissionResults.CountWin(mission, isHard: false);
        TakeNews(mission, NewlyOpen, hard: false);
        TakeNews(mission, NewlyWon, hard: false);
    }

    public static bool HasNews(string mission, string news, bool hard) => SavedData.LoadBool(NewsKey(mission, news, hard));

    /// True once for each piece of news.
    public static bool TakeNews(string mission, string news, bool hard)
    {
        if (!HasNews(mission, news, hard)) return false;
        SavedData.RemoveData(NewsKey(mission, news, hard));
        return true;
    }

    /// The first mission that is open and not yet won. Where all are won, a further round of the campaign names it.
    public static MissionData? Due(bool hard) => Rows.Find(row => IsToBeWon(row, hard)) ?? Next(hard);

    /// The chapter's own first mission that is open and not yet won, else the due one if it lies there.
    public static MissionData? NextOf(DataChapter chapter, bool hard)
    {
        List<MissionData> missions = MissionsOf(chapter);
        MissionData? due = Due(hard);
        return missions.Find(row => IsToBeWon(row, hard)) ?? missions.Find(row => row == due);
    }

    /// Where "continue" leads after a win. Hard mode has a progress of its own.
    public static MissionData? Next(bool hard) => hard
        ? Rows.FindLast(row => IsToBeWon(row, hard))
        : Rows.ElementAtOrDefault(Korvane.zs_nextmissionID);

    /// The chapter in progress, or the last one that can be played when the player has come further than this build.
    /// Hard mode has a progress of its own.
    public static DataChapter CurrentChapter()
    {
        DataChapter? current = MissionTempData.isModeHard
            ? Chapters.FindLast(chapter => MissionsOf(chapter).Exists(row => IsOpen(row.MissionString, hard: true)))
            : Chapters.Take(MLoadMission.GetLastChapterindexInProgress(out _, out _)).LastOrDefault(IsPlayable);
        return current ?? Chapters[0];
    }

    static bool IsToBeWon(MissionData row, bool hard) => IsOpen(row.MissionString, hard) && !IsWon(row.MissionString, hard);

    static string NewsKey(string mission, string news, bool hard) => mission + news + (hard ? "_pro" : "");
}
