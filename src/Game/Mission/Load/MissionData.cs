namespace Halvex.Game;

/// One row of the campaign catalogue.
public class MissionData
{
    public string MissionString = "";
    public string Scene = "";
    public string Title = "";
    public string Description = "";
    public int IdPlayerForced;

    /// The catalogue lists the whole campaign, also the chapters whose files and scenes are not packed with this build.
    public bool IsPlayable => MLoadMission.Exists(MissionString) && Engine.Scene.Exists(Scene);
}
