namespace Halvex.Game;

// The ways in which a mission is chosen other than by a click on its node.
public partial class CanvasUIMissions
{
    /// After a mission's id.
    const string AskedForKey = "_forceselect";

    const string ShowLastKey = "show_last_mission_selected";

    public static string LastSelectedKey => "last_mission_selected" + (MissionTempData.isModeHard ? "_pro" : "");

    /// The map opens on this mission the next time.
    public static void AskFor(string mission) => SavedData.SaveBool(mission + AskedForKey, true);

    /// The map opens the next time on the mission of the campaign that was begun last.
    public static void AskForLastFought() => SavedData.SaveBool(ShowLastKey, true);

    /// The player leaves the map and will be back for this mission.
    public void AskForSelected()
    {
        if (selected is MissionUI) AskFor(selected.missionstring);
    }

    public void Press_SelectLastMission()
    {
        MissionUI? last = MissionUIs.LastOrDefault(node => node.isActivePlay);
        Log.Info("Last select mission:" + last?.missionstring);
        Reveal(last);
    }

    /// One to play again.
    public void Press_SelectRandomMission() =>
        RevealAny(node => Campaign.IsWon(node.missionstring, MissionTempData.isModeHard));

    /// Any that he may play.
    public void SelectRandomMission() => RevealAny(node => node.isActivePlay);

    /// Selects a mission for the rest of the visit: the player can only set out for it, or go back to the hub.
    public void ForceSelectActualMission(MapNode node)
    {
        if (node is MissionUI mission) Reveal(mission);
        else SelectMission(node);
        if (selected != node) return;

        Log.Info("mission FORCE SELECTED:" + node.missionstring);
        AllowSelectMissions = false;
    }

    /// Opens the first chapter that is not locked: that of a newly opened mission, of the one just fought while it has stars
    /// left, of the one that is due, or the furthest. A crate of a later chapter would go unseen, so its chapter is opened first.
    void PreselectMission()
    {
        bool isHard = MissionTempData.isModeHard;
        MissionUI? news = MissionUIs.LastOrDefault(node =>
            Campaign.HasNews(node.missionstring, Campaign.NewlyOpen, isHard) && !Campaign.IsWon(node.missionstring, isHard));
        MissionData? next = Campaign.Due(isHard);
        MissionUI? due = MissionUIs.FirstOrDefault(node => node.missionData == next);
        MissionUI? fought = TakeFought();

        // In a further round of the campaign no news leads on from the end of a chapter.
        bool isNewRound = due != null && Campaign.IsWon(due.missionstring, isHard);
        if (isNewRound && episodes.Exists(episode => episode.missions.LastOrDefault() == fought)) fought = null;

        int furthest = episodes.FindLastIndex(episode => !episode.Locked);
        int crate = isNewRound ? episodes.FindLastIndex(HasCrateInReach) : -1;
        int[] wanted = [ChapterOf(news), ChapterOf(fought), Math.Max(ChapterOf(due), crate), furthest];
        ShowChapterDetails(wanted.First(chapter => chapter >= 0));
        RevealAskedFor();
        if (news == null && fought != null && HasUsedReplays(fought)) Reveal(fought);
    }

    /// The mission from which the player comes back, once, if it has stars left for him.
    MissionUI? TakeFought()
    {
        bool isBack = SavedData.LoadBool(ShowLastKey, false);
        SavedData.SaveBool(ShowLastKey, false);
        string last = SavedData.LoadString(LastSelectedKey, "");
        return isBack ? MissionUIs.FirstOrDefault(node => node.missionstring == last && node.HasStarsLeft) : null;
    }

    /// A card's page has sent the player to a mission, or he comes back from arming himself for it.
    void RevealAskedFor()
    {
        if (MissionUIs.FirstOrDefault(node => SavedData.HasData(node.missionstring + AskedForKey)) is not { } asked) return;

        SavedData.RemoveData(asked.missionstring + AskedForKey);
        Reveal(asked);
    }

    void RevealAny(Func<MissionUI, bool> isCandidate)
    {
        List<MissionUI> candidates = [.. MissionUIs.Where(isCandidate)];
        if (candidates.Count == 0) return;

        MissionUI drawn = Random.Pick(candidates);
        Log.Info("Random select mission:" + drawn.missionstring);
        Reveal(drawn);
    }

    /// Opens the node's chapter and selects it, unless that chapter is locked.
    void Reveal(MissionUI? node)
    {
        if (ChapterOf(node) is not (>= 0 and var chapter)) return;
        ShowChapterDetails(chapter);
        SelectMission(node!);
        revealed = node;
    }

    static bool HasCrateInReach(EpisodioUI episode) => !episode.Locked && EpisodioUI.WaitingReward(episode.data) != null;

    static bool HasUsedReplays(MissionUI node) => Replays.Left(node.missionstring) < Korvane.player_MAXreplays;

    int ChapterOf(MissionUI? node) => episodes.FindIndex(episode => !episode.Locked && episode.missions.Contains(node!));
}
