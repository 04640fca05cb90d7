namespace Halvex.Game;

/// The metal that matches bring in, the base that is built of it, and the bullets that the building pays.
public static class MetalBase
{
    public const int FullLevel = 100;

    const string MetalKey = "metalbase";
    const int MetalPerLevel = 10;

    public static readonly (int Level, int Bullets)[] rewardsByProgress = [(30, 200), (50, 250), (FullLevel, 300)];

    /// Where the base is kept.
    public static IEnumerable<string> Preferences =>
        [MetalKey, .. rewardsByProgress.Select(reward => TakenKey(reward.Level))];

    public static int Metal
    {
        get => Prefs.GetInt(MetalKey, 0);
        set => Prefs.SetInt(MetalKey, Math.Max(value, 0));
    }

    /// In per cent.
    public static int Level => Math.Min(Metal / MetalPerLevel, FullLevel);

    /// The lowest that has not been taken, whether reached or not.
    public static (int Level, int Bullets)? NextReward =>
        Array.FindIndex(rewardsByProgress, reward => !Prefs.Has(TakenKey(reward.Level))) is >= 0 and var index
            ? rewardsByProgress[index]
            : null;

    public static bool HasRewardWaiting => NextReward?.Level <= Level;

    public static void TakeReward(int times)
    {
        if (!HasRewardWaiting) return;
        var (level, bullets) = NextReward!.Value;
        Prefs.SetInt(TakenKey(level), 1);
        Korvane.AddBulletsGamblit(times * bullets);
    }

    public static void TearDown()
    {
        Metal = 0;
        foreach (var reward in rewardsByProgress) Prefs.Delete(TakenKey(reward.Level));
    }

    static string TakenKey(int level) => $"rewards{level}";
}
