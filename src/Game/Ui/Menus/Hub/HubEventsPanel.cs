/*
 * Rebuilds an EventSchedule from the loaded list once a second and paints the whole tile from it.
 * A press reads the same stored schedule, so it acts on what was last painted. The door explains
 * itself while it is locked; an open one leads to the event, or to a preview before the event has
 * opened.
 */
using static Halvex.Game.EventSchedule;

namespace Halvex.Game;

/// The hub's events tile: which event is at hand, and for how long.
public class HubEventsPanel : Component
{
    const float PaleAlpha = 0.5f;

    public MenuDoor door;
    public Group event_canvasgroup;
    public Image event_image;
    public Label event_name_text, event_time_text;

    /// Covers the tile's plain face as soon as that is unlocked.
    public SceneObject live;
    public canvasui_event_showrewards preview;

    DataEventsList? eventslist;
    EventSchedule schedule;

    protected override void OnStarted()
    {
        eventslist = DataEventsList.Load();
        InvokeRepeating(nameof(checkEvents), 0, 1);
    }

    /// What has not opened yet can be looked at here.
    public void GotoEvents()
    {
        // An open tile with no event to show ignores the press.
        if (!door.IsOpen || schedule.Present is not (Phase.Upcoming or Phase.None)) door.Press();
        else if (schedule.Shown != null) preview.Show(schedule.Shown.Event, event_time_text.Text);
    }

    void checkEvents()
    {
        schedule = new EventSchedule(eventslist);
        if (schedule.Present == Phase.Available) schedule.Shown!.Event.Status = DataEvent.Stage.Announced;

        live.IsOn = door.IsOpen;
        var dated = schedule.Shown?.Event;
        event_canvasgroup.Alpha = dated == null ? PaleAlpha : 1;
        event_image.Picture = (dated?.image_miniatura_menu ?? eventslist?.default_image_miniatura_menu)?.Value;
        event_name_text.Text = LoadLanguage.gettext(dated?.Title ?? "");
        event_name_text.Color = schedule.Present is Phase.Ended or Phase.Upcoming ? Palette.Gold : Color.White;
        (event_time_text.Text, event_time_text.Color) = Status();
    }

    (string, Color) Status()
    {
        // With a playable length of 5 days and a full length of 7, the line counts down to the end
        // of day 5, and then for the shop to that of day 7. Without a shown event all three are
        // DateTime.MinValue, which the last arm does not read.
        var (start, playable, full) = schedule.Shown is { } shown
            ? (shown.StartDate, shown.StartDate + shown.LengthPlayable, shown.StartDate + shown.Length)
            : default;
        return schedule.Present switch
        {
            Phase.Ended => (LoadLanguage.gettext("GET REWARDS"), Palette.Gold),
            Phase.Running when schedule.Now > playable => (Until("SHOP WILL BE CLOSED IN", full), Color.White),
            Phase.Running => (Until("WILL BE CLOSED IN", playable), Color.White),
            Phase.Available => (LoadLanguage.gettext("AVAILABLE NOW"), Palette.Lime),
            Phase.Upcoming => (Until("THIS EVENT WILL BE OPENED IN", start), Palette.Red),
            _ => (LoadLanguage.gettext("Coming soon"), Color.White),
        };
    }

    /// <summary>
    /// Counts from the schedule's own Now, so that phase and countdown are judged at one moment.
    /// </summary>
    string Until(string key, DateTime moment) => $"{LoadLanguage.gettext(key)} {EventTexts.Countdown(moment - schedule.Now)}";
}
