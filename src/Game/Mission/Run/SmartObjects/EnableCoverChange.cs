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
        if (point.nextSpawnPlayerRight != null) player.canMovingToRightSpawn = isAllowed;
        if (point.nextSpawnPlayerLeft != null) player.canMovingToLeftSpawn = isAllowed;
        if (point.nextSpawnPlayerFwd != null) player.canMovingToFwdSpawn = isAllowed;
        if (point.nextSpawnPlayerBack != null) player.canMovingToBackSpawn = isAllowed;
    }

    protected override void OnArrive() => StartRoutine(Allow(player));

    protected override void OnLeave()
    {
        StopAllRoutines();
        if (!DisableWhenLeaving) return;
        player.canMovingToRightSpawn = player.canMovingToLeftSpawn = false;
        player.canMovingToFwdSpawn = player.canMovingToBackSpawn = false;
    }

    IEnumerator Allow(PlayerControl occupant)
    {
        yield return Wait.Seconds(delay);
        if (occupant == null) yield break;
        SetMoves(occupant, isAllowed: true);
        occupant.showChangeCoverMessage = false;
    }
}
