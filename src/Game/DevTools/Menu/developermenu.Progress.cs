/*
 * Rewrites the player's saved progress so that a tester can stand at a given point of the game.
 * Missions are kept in SavedData under the mission's name plus a suffix, and the unlocks of
 * missions and event days go through Win, which writes those keys. Cards are changed through
 * LoadCartas, and events through their own Start, Forget and Status. The unlocks of missions and
 * events call Reload last, after all their writes.
 */
namespace Halvex.Game;

// What writes or removes progress.
public partial class developermenu
{
    const int FirstMissions = 5, FirstHeroes = 4, SkillCopies = 60, PointsPerSkillLevel = 5;

    /// <summary>
    /// Indexed by chapter, with entry 0 as the base that unlockChapter subtracts. It has 15
    /// entries, so chapters 0 to 14 are valid.
    /// </summary>
    static readonly int[] CombatLevelAfterChapter =
        [500, 515, 530, 555, 580, 605, 640, 670, 760, 800, 900, 1000, 1020, 1100, 1150];

    static List<DataCard> SkillCards =>
        LoadCartas.allcards.cards.FindAll(card => card.categoria == DataCard._categoria.carta_habilidad);

    static List<DataEvent> Events => DataEventsList.Load()!.list_events;

    /// <summary>
    /// Nothing is removed if StartAnew refuses. The intro is loaded only after the stores are
    /// emptied, and without saving to the cloud.
    /// </summary>
    public void resetGame()
    {
        if (!SavedGames.StartAnew()) return;
        SavedGames.AcceptCloud();
        LoadCartas.RemoveCartasFile(removeRemote: true);
        SavedData.RemoveFileData(removeRemote: true);
        Prefs.DeleteAll();
        Metricas.RESET_Metrica_LocalFile();
        Korvane.Navigate(Korvane.SCREENS.intro);
        Korvane.LoadScene("intro", saveToCloud: false);
    }

    public void unlockfirstmisiones()
    {
        foreach (string mission in MLoadMission.GetListMissionsFromChapterString(1).Take(FirstMissions))
            WinWithSomeStars(mission);
        SkipLessons();
        Reload();
    }

    public void unlockChapter(int indexchapter)
    {
        foreach (string mission in MLoadMission.GetListMissionsFromChapterString(indexchapter))
        {
            WinWithSomeStars(mission);
            SavedData.SaveLong(mission + "_time", Clock.UtcNow.ToFileTimeUtc());
        }
        // The last mission of the chapter before loses its time stamp too, the same key that
        // unlock_chapter_time removes for every chapter. The first chapter has none before it.
        if (indexchapter > 1 && MLoadMission.GetListMissionsFromChapterString(indexchapter - 1) is [.., var gate])
            SavedData.RemoveData(gate + "_time");
        SkipLessons();
        // Turns the gain in combat level into skill levels, less one: chapter 2 gives (530 - 500)
        // / 5 - 1 = 5. Skills held before are overwritten, not added to.
        LevelSkills((CombatLevelAfterChapter[indexchapter] - CombatLevelAfterChapter[0]) / PointsPerSkillLevel - 1);
        Reload();
    }

    /// <summary>
    /// Heroes and guns get the copies that their unlocking asks for, and skills get a flat number.
    /// Skill levels are not raised.
    /// </summary>
    public void unlockAll()
    {
        foreach (string mission in MLoadMission.GetListMissionsString()) Win(mission, secondStar: true, thirdStar: true);
        SavedData.SaveInt("rankpoints", 50000);
        for (int id = 1; id <= FirstHeroes; id++) SavedData.VAR_SET_BOOL_CHARACTERID_IS_UNLOCKED(id, true);
        SkipLessons();
        foreach (var hero in LoadCartas.mycharacters.characterslist) AddCopies(hero.CardLinkedToUnlock, hero.numCardsToUnlock);
        foreach (var gun in LoadCartas.myweapons.weaponslist) AddCopies(gun.CardLinkedToUnlock, gun.numCardsToUnlock);
        foreach (var skill in SkillCards) AddCopies(skill, SkillCopies);
        Reload();
    }

    /// The train's third mission is open and unplayed again, and the fourth closed.
    public void ResetMissionDesert()
    {
        const string Open = "mission_trendesierto_3", Closed = "mission_trendesierto_4";
        foreach (string key in (string[])["_isplayed", "_nplayed", "_nplayed_OK", "_obj_0", "_obj_1", "_obj_2"])
        {
            SavedData.RemoveData(Open + key);
            SavedData.RemoveData(Closed + key);
        }
        SavedData.SaveBool(Open + "_available", true);
        SavedData.RemoveData(Open + Campaign.NewlyWon);
        SavedData.RemoveData(Closed + "_available");
        SavedData.RemoveData(Closed + Campaign.NewlyOpen);
    }

    public void unlock_revenge_pack()
    {
        foreach (string key in (string[])["_nplayed_NOK", "_obj_0", "_obj_1", "_obj_2"])
            SavedData.SaveInt("mission_trendesierto_12" + key, 0);
        SavedData.SaveInt("p_level", -1);
        SavedData.SaveInt("abtest", 2);
        SavedData.SaveBool("LoserPack_Chapter2_purchased", false);
    }

    /// <summary>
    /// A key that is missing counts as now before it is moved. All dates move by the same amount,
    /// so the gaps between stored ones stay: 86400 makes everything a day older.
    /// </summary>
    public void ChangeInstallDay(int secondstorestar)
    {
        void MoveBack(string key) => SavedData.SaveInt(key, SavedData.LoadInt(key, Korvane.datetime_now()) - secondstorestar);

        MoveBack("install_date");
        if (Korvane.isUserWithABTest_EventsB && SavedData.LoadBool("events_B_has_reset")) MoveBack("events_B_reset_on_date");
        foreach (var entry in SavedData.CopyCurrentData().Where(entry => entry.variable.EndsWith("_timestarted")))
            MoveBack(entry.variable);
        Reload();
    }

    /// The one before it counts as over, so that the order of the events holds.
    public void unlockEvent(int indexevent)
    {
        // Must come before Start, or the opened event would be forgotten as well. An event without
        // a predecessor closes nothing.
        Events.ForEach(each => each.Forget());
        DataEvent opened = Events[indexevent];
        opened.Start();
        Events.Find(each => each.EventKey == opened.PreviousEventClosedToOpenThis)?.Status = DataEvent.Stage.Closed;
        Reload();
    }

    /// Wins this day of the event at hand, counted from 0, and moves the event's start so far back that the next day opens.
    public void unlockEventDay(int indexchapter)
    {
        // Takes the first event that is started or unopened, or the first of the list when there
        // is none.
        DataEvent active = Events.Find(each => each.Status is DataEvent.Stage.Started or DataEvent.Stage.Unopened) ?? Events[0];
        Log.Info($"Evento Activo:{Events.IndexOf(active)}  {active.Title}");
        // Day 0 moves the start back by one duration, day 1 by two. This happens even when the
        // index lies past the last day, where no mission is won.
        active.Start(secondsAgo: active.duracionChapter * (indexchapter + 1));
        active.list_chapters.ElementAtOrDefault(indexchapter)?.list_missions.ForEach(mission => Win(mission.MissionFile));
        SavedData.saveAllDataLocal();
        Reload();
    }

    public void ResetVideos()
    {
        SavedData.SaveInt("vpd", 12);
        SavedData.SaveInt("cvpdl", 3);
        SavedData.SaveInt("cardsvpdl", 5);
    }

    public void unlock_chapter_time() =>
        Campaign.Chapters.ForEach(chapter => SavedData.RemoveData(Campaign.LastMissionOf(chapter) + "_time"));

    public void developer_resetAdvancedUser()
    {
        AdvancedUserUtils.ResetAUData();
        Korvane.LoadScene(MenuRoutes.Hub, saveToCloud: false);
    }

    static void WinWithSomeStars(string mission)
    {
        // Draw 0 gives both further stars, 1 only the second, 2 only the third, and 3 neither.
        int draw = Random.Range(0, 4);
        Win(mission, secondStar: draw < 2, thirdStar: draw % 2 == 0);
    }

    /// <summary>
    /// Only adds: a star that is not asked for is left as it was, so one earned before stays.
    /// </summary>
    static void Win(string mission, bool secondStar = false, bool thirdStar = false)
    {
        SavedData.SaveBool(mission + "_isplayed", true);
        foreach (string key in (string[])["_obj_0", "_nplayed", "_nplayed_OK"]) SavedData.SaveInt(mission + key, 1);
        if (secondStar) SavedData.SaveInt(ObjetivesManager.ResultKey(mission, 1), 1);
        if (thirdStar) SavedData.SaveInt(ObjetivesManager.ResultKey(mission, 2), 1);
    }

    /// <summary>
    /// Marks both tutorials as finished, so that they do not start over progress that was never
    /// played.
    /// </summary>
    static void SkipLessons()
    {
        SavedData.SaveInt(TutorialController.StepKey, TutorialController.AllDone);
        SavedData.SaveInt(TutorialMenusController.StepKey, TutorialMenusController.TourOver);
    }

    /// <summary>
    /// A hero or gun without a linked card is passed over.
    /// </summary>
    static void AddCopies(DataCard? card, int copies)
    {
        if (card != null) LoadCartas.AddSpecificCard(card, copies);
    }

    /// From nothing, one level to each skill in turn, until they are given out or every skill is at its last.
    static void LevelSkills(int levels)
    {
        var skills = SkillCards.ConvertAll(card => (Steps: card.nivelesMejora, Held: LoadCartas.GetCombinedDataCard(card)));
        foreach (var (_, held) in skills) held.count = held.level = 0;
        // The last step is left out because each step taken raises the level by one and the last
        // level has none to follow.
        var turns = skills.SelectMany(skill => skill.Steps.SkipLast(1).Select((step, level) => (level, step, skill.Held)));
        // The sort is stable, so within a level the skills keep their order: 5 levels over 3
        // skills give 2, 2 and 1. A count of zero or less takes none and leaves every skill at
        // nothing.
        foreach (var (_, step, held) in turns.OrderBy(turn => turn.level).Take(levels))
        {
            held.level++;
            held.count += Korvane.isUserWithABTest_BigBalance01 ? step.NumCartasNecesarias_B : step.NumCartasNecesarias;
        }
        // The held cards were changed in place, so the combined cards are brought up to date and
        // saved only now.
        LoadCartas.UpdateCombinedCards();
        ActiveCardList.SaveInfoToDisk();
        LoadCartas.Save_TusCartas();
    }
}
