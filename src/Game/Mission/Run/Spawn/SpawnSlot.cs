namespace Halvex.Game;

/// A place where a spawner puts one actor at a time. It tells the spawner when that actor is gone.
public abstract class SpawnSlot : Component
{
    public delegate void FreeSlot(SpawnSlot slot);

    public float pollFrequency = 0.2f;

    public event FreeSlot? OnSlot_Free;

    /// The object that was placed last.
    public SceneObject? Element { get; protected set; }

    /// Mission files can name slots for machines, but nothing places those.
    public virtual bool IsSupported => true;

    /// Whether the mission counts whom it places.
    public virtual bool PlacesEnemies => false;

    protected static SceneController scene => SceneController.instance;

    public abstract void Spawn(SceneObject element);

    public virtual void FreeElement() { }

    protected void notifyFree() => OnSlot_Free?.Invoke(this);

    /// The entry runs as the slot's own routine, so that stopping the slot also keeps a late actor away.
    protected IEnumerator Watch(IEnumerator entry, Func<bool> isGone)
    {
        yield return entry;
        while (!isGone()) yield return Wait.Seconds(pollFrequency);
        notifyFree();
    }
}
