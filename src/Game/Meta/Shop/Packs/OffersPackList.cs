namespace Halvex.Game;

/// The timed offers; of several that run, the first is the one shown.
public class OffersPackList : Record
{
    public List<OfferPack> offers = [];
}
