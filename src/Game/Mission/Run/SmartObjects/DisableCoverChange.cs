namespace Halvex.Game;

/// Pins the player to this point, after a delay.
public class DisableCoverChange : OccupiedSmartObject
{
    public float delay = 1;

    protected override void OnArrive() => StartRoutine(Forbid(player));

    protected override void OnLeave() => StopAllRoutines();

    IEnumerator Forbid(PlayerControl occupant)
    {
        yield return Wait.Seconds(delay);
        if (occupant != null) EnableCoverChange.SetMoves(occupant, isAllowed: false);
    }
}
