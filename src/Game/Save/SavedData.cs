using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// The one store of the player's progress: typed values by key. It loads on first use; a write changes memory only.
public static partial class SavedData
{
    public const string TIMESTAMP_KEY = "timestamp";

    static readonly string[] statusKeys =
    [
        "rankpoints", "VIP_POINTS", "monedas", "cups", "gold",
        "player_tickets", "player_CurrentMAXtickets", "player_energy", "player_CurrentMAXenergy",
        "id_selectedplayer_submachine", "id_selectedplayer_sniper", "id_selectedplayer_bazooka", "id_selectedplayer_hacker",
        "id_selectedweapon_submachine", "id_selectedweapon_sniper", "id_selectedweapon_bazooka", "id_selectedweapon_hacker",
    ];

    // The list keeps the order of the file; the index holds the first entry of each key.
    static List<SavedDataTuple> _datos = [];
    static readonly Dictionary<string, SavedDataTuple> index = [];
    static bool hasChanges;

    /// True once loading has been tried, whatever came of it.
    public static bool dataloaded { get; private set; }

    public static bool HasData(string key) => Find(key) != null;

    public static int LoadInt(string key, int defaultValue = 0) => Find(key)?.AsInt ?? defaultValue;

    public static long LoadLong(string key, long defaultValue = 0) => Find(key)?.AsLong ?? defaultValue;

    public static float LoadFloat(string key, float defaultValue = 0) => Find(key)?.AsFloat ?? defaultValue;

    public static bool LoadBool(string key, bool defaultValue = false) => Find(key)?.AsBool ?? defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static string? LoadString(string key, string? defaultValue = "") =>
        Find(key) is { } entry ? entry.valor : defaultValue;

    public static void SaveInt(string key, int value) => Save(key, "int", SavedDataTuple.TextOf(value));

    public static void SaveLong(string key, long value) => Save(key, "long", SavedDataTuple.TextOf(value));

    /// Keeps three decimals.
    public static void SaveFloat(string key, float value) => Save(key, "float", SavedDataTuple.TextOf(value));

    public static void SaveBool(string key, bool value) => Save(key, "bool", value.ToString());

    public static void SaveString(string key, string? value) => Save(key, "string", value);

    /// Takes over entries of another game.
    internal static void Adopt(List<SavedDataTuple> entries) =>
        entries.ForEach(entry => Save(entry.variable, entry.tipo, entry.valor));

    public static void RemoveData(string key)
    {
        if (Find(key) is not { } entry)
        {
            Log.Info("Remove Data Not Successful?: No se ha encontrado la variable a borrar");
            return;
        }
        _datos.Remove(entry);
        SetData(_datos);
        hasChanges = true;
        Log.Info("Remove Data Successful?:" + key);
    }

    static SavedDataTuple? Find(string key)
    {
        if (!dataloaded) LoadAllData();
        return index.GetValueOrDefault(key);
    }

    static void Save(string key, string type, string? text)
    {
        if (Find(key) is { } entry) entry.valor = text;
        else _datos.Add(index[key] = new SavedDataTuple(key, type, text));
        hasChanges = true;
    }

    public static bool HasData(string key, List<SavedDataTuple> list) => GetData(key, list, out _);

    public static int LoadInt(string key, int defaultValue, List<SavedDataTuple> list) =>
        SavedDataTupleHelpers.LoadInt(key, defaultValue, list);

    public static bool GetData(string name, List<SavedDataTuple> list, out SavedDataTuple? entry) =>
        (entry = SavedDataTupleHelpers.Find(name, list)) != null;

    /// A new list of the very same entries: later writes to the store show through it.
    public static List<SavedDataTuple> CopyCurrentData() => [.. _datos];

    /// The entries that sum up a saved game.
    public static List<SavedDataTuple> GetPlayerStatusCopy() =>
        [.. statusKeys.Where(index.ContainsKey).Select(key => index[key])];

    public static void SetData(List<SavedDataTuple> list)
    {
        _datos = list;
        index.Clear();
        foreach (var entry in list)
            index.TryAdd(entry.variable, entry);
    }

    /// The next use loads the file again.
    public static void CleanPlayersData() => dataloaded = false;

    public static DateTime? GetCurrentSaveDate() => GetSaveGameDate(_datos);

    public static DateTime? GetSaveGameDate(List<SavedDataTuple> list) =>
        SaveFile.DateOf(SavedDataTupleHelpers.LoadString(TIMESTAMP_KEY, null, list));

    public static bool IsNewerThanCurrentSaveGame(List<SavedDataTuple> list) => IsOlderSaveGame(_datos, list);

    /// A saved game without a date is older than any that has one.
    public static bool IsOlderSaveGame(List<SavedDataTuple> list1, List<SavedDataTuple> list2) =>
        Nullable.Compare(GetSaveGameDate(list1), GetSaveGameDate(list2)) < 0;
}
