using System.Globalization;

namespace Halvex.Game;

/// Translates a label whose written text is a key of the text table.
public class LocalizableText : Component
{
    public bool forceMayusculas;
    public bool incluyeSaltosLinea;

    /// The key, taken from the label the first time. It is public so that a copy of a translated label keeps it.
    public string? originaltext;

    protected override void OnCreated() => CheckText();

    /// Call it again after the language has changed.
    public void CheckText()
    {
        if (Get<Label>() is not { } label) return;
        originaltext ??= label.Text;
        string text = incluyeSaltosLinea ? LoadLanguage.GetTextWithBreakLine(originaltext) : LoadLanguage.gettext(originaltext);
        // By the rules of the text's language: a Turkish i keeps its dot, an English one never gets one.
        label.Text = forceMayusculas ? text.ToUpper(CultureInfo.GetCultureInfo(LoadLanguage.language)) : text;
        Enabled = false;
    }
}
