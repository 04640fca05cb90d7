using static Halvex.Game.DataCard;

namespace Halvex.Game;

// Small rules that several screens share.
public static partial class Korvane
{
    public const int StartingBullets = 50;
    const int TrailerBullets = 90;
    const int MostExtraBullets = 5;
    const int EventCount = 3;
    const int TopEnemyLevel = 20;

    // The most damage of enemy levels 1 to 18.
    static readonly int[] enemyLevelLimits =
        [40, 80, 120, 160, 200, 240, 280, 320, 360, 400, 450, 500, 550, 600, 800, 1_000, 1_200, 1_500];

    public static List<int> getRank => isUserWithNewRank ? ranks : ranks_old;

    /// The rank, with the way to the next one as its fraction.
    public static float CalculateRangoByPoints(int points)
    {
        var thresholds = getRank;
        int next = thresholds.FindIndex(threshold => threshold > points);
        if (next == 0) return 0;
        if (next < 0) return thresholds.Count - 1;

        int rank = next - 1;
        float exact = rank + (float)(points - thresholds[rank]) / (thresholds[next] - thresholds[rank]);
        // The last ranks are so wide that a float would round up to a rank not yet reached.
        return Math.Min(exact, MathF.BitDecrement(next));
    }

    /// How many copies of a card a crate gives. Crate types: 0 classic, 1 rare, 2 epic, 3 tournament, 4 end of a chapter.
    public static int randomDistNumCards(int crateType, DataCard card, bool isFree)
    {
        bool isEnergy = card.rareza == _tiposrareza.energy;
        return (card.categoria, crateType) switch
        {
            (_categoria.carta_habilidad, 1 or 3) => 3 + WeightedChoice(40, 25, 20, 10, 5),
            (_categoria.carta_habilidad, 2) when isFree => 5 + WeightedChoice(35, 20, 15, 10, 10, 5, 5),
            (_categoria.carta_habilidad, 2) => 5 + WeightedChoice(15, 25, 25, 15, 10, 5, 2, 2, 1),
            (_categoria.carta_habilidad, _) => 1 + WeightedChoice(50, 40, 10),
            (_categoria.carta_temporal, 1) => 1 + WeightedChoice(60, 40),
            (_categoria.carta_temporal, 2) => 1 + WeightedChoice(75, 15, 10),
            (_categoria.carta_temporal, _) => 1 + WeightedChoice(80, 20),
            (_, 1) when isEnergy => 1 + WeightedChoice(5, 10, 30, 30, 25, 10),
            (_, 1) => 1 + WeightedChoice(70, 20, 10),
            (_, 2) when isFree => 1 + WeightedChoice(40, 25, 20, 10, 5),
            (_, 2) => 1 + WeightedChoice(2, 3, 10, 15, 20, 20, 20, 5, 3, 2),
            (_, 3) => 1 + WeightedChoice(50, 30, 15, 5),
            _ when isEnergy => 1 + WeightedChoice(70, 30),
            _ => 1 + WeightedChoice(60, 30, 10),
        };
    }

    /// An index, each as likely as its weight.
    public static int WeightedChoice(params ReadOnlySpan<float> weights)
    {
        float total = 0;
        foreach (float weight in weights)
            total += weight;

        float draw = Random.Range(0f, total);
        for (int i = 0; i < weights.Length - 1; i++)
        {
            draw -= weights[i];
            if (draw <= 0) return i;
        }
        return weights.Length - 1;
    }

    static int StoredBullets => Prefs.GetInt("bulletsGamblit", StartingBullets);

    /// The player's stock of bullets, which lasts from mission to mission.
    public static int bulletsGamblit => MODE_TRAILER ? TrailerBullets : StoredBullets;

    public static void AddBulletsGamblit(int amount) =>
        Prefs.SetInt("bulletsGamblit", (int)Math.Clamp((long)StoredBullets + amount, 0, int.MaxValue));

    /// Tops the stock up to this many bullets.
    public static void SetAsBulletsGamblit(int value) => Prefs.SetInt("bulletsGamblit", Math.Max(StoredBullets, value));

    /// Draws the bullets that a kill pays: more while the stock is low, and in the first two missions.
    public static int bulletsByEnemy
    {
        get
        {
            int extra = Math.Min(Prefs.GetInt("extra_bullet"), MostExtraBullets);
            bool isStockLow = bulletsGamblit <= (extra >= 1 ? 20 : 50);
            int choice = isStockLow switch
            {
                true when zs_nextmissionID < 2 => WeightedChoice(5, 40, 40, 10, 5),
                true => WeightedChoice(50, 20, 20, 5, 5),
                false when bulletsGamblit <= 100 => WeightedChoice(60, 20, 10, 5, 5),
                false => WeightedChoice(80, 10, 5, 5, 5),
            };
            int drawn = 2 + Maths.CeilToInt(TeamFactor.TeamFactorGamblitAmmo * (choice + 1));
            return isStockLow ? drawn + extra : drawn;
        }
    }

    /// Counts from 1.
    public static int CampaignRound => Prefs.GetInt("gamblitDifficulty", 1);

    /// Weapons do less in every further round of the campaign.
    public static float damageGamblitFactor => CampaignRound switch
    {
        2 => 0.75f,
        3 => 0.5f,
        4 => 0.25f,
        5 => 0.1f,
        6 => 0.025f,
        _ => 1,
    };

    /// Whether the campaign has ever come so far. Its index starts again with each round; what it has opened stays open.
    public static bool HasReached(int index) => zs_nextmissionID >= index || CampaignRound > 1;

    /// Stores which mission comes next. Past the last one the campaign begins again, harder.
    public static void Set_zs_nextmissionID(int index)
    {
        if (Resources.Load<MissionsData>("missions/MissionsDataCatalogue") is { MissionsList.Count: > 0 } catalogue)
            maxmission = catalogue.MissionsList.Count;

        if (index >= maxmission)
        {
            index = 0;
            int difficulty = CampaignRound + 1;
            Prefs.SetInt("gamblitDifficulty", difficulty);
            Log.Info("The campaign begins again at difficulty " + difficulty);
        }
        Log.Info("zs_nextmissionID: " + index);
        Prefs.SetInt("zs_nextmissionID", index);
    }

    /// Draws the next event, never the same twice in a row.
    public static void ResetEvents()
    {
        ResetEventsMejoras();
        last_id_event = Random.Pick(Enumerable.Range(1, EventCount).Where(id => id != last_id_event).ToList());
        Prefs.SetInt("id_event", last_id_event);
        Prefs.SetInt("event_active", 0);
        Log.Info("RESET EVENT: " + last_id_event);
    }

    public static void ResetEventsMejoras() => TeamFactor.ResetTeamValues();

    /// The level shown over an enemy of this strength.
    public static int levelenemy(float damage)
    {
        for (int i = 0; i < enemyLevelLimits.Length; i++)
        {
            if (damage <= enemyLevelLimits[i]) return i + 1;
        }
        return TopEnemyLevel;
    }

    /// Seconds since 1970 on the local wall clock.
    public static int datetime_now() => convert_seconds(Clock.Now);

    public static int convert_seconds(DateTime time) => (int)ConvertTime.convert_seconds(time);

    public static DateTime from_seconds(int seconds) =>
        DateTime.SpecifyKind(DateTime.UnixEpoch, DateTimeKind.Local).AddSeconds(seconds);
}
