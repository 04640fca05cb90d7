/*
 * Flips a bool by click or key and draws it as a box with a tick. OnClick and TakeKey both go
 * through Flip, which refuses while the toggle does not react and otherwise plays a sound and
 * calls Change, then Changed.
 */
using SkiaSharp;

namespace Halvex.Engine;

/// A tick box with its text beside it. Setting it from code tells nobody.
public class Toggle : Widget, IClick
{
    public bool IsOn;
    public MethodCall? Change;

    public Toggle()
    {
        Color = Palette.Blue;
        Size = 20;
        Face = Face.Row;
    }

    public event Action<bool>? Changed;

    protected override float Margin => 10;

    public void OnClick(Pointer pointer) => Flip();

    internal override Key? TakeKey()
    {
        Key? key = Confirmation();
        // The key is returned as used even when Flip refuses it.
        if (key != null) Flip();
        return key;
    }

    protected override void Describe(ref Look look)
    {
        base.Describe(ref look);
        // Without this, a change of IsOn from code would not be repainted.
        look.Add(IsOn);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        float side = MathF.Min(area.Height, 26);
        SKRect box = SKRect.Create(area.Left, area.MidY - side / 2, side, side);
        SKPath outline = painter.Outline(Shape.Cut, box, side / 4);
        Color line = !Usable ? Palette.Disabled : IsHovered ? Color.White : Palette.LightBlue;
        painter.Fill(outline, IsOn ? Tint : Palette.Surface4.WithAlpha(0.7f));
        painter.Stroke(outline, line);
        if (IsOn)
        {
            // The corners are shares of the side, so the tick scales with the box: at 26, it
            // starts 5.7 from the left.
            SKPath tick = painter.Line(box.Left + side * 0.22f, box.MidY, box.Left + side * 0.43f, box.Top + side * 0.7f,
                box.Left + side * 0.78f, box.Top + side * 0.28f);
            painter.Stroke(tick, Palette.Surface3, side * 0.15f);
        }

        SKRect words = new(box.Right + 12, area.Top, area.Right, area.Bottom);
        painter.Write(Text, words, new TextStyle(Size, Face, Marks: true), Usable ? Color.White : Palette.Disabled, Align.Left);
        PaintFocus(painter, area, Shape.Rect);
    }

    void Flip()
    {
        if (!Reacts) return;
        // Set before the callbacks, so that they read the new state.
        IsOn = !IsOn;
        PlaySound("Sounds/ui/tick");
        Change?.Invoke();
        Changed?.Invoke(IsOn);
    }
}
