namespace Halvex.Game;

/// A placeholder: whatever is asked of it is an error.
public class KillEnemySmartObject : UnbuiltSmartObject
{
    public bool UseOnLeave;
    public string EnemyName = "";

    public override void StopUse() => Refuse();
}
