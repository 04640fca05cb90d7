/*
 * Draws a button as two layers, a face and a halo behind it, and runs its action. Draw picks the
 * layers and their strength from the current state, and PaintLayer paints whichever of them is
 * asked for. Paint then chooses a face by style and usability, and that face decides the ink for
 * the caption. Clicks and keys both end in Press, which itself checks that the button reacts.
 */
using SkiaSharp;

namespace Halvex.Engine;

/// A button with a text, an icon or both.
public class Button : Widget, IClick
{
    /// Main is filled with the colour, Second is dark with a border, and of a Plain one only its children show.
    public enum Kind { Main, Second, Plain }

    /// <summary>
    /// These layer numbers go to the stage in Draw and are told apart again in Reach and
    /// PaintLayer.
    /// </summary>
    const int ButtonFace = 0;
    const int Halo = 1;
    const float HaloReach = 40;
    /// <summary>
    /// How far the main face stands above its lower edge, and how far it sinks when pressed.
    /// </summary>
    const float Lip = 4;
    const float PulseSeconds = 1.6f;
    const float KeyTabHeight = 18;

    public Kind Style;
    public Shape Shape;
    public Picture? Icon;

    /// For the one main action of a screen.
    public bool Glow;

    /// Presses the button while it can be reached; its name is shown in a small tab.
    public Key? Key;
    public MethodCall? Click;
    public string Sound = "Sounds/ui/press";

    public Button()
    {
        Color = Palette.Orange;
        Size = 26;
    }

    public event Action? Clicked;

    protected override float Margin => 20;

    /// Makes it the one main action of its screen, or one of the others.
    public void MakeMain(bool isMain) =>
        (Style, Glow, Key) = (isMain ? Kind.Main : Kind.Second, isMain, isMain ? Engine.Key.Enter : null);

    /// Does what a click does.
    public void Press()
    {
        // Callers from code may come here without a check, so a button that does not react stays
        // silent. Otherwise the sound comes first, then Click, then the subscribers of Clicked.
        if (!Reacts) return;
        PlaySound(Sound);
        Click?.Invoke();
        Clicked?.Invoke();
    }

    public void OnClick(Pointer pointer)
    {
        // The test is repeated here only to choose the sound for a locked button.
        if (Reacts) Press();
        else PlaySound("Sounds/ui/locked");
    }

    internal override Key? TakeKey()
    {
        // The key is returned even if Press did nothing with it; null means there was no
        // confirmation.
        Key? key = Confirmation();
        if (key != null) Press();
        return key;
    }

    protected override void Describe(ref Look look)
    {
        base.Describe(ref look);
        // What Paint draws by belongs in the look. Glow is left out, as it only affects which
        // layers Draw shows.
        look.Add((int)Style, (int)Shape);
        KeyCap.Describe(Key ?? Engine.Key.None, ref look);
        look.Add(Icon);
    }

    internal override void Draw(Stage stage)
    {
        if (Style == Kind.Plain)
        {
            if (IsHovered) stage.Show(Halo, IsPressed ? 0.6f : 0.35f);
            // A Plain face consists of the focus mark alone, so without focus there is nothing to
            // show.
            if (HasFocus) stage.Show(ButtonFace);
            return;
        }

        // Swings between 0.35 and 0.65 every 1.6 seconds, in unscaled time, so that it does not
        // follow changes of the game's speed.
        float pulse = 0.5f + 0.15f * MathF.Sin(Time.UnscaledNow * MathF.Tau / PulseSeconds);
        // Hovering replaces the pulse with a steady 0.75, and pressing removes the halo. Second
        // buttons have none.
        if (Style == Kind.Main && Usable && !IsPressed && (Glow || IsHovered)) stage.Show(Halo, IsHovered ? 0.75f : pulse);
        stage.Show(ButtonFace);
    }

    /// <summary>
    /// The halo spills over the widget: an area of 200 by 60 becomes 280 by 140. The glows in
    /// PaintLayer have to fit into this.
    /// </summary>
    internal override SKRect Reach(SKRect area, int layer) =>
        layer == Halo ? SKRect.Inflate(area, HaloReach, HaloReach) : base.Reach(area, layer);

    internal override void PaintLayer(Painter painter, SKRect area, int layer)
    {
        if (layer == ButtonFace) Paint(painter, area);
        else if (Style == Kind.Plain) painter.Glow(painter.Outline(Shape, SKRect.Inflate(area, 3, 3)), Palette.LightBlue, 8);
        else painter.Glow(painter.Outline(Shape, area), Tint, 15);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        // Painted before the offset below, so the focus mark stays put while the face sinks.
        PaintFocus(painter, area, Shape);
        if (Style == Kind.Plain) return;
        // A pressed main face moves to exactly where PaintMain otherwise draws the lower edge. The
        // area is a copy, so the caller's rectangle is unchanged.
        if (IsPressed) area.Offset(-Lip * Painter.Lean, Style == Kind.Main ? Lip : Lip / 2);

        // Being unusable outranks the style, so both kinds look alike when disabled.
        Color ink = !Usable ? PaintDisabled(painter, area)
            : Style == Kind.Main ? PaintMain(painter, area)
            : PaintSecond(painter, area);
        PaintCaption(painter, area, ink);
        if (Usable && Key is { } key) PaintKey(painter, area, KeyCap.NameOf(key));
    }

    /// Each face returns the colour for the words on it.
    Color PaintMain(Painter painter, SKRect area)
    {
        SKPath outline = painter.Outline(Shape, area);
        Color color = IsPressed ? Tint.Darker(0.14f) : IsHovered ? Tint.Lighter(0.14f) : Tint;
        Color light = color.Lighter(0.28f);
        Color dark = Color.Lerp(color, Color.Hex("200500"), 0.3f);
        if (!IsPressed)
        {
            painter.Shadow(outline, 5, 5, 0.55f);
            using Painter.Scope lowered = painter.Move(-Lip * Painter.Lean, Lip);
            // The shift ends with this block; the face after it is filled at its own place.
            painter.Fill(outline, Color.Lerp(color, Color.Hex("180400"), 0.62f));
        }
        // Pressed, the gradient has its dark end at the top, which makes the face look hollow.
        painter.Fill(outline, IsPressed ? painter.Down(area, dark, color, light) : painter.Down(area, light, color, dark));

        using Painter.Scope clipped = painter.Clip(outline);
        // The clip holds until the method returns and keeps gloss and stripes inside the outline.
        if (!IsPressed) Slab.PaintGloss(painter, area);
        SKRect end = new(area.Right - area.Height * 0.9f, area.Top, area.Right, area.Bottom);
        if (Text.Length > 0) painter.Stripes(painter.Slab(end), Color.White.WithAlpha(0.1f), 9, 4);
        // Judged by Tint and not by the hovered or pressed colour, so the words do not change
        // colour under the pointer.
        return Tint.Brightness() > 0.7f ? Tint.Darker(0.85f) : Color.White;
    }

    Color PaintSecond(Painter painter, SKRect area)
    {
        SKPath outline = painter.Outline(Shape, area);
        // Pressing takes back the hover colour of the face, but the border stays white while
        // hovered.
        Color top = IsHovered && !IsPressed ? Palette.DarkBlue : Color.Hex("26364B");
        Color border = IsHovered ? Color.White : Palette.LightBlue;
        if (!IsPressed) painter.Shadow(outline, 3, 4, 0.4f);
        painter.Fill(outline, painter.Down(area, top.WithAlpha(0.94f), top.Darker(0.38f).WithAlpha(0.94f)));
        painter.Stroke(painter.Outline(Shape, Painter.Inset(area, 1)),
            painter.Down(area, border.WithAlpha(0.8f), border.WithAlpha(0.3f)));
        return IsHovered ? Color.White : Palette.PaleBlue;
    }

    Color PaintDisabled(Painter painter, SKRect area)
    {
        SKPath outline = painter.Outline(Shape, area);
        painter.Fill(outline, painter.Down(area, Color.Hex("2A3441"), Color.Hex("1D2530")));
        painter.Stroke(outline, Palette.Disabled.WithAlpha(0.5f));
        return Color.Lerp(Palette.Surface2, Palette.LightBlue, 0.75f);
    }

    void PaintCaption(Painter painter, SKRect area, Color color)
    {
        // At size 26 an icon beside text is 24.7 wide with a gap of 9.36; alone it is 29.9 with no
        // gap.
        float icon = Icon == null ? 0 : Size * (Text.Length > 0 ? 0.95f : 1.15f);
        float gap = Icon != null && Text.Length > 0 ? Size * 0.36f : 0;
        // The slant, a fixed 20, the icon and the gap are taken off the width. In a narrow button
        // this can fall below zero, hence the minimum of 1 in the next step.
        float room = area.Width - area.Height * Painter.Lean - 20 - icon - gap;
        TextBlock words = new(Text, new TextStyle(Size, Face, Marks: true), new Vector2(MathF.Max(1, room), area.Height - 8));

        // Centres icon, gap and words as one group, using the measured width of the words.
        float left = area.MidX - (icon + gap + words.Size.X) / 2;
        if (Icon != null) painter.Icon(Icon, Painter.Around(left + icon / 2, area.MidY, icon / 2), color);
        words.Paint(painter, SKRect.Create(left + icon + gap, area.Top, words.Size.X, area.Height), Align.Center, new(color));
    }

    static void PaintKey(Painter painter, SKRect area, string name)
    {
        float width = KeyCap.WidthOf(name);
        // Moved in by the slant of the side and 6 more. The tab starts 5.4 above the bottom edge,
        // so 12.6 of its 18 hang below the face.
        float right = area.Right - area.Height * Painter.Lean - 6;
        KeyCap.Paint(painter, SKRect.Create(right - width, area.Bottom - KeyTabHeight * 0.3f, width, KeyTabHeight), name);
    }
}
