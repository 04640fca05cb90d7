/*
 * Stores one configured value under DataName, on arrival or, with UseOnLeave, on leaving; a direct
 * call to Use writes either way. WriteTypeData picks the field that is read. Numbers and strings
 * go through Write, which replaces or combines, while booleans are worked out from the stored one
 * and then set.
 */
using DataType = Halvex.Game.SmartObjectsGlobalBlackboard.DataType;

namespace Halvex.Game;

/// Writes one value on the blackboard when the actor arrives, or when it leaves.
public class WriteInBlackboard : OccupiedSmartObject
{
    public enum WriteTypeOperation { COMBINE, SET }

    public string DataName = "";
    public bool DataBool;
    public int DataInt;
    public float DataFloat;
    public string DataString = "";
    public DataType WriteTypeData;
    public WriteTypeOperation WriteOp;
    /// When empty, the scene's.
    public SmartObjectsGlobalBlackboard? Blackboard;
    public bool UseOnLeave;

    SmartObjectsGlobalBlackboard Board => Blackboard ?? SmartObjectsGlobalBlackboard.instance!;
    bool Replaces => WriteOp == WriteTypeOperation.SET;

    protected override void OnArrive()
    {
        if (!UseOnLeave) Use();
    }

    protected override void OnLeave()
    {
        if (UseOnLeave) Use();
    }

    public override void Use()
    {
        switch (WriteTypeData)
        {
            case DataType.INT:
                Write(new BB_Int(DataInt));
                break;
            case DataType.FLOAT:
                Write(new BB_Float(DataFloat));
                break;
            case DataType.STRING:
                Write(new BB_String(DataString));
                break;
            // Under COMBINE a name never written reads as false, so a DataBool of true still
            // stores false; SET skips that read.
            case DataType.BOOL_AND:
                Board.SetData(DataName, new BB_Bool((Replaces || Board.GetData<bool>(DataName)) && DataBool));
                break;
            case DataType.BOOL_OR:
                Board.SetData(DataName, new BB_Bool(Board.GetData<bool>(DataName) || DataBool));
                break;
        }
    }

    void Write(BlackBoardData value)
    {
        // The first COMBINE on a new name stores the value as it is, since CombineData finds
        // nothing to join it to.
        if (Replaces) Board.SetData(DataName, value);
        else Board.CombineData(DataName, value);
    }
}
