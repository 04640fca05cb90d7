namespace Halvex.Game;

/// A turntable that runs while the mission is being played. Slow motion does not slow it.
public class RotateTransformSceneController : Component
{
    /// Degrees for each second of physics steps, of which it takes one a frame.
    public Vector3 Speed = new(0, 20, 0);

    /// When not empty, it turns in this mission only.
    public string mission_toActivate = "";

    public bool isActive = true;

    protected override void OnFrame()
    {
        if (mission_toActivate != "" && mission_toActivate != Startup.Mission) return;
        if (isActive && SceneController.instance.Live?.isplayingmision != false)
            Transform.Rotate(Speed * PerFrame.Step(Time.PhysicsStep));
    }
}
