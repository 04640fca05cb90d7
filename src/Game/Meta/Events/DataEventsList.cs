namespace Halvex.Game;

/// All timed events. An event that follows another stands behind it.
public class DataEventsList : Record
{
    /// What the hub shows while there is no event.
    public Asset<Picture>? default_image_miniatura_menu;
    public List<DataEvent> list_events = [];

    public static DataEventsList? Load() =>
        Resources.Load<DataEventsList>(Korvane.isUserWithABTest_EventsB ? "Data/events_listB" : "Data/events_list");
}
