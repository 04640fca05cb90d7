/*
 * Converts the population and a tournament to JSON objects and back, with matching keys on both
 * sides. Writing goes through Text, reading through Read, Items and Required, which throw when a
 * needed value or list is absent. Counts that follow from others are left out and computed again
 * on loading. A loaded tournament then passes through Restore, which rebuilds its times and links
 * its entries to the given population, so the users must be loaded first.
 */
using System.Text.Json.Nodes;
using static System.Globalization.CultureInfo;

namespace Halvex.Game;

// The compact documents of the developer's view, in which every value is a string.
public static partial class UserGenerator
{
    public static JsonObject SerializeUsers(FakeUsersList users) => new()
    {
        ["hard"] = serializeUsersList(users.hard),
        ["medium"] = serializeUsersList(users.medium),
        ["easy"] = serializeUsersList(users.easy),
    };

    /// <summary>
    /// The combined list is rebuilt from the three tiers and holds the same objects, so a change to
    /// a user shows in both.
    /// </summary>
    public static FakeUsersList LoadUsers(JsonNode json)
    {
        var (hard, medium, easy) = (parseUsersList(json["hard"]), parseUsersList(json["medium"]), parseUsersList(json["easy"]));
        return new() { users = [.. hard, .. medium, .. easy], hard = hard, medium = medium, easy = easy };
    }

    /// <summary>
    /// Only the first Total entries are written, which leaves out the player's;
    /// AddPlayerDataToSimulation appends a new one after loading.
    /// </summary>
    public static JsonObject SerializeSimulation(Simulation s) => new()
    {
        ["id"] = Text(s.id),
        ["elapsedtime"] = s.ElapsedTime.ToString("c"),
        ["starttime"] = Text(s.StartTime.ToFileTimeUtc()),
        ["endtime"] = Text(s.EndTime.ToFileTimeUtc()),
        ["ended"] = Text(s.Ended),
        ["simulationdays"] = Text(s.SimulationDays),
        ["hardcore"] = Text(s.HardcoreEntries),
        ["average"] = Text(s.AverageEntries),
        ["casuals"] = Text(s.CasualEntries),
        ["copycats"] = Text(s.CopyCatsEntries),
        ["padding"] = Text(s.PaddingEntries),
        ["baselevel"] = Text(s.LevelCombatEntered),
        ["entries"] = new JsonArray([.. s.entries.Take(s.Total).Select(Describe)]),
    };

    /// <summary>
    /// A missing id becomes 0 and a missing baselevel -1; the other values must be there.
    /// </summary>
    public static Simulation LoadSimulation(JsonNode json, FakeUsersList users, System.Random seed)
    {
        var s = new Simulation
        {
            id = json["id"] is { } id ? Read<int>(id) : 0,
            ElapsedTimeString = Read<string>(json["elapsedtime"]),
            StartTimeFileTime = Read<long>(json["starttime"]),
            EndTimeFileTime = Read<long>(json["endtime"]),
            Ended = Read<bool>(json["ended"]),
            SimulationDays = Read<int>(json["simulationdays"]),
            HardcoreEntries = Read<int>(json["hardcore"]),
            AverageEntries = Read<int>(json["average"]),
            CasualEntries = Read<int>(json["casuals"]),
            CopyCatsEntries = Read<int>(json["copycats"]),
            PaddingEntries = Read<int>(json["padding"]),
            LevelCombatEntered = json["baselevel"] is { } level ? Read<int>(level) : -1,
            entries = [.. Items(json["entries"]).Select(entry => ReadEntry(entry!))],
        };
        // Both sums must stand before Restore, which links only the first Total entries. With 10
        // hardcore, 20 average, 30 casual, 15 copycat and 25 padding entries, Simulated is 60 and
        // Total 100.
        s.Simulated = s.HardcoreEntries + s.AverageEntries + s.CasualEntries;
        s.Total = s.Simulated + s.CopyCatsEntries + s.PaddingEntries;
        return Restore(s, users, seed);
    }

    static JsonArray serializeUsersList(List<FakeUser> users) =>
    [
        .. users.Select(user => new JsonObject
        {
            ["name"] = user.name,
            ["timezone"] = Text(user.timezone),
            ["vip"] = Text(user.viplevel),
        }),
    ];

    static List<FakeUser> parseUsersList(JsonNode? node) =>
    [
        .. Items(node).Select(user => new FakeUser
        {
            name = Read<string>(user!["name"]),
            timezone = Read<byte>(user["timezone"]),
            viplevel = Read<byte>(user["vip"]),
            playerlevel = Read<byte>(user["vip"]),
        }),
    ];

    static JsonObject Describe(FakeUserEntry entry) => new()
    {
        ["user"] = entry.username,
        ["score"] = Text(entry.score),
        ["wins_score"] = Text(entry.winsscore),
        ["loses_score"] = Text(entry.losesscore),
        ["wins"] = Text(entry.wins),
        ["easy"] = Text(entry.easy),
        ["medium"] = Text(entry.medium),
        ["hard"] = Text(entry.hard),
        ["tempdata"] = new JsonObject
        {
            ["minutes"] = Text(entry.blackboard.minutesoffset),
            ["lasthour"] = Text(entry.blackboard.lasthourplayed),
            ["total"] = Text(entry.blackboard.totalwins),
            ["distributions"] = Texts(entry.blackboard.GamesDistribution),
            ["buckets"] = Texts(entry.blackboard.Wins),
            ["buckets_loses"] = Texts(entry.blackboard.Loses),
        },
    };

    /// <summary>
    /// The entry has only a name at this point; its user stays null until Restore looks the name
    /// up.
    /// </summary>
    static FakeUserEntry ReadEntry(JsonNode entry) => new()
    {
        username = Read<string>(entry["user"]),
        score = Read<int>(entry["score"]),
        winsscore = Read<int>(entry["wins_score"]),
        losesscore = Read<int>(entry["loses_score"]),
        wins = Read<int>(entry["wins"]),
        easy = Read<int>(entry["easy"]),
        medium = Read<int>(entry["medium"]),
        hard = Read<int>(entry["hard"]),
        blackboard = ReadPlan(Required(entry["tempdata"])),
    };

    /// <summary>
    /// The last hour is read as a signed byte because -1 is a valid value: no hour of the day has
    /// been played yet. The lengths of the three lists are not checked here; CanBePlayed tests them
    /// for tournaments that come from the file.
    /// </summary>
    static FakeUserBlackboard ReadPlan(JsonNode plan) => new()
    {
        minutesoffset = Read<byte>(plan["minutes"]),
        lasthourplayed = Read<sbyte>(plan["lasthour"]),
        totalwins = Read<int>(plan["total"]),
        GamesDistribution = [.. Items(plan["distributions"]).Select(Read<double>)],
        Wins = [.. Items(plan["buckets"]).Select(Read<byte>)],
        Loses = [.. Items(plan["buckets_loses"]).Select(Read<byte>)],
    };

    static JsonNode Text<T>(T value) where T : IConvertible => value.ToString(InvariantCulture);

    static JsonArray Texts<T>(T[] values) where T : IConvertible => new([.. values.Select(Text)]);

    /// <summary>
    /// Parsing the node's text accepts a number as well as a string: both 5 and "5" give 5. Text
    /// that does not parse throws a FormatException, and a number too large for the type, such as
    /// 300 for a byte, an OverflowException.
    /// </summary>
    static T Read<T>(JsonNode? node) where T : IParsable<T> => T.Parse(Required(node).ToString(), InvariantCulture);

    /// <summary>
    /// Something other than a list is treated like a missing one, while an empty list is accepted.
    /// </summary>
    static JsonArray Items(JsonNode? node) => node as JsonArray ?? throw new FormatException("A list is missing.");

    static JsonNode Required(JsonNode? node) => node ?? throw new FormatException("A value is missing.");
}
