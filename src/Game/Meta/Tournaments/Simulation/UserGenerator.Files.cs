/*
 * Turns the population and a tournament into JSON text and back, with the same options in both
 * directions. Times are stored as text and file-time numbers, which serialising fills from the
 * live values and Restore turns back. Restore also serves the compact documents; it sets the
 * random source and links entries to users by name.
 */
using System.Text.Json;
using static System.Globalization.CultureInfo;

namespace Halvex.Game;

// The form of the two files in which the population and its tournament are kept.
public static partial class UserGenerator
{
    static readonly JsonSerializerOptions FileFormat = new()
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        Converters = { new ByteListConverter() },
    };

    public static string SerializeUsersListToJson(FakeUsersList users) => JsonSerializer.Serialize(users, FileFormat);

    /// None for a document without users.
    public static FakeUsersList? LoadUsersListFromJson(string json) =>
        JsonSerializer.Deserialize<FakeUsersList>(json, FileFormat) is { users.Count: > 0 } list ? list : null;

    public static string SerializeSimulationJson(Simulation s)
    {
        // The stored forms of the times are refreshed first; otherwise the text would carry those
        // of the last save.
        s.ElapsedTimeString = s.ElapsedTime.ToString("c");
        (s.StartTimeFileTime, s.EndTimeFileTime) = (s.StartTime.ToFileTimeUtc(), s.EndTime.ToFileTimeUtc());
        return JsonSerializer.Serialize(s, FileFormat);
    }

    public static Simulation LoadSimulationFromJson(string json, FakeUsersList users, System.Random seed)
    {
        var s = JsonSerializer.Deserialize<Simulation>(json, FileFormat) ?? throw new JsonException("There is no tournament.");
        return Restore(s, users, seed);
    }

    static Simulation Restore(Simulation s, FakeUsersList users, System.Random seed)
    {
        s.seed = seed;
        s.ElapsedTime = TimeSpan.Parse(s.ElapsedTimeString, InvariantCulture);
        (s.StartTime, s.EndTime) = (DateTime.FromFileTimeUtc(s.StartTimeFileTime), DateTime.FromFileTimeUtc(s.EndTimeFileTime));

        var byName = users.users.DistinctBy(user => user.name).ToDictionary(user => user.name);
        // Of users with the same name the first is taken. An unknown name leaves the user null,
        // which CanBePlayed refuses.
        foreach (var entry in s.entries.Take(s.Total)) entry.user = byName.GetValueOrDefault(entry.username)!;
        return s;
    }
}
