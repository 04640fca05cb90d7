namespace Halvex.Game;

/// Skips a film with two presses: the first only says that the next one will.
public class introskipvideo : Component
{
    public SceneObject skiptest;
    public SceneObject videoOBJ;

    public void skipPress()
    {
        if (skiptest.IsOn) videoOBJ.IsOn = false;
        else skiptest.IsOn = true;
    }
}
