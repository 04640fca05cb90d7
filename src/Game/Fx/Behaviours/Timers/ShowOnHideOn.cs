namespace Halvex.Game;

/// Its renderer is seen only between two moments, counted from its start.
public class ShowOnHideOn : Component
{
    public float timeonShow;
    public float timeonHide = 10;

    protected override void OnStarted()
    {
        hide();
        Invoke(nameof(show), timeonShow);
        Invoke(nameof(hide), timeonHide);
    }

    void show() => Get<Renderer>()?.Enabled = true;

    void hide() => Get<Renderer>()?.Enabled = false;
}
