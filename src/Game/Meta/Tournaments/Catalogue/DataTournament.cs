/*
 * Describes one tournament of the catalogue: its mode, its dates, how often it returns and the
 * data for bots, difficulty and rewards. TournamentUtils turns the two date strings and Period
 * into actual runs and saves them under `id`. The mission list belongs to no single tournament:
 * `missions` picks one of two fixed lists at each read, by a flag in Korvane.
 */
namespace Halvex.Game;

/// A tournament that comes back on a calendar of its own.
public class DataTournament : Record
{
    public enum list_modes { submachine, sniper, bazooka, drone, jeep, helicopter }

    /// <summary>
    /// The order matters: TournamentUtils sorts by these values and takes the higher one as the
    /// rarer.
    /// </summary>
    public enum TournamentPeriodicity { DAILY, WEEKLY, MONTHLY }

    const string Range = "firingRange", Jungle = "firingSelva", Industry = "firingIndustry";

    static readonly List<SceneMissionTournament> _missions =
        [.. Enumerable.Range(1, 6).Select(number => new SceneMissionTournament("battle_selva", $"SK3_base_{number}"))];

    static readonly List<SceneMissionTournament> _missions_newmatch =
    [
        .. Duels(Range, "3A 5A 7A 8A 10A"), .. Duels(Jungle, "5A 6A 7A"), .. Duels(Industry, "1A 4A 8A"),
        .. Duels(Jungle, "1"), .. Duels(Range, "1"), .. Duels(Jungle, "2"), .. Duels(Range, "2"), .. Duels(Industry, "2"),
        .. Duels(Jungle, "3 4"), .. Duels(Industry, "3"), .. Duels(Range, "4 6"), .. Duels(Industry, "5 6 7"),
        .. Duels(Range, "9"), .. Duels(Industry, "10"),
    ];

    public int id;
    public string name = "";
    public string description = "";
    public Asset<Picture>? imageloading;
    public List<DataCharacter> characters_compatibles = [];

    /// Whether an opponent may be the mission's own boss.
    public bool DefaultEnemyAvailable = true;
    public list_modes mode_player;

    /// The first run, in UTC.
    public string DateTimeStringStart = "31/01/1978 00:00:00";
    public string DateTimeStringEnd = "31/01/1978 00:00:00";
    public float CopyCatsPercentage = 0.5f;
    public TournamentPeriodicity Periodicity;

    /// Periods from one run to the next.
    public int Next = 1;
    public TournamentsBotsData BotsConfiguration;
    public TournamentOpponentDifficultyLevel Difficulty;
    public RankedRewardsList Rewards = new();

    public static List<SceneMissionTournament> missions => Korvane.isUserNewMatchMaking ? _missions_newmatch : _missions;

    /// <summary>
    /// WEEKLY with a Next of 2 gives 14 days. A month counts as 28 days, so a monthly run keeps its
    /// weekday but drifts through the calendar.
    /// </summary>
    public TimeSpan Period => TimeSpan.FromDays(Next * Periodicity switch
    {
        TournamentPeriodicity.WEEKLY => 7,
        TournamentPeriodicity.MONTHLY => 28,
        _ => 1,
    });

    /// <summary>
    /// "3A 5A" for firingRange gives SK3A_S_Mission_firingRange and SK5A_S_Mission_firingRange,
    /// both in scene_firingRange.
    /// </summary>
    static IEnumerable<SceneMissionTournament> Duels(string place, string numbers) =>
        numbers.Split(' ').Select(number => new SceneMissionTournament($"scene_{place}", $"SK{number}_S_Mission_{place}"));
}
