/*
 * Adds a drone's speed, offset and detection paths to the fields that RoamerData's constructor has
 * already read from the same node.
 */
namespace Halvex.Game;

/// An enemy drone as the mission file describes it.
public class DroneData : RoamerData
{
    public bool hasTargetMark;
    public int isloopingwayfirstPath;
    public Vector3 offsetpos;
    public List<string> RandomDetectedPaths = [];
    public float Speed = 4;
    public bool ForceLookWaypoints;

    public DroneData() { }

    public DroneData(MissionElement node) : base(node)
    {
        hasTargetMark = node.Plain<bool>("hasTargetMark");
        // Read as a float, so that a whole number written with a decimal part still counts.
        isloopingwayfirstPath = WholeOrZero(node.Plain<float>("IsLoopingWayFirstPath"));
        offsetpos = new(node.Plain<float>("OffsetPosX"), node.Plain<float>("OffsetPosY"), node.Plain<float>("OffsetPosZ"));
        RandomDetectedPaths = node.Names("Detected_Path");
        Speed = node.Plain("Speed", Speed);
        ForceLookWaypoints = node.Plain<bool>("ForceLookWaypoints");
    }

    /// <summary>
    /// Does not round: 2.0 gives 2, but 2.5, NaN and the infinities give 0.
    /// </summary>
    static int WholeOrZero(float number) => float.IsInteger(number) ? (int)number : 0;
}
