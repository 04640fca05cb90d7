namespace Halvex.Game;

/// The drone that the player looks and fires through, while his courier stays behind with the tablet.
public class dronPlayerController : FlyingRide
{
    const string Vision = "DRONEVISION_ON";
    const float BoardingTime = 2;

    /// For this share of its way in, the camera looks at the drone; then it turns to look out of it.
    const float LooksAtDroneUntil = 0.7f;

    /// It comes in from behind, between the cannons and not through them.
    static readonly Vector3 ComesFrom = new(0, 0.8f, -6);

    /// The flight begins with a look down at its targets.
    const float FirstPitch = 18;

    const float FlashTime = 0.05f;
    const float BarrelStep = 40;
    static readonly Vector3 LeftRecoil = new(-0.434f, -0.449f, 0.636f), RightRecoil = new(0.44f, -0.445f, 0.592f);

    public string dronePath = "";
    public SceneController myscenecontroller;
    public PlayerControl? myplayercontrol;

    /// The drone's camera, and its parent on board.
    public Camera CameraPlayer;
    public Transform refposCam;
    public Orvath_LookupFilter? lookupfiltercam;
    public Orvath_DroneVision? dronevision;

    public float pitch, yaw;
    public float pitch_min = -10, pitch_max = 60;
    public float yaw_min = -45, yaw_max = 45;

    /// The mount turns with the view; its two cannons fire in turn.
    public Transform? weapontr;
    public Transform? weaponCanonLeft, weaponCanonRight;
    public Transform weaponFireLeft, weaponFireRight;
    public Renderer? MuzzleLeft, MuzzleRight;

    public bool isCamInFinalPos;

    List<Material>? enemieShader;
    bool areEnemiesHot;
    Vector3 weaponCanonLeft_localPos, weaponCanonRight_localPos;
    Vector3 localpos;
    float boarded;
    float rotationFiring;
    bool firesLeft = true;

    Quaternion View => Quaternion.Euler(pitch, yaw, 0);
    static Camera PlayerCamera => CameraPlayerLinks.instance.CamaraPlayerLocal_cam;

    public void PosicionarDronePlayer()
    {
        var lap = Scene.FindObject("dronePlayerPaths/" + dronePath);
        PlaceOn(lap);
        if (lap?.Get<DroneTint>() is { } tint) dronevision?.visionColor = tint.Color;
    }

    public void ActivarDrone()
    {
        isActivo = true;
        UpdateLookupfilter();
    }

    public void ActivarCamaraDrone()
    {
        ShadowPlayerCamera();
        LookThroughDrone(true);
        UpdateLookupfilter();
    }

    public void DesactivarCamaraDrone() => LookThroughDrone(false);

    public void UpdateLookupfilter()
    {
        if (lookupfiltercam != null && PlayerCamera.Get<Orvath_LookupFilter>() is { } filter)
        {
            lookupfiltercam.CopyLookFrom(filter);
            lookupfiltercam.Grey_amount = 0;
        }
        CameraPlayer.Far = PlayerCamera.Far;
    }

    /// Every call is a shot.
    public Vector3 pointOfFire()
    {
        rotationFiring = 1;
        firesLeft = !firesLeft;
        (firesLeft ? MuzzleLeft : MuzzleRight)?.Enabled = true;
        (firesLeft ? weaponCanonLeft : weaponCanonRight)?.LocalPosition = firesLeft ? LeftRecoil : RightRecoil;
        Invoke(firesLeft ? nameof(hide_muzzleleft) : nameof(hide_muzzleright), FlashTime / CombatClock.Haste);
        return (firesLeft ? weaponFireLeft : weaponFireRight).Position;
    }

    public void hide_muzzleleft() => MuzzleLeft?.Enabled = false;

    public void hide_muzzleright() => MuzzleRight?.Enabled = false;

    protected override void OnCreated()
    {
        CameraPlayer.Enabled = false;
        dronevision?.Enabled = false;
        hide_muzzleleft();
        hide_muzzleright();
        weaponCanonLeft_localPos = weaponCanonLeft?.LocalPosition ?? Vector3.Zero;
        weaponCanonRight_localPos = weaponCanonRight?.LocalPosition ?? Vector3.Zero;
    }

    protected override void OnDisabled() => ShowEnemiesHot(false);

    protected override void OnFrame()
    {
        if (!isActivo) return;

        rotationFiring = Maths.Lerp(rotationFiring, 0, 3 * Time.Delta);
        Settle(weaponCanonLeft, weaponCanonLeft_localPos, -BarrelStep);
        Settle(weaponCanonRight, weaponCanonRight_localPos, BarrelStep);
        CameraPlayer.FieldOfView = PlayerCamera.FieldOfView;

        if (!isCamInFinalPos)
        {
            if (CameraPlayer.Enabled) Board();
            else ShadowPlayerCamera();
        }
        // A cutaway and the final shot are seen through cameras of their own.
        bool isAboard = CameraPlayer.Enabled && isCamInFinalPos;
        ShowEnemiesHot(isAboard && dronevision is { Enabled: true });
        if (!isAboard) return;

        Aim();
        // The slow-motion perk slows it as it slows its targets; the short slow motion after a kill does not.
        Fly(Time.UnscaledDelta / CombatClock.Haste);
        // The pilot is far away, but it is she who is shot at.
        if (myscenecontroller.Live?.mymegafilter.Live is not { } pilot || lookupfiltercam == null) return;
        (lookupfiltercam.Damage_amount, lookupfiltercam.DamageCover_amount) = (pilot.Damage_amount, pilot.DamageCover_amount);
    }

    void Settle(Transform? cannon, Vector3 rest, float step)
    {
        cannon?.Rotate(Vector3.Forward * PerFrame.Step(step * rotationFiring));
        cannon?.LocalPosition = Vector3.Mix(cannon.LocalPosition, rest, 5 * Time.Delta);
    }

    void ShadowPlayerCamera()
    {
        localpos = PlayerCamera.Transform.Position;
        CameraPlayer.Transform.SetPose(localpos, PlayerCamera.Transform.Rotation);
    }

    void Board()
    {
        // Nobody steers yet, or the first thing in view might be water.
        (pitch, yaw) = (FirstPitch, 0);
        Transform view = CameraPlayer.Transform;
        boarded += Time.Delta / BoardingTime;
        if (boarded >= 1)
        {
            isCamInFinalPos = true;
            view.SetLocal(Vector3.Zero, View);
            dronevision?.Enabled = GameOptions.Graphics != GameOptions.LowGraphics;
            myscenecontroller.Live?.ReleaseActors();
            return;
        }
        view.Position = BezierUtils.GetPoint(localpos, refposCam.TransformPoint(ComesFrom), refposCam.Position, boarded);
        bool looksAtDrone = boarded <= LooksAtDroneUntil;
        Quaternion goal = looksAtDrone ? Quaternion.LookRotation(refposCam.Position - localpos) : refposCam.Rotation * View;
        float share = looksAtDrone ? 1.5f * boarded : 3 * (boarded - LooksAtDroneUntil);
        view.Rotation = Quaternion.Mix(view.Rotation, goal, PerFrame.Share(MathF.Min(share, 1)));
    }

    void Aim()
    {
        pitch = Maths.Clamp(pitch, pitch_min, pitch_max);
        yaw = Maths.Clamp(yaw, yaw_min, yaw_max);
        CameraPlayer.Transform.LocalRotation = View;
        float share = 3.5f * CombatClock.Delta();
        weapontr?.LocalRotation = Quaternion.Mix(weapontr.LocalRotation, View * Quaternion.Euler(-5, 0, 0), share);
    }

    void ShowEnemiesHot(bool isHot)
    {
        if (isHot == areEnemiesHot) return;
        areEnemiesHot = isHot;
        enemieShader ??= FindEnemyMaterials();
        // The dead stay cold.
        if (!isHot) enemieShader.RemoveAll(material => !material.HasKeyword(Vision));
        foreach (var material in enemieShader) material.SetKeyword(Vision, isHot);
    }

    List<Material> FindEnemyMaterials()
    {
        if (myscenecontroller.Live is not { } mission) return [];
        IEnumerable<Component> enemies = [.. mission.map_enemies, .. mission.map_mechs, .. mission.map_drones];
        var parts = enemies.Where(enemy => enemy != null).SelectMany(enemy => enemy.GetAllInChildren<MeshRenderer>(true));
        return [.. parts.Where(part => part.StandsOut).Select(part => part.Material)];
    }

    void LookThroughDrone(bool isOnBoard)
    {
        CameraPlayer.Enabled = isOnBoard;
        PlayerCamera.Enabled = !isOnBoard;
    }
}
