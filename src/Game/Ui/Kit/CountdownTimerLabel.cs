namespace Halvex.Game;

/// Counts `Seconds` down in a label with a blinking colon, once, and then calls back.
public class CountdownTimerLabel : Component
{
    public Label? TimeLabel;
    public int Seconds;
    public Action? Callback;

    public int TimeLeft { get; private set; }

    protected override void OnStarted() => StartRoutine(Count());

    IEnumerator Count()
    {
        TimeLeft = Seconds;
        while (TimeLeft > 0)
        {
            foreach (char separator in ": ")
            {
                TimeLabel?.Text = $"{TimeLeft / 3600:00}:{TimeLeft / 60 % 60:00}{separator}{TimeLeft % 60:00}";
                yield return Wait.Seconds(1);
                TimeLeft--;
            }
        }
        Callback?.Invoke();
    }
}
