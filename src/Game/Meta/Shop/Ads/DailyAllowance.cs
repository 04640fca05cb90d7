namespace Halvex.Game;

/// So many videos for each day of the local calendar.
public readonly record struct DailyAllowance(string DayKey, string LeftKey, int PerDay)
{
    /// Asking on a new day begins that day's count.
    public int Left
    {
        get
        {
            if (SavedMoment.IsToday(SavedMoment.ReadOrStart(DayKey))) return SavedData.LoadInt(LeftKey, PerDay);

            SavedMoment.Write(DayKey, Clock.UtcNow);
            SavedData.SaveInt(LeftKey, PerDay);
            return PerDay;
        }
    }

    public static TimeSpan UntilNextDay => Clock.Now.Date.AddDays(1) - Clock.Now;

    public void Use() => SavedData.SaveInt(LeftKey, Left - 1);

    /// Of the videos for energy and for money together.
    public static void CountVideo() => SavedData.SaveInt("videocounter", SavedData.LoadInt("videocounter") + 1);
}
