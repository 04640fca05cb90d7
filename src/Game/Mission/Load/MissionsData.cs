namespace Halvex.Game;

/// The campaign's missions in playing order.
public class MissionsData : Record
{
    public const string Path = "missions/MissionsDataCatalogue";

    public List<MissionData> MissionsList = [];
    public List<MissionData> MissionsList_testB = [];

    public List<MissionData> GetMissionsList => MissionsList;

    public static MissionsData? Load() => Resources.Load<MissionsData>(Path);

    public void CopyList() => MissionsList_testB = MissionsList;

    /// The mission's place in the campaign from 0, or -1 when it is no part of it.
    public int IndexOf(string mission) => MissionsList.FindIndex(row => row.MissionString == mission);

    /// The number by which the player knows a mission. A replay keeps its own, wherever the campaign has got to.
    public static int NumberOf(string mission)
    {
        int index = Load()?.IndexOf(mission) ?? -1;
        return (index >= 0 ? index : Korvane.zs_nextmissionID) + 1;
    }
}
