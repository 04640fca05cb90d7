namespace Halvex.Game;

/// Keeps the player from firing and aiming while standing here.
public class DisableShootingControls : OccupiedSmartObject
{
    protected override void OnArrive() => player.shootCommandAvailable = player.alternateCommandAvaible = false;

    protected override void OnLeave() => player.shootCommandAvailable = player.alternateCommandAvaible = true;
}
