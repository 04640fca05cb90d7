namespace Halvex.Game;

/// A trap: it kills a player who arrives before the main objective is accomplished.
public class KillIfNotCompleted : SmartObject
{
    /// When empty, the scene's.
    public SceneController? SceneController;
    public PlayerControl.origenDamage OriginDamage;

    public override void Arrive(SceneObject owner)
    {
        var scene = SceneController ?? SceneController.instance;
        if (scene.IsMainObjetiveAccomplished) return;
        scene.myplayercontrol.Kill(OriginDamage, -Transform.Forward, scene.myplayercontrol.Head.Position);
    }
}
