namespace Halvex.Game;

/// The panel over a soldier's head: his health, and a sign for what he is thinking.
public class SoldierSigns : Component
{
    const float FadeInTime = 0.25f;
    const float FadeOutTime = 1;
    const float ShownTime = 5;

    /// A new sign springs up larger by this share, to catch the eye.
    const float PopSize = 0.7f;
    const float PopTime = 0.3f;

    const float BetweenLooks = 0.2f;

    static readonly Color SuspicionColor = new(1, 0.92156863f, 0.015686275f, 1);
    static readonly Color AlarmColor = new(1, 0, 0, 1);
    static readonly List<Hit> InTheWay = [];

    /// From his neck, in metres.
    public float AboveHead = 0.4f;

    /// A clone must not be told from its original by a panel, and a boss has a label of his own.
    public bool IsSuppressed;

    public Group canvasgroup;
    public Image damage_slider;
    public Label enemy_name;

    /// The plain marker, coloured by how dangerous he is.
    public Graphic alert_standard_image;

    /// The round sign, with its gauge and its question or exclamation mark.
    public SceneObject alert_suspicious_image;
    public Image suspicious_sliderfill;
    public SceneObject alert_yellow_image;
    public SceneObject alert_detectado_image;

    /// The small badge beside the bar, and what it can show.
    public SceneObject Badge;
    public SceneObject ReloadIcon;
    public SceneObject GrenadeIcon;

    Transform head;
    float badgeUntil;
    float shownUntil;
    float signShownAt;
    float nextLook;
    bool isWalledOff;

    public bool ShowsSuspicion => alert_suspicious_image.IsOn && alert_yellow_image.IsOn;

    protected override void OnCreated() => head = Transform.Parent!.FindDeep("Head")!;

    protected override void OnAfterFrame()
    {
        bool isLastShot = SceneController.instance.Live is { IsEnding: true } or { myplayercontrol.lanzarbalafinal: true };
        if (isLastShot || IsSuppressed) desactivarCanvasGroupNow();

        Badge.IsOn = Time.Now < badgeUntil;
        bool isFilm = SceneController.instance.Live?.myplayercontrol is { isPlayingIntro: true } or { IsInCutaway: true };
        if (isFilm) canvasgroup.Alpha = 0;
        bool isDue = Time.Now < shownUntil && !isFilm;

        // Until the alarm is raised, a sign warns through walls, too.
        bool isWarning = alert_suspicious_image.IsOn && SceneController.instance.Live is not { IsPlayerDetected: true };
        bool isHidden = isDue && (!HudView.Shows(Transform.Position) || (!isWarning && IsWalledOff()));
        bool isShown = isDue && !isHidden;
        float step = Time.Delta / (isShown || isHidden ? FadeInTime : FadeOutTime);
        canvasgroup.Alpha = Maths.MoveTowards(canvasgroup.Alpha, isShown ? 1 : 0, step);
        if (canvasgroup.Alpha == 0) return;

        // It ducks and rises with him, but does not bob with every step.
        float height = head.Position.Y - Transform.Parent!.Position.Y + AboveHead;
        bool isFadingIn = canvasgroup.Alpha <= step;
        Transform.LocalPosition = Vector3.Up * Maths.Lerp(Transform.LocalPosition.Y, height, isFadingIn ? 1 : 8 * Time.Delta);

        float pop = 1 - Maths.Clamp01((Time.Now - signShownAt) / PopTime);
        alert_suspicious_image.Transform.LocalScale = new Vector3(1 + PopSize * pop * pop);
    }

    public void activarCanvasGroup(bool stays) => shownUntil = stays ? float.MaxValue : Time.Now + ShownTime;

    /// Shows the panel for at least this long.
    public void ShowFor(float seconds) => shownUntil = MathF.Max(shownUntil, Time.Now + seconds);

    public void ShowReloading(float seconds) => ShowBadge(ReloadIcon, seconds);

    /// He throws one, or runs from one.
    public void ShowGrenade(float seconds) => ShowBadge(GrenadeIcon, seconds);

    public void HideBadge() => badgeUntil = 0;

    public void desactivarCanvasGroup() => shownUntil = 0;

    public void desactivarCanvasGroupNow()
    {
        desactivarCanvasGroup();
        canvasgroup.Alpha = 0;
    }

    public void ShowHealth(float share) => damage_slider.Fill = share;

    /// A name takes the plain marker's place.
    public void ShowName(string? name)
    {
        enemy_name.Text = name ?? "";
        enemy_name.Object.IsOn = name != null;
        alert_standard_image.Object.IsOn = name == null;
    }

    public void HideDanger() => alert_standard_image.Object.IsOn = false;

    public void ShowDanger(Color color) => alert_standard_image.Color = color;

    public void ShowSuspicion(float share) => ShowSign(isAlarm: false, share);

    public void ShowAlarm(float share) => ShowSign(isAlarm: true, share);

    public void ShowDetected() => ShowSign(isAlarm: true, 0);

    public void FillSign(float share) => suspicious_sliderfill.Fill = share;

    public void hideAwareSign() => alert_suspicious_image.IsOn = false;

    /// What breaks lets his bar show over it; a floor, a container or a hut does not.
    bool IsWalledOff()
    {
        if (Time.Now < nextLook || HudView.Camera is not { } camera) return isWalledOff;
        nextLook = Time.Now + BetweenLooks;
        var view = head.Position - camera.Transform.Position;
        Physics.RaycastAll(camera.Transform.Position, view, view.Length(), Layers.Solid, InTheWay);
        isWalledOff = InTheWay.Exists(thing => thing.Collider.GetInParent<DestructionSimple>() == null);
        return isWalledOff;
    }

    void ShowBadge(SceneObject icon, float seconds)
    {
        ReloadIcon.IsOn = icon == ReloadIcon;
        GrenadeIcon.IsOn = icon == GrenadeIcon;
        badgeUntil = Time.Now + seconds;
        ShowFor(seconds);
    }

    void ShowSign(bool isAlarm, float share)
    {
        if (!alert_suspicious_image.IsOn || alert_detectado_image.IsOn != isAlarm) signShownAt = Time.Now;
        alert_suspicious_image.IsOn = true;
        alert_yellow_image.IsOn = !isAlarm;
        alert_detectado_image.IsOn = isAlarm;
        suspicious_sliderfill.Color = isAlarm ? AlarmColor : SuspicionColor;
        FillSign(share);
    }
}
