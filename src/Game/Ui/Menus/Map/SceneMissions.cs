namespace Halvex.Game;

/// Makes sure that the scene "missions" has its map.
public class SceneMissions : Component
{
    protected override void OnStarted()
    {
        if (Scene.Find<CanvasUIMissions>() == null) Resources.Spawn("KorvanePrefabs/CanvasUIMissions");
    }
}
