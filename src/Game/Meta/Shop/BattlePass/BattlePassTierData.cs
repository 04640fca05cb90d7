namespace Halvex.Game;

/// One step of a season's track, with a reward for everyone and one for those who have bought the pass.
public class BattlePassTierData
{
    public int pointsToUnlock;
    public DataCard? free_reward;
    public int free_valor = 1;
    public DataCard? premium_reward;
    public int premium_valor = 1;

    public _SortedCards? Reward(bool isFree) =>
        (isFree ? free_reward : premium_reward) is { } card ? new(card, isFree ? free_valor : premium_valor) : null;
}
