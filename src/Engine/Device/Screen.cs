namespace Halvex.Engine;

/// The window's drawing area, in pixels, and what the player chose for it.
public static class Screen
{
    public const int ReferenceWidth = 1280;
    public const int ReferenceHeight = 720;

    public static int Width { get; set; } = ReferenceWidth;
    public static int Height { get; set; } = ReferenceHeight;
    public static Vector2 Size => new(Width, Height);

    public static bool IsFullScreen { get; set; }

    /// The graphics level: 0 low, 1 medium, 2 high.
    public static int Quality { get; set => field = Math.Clamp(value, 0, 2); } = 2;

    /// How many have been drawn. Not every frame has one.
    public static int Pictures { get; internal set; }

    /// For how many of the display's refreshes a picture stays, 0 for no waiting. Usually the game works it out.
    public static int? VSyncCount { get; set; }

    internal static string? CapturePath { get; set; }
    internal static int CaptureMagnification { get; private set; } = 1;

    /// Saves the next picture, with its interface, as a PNG file. Without a window nothing happens.
    public static void Capture(string path, int magnification = 1) => (CapturePath, CaptureMagnification) = (path, magnification);
}
