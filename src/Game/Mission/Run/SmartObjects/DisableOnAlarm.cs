namespace Halvex.Game;

/// Makes another smart object unavailable when the actor arrives with the alarm raised.
public class DisableOnAlarm : SmartObject
{
    public SmartObject SOToDisable;

    public override void Arrive(SceneObject owner)
    {
        if (SceneController.instance.IsPlayerDetected) SOToDisable.IsAvailable = false;
    }
}
