namespace Halvex.Game;

/// A span of time that setting the clock back neither stops nor stretches: it is measured up to the latest moment accepted.
public class GuardedWindow(string startKey, string latestKey)
{
    DateTime? lastCheck;

    public TimeSpan Elapsed => Latest - (SavedMoment.Read(startKey) ?? Clock.UtcNow);

    DateTime Latest => SavedMoment.Read(latestKey) ?? Clock.UtcNow;

    public void Start()
    {
        lastCheck = SavedMoment.Write(startKey, Clock.UtcNow);
        SavedMoment.Write(latestKey, Clock.UtcNow);
    }

    /// While the clock is behind, the time between two checks of one run still counts.
    public void Advance()
    {
        DateTime now = Clock.UtcNow;
        if (now >= Latest) SavedMoment.Write(latestKey, now);
        else if (now > lastCheck) SavedMoment.Write(latestKey, Latest + (now - lastCheck.Value));
        lastCheck = now;
    }
}
