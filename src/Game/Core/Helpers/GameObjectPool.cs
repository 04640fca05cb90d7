namespace Halvex.Game;

/// Makes its copies up front and lends them out. Switching a copy on, placing it and switching it off is up to the borrower.
public class GameObjectPool : Component
{
    public SceneObject? Prefab;
    public string PrefabName = "";
    /// Further sources, used in turn with the first. The names win when both are given.
    public SceneObject[] Prefabs = [];
    public string[] PrefabsNames = [];
    public int PoolSize = 1;
    public float PollForInactivtyFrequency = 0.2f;

    readonly List<SceneObject> used = [];
    readonly Stack<SceneObject> free = [];
    // Given back while still at work, and looked at again until they have switched themselves off.
    readonly List<SceneObject> returning = [];
    float nextPoll;

    public bool HasFree => free.Count > 0;

    public void CreateObjects()
    {
        if (used.Count + free.Count > 0) return;
        var sources = Sources();
        if (sources.Count == 0) throw new InvalidOperationException("No elements to be pooled!");

        var copies = new SceneObject[PoolSize];
        for (int i = 0; i < copies.Length; i++)
        {
            var source = sources[i % sources.Count];
            copies[i] = source.Copy();
            copies[i].Name = $"PooledObject_{source.Name}_{i}";
            copies[i].Transform.Parent = Transform;
            copies[i].IsOn = false;
        }
        for (int i = copies.Length - 1; i >= 0; i--)
            free.Push(copies[i]);
        used.Capacity = returning.Capacity = PoolSize;
    }

    List<SceneObject> Sources()
    {
        if (Prefab == null && !string.IsNullOrEmpty(PrefabName)) Prefab = Resources.Load<SceneObject>(PrefabName);
        var further = PrefabsNames is { Length: > 0 } ? PrefabsNames.Select(path => Resources.Load<SceneObject>(path)) : Prefabs;
        return [.. (further ?? []).Prepend(Prefab).Select(source => source!).Where(source => source != null)];
    }

    public SceneObject Request()
    {
        if (!free.TryPop(out var copy)) throw new InvalidOperationException("All pooled objects are in use!");
        used.Add(copy);
        return copy;
    }

    /// Takes a copy back: at once when it is off, else as soon as it is found off.
    public void Free(SceneObject copy)
    {
        if (copy == null || !used.Contains(copy)) return;
        if (!copy.IsOn)
        {
            used.Remove(copy);
            returning.Remove(copy);
            free.Push(copy);
        }
        else if (!returning.Contains(copy))
        {
            if (returning.Count == 0) nextPoll = Time.Now + PollForInactivtyFrequency;
            returning.Add(copy);
        }
    }

    protected override void OnFrame()
    {
        if (returning.Count == 0 || Time.Now < nextPoll) return;
        nextPoll = Time.Now + PollForInactivtyFrequency;
        for (int i = returning.Count - 1; i >= 0; i--)
            Free(returning[i]);
    }

    public void Clear()
    {
        SceneObject[] copies = [.. used, .. free];
        used.Clear();
        free.Clear();
        returning.Clear();
        foreach (var copy in copies)
            copy.Live?.Destroy();
    }

    protected override void OnDestroyed() => Clear();
}
