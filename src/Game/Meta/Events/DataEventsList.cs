namespace Halvex.Game;

/// All timed events. An event that follows another stands behind it.
public class DataEventsList : Record
{
    /// What the hub shows while there is no event.
    public Asset<Picture>? default_image_miniatura_menu;
    public List<DataEvent> list_events = [];

    public static EventMissionData? FindMission(string mission) => Load()?.list_events
        .SelectMany(dated => dated.list_chapters).Select(day => day.Find(mission)).FirstOrDefault(found => found != null);

    /// Whether any event can be played.
    public static bool EventAvailable() => Load()?.list_events
        .Exists(dated => dated.Status is DataEvent.Stage.Announced or DataEvent.Stage.Started) == true;

    public static DataEventsList? Load() =>
        Resources.Load<DataEventsList>(Korvane.isUserWithABTest_EventsB ? "Data/events_listB" : "Data/events_list");
}
