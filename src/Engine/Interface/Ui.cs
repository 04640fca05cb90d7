using SkiaSharp;

namespace Halvex.Engine;

/// The interface as a whole: its size, its language, and the two calls that run it, Step and Draw.
public static class Ui
{
    public static readonly Vector2 ReferenceSize = new(Screen.ReferenceWidth, Screen.ReferenceHeight);

    static readonly Stage stage = new();
    static readonly Compositor compositor = new();
    static Func<string, string> translate = key => key;

    /// Pixels for one unit of the interface.
    public static float Scale => MathF.Min(Screen.Width / ReferenceSize.X, Screen.Height / ReferenceSize.Y);

    /// The screen in units; never smaller than the reference size.
    public static Vector2 Size => Screen.Size / Scale;

    /// The language of the texts, which decides between Chinese and Japanese forms of a character.
    public static string Language { get; private set; } = "en";

    public static bool IsTyping => Focus.Current is InputField { IsEditing: true };

    internal static int TextsVersion { get; private set; }

    /// Every text that a graphic was told to `Say` is looked up again.
    public static void UseTexts(string language, Func<string, string> lookUp)
    {
        Language = language;
        translate = lookUp;
        TextsVersion++;
    }

    public static bool IsOver(Vector2 pixel) => Picking.At(pixel) != null;

    /// Whether a control answered this key in this frame, so that nothing else should.
    public static bool UsedKey(Key key) => Focus.UsedKey == key;

    /// Puts the keyboard's focus down on a control: Enter goes to the screen's main button, the arrows go on from here.
    public static void RestFocus(Widget control)
    {
        Focus.Current = null;
        Focus.Resting = control;
    }

    /// Clicks the middle of an element with the mouse, as a person would; it takes two frames.
    public static void Click(Component element)
    {
        Input.MoveMouse(Box.Of(element).ScreenCenter);
        Input.Tap(Key.MouseLeft);
    }

    /// Where a pixel of the screen lies, in units from the screen's centre.
    public static Vector2 FromScreen(Vector2 pixel) => pixel / Scale - Size / 2;

    public static Vector2 FromViewport(Vector2 point) => (point - new Vector2(0.5f)) * Size;

    /// To be called before the element is switched off or destroyed: its picture stays for a moment and fades.
    public static void FadeOut(SceneObject element) => stage.FadeOut(element);

    internal static void Step()
    {
        Pointing.Step();
        Focus.Step();
        Input.WantsText = IsTyping;
    }

    internal static void Reset()
    {
        Pointing.Reset();
        Focus.Reset();
        UseTexts("en", key => key);
    }

    public static void Draw(SKCanvas target, int width, int height, Canvas? only = null) =>
        compositor.Draw(stage.Record(only), target, SKRectI.Create(width, height));

    internal static string Translate(string key) => translate(key);
}
