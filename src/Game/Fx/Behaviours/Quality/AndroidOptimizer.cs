namespace Halvex.Game;

/// Below the high graphics level, gives way to a cheaper object.
public class AndroidOptimizer : Component
{
    public SceneObject? alternativeObject;

    protected override void OnCreated()
    {
        if (GameOptions.Graphics == GameOptions.HighGraphics) return;
        alternativeObject.Live?.IsOn = true;
        Object.IsOn = false;
    }
}
