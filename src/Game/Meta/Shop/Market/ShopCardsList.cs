namespace Halvex.Game;

/// Everything that the card market draws its stock from.
public class ShopCardsList : Record
{
    public List<CardItemShop> Cards = [];
}
