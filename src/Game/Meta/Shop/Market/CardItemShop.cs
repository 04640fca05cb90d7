namespace Halvex.Game;

/// A card that the card market may offer, and its price in each currency that can buy it.
public class CardItemShop : Record
{
    public PurchaseableCard Card = new() { Quantity = 1 };
    public int Money, Gold, Scraps;
    public bool Video;

    /// Not empty when the store sells it too.
    public string Id = "";

    /// The market offers one of these instead of the entry itself.
    public List<CardItemShop> Levels = [];

    /// A shorter way to write `Levels`: so many copies, each at the entry's prices. Only the fewest can be had for a video.
    public int[] Amounts = [];

    protected override void OnLoaded() => Levels.AddRange(Amounts.Select(copies => new CardItemShop
    {
        Card = new() { Card = Card.Card, Quantity = copies },
        Money = Money * copies,
        Gold = Gold * copies,
        Scraps = Scraps * copies,
        Video = Video && copies == Amounts[0],
        Id = Id == "" ? "" : $"{Id}_{copies}",
    }));

    public CardItemShop LevelOf(int amount) =>
        Levels.FindLast(level => level.Card.Quantity == amount) ?? Levels.FirstOrDefault(this);
}
