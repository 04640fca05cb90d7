/*
 * Checks the small hints of the menus: the shine after a level-up, the suggestion to get gold, the
 * mark on a map node and the strip of event tokens. Cards, gold and counters are mostly set before
 * the map is entered, as the hints are judged on entering it. The waits let a hint end or a strip
 * finish sliding before it is read.
 */
namespace Halvex.Tests;

public class HintTests : MenuTest
{
    /// <summary>
    /// The copies must be added before the upgrade starts, and the card list must exist before
    /// either.
    /// </summary>
    static void StartUpgrade()
    {
        LoadCartas.initializeCards();
        LoadCartas.AddSpecificCard(LoadCartas.FindCard(1), 2);
        LoadCartas.SetInitialUpgrade(LoadCartas.FindCard(1), 0, 0);
    }

    [Fact]
    public void A_level_up_that_ended_meanwhile_shines_for_a_moment()
    {
        StartUpgrade();
        // A day is more than the upgrade takes, so it has ended before the map opens.
        Clock.UtcNow += TimeSpan.FromDays(1);

        Enter(MenuRoutes.Map);
        Assert.True(Bar.subidaCard_fx.IsOn);

        Seconds(3);
        Assert.Equal((false, LoadCartas.ActualLevelCombat.ToString()), (Bar.subidaCard_fx.IsOn, Bar.levelcombat_text.Text));
    }

    /// <summary>
    /// Only the fourth turn with less than 5 gold shows the tag; 5 gold is enough to hide it, and
    /// so is a turn before or after.
    /// </summary>
    [Theory]
    [InlineData(4, 4, true)]
    [InlineData(4, 5, false)]
    [InlineData(5, 4, false)]
    [InlineData(1, 4, false)]
    public void Gold_is_suggested_to_a_poor_upgrader_now_and_then(int turn, int gold, bool isShown)
    {
        StartUpgrade();
        SavedData.SaveInt("mission_5_obj_0", 1);
        SavedData.SaveInt("counter_need_gold", turn);
        Korvane.addgold(gold);

        Enter(MenuRoutes.Map);

        Assert.Equal(isShown, Bar.tag_get_more_gold.IsOn);

        // Gold for a chest arrives while the tag is showing, and the tag has to go without the map
        // being entered again.
        Korvane.addgold(Korvane.coste_5_cofre_epic_gold);
        Seconds(2);
        Assert.False(Bar.tag_get_more_gold.IsOn);
    }

    /// <summary>
    /// Both limits are included: 6 of 10 copies and 4000 points show the icon. With 10 of 10 the
    /// level is no longer near but reached, so it stays off.
    /// </summary>
    [Theory]
    [InlineData(5, 4000, false)]
    [InlineData(6, 4000, true)]
    [InlineData(6, 3999, false)]
    [InlineData(10, 4000, false)]
    public void A_node_tells_an_experienced_player_that_its_reward_is_near_a_level(int copiesOfTen, int points, bool isShown)
    {
        LoadCartas.initializeCards();
        Korvane.player_RankPoints = points;
        Enter(MenuRoutes.Map);
        MissionUI node = Scene.FindObject("mission_selva_1").Get<MissionUI>();
        CombinedDataCards reward = LoadCartas.GetCombinedDataCard(LoadCartas.FindCard(4));
        (reward.num_cards_actual_thislevel, reward.num_cards_needed_thislevel) = (copiesOfTen, 10);

        // The copies were changed after the map had been built, so the node has to be told to
        // judge them again.
        node.RefreshInfo(isNext: true, isSelected: false);

        Assert.Equal(isShown, node.icon_cardnearupgrade.IsOn);
    }

    [Fact]
    public void The_token_strip_shows_each_kind_in_its_own_place()
    {
        Enter(MenuRoutes.Map);

        Bar.AddEventTokens(12, DataEventToken.Type.Sniper);
        Bar.QuitaEventTokens(5, DataEventToken.Type.Sniper);

        Assert.True(Bar.EventTokensUI.IsActive);
        // The 12 - 5 = 7 sniper tokens appear in the middle, and the other kinds stay at zero.
        Assert.Equal(["x0", "x7", "x0"], Bar.EventTokensUIValuesText.Select(label => label.Text));
    }

    [Fact]
    public void The_tokens_make_room_for_the_perks_and_come_back()
    {
        Enter(MenuRoutes.Map);
        Bar.UpdateEventTokens();
        Seconds(0.5f);
        float alone = Box.Of(Bar.EventTokensUI).Center.X;

        Bar.UpdateTwoPerks();
        Seconds(0.5f);
        float distance = Box.Of(Bar.EventTokensUI).Center.X - Box.Of(Bar.PerksUI).Center.X;
        // The centres must lie at least one perk-strip width apart, with at most 10 to spare: no
        // large gap is left.
        Assert.InRange(distance, Box.Of(Bar.PerksUI).Width, Box.Of(Bar.PerksUI).Width + 10);

        Bar.HideTwoPerks();
        Seconds(0.5f);
        Assert.Equal(alone, Box.Of(Bar.EventTokensUI).Center.X, 0.1f);
    }
}
