/*
 * Gives a piece its rigid body and switches it between standing still and tumbling. PreparePhysics
 * sets up the collider and, if asked, a body at creation; ComeLoose, called by Break, makes the
 * piece solid and can free it; Push, called at the end of ApplyDamage, throws it. Destruction,
 * timed by ManualDestruction, stops it again and may let it sink and vanish. SwitchPhysics keeps
 * PhysicsEnabled in step with the body, and IsLoose relies on that to decide whether a push has
 * any effect.
 */
using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

// Intact, a piece is a trigger that stands still; broken, it tumbles for a while, then rests or sinks away.
public partial class DestructionSimple
{
    const float SinkStep = 0.0015f, SinkInterval = 0.05f, SinkSeconds = 15;

    public RigidBody? mybody;
    public Collider? mycollider;
    public float Mass = 1;
    public float Drag;
    public float AngularDrag = 0.05f;
    public bool hasGravity = true;
    public List<Constraints> rigidconstraints = [];
    public bool PhysicsEnabled;
    public bool addRigidbodyOnStart;
    public bool addRigidbodyOnDamaged = true;
    public bool ActivarRigibodyOnStart;
    public bool isTriggerColliderOnStart = true;
    public bool detectCollisionsOnSleep;
    public bool AplicarFuerzaAlosHijos;
    public float multiplierForceApplied = 1;
    public Vector3 AddForceOnDestroyed;
    public Vector3 AddRelativeForceOnDestroyed;
    public bool AddForceRandom;
    public float StopOnTime = 3;
    public bool DestroyOnStop;

    [MemberNotNullWhen(true, nameof(mybody))]
    bool IsLoose => PhysicsEnabled && mybody != null;

    public void ApplyManualTorque(Vector3 DirectionTorque) =>
        mybody.Live?.AddRelativeTorque(DirectionTorque, ForceMode.VelocityChange);

    public void ManualDestruction()
    {
        // With StopOnTime at zero or below, no stop is planned and it is left to tumble.
        if (StopOnTime > 0) Invoke(nameof(Destruction), StopOnTime);
    }

    void PreparePhysics()
    {
        mycollider = mycollider.Live ?? Get<Collider>();
        mycollider?.IsTrigger = isTriggerColliderOnStart;
        // A body that the scene has linked keeps its own settings and state here.
        if (!addRigidbodyOnStart || mybody != null) return;
        TakeBody();
        SwitchPhysics(ActivarRigibodyOnStart);
    }

    void ComeLoose()
    {
        // A trigger would fall through the ground.
        mycollider.Live?.IsTrigger = false;
        if (DesParentar) Transform.Parent = null;
        // With both set, the piece ends up under EmparentarAObj.
        if (EmparentarAObj != null) Transform.Parent = EmparentarAObj;
        if (mybody == null && addRigidbodyOnDamaged) TakeBody();
        if ((addRigidbodyOnDamaged || addRigidbodyOnStart) && !ActivarRigibodyOnStart) SwitchPhysics(true);
    }

    void TakeBody()
    {
        mybody = Get<RigidBody>() ?? Object.Add<RigidBody>();
        mybody.Mass = Mass;
        mybody.Drag = Drag;
        mybody.AngularDrag = AngularDrag;
        mybody.UsesGravity = hasGravity;
        // Adds to the constraints that a body found on the object already has.
        foreach (var constraint in rigidconstraints) mybody.Constraints |= constraint;
    }

    void SwitchPhysics(bool isOn)
    {
        if (mybody == null) return;
        PhysicsEnabled = isOn;
        mybody.IsKinematic = !isOn;
        mybody.DetectsCollisions = isOn || detectCollisionsOnSleep;
        mybody.UsesGravity = isOn && hasGravity;
    }

    void LoosenOtherObject()
    {
        if (AddRigidbodyOtherObject == null) return;
        if (AddRigidbodyOtherObject.Get<RigidBody>() is not { } body)
        {
            // MassOtherObject is for a new body; one that is already there keeps its mass.
            AddRigidbodyOtherObject.Add<RigidBody>().Mass = MassOtherObject;
            return;
        }

        body.IsKinematic = false;
        body.DetectsCollisions = body.UsesGravity = true;
    }

    void Push(Vector3 direction, Vector3 point, ForceMode mode)
    {
        if (!IsLoose) return;
        var force = direction + AddForceOnDestroyed + Transform.Forward + AddRelativeForceOnDestroyed;
        // A function and not a value, so that with AddForceRandom each fragment draws its own
        // direction.
        Vector3 Scattered() => (AddForceRandom ? force + Random.InUnitSphere : force) * multiplierForceApplied;

        mybody.AddForceAt(Scattered(), point, mode);
        if (AddForceRandom) mybody.AddRelativeTorque(Random.InUnitSphere, ForceMode.Force);
        if (!AplicarFuerzaAlosHijos || PrefabDestroyed == null) return;
        foreach (var piece in PrefabDestroyed.GetAllInChildren<RigidBody>()) piece.AddForceAt(Scattered(), point, mode);
    }

    void Destruction()
    {
        if (DestroyOnStop) mybody = mybody.Live ?? Get<RigidBody>();
        MovingGround.KeepAboard(this);
        SwitchPhysics(false);
        if (!DestroyOnStop) return;
        // Steps of 0.0015 every 0.05 seconds sink it by about 0.45 in the 15 seconds before it is
        // destroyed.
        InvokeRepeating(nameof(ActionHiding), 0.1f, SinkInterval);
        Invoke(nameof(Destruction_Step2), SinkSeconds);
    }

    void ActionHiding() => Transform.Translate(Vector3.Down * SinkStep);

    void Destruction_Step2() => Object.Destroy();
}
