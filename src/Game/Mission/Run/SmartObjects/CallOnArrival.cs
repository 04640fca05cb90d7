namespace Halvex.Game;

/// Makes a call when an actor arrives.
public class CallOnArrival : SmartObject
{
    public MethodCall? Call;

    public override void Arrive(SceneObject owner) => Call?.Invoke();
}
