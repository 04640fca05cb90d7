namespace Halvex.Game;

/// What a participant will play on the present day of the tournament, hour by hour.
public class FakeUserBlackboard
{
    public sbyte lasthourplayed;
    public byte minutesoffset;
    public byte[] Wins = [];
    public byte[] Loses = [];
    public int totalwins;

    /// The shares of his games against medium, hard and easy opponents.
    public double[] GamesDistribution = [];
}
