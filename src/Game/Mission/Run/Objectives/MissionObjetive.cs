namespace Halvex.Game;

/// One objective of a mission. The first decides between win and loss; each earns a star.
public class MissionObjetive
{
    public MissionObjetiveTypes ObjType;
    public float ActualValue;
    public float Value;
    public bool Accomplished;
    /// Accomplished in an earlier run.
    public bool AccomplishedAlready;
    public bool Failed;
    public string Name = "";
    public string LabelStatus = "";

    /// The status for a place of its own, without the brackets that set it off from the name.
    public string BareStatus => LabelStatus.Trim(' ', '(', ')');

    /// Once decided, an objective stays as it is for the rest of the run.
    public bool IsDecided => Accomplished || Failed;

    public int GetMask() => 1 << (int)ObjType;

    public void ResetRun()
    {
        Accomplished = Failed = false;
        ActualValue = 0;
        LabelStatus = "";
    }
}
