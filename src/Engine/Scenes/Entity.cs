using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Halvex.Engine;

/// What objects, transforms and components have in common: they equal null once destroyed, and they find each other.
public abstract class Entity
{
    private protected Entity() { }

    public bool IsDestroyed { get; internal set; }

    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform { get; internal set; } = null!;

    /// The name of the object.
    public string Name
    {
        get => Object.OwnName;
        set => Object.OwnName = value;
    }

    /// The first component of a class or interface on this object.
    public T? Get<T>() where T : class
    {
        foreach (var component in Object.OwnComponents)
            if (component is T found) return found;
        return Transform as T;
    }

    public List<T> GetAll<T>() where T : class => [.. Object.OwnComponents.OfType<T>()];

    /// On this object, else on the nearest parent.
    public T? GetInParent<T>() where T : class
    {
        for (var holder = Transform; holder is not null; holder = holder.Parent)
            if (holder.Get<T>() is { } found) return found;
        return null;
    }

    /// On this object or below it, depth first.
    public T? GetInChildren<T>(bool includeOff = false) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in Transform.OwnChildren)
            if ((includeOff || child.Object.IsOn) && child.GetInChildren<T>(includeOff) is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeOff = false) where T : class
    {
        List<T> found = [];
        Collect(found, includeOff);
        return found;
    }

    /// Adds what <see cref="GetAllInChildren"/> would give to a list that the caller keeps.
    public void Collect<T>(List<T> into, bool includeOff = false) where T : class
    {
        if (Transform is T transform) into.Add(transform);
        foreach (var component in Object.OwnComponents)
            if (component is T found) into.Add(found);
        foreach (var child in Transform.OwnChildren)
            if (includeOff || child.Object.IsOn) child.Collect(into, includeOff);
    }

    public static bool operator ==([NotNullWhen(false)] Entity? a, Entity? b) => ReferenceEquals(a.Live, b.Live);

    public static bool operator !=([NotNullWhen(true)] Entity? a, Entity? b) => !(a == b);

    public override bool Equals(object? other) => other is null ? IsDestroyed : ReferenceEquals(this, other);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{Name} ({GetType().Name})";
}
