namespace Halvex.Game;

/// The line in a starter pack's layout that tells how much it saves.
public class starterpackpromo : Component
{
    const int Percent = 100 * (OfferPopUp.OldPriceFactor - 1) / OfferPopUp.OldPriceFactor;

    public Label DescriptionDiscount;

    protected override void OnStarted() =>
        DescriptionDiscount.Text = LoadLanguage.Format("SAVE {0}% OF THE ORIGINAL PRICE", Percent);
}
