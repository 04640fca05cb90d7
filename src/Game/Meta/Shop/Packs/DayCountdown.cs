namespace Halvex.Game;

/// Counts down 24 hours from a saved moment, and hides once they are over. The next showing starts another day.
public class DayCountdown : Component
{
    const int Day = 86_400;

    /// The key of the moment, in local seconds since 1970.
    public string timecountervariable = "";
    public Label TimeLeftText;

    int start;

    protected override void OnEnabled()
    {
        start = SavedData.LoadInt(timecountervariable, Korvane.datetime_now());
        InvokeRepeating(nameof(CalculateCountDown), 0, 1);
    }

    protected override void OnDisabled() => CancelInvoke();

    public void CalculateCountDown()
    {
        int left = start + Day - Korvane.datetime_now();
        TimeLeftText.Text = ConvertTime.convertLongToTimeString(left);
        if (left > 0) return;

        SavedData.SaveInt(timecountervariable, Korvane.datetime_now());
        Object.IsOn = false;
    }
}
