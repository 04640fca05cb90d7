/*
 * Keeps the player's balances, energy, tickets and limits as integers in `SavedData`, each under
 * its own string key. Balances change through `AddTo`, which saturates, and gold goes through
 * `AddToGold`, which also writes a second copy. Limits go through `LoadUpTo` and `SaveAtLeast`: a
 * write enforces only the lower bound, and the upper one is applied on reading. Some setters raise
 * a static event after saving, and the `Notify` methods let other code raise the same events.
 * `introScript.RecordInstall` calls `resetgamevalues` for a new player.
 */
namespace Halvex.Game;

/// The game's global state. Every read goes to `SavedData`, and every change reaches the file at the next save point.
public static partial class Korvane
{
    /// A new player stands at the beginning of the first rank.
    public const int StartingRankPoints = 100;

    /// <summary>
    /// Applied on reading only: a maximum set to 150 is stored as 150 and reads as 99.
    /// </summary>
    const int HighestMaximum = 99;
    const int MaxRankPoints = 90_000_000;
    const int EventTicketsAtHand = 999;

    /// <summary>
    /// Static events keep their subscribers alive, so an object with a shorter life than the game
    /// must unsubscribe.
    /// </summary>
    public static event Action? MaxReplays_OnChange;
    public static event Action? MaxTickets_OnChange;
    public static event Action? MaxEventTickets_OnChange;
    public static event Action? MaxEnergy_OnChange;
    public static event Action? VIPLevel_OnChange;
    public static event Action? VIPPoints_OnChange;

    public static int monedas() => SavedData.LoadInt("monedas", 0);

    public static int addcoins(int amount)
    {
        // A running total beside the balance. `quitacoins` leaves it alone, so earning 100 and
        // spending 30 gives a total of 100 and a balance of 70. The caller gets the balance back.
        AddTo("monedas_acum", amount);
        return AddTo("monedas", amount);
    }

    /// <summary>
    /// The cast comes before the minus because negating the lowest `int` would overflow back to
    /// itself.
    /// </summary>
    public static int quitacoins(int amount) => AddTo("monedas", -(long)amount);

    public static int gold() => SavedData.LoadInt("gold", 0);

    public static int addgold(int amount)
    {
        AddTo("gold_acum", amount);
        return AddToGold(amount);
    }

    public static int quitagold(int amount) => AddToGold(-(long)amount);

    public static int cups() => SavedData.LoadInt("cups", 0);

    public static int addcups(int amount) => AddTo("cups", amount);

    public static int quitacups(int amount) => AddTo("cups", -(long)amount);

    public static int scrap() => SavedData.LoadInt("scrap", 0);

    public static int addscraps(int amount) => AddTo("scrap", amount);

    public static int quitascraps(int amount) => AddTo("scrap", -(long)amount);

    public static int eventtokens(DataEventToken.Type type) => SavedData.LoadInt(DataEventToken.GetID(type), 0);

    public static int addeventtokens(int amount, DataEventToken.Type type) => AddTo(DataEventToken.GetID(type), amount);

    public static int quitaeventtokens(int amount, DataEventToken.Type type) => AddTo(DataEventToken.GetID(type), -(long)amount);

    static int AddToGold(long amount)
    {
        int balance = AddTo("gold", amount);
        // Rewritten from the balance after saturation, so both entries describe the same amount.
        // It is hexadecimal: 255 becomes "FF", and -1 becomes "FFFFFFFF".
        SavedData.SaveString("egc", balance.ToString("X"));
        return balance;
    }

    // A balance may go below zero, since callers check the price first, but it never wraps around.
    static int AddTo(string key, long amount)
    {
        // The sum is made in `long` and only then cut to `int`: 2,147,483,600 + 100 ends at
        // 2,147,483,647 instead of turning negative.
        int balance = int.CreateSaturating(SavedData.LoadInt(key, 0) + amount);
        SavedData.SaveInt(key, balance);
        return balance;
    }

    public static bool HasEndlessEnergy => TemporalBoostsManager.IsBoostActive(VIPRewardData.VipRewardType.INFINITE_ENERGY);

    /// <summary>
    /// Without a stored value the player has a full tank. The maximum is only this fallback, not a
    /// cap, so a stored amount may exceed it.
    /// </summary>
    static int StoredEnergy => Math.Max(0, SavedData.LoadInt("player_energy", player_MAXenergy));

    /// Endless energy always reads the same. What is won or bought meanwhile is there when it ends.
    public static int player_energy
    {
        get => HasEndlessEnergy ? DEFAULT_ENERGY : StoredEnergy;
        // During endless energy the getter has answered 10, so only the difference from 10 is
        // applied to the store. With 7 stored, `player_energy += 5` arrives here as 15 and saves
        // 12, while assigning 10 changes nothing.
        set => SaveAtLeast("player_energy", HasEndlessEnergy ? StoredEnergy + value - DEFAULT_ENERGY : value, 0);
    }

    public static int player_MAXenergy
    {
        get => LoadUpTo("player_MAXenergy", DEFAULT_ENERGY, HighestMaximum);
        set
        {
            // Raises the maximum in force but never lowers it: with 20 in force, setting 15 here
            // leaves 20.
            player_CurrentMAXenergy = Math.Max(player_CurrentMAXenergy, value);
            SaveAtLeast("player_MAXenergy", value, DEFAULT_ENERGY);
        }
    }

    /// The maximum in force, which a boost may hold above `player_MAXenergy`. The other "current" maxima work alike.
    public static int player_CurrentMAXenergy
    {
        // Until it has a stored value of its own, it follows `player_MAXenergy`.
        get => LoadUpTo("player_CurrentMAXenergy", player_MAXenergy, HighestMaximum);
        set
        {
            SaveAtLeast("player_CurrentMAXenergy", value, DEFAULT_ENERGY);
            NotifyMaxEnergyChange();
        }
    }

    public static int player_tickets
    {
        get => Math.Max(0, SavedData.LoadInt("player_tickets", player_MAXtickets));
        set => SaveAtLeast("player_tickets", value, 0);
    }

    public static int player_MAXtickets
    {
        get => LoadUpTo("player_MAXtickets", DEFAULT_TICKETS, HighestMaximum);
        set
        {
            // Writes the base maximum alone. `player_CurrentMAXtickets` follows it only while
            // nothing is stored under its own key.
            SaveAtLeast("player_MAXtickets", value, DEFAULT_TICKETS);
            NotifyMaxTicketsChange();
        }
    }

    public static int player_CurrentMAXtickets
    {
        get => LoadUpTo("player_CurrentMAXtickets", player_MAXtickets, HighestMaximum);
        set => SaveAtLeast("player_CurrentMAXtickets", value, DEFAULT_TICKETS);
    }

    /// Events are free to enter: whatever is stored, the player always has enough.
    public static int player_eventtickets
    {
        get => EventTicketsAtHand;
        set => SaveAtLeast("player_eventtickets", value, 0);
    }

    public static int player_MAXeventtickets
    {
        get => LoadUpTo("player_MAXeventtickets", DEFAULT_EVENTTICKETS, DEFAULT_EVENTTICKETS);
        set
        {
            SaveAtLeast("player_MAXeventtickets", value, DEFAULT_EVENTTICKETS);
            NotifyMaxEventTicketsChange();
        }
    }

    public static int player_CurrentMAXeventtickets
    {
        get => LoadUpTo("player_CurrentMAXeventtickets", player_MAXeventtickets, DEFAULT_EVENTTICKETS);
        set => SaveAtLeast("player_CurrentMAXeventtickets", value, DEFAULT_EVENTTICKETS);
    }

    public static int player_MAXreplays
    {
        get => LoadUpTo("player_MAXreplays", DEFAULT_REPLAYS, HighestMaximum);
        set
        {
            // Unlike energy, the maximum in force is overwritten even when it was higher.
            // `player_MAXExtraGold` does the same.
            player_CurrentMaxReplays = value;
            SaveAtLeast("player_MAXreplays", value, DEFAULT_REPLAYS);
        }
    }

    public static int player_CurrentMaxReplays
    {
        get => LoadUpTo("player_CurrentMaxReplays", player_MAXreplays, HighestMaximum);
        set => SaveAtLeast("player_CurrentMaxReplays", value, DEFAULT_REPLAYS);
    }

    public static int player_MAXExtraGold
    {
        get => LoadUpTo("player_MAXExtraGold", 0, HighestMaximum);
        set
        {
            player_CurrentExtraGold = value;
            SaveAtLeast("player_MAXExtraGold", value, 0);
        }
    }

    public static int player_CurrentExtraGold
    {
        get => LoadUpTo("player_CurrentExtraGold", player_MAXExtraGold, HighestMaximum);
        set => SaveAtLeast("player_CurrentExtraGold", value, 0);
    }

    public static int player_RankPoints
    {
        get => LoadUpTo("rankpoints", StartingRankPoints, MaxRankPoints);
        set => SaveAtLeast("rankpoints", value, 0);
    }

    /// <summary>
    /// A negative stored number reads as 0, even where the setter's lowest value is higher.
    /// </summary>
    static int LoadUpTo(string key, int fallback, int highest) => Math.Clamp(SavedData.LoadInt(key, fallback), 0, highest);

    static void SaveAtLeast(string key, int value, int lowest) => SavedData.SaveInt(key, Math.Max(lowest, value));

    public static int player_VIPLevel => VIPUtils.GetVIPLevel();

    public static int player_VIPPoints => VIPUtils.GetVIPPoints();

    public static void addVIPPoints(int points)
    {
        // Read before the update, as the level afterwards may already be the new one. Listeners
        // for points are called every time, those for the level once at most, even if several
        // levels are passed.
        int level = player_VIPLevel;
        VIPUtils.UpdateVIPPoints(int.CreateSaturating((long)player_VIPPoints + points));
        VIPPoints_OnChange?.Invoke();
        if (player_VIPLevel != level) VIPLevel_OnChange?.Invoke();
    }

    public static void NotifyMaxEnergyChange() => MaxEnergy_OnChange?.Invoke();

    public static void NotifyMaxTicketsChange() => MaxTickets_OnChange?.Invoke();

    public static void NotifyMaxEventTicketsChange() => MaxEventTickets_OnChange?.Invoke();

    /// <summary>
    /// No setter in this class raises this event, so code that changes a replay maximum calls this
    /// to tell the listeners.
    /// </summary>
    public static void NotifyMaxReplaysChange() => MaxReplays_OnChange?.Invoke();

    /// Writes what a new player starts with.
    public static void resetgamevalues()
    {
        Log.Info("START RESET VALUES");
        SavedData.SaveInt("idbuild", CONTROL_VERSION);
        // Needed although a missing balance also reads as 0: `RecordInstall` takes a save with
        // neither an install date nor this key for a new player.
        SavedData.SaveInt("gold", 0);
        player_energy = DEFAULT_ENERGY;
        // Keeps a higher `player_CurrentMAXenergy` if one is stored, because the setter only
        // raises it.
        player_MAXenergy = DEFAULT_ENERGY;
        player_tickets = DEFAULT_TICKETS;
        player_MAXtickets = DEFAULT_TICKETS;
        player_eventtickets = DEFAULT_EVENTTICKETS;
        player_MAXeventtickets = DEFAULT_EVENTTICKETS;
        SavedData.VAR_SET_BOOL_CHARACTERID_IS_UNLOCKED(1, true);
        ForceTouchActivated = ForceTouchAvailable;
    }
}
