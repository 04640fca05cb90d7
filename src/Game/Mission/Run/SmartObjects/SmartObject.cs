namespace Halvex.Game;

/// A scripted hook on a point of the level: it does one small thing when an actor arrives, uses it or leaves.
public abstract class SmartObject : Component, ISmartObject
{
    public SmartObjectType type;
    public OwnerType ownerType;
    public bool isAvailable = true;
    /// The actor that stands here. Only the kinds that record it are told when it leaves.
    public SceneObject? owner;

    public SmartObjectType SOType => type;
    public OwnerType OwnerT => ownerType;
    public SceneObject? Owner => owner;

    public bool IsAvailable
    {
        get => isAvailable;
        set => isAvailable = value;
    }

    public abstract void Arrive(SceneObject owner);

    public virtual void Use() { }

    public virtual void StopUse() { }

    public virtual void Leave() { }

    /// Availability is read entry by entry, so a condition gates what comes after it in the list. What this mission's
    /// dressing has switched off stays out of it.
    public static void ArriveAll(IReadOnlyList<SmartObject> list, OwnerType kind, SceneObject actor)
    {
        foreach (var entry in list)
        {
            bool isMeant = entry != null && entry.Object.IsActive && entry.ownerType == kind && entry.isAvailable;
            if (isMeant) entry!.Guard(() => entry.Arrive(actor));
        }
    }

    public static void UseAll(IReadOnlyList<SmartObject> list)
    {
        foreach (var entry in list)
            if (entry != null && entry.isAvailable) entry.Guard(entry.Use);
    }

    public static void LeaveAll(IReadOnlyList<SmartObject> list, SceneObject actor)
    {
        foreach (var entry in list)
            if (entry != null && entry.owner == actor) entry.Guard(entry.Leave);
    }

    // One badly set up script must not keep the actor from its cover or the other scripts from running.
    void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception failure)
        {
            Log.Error($"[{GetType().Name}] {Name}: {failure.Message}");
        }
    }
}
