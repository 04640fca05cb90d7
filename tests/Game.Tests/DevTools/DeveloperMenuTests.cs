/*
 * Opens the developer menu of the hub and checks what its commands do to progress, cards, events,
 * modes and settings. Open sets the developer flag, enters the hub and shows the menu; a test then
 * calls a menu method or presses a button. Several tests call Restart before they read the result,
 * so that what they compare has to come through a restart. Skills reads the player's own cards
 * afresh at each use, so it can be asked before and after a change.
 */
namespace Halvex.Tests;

public class DeveloperMenuTests : ShopTest
{
    static developermenu Open()
    {
        App.IsDeveloper = true;
        Enter(MenuRoutes.Hub);
        var menu = Scene.Find<developermenu>();
        menu.ShowHideMenu();
        return menu;
    }

    static List<CombinedDataCards> Skills =>
        LoadCartas.allyourcards.FindAll(held => held.datacard.categoria == DataCard._categoria.carta_habilidad);

    [Fact]
    public void A_player_never_sees_it()
    {
        Enter(MenuRoutes.Hub);
        Assert.Null(Scene.Find<developermenu>());
    }

    [Fact]
    public void Every_button_does_its_work_without_an_error_but_the_two_that_throw()
    {
        // Open enters the hub anew for each index, so a button that leaves the scene or changes
        // the menu cannot spoil the next turn. Buttons on hidden pages are taken too.
        static List<Button> Buttons() => Open().menualpha.GetAllInChildren<Button>(includeOff: true);

        for (int i = 0, count = Buttons().Count; i < count; i++)
        {
            var button = Buttons()[i];
            // A reset would wipe the mission win that the last assertion reads;
            // A_reset_leaves_a_new_game covers this button.
            if (button.Text == "RESET GAME") continue;
            Scene.Find<developermenu>().ShowAchsMenu();
            button.Press();
            Frames(3);
        }
        ExpectError("test exception please ignore");
        ExpectError(nameof(NullReferenceException));
        Assert.True(Campaign.IsWon("mission_nieve_1", hard: false) && Korvane.MODE_AUTOMATICPLAYER);
    }

    [Fact]
    public void God_mode_lasts_on_the_way_to_a_mission()
    {
        Open().ModoDios();
        Seconds(1);
        Enter(MenuRoutes.Map);
        Assert.True(Korvane.MODE_DIOS);
    }

    [Fact]
    public void A_day_of_an_event_is_won_and_the_next_one_is_open()
    {
        Open().unlockEvent(0);
        Open().unlockEventDay(0);
        Restart();

        var somna = DataEventsList.Load().list_events[0];
        Assert.Equal([1, 0], somna.list_chapters.Take(2).Select(day => day.Progress));
        // The event's start is set back by one chapter's length, which is what opens the second
        // day. The 60 s allow for the time the test itself takes.
        Assert.Equal(somna.duracionChapter, (Clock.Now - somna.TimeStarted).TotalSeconds, tolerance: 60);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 2)]
    [InlineData(6, 27)]
    public void A_chapter_brings_its_skill_levels_spread_evenly_with_their_copies(int chapter, int levels)
    {
        var menu = Open();
        // Chapter 3 comes first so that the second call has to replace levels and not add to them:
        // for chapter 0 the sum must fall back to 0.
        menu.unlockChapter(3);
        menu.unlockChapter(chapter);
        Restart();

        Assert.Equal(levels, Skills.Sum(skill => skill.level));
        // Integer division: 2 levels over more than two skills allow at most 1 on any of them.
        Assert.All(Skills, skill => Assert.InRange(skill.level, 0, levels / Skills.Count + 1));
        // A skill at level 2 must hold exactly the cards that its first two steps ask for
        // together.
        Assert.All(Skills, skill =>
            Assert.Equal(skill.datacard.nivelesMejora.Take(skill.level).Sum(step => step.NumCartasNecesarias), skill.count));
    }

    [Fact]
    public void Skills_stop_at_their_last_level()
    {
        var menu = Open();
        // With three steps left the last index is 2, which is the level expected below.
        foreach (var card in LoadCartas.allcards.cards) card.nivelesMejora = [.. card.nivelesMejora.Take(3)];
        menu.unlockChapter(14);
        Assert.All(Skills, skill => Assert.Equal(2, skill.level));
    }

    [Fact]
    public void A_reset_leaves_a_new_game()
    {
        Reach("mission_8");
        // Both backups exist before the reset, so the test would also notice an old game coming
        // back from them at the restart.
        Assert.True(SavedData.CreateBackup(SavedData.CopyCurrentData()) && LoadCartas.CreateBackup());
        Prefs.SetInt("music", 0);
        Open().resetGame();
        Restart();
        Assert.Equal((false, 0, 0),
            (Campaign.IsWon("mission_1", hard: false), Korvane.zs_nextmissionID, Skills.Sum(it => it.level)));
        Assert.False(Prefs.Has("music"));
    }

    [Fact]
    public void The_resolution_goes_down_in_five_steps_and_starts_again()
    {
        var menu = Open();
        var steps = Enumerable.Range(0, 6).Select(_ =>
        {
            menu.changeScreenResolution();
            return Maths.RoundToInt(SavedData.LoadFloat("screen_resolution") * 10);
        });
        // The saved factor times ten: 0.9 down to 0.6, then full size again, and the sixth call
        // starts the next round.
        Assert.Equal([9, 8, 7, 6, 10, 9], steps);
    }
}
