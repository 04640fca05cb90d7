namespace Halvex.Game;

/// What keeps a player without bullets in the game: a ladder of three claims, and a refill after a wait.
public static class FreeBullets
{
    public const int Rungs = 3;
    const int RefillAmount = 75;

    const string ClaimsKey = "allow_freebullets_status";
    const string NextRefillKey = "next_bullets";

    static readonly TimeSpan RefillWait = TimeSpan.FromMinutes(10);
    static readonly int[] FirstLadder = [75, 200, 250];
    static readonly int[] SecondLadder = [100, 150, 400];

    public enum Verdict { Start, Warning, Ladder }

    /// 0 for a player who has no ladder.
    static int LadderKind => Prefs.GetInt("allow_freebullets", 0);

    public static int ClaimsTaken => Prefs.GetInt(ClaimsKey, 0);

    /// Once begun, it stays in reach until its last rung.
    public static bool IsLadderOnOffer =>
        LadderKind >= 1 && (IsHalfClimbed || (ClaimsTaken == 0 && Korvane.bulletsGamblit < 1 && Korvane.video_rewards_seen == 0));

    static bool IsHalfClimbed => ClaimsTaken is > 0 and < Rungs;

    /// What pressing start leads to.
    public static Verdict Judge()
    {
        if (Korvane.bulletsGamblit > 0) return Verdict.Start;
        if (LadderKind == 0) return Verdict.Warning;
        if (!IsHalfClimbed && Korvane.video_rewards_seen > 0) return ClaimsTaken == 0 ? Verdict.Warning : Verdict.Start;
        return LadderKind is 1 or 2 ? Verdict.Ladder : Verdict.Warning;
    }

    public static int Amount(int rung) => (LadderKind == 1 ? FirstLadder : SecondLadder)[rung];

    public static void ClaimNextRung()
    {
        if (ClaimsTaken is < 0 or >= Rungs) return;

        Prefs.SetInt(ClaimsKey, ClaimsTaken + 1);
        Grant(Amount(ClaimsTaken - 1));
    }

    /// Whoever has just taken bullets is spared the next interstitial for two missions.
    public static void Grant(int bullets)
    {
        Korvane.AddBulletsGamblit(bullets);
        Korvane.counter_interstitial = Korvane.frecuencyInterAds - 2;
        Prefs.Save();
    }

    /// Gives the refill when it is due, else tells how long it takes; none while there is nothing to wait for.
    /// The wait counts from the last look at which the player still had bullets.
    public static TimeSpan? CheckRefill()
    {
        if (Prefs.GetInt("allow_refill", 0) < 1) return null;

        TimeSpan? left = StoredTime.Read(NextRefillKey) - Clock.UtcNow;
        bool isEmpty = Korvane.bulletsGamblit < 1;
        if (isEmpty && left > TimeSpan.Zero && left <= RefillWait) return left;

        StoredTime.Write(NextRefillKey, Clock.UtcNow + RefillWait);
        if (!isEmpty) return null;
        if (!(left <= TimeSpan.Zero)) return RefillWait;

        Korvane.SetAsBulletsGamblit(RefillAmount);
        Prefs.Save();
        return null;
    }

    /// How long the refill takes, in words. It gives it when it is due.
    public static string RefillNotice() => CheckRefill() is { } left
        ? LoadLanguage.Format("WAIT_TIME_TO_REFILL", ConvertTime.TimeSpanToString(left).Trim(), RefillAmount)
        : "";
}
