/*
 * Fetches a two-letter country code and saves it as "countrycode". A failed, slow or unreadable
 * answer saves "XX" over whatever was there.
 */
using System.Text.RegularExpressions;

namespace Halvex.Game;

/// Asks a geolocation service for the country that a tournament shows beside the player. Nothing in play asks it.
public static partial class CountryLookup
{
    const string Unknown = "XX";

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    public static IEnumerator GetCountryCode()
    {
        var call = GameServer.Send("/me?auth=" + Uri.EscapeDataString(Settings.Get("country_key")), at: "country_server");
        // Whichever ends first ends the wait. The call is then read only if it has completed,
        // because Result would otherwise block the game.
        var ended = Task.WhenAny(call, Task.Delay(Patience));
        yield return Wait.Until(() => ended.IsCompleted);

        var (text, error) = call.IsCompleted ? call.Result : new("", "the service is too slow");
        if (error != null) Log.Info("Error: " + error);
        string code = CountryField().Match(text) is { Success: true } field ? field.Groups[1].Value : Unknown;
        Log.Info(code != Unknown ? "CountryCode from IP: " + code : "CountryCode Not Detected");
        SavedData.SaveString("countrycode", code);
    }

    /// <summary>
    /// Takes exactly two capitals: "country_code": "SE" gives SE, while "se" gives no match.
    /// </summary>
    [GeneratedRegex("""
        "country_code"\s*:\s*"([A-Z]{2})"
        """)]
    private static partial Regex CountryField();
}
