namespace Halvex.Game;

/// Shows the running boost with its time, and takes its benefits away when it runs out during the mission.
public class BoostBadge : Component
{
    public SceneObject obj_events;
    public Label txt_event_timer;

    /// In the order of the boosts' kinds.
    public SceneObject[] event_list_icons = [];

    bool checkcoroutineEvents;
    bool wasRunning;

    public void Watch()
    {
        if (checkcoroutineEvents) return;
        checkcoroutineEvents = true;
        InvokeRepeating(nameof(Check), 0, 1);
    }

    void Check()
    {
        bool isRunning = TimedBoost.IsRunning;
        if (wasRunning && !isRunning)
        {
            TeamFactor.Recalculate();
            SceneController.instance.Live?.myplayercontrol.Live?.TrimClip();
        }
        obj_events.IsOn = wasRunning = isRunning;
        if (!isRunning) return;

        txt_event_timer.Text = ConvertTime.TimeSpanToStringShortVersion(TimedBoost.Remaining);
        for (int i = 0; i < event_list_icons.Length; i++) event_list_icons[i].IsOn = (int)TimedBoost.Offered == i + 1;
    }
}
