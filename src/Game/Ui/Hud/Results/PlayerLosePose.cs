namespace Halvex.Game;

/// Turns a menu figure into the one that stands behind the end screen after a loss.
public class PlayerLosePose : Component
{
    const int IdleVariants = 3;

    public Transform? CameraPos;
    public AnimatorController? animatorcontroller;

    protected override void OnStarted()
    {
        PoseFraming.Apply(CameraPos);
        GetInChildren<AnimCharacterMenu>(includeOff: true)?.Enabled = false;
        GetInChildren<HandIK>(includeOff: true)?.Enabled = false;
        Object.SetLayerDeep(Object.Layer);

        if (GetInChildren<Animator>(includeOff: true) is not { } animat) return;
        animat.Object.IsOn = true;
        animat.Transform.LocalRotation = Quaternion.Identity;
        if (animatorcontroller != null) animat.Controller = animatorcontroller;
        animat.SetFloat("idleLose", Random.Fx.Range(0, IdleVariants));
    }
}
