namespace Halvex.Game;

/// A panel over a menu, which a back press closes. Its object is stored switched off.
public class MenuPopup : Component, IBackButtonHandler
{
    /// What the analytics call it.
    public string control = "";

    Action? onClosed;

    public int BacksCounter { get; set; }

    /// What the analytics call its opening.
    protected virtual string Opening => "show";

    public bool isOpened() => Object.IsOn;

    public void Open() => Open(null);

    public void Open(Action? callback)
    {
        if (isOpened()) return;

        onClosed = callback;
        Object.IsOn = true;
        CanvasUIUpper.instance?.show_backButton(this);
        Report(Opening);
        Refresh();
    }

    public void Close()
    {
        if (!isOpened()) return;

        Ui.FadeOut(Object);
        Object.IsOn = false;
        CanvasUIUpper.instance?.Dismiss(this);
        Report("cancel");
        onClosed?.Invoke();
    }

    public bool CanHandleBack() => true;

    public void OnBack() => Close();

    /// Writes the present state into the panel.
    public virtual void Refresh() { }

    void Report(string interaction)
    {
        if (control != "") Metricas.AddUIInteraction(control, interaction);
    }
}
