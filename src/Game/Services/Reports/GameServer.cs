namespace Halvex.Game;

/// The makers' web server, at the setting "web_server", or another one. Without an address nothing is sent.
public static class GameServer
{
    public record Answer(string Text, string? Error);

    static readonly Lazy<HttpClient> web = new(() => new HttpClient { Timeout = TimeSpan.FromSeconds(20) });

    /// Posts the content, or asks without any. It never throws.
    public static async Task<Answer> Send(string path, HttpContent? content = null, string at = "web_server")
    {
        if (!Uri.TryCreate(Settings.Get(at).TrimEnd('/') + path, UriKind.Absolute, out var address) || !IsSafe(address))
            return new("", $"the setting {at} names no https address");
        try
        {
            using var request = new HttpRequestMessage(content == null ? HttpMethod.Get : HttpMethod.Post, address);
            request.Content = content;
            using var response = await web.Value.SendAsync(request).ConfigureAwait(false);
            return new(await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync().ConfigureAwait(false), null);
        }
        catch (Exception error)
        {
            return new("", error.Message);
        }
    }

    // Saved games and names do not cross a network in the clear.
    static bool IsSafe(Uri address) => address.Scheme == "https" || (address.Scheme == "http" && address.IsLoopback);
}
