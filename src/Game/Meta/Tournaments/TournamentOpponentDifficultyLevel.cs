namespace Halvex.Game;

/// How much stronger opponents get as their combat level passes the player's. Each curve maps 0 to 1 onto a factor.
public class TournamentOpponentDifficultyLevel : Record
{
    public Curve EasyRelativeLevelCombat;
    public Curve MediumRelativeLevelCombat;
    public Curve HardRelativeLevelCombat;
    public Curve FactorLifeRelative;
    public Curve FactorDamageRelative;
    public Curve FactorFrequencyRelative;
    public Curve FactorErrorRelative;
    public Curve FactorPrecissionRelative;
    public int EasyLevelCombat;
    public int MediumLevelCombat;
    public int HardLevelCombat;
}
