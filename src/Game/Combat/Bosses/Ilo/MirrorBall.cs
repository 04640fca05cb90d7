using Halvex.Art;

namespace Halvex.Game;

/// A mirror ball under a ceiling. Lit, it turns and strews moving spots of light over everything around it, until somebody
/// shoots it down. It hangs still, and cannot be hurt, before.
public class MirrorBall : Component
{
    const float SpotReach = 18, SpotLift = 0.04f;
    const float Gravity = 9.81f, Shake = 1;
    const float CrashSilence = 0.6f;

    /// Copied for each spot of light.
    public SceneObject Spot;
    public int Spots = 70;
    public float DegreesPerSecond = 22;

    /// Switched on while it shines, such as a darker hour.
    public SceneObject? Dusk;

    /// Shown where it hits the floor, which is this high.
    public SceneObject? Crash;
    public float FloorHeight = 0.3f;
    public Clip? Groan, Burst;
    public CutawayShot Shot = new();

    readonly List<Transform> spots = [];
    DestructionSimple piece;
    Action? onFallen;
    float turned;
    bool isLit;

    public void LightUp(Action whenFallen)
    {
        (onFallen, isLit) = (whenFallen, true);
        (piece.Enabled, piece.PaintInRed) = (true, true);
        GetInChildren<AimPoint>(includeOff: true)?.Object.IsOn = true;
        Dusk?.IsOn = true;
        TargettingScreen.instance.Live?.CreateTargetting(Object);
        for (int i = 0; i < Spots; i++)
        {
            var spot = Spot.Copy(Transform.Position, Quaternion.Identity);
            spot.IsOn = true;
            spots.Add(spot.Transform);
        }
    }

    protected override void OnCreated()
    {
        piece = Get<DestructionSimple>()!;
        piece.Enabled = false;
    }

    protected override void OnFrame()
    {
        if (!isLit || MissionPause.IsOn) return;

        turned += DegreesPerSecond * Time.Delta;
        Transform.LocalEulerAngles = new(0, turned, 0);
        Strew();
        if (!piece.isDamaged) return;
        isLit = false;
        StartRoutine(Fall());
    }

    /// Evenly over the ball, each spot lies where its ray ends.
    void Strew()
    {
        const float GoldenAngle = 137.508f;
        for (int i = 0; i < spots.Count; i++)
        {
            float height = 0.25f - 1.2f * (i + 0.5f) / spots.Count;
            var ray = Quaternion.Euler(0, turned + i * GoldenAngle, 0) * new Vector3(0, height, MathF.Sqrt(1 - height * height));
            bool hits = Physics.Raycast(Transform.Position + ray, ray, out var wall, SpotReach, Layers.Surroundings);
            spots[i].Position = hits ? wall.Point + wall.Normal * SpotLift : Transform.Position + ray * SpotReach;
        }
    }

    IEnumerator Fall()
    {
        TargettingScreen.instance.Live?.DestroyTargetting(Object);
        GetInChildren<AimPoint>()?.Object.IsOn = false;
        foreach (var spot in spots) spot.Object.Destroy();
        spots.Clear();
        Sound.Play(Groan);
        Cutaway.Show(Transform, Shot);
        float touchdown = FloorHeight + (Get<MirrorGlobe>()?.Radius ?? 0);
        for (float speed = 0; Transform.Position.Y > touchdown; speed += Gravity * Time.Delta)
        {
            Transform.Position += Vector3.Down * (speed * Time.Delta);
            yield return null;
        }

        Sound.Play(Burst);
        Crash?.Copy(Transform.Position.WithY(FloorHeight), Quaternion.Identity)?.IsOn = true;
        SceneController.instance.Live?.myplayercontrol.Live?.Jolt(Shake);
        foreach (var part in GetAllInChildren<Renderer>()) part.Enabled = false;
        Get<Collider>()?.Enabled = false;
        yield return Wait.Seconds(CrashSilence);
        Dusk?.IsOn = false;
        onFallen?.Invoke();
    }
}
