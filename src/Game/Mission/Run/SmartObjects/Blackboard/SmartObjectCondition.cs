namespace Halvex.Game;

/// Tests something and, by the outcome, makes other smart objects available or unavailable.
public abstract class SmartObjectCondition : SmartObject
{
    public SmartObject[] SOsToEnableOnTrue = [];
    public SmartObject[] SOsToDisableOnTrue = [];
    public SmartObject[] SOsToEnableOnFalse = [];
    public SmartObject[] SOsToDisableOnFalse = [];

    public override void Arrive(SceneObject owner) => CheckCondition();

    public override void Use() => CheckCondition();

    public abstract bool CheckCondition();

    /// Switches the lists of the outcome and hands it on.
    protected bool Conclude(bool isMet)
    {
        if (isMet) OnConditionMet();
        else OnConditionFailed();
        return isMet;
    }

    protected void OnConditionMet() => Switch(SOsToEnableOnTrue, SOsToDisableOnTrue);

    protected void OnConditionFailed() => Switch(SOsToEnableOnFalse, SOsToDisableOnFalse);

    static void Switch(SmartObject[] on, SmartObject[] off)
    {
        foreach (var target in on) target.isAvailable = true;
        foreach (var target in off) target.isAvailable = false;
    }
}
