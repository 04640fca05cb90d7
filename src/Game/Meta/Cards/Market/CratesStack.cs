namespace Halvex.Game;

/// The free crates, which arrive one after another. Waits and kinds follow two sequences: the last wait repeats for ever,
/// the kinds begin again. All of it lives in the progress file.
public static class CratesStack
{
    public const int STACK_SIZE = 3;
    public const int NoCrate = -1;

    const string TIMES_KEY = "CST", FREQ_KEY = "CSF", PENDING_KEY = "CSP", START_TIME_KEY = "CSST";
    const int FirstBuildWithRareSecond = 199;

    public static int[] crate_times => Korvane.isUserWithABTest_BigBalance02 ? [360, 600, 3600, 7200, 14400, 14400, 14400, 14400]
        : Korvane.isUserWithABTest_BigBalance01 ? [360, 900, 3600, 7200, 14400, 14400, 14400, 14400]
        : [300, 300, 900, 3600, 7200, 14400, 14400, 14400];

    public static int[] crate_types => Korvane.isUserWithABTest_MissionsC ? [0, 0, 1, 0, 0, 1, 0, 0, 1]
        : Korvane.isUserWithABTest_BigBalance02 ? [0, 1, 0, 0, 1, 0, 0, 1, 0]
        : Korvane.isUserWithABTest_BigBalance01 ? [0, 0, 1, 0, 0, 0, 1, 0]
        : SavedData.LoadInt("idbuild", Korvane.CONTROL_VERSION) < FirstBuildWithRareSecond ? [0, 2, 0, 0, 1, 0, 0, 1, 0]
        : [0, 1, 0, 0, 1, 0, 0, 2, 0];

    /// The kind that waits to be claimed.
    public static int PendingCrate => Math.Clamp(SavedData.LoadInt(PENDING_KEY, NoCrate), NoCrate, CratesData.Epic);

    public static DateTime start_time => SavedMoment.ToLocal(StartUtc);

    static DateTime StartUtc => SavedMoment.ReadOrStart(START_TIME_KEY);
    static int current_t_idx => Math.Clamp(SavedData.LoadInt(TIMES_KEY, 0), 0, crate_times.Length - 1);
    static int current_c_idx => Math.Max(SavedData.LoadInt(FREQ_KEY, 0), 0);

    /// A place beyond the sequence, left by a longer one of another group, is a classic crate.
    static int CurrentKind => crate_types.ElementAtOrDefault(current_c_idx);

    /// The first wait begins with the game, so that a crate is there when the market opens.
    public static void LoadStackData() => SavedMoment.ReadOrStart(START_TIME_KEY);

    public static int finalcurrentCrateTime() => Korvane.IsPremiumSubscriptionActive
        ? Maths.CeilToInt(crate_times[current_t_idx] * Korvane.subscription_cratesdeliveries)
        : crate_times[current_t_idx];

    public static int multiplerCratesTime() => SavedData.LoadInt("mct", 1);

    public static int currentTimeSpeed() => SavedData.LoadInt("ctsm", 1);

    public static int CurrentCrateTime() =>
        currentTimeSpeed() == 0 ? 0 : finalcurrentCrateTime() * multiplerCratesTime() / currentTimeSpeed();

    public static TimeSpan NextFreeCrateTimeLeft() => StartUtc - Clock.UtcNow + TimeSpan.FromSeconds(CurrentCrateTime());

    public static bool NewCrateAvailable()
    {
        if (PendingCrate == NoCrate && NextFreeCrateTimeLeft() <= TimeSpan.Zero) SavedData.SaveInt(PENDING_KEY, CurrentKind);
        return PendingCrate != NoCrate;
    }

    public static int NextCrateType(int offset) =>
        offset == 0 ? CurrentKind : crate_types[(current_c_idx + offset) % crate_types.Length];

    public static int Gold_Needed()
    {
        int[] byKind = Korvane.isUserWithABTest_CratesDataC ? [45, 80, 150]
            : Korvane.isUserWithABTest_Gambling ? [35, 70, 100]
            : Korvane.isUserWithABTest_BigBalance01 ? [20, 35, 75]
            : [20, 50, 100];
        return byKind[CurrentKind];
    }

    public static void ClaimPendingCrate()
    {
        if (PendingCrate == NoCrate) return;

        SavedData.SaveInt(FREQ_KEY, (current_c_idx + 1) % crate_types.Length);
        SavedData.SaveInt(TIMES_KEY, Math.Min(current_t_idx + 1, crate_times.Length - 1));
        SavedData.SaveInt(PENDING_KEY, NoCrate);
        SavedMoment.Write(START_TIME_KEY, Clock.UtcNow);
    }

    /// Only makes the crate ready; it is claimed with a second press.
    public static void ReduceTimebyGold() => SavedData.SaveInt(PENDING_KEY, CurrentKind);

    public static void ReduceTime(float percentageToReduce) =>
        SavedMoment.Write(START_TIME_KEY, StartUtc - NextFreeCrateTimeLeft() * percentageToReduce);
}
