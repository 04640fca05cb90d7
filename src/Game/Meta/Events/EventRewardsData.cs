namespace Halvex.Game;

/// One of the prizes for a whole event.
public class EventRewardsData
{
    public DataCard card;
    public int valor = 1;
}
