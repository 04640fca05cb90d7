namespace Halvex.Game;

/// The pages of the game's web site, whose address is the setting "website".
public static class Website
{
    public const string PrivacyPolicy = "/privacy-policy/";
    public const string TermsOfService = "/terms-and-conditions/";

    public static void Open(string page) => Links.Open(Settings.Get("website", "https://halvex.example").TrimEnd('/') + page);
}
