namespace Halvex.Game;

/// What a cup match carries into its mission and out of it.
public static class TournamentMissionTempData
{
    public static OpponentData? opponentData;

    /// The scrap that the fallen have paid.
    public static int Metal;
}
