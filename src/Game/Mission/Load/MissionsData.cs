namespace Halvex.Game;

/// The campaign's missions in playing order.
public class MissionsData : Record
{
    public const string Path = "missions/MissionsDataCatalogue";

    public List<MissionData> MissionsList = [];
    public List<MissionData> MissionsList_testB = [];

    public List<MissionData> GetMissionsList => MissionsList;

    public static MissionsData Load() => Resources.Load<MissionsData>(Path)!;

    public void CopyList() => MissionsList_testB = MissionsList;

    /// The mission's place in the campaign from 0, or -1 when it is no part of it.
    public int IndexOf(string mission) => MissionsList.FindIndex(row => row.MissionString == mission);
}
