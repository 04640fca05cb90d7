namespace Halvex.Game;

/// Keeps its first offset in the world from another object, however that one turns.
public class followToObj : Component
{
    public Transform objToFollow;

    Vector3 initial_diference_pos;

    protected override void OnStarted() => initial_diference_pos = objToFollow.Position - Transform.Position;

    protected override void OnFrame() => Transform.Position = objToFollow.Position - initial_diference_pos;
}
