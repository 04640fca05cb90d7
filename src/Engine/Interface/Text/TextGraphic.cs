using System.Globalization;

namespace Halvex.Engine;

/// A graphic that shows words: either a text as it is, or the translation of a key.
public abstract class TextGraphic : Graphic
{
    public float Size = 22;
    public Face Face;

    /// A key of the text table. The graphic follows the language until `Text` is set.
    public string? Say;

    (string Key, int Version, string Text) said;
    (int Value, string Format, string Text) number;

    public string Text
    {
        get => Say == null ? field : Translation(Say);
        set
        {
            field = value ?? "";
            Say = null;
        }
    } = "";

    /// For counters that are set every frame: a string is built only when the number has changed.
    public void SetNumber(int value, string format = "{0}")
    {
        if (number.Value == value && number.Format == format && ReferenceEquals(number.Text, Text)) return;
        number = (value, format, string.Format(CultureInfo.InvariantCulture, format, value));
        Text = number.Text;
    }

    protected override void Describe(ref Look look)
    {
        look.Add(Text);
        look.Add(Ui.Language);
        look.Add(Size, (int)Face);
    }

    string Translation(string key)
    {
        if (said.Key != key || said.Version != Ui.TextsVersion) said = (key, Ui.TextsVersion, Ui.Translate(key));
        return said.Text;
    }
}
