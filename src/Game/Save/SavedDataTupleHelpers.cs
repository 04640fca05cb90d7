/*
 * Reads and changes entries in a list that the caller hands over, searching it from the start for
 * each key. Loads convert the found entry's text, and saves turn the value into text before one
 * shared method stores it. Neither the store's index nor its mark for changes is touched, so a key
 * new to the store's own list must be added through the store.
 */
using System.Diagnostics.CodeAnalysis;
using Entries = System.Collections.Generic.List<Halvex.Game.SavedDataTuple>;

namespace Halvex.Game;

/// The store's typed operations over any list of entries, such as the progress of the cloud copy.
public static class SavedDataTupleHelpers
{
    /// <summary>
    /// The first of duplicate keys wins, as in the store's index. A null list finds nothing, so
    /// loads give their default.
    /// </summary>
    public static SavedDataTuple? Find(string key, Entries? list) => list?.Find(entry => entry.variable == key);

    /// <summary>
    /// The default stands in for a missing entry only: with default 5, a stored "abc" gives 0.
    /// </summary>
    public static int LoadInt(string key, int defaultValue, Entries? list) => Find(key, list)?.AsInt ?? defaultValue;

    public static long LoadLong(string key, long defaultValue, Entries? list) => Find(key, list)?.AsLong ?? defaultValue;

    public static float LoadFloat(string key, float defaultValue, Entries? list) => Find(key, list)?.AsFloat ?? defaultValue;

    public static bool LoadBool(string key, bool defaultValue, Entries? list) => Find(key, list)?.AsBool ?? defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static string? LoadString(string key, string? defaultValue, Entries? list) =>
        Find(key, list) is { } entry ? entry.valor : defaultValue;

    public static void SaveInt(string key, int value, Entries list) => Save(key, "int", SavedDataTuple.TextOf(value), list);

    public static void SaveLong(string key, long value, Entries list) => Save(key, "long", SavedDataTuple.TextOf(value), list);

    public static void SaveFloat(string key, float value, Entries list) => Save(key, "float", SavedDataTuple.TextOf(value), list);

    public static void SaveBool(string key, bool value, Entries list) => Save(key, "bool", value.ToString(), list);

    public static void SaveString(string key, string? value, Entries list) => Save(key, "string", value, list);

    static void Save(string key, string type, string? text, Entries list)
    {
        // Changed in place, the entry keeps its position and first type, and lists that share it
        // see the new text.
        if (Find(key, list) is { } entry) entry.valor = text;
        else list.Add(new SavedDataTuple(key, type, text));
    }
}
