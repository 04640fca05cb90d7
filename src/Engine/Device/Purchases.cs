namespace Halvex.Engine;

/// The platform's store. On a desktop it takes no money, and remembers what it has handed out.
public static class Purchases
{
    public static readonly Service Service = new("purchases");

    public static int TimesBought(string productId) => Prefs.GetInt(KeyOf(productId));

    /// Answers without a receipt when the store refuses.
    public static void Buy(string productId, Action<Receipt?> answer) => Service.Ask(isAccepted =>
    {
        if (isAccepted) Prefs.SetInt(KeyOf(productId), TimesBought(productId) + 1);
        answer(isAccepted ? new Receipt(productId, Guid.NewGuid().ToString("N"), Clock.UtcNow) : null);
    });

    static string KeyOf(string productId) => "store_bought_" + productId;
}
