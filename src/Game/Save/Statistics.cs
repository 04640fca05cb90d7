namespace Halvex.Game;

/// The player's lifetime numbers, all kept in the progress store.
public static class Statistics
{
    /// A measure of skill that rises and falls with first attempts at missions.
    public static int Indice_Gamer { get => SavedData.LoadInt("stats_IG", 100); set => SavedData.SaveInt("stats_IG", value); }

    public static int First_Missions_Win { get => SavedData.LoadInt("stats_FMW"); set => SavedData.SaveInt("stats_FMW", value); }
    public static int First_Missions_Loses { get => SavedData.LoadInt("stats_FML"); set => SavedData.SaveInt("stats_FML", value); }
    public static int Missions_Win { get => SavedData.LoadInt("stats_MW"); set => SavedData.SaveInt("stats_MW", value); }
    public static int Missions_Loses { get => SavedData.LoadInt("stats_ML"); set => SavedData.SaveInt("stats_ML", value); }
    public static int Num_Missions_Played { get => SavedData.LoadInt("stats_NMP"); set => SavedData.SaveInt("stats_NMP", value); }
    public static int Playing_Time_Seconds { get => SavedData.LoadInt("stats_PTS"); set => SavedData.SaveInt("stats_PTS", value); }

    public static int Disparos_Total { get => SavedData.LoadInt("stats_DT"); set => SavedData.SaveInt("stats_DT", value); }
    public static int Disparos_Certeros { get => SavedData.LoadInt("stats_DC"); set => SavedData.SaveInt("stats_DC", value); }
    public static int Disparos_Fallidos { get => SavedData.LoadInt("stats_DF"); set => SavedData.SaveInt("stats_DF", value); }

    public static int Enemies_Died { get => SavedData.LoadInt("stats_ED"); set => SavedData.SaveInt("stats_ED", value); }
    public static int Enemies_Headshots { get => SavedData.LoadInt("stats_EH"); set => SavedData.SaveInt("stats_EH", value); }
    public static int Enemies_DoubleKill { get => SavedData.LoadInt("stats_DK"); set => SavedData.SaveInt("stats_DK", value); }
    public static int Enemies_TripleKill { get => SavedData.LoadInt("stats_TK"); set => SavedData.SaveInt("stats_TK", value); }
    public static int Enemies_Drones { get => SavedData.LoadInt("stats_EDR"); set => SavedData.SaveInt("stats_EDR", value); }
    public static int Enemies_Spiders { get => SavedData.LoadInt("stats_ESP"); set => SavedData.SaveInt("stats_ESP", value); }
    public static int Enemies_Mechs { get => SavedData.LoadInt("stats_EME"); set => SavedData.SaveInt("stats_EME", value); }
    public static int Enemies_Turrets { get => SavedData.LoadInt("stats_ETU"); set => SavedData.SaveInt("stats_ETU", value); }
    public static int Enemies_Bosses { get => SavedData.LoadInt("stats_EBO"); set => SavedData.SaveInt("stats_EBO", value); }

    /// The share of shots that hit, from 0 to 1.
    public static float Precission => Share(Disparos_Certeros, Disparos_Total);

    public static float Average_Health_Assault => Average("stats_AHA");

    public static float Average_Stars => Average("stats_AS");

    public static void Add_Health_Assault(int numberhealth) => AddToAverage("stats_AHA", numberhealth);

    public static void AddStars(int numberstars) => AddToAverage("stats_AS", numberstars);

    static float Average(string key) => Share(SavedData.LoadInt(key + "_total"), SavedData.LoadInt(key + "_counter"));

    static float Share(int part, int whole) => whole < 1 ? 0 : (float)part / whole;

    static void AddToAverage(string key, int value)
    {
        SavedData.SaveInt(key + "_total", SavedData.LoadInt(key + "_total") + value);
        SavedData.SaveInt(key + "_counter", SavedData.LoadInt(key + "_counter") + 1);
    }
}
