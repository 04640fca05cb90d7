using System.Security.Cryptography;
using System.Text;

namespace Halvex.Game;

/// The saves from which a game has grown. They tell which game goes on when a player has two computers: one may replace what
/// it has grown from, and between two that have each gone on by themselves he chooses.
public sealed class Lineage
{
    const string Key = "cloud_saves";
    const int MostAncestors = 1000;

    // Stands before a save that the player let this game replace. It has not grown from that one, with which another device
    // may still go on.
    const char GivenUp = '!';

    /// The game's last save.
    readonly string save;

    /// The saves that went to the cloud or came from it, oldest first.
    readonly string[] ancestors;

    Lineage(string save, string[] ancestors) => (this.save, this.ancestors) = (save, ancestors);

    /// The game on this device, as it was last saved.
    public static Lineage Mine => Of(SavedData.CopyCurrentData());

    /// Each save has another count and date, also in earlier versions of the game, which hand on the ancestors as they are.
    public static Lineage Of(List<SavedDataTuple> progress)
    {
        string device = MarkOf(Text(GameSessionUtils.DEVICEID_SESSION_KEY), Text(GameSessionUtils.DEVICENAME_SESSION_KEY));
        string save = $"{Text(Korvane.SaveGameTicksKey)}/{Text(SavedData.TIMESTAMP_KEY)}/{device}";
        return new(save, Text(Key).Split(' ', StringSplitOptions.RemoveEmptyEntries));

        string Text(string key) => SavedDataTupleHelpers.LoadString(key, "", progress) ?? "";
    }

    /// A progress file that can't be read is known by its content, and has no ancestors.
    public static Lineage Of(byte[] file)
    {
        var found = new Lineage(Convert.ToHexString(SHA256.HashData(file)), []);
        SavedData.File.ReadCopy(file, root => found = Of(SavedData.ReadEntries(root)));
        return found;
    }

    /// Whether the other game is a part of this one, or the player has given it up.
    public bool MayReplace(Lineage other) => ancestors.Contains(other.save) || ancestors.Contains(GivenUp + other.save);

    /// Whether this game is what became of this device's game elsewhere. If it has also grown from later saves of this device,
    /// somebody has put back an older game here, perhaps on purpose.
    public bool HasGoneOnFrom(Lineage mine)
    {
        int start = Array.IndexOf(ancestors, mine.save);
        string here = "/" + MarkOf(Device.Id, Device.Name);
        return start >= 0 && !ancestors.Skip(start + 1).Any(later => later.EndsWith(here, StringComparison.Ordinal));
    }

    /// For a save of this device that goes to the cloud, or one that has just come from there.
    public static void NoteShared() => Add(Mine.save);

    /// From now on this device's game may replace the other.
    public static void GiveUp(Lineage other)
    {
        if (!Mine.MayReplace(other)) Add(GivenUp + other.save);
    }

    /// For a game that has lost a part, which the cloud may still hold: it must not replace that one unasked.
    public static void Forget() => SavedData.RemoveData(Key);

    static void Add(string ancestor) => SavedData.SaveString(
        Key, string.Join(' ', [.. Mine.ancestors.Except([ancestor]).TakeLast(MostAncestors - 1), ancestor]));

    // The id alone is not enough: a data folder that is copied to another computer takes it along.
    static string MarkOf(string deviceId, string deviceName) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{deviceId} {deviceName}")))[..8];
}
