namespace Halvex.Game;

/// On a point of the team-mate: lets the player move left and right once the team-mate has got there.
public class EnableCoverChangeFromSupport : OccupiedSmartObject
{
    protected override void OnArrive()
    {
        var leader = SceneController.instance.myplayercontrol;
        if (leader.myspawnplayer.nextSpawnPlayerRight != null) leader.CanMovingToRightSpawn = true;
        if (leader.myspawnplayer.nextSpawnPlayerLeft != null) leader.CanMovingToLeftSpawn = true;
    }
}
