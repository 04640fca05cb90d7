using System.Runtime.InteropServices;

namespace Halvex.Art;

/// Everything that a clip says about a person at one moment. It holds nothing but floats, so it blends as a row of numbers.
/// Turns are pitch, yaw and roll in degrees. The weapon and free hands are in the chest's space, all else in the person's.
[StructLayout(LayoutKind.Sequential)]
public struct Pose
{
    public Vector3 Hip;
    public Vector3 Pelvis;
    public Vector3 Chest;
    public Vector3 Head;
    public Vector3 Gun;
    public Vector3 GunTurn;

    /// How far the weapon is shouldered, as the game sees it.
    public float Aim;

    /// Takes the weapon off the shoulder for the eye alone, as in a reload.
    public float Busy;

    public float Lateral;
    public float Hit;

    /// Metres that the left hand has pulled the fore grip back.
    public float Pump;

    /// The share of a leap's way that lies behind him; the game moves him by it.
    public float Leap;

    /// Where the clip means the game to have moved the person, in x and z. Planted feet stay behind by that much.
    public Vector2 Root;

    public LimbPose Left;
    public LimbPose Right;

    /// What a clip leaves unsaid.
    public static Pose Rest => new()
    {
        Hip = new Vector3(0, 0.94f, 0),
        Gun = new Vector3(0.1f, -0.04f, 0.28f),
        Left = LimbPose.Rest(-1),
        Right = LimbPose.Rest(1),
    };

    public readonly float Shouldered => Maths.Clamp01(Aim) * (1 - Maths.Clamp01(Busy));

    public static Span<float> Values(ref Pose pose) => MemoryMarshal.Cast<Pose, float>(new Span<Pose>(ref pose));
}
