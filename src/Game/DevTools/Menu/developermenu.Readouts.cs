/*
 * Fills the menu's labels with what the game currently holds about the player. Refresh reads saved
 * data, preferences and game state afresh each time and keeps nothing, so the labels show the
 * moment of its last call. StatisticsText builds the long block, taking its bare names from
 * Statistics and the card categories through the static usings, and Copies counts the cards for
 * it.
 */
using static Halvex.Game.DataCard._categoria;
using static Halvex.Game.Statistics;

namespace Halvex.Game;

public partial class developermenu
{
    /// <summary>
    /// Keys of saved booleans. Refresh lists each on a line of its own under the build number, so
    /// another flag needs only its key here.
    /// </summary>
    static readonly string[] Flags =
    [
        "abtest_bigbalance01", "abtest_bigbalance02", "abtest_bigbalance03", "newOnlineMatch", "LowTierCountry", "db_active",
        "abtest_MissionsC", "abtest_Gambling01", "abtest_newrateus",
    ];

    public Label statisticstxt, estilojuegotxt, purchaserleveltext, num_datos_text, build_info;
    public Label countrycodetxt, abtest_txt, abcdtest_txt, abtest_bigbalance_txt;
    public Label installdaaytext, Btn_fakeday, FakeTimeString, ModeTrailer_VEctorText;

    void Refresh()
    {
        statisticstxt.Text = StatisticsText();
        // Shows 50 until a style has been saved.
        estilojuegotxt.Text = $"{SavedData.LoadInt("gamestyle", 50)}";
        purchaserleveltext.Text = $"PURCHASER LEVEL: {IAPManager.IsConsumer} --> {IAPManager.PurchasesCounter()}";
        // The entries are counted only once the data is loaded; before that the label says so
        // instead.
        num_datos_text.Text = SavedData.dataloaded ? $"num datos:{SavedData.CopyCurrentData().Count}" : "num datos: NULL!!";
        // This "abtest" is the text in Prefs, while abtest_txt shows the number in SavedData under
        // the same key, so the two can differ.
        build_info.Text = $"build:{Build} - {Prefs.GetString("abtest")}"
            + string.Concat(Flags.Select(flag => $"\n {flag}:{SavedData.LoadBool(flag)}"));

        countrycodetxt.Text = $"BUILD: {Build}  COUNTRY:{Korvane.Country}";
        abtest_txt.Text = $"ABTEST: {SavedData.LoadInt("abtest")}";
        abcdtest_txt.Text = $"ABCDTEST: {SavedData.LoadInt("abcdtest")}";
        abtest_bigbalance_txt.Text = $"ABTEST BIG BALANCE: {SavedData.LoadBool("abtest_bigbalance01")}";

        installdaaytext.Text = $"install day:{Korvane.from_seconds(SavedData.LoadInt("install_date")):g}";
        Btn_fakeday.Text = $"FAKE TIME:{InternetReachability.isFakeTime}";
        // Shows the clock with the fake offset added, in UTC: at 10:00 an offset of 90 minutes
        // reads 11:30.
        FakeTimeString.Text = $"{Clock.UtcNow.AddMinutes(InternetReachability.offset_minutes):g}";
        ModeTrailer_VEctorText.Text = $"{Korvane.MODE_TRAILER_OFFSET:0.0}";
    }

    static string StatisticsText()
    {
        // The total comes first and the single charges after it: 2, 0 and 1 read "3(2 - 0 - 1)".
        float[] perks = Array.ConvertAll([1, 4, 5], DataPerk.ChargesOf);
        return $"""
            INDICE GAMER: {Indice_Gamer}
            FIRTS MISSIONS WINS: {First_Missions_Win}
            FIRTS MISSIONS LOSES: {First_Missions_Loses}
            MISSIONS WINS: {Missions_Win}
            MISSIONS LOSES: {Missions_Loses}
            NUM MISSIONS PLAYED: {Num_Missions_Played}
            PRECISSION: {Precission:0.00%}
            ENEMIES: {Enemies_Died}
            HEADHSOTS: {Enemies_Headshots}
            AVG HEALTH ASSAULT: {Average_Health_Assault:0}
            AVG STARS: {Average_Stars:0.00}
            PLAYING TIME: {ConvertTime.convertLongToTimeString(Playing_Time_Seconds)}
            CARDS SKILLS: {Copies(carta_habilidad)}
            CARDS CHARACTERS: {Copies(carta_personaje)}
            CARDS WEAPONS: {Copies(carta_weapon)}
            PERKS: {perks.Sum()}({string.Join(" - ", perks)})
            DIF TICKETS: {Korvane.player_tickets - Korvane.player_CurrentMAXtickets}
            DIF EVENTS TICKETS: {Korvane.player_eventtickets - Korvane.player_CurrentMAXeventtickets}
            MONEY SPENT: {SavedData.LoadInt("monedas_acum")}
            GOLD SPENT: {SavedData.LoadInt("gold_acum")}

            """;
    }

    /// <summary>
    /// Adds up copies, not different cards: two cards held 3 and 5 times give 8.
    /// </summary>
    static int Copies(DataCard._categoria category) =>
        LoadCartas.allyourcards.Where(held => held.datacard.categoria == category).Sum(held => held.count);
}
