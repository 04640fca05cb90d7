namespace Halvex.Game;

/// Whatever enters its trigger is taken off what carried it.
public class OnTriggerParentNull : Component
{
    public LayerMask TriggerLayers;

    protected override void OnTriggerEnter(Collider other)
    {
        if (TriggerLayers.Contains(other.Object.Layer)) other.Transform.Parent = null;
    }
}
