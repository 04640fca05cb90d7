namespace Halvex.Game;

/// Offers to make up with gold what a purchase lacks, and then takes that purchase up again.
public abstract class GoldExchange : MenuPopup
{
    public Label title;
    public Label priceText;
    public Label amountText;
    public Image icon;

    string area = "";
    Action? resume;

    public int gold { get; private set; }

    protected int Amount { get; private set; }

    /// What the analytics call that which is bought.
    protected abstract string Currency { get; }

    public void Purchase()
    {
        Close();
        CanvasUIUpper bar = CanvasUIUpper.Obtain();
        if (Korvane.gold() < gold)
        {
            bar.OfferMissingGold(gold - Korvane.gold());
            return;
        }
        Metricas.AddTransaction("refill", area, "PURCHASE", new MyTransaction
        {
            paid = Paid.Gold(gold),
            currencies = [new TradeCurrency { name = Currency, type = "GRIND", quantity = Amount }],
        });
        SavePoint.After(() =>
        {
            bar.QuitaGold(gold);
            Give(bar);
            resume?.Invoke();
        });
    }

    protected abstract void Give(CanvasUIUpper bar);

    /// Rounds up, in decimals: in single precision some round amounts would cost one gold more.
    protected void Offer(int amount, float goldEach, string lackKey, string dealArea, Action? then)
    {
        (Amount, gold, area, resume) = (amount, (int)Math.Ceiling(amount * (decimal)goldEach), dealArea, then);
        priceText.SetNumber(gold);
        amountText.SetNumber(amount);
        title.Text = $"{LoadLanguage.gettext(lackKey)} <color=#FAAC13FF>{LoadLanguage.Format("{0} gold", gold)}</color> "
            + LoadLanguage.gettext("to complete this purchase?");
        Open(Object.Destroy);
    }
}
