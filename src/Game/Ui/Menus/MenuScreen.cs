namespace Halvex.Game;

/// A screen that has to be written again when the language changes, since its texts are put together in code, and after a
/// reward, which may have brought cards, a hero or a weapon that it shows.
public abstract class MenuScreen : Component
{
    string language = Ui.Language;
    bool wasRewarding;

    protected abstract void Refresh();

    protected override void OnAfterFrame()
    {
        bool isRewarding = CanvasUIRecompensa.IsOpen;
        bool isOutdated = language != Ui.Language || (wasRewarding && !isRewarding);
        (language, wasRewarding) = (Ui.Language, isRewarding);
        if (isOutdated) Refresh();
    }
}
