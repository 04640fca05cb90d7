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

    /// Opens the chapter with a newly opened mission, else one that is open and not yet begun, else that of the mission last
    /// chosen, else the furthest that is not locked. Whoever comes back from a fight finds the mission that he played.
    void PreselectMission()
    {
        bool isHard = MissionTempData.isModeHard;
        string lastSelected = SavedData.LoadString(LastSelectedKey, "");
        MissionUI? news = MissionUIs.LastOrDefault(node =>
            Campaign.HasNews(node.missionstring, Campaign.NewlyOpen, isHard) && !Campaign.IsWon(node.missionstring, isHard));
        MissionUI? last = MissionUIs.FirstOrDefault(node => node.missionstring == lastSelected && node.HasStarsLeft);
        MissionUI? unbegun = episodes.FindLast(episode => Campaign.MissionShare(episode.data, isHard) <= 0
            && episode.missions is [{ isActivePlay: true }, ..])?.missions[0];
        bool isBack = SavedData.LoadBool(ShowLastKey, false);
        int chapter = ChapterOf(news ?? (isBack ? last : unbegun ?? last));
        int inProgress = Campaign.Chapters.IndexOf(Campaign.CurrentChapter());
        ShowChapterDetails(chapter >= 0 ? chapter : episodes.FindLastIndex(inProgress, episode => !episode.Locked));
        RevealAskedFor();
        if (news != null || !isBack) return;

        SavedData.SaveBool(ShowLastKey, false);
        if (last != null && HasUsedReplays(last)) Reveal(last);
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

    static bool HasUsedReplays(MissionUI node) => Replays.Left(node.missionstring) < Korvane.player_MAXreplays;

    int ChapterOf(MissionUI? node) => episodes.FindIndex(episode => !episode.Locked && episode.missions.Contains(node!));
}
