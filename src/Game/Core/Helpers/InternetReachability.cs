namespace Halvex.Game;

/// The time and the state of the connection, asked as of a server. The game needs none, so the device answers at once.
public static class InternetReachability
{
    static readonly Lazy<HttpClient> web = new(() => new HttpClient { Timeout = TimeSpan.FromSeconds(10) });

    public static DateTime last_time;

    // Only the developer menu sets and shows these.
    public static bool isFakeTime;
    public static int offset_minutes;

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

    /// Really asks the site of the setting "website". Yields its error last, none when it answered.
    public static IEnumerator CheckReachability()
    {
        var request = Ask(Settings.Get("website"));
        while (!request.IsCompleted)
            yield return null;
        yield return request.Result.error;
    }

    /// Really asks a server. Yields one `WWWResponse` last, with the server's time if it tells one.
    public static IEnumerator CheckReachability(string url)
    {
        var request = Ask(URLAntiCacheRandomizer(url));
        while (!request.IsCompleted)
            yield return null;
        yield return request.Result;
    }

    public static string URLAntiCacheRandomizer(string url) => $"{url}?p={SevenDigits()}{SevenDigits()}";

    static int SevenDigits() => Random.Fx.Range(1_000_000, 8_000_000);

    static async Task<WWWResponse> Ask(string url)
    {
        var now = Clock.UtcNow;
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            return new("", "Not reachable", now);
        try
        {
            using var answer = await web.Value.GetAsync(address, HttpCompletionOption.ResponseHeadersRead).ConfigureAwait(false);
            return new("", error: null, answer.EnsureSuccessStatusCode().Headers.Date?.UtcDateTime ?? now);
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException)
        {
            return new("", error.Message, now);
        }
    }
}

/// The time in UTC, and whether it came from outside the device.
public record TimeRequestResponse(bool internet, DateTime time);

/// The answer of a server; without an error it is reachable.
public record WWWResponse(string content, string? error, DateTime date);
