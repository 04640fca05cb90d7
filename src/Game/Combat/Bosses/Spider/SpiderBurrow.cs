namespace Halvex.Game;

/// The sand that a spider robot throws up when its route begins under the ground.
public class SpiderBurrow : Component
{
    const float DeepestBurrow = 4;
    const float OutFrom = 0.25f;

    /// Stored switched off; it is kept on the surface over the robot.
    public SceneObject Spray;
    public float Shake = 0.25f;

    Vector3? Surface => Physics.Raycast(
        Transform.Position + Vector3.Up * DeepestBurrow, Vector3.Down, out Hit ground, DeepestBurrow - OutFrom,
        Get<SpiderMovementController>().WalkableAreasMask) ? ground.Point : null;

    protected override void OnEnabled() => StartRoutine(Dig());

    IEnumerator Dig()
    {
        Spray.IsOn = false;
        // By the next frame it stands at its spawn point.
        yield return null;
        while (Surface is { } surface)
        {
            Spray.Transform.Position = surface;
            Spray.IsOn = true;
            SceneController.instance.Live?.myplayercontrol.Live?.Jolt(Shake);
            yield return null;
        }
        foreach (var sand in Spray.GetAllInChildren<Particles>()) sand.Stop();
    }
}
