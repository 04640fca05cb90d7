namespace Halvex.Engine;

/// A node of the scene's tree: a name, a switch, a transform and components.
public sealed class SceneObject : Entity
{
    static readonly Stack<List<Component>> SpareLists = [];

    internal readonly List<Component> OwnComponents = [];
    internal string OwnName;

    bool isOn = true, isBeingDestroyed;

    public SceneObject(string name = "Object", Transform? parent = null) : this(name, parent, isInScene: true) { }

    /// Outside the scene, a tree lies dormant: ready-made objects, and scenes and copies while they are built.
    internal SceneObject(string name, Transform? parent, bool isInScene)
    {
        OwnName = name;
        Object = this;
        Transform = new Transform(this);
        Transform.Attach(parent, isInScene);
        IsActive = Transform.Parent?.Object.IsActive ?? isInScene;
    }

    public string Tag { get; set; } = "";

    public int Layer
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var component in OwnComponents) (component as Collider)?.ChangeLayer();
        }
    }

    /// Its own switch.
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            Settle();
        }
    }

    /// It and all its parents are on, in the scene.
    public bool IsActive { get; private set; }

    public IReadOnlyList<Component> Components => OwnComponents;

    internal bool Survives { get; private set; }

    public T Add<T>() where T : Component, new() => Attach(new T());

    public Component Add(Type type) => Attach((Component)Activator.CreateInstance(type)!);

    /// Adds a component whose fields the caller has already set.
    public T Attach<T>(T component) where T : Component
    {
        component.Object = this;
        component.Transform = Transform;
        component.IsDestroyed = IsDestroyed;
        OwnComponents.Add(component);
        component.Settle();
        return component;
    }

    public void SurviveSceneChanges() => Transform.Root.Object.Survives = true;

    public void SetLayerDeep(int layer)
    {
        Layer = layer;
        foreach (var child in Transform.OwnChildren) child.Object.SetLayerDeep(layer);
    }

    /// Calls the method on every component that has it. An argument is dropped where the method takes none.
    public void Send(string method, object? argument = null)
    {
        // A receiver may add or destroy components, or the whole object.
        var receivers = BorrowList();
        receivers.AddRange(OwnComponents);
        foreach (var receiver in receivers)
        {
            if (receiver.IsDestroyed) continue;
            var found = argument == null ? null : Method.Find(receiver.GetType(), method, 1);
            (found ?? Method.Find(receiver.GetType(), method, 0))?.Call(receiver, argument);
        }
        Return(receivers);
    }

    /// At once, with its children. Their last callbacks can still reach each other.
    public void Destroy()
    {
        if (isBeingDestroyed) return;
        isBeingDestroyed = true;
        Settle();

        // A last callback may still move a child to safety.
        var leaving = BorrowList();
        Collect(leaving, includeOff: true);
        foreach (var component in leaving)
            if (component.Transform.IsChildOf(Transform)) component.Farewell();
        Return(leaving);

        MarkDestroyed();
        Transform.Detach();
    }

    /// After some game time.
    public void Destroy(float seconds) => World.DestroyLater(this, seconds);

    /// The object itself, its transform or its first component, whichever is of the type.
    internal Entity? PartOfType(Type type) =>
        type == typeof(SceneObject) ? this : type == typeof(Transform) ? Transform : OwnComponents.Find(type.IsInstanceOfType);

    internal void Settle()
    {
        if (IsActive != ShouldBeActive) Settle([Transform]);
    }

    /// Brings the whole trees in line with their switches first, and only then tells the components.
    internal static void Settle(ReadOnlySpan<Transform> trees)
    {
        var affected = BorrowList();
        foreach (var tree in trees) tree.Object.Spread(affected);
        // The engine's parts go first, so that game code finds its colliders and animators ready.
        foreach (var component in affected)
            if (component.GetType().Assembly == typeof(Component).Assembly) component.Settle();
        foreach (var component in affected) component.Settle();
        Return(affected);
    }

    static List<Component> BorrowList() => SpareLists.TryPop(out var spare) ? spare : [];

    static void Return(List<Component> borrowed)
    {
        borrowed.Clear();
        SpareLists.Push(borrowed);
    }

    bool ShouldBeActive => isOn && !isBeingDestroyed && (Transform.Parent?.Object.IsActive ?? Transform.IsSceneRoot);

    void Spread(List<Component> affected)
    {
        if (IsActive == ShouldBeActive) return;
        IsActive = !IsActive;
        affected.AddRange(OwnComponents);
        foreach (var child in Transform.OwnChildren) child.Object.Spread(affected);
    }

    void MarkDestroyed()
    {
        IsDestroyed = Transform.IsDestroyed = isBeingDestroyed = true;
        foreach (var component in OwnComponents) component.IsDestroyed = true;
        foreach (var child in Transform.OwnChildren) child.Object.MarkDestroyed();
    }
}
