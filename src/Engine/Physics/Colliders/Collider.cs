namespace Halvex.Engine;

/// A shape that rays meet and bodies bump into.
public abstract class Collider : Component
{
    static int created;

    ColliderIndex? index;
    bool isStale = true;

    /// Bodies pass through a trigger; rays still hit it.
    public bool IsTrigger
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Reshape();
        }
    }

    /// The rigid body on its object or on the nearest parent.
    public new RigidBody? Body => GetInParent<RigidBody>();

    /// In the world.
    public abstract Bounds Bounds { get; }

    internal int Slot { get; set; }

    /// Counts up from the first to be created; it decides which of two at the same distance is met first.
    internal int Number { get; private set; }

    /// The point itself if it lies inside.
    public abstract Vector3 ClosestPoint(Vector3 point);

    internal abstract bool Cast(in Sweep sweep, out Hit hit);

    internal abstract bool Touches(Vector3 center, float radius);

    internal void ChangeLayer()
    {
        if (index == null) return;
        index.Remove(this);
        index = ColliderIndex.Of(Object.Layer);
        index.Add(this);
    }

    protected internal override void OnCreated()
    {
        Number = ++created;
        Transform.Moved += MarkStale;
    }

    protected internal override void OnDestroyed() => Transform.Moved -= MarkStale;

    protected internal override void OnEnabled()
    {
        if (FilmSet.Holds(this)) return;
        index = ColliderIndex.Of(Object.Layer);
        index.Add(this);
        Reshape();
    }

    protected internal override void OnDisabled()
    {
        Reshape();
        index?.Remove(this);
        index = null;
    }

    /// True once after each change of pose or size, and always for a collider that is not told of its moves.
    private protected bool TakeChange()
    {
        bool hasChanged = isStale || index == null;
        isStale = false;
        return hasChanged;
    }

    private protected void Reshape()
    {
        MarkStale();
        if (index != null) Body?.Reshape();
    }

    void MarkStale()
    {
        isStale = true;
        index?.MarkStale(Slot);
    }
}
