namespace Halvex.Game;

/// What the screens after a race and after a duel share: they take over from the mission, pay at once, and are left once.
public abstract class MatchResultScreen : Component
{
    bool oncefix_pressed;

    protected override void OnStarted()
    {
        (Time.Scale, Input.IsMouseCaptured) = (Korvane.TIMESCALE_GLOBAL, false);
        CanvasUIUpper.Obtain().ShowCanvas();
        SavePoint.After(Open);
    }

    public void CloseRecompensaUI()
    {
        if (oncefix_pressed) return;
        oncefix_pressed = true;
        Leave();
    }

    /// Grants what the match brought, and shows it.
    protected abstract void Open();

    protected abstract void Leave();
}
