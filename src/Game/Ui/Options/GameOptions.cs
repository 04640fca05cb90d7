namespace Halvex.Game;

/// The options that belong to the machine. Each takes effect as it is set and is stored where the game reads it.
public static class GameOptions
{
    public const float MostSensitive = 3;
    const float LeastSensitive = 0.1f;
    const string GraphicsKey = "LevelGraphics";
    const string FrameRateKey = "Levelfps";
    const string SensitivityKey = "sensitivity";
    const string FullScreenKey = "full_screen";
    public const int HighGraphics = 0, MediumGraphics = 1, LowGraphics = 2;

    public static int Graphics
    {
        get => SavedData.LoadInt(GraphicsKey) is var level and >= 0 and <= LowGraphics ? level : 0;
        set
        {
            SavedData.SaveInt(GraphicsKey, value);
            Screen.Quality = LowGraphics - value;
        }
    }

    public static int FrameRate
    {
        get => Prefs.GetInt(FrameRateKey) is var rate and (30 or 60 or 120) ? rate : Korvane.DefaultFrameRate;
        set
        {
            Prefs.SetInt(FrameRateKey, value);
            Korvane.ApplyFPS();
        }
    }

    /// Stored to the hundredth; aiming uses it only within sensible limits.
    public static float Sensitivity
    {
        get => SavedData.LoadFloat(SensitivityKey, 1);
        set
        {
            SavedData.SaveFloat(SensitivityKey, MathF.Round(value * 100) / 100);
            ApplySensitivity();
        }
    }

    public static bool FullScreen
    {
        get => Screen.IsFullScreen;
        set => Prefs.SetInt(FullScreenKey, (Screen.IsFullScreen = value) ? 1 : 0);
    }

    /// Once the saved game is loaded. What was never chosen stays as the command line left it.
    public static void ApplyStored()
    {
        if (SavedData.HasData(GraphicsKey)) Screen.Quality = LowGraphics - Graphics;
        if (Prefs.Has(FullScreenKey)) Screen.IsFullScreen = Prefs.GetInt(FullScreenKey) == 1;
        Korvane.ApplyFPS();
        ApplySensitivity();
    }

    static void ApplySensitivity() => Korvane.factor_sensibilidad_touch = Math.Clamp(Sensitivity, LeastSensitive, MostSensitive);
}
