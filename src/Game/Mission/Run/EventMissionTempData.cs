namespace Halvex.Game;

/// The timed event whose mission is being played.
public static class EventMissionTempData
{
    public static string EventName = "";
}
