/*
 * Formats economy and mission steps as lines of text and appends them to a file in
 * `App.DataFolder`. Every line passes through `WriteTrace`, which checks the switch and absorbs
 * disk errors, so a full or locked disk does not stop the game. Gold, money and card steps go only
 * to this file, whereas the mission and scene lines accompany reports that the other half of the
 * class sends to the receivers.
 */
namespace Halvex.Game;

// A developer's readable trace of the economy, written only while `Korvane.METRICAS_SAVELOCALTXT` is on.
public static partial class Metricas
{
    public const string metricaslocales_filename = "metricas.txt";

    /// <summary>
    /// Reads the balances when the line is built, so the call's place before or after a payment
    /// decides which amounts the line shows.
    /// </summary>
    static string actual_state => $" STATUS: Oro:{Korvane.gold()} Money:{Korvane.monedas()} Energy:{Korvane.player_energy}";

    public static void Add_Card(DataCard card, int cantidad) =>
        TraceCard(card, owned => $"CARD ADDED: {card.name}  CANTIDAD:{cantidad} TOTALCARTAS:{owned.count}");

    /// <summary>
    /// Gets the collection's entry from the caller, so it needs no lookup and can skip `TraceCard`.
    /// </summary>
    public static void Add_CardAvailableToUpgrade(CombinedDataCards card) =>
        Add_Metrica_LocalFile($"CARD AVAILABLE TO UPGRADE: {card.datacard.name} LEVEL:{card.level}");

    public static void Add_UpgradeCard(DataCard card, int moneycost, int actualmoney) => TraceCard(card, owned =>
        $"CARD PRESS UPGRADE: {card.name}  LEVEL:{owned.level}  MONEYCOST:{moneycost}  YOURMONEY:{actualmoney}");

    public static void Add_UpgradeCompletedByGold(DataCard card, int goldcost, int goldbefore) => TraceCard(card, owned =>
        $"CARD UPGRADE BY GOLD: {card.name}  LEVEL:{owned.level}  GOLDCOST:{goldcost}  YOURGOLD:{goldbefore}{actual_state}");

    public static void Add_UpgradeCompletedByTime(DataCard card) =>
        TraceCard(card, owned => $"CARD UPGRADE BY TIME: {card.name}  LEVEL:{owned.level}{actual_state}");

    public static void AddGold(string origen, int cantidadadd) => TraceAmount("GOLD ADDED", cantidadadd, origen);

    public static void AddMoney(string origen, int cantidadadd) => TraceAmount("MONEY ADDED", cantidadadd, origen);

    /// <summary>
    /// The amount is written as given, without a minus sign: the word CONSUMED alone shows the
    /// direction.
    /// </summary>
    public static void ConsumeGold(string origen, int cantidadadd) => TraceAmount("GOLD CONSUMED", cantidadadd, origen);

    public static void consumeMoney(string origen, int cantidadadd) => TraceAmount("MONEY CONSUMED", cantidadadd, origen);

    /// <summary>
    /// Replaces the whole file with this single line, where the other traces append.
    /// </summary>
    public static void RESET_Metrica_LocalFile() => WriteTrace("New Install", File.WriteAllText);

    public static void Add_Metrica_LocalFile(string line) => WriteTrace(line, File.AppendAllText);

    static void TraceAmount(string what, int amount, string origin) =>
        Add_Metrica_LocalFile($"{what}: {amount}  ORIGEN:{origin}");

    static void TraceStart(string mission) => Add_Metrica_LocalFile($"MISSION STARTED: {mission} {actual_state}");

    static void TraceObjectives(string mission)
    {
        // Needs at least three entries. They are read even while the trace is off, because the
        // text is built before `WriteTrace` checks the switch.
        bool[] done = MissionTempData.ObjetiveCompleted;
        Add_Metrica_LocalFile($"------------ \nMISSION COMPLETED: {mission}\n"
            + $"ISCOMPLETED:{done[0]} Objetive2:{done[1]} Objetive3:{done[2]}\n ------------");
    }

    // Looking a card up enters it into the collection, which a trace that is off must not do.
    static void TraceCard(DataCard card, Func<CombinedDataCards, string> line)
    {
        // The line arrives as a function so that neither the lookup nor the formatting runs before
        // the switch has been checked.
        if (Korvane.METRICAS_SAVELOCALTXT) Add_Metrica_LocalFile(line(LoadCartas.GetCombinedDataCard(card)));
    }

    static void WriteTrace(string line, Action<string, string> write)
    {
        if (!Korvane.METRICAS_SAVELOCALTXT) return;
        try
        {
            // Creating a folder that already exists does nothing, so this can run before each
            // write and covers a folder deleted during play.
            Directory.CreateDirectory(App.DataFolder);
            write(Path.Combine(App.DataFolder, metricaslocales_filename), line + "\n");
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            // Only disk errors end here, and the line is lost; other exceptions go on to the
            // caller.
            Log.Warning($"{metricaslocales_filename}: {error.Message}");
        }
    }
}
