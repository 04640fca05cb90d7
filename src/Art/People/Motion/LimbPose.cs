using System.Runtime.InteropServices;

namespace Halvex.Art;

/// The arm and the leg of one side.
[StructLayout(LayoutKind.Sequential)]
public struct LimbPose
{
    public Vector3 Hand;
    public Vector3 HandTurn;

    /// How far the hand has left its grip for `Hand`, for the magazine, the bolt, or `Support`.
    public float Free, OnMagazine, OnBolt, OnSupport;

    public Vector3 Support;

    /// Degrees outwards for elbow and knee, upwards for the shoulder.
    public float Elbow, Knee, Shrug;

    /// The sole beneath the ankle.
    public Vector3 Foot;

    public float FootYaw, FootPitch;

    /// 1 while the foot stands, less in the air.
    public float Down;

    public static LimbPose Rest(int side) => new()
    {
        Hand = new Vector3(0.26f * side, -0.36f, 0.08f),
        Elbow = 32,
        Foot = new Vector3(0.12f * side, 0, 0),
        Down = 1,
    };
}
