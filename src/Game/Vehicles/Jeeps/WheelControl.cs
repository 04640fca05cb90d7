namespace Halvex.Game;

/// Makes a wheel that is seen steer, spin and spring with the one that carries the vehicle.
public class WheelControl : Component
{
    /// Degrees a second for each turn a minute.
    const float Spin = 10;

    public Wheel rueda;
    public float RotationValue;

    public bool hasSkids;
    public Particles? slipemision;

    /// Metres a second of sideways sliding from which it skids.
    public float gradoskids = 2;

    protected override void OnFrame()
    {
        Transform.SetPose(rueda.Hub, rueda.Transform.Rotation * Quaternion.Euler(RotationValue, rueda.SteerAngle, 0));
        RotationValue += Spin * rueda.Rpm * Time.Delta;
        if (!hasSkids || slipemision == null) return;

        bool isSkidding = rueda.IsGrounded && MathF.Abs(rueda.SidewaysSlip) > gradoskids;
        if (isSkidding && !slipemision.IsPlaying) slipemision.Play();
        else if (!isSkidding) slipemision.Stop();
    }
}
