using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// What the player's jeep and the Guard's share: a body on four sprung wheels, and a path of `JeepPosData` nodes.
public abstract class WheeledVehicle : Component
{
    protected const float StiffSprings = 25.5f;

    /// How far above the ground the wheel objects, and so the vehicle's origin, ride.
    const float RideHeight = 0.55f;
    const float LongestTravel = 2;
    const float FeelerAside = 0.25f, FeelerAbove = 0.5f, FeelerLength = 10;
    const float TiltRate = 3;

    public Transform? bodyCar;

    // Front right, front left, rear right, rear left. A wheel springs under its root; its first child steers and spins.
    public Transform? ruedaDD_root, ruedaDI_root, ruedaTD_root, ruedaTI_root;
    public Transform? ruedaDD, ruedaDI, ruedaTD, ruedaTI;
    public LayerMask layerGround = LayerMask.Of(Layers.Scenery, Layers.SeeThrough);
    public float counterRotationStep = 10;

    public SoundSource? myaudiosource;
    public bool isActivo;

    /// None while it has no way to drive.
    protected WaypointPath<JeepPosData>? path;
    protected Vector3 initialbodyCarPos;
    protected Quaternion bodylocalCarRotation = Quaternion.Identity;

    /// Empty unless it has all four.
    protected SprungWheel[] wheels = [];

    float counterRotation;
    float rotationSpeed;

    [MemberNotNullWhen(true, nameof(ruedaDD), nameof(ruedaDI), nameof(ruedaTD), nameof(ruedaTI))]
    protected bool HasWheels => wheels.Length > 0;

    protected float WheelHeight =>
        (ruedaDD!.Position.Y + ruedaDI!.Position.Y + ruedaTD!.Position.Y + ruedaTI!.Position.Y) / wheels.Length;

    /// A wheel's heading as the nodes give it; each call spins it a step further.
    public Quaternion GetRotationWheels(float t, bool isRuedaDelantera, int section)
    {
        JeepPosData from = path!.Nodes[section], to = path.Nodes[section + 1];
        Quaternion Heading(JeepPosData node) => Quaternion.LookRotation(
            Quaternion.Euler(0, isRuedaDelantera ? node.offsetdirFrontWheels : 0, 0) * node.Transform.Forward);

        float spin = (isRuedaDelantera ? from.WheelSpeedForward : from.WheelSpeedBackward) * counterRotation;
        counterRotation += counterRotationStep;
        return Quaternion.MixArc(Heading(from), Heading(to), path.Along(t, section)) * Quaternion.Euler(spin, 0, 0);
    }

    protected override void OnCreated()
    {
        if (bodyCar != null) (initialbodyCarPos, bodylocalCarRotation) = (bodyCar.LocalPosition, bodyCar.LocalRotation);
        if (ruedaDD == null || ruedaDI == null || ruedaTD == null || ruedaTI == null) return;
        wheels =
        [
            new(ruedaDD, ruedaDD_root, side: 1, isFront: true), new(ruedaDI, ruedaDI_root, side: -1, isFront: true),
            new(ruedaTD, ruedaTD_root, side: 1, isFront: false), new(ruedaTI, ruedaTI_root, side: -1, isFront: false),
        ];
    }

    protected void SetFrontWheels(float t, int section)
    {
        foreach (var wheel in wheels)
            if (wheel.IsFront) wheel.Tyre.Rotation = GetRotationWheels(t, isRuedaDelantera: true, section);
    }

    /// Each wheel feels for the ground, and the body rides on all four.
    protected void Spring(float rate)
    {
        float lift = 0;
        foreach (var wheel in wheels)
        {
            Vector3 root = wheel.Root.Position;
            Vector3 start = root + wheel.Root.Right * (wheel.Side * FeelerAside) + Vector3.Up * FeelerAbove;
            bool hasGround = Physics.Raycast(start, Vector3.Down, out Hit ground, FeelerLength, layerGround);
            float wanted = hasGround ? Math.Clamp(ground.Point.Y - root.Y + RideHeight, -LongestTravel, LongestTravel) : 0;
            // What it can drive through does not lift it.
            if (!hasGround || !ground.Collider.IsTrigger) wheel.Offset = Maths.Lerp(wheel.Offset, wanted, rate * Time.Delta);
            wheel.Hub.LocalPosition = wheel.Rest + Vector3.Up * wheel.Offset;
            lift += wheel.Offset / wheels.Length;
        }
        bodyCar?.LocalPosition = initialbodyCarPos + Vector3.Up * lift;
    }

    /// The pitch, in degrees, of the line from one wheel to another, as the vehicle that carries them sees it.
    protected static float Slope(Transform vehicle, Transform from, Transform to) =>
        Quaternion.LookRotation(vehicle.InverseTransformDirection(to.Position - from.Position)).EulerAngles.X;

    protected void TiltBody(Quaternion goal) =>
        bodyCar?.LocalRotation = Quaternion.Mix(bodyCar.LocalRotation, goal, TiltRate * Time.Delta);

    /// Without a direction the front wheels stand straight.
    protected void RollWheels(Vector3 direction, float degrees)
    {
        rotationSpeed = Maths.Repeat(rotationSpeed + degrees, 360);
        var spin = Quaternion.Euler(rotationSpeed, 0, 0);
        foreach (var wheel in wheels)
        {
            if (wheel.IsFront && direction != Vector3.Zero) wheel.Tyre.Rotation = Quaternion.LookRotation(direction) * spin;
            else wheel.Tyre.LocalRotation = spin;
        }
    }

    protected sealed class SprungWheel(Transform hub, Transform? root, int side, bool isFront)
    {
        public readonly Transform Hub = hub, Root = root ?? hub.Parent!;
        public readonly Transform Tyre = hub.Children.Count > 0 ? hub.Children[0] : hub;
        public readonly Vector3 Rest = hub.LocalPosition;
        public readonly int Side = side;
        public readonly bool IsFront = isFront;
        public float Offset;
    }
}
