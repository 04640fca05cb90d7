namespace Halvex.Game;

/// Makes the player jump when he runs into it.
public class TriggerJumpPlayer : Component
{
    Collider? zone;
    bool isActivate;

    protected override void OnCreated() => zone = Get<Collider>();

    // A living player has no colliders that could enter a trigger.
    protected override void OnFrame()
    {
        var player = SceneController.instance.Live?.myplayercontrol.Live;
        bool isInside = player != null && zone != null && zone.Bounds.Contains(player.Hips.Position);
        if (isInside && !isActivate) player!.anim.SetTrigger("jumping");
        isActivate = isInside;
    }
}
