namespace Halvex.Game;

/// A button that would stop a running perk. A perk that was played runs to its end, so only the button's animation shows.
public class btnCancelPerkMission : Component
{
    public SceneObject? animationcancel;

    public void PressCancelPerkmission()
    {
        if (SceneController.instance.Live != null) animationcancel?.IsOn = true;
    }
}
