/*
 * Turns a pointer position or an arrow key into a number between Min and Max. A press counts as a
 * drag at once, so the handle jumps to the pointer; drags and keys both end in MoveTo, which alone
 * calls Change and then Changed. Paint places the handle from Share.
 */
using SkiaSharp;

namespace Halvex.Engine;

/// A value between two ends, dragged or stepped with the arrow keys. Setting it from code tells nobody.
public class Slider : Widget, IDrag
{
    const float HandleWidth = 18;
    const float TrackHeight = 10;
    const int KeySteps = 30;

    public float Min;
    public float Max = 1;
    public MethodCall? Change;

    public Slider() => Color = Palette.Blue;

    public event Action<float>? Changed;

    public float Value
    {
        // Clamped when read, so a value stored before Min or Max changed still comes out within
        // them.
        get => Math.Clamp(field, Min, MathF.Max(Min, Max));
        set;
    }

    protected override float Margin => 12;

    float Share => Maths.InverseLerp(Min, Max, Value);

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    public void OnDrag(Pointer pointer)
    {
        Placement place = Box.Place;
        // The handle's middle runs from 9 units inside one end to 9 inside the other, as in Paint:
        // in a box 200 wide, 100 gives (100 - 9) / 182 = 0.5.
        float share = Maths.InverseLerp(HandleWidth / 2, place.Size.X - HandleWidth / 2, place.Under(pointer.Position).X);
        MoveTo(Maths.Lerp(Min, Max, share));
    }

    internal override Key? TakeKey()
    {
        Key? key = Input.WentDown(Key.Left) ? Key.Left : Input.WentDown(Key.Right) ? Key.Right : null;
        // A thirtieth of the range: from 0 to 300, one press moves by 10. The key counts as used
        // even at an end.
        if (key != null) MoveTo(Value + (key == Key.Left ? -1 : 1) * (Max - Min) / KeySteps);
        return key;
    }

    protected override void Describe(ref Look look)
    {
        base.Describe(ref look);
        look.Add(Share);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        float x = Maths.Lerp(area.Left + HandleWidth / 2, area.Right - HandleWidth / 2, Share);
        SKRect track = SKRect.Create(area.Left, area.MidY - TrackHeight / 2, area.Width, TrackHeight);
        Color color = Usable ? Tint : Palette.Disabled;
        painter.Fill(painter.Slab(track), Palette.Surface4.WithAlpha(0.85f));
        painter.Fill(painter.Slab(track with { Right = x }), painter.Down(track, color.Lighter(0.4f), color, color.Darker(0.3f)));
        painter.Stroke(painter.Slab(track), Color.White.WithAlpha(0.22f), 1);

        SKPath handle = painter.Slab(SKRect.Create(x - HandleWidth / 2, area.MidY - 13, HandleWidth, 26));
        if (IsHovered || IsPressed) painter.Glow(handle, color, 4);
        painter.Shadow(handle, 2, 2);
        painter.Fill(handle, painter.Down(area, Color.White, color.Lighter(0.6f)));
        PaintFocus(painter, area, Shape.Rect);
    }

    void MoveTo(float value)
    {
        value = Math.Clamp(value, Min, Max);
        // Compared after clamping, so dragging on past an end does not call back again.
        if (!Reacts || value == Value) return;
        Value = value;
        Change?.Invoke();
        Changed?.Invoke(value);
    }
}
