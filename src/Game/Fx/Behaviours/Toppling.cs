namespace Halvex.Game;

/// A tall loose thing that groans, leans, and comes down over the edge of its foot when `Fall` is called.
public class Toppling : Component
{
    const float Gravity = 9.81f;
    const float FirstLean = 3;
    const float Rebound = 0.16f;
    const float RestingSpeed = 4;
    const float DustSpacing = 1.5f;
    const float Shake = 0.9f;

    /// Where it falls, in degrees from its parent's z, and how far it gets before something stops it.
    public float Heading;
    public float RestAngle = 86;

    public float Height = 8;

    /// From its middle to the edge that it tips over. Guards within twice that, on it or beside it, go down with it.
    public float Foot = 0.3f;

    /// What it stirs up along its length as it lands.
    public string Dust = "Prefabs/Fx/FallDust";

    public void Fall()
    {
        if (Get<DestructionSimple>() is not { isDamaged: true }) StartRoutine(Tip());
    }

    IEnumerator Tip()
    {
        Quaternion facing = (Transform.Parent?.Rotation ?? Quaternion.Identity) * Quaternion.Euler(0, Heading, 0);
        var (place, upright, way) = (Transform.Position, Transform.Rotation, facing * Vector3.Forward);
        Vector3 edge = place + way * Foot;
        FellGuards(place);
        Sound.Play(Resources.Load<Clip>("Sounds/impact/groan"));

        bool hasLanded = false;
        for (float angle = 0, speed = FirstLean; !hasLanded || angle < RestAngle || MathF.Abs(speed) > RestingSpeed;)
        {
            yield return null;
            if (MissionPause.IsOn) continue;

            // A rod that tips over its end.
            speed += 1.5f * Gravity / Height * MathF.Sin((angle + FirstLean) * Maths.Deg2Rad) * Maths.Rad2Deg * Time.Delta;
            angle = MathF.Min(angle + speed * Time.Delta, RestAngle);
            var tilt = Quaternion.CreateFromAxisAngle(facing * Vector3.Right, angle * Maths.Deg2Rad);
            Transform.SetPose(edge + tilt * (place - edge), tilt * upright);
            if (angle < RestAngle) continue;

            speed *= -Rebound;
            if (!hasLanded) Crash(edge, tilt * Vector3.Up);
            hasLanded = true;
        }
    }

    void FellGuards(Vector3 place)
    {
        foreach (var guard in SceneController.instance.Live?.map_enemies ?? [])
        {
            if (guard.Live is { IsAlive: true, isBoss: false } && (guard.tr.Position - place).Flat.Length() < 2 * Foot)
                guard.KillEnemy();
        }
    }

    void Crash(Vector3 foot, Vector3 along)
    {
        Sound.Play(Resources.Load<Clip>("Sounds/impact/collapse"));
        SceneController.instance.Live?.myplayercontrol.Live?.Jolt(Shake);
        // From the ground, also under what comes to rest aslant.
        along.Y = MathF.Min(along.Y, 0);
        for (float reach = DustSpacing; reach <= Height; reach += DustSpacing)
            Resources.Spawn(Dust, foot + along * reach, Quaternion.Identity);
    }
}
