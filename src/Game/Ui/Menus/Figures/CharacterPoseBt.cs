namespace Halvex.Game;

/// The button of one pose.
public class CharacterPoseBt : Component
{
    public Button bt;
    public SceneObject Selected;

    public void SetSelected(bool selected) => Selected.IsOn = selected;
}
