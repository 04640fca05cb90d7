namespace Halvex.Game;

/// Takes the player out of the sniper scope.
public class HideScope : OccupiedSmartObject
{
    protected override void OnArrive() => player.RestoreScope();
}
