namespace Halvex.Game;

/// A question with two answers, given to callbacks or to a routine that waits.
public class DialogModal : Component
{
    public Button? button1, button2;
    public TextGraphic Title, Content, TextBt1, TextBt2;
    public Action? Button1_OnClick, Button2_OnClick;
    public bool hasResponsed;
    public bool button1Pressed;

    public bool IsOk => button1Pressed;

    public bool IsOpen => Object.IsOn;

    public void Show(string title, string text, string button1, string button2, Action? bt1_callback, Action? bt2_callback)
    {
        (Title.Text, Content.Text, TextBt1.Text, TextBt2.Text) = (title, text, button1, button2);
        (Button1_OnClick, Button2_OnClick) = (bt1_callback, bt2_callback);
        Object.IsOn = true;
        OnShow();
    }

    /// Its last value is true for the first button. A question that is open is answered first.
    public IEnumerator ShowDialog(string title, string text, string button1, string button2)
    {
        while (IsOpen) yield return false;

        // Each question keeps its own answer, since the next one may open before this routine runs again.
        bool? answer = null;
        Show(title, text, button1, button2, () => answer = true, () => answer = false);
        hasResponsed = button1Pressed = false;
        do yield return false;
        while (answer == null);
        yield return answer.Value;
    }

    public void Close()
    {
        Ui.FadeOut(Object);
        Object.IsOn = false;
    }

    public void Button1_Click() => Answer(first: true);

    public void Button2_Click() => Answer(first: false);

    protected virtual void OnShow() { }

    void Answer(bool first)
    {
        Log.Info(first ? nameof(Button1_Click) : nameof(Button2_Click));
        Close();
        (hasResponsed, button1Pressed) = (true, first);
        (first ? Button1_OnClick : Button2_OnClick)?.Invoke();
    }
}
