/*
 * Prepares the hub when it opens and paints it from the campaign, the cards and the saved data.
 * OnStarted first resets what a mission may have changed, then sets up the doors, and only then
 * calls Refresh, which draws the chapter, the hero, the counters and each door. A repeating check
 * keeps the notification marks up to date. Presses mostly go to a MenuDoor, which decides whether
 * to open or to explain why it is locked; the tournament and event tiles pass through their own
 * panels first.
 */
namespace Halvex.Game;

/// The hub: the hero, how far the chapter in progress has come, and the doors to every other screen.
public class MainMenuController : MenuScreen
{
    const int GoldWorthACrate = 25;
    const string TournamentSeenKey = "mf_t";

    public Label chapter_number;
    public Label chapter_title;
    public Label chapter_name;

    /// Shown when the player has won the last chapter that this build holds.
    public SceneObject completed;
    public Gauge campaign_missions;
    public Gauge campaign_stars;
    public Label stars_text;
    public List<ChapterScenery> sceneries = [];
    public Image boss_picture;
    public FigureView hero_figure;
    public Label hero_name;
    public Label hero_line;
    public Label characters_counter_text;
    public Label weapons_counter_text;
    public MenuDoor obj_team;
    public MenuDoor obj_blackmarket;
    public MenuDoor obj_cardcollection;
    public MenuDoor obj_tournament;
    public MenuDoor obj_events;
    public SceneObject canvasOpenSkarnfield;
    public SceneObject notificationmarket;
    public SceneObject notificationteam;
    public SceneObject notificationteam_pendingTime;
    public SceneObject newCharacterNotification;
    public SceneObject notificationreward;
    public Button btn_campaign;
    public SceneObject animationUnlockMenu_skirmish;

    /// <summary>
    /// Set in OnStarted before the repeating check begins, which reads its marks.
    /// </summary>
    CanvasUIUpper UIUpper;

    protected override void OnStarted()
    {
        Metricas.FlushEvents();
        LoadCartas.UpdateCombinedCards();
        Korvane.ApplyFPS();
        GodMode.End();
        // Has to come before Refresh, since the chapter's texts, stars and bars depend on the
        // mode.
        MissionTempData.ResumeHardMode();
        Time.Scale = Korvane.TIMESCALE_GLOBAL;
        Input.IsMouseCaptured = false;
        UIUpper = CanvasUIUpper.Obtain();
        // Sets the gate and scene that doors are judged by, so it has to run before Refresh draws
        // them.
        CheckLockedMenus();
        Refresh();
        InvokeRepeating(nameof(Checknotifications), 0, 1);
        if (RewardsHelper.ExistsPendingRewards()) RewardsHelper.ShowPendingRewards();
        if (TutorialMenusController.Step == TutorialMenusController.SeeHub) TutorialMenusController.Open();
        AppExitManager.instance.ShowRateUsWhenDue();
    }

    protected override void OnFrame()
    {
        // Escape asks about leaving only if nothing else has used the key and the upper bar has no
        // step back of its own.
        if (Input.WentDown(Key.Escape) && !Ui.UsedKey(Key.Escape) && !UIUpper.CanHandleBack()) PressBackOnMain();
    }

    public void GotoCampaign() => MenuRoutes.ToMap();

    public void GotoEquipo() => obj_team.Press();

    public void GotoMarket() => obj_blackmarket.Press();

    public void GotoCardGallery() => obj_cardcollection.Press();

    /// <summary>
    /// The panel must sit on the door's own object. It may answer with the countdown instead of
    /// opening the door.
    /// </summary>
    public void GotoTournament() => obj_tournament.Get<HubTournamentPanel>()!.GotoTournament();

    public void GotoEvents() => obj_events.Get<HubEventsPanel>()!.GotoEvents();

    /// `view` is one of the equipment screen's.
    public void GotoCustomizeTeam(int view)
    {
        // The view is asked for before the scene change, so that the request stands when the
        // equipment screen opens.
        SceneEquipmentController.Ask(view);
        MenuRoutes.Go(Korvane.SCREENS.customizeTeam, "Characters");
    }

    public void OpenSkarnfield() => PromotedGame.OpenPage();

    /// Any mission that has been won.
    public void GotoRandomMission()
    {
        // Each name in the list must belong to a mission that Campaign knows, as a missing row
        // would fail at IsPlayable.
        var won = MLoadMission.GetAllMissionsAvailable().ConvertAll(name => Campaign.Find(name)!).FindAll(row => row.IsPlayable);
        // Earlier choices are forgotten only when the departure succeeds; with no candidate or a
        // refusal they are kept.
        if (won.Count == 0 || !MenuRoutes.ToMission(Random.Pick(won), saveToCloud: true)) return;
        MissionTempData.ForgetChoices();
    }

    public void PressBackOnMain()
    {
        if (CanvasUIUpper.IsBackBlocked) return;

        // NO has no action of its own; YES quits the app.
        AppExitManager.instance.ModalDialog.Show(
            "HALVEX", LoadLanguage.gettext("Would you like to exit?"), LoadLanguage.gettext("NO"), LoadLanguage.gettext("YES"),
            null, App.Quit);
    }

    protected override void Refresh()
    {
        ShowChapter(Campaign.CurrentChapter());
        ShowHero();
        // One chapter with a waiting reward is enough to light the mark.
        notificationreward.IsOn = Campaign.Chapters.Exists(chapter => EpisodioUI.WaitingReward(chapter) != null);
        CheckCharactersAndWeaponsCounters();
        GetAllInChildren<MenuDoor>().ForEach(door => door.Refresh());
    }

    /// Two doors differ by the player's test group. The tournament's opening is celebrated once.
    void CheckLockedMenus()
    {
        canvasOpenSkarnfield.IsOn = obj_blackmarket.IsEarned && PromotedGame.HasPage;
        // Done before any door is drawn, because a door counts as open only if its scene exists.
        if (Korvane.isUserWithABTest_EventsB) obj_events.scene = "eventsB";
        (obj_tournament.gate, obj_tournament.hasBeenInside) = (MenuRoutes.CupGate, PlayerDataHelper.HasEverEntered);
        // IsOpen reads the gate and the earlier visit assigned just above. While the door is
        // locked nothing is saved, so the celebration still waits for its opening.
        if (!obj_tournament.IsOpen || SavedData.LoadBool(TournamentSeenKey, false)) return;
        SavedData.SaveBool(TournamentSeenKey, true);
        animationUnlockMenu_skirmish.IsOn = true;
    }

    void Checknotifications()
    {
        notificationteam.IsOn = UIUpper.bnt_equipo_notifs.IsOn;
        notificationteam_pendingTime.IsOn = UIUpper.bnt_equipo_notifs_pendingtime.IsOn;
        // Once lit, this mark stays on for the visit, even if the flag is cleared meanwhile.
        newCharacterNotification.IsOn |= Korvane.hasNewCharacterOrWeapon;
        // 25 gold is enough, 24 is not. The shared flag set below ends the check, so later calls
        // leave the market's mark alone.
        if (!obj_blackmarket.IsOpen || Korvane.gold() < GoldWorthACrate || Korvane.onenotificationCrates) return;
        notificationmarket.IsOn = Korvane.onenotificationCrates = true;
    }

    void ShowChapter(DataChapter chapter)
    {
        bool isHard = MissionTempData.isModeHard;
        chapter_number.Text = string.Format(LoadLanguage.Upper("Episode"), chapter.id);
        // Its bars start again at nothing, and would look like lost progress.
        if (isHard) chapter_number.Text += $"  ·  {LoadLanguage.Upper("HARD")}";
        chapter_title.Text = LoadLanguage.Upper(chapter.Title);
        // Judged in the present mode: a last mission won in normal mode does not complete the
        // chapter in hard mode. The name line and the mission bar below both follow this value.
        completed.IsOn = Campaign.IsWon(Campaign.LastMissionOf(chapter), isHard);
        chapter_name.Text = completed.IsOn ? TextAtTheEnd() : LoadLanguage.gettext(chapter.Description);
        stars_text.Text = $"{Campaign.TotalStars(isHard)}/{Campaign.PossibleStars()}";
        boss_picture.Picture = Campaign.Find(Campaign.LastMissionOf(chapter))?.Opponent;
        // With no mission left to play the place is empty, and each scenery still receives the
        // chapter's id.
        string place = Campaign.NextOf(chapter, isHard)?.Scene ?? "";
        sceneries.ForEach(scenery => (scenery.Chapter, scenery.Place) = (chapter.id, place));
        // The long text at the end takes its place.
        campaign_missions.Object.IsOn = !completed.IsOn;
        campaign_missions.Show(Campaign.MissionShare(chapter, isHard));
        campaign_stars.Show(Campaign.StarShare(chapter, isHard));
    }

    /// What becomes of the campaign, and what else there is to do.
    static string TextAtTheEnd()
    {
        // The factor is a fraction written as a percentage: 0.25 appears as 25.
        string anew = LoadLanguage.Format("HUB_ALL_DELIVERED", 100 * Korvane.damageGamblitFactor);
        if (!CanvasUIMissions.HasHardMode) return anew;

        // Stars are mentioned only while some are missing; at the full count the shorter text is
        // used.
        string left = Campaign.TotalStars() < Campaign.PossibleStars() ? "HUB_LEFT_WITH_STARS" : "HUB_LEFT";
        return $"{anew} {LoadLanguage.gettext(left)}";
    }

    void ShowHero()
    {
        // Brings the selected character up to date for the mode, so it has to precede the read
        // below, which expects one to be selected.
        LoadCartas.UpdateActualCharacterDatabyMode();
        DataCharacter hero = LoadCartas.myselectCharacter_submachine!;
        hero_figure.Show(hero);
        // A figure without a hero is skipped, but a hero that is there must carry this component.
        hero_figure.Hero?.Get<personajeMenu>()!.Enabled = true;
        hero_name.Text = LoadLanguage.Upper(hero.name);
        hero_line.Text = LoadLanguage.gettext(hero.description);
    }

    void CheckCharactersAndWeaponsCounters()
    {
        List<DataCharacter> characters = LoadCartas.mycharacters.characterslist;
        List<DataWeapon> weapons = LoadCartas.myweapons.weaponslist;
        int unlocked = characters.Count(hero => Unlockable.Of(hero).IsOwned);
        // The count is also saved at each refresh, not just shown.
        SavedData.SaveInt("num_characters_unlock", unlocked);
        characters_counter_text.Text = $"{unlocked}/{characters.Count}";
        // Owned weapons over all weapons, by the same test of ownership as for the characters.
        weapons_counter_text.Text = $"{weapons.Count(weapon => Unlockable.Of(weapon).IsOwned)}/{weapons.Count}";
    }
}
