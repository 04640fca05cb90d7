namespace Halvex.Game;

/// A node of a jeep's, a boat's or an enemy helicopter's path. Turn it the way the vehicle is to face there.
public class JeepPosData : PathNode
{
    /// Degrees by which the front wheels are turned.
    public float offsetdirFrontWheels;
    public float WheelSpeedForward = 1, WheelSpeedBackward = 1;
    public float HelicopterSpeed = 1;
    public bool HelicopterCanShoot = true;

    public override float Weight => ScaleSpeed;
}
