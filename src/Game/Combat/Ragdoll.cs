namespace Halvex.Game;

/// The eleven bodies and ten joints that make a figure fall: the player's, a soldier's or a civilian's.
public class Ragdoll
{
    /// `Rest` is the middle of the limb's range, seen from the bone it hangs on; knees and elbows have none.
    record Limb(string Bone, string? HangsOn, string? Tip, float Mass, Vector3 Rest = default, float Swing = 0, float Twist = 0);

    const float HingeRange = 130;
    const float Limpness = 1.5f;
    const float UprightFrom = 0.4f, TipSpeed = 2.2f;

    // A third of a person's weight: a bullet has to be seen to knock him over.
    static readonly Limb[] Limbs =
    [
        new("Hips", null, null, 5),
        new("Spine2", "Hips", "Head", 6, new(0, 1, 0.25f), Swing: 30, Twist: 25),
        new("Head", "Spine2", null, 2.5f, new(0, 1, 0.25f), Swing: 30, Twist: 45),
        new("LeftUpLeg", "Hips", "LeftLeg", 3, new(-0.2f, -0.85f, 0.45f), Swing: 50, Twist: 25),
        new("RightUpLeg", "Hips", "RightLeg", 3, new(0.2f, -0.85f, 0.45f), Swing: 50, Twist: 25),
        new("LeftLeg", "LeftUpLeg", "LeftFoot", 2),
        new("RightLeg", "RightUpLeg", "RightFoot", 2),
        new("LeftArm", "Spine2", "LeftForeArm", 1.5f, new(-0.75f, -0.5f, 0.4f), Swing: 85, Twist: 60),
        new("RightArm", "Spine2", "RightForeArm", 1.5f, new(0.75f, -0.5f, 0.4f), Swing: 85, Twist: 60),
        new("LeftForeArm", "LeftArm", "LeftHand", 1.2f),
        new("RightForeArm", "RightArm", "RightHand", 1.2f),
    ];

    readonly Transform figure;
    readonly Dictionary<string, RigidBody> bodies = [];
    readonly List<CharacterJoint> joints = [];

    public RigidBody? Hips => bodies.GetValueOrDefault("Hips");

    /// Gives the figure's bones their bodies; they follow the animator until `Fall`.
    public Ragdoll(Transform figure)
    {
        this.figure = figure;
        foreach (var limb in Limbs)
        {
            if (figure.FindDeep(limb.Bone) is not { } bone) continue;
            var body = bone.Get<RigidBody>() ?? bone.Object.Add<RigidBody>();
            body.IsKinematic = true;
            body.Mass = limb.Mass;
            body.AngularDrag = Limpness;
            bodies[limb.Bone] = body;
        }
    }

    /// Lets a figure fall at once.
    public static Ragdoll Build(Transform figure, Vector3 velocity = default)
    {
        var ragdoll = new Ragdoll(figure);
        ragdoll.Fall(velocity);
        return ragdoll;
    }

    public void Fall(Vector3 velocity = default)
    {
        foreach (var limb in Limbs)
        {
            if (!bodies.TryGetValue(limb.Bone, out var body)) continue;
            if (body.Get<Collider>() is { } collider)
            {
                collider.Enabled = true;
                collider.IsTrigger = false;
            }
            body.IsKinematic = false;
            body.Velocity = velocity + figure.TransformDirection(Throes(limb.Bone) * Random.Range(0.5f, 1.3f));
            if (limb.HangsOn != null && bodies.TryGetValue(limb.HangsOn, out var parent)) Join(limb, body, parent);
        }
    }

    /// Tips over one who has come to rest sitting or kneeling, as if he lived.
    public void LayDown()
    {
        if (Hips == null || !bodies.TryGetValue("Spine2", out var chest)) return;
        var spine = (chest.Transform.Position - Hips.Transform.Position).Normalized;
        if (spine.Y < UprightFrom) return;

        // The way he leans already; straight up, over his back.
        var way = (spine.Flat - chest.Transform.Forward.Flat * 0.2f).Normalized;
        chest.Velocity += way * TipSpeed;
        if (bodies.TryGetValue("Head", out var head)) head.Velocity += way * TipSpeed;
    }

    /// Hands the bones back to the animator.
    public void Stiffen()
    {
        foreach (var joint in joints) joint.Destroy();
        joints.Clear();
        foreach (var body in bodies.Values) body.IsKinematic = true;
    }

    /// Arms fly up and knees give way, or he would tip over like a statue that still holds its gun.
    static Vector3 Throes(string bone) => bone switch
    {
        "LeftForeArm" => new(-3.6f, 3, -1),
        "RightForeArm" => new(3.6f, 3, -1),
        "LeftArm" => new(-1.2f, 1, 0),
        "RightArm" => new(1.2f, 1, 0),
        "LeftUpLeg" or "RightUpLeg" or "LeftLeg" or "RightLeg" => new(0, 0, 0.5f),
        _ => Vector3.Zero,
    };

    void Join(Limb limb, RigidBody body, RigidBody parent)
    {
        var (bone, parentBone) = (body.Transform, parent.Transform);
        var tip = limb.Tip == null ? null : bone.FindDeep(limb.Tip);
        var along = tip == null ? bone.Up : (tip.Position - bone.Position).Normalized;

        var joint = body.Object.Add<CharacterJoint>();
        joint.ConnectedBody = parent;
        joint.Axis = bone.InverseTransformDirection(along);
        joints.Add(joint);

        if (limb.Rest != Vector3.Zero)
        {
            (joint.RestAxis, joint.SwingLimit, joint.TwistLimit) = (limb.Rest, limb.Swing, limb.Twist);
            return;
        }

        // A knee or an elbow bends on in the plane in which it is bent now.
        var upper = (bone.Position - parentBone.Position).Normalized;
        var straightHinge = limb.Bone.EndsWith("Leg") ? Hips!.Transform.Right : -bodies["Spine2"].Transform.Right;
        var hinge = Vector3.Angle(upper, along) > 10 ? Vector3.Cross(upper, along).Normalized : straightHinge;
        joint.HingeAxis = bone.InverseTransformDirection(hinge);
        joint.RestAxis = parentBone.InverseTransformDirection(Quaternion.AngleAxis(HingeRange / 2, hinge) * upper);
        joint.SwingLimit = HingeRange / 2;
    }
}
