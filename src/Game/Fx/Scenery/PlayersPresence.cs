namespace Halvex.Game;

/// Goes with the player, who runs without colliders, so that automatic doors notice him by the trigger beside it.
public class PlayersPresence : Component
{
    protected override void OnFrame()
    {
        if (SceneController.instance.Live?.myplayercontrol.Live is { } player) Transform.Position = player.Transform.Position;
    }
}
