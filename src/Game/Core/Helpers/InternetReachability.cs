namespace Halvex.Game;

/// The time and the state of the connection, asked as of a server. The game needs none, so the device answers at once.
public static class InternetReachability
{
    public static DateTime last_time;

    /// Yields one `TimeRequestResponse`.
    public static IEnumerator GetUTCTimeCoroutine(float timeout = 0)
    {
        yield return new TimeRequestResponse(internet: true, Clock.UtcNow);
    }

    /// Yields one `WWWResponse`.
    public static IEnumerator CheckReachabilityInternet(bool forceCheck = false)
    {
        last_time = Clock.UtcNow;
        yield return new WWWResponse("FAKE", error: null, last_time);
        Log.Info("FAKE TIME" + last_time);
    }
}

/// The time in UTC, and whether it came from outside the device.
public record TimeRequestResponse(bool internet, DateTime time);

/// The answer of a server; without an error it is reachable.
public record WWWResponse(string content, string? error, DateTime date);
