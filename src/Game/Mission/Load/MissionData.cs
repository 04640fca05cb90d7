namespace Halvex.Game;

/// One row of the campaign catalogue.
public class MissionData
{
    public string MissionString = "";
    public string Scene = "";
    public string Title = "";
    public string Description = "";
    public int IdPlayerForced;

    /// The face that the menus show for it.
    public Picture? Opponent;

    /// The catalogue lists the whole campaign, also the chapters whose files and scenes are not packed with this build.
    public bool IsPlayable => MLoadMission.Exists(MissionString) && Engine.Scene.Exists(Scene);

    /// What the menus show of the mission. A damaged file costs its own details, not the screen that lists it.
    public MissionConfigData ReadHeader()
    {
        try
        {
            return MLoadMission.carga_mission_formenu(MissionString, 0);
        }
        catch (MissionFileException failure)
        {
            Log.Error(failure.Message);
            return new MissionConfigData
            {
                missionstring = MissionString,
                scene = Scene,
                mission_title = Title,
                mission_description = Description,
            };
        }
    }
}
