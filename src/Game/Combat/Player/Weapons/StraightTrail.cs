namespace Halvex.Game;

/// The flight that tracers, streaks and arrows share: a straight line, fixed at launch, without any collision test.
public abstract class StraightTrail : Component
{
    /// Over a shorter way a line would only flicker in the muzzle.
    protected const float ShortestVisibleFlight = 3;
    const float LingerTime = 1.5f;
    const float FlyingScale = 0.5f;

    public float speed = 200;
    public LayerMask LayerHit;
    public Particles? myparticles;
    public SceneObject? bulletline;
    public bool IgnoreTimeScale;

    /// It is unseen in the muzzle, and flies at half its size.
    public bool ModifyScaleOnMove;

    /// A line that, once detached, is carried along in the world, at its own size.
    public Transform? linerenderer;
    public bool desparent_linerenderer;

    /// An arrow's model, which stays in what was hit.
    public SceneObject? flechaobj;
    public Vector3 targetpoint;
    public bool isActive;

    protected SceneObject? parentarrow;
    float DistanceBet;
    bool hasLeftMuzzle;
    Vector3? initialScale;

    Transform? DetachedLine => desparent_linerenderer ? linerenderer.Live : null;

    public void StarMoving(Vector3 target)
    {
        Transform.LookAt(target);
        Launch(target, Vector3.Distance(Transform.Position, target) >= ShortestVisibleFlight);
    }

    /// Marks the place where the arrow will stick, so that it moves with the target meanwhile.
    public virtual void UpdateFlechaTarget(Hit myraycast)
    {
        if (myraycast.Collider == null) return;
        parentarrow = new SceneObject("ArrowAnchor");
        parentarrow.Transform.Position = myraycast.Point;
        parentarrow.Transform.Parent = myraycast.Collider.Transform;
    }

    protected void Launch(Vector3 target, bool isVisible)
    {
        CancelInvoke(nameof(destroy));
        targetpoint = target;
        DistanceBet = Vector3.Distance(Transform.Position, target);
        hasLeftMuzzle = false;
        isActive = true;
        DetachLine();
        Resize(0);
        bulletline?.IsOn = isVisible;
        if (isVisible) myparticles?.Play();
    }

    protected override void OnFrame()
    {
        if (!isActive || MissionPause.IsOn) return;

        // The first frame shows the trail at the muzzle.
        float step = hasLeftMuzzle ? MathF.Min(speed * CombatClock.Delta(IgnoreTimeScale), DistanceBet) : 0;
        if (hasLeftMuzzle) Resize(FlyingScale);
        hasLeftMuzzle = true;
        Transform.Translate(Transform.Forward * step);
        DetachedLine?.Position = Transform.Position;
        DistanceBet -= step;
        if (DistanceBet > 0) return;

        isActive = false;
        myparticles?.Stop();
        LeaveArrow();
        OnArrival();
        bulletline?.IsOn = false;
        Invoke(nameof(destroy), bulletline == null ? 0 : LingerTime);
    }

    protected override void OnDisabled() => DetachedLine?.Object.IsOn = false;

    protected override void OnDestroyed() => DetachedLine?.Object.Destroy();

    protected virtual void OnArrival() { }

    protected virtual void destroy() => Object.IsOn = false;

    void Resize(float share)
    {
        if (!ModifyScaleOnMove) return;
        initialScale ??= Transform.LocalScale;
        Transform.LocalScale = initialScale.Value * share;
    }

    void DetachLine()
    {
        if (DetachedLine is not { } line) return;
        line.Parent = null;
        line.SetPose(Transform.Position, Transform.Rotation);
        line.Object.IsOn = true;
    }

    void LeaveArrow()
    {
        if (flechaobj == null || parentarrow == null) return;
        flechaobj.Transform.Parent = parentarrow.Transform;
        flechaobj.Transform.LocalPosition = Vector3.Zero;
        flechaobj.Transform.Rotate(Random.Fx.InUnitSphere * 5);
    }
}
