/*
 * Adds a hiding time, a loop start and detection paths to what RoamerData's constructor reads
 * first from the same node.
 */
namespace Halvex.Game;

/// A mutant as the mission file describes it.
public class MutantData : RoamerData
{
    public float ForceHideOnTime;
    public int isloopingwayfirstPath;
    public List<string> RandomDetectedPaths = [];

    public MutantData() { }

    public MutantData(MissionElement node) : base(node)
    {
        ForceHideOnTime = node.Plain<float>("ForceHideOnTime");
        // Read directly as an int, where the drone's record goes through a float.
        isloopingwayfirstPath = node.Plain<int>("IsLoopingWayFirstPath");
        RandomDetectedPaths = node.Names("Detected_Path");
    }
}
