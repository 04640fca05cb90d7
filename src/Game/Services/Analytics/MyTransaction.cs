namespace Halvex.Game;

/// What the player paid and got in one deal, for the analytics.
public class MyTransaction
{
    public TradeCurrency? paid;
    public List<TradeItem> items = [];
    public List<TradeCurrency> currencies = [];
}

/// An amount of a currency. Its type is "PREMIUM" for gold and cups, else "GRIND".
public class TradeCurrency
{
    public string name = "";
    public string type = "";
    public int quantity;
    public bool IsVirtual = true;
}

/// Copies of one card.
public class TradeItem
{
    public string name = "";
    public string type = "";
    public int quantity;
}

/// One currency changed for another.
public class Trade
{
    public TradeCurrency? paid;
    public TradeCurrency? received;
}
