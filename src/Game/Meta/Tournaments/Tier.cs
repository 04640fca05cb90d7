namespace Halvex.Game;

/// What a won game is worth against an easy, a medium and a hard opponent.
public class Tier
{
    public int winPointsOp1 = 250;
    public int winPointsOp2 = 500;
    public int winPointsOp3 = 900;

    public int PointsAgainst(int difficulty) => difficulty switch { 0 => winPointsOp1, 1 => winPointsOp2, _ => winPointsOp3 };
}
