/*
 * Finds texts that keep the old language after a switch. CheckTranslation takes three readings of
 * the screen: in English, after the switch without reopening, and after opening it again in
 * Russian. A text is reported if the second reading still shows the English words while the third
 * does not. Screens that this comparison does not suit are checked by single texts, and the last
 * tests cover number formats and the options opened over a shop.
 */
using System.Globalization;

namespace Halvex.Tests;

public class LanguageTests : CardTest
{
    /// Of all that is written on the screen, by its place in the scene.
    static Dictionary<string, string> Words() =>
        Scene.FindAll<TextGraphic>().Where(text => text.Text.Any(char.IsLetter))
            .GroupBy(PathOf).ToDictionary(same => same.Key, same => string.Join("|", same.Select(text => text.Text)));

    /// What was open must not be there twice afterwards.
    static void ChooseRussian()
    {
        int texts = Scene.FindAll<TextGraphic>().Count;
        Bar.OpenOptions();
        while (LoadLanguage.language != "ru") Scene.Find<SettingsPanel>().changeLanguage();
        // Closes the options again, and the wait lets their texts vanish before the count.
        Tap(Key.Escape);
        Seconds(2);
        Assert.Equal(texts, Scene.FindAll<TextGraphic>().Count);
    }

    /// <summary>
    /// Climbs from the text to the root and puts each name in front, which gives a path such as
    /// Canvas/Panel/Title/. Texts with equal paths are possible, and Words joins those under one
    /// key.
    /// </summary>
    static string PathOf(TextGraphic text)
    {
        string path = "";
        for (Transform? place = text.Transform; place != null; place = place.Parent) path = $"{place.Object.Name}/{path}";
        return path;
    }

    /// A text may only stay the same if it is the same on a screen that is opened in the other language.
    static void CheckTranslation(Action open, bool inOptions = false)
    {
        open();
        Seconds(3);
        var english = Words();

        // The options route goes through the panel itself, on top of whatever is open; the other
        // sets the language directly.
        if (inOptions) ChooseRussian();
        else LoadLanguage.change_language_to("ru");
        Seconds(1.2f);
        var changed = Words();
        // Opening again yields the reference: what a screen built in Russian says.
        open();
        Seconds(3);
        var russian = Words();

        // A text missing from the second reading is not reported, nor is one missing from the
        // third, because it then counts as its own translation. Thus a player's name passes, while
        // a title that changes only on reopening fails.
        var left = english.Where(pair => changed.GetValueOrDefault(pair.Key) == pair.Value
            && russian.GetValueOrDefault(pair.Key, pair.Value) != pair.Value);
        Assert.Equal([], left.Select(pair => $"{pair.Key} {pair.Value}"));
    }

    [Theory]
    [InlineData(MenuRoutes.Hub)]
    [InlineData(MenuRoutes.Map)]
    [InlineData(MenuRoutes.Team)]
    [InlineData(MenuRoutes.Market)]
    [InlineData("perks")]
    [InlineData("Characters")]
    [InlineData("base_selva")]
    [InlineData("events")]
    [InlineData(MenuRoutes.Hub, "plus")]
    [InlineData(MenuRoutes.Hub, "plus", 24 * 5)]
    [InlineData("perks", "veteran")]
    [InlineData("base_selva", "rivals")]
    public void A_change_of_language_reaches_every_text_of_a_menu(string scene, string edition = "first", int hours = 0)
    {
        Reach("mission_8", edition);
        // Some content depends on the time that has passed, so the hours move on before the menu
        // is opened.
        Pass(hours);
        SkipDailyBonus();
        // A nickname is stored so that the screens have a name to show; it is the same in both
        // languages.
        SavedData.SaveString(PlayerDataHelper.NicknameKey, "Polly");
        CheckTranslation(() => Enter(scene));
    }

    [Theory]
    [InlineData("first")]
    [InlineData("rivals")]
    [InlineData("season")]
    public void A_change_of_language_reaches_every_panel_of_a_cup(string edition)
    {
        Reach("mission_8", edition);
        SavedData.SaveString(PlayerDataHelper.NicknameKey, "Polly");
        foreach (var open in (Action<UITournamentController>[])
            [cups => cups.SelectOpponent(), cups => cups.SeeRankedRewards(), cups => cups.EnterStore()])
        {
            // The round before ended in Russian, and the first reading has to be English.
            LoadLanguage.change_language_to("en");
            CheckTranslation(() =>
            {
                // Removed on each opening, since CheckTranslation opens the panel twice and both
                // must start from the same state.
                SavedData.RemoveData("lastplayedtournamentmission");
                Enter("base_selva");
                Seconds(1);
                open(Scene.Find<UITournamentController>());
            });
        }
    }

    [Theory]
    [InlineData("first", "events")]
    [InlineData("season", "eventsB")]
    public void A_change_of_language_reaches_what_an_event_pays(string edition, string scene)
    {
        Reach("mission_8", edition);
        // Both panels are opened in one go, so a single comparison covers the rewards and the
        // token shop.
        CheckTranslation(() =>
        {
            Enter(scene);
            Scene.Find<EventMenuController>().ShowRewards();
            Scene.Find<EventMenuController>().ShowTokenShop();
        });
    }

    [Theory]
    [InlineData("season", "KorvanePrefabs/CanvasUIBattlePass")]
    [InlineData("veteran", "KorvanePrefabs/CanvasUICardMarket")]
    [InlineData("first", "KorvanePrefabs/CanvasUIFreePrizes")]
    public void A_change_of_language_reaches_a_panel_under_the_options(string edition, string panel)
    {
        Reach("mission_8", edition);
        // The popup stays open beneath the options while the language changes, so it has to
        // translate itself without being opened again.
        CheckTranslation(inOptions: true, open: () =>
        {
            Enter(MenuRoutes.Hub);
            Resources.Spawn<MenuPopup>(panel).Open();
        });
    }

    [Fact]
    public void A_change_of_language_reaches_the_offer_after_a_lost_mission()
    {
        Reach("mission_8");
        CheckTranslation(() =>
        {
            Enter(MenuRoutes.Hub);
            // Each call places a new offer in a freshly entered hub, so the second reading comes
            // from the old offer and the third from a new one.
            var offers = Place("""<object><Canvas/><object prefab="Ui/Shop/EndOffers"/></object>""");
            offers.GetInChildren<EndScreenOffers>().Show(isWon: false, stars: 0);
        });
    }

    [Fact]
    public void A_change_of_language_reaches_the_offer_beside_a_mission()
    {
        Reach("mission_8");
        Place("""<object><Canvas/><object prefab="Ui/Shop/EndlessBullets"/></object>""");
        Seconds(1);
        var offer = Scene.Find<PurchaseSpeedCrates>();
        // The words are kept as a string, because the label itself changes with the language.
        string english = offer.titles[0].Text;

        LoadLanguage.change_language_to("ru");
        Frames(2);

        Assert.NotEqual(english, offer.titles[0].Text);
        // The price must survive the retranslation and not be overwritten by a general caption.
        Assert.Equal(Purchases.PriceText("endless_bullets"), offer.PrizeBtText2.Text);
    }

    [Fact]
    public void A_change_of_language_reaches_the_windows_under_the_options()
    {
        Reach("mission_8");
        Enter(MenuRoutes.Team);
        // Looks the windows up at each call, so the same function reads them before and after the
        // switch.
        string[] Titles() =>
        [
            Scene.Find<CanvasUICardMissionInfo>().titlecard.Text, Scene.Find<CanvasUIMenuPerk_item>().title.Text,
            Scene.Find<CanvasUINuevoPersonaje>().heading.name_text.Text,
        ];
        CanvasUICardMissionInfo.Open(LoadCartas.FindCard(1));
        CanvasUIMenuPerk.Show();
        CanvasUINuevoPersonaje.Open(LoadCartas.myweapons.weaponslist[0].CardLinkedToUnlock);
        Seconds(2);
        string[] english = Titles();
        ChooseRussian();
        // None of the English titles may turn up again, in any of the three windows.
        Assert.Empty(english.Intersect(Titles()));
    }

    [Fact]
    public void A_change_of_language_reaches_the_percentage_beside_the_rank()
    {
        Enter(MenuRoutes.Hub);
        Seconds(1);
        LoadLanguage.change_language_to("fr");
        Frames(2);
        // French puts a no-break space before the percent sign; an ordinary space would fail here.
        Assert.Equal("0\u00A0%", Bar.rank_percent_text.Text);
    }

    [Theory]
    [InlineData("en", "ar-EG", "XP ×1.5")]
    [InlineData("fr", "en-US", "XP ×1,5")]
    public void A_fraction_is_written_in_the_game_s_language_not_the_device_s(string language, string device, string expected)
    {
        // The device's culture is set to one that would write the number differently, so a format
        // that follows the device shows up.
        CultureInfo.CurrentCulture = new(device);
        LoadLanguage.change_language_to(language);
        Assert.Equal(expected, LoadLanguage.Format("VIP_RANK", 1.5f));
    }

    [Fact]
    public void The_options_take_the_place_of_an_open_shop()
    {
        Reach("mission_8");
        Enter(MenuRoutes.Hub);
        Bar.OpenGoldProducts();

        Bar.OpenOptions();

        Assert.Equal((false, true), (Bar.GoldPanel.isOpened(), Scene.Find<OptionsMenu>().IsOpen));
    }
}
