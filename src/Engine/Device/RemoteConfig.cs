namespace Halvex.Engine;

/// Values that a server decides. The data folder's "remote-config.ini" plays the server; without it every fetch fails.
public static class RemoteConfig
{
    public static readonly Service Service = new("remote_config");

    static Dictionary<string, string> values = [];

    public static IEnumerable<string> Keys => values.Keys;

    /// Empty for a key that the server does not have.
    public static string Get(string key) => values.GetValueOrDefault(key, "");

    /// Answers whether new values have come and are in force.
    public static void Fetch(Action<bool> answer) => Service.Ask(isWilling =>
    {
        var fetched = isWilling ? Settings.Read("remote-config.ini") : null;
        values = fetched ?? values;
        answer(fetched != null);
    });

    internal static void Reset() => values = [];
}
