namespace Halvex.Engine;

/// A window onto a larger child, moved by dragging or by the wheel. It coasts after a throw.
public class ScrollView : Component, IDrag
{
    const float WheelSpeed = 500;
    const float Friction = 6;

    /// A child that starts at the top left of the view.
    public Box? Content;
    public bool Sideways;

    float speed;
    bool isHeld;
    Widget? followed;

    /// How far the content is scrolled, in units.
    public float Offset
    {
        get => Content == null ? 0 : Sideways ? -Content.Transform.LocalPosition.X : Content.Transform.LocalPosition.Y;
        set
        {
            float offset = Math.Clamp(value, 0, Range);
            Content?.Transform.LocalPosition = Sideways ? new Vector3(-offset, 0, 0) : new Vector3(0, offset, 0);
        }
    }

    /// 0 at the start of the content, 1 at its end.
    public float Position
    {
        get => Range > 0 ? Offset / Range : 0;
        set
        {
            Offset = value * Range;
            speed = 0;
        }
    }

    public float Range => Content == null ? 0 : MathF.Max(0, Along(Content.Size - Box.Of(this).Size));

    /// Brings an element of the content as near to the middle as the ends allow.
    public void ScrollTo(Box element)
    {
        Offset = OffsetOf(element);
        speed = 0;
    }

    /// At which the element is in the middle, or as near to it as the content allows.
    public float OffsetOf(Box element)
    {
        Placement view = Box.Of(this).Place;
        return Math.Clamp(Offset + Along(view.Under(element.ScreenCenter) - view.Size / 2), 0, Range);
    }

    public void OnDragBegin(Pointer pointer)
    {
        isHeld = true;
        speed = 0;
    }

    public void OnDrag(Pointer pointer)
    {
        float step = Sideways ? -pointer.Delta.X : pointer.Delta.Y;
        Offset += step;
        if (Time.UnscaledDelta > 0) speed = Maths.Lerp(speed, step / Time.UnscaledDelta, 0.5f);
    }

    public void OnDragEnd(Pointer pointer) => isHeld = false;

    internal void Turn(float notches)
    {
        if (Group.AllReact(Transform)) speed -= notches * WheelSpeed;
    }

    protected internal override void OnCreated()
    {
        if (Get<Mask>() == null) Object.Add<Mask>();
    }

    protected internal override void OnFrame()
    {
        FollowFocus();
        if (MathF.Abs(speed) < 1) return;
        if (!isHeld) Offset += speed * Time.UnscaledDelta;
        speed *= MathF.Exp(-Friction * Time.UnscaledDelta);
    }

    /// The keys reach only what can be seen, so the control that has the focus is brought to the middle.
    void FollowFocus()
    {
        if (ReferenceEquals(followed, Focus.Current)) return;

        followed = Focus.Current;
        if (followed != null && followed.Transform.IsChildOf(Content?.Transform)) ScrollTo(followed.Box);
    }

    float Along(Vector2 size) => Sideways ? size.X : size.Y;
}
