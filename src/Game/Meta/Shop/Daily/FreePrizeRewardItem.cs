namespace Halvex.Game;

/// One of the free prizes. A crate's card stands for a draw from that crate.
public class FreePrizeRewardItem
{
    public DataCard reward_card;
    public int quantity_card = 1;
}
