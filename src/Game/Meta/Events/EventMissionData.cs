namespace Halvex.Game;

public class EventMissionData
{
    static readonly string[] ProgressKeys = ["_obj_0", "_isplayed", "_nplayed", "_nplayed_OK", "_actioncompleted"];

    /// The mission's id.
    public string MissionFile = "";

    /// Whom the start panel shows.
    public Asset<Picture>? Opponent;

    public bool IsWon => MLoadMission.IsCleared(MissionFile);

    /// As if it had never been played.
    public void Forget()
    {
        foreach (string key in ProgressKeys) SavedData.RemoveData(MissionFile + key);
    }
}
