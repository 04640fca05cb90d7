/*
 * Drives a figure through a loop of waiting in cover, firing bursts and running to the next cover.
 * From makes him out of a character; StartIAPlayer then arms him and schedules the first burst,
 * while StartIAPlayer_Driver only sets a pose and leaves AimTr null, so OnFrame does nothing for a
 * driver. A non-null run means that he is between covers: ChangeCover sets it, OnFrame advances it
 * through Run, and Arrive clears it. shooting and end_shooting schedule each other by Invoke until
 * ActivarMuerte cancels the cycle and hands the body to the ragdoll.
 */
namespace Halvex.Game;

/// The team-mate of a support mission. He runs from cover to cover and fires for show; the enemy aims at him, he flinches for
/// the player and falls with him. As a driver he only sits at the wheel.
public class PlayerIAApoyo : Component
{
    const float DeathImpulse = 35;
    const float TopSpeed = 9.3f;
    const float LookAhead = 0.01f;
    const float MarkerStanding = 2.3f, MarkerKneeling = 1.5f;
    const float FirstBurst = 5, RetryTime = 2;
    /// <summary>
    /// A burst of 2 s fires about six times: at 1.15 s, then each 0.15 s up to 1.9 s. FlashTime is
    /// shorter than ShotInterval, so the muzzle goes dark between shots.
    /// </summary>
    const float RiseTime = 1.15f, ShotInterval = 0.15f, FlashTime = 0.1f;
    const float FriendOutline = 0.3f, FillLight = 0.6f;
    /// <summary>
    /// ResetCoverBooleans clears these before he leaves or changes a cover; a pose missing here
    /// would stay on during the run.
    /// </summary>
    static readonly string[] CoverPoses = ["IsLoR", "IsLoL", "IsHiR", "IsHiL", "IsAimTop", "IsAim", "IsStopRU", "IsStopLU"];

    public Animator anim;
    public AimIK? aimIK;
    public SceneController myscenecontroller;

    /// Where he stands, or the point that he has left.
    public SpawnPlayerValues myspawnplayer;
    public bool hasbazooka, hasfrancotirador;
    public bool CanShoot = true;
    public bool isDead;

    SceneObject? protectobj;
    Transform? AimTr;
    EnemyWeapon? gun;
    EnemyController? target;
    BodyMove? run;

    public bool IsChangingCover => run != null;

    SceneController? Mission => myscenecontroller.Live;

    /// Makes one out of a playable character.
    public static PlayerIAApoyo? From(SceneObject? character)
    {
        // Works on a copy, so the character passed in keeps its PlayerControl. Null in, null out.
        if (character?.Copy() is not { } figure) return null;
        figure.Get<PlayerControl>()?.Destroy();
        figure.Get<HandIK>()?.Destroy();
        figure.Tag = "";
        return figure.Add<PlayerIAApoyo>();
    }

    /// Puts a courier at the controls of a vehicle; none without the seat or the character.
    public static PlayerIAApoyo? SeatDriver(string character, Transform? seat)
    {
        // The seat is tested first, so no copy is made when there is nowhere to put it.
        if (seat == null || From(Resources.Load<SceneObject>(character)) is not { } driver) return null;
        driver.Transform.Parent = seat;
        driver.Transform.SetPose(seat.Position, seat.Rotation);
        driver.StartIAPlayer_Driver();
        return driver;
    }

    /// <summary>
    /// Needs an aimIK. Run it once per figure, since each call spawns another weapon, marker and
    /// aim object.
    /// </summary>
    public void StartIAPlayer()
    {
        myscenecontroller ??= SceneController.instance;
        // The weapon comes before the loop so that its renderers get the outline too; the marker
        // is spawned after it and keeps its own look.
        createweaponmodels();
        foreach (var part in GetAllInChildren<MeshRenderer>())
            (part.Material.Outline, part.Material.FillLight) = (Palette.Green.WithAlpha(FriendOutline), FillLight);

        protectobj = Resources.Spawn("KorvanePrefabs/CanvasProtect", Transform);
        AimTr = aimIK!.Target = new SceneObject("TeamMateAim").Transform;
        aimIK.Enabled = false;
        if (myspawnplayer != null) SetSpawnPoint(myspawnplayer);
        Invoke(nameof(shooting), FirstBurst);
    }

    public void StartIAPlayer_Driver()
    {
        myscenecontroller ??= SceneController.instance;
        anim.SetBool("IsDriving", true);
    }

    /// <summary>
    /// Places him at once and drops a run in progress. Unlike Arrive, it does not call the point's
    /// own Arrive.
    /// </summary>
    public void SetSpawnPoint(SpawnPlayerValues point)
    {
        run = null;
        myspawnplayer = point;
        Transform.SetPose(point.Transform.Position, point.Transform.Rotation);
        // Ten units straight out from the cover, where he aims until a target is found.
        AimTr?.Position = point.Transform.TransformPoint(new Vector3(0, MarkerKneeling, 10));
        ResetCoverBooleans();
        Settle();
    }

    public void ChangeCover()
    {
        if (isDead) return;
        // Sent on before he has arrived, he skips nothing of the next point's scripts.
        if (run != null) Arrive();
        // Tested after Arrive, which has moved myspawnplayer on to the point just reached.
        if (myspawnplayer?.nextSpawnPlayerFront == null) return;

        myspawnplayer.Leave(Object);
        run = BodyMove.Front(myspawnplayer, Transform.Position);
        protectobj?.Transform.LocalPosition = Vector3.Up * MarkerStanding;
        ResetCoverBooleans();
        anim.SetTrigger("RunOutTrigger");
        // Comes after run is set, so that end_shooting leaves the marker at standing height. The
        // next burst is then 3 to 9 s away.
        end_shooting();
    }

    public void ResetCoverBooleans()
    {
        foreach (string pose in CoverPoses) anim.SetBool(pose, false);
    }

    public void ActivarMuerte(Vector3 fuerza, Transform? objetoToApplyForce, Vector3 punto)
    {
        if (isDead) return;

        isDead = true;
        // This drops a pending hide_flash as well, so the flash has to be put out directly.
        CancelInvoke();
        hide_flash();
        protectobj?.IsOn = false;
        anim.Enabled = false;
        aimIK?.Enabled = false;
        Object.SetLayerDeep(Layers.DeadPlayer);
        // The body's colliders become solid for the ragdoll, while one on the gun's own object is
        // switched off.
        foreach (var shape in GetAllInChildren<Collider>())
            (shape.Enabled, shape.IsTrigger) = (shape.Object != gun?.Object, false);
        Ragdoll.Build(Transform);
        // Without a live body part that has a RigidBody he collapses with no push.
        objetoToApplyForce.Live?.Get<RigidBody>()?.AddForceAt(DeathImpulse * fuerza, punto, ForceMode.Impulse);
    }

    protected override void OnCreated() => (anim, aimIK) = (anim ?? Get<Animator>()!, aimIK ?? Get<AimIK>());

    /// <summary>
    /// The aim object is not parented to him and would outlive him.
    /// </summary>
    protected override void OnDestroyed() => AimTr.Live?.Object.Destroy();

    protected override void OnFrame()
    {
        if (isDead || AimTr == null || Mission is not { isPaused: false }) return;

        if (run != null) Run();
        else if (myspawnplayer != null) Turn(myspawnplayer.Transform.Rotation, 12.5f);

        // Only a dead target is replaced here. When FindTarget gives null, the aim point rests
        // where it was.
        if (target.Live is { isDead: true }) target = FindTarget();
        // Closes a share of the gap each frame: at 60 frames per second 10/60, about a sixth.
        if (target != null) AimTr.Position = Vector3.Mix(AimTr.Position, target.Head.Position, 10 * Time.Delta);
        aimIK!.Weight = anim.GetFloat("IsAimIK");
        aimIK.Enabled = aimIK.Weight > 0.1f;
    }

    void createweaponmodels()
    {
        // hasfrancotirador wins when both flags are set.
        string model = hasfrancotirador ? "DH_AWM_game" : hasbazooka ? "DH_RPG_game" : "AK47_game";
        gun = Resources.Spawn<EnemyWeapon>("KorvanePrefabs/weapons/" + model, Transform.FindDeep("Weapon"));
    }

    void Run()
    {
        var to = run!.To;
        run.Advance(Time.Delta);
        // The path point may run ahead of him, as his own step is capped: 0.155 units at 60 frames
        // per second.
        Transform.Position = Vector3.MoveTowards(Transform.Position, run.At(run.Way), TopSpeed * Time.Delta);
        Vector3 heading = (run.At(run.Way + LookAhead) - Transform.Position).Flat.Normalized;
        // A zero heading gives no direction to look in, so the cover's rotation serves. In a slide
        // he keeps facing the way he moves.
        bool facesCover = (run.IsStopping && !run.EndsInSlide) || heading == Vector3.Zero;
        Turn(facesCover ? to.Transform.Rotation : Quaternion.LookRotation(heading), 10.5f);

        anim.SetFloat("InputMagnitude", run.IsStopping ? 0 : 1);
        anim.SetFloat("Vertical", run.Speed);
        // WalkFlying of the point he left outranks WalkAgachado of the one ahead.
        anim.SetFloat("Horizontal", myspawnplayer.WalkFlying ? 2 : to.WalkAgachado ? 1 : 0);
        anim.SetBool("isFlying", myspawnplayer.WalkFlying);
        if (run.TakeLeap() is { } leap) anim.SetTrigger(leap);
        // IsStopping doubles as a latch, so the stopping pose is set once and not on each frame.
        if (!run.IsStopping && run.IsTimeToStop)
        {
            run.IsStopping = true;
            anim.ResetTrigger("RunOutTrigger");
            anim.SetBool(to.isCoverRight ? "IsStopRU" : "IsStopLU", true);
            anim.SetBool("sliding", run.EndsInSlide && !to.isCoverUp);
            anim.SetBool(to.CoverPose, true);
        }
        // Progress alone is not enough, because he can lag behind the path; he must also be within
        // one frame's step of the point.
        if (run.Progress >= 1 && Vector3.Distance(Transform.Position, to.Transform.Position) < TopSpeed * Time.Delta) Arrive();
    }

    /// <summary>
    /// The new point and the cleared run are set before the point's Arrive is called, so whatever
    /// that starts finds him already in cover.
    /// </summary>
    void Arrive()
    {
        (myspawnplayer, run) = (run!.To, null);
        Settle();
        myspawnplayer.Arrive(OwnerType.SUPPORT, Object);
    }

    void Settle()
    {
        // As a child of the point he is carried along if it moves.
        if (myspawnplayer.ObjetoPadre != null) Transform.Parent = myspawnplayer.Transform;
        foreach (string gait in (ReadOnlySpan<string>)["InputMagnitude", "Vertical", "Horizontal"]) anim.SetFloat(gait, 0);
        anim.SetBool("sliding", false);
        anim.SetBool(myspawnplayer.CoverPose, true);
        anim.SetLayerWeight("Flying", myspawnplayer.WalkFlying ? 1 : 0);
        updateVisualHint();
    }

    void updateVisualHint() => protectobj?.Transform.LocalPosition =
        Vector3.Up * (myspawnplayer.isCoverUp || anim.GetBool("IsAimTop") ? MarkerStanding : MarkerKneeling);

    void Turn(Quaternion goal, float rate) => Transform.Rotation = Quaternion.Mix(Transform.Rotation, goal, rate * Time.Delta);

    /// <summary>
    /// Until the player is detected in a running mission this only asks again every 2 s. On the run
    /// it goes through end_shooting, which waits longer.
    /// </summary>
    void shooting()
    {
        if (!CanShoot || Mission is not { estadoescena: SceneController.EstadosEscena.detectado, isplayingmision: true })
        {
            Invoke(nameof(shooting), RetryTime);
            return;
        }
        if (run != null || myspawnplayer == null)
        {
            end_shooting();
            return;
        }
        anim.SetBool(myspawnplayer.isCoverUp ? "IsAim" : "IsAimTop", true);
        anim.SetBool("IsShoot", true);
        // Has to follow the pose changes, since it reads IsAimTop.
        updateVisualHint();
        target = FindTarget();
        // end_shooting is also what stops the repeating shots below, by its CancelInvoke.
        Invoke(nameof(end_shooting), Random.Fx.Range(2f, 5f));
        InvokeRepeating(nameof(createbulletline), RiseTime, ShotInterval);
    }

    /// <summary>
    /// Takes the first living soldier in list order, not the nearest, who stands in front of the
    /// cover point (local Z above 0). Needs both Mission and myspawnplayer.
    /// </summary>
    EnemyController? FindTarget()
    {
        foreach (var soldier in Mission!.map_enemies_OleadaActual)
        {
            if (soldier.Live is { IsAlive: true } && myspawnplayer.Transform.InverseTransformPoint(soldier.tr.Position).Z > 0)
                return soldier;
        }
        return null;
    }

    void createbulletline()
    {
        // A pause skips shots but leaves the repeat running, so the burst still ends on its own
        // schedule.
        if (gun == null || Mission is not { isPaused: false, IsEnding: false }) return;
        Transform muzzle = gun.SpawnBulletTransform ?? gun.Transform;
        gun.MuzzleFlash?.IsOn = true;
        Invoke(nameof(hide_flash), FlashTime);
        Get<Art.Person>()?.Recoil();
        Sound.PlayAt(Resources.Load<Clip>("Sounds/enemy/rifle"), muzzle.Position, volume: 0.6f);
        // The trail goes to a random point within one unit of AimTr; no damage is applied here.
        Resources.Load<bulletTrailMove>("Prefabs/bulletline_IAPlayer")?.Copy(muzzle.Position, muzzle.Rotation)
            .StarMoving(AimTr!.Position + Random.Fx.InUnitSphere);
    }

    void hide_flash() => gun?.MuzzleFlash?.IsOn = false;

    void end_shooting()
    {
        // One cycle only, however often a run cuts a burst short.
        CancelInvoke();
        hide_flash();
        target = null;
        foreach (string pose in (ReadOnlySpan<string>)["IsShoot", "IsAim", "IsAimTop"]) anim.SetBool(pose, false);
        if (run == null && myspawnplayer != null) updateVisualHint();
        Invoke(nameof(shooting), Random.Fx.Range(3f, 9f));
    }
}
