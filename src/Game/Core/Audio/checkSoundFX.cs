namespace Halvex.Game;

/// Starts or stops the source beside it by the player's switch for sound.
public class checkSoundFX : Component
{
    protected override void OnStarted() => CheckAudio();

    public void CheckAudio()
    {
        if (Get<SoundSource>() is not { } myaudio) return;
        if (!SavedData.LoadBool("soundfx", true)) myaudio.Stop();
        else if (!myaudio.IsPlaying) myaudio.Play();
    }
}
