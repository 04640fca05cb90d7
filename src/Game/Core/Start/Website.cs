namespace Halvex.Game;

/// A page of the game's web site, whose address is the setting "website". Without one the game shows its own short version.
public record Website(string Path, string TitleKey, string TextKey)
{
    public static readonly Website PrivacyPolicy = new("/privacy-policy/", "PRIVACY_TITLE", "PRIVACY_TEXT");
    public static readonly Website TermsOfService = new("/terms-and-conditions/", "TERMS_TITLE", "TERMS_TEXT");

    public static void Open(Website page, Action? closed = null)
    {
        string address = Settings.Get("website");
        if (address != "" && Links.Open(address.TrimEnd('/') + page.Path)) return;

        // Not the shared dialog: its manager loads the saved game, and this is also asked for before consent.
        var sheet = Resources.Spawn<ErrorUI>("KorvanePrefabs/CanvasUIError")!;
        sheet.ClosesOnEscape = true;
        string title = LoadLanguage.gettext(page.TitleKey);
        sheet.Show(title, LoadLanguage.gettext(page.TextKey), LoadLanguage.gettext("OK"), () =>
        {
            sheet.Object.Destroy();
            closed?.Invoke();
        });
    }
}
