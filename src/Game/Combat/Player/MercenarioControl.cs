/*
 * Moves the body towards actualtarget every frame, while outside calls change that target, the
 * speed and the pose. An advance looks up a neighbour of ActualSpawnPlayer, SprintTo makes it the
 * target, and TakeOverPoint later makes it the ActualSpawnPlayer from which the next advance
 * starts. A repeating ray keeps posY, the ground height that the movement follows. The methods for
 * firing, aiming and reloading only touch the animator, the aim and the muzzle flash, so they can
 * overlap a run.
 */
namespace Halvex.Game;

/// A scripted extra who runs from point to point, slides into cover and fires for show. Scene and animation events
/// drive him; he hurts nobody.
public class MercenarioControl : Component
{
    const float SprintSpeed = 6;

    // Squared distances on the ground.
    const float LongFrontRun = 50;
    const float LongSideRun = 25;
    const float SlideFrom = 25;
    const float SlideUntil = 0.2f;
    const float Arrived = 0.05f;

    public AimIK? aimIK;
    public Transform? targetLooking;
    public SpawnPlayerValues? ActualSpawnPlayer;
    public List<Transform> waypoints = [];
    public float multiplier_speed_transform = 1;
    public float rapidezYaxis = 1;
    public LayerMask onlyRaycast = Layers.Solid;
    public SceneObject? weapon_object_primaria, weapon_object_secundaria;
    public SceneObject? muzzleflash;

    public float actualspeed;
    public bool iscover;
    public bool admite_sliding;
    public bool is_sliding;

    /// Notes for the level's author; nothing reads them.
    public int coverID;
    public bool isInverseLooking;

    Animator anim;
    Transform actualtarget;
    float posY;

    protected override void OnStarted()
    {
        anim = Get<Animator>()!;
        // With himself as target the distance is 0, so he stays put until a run or waypoint
        // replaces it.
        actualtarget = Transform;
        // Detached, so that the point he looks at does not move along with him.
        targetLooking?.Parent = null;
        aimIK?.Target = targetLooking;
        aimIK?.Enabled = false;
        foreach (var weapon in (ReadOnlySpan<SceneObject?>)[weapon_object_primaria, weapon_object_secundaria])
            weapon?.Transform.SetParent(Transform.FindDeep("Weapon"), keepWorldPose: false);

        // Bullets pass him, and so must his own search for the ground.
        foreach (var shape in GetAllInChildren<Collider>()) shape.Enabled = false;
        // Called once directly so that posY is known before the timer's first turn.
        rayYaxis();
        InvokeRepeating(nameof(rayYaxis), 0.1f, 0.1f);
        Invoke(nameof(paso1), 1);
    }

    protected override void OnFrame()
    {
        Vector3 goal = actualtarget.Position.WithY(posY);
        float left = (goal - Transform.Position).Flat.LengthSquared();
        // The distance is squared: the slide starts within 5 units of the goal, but not in the
        // last 0.45 or so. is_sliding keeps the trigger from being set again each frame.
        if (admite_sliding && !is_sliding && left is > SlideUntil and < SlideFrom)
        {
            is_sliding = true;
            anim.SetTrigger("slide");
        }
        // Checked before MoveTo, so that on arrival he already stops in this frame and begins
        // turning to the pose of his cover.
        if (left < Arrived)
        {
            actualspeed = 0;
            is_sliding = admite_sliding = false;
        }

        MoveTo(goal);
        Animate();
    }

    public void avanzaPosicion()
    {
        if (ActualSpawnPlayer?.nextSpawnPlayerFront == null) return;
        anim.SetTrigger("salta_obstaculo");
        Invoke(nameof(avanzaPosicion2), 0.43f);
    }

    public void avanzaPosicionLeft() => SprintTo(ActualSpawnPlayer?.nextSpawnPlayerLeft, LongSideRun, takesOverAfter: 1);

    public void avanzaPosicionRight() => SprintTo(ActualSpawnPlayer?.nextSpawnPlayerRight, LongSideRun, takesOverAfter: 0.5f);

    public void paso3()
    {
        anim.SetTrigger("salta_obstaculo");
        Invoke(nameof(paso4), 1.5f);
    }

    public void disparar()
    {
        activa_muzzleflash();
        CancelInvoke(nameof(end_disparar));
        anim.SetBool("shooting_up", true);
        Aim(true);
    }

    public void end_disparar()
    {
        anim.SetBool("shooting_up", false);
        end_levantarse();
    }

    public void levantarse()
    {
        anim.SetBool("levantado", true);
        aimIK?.Enabled = true;
    }

    public void end_levantarse()
    {
        anim.SetBool("levantado", false);
        Aim(false);
    }

    public void accion_recarga()
    {
        anim.SetTrigger("recarga");
        Aim(false);
    }

    public void OrientarAlDisparar(Vector3 anguloTarget) => targetLooking?.Position = anguloTarget;

    public void getWeapon(bool isPrimary)
    {
        weapon_object_primaria?.IsOn = isPrimary;
        weapon_object_secundaria?.IsOn = !isPrimary;
    }

    public void activa_muzzleflash()
    {
        // A flash that is still lit is left to its own timer, so rapid calls do not prolong it.
        if (muzzleflash is not { IsOn: false }) return;
        muzzleflash.IsOn = true;
        Invoke(nameof(cancel_muzzleflash), 0.2f);
    }

    void cancel_muzzleflash() => muzzleflash!.IsOn = false;

    void paso1()
    {
        anim.SetBool("correr", true);
        actualspeed = 3;
        Invoke(nameof(disparar), 2);
    }

    void paso4()
    {
        // A trigger not yet consumed would make him jump once more.
        anim.ResetTrigger("salta_obstaculo");
        actualspeed = 1.5f;
        // The list must hold at least three waypoints by now. ActualSpawnPlayer stays as it was,
        // so a later advance still starts from the last cover.
        actualtarget = waypoints[2];
    }

    void avanzaPosicion2() => SprintTo(ActualSpawnPlayer!.nextSpawnPlayerFront, LongFrontRun, takesOverAfter: 0);

    void SprintTo(SpawnPlayerValues? point, float longRun, float takesOverAfter)
    {
        if (point == null) return;

        // Measured between the two points, not from where he stands. Points 6 apart give 36, which
        // allows a slide on a side run (over 25) but not on a front run (over 50).
        admite_sliding = Vector3.DistanceSquared(ActualSpawnPlayer!.Transform.Position, point.Transform.Position) > longRun;
        actualspeed = SprintSpeed;
        actualtarget = point.Transform;
        Invoke(nameof(TakeOverPoint), takesOverAfter);
    }

    /// <summary>
    /// Reads the target as it is when the delay ends; if that is by then a plain waypoint, the old
    /// point is kept.
    /// </summary>
    void TakeOverPoint() => ActualSpawnPlayer = actualtarget.Get<SpawnPlayerValues>() ?? ActualSpawnPlayer;

    void Aim(bool isAiming)
    {
        aimIK?.Enabled = isAiming;
        anim.SetFloat("Aim Forward", isAiming ? 1 : 0);
    }

    void rayYaxis()
    {
        bool hasGround = Physics.Raycast(Transform.Position + Vector3.Up, Vector3.Down, out Hit ground, 100, onlyRaycast);
        // The ray starts 1 above him, so a hit within 0.15 of its start is taken for something at
        // body height and ignored. Then, as on a miss, the last height stays valid.
        if (hasGround && ground.Distance > 0.15f) posY = ground.Point.Y;
    }

    void MoveTo(Vector3 goal)
    {
        Vector3 position = Vector3.MoveTowards(Transform.Position, goal, Time.Delta * actualspeed * multiplier_speed_transform);
        // Height closes only a share of its gap per frame, which smooths steps in the ground. This
        // goes on at speed 0 too.
        Transform.Position = position.WithY(Maths.Lerp(position.Y, posY, rapidezYaxis * Time.Delta));

        // On the move he faces his goal and turns faster the faster he runs, at a rate of 12 in a
        // sprint; standing, he takes the rotation of his cover.
        if (actualspeed > 0)
            Turn(Quaternion.LookRotation((goal - position).Flat), 2 * actualspeed);
        else if (ActualSpawnPlayer != null)
            Turn(ActualSpawnPlayer.Transform.Rotation, 5);
    }

    void Turn(Quaternion goal, float rate) => Transform.Rotation = Quaternion.Mix(Transform.Rotation, goal, rate * Time.Delta);

    void Animate()
    {
        var state = anim.CurrentState(0);
        iscover = state.Is("Base Layer.idle");
        // The sprint begins as the animation of leaving cover ends; if he is already at his goal,
        // the next frame sets the speed back to 0.
        if (state.Is("Base Layer.emerging_right") && state.Progress >= 0.99f) actualspeed = SprintSpeed;

        anim.SetFloat("speed", actualspeed);
        anim.SetFloat("idleID", ActualSpawnPlayer?.TypeIdleId ?? 0);
        anim.SetFloat("LookRight", ActualSpawnPlayer is { isCoverRight: true } ? 1 : 0);
    }
}
