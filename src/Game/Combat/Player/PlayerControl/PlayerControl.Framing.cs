namespace Halvex.Game;

// The camera behind the root: how it frames him, shakes and zooms, and the picture that it gives.
public partial class PlayerControl
{
    const float FramingRate = 10;
    const float ZoomRate = 10;
    const float ScopeRate = 30;
    const float ScopeAhead = 1.2f;

    /// The room that the camera itself takes up, and what it keeps from a wall behind it.
    const float CameraRadius = 0.2f, WallClearance = 0.25f;

    /// In a fight a wall brings the camera in this many times as fast, so that it does not hide the aim.
    const float WallHaste = 5;

    const float NearestBoom = -2.3f;
    const float SteepLook = 0.4f;
    const float UsualFog = Orvath_LookupFilter.UsualFog;

    // What aiming takes off the field of view, unless the point says otherwise.
    const float RifleZoom = -14;
    const float SniperZoom = -18;
    const float BazookaZoom = -3;
    const float NearerScopeZoom = -5;

    /// The share of the nearer view that each unit of pressure above 1 gives.
    const float PressureZoomRate = 0.8f;

    // A run is seen wider, lower and from straighter behind, and the camera steps along.
    const float RunZoom = 6;
    const float StridesPerSecond = 1.5f;
    static readonly Vector3 RunFraming = new(-0.25f, -0.35f, 0.2f);
    static readonly Vector3 DashFraming = new(0, -0.2f, -0.2f);

    // Where he fights on the run, it looks over his shoulder, and wider still: from further back, the walls of a narrow passage
    // would hide his aim.
    const float AssaultZoom = 3;
    static readonly Vector3 AssaultFraming = new(0.4f, 1.8f, -1.2f);

    /// While the root hangs above a runner, the camera comes nearer by this many times that height: he stays in the picture.
    const float NearerFromAbove = 1.5f;

    static readonly Vector3 DeathFraming = new(0.9f, 1.5f, -4.2f);

    public float defaultOffsetPlayerX = 1;
    public float defaultOffsetPlayerY = 2;
    public float defaultOffsetPlayerZ = -10;

    /// The field of view behind cover.
    public float ZoomCam = 18;
    public bool InitialSoftTransitionLocalOffsetCamera = true;
    public LayerMask LayerCamaraCollider = Layers.Solid;

    /// The shake that explosions and scenery cause, see `Jolt`; it fades by itself.
    public float externalShakeEffectValue;

    /// The steps of a walker shake his view.
    public bool affectpisadas = true;
    public float shakeEffectValue;
    public float damagingEffectValue;

    Vector3 OffsetBetweenCamandPlayer;
    Vector3 shakeOffset, shakeAngles;
    float fieldOfView;
    float shakeFiringEffectValue;
    float kick, kickRoll;

    /// 0 at rest, 1 in full run.
    float pace;

    /// The same for a run on which he may fight.
    float assault;
    float stride;

    Vector3 CoverFraming => new(defaultOffsetPlayerX, defaultOffsetPlayerY, defaultOffsetPlayerZ);
    float NearerView => extension_zoom == 2 ? Maths.Clamp01(PressureZoomRate * (forceTouchZoom - 1)) : extension_zoom;
    bool IsFramedToAim => !istercerapersona && !isMovingBetweenSpawns && !isDead;

    void SetUpFraming()
    {
        Rig.CamaraPlayerLocal.LocalPosition = OffsetBetweenCamandPlayer = CoverFraming;
        CamaraPlayerCam.FieldOfView = fieldOfView = ZoomCam;
    }

    /// A shot's jolt. It is over before the next shot, and mostly along the aim line, so it costs no accuracy.
    void Kick(float strength)
    {
        kick = strength;
        kickRoll = Random.Range(-1f, 1f);
    }

    void Frame()
    {
        float delta = CombatClock.Delta();
        float share = InitialSoftTransitionLocalOffsetCamera ? (scope_activated ? ScopeRate : FramingRate) * delta : 1;
        if (isDead) share = 2 * Time.UnscaledDelta;
        bool isRunning = bodyMove != null && cameraMove is { FollowsRunner: true };
        pace = Ease(pace, isRunning ? 1 : 0, 5);
        assault = Ease(assault, isRunning && canShootOnTransition ? 1 : 0, 5);
        Vector3 wanted = WantedFraming(), clear = ClearOfWalls(wanted);
        if (CanFight && clear.Z > MathF.Max(wanted.Z, OffsetBetweenCamandPlayer.Z)) share *= WallHaste;
        OffsetBetweenCamandPlayer = Vector3.Mix(OffsetBetweenCamandPlayer, clear, share);
        fieldOfView = Maths.Lerp(fieldOfView, WantedFieldOfView(), ZoomRate * delta);
        Shake(delta);

        Transform view = Rig.CamaraPlayerLocal;
        view.LocalPosition = OffsetBetweenCamandPlayer + shakeOffset + Vector3.Back * (0.05f * kick);
        CamaraPlayerCam.FieldOfView = fieldOfView * (1 + 0.012f * kick);
        MoveScope(delta);
        if (isDead) WatchKiller(view);
        else view.LocalEulerAngles = shakeAngles + new Vector3(-0.22f, 0, 0.25f * kickRoll) * kick;
    }

    Vector3 WantedFraming()
    {
        if (isDead) return DeathFraming;
        if (QuickAction_enemy != null) return FrameStruggle();

        Vector3 framing = CoverFraming + (IsDashing ? DashFraming : RunFraming) * pace;
        framing.Z += NearerFromAbove * Math.Clamp(Rig.CamaraPlayerRoot.Position.Y - RootHome.Y, 0, MostAbove) * pace;
        framing = Vector3.Lerp(framing, AssaultFraming, assault);
        if (IsFramedToAim)
        {
            float authored = myspawnplayer.defaultOffsetPlayerZ_Aim.Z;
            framing.Z = scope_activated ? ScopeAhead : authored != 0 ? authored : framing.Z / 2;
        }

        // Looking up swings the camera down; nearer to him it stays off the ground.
        float upwards = Maths.Clamp01(Rig.CamaraPlayerRoot.Forward.Y / SteepLook);
        if (CanFight && framing.Z < NearestBoom) framing.Z = Maths.Lerp(framing.Z, NearestBoom, upwards);
        if (HasRifle && show_message_duckandcover) framing += mydatacharacter?.extraoffsetCam ?? Vector3.Zero;
        if (Korvane.MODE_TRAILER) framing += Korvane.MODE_TRAILER_OFFSET;
        return framing;
    }

    /// A wall behind him brings the camera in along the aim line.
    Vector3 ClearOfWalls(Vector3 framing)
    {
        if (framing.Z >= 0 || cameraMove is { FollowsRunner: false }) return framing;

        Transform root = Rig.CamaraPlayerRoot;
        Vector3 shoulder = root.TransformPoint(framing.WithZ(0)), back = -root.Forward;
        float room = -framing.Z;
        if (Physics.Raycast(shoulder, back, out Hit wall, room + WallClearance, LayerCamaraCollider, hitsTriggers: false))
            room = wall.Distance - WallClearance;

        // What stands beside the line, as a post that he runs past, brings it in only once it would touch that.
        bool touches = Physics.CheckSphere(shoulder + back * room, CameraRadius, LayerCamaraCollider)
            && Physics.SphereCast(shoulder, CameraRadius, back, out wall, room, LayerCamaraCollider);
        if (touches && wall.Distance > 0 && !wall.Collider.IsTrigger) room = wall.Distance;
        return framing.WithZ(-room);
    }

    float WantedFieldOfView()
    {
        if (QuickAction_enemy != null) return StruggleFieldOfView;

        float field = ZoomCam + (cameraMove?.Zoom ?? 0) + RunZoom * pace + AssaultZoom * assault;
        if (!IsFramedToAim) return field;

        float weaponZoom = hasfrancotirador ? SniperZoom
            : myscenecontroller.Live?.helicopterController != null ? 0
            : hasbazooka ? BazookaZoom
            : RifleZoom;
        field += myspawnplayer.OffsetFoVAim != 0 ? myspawnplayer.OffsetFoVAim : weaponZoom;
        if (scope_activated) field = (field + NearerView * NearerScopeZoom) * ZoomToggleMultiplier * Rig.ScopeFieldShare;
        return MathF.Max(field, 0.5f);
    }

    /// A light jolt does not calm a camera that a stronger one has just shaken.
    public void Jolt(float force) => externalShakeEffectValue = MathF.Max(externalShakeEffectValue, force);

    void Shake(float delta)
    {
        if (Korvane.MODE_TRAILER) shakeEffectValue = damagingEffectValue = 0;
        shakeEffectValue = MathF.Max(shakeEffectValue - 5 * delta, 0);
        damagingEffectValue = MathF.Max(damagingEffectValue - delta, 0);
        externalShakeEffectValue = MathF.Max(externalShakeEffectValue - 2.5f * delta, 0);
        shakeFiringEffectValue = isfiring ? Math.Clamp(shakeFiringEffectValue + 0.5f * delta, 0.5f, 3) : 0;
        kick *= MathF.Exp(-(FiresSingleHeavyShots ? 7 : 16) * delta);

        // Noise over time instead of a new random number each frame: it shakes alike at any frame rate.
        Vector3 noise = new Vector3(Noise(0), Noise(7), Noise(19)) * (fieldOfView / ZoomCam);
        shakeOffset = noise * (0.02f * shakeEffectValue + 0.25f * externalShakeEffectValue);
        shakeAngles = noise * (new Vector3(0.3f, 0.5f, 1.2f) * shakeEffectValue + new Vector3(0.15f * shakeFiringEffectValue));

        if (IsRunningToCover) stride += MathF.Tau * StridesPerSecond * Time.Delta;
        shakeOffset.Y += 0.018f * pace * MathF.Sin(2 * stride);
        shakeAngles.Z += 0.3f * pace * MathF.Sin(stride);

        if (Filter is not { } filter) return;
        filter.Damage_amount = isQuickAction ? 0.14f + 0.6f * (1 - QuickAction_value) : Maths.Clamp01(2 * damagingEffectValue);
        filter.DamageCover_amount = damagingEffectValue > 0 || QuickAction_enemy != null ? 0 : 0.4f * shakeEffectValue;
    }

    static float Noise(float row) => 2 * Maths.Perlin(22 * Time.UnscaledNow, row + 0.5f) - 1;

    /// Turns from his body towards the enemy, but never so far that the body leaves the picture.
    void WatchKiller(Transform view)
    {
        Quaternion goal = Quaternion.LookRotation(Hips.Position - view.Position);
        if (last_enemy_alive.Live is { IsActive: true } killer)
        {
            Quaternion toKiller = Quaternion.LookRotation(killer.Transform.Position + Vector3.Up - view.Position);
            goal = Quaternion.RotateTowards(goal, toKiller, fieldOfView / 4);
        }
        view.Rotation = Quaternion.Mix(view.Rotation, goal, 4 * Time.UnscaledDelta);
    }

    /// Eases the image effect towards what his point asks for.
    void EasePicture()
    {
        if (Filter is not { } filter) return;

        CheckDepthSniper();
        var point = myspawnplayer;
        filter.bubblemultiplier = scope_activated && !Korvane.MODE_TRAILER ? 0.05f : 0;
        filter.FactorNearBlur = Ease(filter.FactorNearBlur, isfiring && HasRifle ? point.FactorNearBlur + 2 : 0, 10);
        filter.RadialBlur = Ease(filter.RadialBlur, point.RadialBlur, 0.5f);
        filter.DepthProfundidad = Ease(filter.DepthProfundidad, point.DepthProfundidad != 0 ? point.DepthProfundidad : 20, 2);
        filter.DepthFog = Ease(filter.DepthFog, point.DepthFogEspesor != 0 ? point.DepthFogEspesor : UsualFog, 2);
        if (point.DepthLevel != 0) filter.DepthLevel = Ease(filter.DepthLevel, point.DepthLevel, 2);
        if (point.blurProfundidad != 0) filter.BlurProfundidad = Ease(filter.BlurProfundidad, point.blurProfundidad, 0.5f);
        if (point.DirtinessMultiplier != 1)
            filter.DirtinessMultiplier = Ease(filter.DirtinessMultiplier, point.DirtinessMultiplier, 1.5f);
        if (point.ChangeFogColor) filter.fogColor = Color.Lerp(filter.fogColor, point.FogColor, 2 * Time.Delta);
    }

    /// A mission may do without the points' fog behind cover, or while he aims.
    public void CheckDepthSniper()
    {
        if (Filter is { } filter && Mission is { } mission)
            filter.ForceNoDepth = !(istercerapersona ? mission.Zbuffer3person : mission.Zbuffer1person);
    }

    static float Ease(float value, float goal, float rate) => Maths.Lerp(value, goal, rate * Time.Delta);
}
