namespace Halvex.Game;

/// One VIP level: the points that reach it, how long it then runs, and what it gives meanwhile.
public class VIPLevel
{
    public int Level;
    public int VipPoints;
    public Asset<Picture>? ImageAsset;

    /// Negative: for ever.
    public int LenghtDays;
    public int LenghtHours;
    public int LenghtMinutes;
    public List<VipReward> NotableRewards = [];
    public List<VipReward> ExtraRewards = [];

    public bool IsUnlimited => LenghtDays < 0;

    public TimeSpan Length => new(LenghtDays, LenghtHours, LenghtMinutes, 0);

    public List<VipReward> AllRewards => [.. NotableRewards, .. ExtraRewards];
}
