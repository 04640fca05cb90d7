namespace Halvex.Game;

/// A pack that a condition over saved values opens, whatever the missions and the other packs.
public class NonMissionsPack : PurchaseablePack
{
    public SavedDataCondition Condition;

    public override bool IsAvailable() => Condition.Evaluate();
}
