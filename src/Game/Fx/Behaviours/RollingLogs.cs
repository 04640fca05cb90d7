/*
 * `Release` starts one `Roll` for each child, in child order, so the first child leads. Each
 * unpaused frame `Roll` poses its log by formula, then `FellGuards` and `Crush` act on where it
 * now is. The way and the guards are measured in the pile's own space, while `Crush` probes in
 * world space.
 */
namespace Halvex.Game;

/// A pile of logs, its children, that rolls off along z when `Release` is called, over the guards and covers in its way.
public class RollingLogs : ScenerySmasher
{
    const float Gravity = 9.81f;
    const float Rebound = 0.35f;
    const float Stagger = 0.16f;
    const float PuffSpacing = 3;
    const float Shake = 0.5f;

    /// Of one log.
    public float Length = 4.5f, Radius = 0.36f;

    /// How far the first log gets, and how long it takes. Each later one stops behind the one before.
    public float Distance = 14, Seconds = 4;

    /// <summary>
    /// The logs share this buffer, which works because `Crush` fills and reads it without a yield
    /// between.
    /// </summary>
    readonly List<Collider> touched = [];
    bool isReleased;

    public void Release()
    {
        if (isReleased) return;

        isReleased = true;
        Sound.Play(Resources.Load<Clip>("Sounds/impact/logs"));
        SceneController.instance.Live?.myplayercontrol.Live?.Jolt(Shake);
        int order = 0;
        foreach (var log in Transform.Children) StartRoutine(Roll(log, order++));
    }

    IEnumerator Roll(Transform log, int order)
    {
        log.Get<Collider>()?.Enabled = false;
        yield return Wait.Seconds(order * Stagger);
        var start = log.LocalPosition;
        // A log's end depends on its order, not on where it began: with the defaults, order 2 gets
        // to z = 14 - 2 * 0.36 * 2.6 = 12.128.
        float way = Distance - order * Radius * 2.6f - start.Z, height = start.Y, rising = 0, nextPuff = 0;
        for (float time = 0; time < Seconds;)
        {
            yield return null;
            if (MissionPause.IsOn) continue;

            time += Time.Delta;
            float rolled = way * Maths.SmoothStep(0, Seconds, time);
            rising -= Gravity * Time.Delta;
            height += rising * Time.Delta;
            // The ground is the pile's own y = 0, so a log lies at its radius; each bounce keeps
            // 0.35 of the speed.
            if (height < Radius) (height, rising) = (Radius, -rising * Rebound);
            log.SetLocal(start with { Y = height, Z = start.Z + rolled },
                Quaternion.Euler(rolled / Radius * Maths.Rad2Deg, 0, 0));
            FellGuards(log.LocalPosition);
            Crush(log);
            if (rolled < nextPuff) continue;

            nextPuff += PuffSpacing;
            Resources.Spawn("Prefabs/Fx/SnowPuff", log.Position, Quaternion.Identity);
        }
    }

    void Crush(Transform log)
    {
        // Spheres side by side cover the log's length: six with the defaults, centred from -1.89
        // to 1.71.
        for (float along = Radius - Length / 2; along < Length / 2; along += 2 * Radius)
        {
            var place = log.Position + Transform.Right * along;
            Physics.OverlapSphere(place, Radius, Layers.Solid, touched);
            foreach (var thing in touched) Smash(thing.Object, place, Transform.Forward);
        }
    }

    void FellGuards(Vector3 log)
    {
        if (SceneController.instance.Live is not { } mission) return;

        foreach (var guard in mission.map_enemies)
        {
            if (guard.Live is not { IsAlive: true, isActivo: true, isBoss: false }) continue;
            // Height is left out: only the distances along the log and along its way count.
            var apart = Transform.InverseTransformPoint(guard.tr.Position) - log;
            if (MathF.Abs(apart.X) < Length / 2 && MathF.Abs(apart.Z) < 2 * Radius) guard.KillEnemy();
        }
    }
}
