namespace Halvex.Game;

/// A camera that frames an enemy's cover and borrows the split panel for a moment when its soldier falls.
public class DeathCam : Component
{
    public Camera DeathCamera;
    public SplitCamController? Split;
    public float TimeAnimation = 0.5f;

    protected override void OnStarted() => DeathCamera.Object.IsOn = false;

    /// A panel that is showing something else is left to it.
    public void ActivateDeathCam()
    {
        if (Split != null && !Split.Object.IsOn) StartRoutine(Show());
    }

    IEnumerator Show()
    {
        var (previousObjLinked, previousTimeAnimation) = (Split.CameraObjLinked, Split.TimeAnimationPosition);
        (Split.CameraObjLinked, Split.TimeAnimationPosition) = (DeathCamera.Object, TimeAnimation);
        Split.Activar();
        while (Split.isAnimationPosition_In) yield return null;

        Split.TimeAnimationPosition = previousTimeAnimation;
        Split.Desactivar();
        while (Split.Object.IsOn) yield return null;
        Split.CameraObjLinked = previousObjLinked;
    }
}
