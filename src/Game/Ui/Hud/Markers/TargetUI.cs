namespace Halvex.Game;

/// The hint that a scene may hang on a target. What it says is written in the scene.
public class TargetUI : Component
{
    public SceneObject HintCanvas;

    public void ShowHint(Color colour, string text, Vector3 offset) => HintCanvas.IsOn = true;

    public void HideHint() => HintCanvas.IsOn = false;
}
