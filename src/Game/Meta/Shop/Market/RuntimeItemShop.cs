namespace Halvex.Game;

/// One slot of the card market: a card, and the one currency that buys it.
public record RuntimeItemShop(CardItemShop Item, RuntimeItemShop.Currency ItemCurrency)
{
    /// Saved by number.
    public enum Currency { MONEY, GOLD, SCRAPS, IAP, VIDEO }

    public int Price => ItemCurrency switch
    {
        Currency.MONEY or Currency.IAP => Item.Money,
        Currency.GOLD => Item.Gold,
        Currency.VIDEO => 1,
        _ => Item.Scraps,
    };

    public bool IsOnOffer => ItemCurrency switch
    {
        Currency.VIDEO => Item.Video && Korvane.ShowVideos,
        Currency.IAP => Item.Id != "",
        Currency.SCRAPS => Price > 0 && Korvane.scrap() > 0,
        _ => Price > 0,
    };
}
