/*
 * Moves the focus and presses buttons by key, once per Step, over the list that Add and Remove
 * keep. The focused control may take a key first; only if it takes none, and nobody is typing, do
 * Tab and the arrows move the focus, and then a button may be pressed by its own key. UsedKey
 * tells which key a control or button took in this step.
 */
namespace Halvex.Engine;

/// The keyboard's way through a screen: buttons' own keys, and a focus that arrows and Tab move.
static class Focus
{
    /// A step sideways counts this many steps ahead, so that the focus stays in its row or column.
    const float SidewaysCost = 3;

    static readonly List<Widget> controls = [];

    static readonly (Key Key, Vector2 Way)[] arrows =
        [(Key.Left, new(-1, 0)), (Key.Right, new(1, 0)), (Key.Up, new(0, 1)), (Key.Down, new(0, -1))];

    public static Widget? Current { get; set; }

    public static Widget? Resting { get; set; }

    public static Key? UsedKey { get; private set; }

    public static void Add(Widget control) => controls.Add(control);

    public static void Remove(Widget control) => controls.Remove(control);

    public static void Leave() => Current = null;

    /// <summary>
    /// Drops the focus but not the list: controls stay registered until Remove.
    /// </summary>
    public static void Reset()
    {
        Current = Resting = null;
        UsedKey = null;
    }

    public static void Step()
    {
        UsedKey = null;
        // Comes before TakeKey, so that a control which is gone or out of reach gets no key.
        if (Current is not null && (Current.Live == null || Input.IsMouseCaptured || !Current.IsReachable)) Leave();
        Current?.Tell(static control => UsedKey = ((Widget)control).TakeKey());
        if (UsedKey != null || Ui.IsTyping) return;

        if (!Input.IsMouseCaptured) Move();
        PressByKey();
    }

    static void Move()
    {
        if (Input.WentDown(Key.Tab)) Current = Next(Input.IsDown(Key.Shift) ? -1 : 1);
        foreach ((Key key, Vector2 way) in arrows)
        {
            // With nothing ahead the focus stays where it is; with no origin either, Next picks
            // the first reachable control.
            if (Input.WentDown(key)) Current = Origin() is { } from ? Nearest(from, way) ?? from : Next(1);
        }
    }

    /// Without a focus, the arrows start from where it was put down, else from the screen's main button.
    static Widget? Origin()
    {
        if (Current != null) return Current;
        if (Resting.Live is { IsReachable: true }) return Resting;
        return controls.FindLast(control => control is Button { Key: Key.Enter, IsReachable: true });
    }

    static Widget? Next(int step)
    {
        // Reading order: y points up, so it is negated, and rounding puts controls of nearly equal
        // height in one row.
        List<Widget> reachable = [.. controls.Where(control => control.IsReachable)
            .OrderBy(control => -MathF.Round(control.Box.Center.Y)).ThenBy(control => control.Box.Center.X)];
        if (reachable.Count == 0) return null;
        int index = Current == null ? 0 : reachable.IndexOf(Current) + step;
        // Adding the count wraps both ends: of 4 controls, 3 + 1 gives 0, and 0 - 1 gives 3.
        return reachable[(index + reachable.Count) % reachable.Count];
    }

    static Widget? Nearest(Widget from, Vector2 way)
    {
        Vector2 start = from.Box.Center;
        // More than 1 ahead rules out the start itself and whatever is level with it.
        return controls.Where(control => Ahead(control) > 1 && control.IsReachable).MinBy(Cost);

        float Ahead(Widget control) => Vector2.Dot(control.Box.Center - start, way);
        float Aside(Widget control) => (control.Box.Center - start - way * Ahead(control)).Length();
        // 100 ahead and 10 aside costs 130, and so beats 50 ahead and 40 aside, which costs 170.
        float Cost(Widget control) => Ahead(control) + SidewaysCost * Aside(control);
    }

    static void PressByKey()
    {
        // Backwards, so that of several reachable buttons with the same key the one added last is
        // pressed, and no other.
        for (int i = controls.Count - 1; i >= 0; i--)
        {
            if (controls[i] is not Button { Key: { } key } button || !Input.WentDown(key) || !button.IsReachable) continue;
            UsedKey = key;
            button.Tell(static pressed => ((Button)pressed).Press());
            return;
        }
    }
}
