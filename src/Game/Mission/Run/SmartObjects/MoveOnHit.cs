/*
 * Takes the player's life on arrival as a mark and checks it every PollingFrequency seconds until
 * it is lower, then makes the move that Change names; leaving ends the watch.
 */
namespace Halvex.Game;

/// Drives the player out of this point as soon as it has been hurt there.
public class MoveOnHit : OccupiedSmartObject
{
    public enum ChangeCoverType { FRONT, LEFT, RIGHT }

    public ChangeCoverType Change;
    public float PollingFrequency = 1;

    protected override void OnArrive() => StartRoutine(WatchHealth(player));

    protected override void OnLeave() => StopAllRoutines();

    IEnumerator WatchHealth(PlayerControl occupant)
    {
        float life = occupant.actual_life;
        // Healing does not raise the mark: after arriving with 80 and healing to 100, a drop to 90
        // moves nobody, but 79 does.
        while (occupant.actual_life >= life || occupant.isDead)
        {
            yield return Wait.Seconds(PollingFrequency);
            if (occupant == null) yield break;
        }

        occupant.weaponControl.ActionSecondary();
        if (Change == ChangeCoverType.FRONT) occupant.nextSpawnFront();
        if (Change == ChangeCoverType.LEFT) occupant.nextSpawnLeft();
        if (Change == ChangeCoverType.RIGHT) occupant.nextSpawnRight();
    }
}
