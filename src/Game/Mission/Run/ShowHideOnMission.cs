namespace Halvex.Game;

/// Marks scenery that is hidden while the player stands at one of the listed points.
public class ShowHideOnMission : Component
{
    public List<SpawnPlayerValues> HideOnSpawnPlayer = [];
}
