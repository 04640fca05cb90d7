namespace Halvex.Game;

/// A screen that a back press can close, layer by layer.
public interface IBackButtonHandler
{
    /// How many of its layers are open. The top bar counts up; `OnBack` counts down.
    int BacksCounter { get; set; }

    bool CanHandleBack();

    void OnBack();
}
