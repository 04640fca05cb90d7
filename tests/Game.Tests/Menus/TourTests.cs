/*
 * Follows the guided tour through the menus, from the first cards to the first upgrade, the map
 * and a perk. The tour's position is one saved number, reached here through Step, and it advances
 * as cards are won and scenes are entered. Progress in the campaign decides whether the tour runs
 * at all, so wins are saved before the first scene is opened.
 */
namespace Halvex.Tests;

public class TourTests : ShopTest
{
    /// <summary>
    /// Reads through the controller but writes straight to its saved key, so a test can begin in
    /// the middle of the tour.
    /// </summary>
    static int Step
    {
        get => TutorialMenusController.Step;
        set => SavedData.SaveInt(TutorialMenusController.StepKey, value);
    }

    static DataCard Skill => Resources.Load<DataCard>("Data/card_list/Deep Pockets");

    /// <summary>
    /// Shows the cards as if from an opened crate, then lets the screen play out: a pause, one
    /// Enter, and time for the rest. Callers press Enter once more where the screen has to be left.
    /// </summary>
    static void Win(DataCard card, int copies)
    {
        CanvasUIRecompensa.Create().CreateSortedCardsFromClosedList([(card.id, copies)]);
        Seconds(2);
        Tap(Key.Enter);
        Seconds(6);
    }

    static void OpenHubAfter(int missions)
    {
        foreach (var row in MissionsData.Load().MissionsList.Take(missions)) SavedData.SaveInt(row.MissionString + "_obj_0", 1);
        // Wins must be saved by now, as the hub reads them. Pop-ups are then closed one by one
        // until none is found, so they cannot catch the keys meant for the tour.
        Enter("main");
        while (Scene.Find<MenuPopup>() != null) Tap(Key.Escape);
    }

    [Fact]
    public void The_tour_leads_from_the_first_cards_over_a_first_upgrade_to_the_map_and_a_perk()
    {
        OpenHubAfter(missions: 11);
        Win(Skill, copies: 1);
        Tap(Key.Enter);
        Assert.Equal(1, Step);

        // The first copy brought the tour to step 1; nine more make ten, enough for an upgrade,
        // and lead to the team screen.
        Win(Skill, copies: 9);
        Tap(Key.Enter);
        Seconds(2);
        Assert.Equal((2, "equipo"), (Step, Scene.Name));

        // With a skill ready to improve, Escape must not lead away: the next click still needs the
        // card on this screen.
        Tap(Key.Escape);
        Click("DeepPockets");
        Tap(Key.Enter);
        Seconds(3);
        Tap(Key.Enter);
        Assert.Equal((5, 1), (Step, LoadCartas.GetCombinedDataCard(Skill).level));

        Enter("main");
        Enter("missions");
        Assert.Equal(10, Step);
        Enter("main");
        Resources.Load<DataPerk>("Data/perks_list/Hand Delivery").Charges = 1;
        Win(Resources.Load<DataCard>("Data/card_list/Slow Clock"), copies: 2);
        Assert.Contains("Slow Clock", Scene.Find<TutorialMenusController>()!.tut5_description.Text);
        Assert.Equal(TutorialMenusController.TourOver, Step);
    }

    /// <summary>
    /// Three seeds keep the result from resting on one lucky draw. The seed is set before anything
    /// is drawn, and the two crates, five minutes apart, must together bring enough copies of one
    /// skill.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_free_crates_alone_bring_a_player_to_his_first_upgrade_five_minutes_after_the_market_opens(int seed)
    {
        Random.Seed(seed);
        introScript.RecordInstall();
        Pass(hours: 0.75);
        foreach (string mission in (string[])["mission_4", "mission_5"]) SavedData.SaveInt(mission + "_obj_0", 1);
        Enter("market");

        Click("Claim");
        TakeReward();
        Clock.UtcNow += TimeSpan.FromMinutes(5);
        Seconds(1);
        Click("Claim");
        Seconds(3);
        Tap(Key.Enter);
        Seconds(6);

        Assert.Equal(TutorialMenusController.UpgradeSkill, Step);
    }

    [Fact]
    public void With_no_skill_to_improve_the_way_back_stays_open()
    {
        OpenHubAfter(missions: 11);
        // Puts the player at the upgrade step without a skill to upgrade. Here Escape does lead
        // back to the hub, and the step stays at 2 so the tour can go on later.
        Step = 2;
        Enter("equipo");
        Seconds(1);
        Tap(Key.Escape);
        Seconds(2);
        Assert.Equal((2, "main"), (Step, Scene.Name));
    }

    [Fact]
    public void The_eighth_harbour_mission_ends_the_tour_for_good()
    {
        SavedData.SaveInt("mission_8_obj_0", 1);
        Enter("equipo");
        Assert.Equal(TutorialMenusController.TourOver, Step);
    }
}
