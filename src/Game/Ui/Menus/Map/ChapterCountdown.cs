namespace Halvex.Game;

/// The wait before a chapter opens, for the players who have one, and the offer to skip it.
public class ChapterCountdown : Component
{
    public Label TimePanel;
    public Button unlock;

    /// In place of the gold on the button when the store sells the opening.
    public Picture storeIcon;

    DataChapter data;
    Action onOver;
    ChapterTrip? trip;

    /// Seconds until the chapter opens, rounded up; 0 when nothing has to be waited for.
    public static int SecondsLeft(DataChapter chapter)
    {
        bool hasWaits = DataChaptersUtils.UnlockingType() != DataChaptersUtils.UnlockType.NONE;
        if (!hasWaits || DataChaptersUtils.UnlockedByPayment(chapter.id) || Campaign.GateOf(chapter) is not { } gate) return 0;
        if (!Campaign.IsWon(gate, hard: false) || SaveFile.DateOf(SavedData.LoadString(gate + "_time")) is not { } won) return 0;

        double left = chapter.TimeToUnlockSeconds - (Clock.UtcNow - won).TotalSeconds;
        return (int)Math.Clamp(Math.Ceiling(left), 0, int.MaxValue);
    }

    /// Falls with the time left.
    public static int Price(DataChapter chapter) =>
        (int)Math.Min(ShareLeft(chapter) * chapter.GoldToUnlock + 1, chapter.GoldToUnlock);

    public void Begin(DataChapter chapter, Action whenOver)
    {
        (data, onOver) = (chapter, whenOver);
        Object.IsOn = true;
        if (DataChaptersUtils.UnlockingType() == DataChaptersUtils.UnlockType.IAP) unlock.Icon = storeIcon;
        InvokeRepeating(nameof(Tick), 0, 1);
    }

    /// Shows the same wait as a flight, on the card of the chapter before.
    public void ShowOn(ChapterTrip flight)
    {
        trip = flight;
        trip.unlock.Icon = unlock.Icon;
        trip.unlock.Clicked += UnlockTimeByPayment;
    }

    public void UnlockTimeByPayment()
    {
        if (DataChaptersUtils.UnlockingType() == DataChaptersUtils.UnlockType.IAP)
        {
            CanvasUIUpper.PurchaseProduct(data.IAP, receipt =>
            {
                if (receipt != null) Unlock();
            });
            return;
        }
        int price = Price(data);
        if (Korvane.gold() < price)
        {
            CanvasUIUpper.Obtain().OfferMissingGold(price - Korvane.gold());
            return;
        }
        CanvasUIUpper.Obtain().QuitaGold(price);
        Unlock();
    }

    public void Tick()
    {
        int left = SecondsLeft(data);
        TimePanel.Text = ConvertTime.convertLongToTimeString(left);
        bool isProduct = DataChaptersUtils.UnlockingType() == DataChaptersUtils.UnlockType.IAP;
        unlock.Text = isProduct ? Purchases.PriceText(data.IAP) : Price(data).ToString();
        trip?.Show((float)ShareLeft(data), TimePanel.Text, unlock.Text);
        if (left > 0) return;

        CancelInvoke();
        Object.IsOn = false;
        onOver();
    }

    static double ShareLeft(DataChapter chapter) => (double)SecondsLeft(chapter) / Math.Max(chapter.TimeToUnlockSeconds, 1);

    void Unlock()
    {
        DataChaptersUtils.UnlockByPayment(data.id);
        SavedData.saveAllDataLocal();
        if (this != null) Tick();
        else MenuRoutes.ToastText(LoadLanguage.Format("PLAY CHAPTER NOW", data.id));
    }
}
