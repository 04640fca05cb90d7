namespace Halvex.Game;

/// One line of the hub's ticker.
public class News
{
    /// A text key, or a text that is already translated.
    public string text = "";

    /// Opened by a click.
    public string sceneToLoad = "";
}
