namespace Halvex.Game;

/// A smart object that remembers who arrived, and so hears when that actor leaves.
public abstract class OccupiedSmartObject : SmartObject
{
    /// The player, when the player is who arrived.
    protected PlayerControl player =>
        owner.Live?.Get<PlayerControl>() ?? throw new InvalidOperationException("No player associated");

    public sealed override void Arrive(SceneObject owner)
    {
        var previous = this.owner;
        this.owner = owner;
        try
        {
            OnArrive();
        }
        catch
        {
            this.owner = previous;
            throw;
        }
    }

    public sealed override void Leave()
    {
        if (owner == null) return;
        OnLeave();
        owner = null;
    }

    protected abstract void OnArrive();

    protected virtual void OnLeave() { }
}
