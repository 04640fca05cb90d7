namespace Halvex.Game;

/// Pages of which one shows at a time, and a button for each.
public class Tabs : Component
{
    public List<Button> Buttons = [];
    public List<SceneObject> Pages = [];

    public void Show(int page)
    {
        for (int i = 0; i < Pages.Count; i++)
        {
            Pages[i].IsOn = i == page;
            Buttons[i].Style = i == page ? Button.Kind.Main : Button.Kind.Second;
        }
    }
}
