namespace Halvex.Game;

// Aiming and firing. While no panel is open the mouse is captured, and stands for the dragging finger.
public partial class GamblingController
{
    /// A longer step sideways is another finger, not a drag.
    const float LongestStep = 90;
    const float DegreesPerDrag = 0.01f;

    /// The sway's strength is given for a frame at this rate.
    const float SwayFrameRate = 60;
    const float FlashSeconds = 0.15f;
    const float Reach = 100;

    /// A finger turns the view half as fast upwards as sideways; a mouse must turn it alike both ways.
    static readonly Vector2 DragPerCount = new(0.25f, 0.5f);

    public Transform eye;
    public SceneObject muzzleFlash;
    public Transform cartridgeSpawn;
    public RangeRifle rifle;
    public float move_sensibilidad = 2;
    public float yMinLimit = -89, yMaxLimit = 89, xMinLimit = -89, xMaxLimit = 89;
    public float noise_factor, noise_factorY;
    public LayerMask hitlayer = Layers.Shootable;

    float PosX, PosY;
    float pitch, yaw;
    Quaternion initial_localrotation;

    protected override void OnDisabled() => Input.IsMouseCaptured = false;

    protected override void OnFrame()
    {
        // The click that closed a panel is not meant for the gun.
        bool wasCaptured = Input.IsMouseCaptured;
        Input.IsMouseCaptured = !isShowingPopUp;
        if (isShowingPopUp) return;

        if (wasCaptured) ReadMouse();
        Aim();
    }

    public void OnFingerMove(TouchPhase phase, Vector2 step)
    {
        if (phase == TouchPhase.Ended) (PosX, PosY) = (0, 0);
        else if (phase == TouchPhase.Moved && MathF.Abs(step.X) < LongestStep) (PosX, PosY) = (PosX + step.X, PosY + step.Y);
    }

    public void PressShoot()
    {
        if (!canShoot || isShowingTargetPrizes || isShowingPopUp || muzzleFlash.IsOn) return;

        Resources.Load<SceneObject>("Prefabs/casquillo")?.Copy(cartridgeSpawn.Position, cartridgeSpawn.Rotation);
        muzzleFlash.IsOn = true;
        Invoke(nameof(HideFlash), FlashSeconds);
        rifle.Fire();
        if (!Physics.Raycast(eye.Position, eye.Forward, out var hit, Reach, hitlayer)) return;

        SceneObject struck = hit.Collider.Object;
        var mark = BulletHoles.createdbulletHole(struck.Tag)?.Copy(hit.Point, Quaternion.LookRotation(hit.Normal));
        mark?.Transform.Parent = struck.Transform;
        if (struck.GetInParent<GamblingDiana>() is { IsUp: true } target) StartRoutine(DianasSetData(target));
    }

    void HideFlash() => muzzleFlash.IsOn = false;

    /// A flick of the mouse is no second finger: it turns the view as fast as a drag may.
    void ReadMouse()
    {
        Vector2 step = Input.MouseDelta * DragPerCount * Controls.MouseSensitivity;
        step.X = Math.Clamp(step.X, 1 - LongestStep, LongestStep - 1);
        if (Korvane.InvertYAxis) step.Y = -step.Y;
        OnFingerMove(TouchPhase.Moved, step);
        if (Input.WentDown(Controls.KeyOf(Control.Fire))) PressShoot();
    }

    void Aim()
    {
        float degrees = Korvane.factor_desptouchsinzoom * move_sensibilidad * DegreesPerDrag;
        float sway = MathF.Sin(Time.Now) * Time.Delta * SwayFrameRate;
        pitch -= PosY * degrees / 2 + sway * Maths.Perlin(Time.Now, 0) * noise_factorY;
        yaw += PosX * degrees + sway * Maths.Perlin(0, Time.Now) * noise_factor;
        (pitch, yaw) = (Math.Clamp(pitch, yMinLimit, yMaxLimit), Math.Clamp(yaw, xMinLimit, xMaxLimit));
        eye.LocalRotation = initial_localrotation * Quaternion.Euler(pitch * Korvane.ejes, yaw * Korvane.ejes, 0);
        (PosX, PosY) = (0, 0);
    }
}
