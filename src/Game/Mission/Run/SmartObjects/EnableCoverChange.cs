/*
 * Waits for the delay after an arrival, then opens the moves through SetMoves, which
 * DisableCoverChange calls to forbid them. Leaving stops the wait first, so a player who goes
 * early is not given moves late. With DisableWhenLeaving, all four directions are then closed.
 */
namespace Halvex.Game;

/// Lets the player move to this point's neighbours, after a delay.
public class EnableCoverChange : OccupiedSmartObject
{
    public float delay = 1;
    public bool DisableWhenLeaving = true;

    /// Allows or forbids each direction in which the player's point has a neighbour.
    public static void SetMoves(PlayerControl player, bool isAllowed)
    {
        var point = player.myspawnplayer;
        player.IsPinned = !isAllowed;
        if (point.nextSpawnPlayerRight != null) player.CanMovingToRightSpawn = isAllowed;
        if (point.nextSpawnPlayerLeft != null) player.CanMovingToLeftSpawn = isAllowed;
        if (point.nextSpawnPlayerFwd != null) player.CanMovingToFwdSpawn = isAllowed;
        if (point.nextSpawnPlayerBack != null) player.CanMovingToBackSpawn = isAllowed;
    }

    protected override void OnArrive() => StartRoutine(Allow(player));

    protected override void OnLeave()
    {
        StopAllRoutines();
        if (!DisableWhenLeaving) return;
        // Unlike SetMoves, this also clears directions that have no neighbour, and it leaves
        // IsPinned as it was.
        player.CanMovingToRightSpawn = player.CanMovingToLeftSpawn = false;
        player.CanMovingToFwdSpawn = player.CanMovingToBackSpawn = false;
    }

    IEnumerator Allow(PlayerControl occupant)
    {
        yield return Wait.Seconds(delay);
        if (occupant == null) yield break;
        SetMoves(occupant, isAllowed: true);
        occupant.showChangeCoverMessage = false;
    }
}
