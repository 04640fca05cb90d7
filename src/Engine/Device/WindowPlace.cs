namespace Halvex.Engine;

/// How the player left the window. The size is kept as on a display without scaling.
public sealed record WindowPlace(Vector2 Size, bool IsMaximised)
{
    const string WidthKey = "window_width", HeightKey = "window_height", MaximisedKey = "window_maximised";

    public static WindowPlace Read() => new(
        new(Prefs.GetInt(WidthKey, Screen.Width), Prefs.GetInt(HeightKey, Screen.Height)), Prefs.GetInt(MaximisedKey) == 1);

    /// A maximised window leaves the size to which it will go back.
    public void Write()
    {
        Prefs.SetInt(MaximisedKey, IsMaximised ? 1 : 0);
        if (IsMaximised) return;
        Prefs.SetInt(WidthKey, Maths.RoundToInt(Size.X));
        Prefs.SetInt(HeightKey, Maths.RoundToInt(Size.Y));
    }
}
