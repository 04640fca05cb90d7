/*
 * Ask spawns the sheet, fills it in and keeps the callback; Pay or Cancel then removes the sheet
 * and hands the choice to that callback.
 */
namespace Halvex.Engine;

/// The store's question before it charges anything: what, for how much, and how much there is.
public sealed class StoreSheet : Component
{
    public Label? Title;
    public Label? Price;
    public Label? Balance;
    public Button? PayButton;
    public SceneObject? TooFew;

    Action<bool>? answer;

    public void Pay() => Answer(true);

    public void Cancel() => Answer(false);

    internal static void Ask(StoreCatalogue.Product product, Action<bool> answer)
    {
        // Without a sheet nobody can confirm, so this counts as a refusal and the buyer still gets
        // an answer.
        if (Resources.Spawn<StoreSheet>("Ui/StoreSheet") is not { } sheet)
        {
            answer(false);
            return;
        }
        sheet.answer = answer;
        sheet.Object.SurviveSceneChanges();
        sheet.Title?.Say = product.Title;
        sheet.Price?.Text = Purchases.InStamps(product.Stamps);
        sheet.Balance?.SetNumber(Purchases.Stamps);
        // A balance of 10 pays a price of 10. It is only read on opening, so Purchases compares
        // again before it charges.
        sheet.PayButton?.Usable = Purchases.Stamps >= product.Stamps;
        sheet.TooFew?.IsOn = Purchases.Stamps < product.Stamps;
    }

    void Answer(bool isConfirmed)
    {
        Ui.FadeOut(Object);
        Object.Destroy();
        answer?.Invoke(isConfirmed);
    }
}
