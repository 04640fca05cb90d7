namespace Halvex.Game;

/// The start panel's button to up to five other games. Whoever sells this one names them in the settings; without them
/// there is no button.
public class MoreGames : Component
{
    const string GamesSetting = "promoted_games";

    public MenuPopup more_games_panel;
    public List<Button> games = [];

    /// Written as "Night Ferry https://example.org/ferry; Tin Boats https://example.org/boats".
    static List<(string Name, string Page)> Promoted =>
        [.. from entry in Settings.Get(GamesSetting).Split(';', StringSplitOptions.TrimEntries)
            let end = entry.LastIndexOf(' ')
            where end > 0
            select (entry[..end].TrimEnd(), entry[(end + 1)..])];

    protected override void OnCreated()
    {
        List<(string Name, string Page)> promoted = Promoted;
        Object.IsOn = promoted.Count > 0;
        games.ForEach(row => row.Object.IsOn = false);
        foreach (var (row, game) in games.Zip(promoted)) (row.Object.IsOn, row.Text) = (true, game.Name);
    }

    public void OpenMoreGames()
    {
        FirebaseMetrics.openmoregames();
        more_games_panel.Open();
    }

    public void Visit(int place)
    {
        var (name, page) = Promoted[place - 1];
        FirebaseMetrics.clickmoregames(name);
        Links.Open(page);
    }
}
