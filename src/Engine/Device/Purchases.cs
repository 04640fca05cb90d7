namespace Halvex.Engine;

/// The platform's store. A desktop has none, so this one takes play money: stamps, which it keeps in the preferences.
/// It charges in the same call in which it answers, and writes nothing: the buyer's next save holds both price and goods.
public static class Purchases
{
    public const int FirstStamps = 10;
    public const int StampsPerDay = 2;
    const string StampsKey = "store_stamps";
    const string DayKey = "store_day";
    const string CreditSetting = "store_credit";

    public static readonly Service Service = new("purchases");

    /// The order of each product that has not been answered yet.
    static readonly Dictionary<string, object> orders = [];

    /// Never less than none, also when the credit has gone down since some of it was spent.
    public static int Stamps => Math.Max(Prefs.GetInt(StampsKey, FirstStamps) + Credit, 0);

    /// The store's own sheet is in front of the game.
    public static bool IsAsking => Scene.Find<StoreSheet>() != null;

    static int Credit => int.TryParse(Settings.Get(CreditSetting), out int credit) ? Math.Clamp(credit, 0, 1_000_000) : 0;

    public static int TimesBought(string productId) => Prefs.GetInt(KeyOf(productId));

    /// What so many of the product cost, in words.
    public static string PriceText(string productId, int times = 1) => InStamps(StoreCatalogue.Find(productId).Stamps * times);

    /// Pays the allowance of a day on which it has not been paid yet. A clock that was set back pays nothing.
    public static void PayAllowance()
    {
        int today = DateOnly.FromDateTime(Clock.Now).DayNumber, last = Prefs.GetInt(DayKey, today);
        if (today > last) AddStamps(StampsPerDay);
        Prefs.SetInt(DayKey, Math.Max(today, last));
    }

    /// Asks the player first. Answers without a receipt when he or the store refuses.
    public static void Buy(string productId, Action<Receipt?> answer)
    {
        StoreCatalogue.Product product = StoreCatalogue.Find(productId);
        StoreSheet.Ask(product, isConfirmed =>
        {
            if (isConfirmed) Order(productId, product.Stamps, answer);
            else answer(null);
        });
    }

    internal static string InStamps(int stamps) =>
        stamps == 1 ? Ui.Translate("STORE_ONE_STAMP") : string.Format(Ui.Translate("STORE_PRICE"), stamps);

    internal static void Reset() => orders.Clear();

    /// Whoever orders again because no answer came pays once: the earlier order is withdrawn, and never answered.
    static void Order(string productId, int price, Action<Receipt?> answer)
    {
        object order = orders[productId] = new();
        Service.Ask(isWilling =>
        {
            if (orders.GetValueOrDefault(productId) != order) return;

            orders.Remove(productId);
            answer(isWilling && Stamps >= price ? Charge(productId, price) : null);
        });
    }

    static Receipt Charge(string productId, int price)
    {
        AddStamps(-price);
        Prefs.SetInt(KeyOf(productId), TimesBought(productId) + 1);
        return new Receipt(productId, Guid.NewGuid().ToString("N"), Clock.UtcNow);
    }

    static void AddStamps(int stamps) => Prefs.SetInt(StampsKey, Prefs.GetInt(StampsKey, FirstStamps) + stamps);

    static string KeyOf(string productId) => "store_bought_" + productId;
}
