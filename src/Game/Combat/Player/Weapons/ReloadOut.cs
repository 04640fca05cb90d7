namespace Halvex.Game;

/// On the animator's reload state: leaving it ends the player's reload, if its time has not done so already.
public class ReloadOut : StateBehaviour
{
    public override void OnExit(Animator animator) => animator.Get<PlayerControl>()?.end_accion_recarga();
}
