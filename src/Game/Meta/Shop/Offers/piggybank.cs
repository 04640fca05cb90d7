/*
 * Each call of Activate adds gold for the coins earned, caps it at the tier's limit and saves it,
 * and only then, if isShown, draws the banner and counts the gold up. The saved start of the day
 * exists only while the bank is full, and timeobj counts down from it.
 */
namespace Halvex.Game;

/// Puts gold aside for the player, up to what its tier holds. Breaking it open is a purchase.
public class piggybank : OfferBanner
{
    public const string GoldKey = "piggy";
    const int GoldPerCoin = 10, MostCoins = 5;
    const float CountDelay = 1, CountSeconds = 2;

    public List<PurchaseablePack> listPacks = [];

    /// The most gold that each tier holds.
    public int[] MaxOro = [250, 2500, 5000];
    public Label goldText;
    public Image fullness;
    public DayCountdown timeobj;
    public List<coinsfollow> particlesfollows = [];

    /// Fills it also while another offer has its place.
    public void Activate(int multiplier, bool isShown = true)
    {
        if ((PurchaseablePackUtils.OnSale(listPacks).FirstOrDefault() ?? pack) is not PurchaseablePack tier) return;

        // MaxOro runs parallel to listPacks, so both need the same order and MaxOro an entry for
        // each pack.
        int coins = Math.Clamp(multiplier, 0, MostCoins), most = MaxOro[listPacks.IndexOf(tier)];
        // With 230 saved, a limit of 250 and a multiplier of 7, five coins make 280, which is cut
        // to 250.
        int before = SavedData.LoadInt(GoldKey), gold = Math.Min(before + coins * GoldPerCoin, most);
        SavedData.SaveInt(GoldKey, gold);
        string startKey = timeobj.timecountervariable;
        bool isFull = gold >= most;
        if (!isFull) SavedData.RemoveData(startKey);
        else if (!SavedData.HasData(startKey)) SavedData.SaveInt(startKey, Korvane.datetime_now());
        if (!isShown) return;

        Show(tier);
        PrizeBtText.Object.IsOn = tier.IsFilled;
        timeobj.Object.IsOn = isFull;
        foreach (coinsfollow flight in particlesfollows.Take(coins))
            (flight.islose, flight.Object.IsOn) = (gold <= before, true);

        ShowGold(Math.Min(before, gold), most);
        if (gold > before) StartRoutine(animationCount(before, gold, most));
    }

    void ShowGold(int gold, int most)
    {
        goldText.SetNumber(gold);
        fullness.Fill = (float)gold / most;
    }

    IEnumerator animationCount(int from, int to, int most)
    {
        yield return Wait.Seconds(CountDelay);
        myanimation?.StartingAndShow();
        for (float share = 0; share < 1; share += Time.Delta / CountSeconds)
        {
            ShowGold(from + (int)(share * (to - from)), most);
            yield return null;
        }
        // The loop ends short of the full share, so the exact sum is set here.
        ShowGold(to, most);
    }
}
