/*
 * Takes hits for a soldier or a drone and keeps count of what each part can still bear. A root
 * collects its pieces in FindChildren. Each part then loses strength through ApplyDamage until
 * DestroyShield drops or shrinks it and starts a timer that leads to RestoreShield. A piece also
 * reports to its root: the carrier loses the shield when root and pieces are down together, or
 * when a root with DestroyChildren falls. OnStarted must have stored the parent and the neutral
 * pose before anything is restored, as the ways back rely on them.
 */
namespace Halvex.Game;

/// A shield in front of its carrier, or one of its pieces. Worn down, it falls off or shrinks away, and later grows back.
public class DestructibleShield : Component
{
    const float TiltAngle = 5;
    const float PushImpulse = 3;
    const float ToppleSpeed = 3;
    const float HideInterval = 1;

    static readonly Vector3 ShrunkScale = new(0.05f);

    public Action? OnDestroyCallback;
    public Action? OnHitCallback;
    public Action<float, Vector3, Vector3>? OnDamageCallback;

    /// What a bullet loses on its way through.
    public float Thickness;

    /// How much it can take.
    public float Damage;
    /// <summary>
    /// Seconds from its destruction until RestoreShield is called.
    /// </summary>
    public float AutoRestoreTime;
    public bool CanBeDestroyed = true;
    public bool AbsorbExplosionDamage = true;

    /// A fallen root takes its intact pieces with it.
    public bool DestroyChildren;

    /// Above 0, it starts shrunk and builds itself up after this many seconds.
    public float StartShowOn;
    /// <summary>
    /// It shrinks while its carrier fires and grows again afterwards.
    /// </summary>
    public bool HideOnShot;

    /// With a body it falls when destroyed; without one it shrinks.
    public RigidBody? myrigidbody;
    public Collider? col;

    public bool IsPiece;
    public DestructibleShield? Parent;
    public DestructibleShield[]? Children;
    public EnemyController? myenemycontrol;
    public dronController? mydroncontroller;

    public float damageLeft;
    public bool destroyed;

    Transform? tr_parent;
    Vector3 neutralScale;
    bool isHideOnShot;
    float lasttimeHide;

    public float DamageLeft => damageLeft;
    public bool Destroyed => destroyed;
    public Quaternion NeutralRotation { get; set; }
    public Vector3 NeutralPosition { get; set; }

    DestructibleShield[] Pieces => Children ?? [];

    protected override void OnCreated() => FindChildren();

    protected override void OnStarted()
    {
        col ??= Get<Collider>();
        // FindChildren has run by now, so a piece that hung directly under its root stores the
        // root's parent here. The neutral pose is local to this parent, so Reattach has to come
        // before any move back to it.
        tr_parent = Transform.Parent;
        (NeutralPosition, NeutralRotation, neutralScale) =
            (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        damageLeft = Damage;
        myrigidbody?.IsKinematic = true;
        if (StartShowOn <= 0) return;
        Transform.LocalScale = ShrunkScale;
        StartRoutine(restoreShield(StartShowOn));
    }

    protected override void OnFrame()
    {
        if (!HideOnShot || destroyed || IsCarrierFiring() is not { } isFiring) return;
        lasttimeHide += Time.Delta;
        // At least a second passes between two switches, so short bursts do not make it flicker.
        // If firing starts 0.4 seconds after the last switch, it shrinks only once the count
        // exceeds 1.
        if (lasttimeHide <= HideInterval || isFiring == isHideOnShot) return;
        lasttimeHide = 0;
        isHideOnShot = isFiring;
        // Growing back ends in Mend, which also refills damageLeft.
        StartRoutine(isHideOnShot ? ScaleTo(ShrunkScale, 0.5f) : restoreScale(0.5f));
    }

    /// No answer without a living carrier.
    bool? IsCarrierFiring()
    {
        if (myenemycontrol != null) return myenemycontrol.isDead ? null : myenemycontrol.isShooting;
        return mydroncontroller.Live is { isDamaged: false } drone ? drone.isFiring : null;
    }

    /// Pieces hang beside their root, so that they stay when it falls.
    public void FindChildren()
    {
        if (IsPiece || Parent != null) return;
        // A list that is already set is kept, so calling this again is harmless. Pieces that are
        // switched off are found too.
        Children ??= [.. GetAllInChildren<DestructibleShield>(includeOff: true).Where(piece => piece != this)];
        foreach (var piece in Children)
        {
            (piece.Parent, piece.IsPiece) = (this, true);
            if (piece.Transform.Parent == Transform) piece.Transform.Parent = Transform.Parent;
        }
    }

    public void SetController(EnemyController soldier)
    {
        myenemycontrol = soldier;
        foreach (var piece in Pieces) piece.SetController(soldier);
    }

    public void SetController(dronController drone)
    {
        mydroncontroller = drone;
        foreach (var piece in Pieces) piece.SetController(drone);
    }

    /// Switches it with all its pieces, wherever they hang or lie.
    public void Show(bool isShown)
    {
        // The pieces must be known before they can be switched, even if OnCreated has not run yet.
        FindChildren();
        Object.IsOn = isShown;
        foreach (var piece in Pieces) piece.Show(isShown);
    }

    /// Whole and in its place at once, for a carrier who comes back as a new one.
    public void Renew()
    {
        // A pending timer or movement would otherwise go on working against the renewed state.
        StopAllRoutines();
        Object.IsOn = true;
        Reattach();
        Transform.SetLocal(NeutralPosition, NeutralRotation);
        Mend();
        foreach (var piece in Pieces) piece.Renew();
    }

    public bool IsPartOfTheShield(SceneObject part) => part == Object || Pieces.Any(piece => piece.Object == part);

    public void ApplyDamage(float damageToApply, Vector3 puntoImpacto, Vector3 directionFuerza)
    {
        if (destroyed) return;
        if (CanBeDestroyed)
        {
            // With a Damage of 100, a first hit of 60 leaves 40 and only tilts it. A second gives
            // -20, and DestroyShield sets that to 0.
            damageLeft -= damageToApply;
            if (damageLeft <= 0) DestroyShield(puntoImpacto, directionFuerza);
            else StartRoutine(Tilt(puntoImpacto));
        }
        // Reached by the hit that destroys it as well, and by hits on a shield that cannot be
        // destroyed.
        OnHitCallback?.Invoke();
        OnDamageCallback?.Invoke(Damage, puntoImpacto, directionFuerza);
    }

    public void DestroyShield(Vector3 puntoImpacto, Vector3 directionFuerza)
    {
        // Ends a tilt or a return under way, which would pull the falling part back. The restore
        // timer must therefore start after this.
        StopAllRoutines();
        damageLeft = 0;
        destroyed = true;
        StartRoutine(autoRestoreCoroutine());
        // The root is told before this piece starts to shrink or fall: if the whole shield is
        // down, UnattachShield stops the routines of each piece, including the timer just started
        // here.
        if (IsPiece) Parent.Live?.ChildDestroyed();
        else if (DestroyChildren || isDestroyed()) destroyShield();

        if (myrigidbody == null)
        {
            StartRoutine(ScaleTo(ShrunkScale, 0.2f));
            return;
        }
        // The body has to stop being kinematic first, or the pushes below would not move it.
        Drop();
        var outwards = (puntoImpacto - Transform.Position).Normalized;
        myrigidbody.AddForceAt((outwards + directionFuerza) * PushImpulse, puntoImpacto, ForceMode.Impulse);
        myrigidbody.AddTorque(Vector3.Up * 5, ForceMode.Impulse);
    }

    /// Drops it with all its pieces, and nothing brings it back by itself.
    public void UnattachShield()
    {
        StopAllRoutines();
        damageLeft = 0;
        destroyed = true;
        foreach (var piece in Pieces) piece.UnattachShield();
        if (myrigidbody == null) Transform.LocalScale = ShrunkScale;
        else Drop();
    }

    public void RestoreShield(float delay)
    {
        // A part with a body has to be hung back and moved into place; one without never left it
        // and only needs its scale.
        if (destroyed) StartRoutine(myrigidbody != null ? restoreShield(delay) : restoreScale(delay));
        for (int i = 0; i < Pieces.Length; i++)
        {
            // The root's schedule replaces the piece's own timer. With a delay of 0 the pieces
            // follow after 1.1, 1.2 and 1.3 seconds and so on, when a root with a body has
            // finished its move of one second.
            Pieces[i].StopAllRoutines();
            Pieces[i].RestoreShield(delay + 1 + 0.1f * (i + 1));
        }
    }

    /// <summary>
    /// All holds for an empty list, so a root without pieces is down as soon as it is destroyed
    /// itself.
    /// </summary>
    bool isDestroyed() => destroyed && Pieces.All(piece => piece.destroyed);

    void ChildDestroyed()
    {
        // Losing pieces while the root still stands changes nothing for the carrier.
        if (!isDestroyed()) return;
        destroyShield();
        // UnattachShield has left the pieces without timers, so only the root can bring them back.
        StartRoutine(autoRestoreCoroutine());
    }

    /// The whole shield is down, and its carrier staggers.
    void destroyShield()
    {
        foreach (var piece in Pieces) piece.UnattachShield();
        myenemycontrol.Live?.anim.SetTrigger("HitTrigger1");
        myenemycontrol.Live?.anim.SetBool("HasShield", false);
        OnDestroyCallback?.Invoke();
    }

    void Drop()
    {
        col?.IsTrigger = false;
        (myrigidbody!.IsKinematic, myrigidbody.DetectsCollisions, myrigidbody.UsesGravity) = (false, true, true);
        myrigidbody.Constraints = Constraints.None;
        Transform.Parent = null;

        // A flat pane that is let go upright would land on its edge and stay there.
        myrigidbody.AngularVelocity = Transform.Right * ToppleSpeed;
    }

    IEnumerator autoRestoreCoroutine()
    {
        yield return Wait.Seconds(AutoRestoreTime);
        RestoreShield(0);
    }

    IEnumerator Tilt(Vector3 point)
    {
        // Turning about this axis leans the forward direction towards the point of impact. A hit
        // straight along that direction gives no axis, and so no tilt. Tilts of quick hits add up
        // until MoveToNeutral ends them.
        var axis = Vector3.Cross(Transform.Forward, point - Transform.Position).Normalized;
        if (axis != Vector3.Zero) Transform.Rotation = Quaternion.AngleAxis(TiltAngle, axis) * Transform.Rotation;
        yield return Wait.Seconds(0.1f);
        yield return MoveToNeutral(0.1f, 0.2f);
    }

    IEnumerator restoreScale(float delay)
    {
        yield return Wait.Seconds(delay);
        yield return ScaleTo(neutralScale, 0.1f);
        Mend();
    }

    /// <summary>
    /// A destroyed part stays marked as such until Mend, so it ignores hits while it returns.
    /// </summary>
    IEnumerator restoreShield(float delay)
    {
        yield return Wait.Seconds(delay);
        Reattach();
        yield return MoveToNeutral(1, 0.1f);
        Mend();
    }

    void Reattach()
    {
        myrigidbody?.IsKinematic = true;
        Transform.Parent = tr_parent;
        Transform.LocalScale = neutralScale;
    }

    void Mend()
    {
        destroyed = false;
        damageLeft = Damage;
        // The carrier's animation follows the root alone; a piece that returns does not give him
        // his shield back.
        if (!IsPiece) myenemycontrol.Live?.anim.SetBool("HasShield", true);
    }

    IEnumerator ScaleTo(Vector3 scale, float time)
    {
        for (; time > 0; time -= Time.Delta)
        {
            Transform.LocalScale = Vector3.Mix(Transform.LocalScale, scale, PerFrame.Share(0.2f));
            yield return null;
        }
        Transform.LocalScale = scale;
    }

    /// <summary>
    /// Each frame covers a share of what is left: at 0.1, 0.9 of the way remains after one frame
    /// and 0.81 after two. That alone never arrives, so the exact pose is set once the time is up.
    /// </summary>
    IEnumerator MoveToNeutral(float time, float sharePerFrame)
    {
        for (; time > 0; time -= Time.Delta)
        {
            float share = PerFrame.Share(sharePerFrame);
            Transform.LocalPosition = Vector3.Mix(Transform.LocalPosition, NeutralPosition, share);
            Transform.LocalRotation = Quaternion.MixArc(Transform.LocalRotation, NeutralRotation, share);
            yield return null;
        }
        Transform.SetLocal(NeutralPosition, NeutralRotation);
    }
}
