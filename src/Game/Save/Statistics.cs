/*
 * Reads and writes each number straight through `SavedData`, so no copy is held here and an
 * increment is a read followed by a write. The two averages are stored as a running total and a
 * count, which `AddToAverage` raises together and `Average` divides when asked. `Share` does that
 * division for the averages and for the precision of shots alike.
 */
namespace Halvex.Game;

/// The player's lifetime numbers, all kept in the progress store.
public static class Statistics
{
    /// <summary>
    /// Part of each stored key, as in `stats_FMW`; a changed prefix or suffix would leave the
    /// player's saved numbers unread.
    /// </summary>
    const string Prefix = "stats_";

    /// A measure of skill that rises and falls with first attempts at missions.
    public static int Indice_Gamer { get => Load("IG", 100); set => Save("IG", value); }

    public static int First_Missions_Win { get => Load("FMW"); set => Save("FMW", value); }
    public static int First_Missions_Loses { get => Load("FML"); set => Save("FML", value); }
    public static int Missions_Win { get => Load("MW"); set => Save("MW", value); }
    public static int Missions_Loses { get => Load("ML"); set => Save("ML", value); }
    public static int Num_Missions_Played { get => Load("NMP"); set => Save("NMP", value); }
    public static int Playing_Time_Seconds { get => Load("PTS"); set => Save("PTS", value); }

    /// <summary>
    /// Stored on its own, not summed from hits and misses. `Precission` divides by it, so it must
    /// rise with every hit to keep that share within 1.
    /// </summary>
    public static int Disparos_Total { get => Load("DT"); set => Save("DT", value); }
    public static int Disparos_Certeros { get => Load("DC"); set => Save("DC", value); }
    public static int Disparos_Fallidos { get => Load("DF"); set => Save("DF", value); }

    public static int Enemies_Died { get => Load("ED"); set => Save("ED", value); }
    public static int Enemies_Headshots { get => Load("EH"); set => Save("EH", value); }
    public static int Enemies_DoubleKill { get => Load("DK"); set => Save("DK", value); }
    public static int Enemies_TripleKill { get => Load("TK"); set => Save("TK", value); }
    public static int Enemies_Drones { get => Load("EDR"); set => Save("EDR", value); }
    public static int Enemies_Spiders { get => Load("ESP"); set => Save("ESP", value); }
    public static int Enemies_Mechs { get => Load("EME"); set => Save("EME", value); }
    public static int Enemies_Turrets { get => Load("ETU"); set => Save("ETU", value); }
    public static int Enemies_Bosses { get => Load("EBO"); set => Save("EBO", value); }

    /// The share of shots that hit, from 0 to 1.
    public static float Precission => Share(Disparos_Certeros, Disparos_Total);

    public static float Average_Health_Assault => Average("AHA");

    public static float Average_Stars => Average("AS");

    public static void Add_Health_Assault(int numberhealth) => AddToAverage("AHA", numberhealth);

    public static void AddStars(int numberstars) => AddToAverage("AS", numberstars);

    static int Load(string key, int fallback = 0) => SavedData.LoadInt(Prefix + key, fallback);

    static void Save(string key, int value) => SavedData.SaveInt(Prefix + key, value);

    static float Average(string key) => Share(Load(key + "_total"), Load(key + "_counter"));

    /// <summary>
    /// With nothing counted yet the answer is 0, not a division by zero. The cast comes before the
    /// division, so 3 of 4 give 0.75.
    /// </summary>
    static float Share(int part, int whole) => whole < 1 ? 0 : (float)part / whole;

    /// <summary>
    /// A value of 0 counts, too: 3 stars and then 0 make a total of 3 and a count of 2, so the
    /// average falls to 1.5.
    /// </summary>
    static void AddToAverage(string key, int value)
    {
        Save(key + "_total", Load(key + "_total") + value);
        Save(key + "_counter", Load(key + "_counter") + 1);
    }
}
