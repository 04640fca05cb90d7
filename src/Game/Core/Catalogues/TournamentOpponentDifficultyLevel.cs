namespace Halvex.Game;

/// How enemies grow as the player falls behind in combat level. Each curve turns that lag, 0 to 1, into a factor.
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
