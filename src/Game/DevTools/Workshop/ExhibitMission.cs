namespace Halvex.Game;

/// For an exhibit that is played: the mission that its rig is to build.
public class ExhibitMission : Component
{
    public string Mission = "";

    protected override void OnCreated() => Startup.ChooseMission(Mission, MLoadMission.FindPath(Mission));
}
