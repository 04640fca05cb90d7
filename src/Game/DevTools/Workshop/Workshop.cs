namespace Halvex.Game;

/// The list of exhibits: rigs, debug views and behaviours that nothing in play reaches.
public class Workshop : Component
{
    public const string SceneName = "workshop";

    public Label headingTemplate;
    public SceneObject gridTemplate;
    public Button buttonTemplate;
    public SceneObject emptyNote;

    /// Whether a run that starts in this scene belongs to the workshop, and so must not see the player's files.
    public static bool Owns(string? scene) => scene == SceneName || scene?.StartsWith(Exhibit.ScenePrefix) == true;

    protected override void OnStarted()
    {
        var list = gridTemplate.Transform.Parent;
        foreach (var group in Exhibit.All.GroupBy(exhibit => exhibit.Group))
        {
            emptyNote.IsOn = false;
            var heading = headingTemplate.Copy(list);
            var grid = gridTemplate.Copy(list);
            heading.Text = group.Key;
            heading.Object.IsOn = grid.IsOn = true;
            foreach (var exhibit in group) AddButton(exhibit, grid.Transform);
        }
    }

    void AddButton(Exhibit exhibit, Transform grid)
    {
        var button = buttonTemplate.Copy(grid);
        button.Name = button.Text = exhibit.Name;
        button.Clicked += () => Scene.Load(exhibit.SceneName);
        button.Object.IsOn = true;
    }
}
