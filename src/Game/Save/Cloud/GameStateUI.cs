/*
 * Fills a panel of labels from a saved game's entries and its cards. The two arrive separately and
 * in either order: each setter keeps its part and calls Refresh, which writes what the parts at
 * hand allow. The combat level needs both, the other labels only the progress.
 */
namespace Halvex.Game;

/// Sums up one saved game, the local one or the cloud's.
public class GameStateUI : Component
{
    public Label MissionsText;
    public Label RankText;
    public Label VIPText;
    public Label MoneyText;
    public Label CupText;
    public Label GoldText;
    public Label TicketsText;
    public Label EnergyText;
    public Label CombatLevelText;
    public Label? TextDate;

    /// Shown by the screen itself where there is no saved game.
    public Label? EmptyData;

    List<SavedDataTuple>? gamestate;
    List<CombinedDataCards>? cards;

    public void SetProgress(List<SavedDataTuple>? data)
    {
        gamestate = data;
        Refresh();
    }

    public void SetCards(List<CombinedDataCards>? data)
    {
        cards = data;
        Refresh();
    }

    public void Refresh()
    {
        // Without progress the labels keep the text they had, so passing null does not clear a
        // panel that was filled before.
        if (gamestate == null) return;
        if (cards != null) CombatLevelText.Text = LoadCartas.CalculateLevelCombat(cards, gamestate).ToString();
        // An empty list still gives a combat level above, but the other labels would show zeros
        // and defaults as if they had been saved.
        if (gamestate.Count == 0) return;

        MissionsText.Text = Stored("campaignmissionscleared");
        RankText.Text = Stored("rankpoints", Korvane.StartingRankPoints.ToString());
        VIPText.Text = Stored("VIP_POINTS");
        MoneyText.Text = Stored("monedas");
        CupText.Text = Stored("cups");
        GoldText.Text = Stored("gold");
        EnergyText.Text = Stock("energy", Korvane.DEFAULT_ENERGY);
        TicketsText.Text = Stock("tickets", Korvane.DEFAULT_TICKETS);
        TextDate?.Text = SavedData.GetSaveGameDate(gamestate) is { } date ? DateUtils.LongDateAndTime(date.ToLocalTime()) : "--";
    }

    string Stored(string key, string fallback = "0") => SavedDataTupleHelpers.LoadString(key, fallback, gamestate);

    // A maximum that was never raised is not stored.
    string Stock(string resource, int usualMaximum) =>
        $"{Stored("player_" + resource)}/{Stored("player_CurrentMAX" + resource, usualMaximum.ToString())}";
}
