namespace Halvex.Game;

/// The mission's last shot as a film: the muzzle from close by, the bullet's flight with the camera at its side, the hit
/// in slow motion. The world all but stands still meanwhile, so the film keeps its own time. The hits are dealt here,
/// and their kills end the mission in the usual way.
public class DisparoFinal : Component
{
    const float StillTimeScale = 0.02f;
    const float SlowHitTimeScale = 0.1f;

    // Real seconds.
    const float TriggerTime = 0.4f;
    const float MuzzleShotTime = 0.9f;
    const float SlowHitDelay = 0.06f;
    const float SlowHitTime = 1.4f;
    const float OrbitTime = 3.5f;

    /// Once he has been out of sight for so long, under a hut or off a scaffold, the film cuts to him.
    const float LongestLoss = 0.12f;
    const float ShortestCut = 0.8f;

    /// In game time after the last hit: if the mission has not ended by then, the fight goes on.
    const float PatienceAfterHits = 1.5f;

    /// How far the bullet creeps while the camera is still at the muzzle.
    const float CreepDistance = 0.55f;
    const float SpinSpeed = 900;

    /// The higher, the sooner the bullet leaves the muzzle's line for the one that was aimed along.
    const float JoinSharpness = 5;

    /// At its true size the bullet would be lost once the camera leaves it.
    const float FarBulletScale = 2;

    /// The share of the flight in which the camera swings from the muzzle's side to the bullet's tail.
    const float SwingShare = 0.3f;
    const float LookAhead = 0.35f;

    // The view opens up to this angle once the bullet is within so many metres of a victim.
    const float WideFieldOfView = 75;
    const float WideningDistance = 2;
    const float WideningRate = 3;

    /// The share of its pace that the bullet keeps after it has gone through somebody.
    const float PaceAfterVictim = 0.2f;

    /// Of its light. The flash lasts as long as time stands still, and would bleach whatever is near.
    const float FlashShare = 0.25f;

    /// The camera's own lamp does not reach him from afar, and he may well stand in the shade.
    const float VictimsFillLight = 0.5f;

    // He is expected to land this far behind the hit, on ground at most this far below it, and to lie this high.
    const float FallBack = 0.6f;
    const float DeepestFall = 2.2f;
    const float LyingHeight = 0.4f;

    /// The camera goes after a victim who is thrown farther away than this, but not down into the grass.
    const float FarthestRest = 3;
    const float LeastRestHeight = 0.9f;

    /// The camera looks this far over him, so that the last picture shows the place as well.
    const float Headroom = 0.5f;

    const string WhooshPath = "KorvanePrefabs/AudioClips/disparofinal/sfx_res_disparofinal_whoosh";

    /// The ways in which the camera may stand at the muzzle, as a side and a lift, the best first.
    static readonly Vector2[] MuzzleStands = [new(1, 0), new(-1, 0), new(1, 0.5f), new(-1, 0.5f)];

    public Camera MainCam;

    /// The bullet, and the model in it that spins.
    public Transform bala;
    public Transform balaobjtr;

    /// The rest of a burst: children of the bullet, which fly on past the victim.
    public List<Transform> morebalas = [];

    /// Switched on at the muzzle when the shot leaves, and at the victim when it arrives.
    public SceneObject? efectosfx1, efectosfx2;

    /// A ring of pressed air, left behind after every `RingSpacing` share of the flight.
    public SceneObject? Ring;
    public float RingSpacing = 0.07f;

    public float duracionRecorrido = 3;

    // Over the share of the flight's time: the share of the way, the field of view, and how far the camera has left the
    // bullet for its place beside the victim.
    public Curve customSpeedPositionCurve;
    public Curve offsetFoVAnimation;
    public Curve customCamOffsetFinalCurve;

    // Camera places seen along the shot: at the muzzle (from, to) and behind the bullet.
    public Vector3 MuzzleOffsetStart, MuzzleOffsetEnd;
    public Vector3 OffsetFollow;

    // The wished-for views of the hit and of the fallen victim, as tilt and turn off the bullet's way, and their distances.
    public Vector2 HitView = new(4, 45);
    public Vector2 RestView = new(14, 15);
    public float HitDistance = 1.4f;
    public float RestDistance = 2.8f;

    /// What can hide the victim.
    public LayerMask hitCam = Layers.Shootable & ~(1 << Layers.Enemies);

    PlayerControl player;
    Camera playerView;
    List<HitData> myhitsCollector = [];
    readonly List<StrayBullet> strays = [];
    HitData firstTarget, lastTarget;
    int CounterEnemigosUnicosDied;
    SceneController.EstadosEscena stateBefore;
    Transform? victim;
    Vector3 spotOnVictim, lastAim;
    Vector3 focus;
    Quaternion line;
    Vantage vantage;
    Viewpoint hitView;
    float shakeEffectValue;
    float widening;
    bool primerImpactoEnemy;
    bool hasFrozenTime;

    static SceneController Mission => SceneController.instance;
    Orvath_LookupFilter Filter => MainCam.Get<Orvath_LookupFilter>()!;
    Vector3 Direction => line * Vector3.Forward;
    float Heading => line.EulerAngles.Y;

    /// 1 when the hit is seen from the right of the bullet's way, -1 from the left.
    float randFinalCam => hitView.Heading > Heading ? -1 : 1;

    /// Where the bullet must arrive; the victim may still stir.
    Vector3 Aim => lastAim = victim != null ? victim.TransformPoint(spotOnVictim) : lastAim;

    public void Play(PlayerControl shooter, List<HitData> hits)
    {
        player = shooter;
        myhitsCollector = hits;
        stateBefore = Mission.estadoescena;
        Mission.estadoescena = SceneController.EstadosEscena.prefinal;

        firstTarget = hits.Find(hit => hit.Foe != null)!;
        lastTarget = hits.FindLast(hit => hit.Foe != null)!;
        victim = lastTarget.hit.Collider.Transform;
        spotOnVictim = victim.InverseTransformPoint(lastTarget.hit.Point);
        Transform.Rotation = line = Quaternion.LookRotation(Aim - Transform.Position);
        player.targetLooking.Position = Aim;
        foreach (var part in lastTarget.Foe!.GetAllInChildren<MeshRenderer>()) part.Material.FillLight = VictimsFillLight;

        vantage = new Vantage(Aim, lastTarget.Foe.Transform, hitCam);
        var behindBullet = new Viewpoint(Aim, HitDistance, Tilt: 0, Heading);
        hitView = vantage.Find(behindBullet, behindBullet with { Tilt = HitView.X, Heading = Heading - HitView.Y }, Heading);

        // Close to the camera a laser sight would cross the whole picture.
        foreach (var soldier in Mission.map_enemies_OleadaActual) soldier.ShowLaser(false);
        foreach (var bullet in morebalas) strays.Add(bullet.Object.Add<StrayBullet>());
        TakeOverCamera();
        StartRoutine(Film());
    }

    protected override void OnFrame()
    {
        // The end screen switches this camera off; the player's own then shows the place behind it.
        if (!MainCam.Enabled) CameraPlayerLinks.GiveBack(playerView);
    }

    protected override void OnDestroyed()
    {
        ThawTime();
        CameraPlayerLinks.GiveBack(playerView);
    }

    IEnumerator Film()
    {
        FreezeTime();
        yield return ShowMuzzle();
        yield return FollowBullet();

        ThawTime();
        Strike();
        StartRoutine(OrbitVictim());
        yield return Wait.Seconds(PatienceAfterHits);
        if (!Mission.isfinalmision) GiveBack();
    }

    IEnumerator ShowMuzzle()
    {
        const float length = TriggerTime + MuzzleShotTime;

        Vector3 muzzle = Transform.Position;
        Vector2 stand = FreestStand(muzzle);
        for (float time = 0; time < length; time += Time.UnscaledDelta)
        {
            if (time >= TriggerTime && !bala.Object.IsOn) disparo();

            float flown = Maths.InverseLerp(TriggerTime, length, time);
            MoveBullet(muzzle + Direction * (CreepDistance * flown));
            focus = muzzle + Direction * Maths.Lerp(-0.4f, CreepDistance, Maths.SmoothStep(0.15f, 1, flown));
            Shoot(muzzle + MuzzleOffset(stand, Maths.SmoothStep(0, length, time)), offsetFoVAnimation.Evaluate(0));
            yield return null;
        }
    }

    Vector2 FreestStand(Vector3 muzzle)
    {
        var atMuzzle = new Vantage(muzzle, player.Transform, hitCam);
        return MuzzleStands.MinBy(stand => atMuzzle.Cost(muzzle + MuzzleOffset(stand, share: 0), muzzle));
    }

    Vector3 MuzzleOffset(Vector2 stand, float share)
    {
        Vector3 offset = Vector3.Lerp(MuzzleOffsetStart + Vector3.Up * stand.Y, MuzzleOffsetEnd, share);
        return line * offset.WithX(stand.X * offset.X);
    }

    void disparo()
    {
        bala.Object.IsOn = true;
        efectosfx1?.IsOn = true;
        player.ShowShot(volume: 1);
        player.FlashLight?.Light *= FlashShare;
        shakeEffectValue = 1;
        Sound.Play(Resources.Load<Clip>(WhooshPath + Random.Fx.Range(0, 5)));
    }

    IEnumerator FollowBullet()
    {
        Vector3 start = bala.Position;
        Vector3 besideMuzzle = MainCam.Transform.Position - start;
        Vector3 behindBullet = line * OffsetFollow.WithX(OffsetFollow.X * randFinalCam);
        float nextRing = 0;
        for (float t = 0; t < 1; t += Time.UnscaledDelta / duracionRecorrido * (primerImpactoEnemy ? PaceAfterVictim : 1))
        {
            MoveBullet(OnTheWay(start, customSpeedPositionCurve.Evaluate(t)));
            StrikePassed();
            if (t >= nextRing)
            {
                Ring?.Copy(bala.Position, line, Transform).IsOn = true;
                nextRing += RingSpacing;
            }

            float leave = customCamOffsetFinalCurve.Evaluate(t);
            Vector3 chase = bala.Position + Vector3.Slerp(besideMuzzle, behindBullet, Maths.SmoothStep(0, SwingShare, t));

            // Looking ahead while still at the bullet's side would push it out of the picture.
            float lead = LookAhead * Maths.SmoothStep(0.6f * SwingShare, 1.3f * SwingShare, t);
            Vector3 ahead = Vector3.MoveTowards(bala.Position, Aim, lead);
            focus = Vector3.Lerp(ahead, Vector3.Lerp(bala.Position, Aim, 0.6f) + Vector3.Down * 0.08f, leave);
            bala.LocalScale = Vector3.One * Maths.Lerp(1, FarBulletScale, leave);
            Filter.RadialBlur = Maths.SmoothStep(0.1f, SwingShare, t) * (1 - leave);
            Shoot(Vector3.Lerp(chase, (hitView with { Subject = Aim }).Eye, leave), Widened(offsetFoVAnimation.Evaluate(t)));
            yield return null;
        }
    }

    float Widened(float fieldOfView)
    {
        bool isNear = primerImpactoEnemy || Vector3.Dot(firstTarget.hit.Point - bala.Position, Direction) <= WideningDistance;
        if (isNear) widening = Maths.Lerp(widening, 1, WideningRate * Time.UnscaledDelta);
        return Maths.Lerp(fieldOfView, WideFieldOfView, widening);
    }

    /// The shot was aimed from the camera, and only that line is known to be free: the bullet soon joins it.
    Vector3 OnTheWay(Vector3 start, float share)
    {
        Vector3 aimLine = Aim - playerView.Transform.Position;
        Vector3 offLine = Vector3.ProjectOnPlane(start - Aim, aimLine.Normalized);
        return Vector3.Lerp(start - offLine, Aim, share) + offLine * MathF.Pow(1 - Maths.Clamp01(share), JoinSharpness);
    }

    /// Whatever stands before the last target is hit as the bullet goes through it.
    void StrikePassed()
    {
        foreach (var record in myhitsCollector)
        {
            if (record == lastTarget || Vector3.Dot(record.hit.Point - bala.Position, Direction) > 0) return;
            if (record.isDamagedApplied) continue;

            impactoHitCollector(record);
            if (record.Foe == null) continue;
            primerImpactoEnemy = true;
            shakeEffectValue = 1;
            Filter.Fogonazo(0.25f, 0.3f);
            Sound.Play(Resources.Load<Clip>("Sounds/impact/body"));
        }
    }

    void impactoHitCollector(HitData hithit)
    {
        bool wasAlive = hithit.myenemycontrol.Live is { isDead: false };
        hithit.ApplyAsBullet(Direction);
        if (hithit.Type != HitData.HitType.ENEMY) ImpactMarks.Leave(hithit, null);
        else ImpactMarks.Blood("Prefabs/splatters/bloodsplatterHeavy", hithit.hit.Point, Direction);
        if (wasAlive && hithit.myenemycontrol!.isDead) KillCount.Note(++CounterEnemigosUnicosDied);
    }

    void Strike()
    {
        foreach (var stray in strays) stray.FlyOn(Transform, Direction, hitCam);
        bala.Object.IsOn = false;
        efectosfx1?.IsOn = false;
        efectosfx2?.Transform.Position = Aim;
        efectosfx2?.IsOn = true;
        player.hide_muzzleFlash();
        shakeEffectValue = 2;

        foreach (var record in myhitsCollector.Where(record => !record.isDamagedApplied)) impactoHitCollector(record);

        Sound.Play(Resources.Load<Clip>("Sounds/impact/body"), pitch: 0.7f);
        Sound.Play(Resources.Load<Clip>("Sounds/weapon/grenade_far"), 0.8f);
        Filter.RadialBlur = 0;
        Filter.Fogonazo(0.35f, 0.4f);
        Filter.FogonazoBloom(0.85f, 1.05f);
        TIMESCALING.instance.Live?.RestoreTime();
        TIMESCALING.instance.Live?.ChangeTimeOn(SlowHitTimeScale, SlowHitDelay, SlowHitTime);
    }

    IEnumerator OrbitVictim()
    {
        Transform? body = victim.Live?.GetInParent<EnemyController>()?.Spine2 ?? victim.Live;
        var start = hitView with { Subject = lastAim };
        var wish = new Viewpoint(LandingPlace(), RestDistance, RestView.X, Heading - randFinalCam * RestView.Y);
        var restView = vantage.Find(start, wish, Heading);
        float waterline = Scene.Find<Art.Water>()?.Level + LyingHeight ?? float.MinValue;
        float lostFor = 0;
        for (float time = 0; MainCam.Enabled; time += Time.UnscaledDelta)
        {
            var view = start.Towards(restView, Maths.SmoothStep(0, OrbitTime, time));
            Vector3 fallen = body != null ? body.Position : view.Subject;
            // Who falls into the sea is last seen where he went under.
            fallen.Y = MathF.Max(fallen.Y, waterline);
            if (Physics.Linecast(view.Eye, fallen, out _, Layers.Surroundings)) lostFor += Time.UnscaledDelta;
            else if (lostFor > 0) lostFor = 0;
            if (lostFor > LongestLoss && IsOverWater(fallen))
            {
                // He is gone for good, so the camera stays where he stood instead of diving under the pier.
                body = null;
            }
            else if (lostFor > LongestLoss)
            {
                wish = wish with { Subject = GroundBelow(fallen) };
                start = restView = vantage.Find(wish, wish, Heading);
                (view, focus, lostFor) = (restView, fallen, -ShortestCut);
            }
            focus = Vector3.Mix(focus, fallen + Vector3.Up * Headroom, 3 * Time.UnscaledDelta);
            Vector3 eye = Vector3.MoveTowards(fallen, view.Eye, FarthestRest);
            float overlook = MathF.Min(fallen.Y + LeastRestHeight, view.Eye.Y);
            Shoot(eye.WithY(MathF.Max(eye.Y, overlook)), MainCam.FieldOfView);
            yield return null;
        }
    }

    Vector3 LandingPlace()
    {
        Vector3 behind = lastAim + Direction.Flat * FallBack;
        return GroundBelow(Physics.Linecast(lastAim, behind, out _, hitCam) ? lastAim : behind);
    }

    static bool IsOverWater(Vector3 place) =>
        Physics.Raycast(place, Vector3.Down, out Hit below, DeepestFall, Layers.Surroundings) && below.Object?.Get<Art.Water>() != null;

    Vector3 GroundBelow(Vector3 place) => Physics.Raycast(place, Vector3.Down, out Hit ground, DeepestFall, hitCam)
        ? ground.Point + Vector3.Up * LyingHeight
        : place + Vector3.Down * FallBack;

    /// The target survived: a shield came up, or he was out of reach just then.
    void GiveBack()
    {
        Mission.estadoescena = stateBefore;
        player.Live?.FlashLight?.Light /= FlashShare;
        player.Live?.ResumeAfterFinalShot();
        Scene.Find<RailPathSystem>()?.isActivo = true;
        Object.Destroy();
    }

    void TakeOverCamera()
    {
        playerView = player.AimCamera;
        CameraPlayerLinks.TakeOver(MainCam, player);
        Scene.Find<RailPathSystem>()?.isActivo = false;
    }

    void FreezeTime()
    {
        TIMESCALING.instance.Live?.StopSlowMotion();
        TIMESCALING.instance.Live?.RestoreTime();
        Time.Scale = StillTimeScale;
        hasFrozenTime = true;
    }

    void ThawTime()
    {
        if (hasFrozenTime) Time.Scale = Korvane.TIMESCALE_GLOBAL;
        hasFrozenTime = false;
    }

    void MoveBullet(Vector3 position)
    {
        bala.Position = position;
        balaobjtr.Rotate(new Vector3(0, 0, SpinSpeed * Time.UnscaledDelta));
    }

    /// Points the camera at the focus from the given place.
    void Shoot(Vector3 eye, float fieldOfView)
    {
        shakeEffectValue = MathF.Max(shakeEffectValue - 4 * Time.UnscaledDelta, 0);
        MainCam.Transform.Position = eye;
        MainCam.Transform.LookAt(focus);
        MainCam.Transform.Rotate(Random.Fx.InUnitSphere * shakeEffectValue);
        MainCam.FieldOfView = fieldOfView;
    }
}
