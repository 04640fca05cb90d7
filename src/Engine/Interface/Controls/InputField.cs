/*
 * Takes typed text for one line and reports it when editing ends. Edit takes the focus and
 * remembers the text; from then on TakeKey adds letters through Type each frame, and Enter ends in
 * Finish. OnFrame calls Finish too once the focus has gone elsewhere, so both ways reach the same
 * callbacks. Escape puts the remembered text back and calls neither.
 */
using System.Globalization;
using SkiaSharp;

namespace Halvex.Engine;

/// One line for the player to type. Enter or a click elsewhere submits it; Escape brings the old text back.
public class InputField : Widget, IClick
{
    const float Pad = 16;
    const float RepeatDelay = 0.4f, RepeatInterval = 0.05f;

    public int Limit = 20;
    public MethodCall? Submit;

    string before = "";
    float nextErase = float.MaxValue;

    public InputField() => Face = Face.Row;

    public event Action<string>? Submitted;

    public bool IsEditing { get; private set; }

    protected override float Margin => 10;

    bool ShowsCaret => IsEditing && Time.UnscaledNow % 1 < 0.6f;

    public void Edit()
    {
        Focus.Current = this;
        // A second click while editing must not replace the text that Escape brings back.
        if (!IsEditing) before = Text;
        IsEditing = true;
    }

    public override void OnPointerDown(Pointer pointer)
    {
        if (Reacts) Edit();
    }

    public void OnClick(Pointer pointer) => OnPointerDown(pointer);

    protected internal override void OnFrame()
    {
        if (IsEditing && !HasFocus) Finish();
    }

    internal override Key? TakeKey()
    {
        // First, since the last letter can arrive in the same frame as Enter.
        if (IsEditing) Type();
        if (Input.WentDown(Key.Enter))
        {
            if (IsEditing) Finish();
            else Edit();
            return Key.Enter;
        }
        if (!IsEditing || !Input.WentDown(Key.Escape)) return null;
        Text = before;
        IsEditing = false;
        return Key.Escape;
    }

    protected override void Describe(ref Look look)
    {
        base.Describe(ref look);
        // The caret's state goes in and not the time, so blinking changes the look twice a second
        // instead of in each frame.
        look.Add(ShowsCaret);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        SKPath outline = painter.Slab(area);
        painter.Fill(outline, Palette.Surface4.WithAlpha(0.9f));
        painter.Stroke(outline, HasFocus ? Color.White : IsHovered ? Palette.LightBlue : Palette.DarkBlue);

        SKRect inner = SKRect.Inflate(area, -Pad, 0);
        TextBlock words = new(Text, new TextStyle(Size, Face), new Vector2(inner.Width, 0));
        words.Paint(painter, inner, Align.Left, new TextPaint(Tint));
        if (ShowsCaret) painter.Fill(SKRect.Create(inner.Left + words.Size.X + 1, area.MidY - Size / 2, 2, Size), Palette.Orange);
    }

    void Type()
    {
        bool isPressed = Input.WentDown(Key.Backspace);
        if (isPressed || (Input.IsDown(Key.Backspace) && Time.UnscaledNow >= nextErase))
        {
            // On empty text the count is -1, for which First returns an empty string.
            Text = First(Text, new StringInfo(Text).LengthInTextElements - 1);
            nextErase = Time.UnscaledNow + (isPressed ? RepeatDelay : RepeatInterval);
        }
        // What exceeds Limit is cut from the end: at a Limit of 20, 19 characters and a typed
        // "abc" keep only the a.
        if (Input.TypedText.Length > 0) Text = First(Text + string.Concat(Input.TypedText.Where(c => !char.IsControl(c))), Limit);
    }

    void Finish()
    {
        // Cleared before the callbacks, so that one of them may call Edit and leave the field in
        // editing. Submitted gets the text as Submit left it.
        IsEditing = false;
        Submit?.Invoke();
        Submitted?.Invoke(Text);
    }

    /// Counts what a reader sees as one character, so that no pair of surrogates is cut in two.
    static string First(string text, int characters)
    {
        StringInfo parts = new(text);
        if (characters <= 0) return "";
        return parts.LengthInTextElements <= characters ? text : parts.SubstringByTextElements(0, characters);
    }
}
