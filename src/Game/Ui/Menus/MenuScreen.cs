namespace Halvex.Game;

/// A screen whose texts are put together in code, and so have to be written again when the language changes.
public abstract class MenuScreen : Component
{
    string language = Ui.Language;

    protected abstract void Refresh();

    protected override void OnAfterFrame()
    {
        if (language == Ui.Language) return;

        language = Ui.Language;
        Refresh();
    }
}
