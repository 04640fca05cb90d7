namespace Halvex.Engine;

/// Turns the mouse into hovering, presses, clicks and drags.
static class Pointing
{
    /// How far a press may wander, in units, and still be a click.
    const float DragsBeyond = 8;

    /// A press that follows so soon, and at the same place, belongs to the click before: a double click, or a hand that hammers.
    const float LongestPause = 0.3f;

    /// Whoever still hammers after this long means what he sees by now.
    const float LongestBurst = 1.2f;

    static SceneObject? pressed, lastClicked;
    static float clickedAt = float.NegativeInfinity, followedAt = float.NegativeInfinity;
    static IDrag? dragged;
    static bool isDragging;
    static Vector2 pressedAt;
    static Vector2 lastPosition;

    public static Widget? Hovered { get; private set; }

    public static void Step()
    {
        Pointer pointer = new(Input.MousePosition, (Input.MousePosition - lastPosition) / Ui.Scale);
        lastPosition = pointer.Position;
        SceneObject? under = Input.IsMouseCaptured ? null : Picking.At(pointer.Position);
        Hovered = Picking.Handler<Widget>(under);

        if (Input.WentDown(Key.MouseLeft)) Press(under, pointer);
        else if (dragged.Live != null) Drag(pointer);
        if (!Input.IsDown(Key.MouseLeft) || Input.IsMouseCaptured) Release(under, pointer);
        if (Input.Wheel == 0) return;
        if (Picking.Handler<ScrollView>(under) is { } view) view.Turn(Input.Wheel);
        else Picking.Handler<IDrag>(under)?.OnWheel(Input.Wheel);
    }

    public static void Reset()
    {
        pressed = lastClicked = null;
        clickedAt = followedAt = float.NegativeInfinity;
        dragged = null;
        Hovered = null;
        isDragging = false;
    }

    /// For a control that is switched off: it may come back with another meaning, as the buttons of a dialog do.
    public static void Forget(Widget control)
    {
        if (lastClicked == control.Object) lastClicked = null;
    }

    static void Press(SceneObject? under, Pointer pointer)
    {
        Focus.Leave();
        bool followsClick = FollowsClick(pointer);
        if (followsClick) followedAt = Time.UnscaledNow;
        if (under == null || !Group.AllReact(under.Transform)) return;
        SceneObject? receiver = Receiver(under);
        if (followsClick && receiver != lastClicked) return;
        pressed = receiver;
        dragged = Picking.Handler<IDrag>(under);
        pressedAt = pointer.Position;
        TellAll<IPointerDown>(pressed, pointer, static (handler, at) => handler.OnPointerDown(at));
    }

    /// The click may have closed a screen, and what follows it must not press, or buy, what lay underneath.
    static bool FollowsClick(Pointer pointer) =>
        Time.UnscaledNow - followedAt < LongestPause && Time.UnscaledNow - clickedAt < LongestBurst
        && Vector2.Distance(pointer.Position, pressedAt) < DragsBeyond * Ui.Scale;

    static void Drag(Pointer pointer)
    {
        if (!isDragging)
        {
            if (Vector2.Distance(pointer.Position, pressedAt) < DragsBeyond * Ui.Scale) return;
            isDragging = true;
            if (pressed != ((Component)dragged!).Object) LetGo(pointer);
            Tell(dragged, pointer, static (handler, at) => handler.OnDragBegin(at));
        }
        if (pointer.Delta != Vector2.Zero) Tell(dragged, pointer, static (handler, at) => handler.OnDrag(at));
    }

    static void Release(SceneObject? under, Pointer pointer)
    {
        SceneObject? clicked = pressed != null && Receiver(under) == pressed && !isDragging ? pressed : null;
        LetGo(pointer);
        if (isDragging) Tell(dragged, pointer, static (handler, at) => handler.OnDragEnd(at));
        dragged = null;
        isDragging = false;
        if (clicked != null)
        {
            lastClicked = clicked;
            clickedAt = followedAt = Time.UnscaledNow;
        }
        TellAll<IClick>(clicked, pointer, static (handler, at) => handler.OnClick(at));
    }

    static void LetGo(Pointer pointer)
    {
        SceneObject? released = pressed;
        pressed = null;
        TellAll<IPointerUp>(released, pointer, static (handler, at) => handler.OnPointerUp(at));
    }

    /// The nearest object that listens to the pointer at all.
    static SceneObject? Receiver(SceneObject? element)
    {
        for (; element != null; element = element.Transform.Parent?.Object)
        {
            if (element.Components.Any(component => component.Enabled && Picking.IsHandler(component))) return element;
            if (element.Get<Canvas>() != null) break;
        }
        return null;
    }

    static void TellAll<T>(SceneObject? element, Pointer pointer, Action<T, Pointer> message) where T : class
    {
        if (element == null) return;
        foreach (T handler in element.GetAll<T>())
        {
            if (handler is Component { Enabled: true }) Tell(handler, pointer, message);
        }
    }

    static void Tell<T>(T? handler, Pointer pointer, Action<T, Pointer> message) where T : class
    {
        if (handler.Live is not Component receiver) return;
        receiver.Tell(static (_, call) => call.message(call.handler!, call.pointer), (message, handler, pointer));
    }
}
