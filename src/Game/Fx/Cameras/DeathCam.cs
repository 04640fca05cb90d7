namespace Halvex.Game;

/// A camera that frames an enemy's cover and borrows a panel for a moment when its soldier falls.
/// With neither panel given, it takes the mission's split panel on the right, or on the left while a cover is offered on the
/// right; and its canvas panel while that one is busy.
public class DeathCam : Component
{
    public Camera DeathCamera;
    public SplitCamController? Split;
    public CanvasCAnimator? SplitCanvas;
    public float TimeAnimation = 0.5f;

    /// Whom to keep in view, since a blast throws him far from his cover.
    public Transform? Fallen;

    protected override void OnStarted() => DeathCamera.Object.IsOn = false;

    protected override void OnAfterFrame()
    {
        if (DeathCamera.Object.IsOn && Fallen.Live is { } body) DeathCamera.Transform.LookAt(body.Position);
    }

    /// A panel that is showing something else is left to it.
    public void ActivateDeathCam()
    {
        var (split, canvas) = (Split, SplitCanvas);
        if (split == null && canvas == null && SceneController.instance.Live is { } mission)
        {
            int side = mission.gameControls.Live is { btn_moveRight.Object.IsOn: true } ? 1 : 0;
            (split, canvas) = (mission.splitscreens.ElementAtOrDefault(side), mission.splitCanvas);
        }

        if (split.Live is { Object.IsOn: false } free) StartRoutine(Show(free));
        else if (canvas.Live is { isActivo: false } idle) StartRoutine(Show(idle));
    }

    IEnumerator Show(SplitCamController panel)
    {
        var (previousObjLinked, previousTimeAnimation) = (panel.CameraObjLinked, panel.TimeAnimationPosition);
        (panel.CameraObjLinked, panel.TimeAnimationPosition) = (DeathCamera.Object, TimeAnimation);
        panel.Activar();
        while (panel.isAnimationPosition_In) yield return null;

        panel.TimeAnimationPosition = previousTimeAnimation;
        panel.Desactivar();
        while (panel.isAnimationPosition_Out) yield return null;

        // A move of the player may have opened the panel again before it had left.
        DeathCamera.Object.IsOn = false;
        panel.CameraObjLinked = previousObjLinked;
        previousObjLinked.Live?.IsOn = panel.Object.IsOn;
    }

    IEnumerator Show(CanvasCAnimator panel)
    {
        panel.CamaraAsociada = DeathCamera.Object;
        panel.Activar();
        while (panel.isShowing) yield return null;
        panel.Desactivar();
    }
}
