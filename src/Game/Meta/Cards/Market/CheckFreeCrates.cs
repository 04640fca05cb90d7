namespace Halvex.Game;

/// A timer for a free crate of one kind: a few come after a short wait, and then one after a long wait.
public class CheckFreeCrates(string kind, int mostInARow, long shortWait, long longWait)
{
    public static readonly CheckFreeCrates Classic = new(
        "classic", Korvane.max_cofree_classic_day, Korvane.time_next_cofre_classic, Korvane.time_next_cofre_classic_aftermaxday);

    public static readonly CheckFreeCrates Rare = new(
        "rare", Korvane.max_cofree_rare_day, Korvane.time_next_cofre_rare, Korvane.time_next_cofre_rare_aftermaxday);

    public static readonly CheckFreeCrates Epic = new(
        "epic", Korvane.max_cofree_epic_day, Korvane.time_next_cofre_epic, Korvane.time_next_cofre_epic_aftermaxday);

    public long SecondsLeft =>
        ConvertTime.diference_inseconds_to_timefuture(SavedData.LoadLong(TimeKey, ConvertTime.convert_seconds_timenow()));

    public bool IsFree => SecondsLeft < 1;

    string TimeKey => $"lastcofre{kind}_timestamp";
    string CountKey => $"lastcountercofre{kind}_entregado";

    /// After a crate has been given.
    public void CalculateNextFree()
    {
        int given = SavedData.LoadInt(CountKey, 0) + 1;
        bool hasMore = given < mostInARow;
        SavedData.SaveInt(CountKey, hasMore ? given : 0);
        SavedData.SaveLong(TimeKey, ConvertTime.convert_seconds_timenow() + (hasMore ? shortWait : longWait));
    }
}
