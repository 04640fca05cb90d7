using SkiaSharp;

namespace Halvex.Engine;

/// Something that a player uses with the mouse or the keys.
public abstract class Widget : TextGraphic, IPointerDown, IPointerUp
{
    public bool Usable = true;

    protected Widget() => Catches = true;

    /// Whether a player could use it now: it is usable and shown, and its middle lies on the screen with nothing over it.
    public bool IsReachable =>
        IsRunning && Reacts && Group.AllShow(Transform)
        && new Rect(0, 0, Screen.Width, Screen.Height).Contains(Box.ScreenCenter)
        && Picking.Handler<Widget>(Picking.At(Box.ScreenCenter)) == this;

    public bool IsHovered => Usable && (Pointing.Hovered == this || HasFocus) && Reacts;

    public bool IsPressed { get; private set; }

    public bool HasFocus => Focus.Current == this;

    protected bool Reacts => Usable && Group.AllReact(Transform);

    public virtual void OnPointerDown(Pointer pointer) => IsPressed = Reacts;

    public void OnPointerUp(Pointer pointer) => IsPressed = false;

    protected internal override void OnEnabled() => Focus.Add(this);

    protected internal override void OnDisabled()
    {
        Focus.Remove(this);
        Pointing.Forget(this);
        IsPressed = false;
    }

    /// Called each frame while it has the focus; returns the key that it used.
    internal abstract Key? TakeKey();

    protected override void Describe(ref Look look)
    {
        base.Describe(ref look);
        look.Add(Usable);
        look.Add(IsHovered);
        look.Add(IsPressed);
        look.Add(HasFocus);
    }

    private protected static Key? Confirmation() =>
        Input.WentDown(Key.Enter) ? Key.Enter : Input.WentDown(Key.Space) ? Key.Space : null;

    private protected static void PlaySound(string path)
    {
        if (path.Length > 0) Sound.Play(Resources.Load<Clip>(path), 1);
    }

    private protected void PaintFocus(Painter painter, SKRect area, Shape shape)
    {
        if (HasFocus) painter.Stroke(painter.Outline(shape, SKRect.Inflate(area, 6, 5)), Color.White, 2);
    }
}
