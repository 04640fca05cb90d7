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
    public int EasyLevelCombat = 50;
    public int MediumLevelCombat = 100;
    public int HardLevelCombat = 200;

    /// How far an easy (0), average (1) or hard (2) opponent is above a player of this standing, from last (0) to first (1).
    public int LevelsAbove(int difficulty, float standing) => (int)(difficulty switch
    {
        0 => EasyRelativeLevelCombat.Evaluate(standing) * EasyLevelCombat,
        1 => MediumRelativeLevelCombat.Evaluate(standing) * MediumLevelCombat,
        _ => HardRelativeLevelCombat.Evaluate(standing) * HardLevelCombat,
    });
}
