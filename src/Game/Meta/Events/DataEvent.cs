namespace Halvex.Game;

/// A campaign of a few days with missions of its own. All its times are read off the local wall clock.
public partial class DataEvent : Record
{
    /// Opens every year on a day and month, or once, so long after the install.
    public enum DataEventType { DATE, INSTALL }

    const int TwoDays = 172800, OneDay = 86400;

    /// Only installs up to this build see it; below 0, all do.
    public int MaxIdBuild = -1;

    public int id;

    /// Begins all keys of its progress.
    public string EventKey = "";
    public DataEventType EventType = DataEventType.INSTALL;

    /// A key of the text table, where the name stands in capitals.
    public string Title = "";
    public string Description = "";

    public int AvailableDateDay = 1;
    public int AvailableDateMonth = 1;

    public int SecondsToOpenFromInstall = TwoDays;
    public int SecondsToOpenFromInstall_TestABBigBalance_2;
    public int SecondsToOpenFromReset = TwoDays;

    /// With a time here, the event waits until the other has closed, and counts from when that one began.
    public int SecondsToOpenFromPreviousEvent;
    public string PreviousEventClosedToOpenThis = "";

    /// Behind the events screen, and on the hub.
    public Asset<Picture>? image_promo, image_miniatura_menu;

    /// Each chapter opens so many seconds after the one before. The shop stays open for a while after the last.
    public int duracionChapter = OneDay;
    public int duracionTokenShop = OneDay;

    public List<EventChapterData> list_chapters = [];
    public List<EventRewardsData> eventRewards = [];
    public List<EventShopItem> eventShopTokenItems = [];
    public DataEventToken tokenData;

    /// An earlier event, whose days, prizes and pictures come back with this one.
    public DataEvent? Repeats;

    public int TimeFromInstall() =>
        HasReset ? SecondsToOpenFromReset
        : Korvane.isUserWithABTest_BigBalance02 ? SecondsToOpenFromInstall_TestABBigBalance_2
        : SecondsToOpenFromInstall;

    public TimeSpan CalculateEndDateTimeSpan(bool onlyPlayable)
    {
        bool hasShop = Korvane.isUserWithABTest_EventsB && !onlyPlayable;
        return TimeSpan.FromSeconds(list_chapters.Count * duracionChapter + (hasShop ? duracionTokenShop : 0));
    }

    public DateTime CalculateOpenDate(DateTime reference) =>
        EventType == DataEventType.INSTALL ? reference + OpenOffset
        : DayIn(reference.Date > DayIn(reference.Year) ? reference.Year + 1 : reference.Year);

    public bool IsOpen(DateTime now, DateTime reference)
    {
        var start = EventType == DataEventType.INSTALL ? reference + OpenOffset : LatestDay(now);
        return now > start && now < start + CalculateEndDateTimeSpan(onlyPlayable: false);
    }

    /// What opens after the install waits for a player who comes late.
    public bool IsOpenLate(DateTime now, DateTime reference) =>
        EventType == DataEventType.INSTALL && now > reference + OpenOffset;

    public bool IsOpenOnlyForTokenShop(DateTime now, DateTime eventStart)
    {
        var start = EventType == DataEventType.INSTALL ? eventStart : LatestDay(now);
        return now > start + CalculateEndDateTimeSpan(onlyPlayable: true)
            && now < start + CalculateEndDateTimeSpan(onlyPlayable: false);
    }

    protected override void OnLoaded()
    {
        if (Repeats is not { } earlier) return;

        (Title, Description) = (earlier.Title, earlier.Description);
        (image_promo, image_miniatura_menu, tokenData) = (earlier.image_promo, earlier.image_miniatura_menu, earlier.tokenData);
        (list_chapters, eventRewards, eventShopTokenItems) =
            (earlier.list_chapters, earlier.eventRewards, earlier.eventShopTokenItems);
    }

    /// The last opening of a yearly event, which may run on over New Year.
    public DateTime LatestDay(DateTime now) => DayIn(now < DayIn(now.Year) ? now.Year - 1 : now.Year);

    DateTime DayIn(int year) => new(year, AvailableDateMonth, AvailableDateDay);

    TimeSpan OpenOffset => TimeSpan.FromSeconds(TimeFromInstall() + SecondsToOpenFromPreviousEvent);
}
