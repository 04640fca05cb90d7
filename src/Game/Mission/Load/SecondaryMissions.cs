/*
 * Describes one chain of side missions and saves the index that the player has reached in it,
 * under a key of chapter and id that keeps the chains' progress apart.
 */
namespace Halvex.Game;

/// A chain of side missions that hangs off a chapter.
public class SecondaryMissions : Record
{
    public const string SECONDARY_MISSIONS_KEY = "sm_{0}_{1}";

    public int chapter;
    public int id;
    public string MissionToBeat = "";
    public List<SecondaryMissionData> missions = [];
    public Vector2 GlobalOffset;
    public float GlobalPerc = 1;
    public float GlobalAngleInDegs;
    public MissionConfigData.list_skin_player GlobalMissionsType;

    string ProgressKey => string.Format(SECONDARY_MISSIONS_KEY, chapter, id);

    /// <summary>
    /// The index must lie within the list, or the lookup throws.
    /// </summary>
    public string BuildMissionPath(int missionIdx) => MLoadMission.SecondaryPath(chapter, missions[missionIdx].MissionFile);

    /// <summary>
    /// A chain without a mission to beat counts as open here.
    /// </summary>
    public bool IsCatalogueUnlocked() => SecondaryMissionUtils.IsEmptyOrBeaten(MissionToBeat);

    public int CurrentMission() => SavedData.LoadInt(ProgressKey, 0);

    public void SetMission(int index) => SavedData.SaveInt(ProgressKey, index);
}
