namespace Halvex.Game;

/// Offers a prize for the whole of a balance. Closing it takes nothing.
public class CurrencyConversion : MenuPopup
{
    public Label CupsQty;
    public Label MoneyQty;
    public Label Content;

    /// The card that the prize is paid in.
    public int CardId;
    public int FactorConversion = 1;
    public int MAX_PRIZE_QTY = 50_000;

    string currency2ConvertName = "";
    int prizeQty;

    /// `currencyName` is the key under which the balance is saved.
    public void Show(string currencyName, int currencyQty)
    {
        currency2ConvertName = currencyName;
        prizeQty = (int)Math.Clamp((long)currencyQty * FactorConversion, 0, MAX_PRIZE_QTY);
        CupsQty.SetNumber(currencyQty);
        MoneyQty.SetNumber(prizeQty);
        Content.Text = LoadLanguage.Format("CURRENCY_CONVERSION_1", currencyQty);
        Open();
    }

    public void GetRewardsConversion()
    {
        if (!isOpened()) return;

        SavedData.SaveInt(currency2ConvertName, 0);
        CanvasUIRecompensa screen = CanvasUIRecompensa.Create();
        screen.CreateSortedCardsFromClosedList([(CardId, prizeQty)]);
        Metricas.AddReward("SCRAPS_CONVERSION", "scrap_conversion", screen.ToTransaction());
        Close();
    }
}
