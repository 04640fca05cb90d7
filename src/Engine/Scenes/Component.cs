namespace Halvex.Engine;

/// A behaviour attached to an object. The engine calls it; an exception in one call is logged and the frame goes on.
public abstract class Component : Entity
{
    bool isEnabled = true;
    bool isCreated, isLeaving;

    /// Off, it gets no frames; its routines and named calls go on, and so do reports of collisions and triggers.
    public bool Enabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            if (isCreated) Settle();
        }
    }

    /// Enabled, on an object that is on in the scene, and told so.
    public bool IsRunning { get; private set; }

    /// The rigid body of its own object; none when the object has no such component.
    public RigidBody Body => Get<RigidBody>()!;

    internal bool HasStarted { get; private set; }
    internal bool FeelsTouch => isCreated && Object.IsActive;
    internal int RoutineCount { get; set; }
    internal Callback ListedFor { get; set; }
    internal int? SeenInFrame { get; set; }

    public Routine StartRoutine(IEnumerator steps) => Routine.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines() => Routine.StopAllOf(this);

    public void Invoke(string method, float delay) => NamedCalls.Add(this, method, delay, null);

    public void InvokeRepeating(string method, float first, float interval) => NamedCalls.Add(this, method, first, interval);

    /// Drops every pending call of that name, or all of them.
    public void CancelInvoke(string? method = null) => NamedCalls.Cancel(this, method);

    public bool IsInvoking(string? method = null) => NamedCalls.IsPending(this, method);

    /// Removes this component at once; its object stays.
    public void Destroy()
    {
        if (IsDestroyed) return;
        isEnabled = false;
        Farewell();
        Object.OwnComponents.Remove(this);
        IsDestroyed = true;
    }

    /// Once, when its element of a content file has been read and before links are resolved. Copies are not told.
    protected internal virtual void OnLoaded() { }

    /// Inside the call that adds it or first switches its object on.
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    /// Once, after its creator has returned and before its first frame.
    protected internal virtual void OnStarted() { }

    protected internal virtual void OnPhysicsStep() { }
    protected internal virtual void OnFrame() { }
    internal virtual void OnAnimate() { }
    protected internal virtual void OnAfterFrame() { }
    protected internal virtual void OnBecameVisible() { }
    protected internal virtual void OnCollision(Contact contact) { }
    protected internal virtual void OnTriggerEnter(Collider other) { }
    protected internal virtual void OnTriggerStay(Collider other) { }
    protected internal virtual void OnTriggerExit(Collider other) { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }
    protected internal virtual void OnAppPause(bool isPaused) { }
    protected internal virtual void OnAppFocus(bool hasFocus) { }
    protected internal virtual void OnAppQuit() { }

    /// Makes the calls that its switches now ask for. Each may change the switches again or destroy it.
    internal void Settle()
    {
        if (IsDestroyed || isLeaving) return;
        if (!Object.IsActive) StopAllRoutines();
        if (Object.IsActive && !isCreated)
        {
            isCreated = true;
            Tell(static component => component.OnCreated());
        }

        bool shouldRun = isEnabled && Object.IsActive && !IsDestroyed;
        if (shouldRun == IsRunning) return;
        IsRunning = shouldRun;
        if (!shouldRun)
        {
            Tell(static component => component.OnDisabled());
            return;
        }

        if (HasStarted) Callbacks.Enlist(this);
        else Callbacks.AwaitStart(this);
        Tell(static component => component.OnEnabled());
    }

    internal void Start()
    {
        if (HasStarted || !IsRunning) return;
        HasStarted = true;
        Callbacks.Enlist(this);
        Tell(static component => component.OnStarted());
    }

    /// Its last calls, each at most once, whatever they do to its switches.
    internal void Farewell()
    {
        isLeaving = true;
        if (IsRunning)
        {
            IsRunning = false;
            Tell(static component => component.OnDisabled());
        }
        if (isCreated)
        {
            isCreated = false;
            Tell(static component => component.OnDestroyed());
        }
        StopAllRoutines();
    }

    internal void Tell(Action<Component> callback) => Tell(static (component, call) => call(component), callback);

    internal void Tell<T>(Action<Component, T> callback, T argument)
    {
        if (!FilmSet.IsActing && FilmSet.Holds(this))
        {
            using FilmSet.Acting acting = new();
            Tell(callback, argument);
            return;
        }
        try
        {
            callback(this, argument);
        }
        catch (Exception exception)
        {
            Log.Failure(this, exception);
        }
        Warmup.Pulse();
    }
}
