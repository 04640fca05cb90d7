namespace Halvex.Game;

/// Keeps its moving lamp from lighting what lies behind a crate or a wall.
public class StopsAtWalls : Component
{
    /// The light fades towards its end, so it ends behind the wall, or that would stay dark.
    const float PastWall = 1.8f;

    const float Rate = 15;

    /// The ground is no wall.
    const float SteepestGround = 0.7f;

    Lamp lamp;
    float reach;

    protected override void OnCreated() => reach = (lamp = Get<Lamp>()!).Radius;

    protected override void OnFrame()
    {
        bool isStopped = Physics.Raycast(Transform.Position, Transform.Forward, out var wall, reach, Layers.Surroundings)
            && wall.Normal.Y < SteepestGround;
        float end = isStopped ? MathF.Min(wall.Distance * PastWall, reach) : reach;
        lamp.Radius = Maths.Lerp(lamp.Radius, end, Rate * Time.Delta);
    }
}
