namespace Halvex.Game;

/// Gives the player back firing and aiming.
public class EnableShooting : OccupiedSmartObject
{
    protected override void OnArrive()
    {
        player.shootCommandAvailable = player.alternateCommandAvaible = true;
        player.isMovingBetweenSpawns = false;
    }
}
