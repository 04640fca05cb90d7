namespace Halvex.Game;

/// The timed offers. Of several with a reminder due, the last is shown first.
public class OffersPackList : Record
{
    public List<OfferPack> offers = [];
}
