namespace Halvex.Game;

/// A grenade that a psychic boss holds in the air. It flies to its place on an arc, hangs there on an electric beam, and once
/// thrown goes off as soon as it comes near the player.
public class PsychicGrenade : Component
{
    /// This long before the end of the flight the beam takes hold.
    public const float LinkTime = 0.15f;

    const float ArrivalTime = 0.01f;
    const float LookAhead = 0.01f;
    const float CheckInterval = 0.1f;

    static readonly Interval LazySpin = new(5, 10);

    public PerlinFloatingObject FlyBehavior;
    public GrenadeController Grenade;
    public RotateTransform Rotation;
    public Collider GrenadeCollider;
    public float RotationSpeed = 30;
    public float MinSpeed = 2, MaxSpeed = 3;

    /// The height of the arc, as a share of its length.
    public float MinDeviationFactor = 0.25f, MaxDeviationFactor = 0.7f;

    /// Compared with the square of the distance.
    public float ExplosionTriggerRadius = 1;

    /// What it does to the player once it is thrown; while the boss holds it, his own power is in it too.
    public float ThrownDamage = 56;

    /// How far it reaches while it hangs, since he glides on meanwhile.
    public float HeldReach = 2;

    /// With it the flight follows this curve instead of an even pace, and the spin the other.
    public Curve? CurvePosition, CurveRotation;

    /// Hangs under the boss once it has taken hold.
    public SceneObject Beam;

    /// It was dropped: no beam will take hold any more.
    public bool MarkedForDestruction;
    public Transform? BeamConnector;
    public Vector3 BeamConnectorOffset;

    /// Seconds of flight left.
    public float t;

    float thrownReach;

    public bool IsThrown => Grenade.isActive || Grenade.isExplotada;

    public void Spawn(Vector3 to) => StartRoutine(CurvePosition == null ? move(to) : moveWithCurve(to));

    public void LetGo()
    {
        FlyBehavior.Enabled = false;
        Beam.IsOn = false;
        Grenade.DamageExplosion = ThrownDamage;
        Grenade.radioExpansion = thrownReach;
    }

    public void StartExplosionChecking(Transform target) => StartRoutine(checkExplosionTrigger(target));

    protected override void OnCreated() => thrownReach = Grenade.radioExpansion;

    protected override void OnDestroyed() => Beam.Live?.Destroy();

    IEnumerator move(Vector3 dest)
    {
        float spin = Random.Range(0.8f, 1.2f) * RotationSpeed;
        yield return Fly(dest, share => share, share => SpinAlongArc(share) * spin);
        Rotation.Speed = Rotation.Speed.Normalized * Random.Range(LazySpin.Min, LazySpin.Max);
        Settle();
    }

    IEnumerator moveWithCurve(Vector3 dest)
    {
        Rotation.Speed = (dest - Transform.Position).Normalized;
        yield return Fly(dest, CurvePosition!.Evaluate, share => SpinOnCurve(share) * RotationSpeed);
        Rotation.Speed = Rotation.Speed.Normalized * (SpinOnCurve(1) * RotationSpeed);
        Settle();
    }

    void Settle()
    {
        FlyBehavior.Activate();
        Grenade.radioExpansion = HeldReach;
        Get<AimPoint>()?.Enabled = true;
        Grenade.ActivationButDontExplode();
    }

    float SpinOnCurve(float share) => CurveRotation?.Evaluate(share) ?? 1;

    /// Least at both ends of the way.
    static float SpinAlongArc(float share) => BezierUtils.GetPoint(
        new Vector2(0, 0.1f), new Vector2(0.5f, 1.1f), new Vector2(1, 0.1f), share).Y;

    IEnumerator Fly(Vector3 dest, Func<float, float> pace, Func<float, float> spin)
    {
        Transform.LocalRotation *= Quaternion.AngleAxis(Random.Range(0, 360), Random.InUnitSphere);
        Vector3 from = Transform.Position;
        float height = Random.Range(MinDeviationFactor, MaxDeviationFactor);
        float length = Vector3.Distance(from, dest);
        Vector3 top = from + Vector3.Up * (length * height);
        float duration = length * (1 + height) / Random.Range(MinSpeed, MaxSpeed);

        bool isLinked = false;
        for (t = duration; ; t -= Time.Delta)
        {
            if (t <= LinkTime && !isLinked)
            {
                isLinked = true;
                TakeHold();
            }
            if (t <= ArrivalTime) break;

            float share = 1 - Maths.Clamp01(t / duration), along = pace(share);
            Vector3 place = BezierUtils.GetPoint(from, top, dest, along);
            Vector3 heading = (BezierUtils.GetPoint(from, top, dest, along + LookAhead) - place).Normalized;
            Rotation.Speed = heading * spin(share);
            Transform.Position = place;
            yield return null;
        }
        Transform.Position = dest;
    }

    void TakeHold()
    {
        if (MarkedForDestruction || Beam == null) return;
        Beam.Transform.Parent = BeamConnector.Live ?? Transform;
        Beam.Transform.LocalPosition = BeamConnectorOffset;
        Beam.IsOn = true;
    }

    IEnumerator checkExplosionTrigger(Transform target)
    {
        yield return Wait.Seconds(CheckInterval);
        while (!Grenade.isExplotada && target != null)
        {
            if (ExplosionTriggerRadius > Vector3.DistanceSquared(target.Position, Transform.Position)) Grenade.ExplosionNow();
            yield return Wait.Seconds(CheckInterval);
        }
    }
}
