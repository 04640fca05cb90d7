namespace Halvex.Game;

// The two crates of a chapter: one for winning its last mission, one for all its stars.
public partial class EpisodioUI
{
    const int ChapterCrate = 4;
    const float ClaimedAlpha = 0.3f;

    public CratesData cratesData;

    // Each once on the closed card and once on the open one.
    public List<Group> Reward_Chapter = [];
    public List<Group> Reward_Stars = [];
    public List<Button> RewardBt = [];

    /// The key of the reward that has been earned and not yet claimed; the one for the chapter comes first.
    public static string? WaitingReward(DataChapter chapter)
    {
        if (!Campaign.IsWon(Campaign.LastMissionOf(chapter), hard: false)) return null;
        if (!SavedData.LoadBool(ChapterRewardKey(chapter), false)) return ChapterRewardKey(chapter);
        bool hasAllStars = Campaign.StarShare(chapter, hard: false) >= 1;
        return hasAllStars && !SavedData.LoadBool(StarsRewardKey(chapter), false) ? StarsRewardKey(chapter) : null;
    }

    /// The mark reaches the file in the same save as the cards that are then pending.
    public void ClaimEndChapterReward()
    {
        if (MenuRoutes.IsLeaving || WaitingReward(data) is not { } key) return;
        CanvasMissions.DeSelectMission();
        SavedData.SaveBool(key, true);
        CanvasUIRecompensa.Create().CreateSorterCardsFromCofre(cratesData, ChapterCrate);
        Refresh(null);
    }

    /// Either crate hands over what has been earned, or says what it still takes.
    public void PressChapterCrate()
    {
        if (WaitingReward(data) != null) ClaimEndChapterReward();
        else if (SavedData.LoadBool(ChapterRewardKey(data), false)) MenuRoutes.Toast("CRATE_TAKEN");
        else MenuRoutes.ToastText(LoadLanguage.Format("COMPLETE_CHAPTER", data.id).Replace('\n', ' '));
    }

    public void PressStarsCrate()
    {
        int starsLeft = data.num_missions * Campaign.StarsPerMission - Campaign.Stars(data, hard: false);
        if (WaitingReward(data) != null) ClaimEndChapterReward();
        else if (SavedData.LoadBool(StarsRewardKey(data), false)) MenuRoutes.Toast("CRATE_TAKEN");
        else MenuRoutes.ToastText(LoadLanguage.Format("CHAPTER_STARS_LEFT", starsLeft));
    }

    static string ChapterRewardKey(DataChapter chapter) => chapter.preIndicesMission + "reward_chapter";

    static string StarsRewardKey(DataChapter chapter) => chapter.preIndicesMission + "reward_stars";

    static void ShowCrate(Group crate, string key) => crate.Alpha = SavedData.LoadBool(key, false) ? ClaimedAlpha : 1;

    /// The claim takes the place of "continue" until it has been pressed.
    void checkChapterComplete(bool isPanelOpen)
    {
        bool isWaiting = WaitingReward(data) != null;
        Reward_Chapter.ForEach(crate => ShowCrate(crate, ChapterRewardKey(data)));
        Reward_Stars.ForEach(crate => ShowCrate(crate, StarsRewardKey(data)));
        RewardBt.ForEach(button => button.Object.IsOn = isWaiting && !isPanelOpen);
        ContinueBt.Object.IsOn &= !isWaiting;
    }
}
