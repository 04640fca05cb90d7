namespace Halvex.Game;

/// A switch that is worked by shooting it to pieces. Its `DestructionSimple` calls it by name.
public class DestructibleSwitch : Component
{
    public List<Door> DoorsToOpen = [];
    public List<SmartObject> UseSOs = [];

    public void OnSwitchDestroyed()
    {
        foreach (var door in DoorsToOpen) door.Live?.OpenDoor();
        SmartObject.UseAll(UseSOs);
    }
}
