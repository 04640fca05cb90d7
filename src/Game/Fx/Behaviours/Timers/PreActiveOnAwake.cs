namespace Halvex.Game;

/// Switches another object on before anything of the scene has started.
public class PreActiveOnAwake : Component
{
    public SceneObject obj;

    protected override void OnCreated() => obj.IsOn = true;
}
