namespace Halvex.Game;

/// Stays over the mission's first walker, and so over its wreck.
public class FollowsWalker : Component
{
    public float Height = 1.8f;

    protected override void OnFrame()
    {
        if (SceneController.instance.Live?.map_mechs is [{ } walker, ..])
            Transform.Position = walker.Transform.Position + Vector3.Up * Height;
    }
}
