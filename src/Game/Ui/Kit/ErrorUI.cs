namespace Halvex.Game;

/// An error or a notice with one button.
public class ErrorUI : Component
{
    public TextGraphic TitleText, ContentText, TextBt;
    public Action? callback;
    public bool okPressed;

    /// For a notice; an error has to be confirmed.
    public bool ClosesOnEscape;

    public bool IsOpen => Object.IsOn;

    public void Show(string title, string content, string textBt, Action? callback)
    {
        this.callback = callback;
        (TitleText.Text, ContentText.Text, TextBt.Text) = (title, content, textBt);
        Object.IsOn = true;
    }

    public IEnumerator ShowCoroutine(string title, string content, string textBt)
    {
        okPressed = false;
        Show(title, content, textBt, null);
        do yield return false;
        while (!okPressed);
        yield return true;
    }

    protected override void OnFrame()
    {
        if (ClosesOnEscape && Input.WentDown(Key.Escape)) Close();
    }

    /// Hidden first, so that the callback may show it again.
    public void Close()
    {
        okPressed = true;
        Ui.FadeOut(Object);
        Object.IsOn = false;
        callback?.Invoke();
    }
}
