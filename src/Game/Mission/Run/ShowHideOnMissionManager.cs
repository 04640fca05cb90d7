/*
 * Gathers the markers once at the start; ActionHideObject, run as a routine, then sets them for
 * the given point.
 */
namespace Halvex.Game;

/// Hides and shows the marked scenery as the player moves from point to point.
public class ShowHideOnMissionManager : Component
{
    public List<ShowHideOnMission> ObjectsList = [];
    public List<SpawnPlayerValues> SpawnPlayerList = [];
    public bool isActivo = true;

    protected override void OnStarted() => ObjectsList = Scene.FindAll<ShowHideOnMission>();

    /// <summary>
    /// Ordinal order compares character by character, so "P10" comes before "P2".
    /// </summary>
    public void UpdateList() =>
        SpawnPlayerList = [.. Scene.FindAll<SpawnPlayerValues>().OrderBy(point => point.Name, StringComparer.Ordinal)];

    public IEnumerator ActionHideObject(SpawnPlayerValues SpawnActive, float timedelay)
    {
        yield return Wait.Seconds(timedelay);
        // Objects that don't list the point are switched on, which undoes an earlier hiding.
        foreach (var marker in ObjectsList)
            if (marker != null) marker.Object.IsOn = !marker.HideOnSpawnPlayer.Contains(SpawnActive);
    }
}
