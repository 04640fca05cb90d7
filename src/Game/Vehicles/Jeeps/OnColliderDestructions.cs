namespace Halvex.Game;

/// Breaks whatever enters its trigger, but for the vehicle that carries it.
public class OnColliderDestructions : ScenerySmasher
{
    /// Real seconds after which it works no more; 0 for ever.
    public float DeactivateOnTime;

    float timeToActivate;

    protected override void OnStarted() => timeToActivate = Time.Real;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!Enabled || (DeactivateOnTime != 0 && Time.Real >= timeToActivate + DeactivateOnTime)) return;
        if (GetInParent<WheeledVehicle>() is { } own && other.Transform.IsChildOf(own.Transform)) return;
        if (other.GetInParent<JeepController>() != null) return;
        Smash(other.Object, other.ClosestPoint(Transform.Position), (other.Transform.Position - Transform.Position).Normalized);
    }
}
