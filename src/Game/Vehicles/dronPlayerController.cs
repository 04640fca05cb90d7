namespace Halvex.Game;

/// The drone that the player looks and fires through, while his courier stays behind with the tablet.
public class dronPlayerController : FlyingRide
{
    const float BoardingTime = 2;
    const float FlashTime = 0.05f;

    public string dronePath = "";
    public SceneController? myscenecontroller;
    public PlayerControl? myplayercontrol;

    /// The drone's camera, and its place on board.
    public Camera? CameraPlayer;
    public Transform? refposCam;
    public float pitch, yaw;
    public float pitch_min = -10, pitch_max = 60;
    public float yaw_min = -45, yaw_max = 45;

    /// The mount turns with the view; its two cannons fire in turn.
    public Transform? weapontr;
    public Transform? weaponFireLeft, weaponFireRight;
    public Renderer? MuzzleLeft, MuzzleRight;

    float boarded;
    bool firesLeft = true;

    static Camera PlayerCamera => CameraPlayerLinks.instance.CamaraPlayerLocal_cam;

    protected override void OnCreated()
    {
        CameraPlayer.Enabled = false;
        HideFlashes();
    }

    public void PosicionarDronePlayer() => PlaceOn("dronePlayerPaths/" + dronePath);

    public void ActivarDrone() => isActivo = true;

    public void ActivarCamaraDrone() => LookThroughDrone(true);

    public void DesactivarCamaraDrone() => LookThroughDrone(false);

    /// Every call is a shot.
    public Vector3 pointOfFire()
    {
        firesLeft = !firesLeft;
        (firesLeft ? MuzzleLeft : MuzzleRight)?.Enabled = true;
        Invoke(nameof(HideFlashes), FlashTime);
        return (firesLeft ? weaponFireLeft : weaponFireRight).Position;
    }

    protected override void OnFrame()
    {
        if (!isActivo || !CameraPlayer.Enabled) return;

        pitch = Maths.Clamp(pitch, pitch_min, pitch_max);
        yaw = Maths.Clamp(yaw, yaw_min, yaw_max);
        boarded += Time.Delta / BoardingTime;
        if (boarded >= 1) Fly(Time.UnscaledDelta);

        Quaternion view = refposCam.Rotation * Quaternion.Euler(pitch, yaw, 0);
        float share = Maths.SmoothStep(0, 1, boarded);
        CameraPlayer.FieldOfView = PlayerCamera.FieldOfView;
        CameraPlayer.Transform.Position = Vector3.Mix(PlayerCamera.Transform.Position, refposCam.Position, share);
        CameraPlayer.Transform.Rotation = Quaternion.MixArc(PlayerCamera.Transform.Rotation, view, share);
        weapontr?.Rotation = Quaternion.Mix(weapontr.Rotation, view, 3.5f * Time.Delta);
    }

    void LookThroughDrone(bool isOnBoard)
    {
        CameraPlayer.Far = PlayerCamera.Far;
        CameraPlayer.Enabled = isOnBoard;
        PlayerCamera.Enabled = !isOnBoard;
    }

    void HideFlashes()
    {
        MuzzleLeft?.Enabled = false;
        MuzzleRight?.Enabled = false;
    }
}
