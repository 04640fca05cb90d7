using System.Collections.Concurrent;

namespace Halvex.Engine;

/// The active scene: finding things in it, and changing to another.
public static class Scene
{
    const string Folder = "Scenes/";

    internal static readonly List<Transform> Roots = [];
    internal static readonly ConcurrentBag<IList> ScratchLists = [];

    static SceneObject? readAhead;
    static (string Name, int Index) ahead;

    /// Index and name of the new scene, after its objects were created and before they start.
    public static event Action<int, string>? Loaded;

    public static string Name { get; private set; } = "";

    /// The scene's place in the game's order of scenes, as its file says.
    public static int Index { get; private set; } = -1;

    public static SceneLoad? PendingLoad { get; private set; }

    public static IReadOnlyList<Transform> RootTransforms => Searched;

    public static int ObjectCount => FindAll<Transform>(includeOff: true).Count;

    static List<Transform> Searched => FilmSet.IsShowing ? Roots.FindAll(root => FilmSet.Holds(root) == FilmSet.IsActing) : Roots;

    /// Every scene that the content has.
    public static IEnumerable<string> Names => Resources.In(Folder).Select(file => file.Path[Folder.Length..]);

    public static bool Exists(string name) => Resources.Exists(Folder + name);

    /// The switch comes at the start of the next frame. A later call replaces an earlier one that still waits.
    public static SceneLoad Load(string name)
    {
        var load = new SceneLoad(name);
        if (Exists(name)) PendingLoad = load;
        else Log.Error($"There is no scene \"{name}\".");
        return load;
    }

    public static SceneLoad LoadAsync(string name) => Load(name);

    public static T? Find<T>(bool includeOff = false) where T : class
    {
        foreach (var root in Searched)
            if ((includeOff || root.Object.IsOn) && root.GetInChildren<T>(includeOff) is { } found) return found;
        return null;
    }

    /// In the order of the tree.
    public static List<T> FindAll<T>(bool includeOff = false) where T : class
    {
        List<T> found = [];
        foreach (var root in Searched)
            if (includeOff || root.Object.IsOn) root.Collect(found, includeOff);
        return found;
    }

    /// By exact name or by a path "Parent/Name" that may begin at any depth; the topmost match wins.
    public static SceneObject? FindObject(string? path, bool includeOff = false) =>
        string.IsNullOrEmpty(path) ? null : Search(Searched, path, includeOff)?.Object;

    /// Reads a scene without entering it: its objects hang dormant under the one that is returned.
    public static SceneObject? Read(string name) => Resources.Read(Folder + name, file => ObjectReader.ReadScene(file, out _));

    /// Begins the art of a scene that will be entered soon, and of ready-made objects that it will use, while this one goes on.
    public static void LookAhead(string name, params string[] objects) => Warmup.LookAhead(() =>
    {
        if (readAhead is null || ahead.Name != name)
        {
            ahead.Name = name;
            readAhead = Resources.Read(Folder + name, file => ObjectReader.ReadScene(file, out ahead.Index));
        }
        return [readAhead, .. objects.Select(Resources.Load<SceneObject>)];
    });

    internal static Transform? Search(List<Transform> candidates, string path, bool includeOff)
    {
        if (Transform.Follow(candidates, path, includeOff) is { } direct) return direct;
        foreach (var candidate in candidates)
        {
            if (!includeOff && !candidate.Object.IsOn) continue;
            if (Search(candidate.OwnChildren, path, includeOff) is { } found) return found;
        }
        return null;
    }

    internal static void SwitchIfAsked()
    {
        if (PendingLoad is { MaySwitch: true } load) SwitchTo(load);
    }

    static void SwitchTo(SceneLoad load)
    {
        PendingLoad = null;
        GpuResource.EndScene(comesAgain: load.Name == Name);
        Resources.EndScene();
        Warmup.BeginChange();
        if (Take(load.Name, out int index) is not { } holder) return;
        Warmup.PrepareScene(holder);
        if (App.WantsToQuit && !App.IsHeadless) return;

        DestroyRoots(root => !root.Survives);
        foreach (var list in ScratchLists) list.Clear();
        Time.MarkSceneStart();
        Enter(holder);
        Name = load.Name;
        Index = index;
        load.IsDone = true;
        foreach (var listener in Delegate.EnumerateInvocationList(Loaded)) App.Guard(() => listener(index, load.Name));
        Callbacks.StartNew();
    }

    static SceneObject? Take(string name, out int index)
    {
        index = ahead.Index;
        if (ahead.Name == name && readAhead is { } holder)
        {
            readAhead = null;
            return holder;
        }
        int found = -1;
        var read = Resources.Read(Folder + name, file => ObjectReader.ReadScene(file, out found));
        index = found;
        return read;
    }

    internal static void Reset()
    {
        readAhead = null;
        DestroyRoots(_ => true);
        Name = "";
        Index = -1;
        PendingLoad = null;
        Loaded = null;
    }

    static void Enter(SceneObject holder)
    {
        var roots = holder.Transform.OwnChildren.ToArray();
        foreach (var root in roots)
        {
            root.Detach();
            root.Attach(null, isInScene: true);
        }
        SceneObject.Settle(roots);
    }

    /// A last callback may create objects; those go too. Whoever still refers to one of them must not keep them all in memory.
    static void DestroyRoots(Func<SceneObject, bool> isDoomed)
    {
        List<Transform> destroyed = [];
        while (Roots.Find(root => isDoomed(root.Object)) is { } doomed)
        {
            doomed.Object.Destroy();
            destroyed.Add(doomed);
        }
        foreach (var root in destroyed) root.TakeApart();
    }
}
