namespace Halvex.Game;

/// A placeholder: a guard finds his gun through his cover.
public class EnemyTurrentSmartObject : UnbuiltSmartObject
{
    public override void StopUse() => Refuse();
}
