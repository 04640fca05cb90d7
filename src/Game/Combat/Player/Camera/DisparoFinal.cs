namespace Halvex.Game;

/// The mission's last shot as a film: the muzzle from close by, the bullet's flight with the camera at its side, the hit
/// in slow motion. The world all but stands still meanwhile, so the film keeps its own time. The hits are dealt here,
/// and their kills end the mission in the usual way.
public class DisparoFinal : Component
{
    const float StillTimeScale = 0.03f;

    // Real seconds.
    const float TriggerTime = 0.35f;
    const float MuzzleShotTime = 0.9f;
    const float SlowHitTime = 1.2f;

    /// In game time after the last hit: if the mission has not ended by then, the fight goes on.
    const float PatienceAfterHits = 1.5f;

    /// How far the bullet creeps while the camera is still at the muzzle.
    const float CreepDistance = 0.55f;
    const float SpinSpeed = 900;
    const float WallClearance = 0.3f;
    const string WhooshPath = "KorvanePrefabs/AudioClips/disparofinal/sfx_res_disparofinal_whoosh";

    public Camera? MainCam;

    /// The bullet, and the model in it that spins.
    public Transform? bala;
    public Transform? balaobjtr;

    /// Switched on at the muzzle when the shot leaves.
    public SceneObject? efectosfx1;

    /// A ring of pressed air, left behind at every `RingSpacing` share of the way.
    public SceneObject? Ring;
    public float RingSpacing = 0.08f;

    public float duracionRecorrido = 3;

    // Over the share of the flight's time: the share of the way, the field of view, and how far the camera has swung
    // from its first offset to its second.
    public Curve? customSpeedPositionCurve;
    public Curve? offsetFoVAnimation;
    public Curve? customCamOffsetFinalCurve;

    // Camera places seen along the shot, with x towards the side that has more room: at the muzzle (from, to), beside the
    // bullet (first, second), and round the victim.
    public Vector3 MuzzleOffsetStart, MuzzleOffsetEnd;
    public Vector3 OffsetFollow, OffsetFinal;
    public Vector3 CamOffsetFinal;

    /// Degrees a second round the victim.
    public float OrbitSpeed = 14;
    public LayerMask hitCam = CombatLayers.Solid;

    PlayerControl player;
    List<HitData> myhitsCollector = [];
    SceneController.EstadosEscena stateBefore;
    Transform? victim;
    Vector3 spotOnVictim, lastAim;
    Vector3 focus;
    Quaternion line;
    float randFinalCam;
    float shakeEffectValue;
    bool hasFrozenTime;

    static SceneController Mission => SceneController.instance;
    Orvath_LookupFilter Filter => MainCam.Get<Orvath_LookupFilter>();

    /// Where the bullet must arrive; the victim may still stir.
    Vector3 Aim => lastAim = victim != null ? victim.TransformPoint(spotOnVictim) : lastAim;

    public void Play(PlayerControl shooter, List<HitData> hits)
    {
        player = shooter;
        myhitsCollector = hits;
        stateBefore = Mission.estadoescena;
        Mission.estadoescena = SceneController.EstadosEscena.prefinal;

        var target = hits.FindLast(hit => hit.Type == HitData.HitType.ENEMY)
            ?? hits.FindLast(hit => hit.Type is not (HitData.HitType.NONE or HitData.HitType.RIGIDBODY));
        victim = target.hit.Collider.Transform;
        spotOnVictim = victim.InverseTransformPoint(target.hit.Point);
        line = Quaternion.LookRotation(Aim - Transform.Position);
        Transform.Rotation = line;
        player.targetLooking.Position = Aim;
        CalculaSideFinal();

        TakeOverCamera();
        StartRoutine(Film());
    }

    protected override void OnFrame()
    {
        // The end screen switches this camera off; the player's own then shows the place behind it.
        if (!MainCam.Enabled) player.Live?.CamaraPlayerCam.Live?.Enabled = true;
    }

    protected override void OnDestroyed()
    {
        ThawTime();
        player.Live?.CamaraPlayerCam.Live?.Enabled = true;
    }

    IEnumerator Film()
    {
        FreezeTime();
        yield return ShowMuzzle();
        yield return FollowBullet();

        ThawTime();
        StartRoutine(OrbitVictim());
        Strike();
        yield return Wait.Seconds(PatienceAfterHits);
        if (!Mission.isfinalmision) GiveBack();
    }

    IEnumerator ShowMuzzle()
    {
        Vector3 muzzle = Transform.Position;
        for (float time = 0; time < TriggerTime + MuzzleShotTime; time += Time.UnscaledDelta)
        {
            if (time >= TriggerTime && !bala.Object.IsOn) disparo();

            float flown = Maths.InverseLerp(TriggerTime, TriggerTime + MuzzleShotTime, time);
            float share = Maths.SmoothStep(0, 1, time / (TriggerTime + MuzzleShotTime));
            MoveBullet(muzzle + line * Vector3.Forward * (CreepDistance * flown));
            focus = muzzle + line * Vector3.Forward * Maths.Lerp(-0.35f, CreepDistance, flown * flown);
            Shoot(muzzle + Beside(Vector3.Lerp(MuzzleOffsetStart, MuzzleOffsetEnd, share)), offsetFoVAnimation.Evaluate(0));
            yield return null;
        }
    }

    void disparo()
    {
        bala.Object.IsOn = true;
        efectosfx1?.IsOn = true;
        player.ShowShot(volume: 1);
        shakeEffectValue = 1;
        Sound.Play(Resources.Load<Clip>(WhooshPath + Random.Range(0, 5)), 1);
    }

    IEnumerator FollowBullet()
    {
        Vector3 start = bala.Position;
        Vector3 fromMuzzleShot = MainCam.Transform.Position - start - Beside(OffsetFollow);
        float nextRing = 0;
        for (float t = 0; t < 1; t += Time.UnscaledDelta / duracionRecorrido)
        {
            float way = customSpeedPositionCurve.Evaluate(t);
            MoveBullet(Vector3.Lerp(start, Aim, way));
            if (way >= nextRing)
            {
                Ring?.Copy(bala.Position, line, Transform).IsOn = true;
                nextRing = way + RingSpacing;
            }

            // The view opens from the bullet alone to the bullet and its victim.
            float swing = customCamOffsetFinalCurve.Evaluate(t);
            Vector3 offset = Beside(Vector3.Lerp(OffsetFollow, OffsetFinal, swing));
            focus = Vector3.MoveTowards(bala.Position, Aim, 1.2f * swing);
            Shoot(bala.Position + offset + fromMuzzleShot * (1 - Maths.SmoothStep(0, 0.2f, t)), offsetFoVAnimation.Evaluate(t));
            yield return null;
        }
    }

    void Strike()
    {
        bala.Object.IsOn = false;
        efectosfx1?.IsOn = false;
        player.hide_muzzleFlash();
        shakeEffectValue = 2;

        Vector3 push = line * Vector3.Forward;
        var killed = new List<HitData>();
        foreach (var record in myhitsCollector)
        {
            bool wasAlive = record.myenemycontrol.Live is { isDead: false };
            record.ApplyAsBullet(push);
            if (wasAlive && record.myenemycontrol.isDead) killed.Add(record);
            if (record.Type == HitData.HitType.ENEMY) ImpactMarks.Blood("Prefabs/splatters/bloodsplatterHeavy", record.hit.Point, push);
            else ImpactMarks.Leave(record, null);
        }
        KillCount.Note(killed.Count);

        Sound.Play(Resources.Load<Clip>("Sounds/impact/body"), 1);
        Sound.Play(Resources.Load<Clip>("Sounds/weapon/grenade_far"), 0.8f);
        Filter.Fogonazo(0.5f, 0.6f);
        Filter.FogonazoBloom(0.85f, 1.05f);
        TIMESCALING.instance.Live?.ChangeTimeOn(0.1f, 0.1f, SlowHitTime);
    }

    IEnumerator OrbitVictim()
    {
        Transform? body = victim.Live?.GetInParent<EnemyController>()?.Spine2 ?? victim.Live;
        Vector3 eye = MainCam.Transform.Position;
        float field = MainCam.FieldOfView;
        for (float time = 0; MainCam.Enabled; time += Time.UnscaledDelta)
        {
            focus = Vector3.Mix(focus, body != null ? body.Position : lastAim, 5 * Time.UnscaledDelta);
            Quaternion orbit = Quaternion.Euler(0, -randFinalCam * OrbitSpeed * time, 0);
            eye = Vector3.Mix(eye, lastAim + orbit * Beside(CamOffsetFinal), 2.5f * Time.UnscaledDelta);
            Shoot(eye, field);
            yield return null;
        }
    }

    /// The target survived: a shield came up, or he was out of reach just then.
    void GiveBack()
    {
        Mission.estadoescena = stateBefore;
        player.Live?.ResumeAfterFinalShot();
        Object.Destroy();
    }

    /// Chooses the side of the victim that has more room for the camera.
    void CalculaSideFinal()
    {
        Vector3 right = line * Vector3.Right;
        randFinalCam = Room(-right) <= Room(right) ? 1 : -1;

        float Room(Vector3 side) => Physics.Raycast(Aim + Vector3.Up * 0.3f, side, out Hit wall, 6, hitCam) ? wall.Distance : 6;
    }

    void TakeOverCamera()
    {
        CameraPlayerLinks.ClipFor(MainCam, player.myspawnplayer);
        if (Mission.mymegafilter != null) Filter.CopyLookFrom(Mission.mymegafilter);
        Filter.Grey_amount = Filter.bubblemultiplier = 0;
        player.CamaraPlayerCam.Enabled = false;
        MainCam.Enabled = true;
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

    Vector3 Beside(Vector3 offset) => line * offset.WithX(offset.X * randFinalCam);

    /// Points the camera at the focus from the given place, or from nearer if a wall is in between.
    void Shoot(Vector3 eye, float fieldOfView)
    {
        Vector3 back = eye - focus;
        if (Physics.Raycast(focus, back.Normalized, out Hit wall, back.Length(), hitCam) && wall.Distance > 1)
            eye = focus + back.Normalized * (wall.Distance - WallClearance);

        shakeEffectValue = MathF.Max(shakeEffectValue - 4 * Time.UnscaledDelta, 0);
        MainCam.Transform.Position = eye;
        MainCam.Transform.Rotation = Quaternion.LookRotation(focus - eye) * Quaternion.Euler(Random.InUnitSphere * shakeEffectValue);
        MainCam.FieldOfView = fieldOfView;
    }
}
