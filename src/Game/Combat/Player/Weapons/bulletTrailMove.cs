/*
 * Flies a tracer by one of three starts, which all end in Launch of StraightTrail. StarMoving
 * without arguments records the point, normal and object that its ray hits; the other two only
 * turn towards a point and leave objimpact and targetNormal as they are. OnArrival reads those
 * fields, so they have to be set before the flight ends.
 */
namespace Halvex.Game;

/// A tracer: it flies to its point and may leave a hole or an arrow there, or set off an explosion.
public class bulletTrailMove : StraightTrail
{
    const float OpenFlight = 200;

    /// Otherwise it is only switched off at its end, to be used again.
    public bool DestroyAutomatically = true;
    public bool ActiveOnStart;
    public float MaxDistance = OpenFlight;
    public AbstractExplosion? Explosion;

    public bool GenerateBulletHole = true;
    public SceneObject? objimpact;
    public Vector3 targetNormal;

    protected override void OnStarted()
    {
        if (ActiveOnStart && !isActive) StarMoving();
    }

    /// Finds its target with a ray along its own direction.
    public void StarMoving()
    {
        if (Physics.Raycast(Transform.Position, Transform.Forward, out Hit hit, MaxDistance, LayerHit))
        {
            targetpoint = hit.Point;
            targetNormal = hit.Normal;
            objimpact = hit.Object;
        }
        else if (targetpoint == Vector3.Zero)
        {
            // Reached only if the ray misses and no target was set beforehand; a targetpoint of
            // zero counts as not set.
            targetpoint = Transform.Position + Transform.Forward * MaxDistance;
        }
        Launch(targetpoint, Vector3.Distance(Transform.Position, targetpoint) > ShortestVisibleFlight);
    }

    public void StarMoving(Transform target, Vector3 localPosition) => FlyVisiblyTo(target.TransformPoint(localPosition));

    public void StarMovingDirection(Vector3 direction) => FlyVisiblyTo(Transform.Position + direction * OpenFlight);

    void FlyVisiblyTo(Vector3 point)
    {
        Transform.LookAt(point);
        Launch(point, isVisible: true);
    }

    protected override void OnArrival()
    {
        if (GenerateBulletHole && objimpact != null) LeaveHole();
        Explosion.Live?.OnExplode(targetpoint, explodedByPlayer: false);
    }

    protected override void destroy()
    {
        if (DestroyAutomatically) Object.Destroy();
        else Object.IsOn = false;
    }

    void LeaveHole()
    {
        var piece = objimpact!.GetInParent<DestructionSimple>();
        // The piece's share thins out its holes: at 0.25, a draw of 0.6 leaves none. Objects
        // without a DestructionSimple skip the draw.
        if (piece != null && Random.Fx.Value > piece.porcentageVisualizacionImpactos) return;

        var turn = Quaternion.LookRotation(targetNormal) * Quaternion.Euler(0, 0, Random.Fx.Range(-180, 180));
        var hole = BulletHoles.createdbulletHole(objimpact.Tag)?.Copy(targetpoint, turn);
        if (hole == null || piece == null) return;

        hole.Transform.Parent = piece.isTransformParent ? piece.Transform : piece.VincularParticulasOtherTransform.Live;
    }
}
