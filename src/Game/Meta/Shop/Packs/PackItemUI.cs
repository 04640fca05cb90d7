namespace Halvex.Game;

/// A pack in the shop. Some packs show a saved amount, such as the piggy bank's gold, and a day's countdown.
public class PackItemUI : PurchaseableItemUI
{
    public OfferPopUp DefaultPopUp;
    public PackContents? contents;
    public string variabletovalue = "";

    /// Key of the word after the amount.
    public string extensionvaluestring = "";
    public Label? ValueTitle;

    /// Shown once its time has begun.
    public DayCountdown? countdown;

    protected override MenuPopup? Details => DefaultPopUp;

    protected override bool SetProduct(IPurchaseableProduct product)
    {
        if (product is not PurchaseablePack pack) return false;

        ShowFace(pack.Name, pack.Picture);
        contents?.Show(pack);
        countdown?.Object.IsOn = SavedData.HasData(countdown.timecountervariable);
        if (variabletovalue != "")
            ValueTitle?.Text = $"{SavedData.LoadInt(variabletovalue)} {LoadLanguage.Upper(extensionvaluestring)}";
        return true;
    }

    protected override void ShowDetails() => DefaultPopUp.ShowPack((PurchaseablePack)Product!);
}
