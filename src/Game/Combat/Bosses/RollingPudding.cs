namespace Halvex.Game;

/// The captain's kitchen lights a pudding and rolls it at the player. It goes off when it is shot, or else at his cover.
public class RollingPudding : Component
{
    const float HopLength = 0.8f, HopHeight = 0.1f;
    const float Near = 0.3f;

    public float Radius = 0.45f;
    public float Speed = 2.3f;

    /// It goes off this near the player.
    public float Reach = 2.7f;

    /// What it passes on its way to him, on the ground.
    public List<Transform> Way = [];

    /// They stay upright while it turns.
    public Transform Flames;

    DestructionSimple shell;
    Vector3 ground;
    Quaternion facing;
    float rolled;
    int next;

    protected override void OnStarted()
    {
        shell = Get<DestructionSimple>()!;
        ground = Transform.Position;
        facing = Transform.Rotation;
        TargettingScreen.instance.Live?.CreateTargetting(Object);
    }

    protected override void OnFrame()
    {
        if (SceneController.instance.Live is not { isPaused: false, myplayercontrol.Live: { } player } mission) return;
        if (shell.isDamaged || mission.IsEnding)
        {
            Enabled = Get<Collider>()!.Enabled = false;
            TargettingScreen.instance.Live?.DestroyTargetting(Object);
            return;
        }
        if (player.IsInCutaway) return;

        var goal = next < Way.Count ? Way[next].Position : player.tr.Position;
        if (next < Way.Count && Vector3.Distance(ground, goal) < Near) next++;
        else if (next == Way.Count && Vector3.Distance(ground, goal) < Reach) shell.AutoDestruction(goal, 0.01f);
        else Roll(goal);
    }

    void Roll(Vector3 goal)
    {
        ground = Vector3.MoveTowards(ground, goal, Speed * Time.Delta);
        rolled += Speed * Time.Delta;
        if ((goal - ground).Flat is { } ahead && ahead.Length() > Near) facing = Quaternion.LookRotation(ahead);
        float hop = MathF.Abs(MathF.Sin(rolled / HopLength * MathF.PI)) * HopHeight;
        Transform.SetPose(
            ground + Vector3.Up * (Radius + hop),
            facing * Quaternion.Euler(rolled / Radius * Maths.Rad2Deg, 0, 0));
        Flames.Rotation = Quaternion.Identity;
    }
}
