namespace Halvex.Game;

/// Gives the source beside it one of several clips.
public class MusicControl : Component
{
    public Clip[] clips = [];

    protected override void OnCreated()
    {
        if (clips.Length == 0 || Get<SoundSource>() is not { } myaudio) return;
        myaudio.Clip = Random.Fx.Pick(clips);
        if (myaudio.PlaysOnStart) myaudio.Play();
    }
}
