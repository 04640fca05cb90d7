namespace Halvex.Game;

/// For a scene that only leads on to a mission of the campaign.
public class MissionDoor : Component
{
    public string Mission = "";

    protected override void OnStarted()
    {
        var row = MissionsData.Load().MissionsList.Find(each => each.MissionString == Mission);
        if (row is not { IsPlayable: true } || !MenuRoutes.ToMission(row)) MenuRoutes.ToMap();
    }
}
