namespace Halvex.Game;

/// The one tween of the interface: position, scale, rotation and alpha, each on a track with its own time and easing.
/// When the last track has ended, it runs its finish actions.
public partial class CanvasAnimation : Component
{
    /// Starts anew whenever the object is switched on again.
    public bool isActiveOnEnable = true;

    /// Running; as a setting, whether it starts by itself.
    public bool isActive = true;
    public bool isPauseOnSceneControllerPaused;
    public bool UseUnScaledTime;

    /// Moved instead of the tween's own object.
    public SceneObject? target_manual;
    public CanvasAnimation? activateCanvasOnFinish;
    public SceneObject? activateObjectOnFinish;
    public SceneObject? HideObjectOnFinish;

    bool firstime;
    Transform myrect;
    Graphic? myimage;
    Group? mycanvasgroup;
    Vector3 reset_pos, reset_scale;
    Quaternion reset_rot;
    float reset_alpha;

    public event Action? OnFinished;

    public void StartingAndShow()
    {
        Object.IsOn = true;
        Starting();
    }

    public void Starting()
    {
        FindElement();
        StartPosition();
        StartScale();
        StartRotation();
        StartAlpha();
        isActive = true;
    }

    /// The element stays where it is, and no finish action runs.
    public void Pause() => isActive = false;

    /// Gives up all tracks for good, so that only the finish actions are left.
    public void Play()
    {
        TimeAniPosition = TimeAniScale = TimeAniRotating = TimeAniAlpha = 0;
        isPositioning = isScaling = isRotating = isAlphing = false;
        StartingAndShow();
    }

    public void Reset()
    {
        if (myrect == null) return;
        myrect.LocalPosition = reset_pos;
        myrect.LocalRotation = reset_rot;
        myrect.LocalScale = reset_scale;
        mycanvasgroup?.Alpha = reset_alpha;
    }

    public void finishedAnimation()
    {
        activateCanvasOnFinish.Live?.Starting();
        activateObjectOnFinish.Live?.IsOn = true;
        HideObjectOnFinish.Live?.IsOn = false;
        OnFinished?.Invoke();
        isActive = false;
        if (AffectCanvasGroup && interactable_activateOnEnd) mycanvasgroup?.Reacts = true;
    }

    protected override void OnEnabled()
    {
        if (isActiveOnEnable && firstime) Starting();
    }

    protected override void OnStarted()
    {
        FindElement();
        if (isActive) Starting();
        firstime = true;
    }

    protected override void OnFrame()
    {
        if (!isActive || myrect == null) return;
        if (isPauseOnSceneControllerPaused && SceneController.instance.Live is { isPaused: true }) return;

        float delta = UseUnScaledTime ? Time.UnscaledDelta : Time.Delta;
        if (isPositioning && Advance(ref countertimePosition, delta, DelayTimeAniPosition, TimeAniPosition) is { } moved)
            StepPosition(moved);
        if (isScaling && Advance(ref countertimeScale, delta, DelayTimeAniScale, TimeAniScale) is { } scaled)
            StepScale(scaled);
        if (isRotating && Advance(ref countertimeRotation, delta, DelayTimeAniRotating, TimeAniRotating) is { } turned)
            StepRotation(turned);
        if (isAlphing && Advance(ref countertimeAlpha, delta, DelayTimeAniAlphaFinal, TimeAniAlphaFinal) is { } faded)
            StepAlpha(faded);
        if (!isPositioning && !isScaling && !isRotating && !isAlphing) finishedAnimation();
    }

    /// Also for a start that comes before the first frame: the pose to return to is the one that no track has touched.
    void FindElement()
    {
        if (myrect is not null) return;
        myrect = (target_manual.Live ?? Object).Transform;
        myimage = myrect.Get<Image>() ?? myrect.Get<Graphic>();
        mycanvasgroup = myrect.Get<Group>();
        starting_position = reset_pos = myrect.LocalPosition;
        reset_rot = myrect.LocalRotation;
        reset_scale = myrect.LocalScale;
        reset_alpha = mycanvasgroup?.Alpha ?? 1;
    }

    /// A track's progress from 0 to 1, or none while it waits out its delay.
    static float? Advance(ref float counter, float delta, float delay, float duration)
    {
        counter += delta;
        if (counter < delay) return null;
        return duration > 0 ? Maths.Clamp01((counter - delay) / duration) : 1;
    }
}
