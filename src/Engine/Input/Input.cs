namespace Halvex.Engine;

/// Keyboard and mouse as of this frame. The window, the bots and the tests all feed it through the same calls,
/// which take effect at the start of the next frame.
public static class Input
{
    static readonly HashSet<Key> Held = [], Pressed = [], Released = [];
    static readonly Queue<(Key Key, bool IsDown, Vector2 Position)> Changes = [];
    static readonly List<Touch> CurrentTouches = [];

    static Vector2 nextPosition, nextDelta;
    static float nextWheel;
    static string nextText = "";

    /// In pixels from the bottom left.
    public static Vector2 MousePosition { get; private set; }

    /// How far the mouse moved in this frame, up being positive; also while it is captured.
    public static Vector2 MouseDelta { get; private set; }

    public static float Wheel { get; private set; }

    public static string TypedText { get; private set; } = "";

    /// Captured, the pointer is hidden and stays where it is, and the mouse is no touch.
    public static bool IsMouseCaptured { get; set; }

    /// The pointer moves freely, but the system does not draw it.
    public static bool IsPointerHidden { get; set; }

    /// Set while a text field has the focus, so that the system offers its input methods.
    public static bool WantsText { get; set; }

    /// How hard touch 0 presses, 1 being an ordinary press; 0 where that cannot be felt, as with a mouse.
    public static float TouchPressure { get; set; }

    public static IReadOnlyList<Touch> Touches => CurrentTouches;

    public static bool IsDown(Key key) => Held.Contains(key);

    public static bool WentDown(Key key) => Pressed.Contains(key);

    public static bool WentUp(Key key) => Released.Contains(key);

    public static void Press(Key key) => Changes.Enqueue((key, true, nextPosition));

    public static void Release(Key key) => Changes.Enqueue((key, false, nextPosition));

    /// Down for one frame.
    public static void Tap(Key key)
    {
        Press(key);
        Release(key);
    }

    /// Also those whose press is still on its way.
    public static void ReleaseAll()
    {
        foreach (var key in Held.Union(Changes.Select(change => change.Key)).ToList()) Release(key);
    }

    public static void MoveMouse(Vector2 position)
    {
        nextDelta += position - nextPosition;
        nextPosition = position;
    }

    /// A movement of the captured mouse.
    public static void Turn(Vector2 delta) => nextDelta += delta;

    public static void Scroll(float notches) => nextWheel += notches;

    public static void Type(string text) => nextText += text;

    internal static void Update()
    {
        MousePosition = nextPosition;
        MouseDelta = nextDelta;
        Wheel = nextWheel;
        TypedText = nextText;
        ForgetMotion();
        ApplyChanges();

        CurrentTouches.Clear();
        if (!IsMouseCaptured && MousePhase() is { } phase)
            CurrentTouches.Add(new(0, MousePosition, MouseDelta, phase, TouchPressure));
    }

    internal static void Reset()
    {
        Held.Clear();
        Changes.Clear();
        nextPosition = Vector2.Zero;
        TouchPressure = 0;
        IsMouseCaptured = IsPointerHidden = WantsText = false;
        ForgetMotion();
        Update();
    }

    static void ForgetMotion()
    {
        nextDelta = Vector2.Zero;
        nextWheel = 0;
        nextText = "";
    }

    static TouchPhase? MousePhase()
    {
        if (WentDown(Key.MouseLeft)) return TouchPhase.Began;
        if (WentUp(Key.MouseLeft)) return TouchPhase.Ended;
        if (!IsDown(Key.MouseLeft)) return null;
        return MouseDelta == Vector2.Zero ? TouchPhase.Stationary : TouchPhase.Moved;
    }

    /// A key changes at most once a frame, so that even the shortest click is seen down and then up. A click counts where the
    /// pointer was, however far the mouse has gone since in a long frame.
    static void ApplyChanges()
    {
        Pressed.Clear();
        Released.Clear();
        for (int left = Changes.Count; left > 0; left--)
        {
            var change = Changes.Dequeue();
            var (key, isDown, position) = change;
            if (Pressed.Contains(key) || Released.Contains(key))
            {
                Changes.Enqueue(change);
                continue;
            }
            if (key == Key.MouseLeft) MousePosition = position;
            if (isDown && Held.Add(key)) Pressed.Add(key);
            else if (!isDown && Held.Remove(key)) Released.Add(key);
        }
    }
}
