namespace Halvex.Game;

/// The sand or snow that a spider robot throws up when its route begins under the ground.
public class SpiderBurrow : Component
{
    const float DeepestBurrow = 4;
    const float OutFrom = 0.25f;

    /// Stored switched off; the one that suits the ground is kept on the surface over the robot.
    public SceneObject Spray, SnowSpray;
    public float Shake = 0.25f;

    public bool IsUnderGround { get; private set; }

    Hit? Surface => Physics.Raycast(
        Transform.Position + Vector3.Up * DeepestBurrow, Vector3.Down, out Hit ground, DeepestBurrow - OutFrom,
        Get<SpiderMovementController>()!.WalkableAreasMask) ? ground : null;

    protected override void OnEnabled() => StartRoutine(Dig());

    IEnumerator Dig()
    {
        Spray.IsOn = SnowSpray.IsOn = false;
        IsUnderGround = true;
        // By the next frame it stands at its spawn point.
        yield return null;
        SceneObject? spray = null;
        while (Surface is { } surface)
        {
            spray = surface.Object.Tag == "snow" ? SnowSpray : Spray;
            spray.Transform.Position = surface.Point;
            spray.IsOn = true;
            SceneController.instance.Live?.myplayercontrol.Live?.Jolt(Shake);
            yield return null;
        }
        IsUnderGround = false;
        foreach (var grains in spray?.GetAllInChildren<Particles>() ?? []) grains.Stop();
    }
}
