namespace Halvex.Game;

/// The makers' next game. Whoever sells this one names its page in the settings.
public static class PromotedGame
{
    public static bool HasPage => Page != "";

    static string Page => Settings.Get("promoted_game_page");

    public static void OpenPage() => Links.Open(Page);
}
