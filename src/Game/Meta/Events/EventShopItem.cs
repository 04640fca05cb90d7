namespace Halvex.Game;

/// An offer of the token shop.
public class EventShopItem
{
    public enum PriceCurrency { Token, Gold }

    public DataCard card;
    public int value = 1;
    public PriceCurrency priceCurrency;
    public int price;
}
