/*
 * Answers questions about campaign progress by combining the chapter catalogue with the results in
 * SavedData. Mission ids are composed by MissionsOf, and IsCleared looks such an id up. Chapter
 * ids count from 1, positions in Campaign.Chapters from 0.
 */
namespace Halvex.Game;

// What the chapter catalogue and the saved results say about the campaign.
public static partial class MLoadMission
{
    const int MostChapters = 20;

    public static int templastChapter = 1;
    public static DataChapters? mychapterlist;
    public static List<string>? listMissionsString;

    /// <summary>
    /// The remembered chapter stands while the next one is locked; otherwise a scan of 0 to 19
    /// keeps the highest unlocked. Setting templastChapter to -1 forces the scan.
    /// </summary>
    public static int lastChapterUnlocked
    {
        get
        {
            if (templastChapter != -1 && !IsChapterUnlocked(templastChapter + 1)) return templastChapter;
            for (int chapter = 0; chapter < MostChapters; chapter++)
                if (IsChapterUnlocked(chapter)) templastChapter = chapter;
            return templastChapter;
        }
    }

    /// The mission's running number over the whole campaign.
    public static int missionAcumulatedNumber(int missionid, int chapterid)
    {
        if (mychapterlist?.chapterslist == null) mychapterlist = Resources.Load<DataChapters>("Data/chapters_list")!;
        // Adds the missions of the earlier chapters: after chapters of 10 and 12, mission 3 of
        // chapter 3 is 25.
        int number = missionid + mychapterlist.chapterslist.Take(chapterid - 1).Sum(chapter => chapter.num_missions);
        Log.Info($"[missionAcumulatedNumber] counter: {number}");
        return number;
    }

    /// <summary>
    /// Built once; later calls return the same list object.
    /// </summary>
    public static List<string> GetListMissionsString() =>
        listMissionsString ??= [.. Campaign.Chapters.Where(chapter => !chapter.ForceLocked).SelectMany(MissionsOf)];

    /// The catalogue ends with a locked placeholder, which this never answers for.
    public static List<string> GetListMissionsFromChapterString(int chapterid) =>
        chapterid >= 1 && chapterid < Campaign.Chapters.Count ? [.. MissionsOf(Campaign.Chapters[chapterid - 1])] : [];

    /// The chapter the player is in, from 1.
    public static int GetLastChapterindexInProgress(out string titlename, out string descriptiontxt)
    {
        var chapters = Campaign.Chapters;
        int current = 0;
        // Stops two short of the end because current becomes i + 1: with 5 entries it reaches at
        // most index 3, before the placeholder.
        for (int i = 0; i < chapters.Count - 2; i++)
            if (IsCleared(chapters[i].preIndicesMission + chapters[i].num_missions)) current = i + 1;

        titlename = chapters[current].Title;
        descriptiontxt = chapters[current].Description;
        return current + 1;
    }

    /// <summary>
    /// Returns missions already cleared, including those in force-locked chapters.
    /// </summary>
    public static List<string> GetAllMissionsAvailable() => [.. Campaign.Chapters.SelectMany(MissionsOf).Where(IsCleared)];

    public static bool IsCleared(string mission) => SavedData.LoadInt(ObjetivesManager.ResultKey(mission, 0), 0) == 1;

    static bool IsChapterUnlocked(int chapter) => SavedData.LoadBool($"chapter{chapter}_unlock", false);

    static IEnumerable<string> MissionsOf(DataChapter chapter) =>
        Enumerable.Range(1, chapter.num_missions).Select(number => chapter.preIndicesMission + number);
}
