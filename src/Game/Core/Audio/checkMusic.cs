namespace Halvex.Game;

/// Applies the player's switches for music and sound to the mixer.
public class checkMusic : Component
{
    public const string MusicVolume = "MusicVolume", EffectsVolume = "EffectsVolume";

    protected override void OnStarted() => CheckAudio();

    public static void CheckAudio()
    {
        Mixer.SetParameter(MusicVolume, SavedData.LoadBool("music", true) ? 0 : Mixer.Off);
        Mixer.SetParameter(EffectsVolume, SavedData.LoadBool("soundfx", true) ? 0 : Mixer.Off);
    }
}
