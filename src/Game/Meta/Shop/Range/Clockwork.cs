namespace Halvex.Game;

/// Moves a part of a fair's stand to and fro about its place, as a crank would.
public class Clockwork : Component
{
    public Vector3 Throw;
    public float RockDegrees;
    public float Period = 4;

    /// As a share of the period.
    public float Phase;

    Vector3 place;
    Quaternion rest;

    protected override void OnCreated() => (place, rest) = (Transform.LocalPosition, Transform.LocalRotation);

    protected override void OnFrame()
    {
        var (sin, cos) = MathF.SinCos((Time.Now / Period + Phase) * MathF.Tau);
        Transform.LocalPosition = place + Throw * new Vector3(sin, cos, sin);
        Transform.LocalRotation = rest * Quaternion.Euler(0, 0, RockDegrees * cos);
    }
}
