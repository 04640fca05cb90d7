using System.Text.RegularExpressions;

namespace Halvex.Game;

/// Asks a geolocation service for the country that a tournament shows beside the player. Nothing in play asks it.
public static partial class CountryLookup
{
    const string Unknown = "XX";
    const float Patience = 5;

    public static IEnumerator GetCountryCode()
    {
        var call = GameServer.Send("/me?auth=" + Uri.EscapeDataString(Settings.Get("country_key")), at: "country_server");
        float deadline = Time.Real + Patience;
        yield return Wait.Until(() => call.IsCompleted || Time.Real > deadline);

        var (text, error) = call.IsCompleted ? call.Result : new("", "the service is too slow");
        if (error != null) Log.Info("Error: " + error);
        string code = CountryField().Match(text) is { Success: true } field ? field.Groups[1].Value : Unknown;
        Log.Info(code != Unknown ? "CountryCode from IP: " + code : "CountryCode Not Detected");
        SavedData.SaveString("countrycode", code);
    }

    [GeneratedRegex("""
        "country_code"\s*:\s*"([A-Z]{2})"
        """)]
    private static partial Regex CountryField();
}
