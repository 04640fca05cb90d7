using SDL;

namespace Halvex.Engine;

/// Hands addresses and files to the system's own programs, always as one argument and never through a shell.
public static class Links
{
    /// What was handed over last; a run without a window goes no further than this.
    public static Uri? LastOpened { get; private set; }

    /// Opens a web page or a mail. Any other kind of address is refused.
    public static bool Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var link) && link.Scheme is "http" or "https" or "mailto")
            return HandOver(link);
        Log.Warning("Not an address that may be opened: " + address);
        return false;
    }

    /// A desktop's way to share a file: shows the folder that holds it.
    public static bool Share(string file) =>
        new FileInfo(file) is { Exists: true, DirectoryName: { } folder } && HandOver(new Uri(folder));

    static bool HandOver(Uri link)
    {
        LastOpened = link;
        return App.IsHeadless || SDL3.SDL_OpenURL(NameForSystem(link));
    }

    // Windows doesn't find a folder by its percent-encoded address.
    static string NameForSystem(Uri link) => OperatingSystem.IsWindows() && link.IsFile ? link.LocalPath : link.AbsoluteUri;

    internal static void Reset() => LastOpened = null;
}
