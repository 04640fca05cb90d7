/*
 * Each start method hands a pillar's clip and loop flag to its source through Play, and the
 * matching end method passes the same pair to Stop. A descent reuses the sound of the rise. For
 * the first two pillars, the end of the descent also reveals an object.
 */
namespace Halvex.Game;

/// The sounds of the three pillars, called by the clips that move them.
public class chapter8_events : Component
{
    public SoundSource? AudioPillar1, AudioPillar2, AudioPillar3;
    public Clip? Pillar1UpClip, Pillar2UpClip, Pillar3UpClip;
    public bool Pillar1UpClipLoop, Pillar2UpClipLoop, Pillar3UpClipLoop;
    public SceneObject? ObjectToShowOnPillar1Down, ObjectToShowOnPillar2Down;

    public void Pillar1Up_Start() => Play(AudioPillar1, Pillar1UpClip, Pillar1UpClipLoop);

    public void Pillar1Up_End() => Stop(AudioPillar1, Pillar1UpClip, Pillar1UpClipLoop);

    public void Pillar1Down_Start() => Pillar1Up_Start();

    public void Pillar1Down_End()
    {
        Pillar1Up_End();
        // Stays on when the pillar rises again, since no method here switches it off.
        ObjectToShowOnPillar1Down?.IsOn = true;
    }

    public void Pillar2Up_Start() => Play(AudioPillar2, Pillar2UpClip, Pillar2UpClipLoop);

    public void Pillar2Up_End() => Stop(AudioPillar2, Pillar2UpClip, Pillar2UpClipLoop);

    public void Pillar2Down_Start() => Pillar2Up_Start();

    public void Pillar2Down_End()
    {
        ObjectToShowOnPillar2Down?.IsOn = true;
        Pillar2Up_End();
    }

    public void Pillar3Up_Start() => Play(AudioPillar3, Pillar3UpClip, Pillar3UpClipLoop);

    public void Pillar3Up_End() => Stop(AudioPillar3, Pillar3UpClip, Pillar3UpClipLoop);

    static void Play(SoundSource? source, Clip? clip, bool loops)
    {
        // Without a source the pillar moves silently; a null clip is still assigned and replaces
        // the source's former one.
        if (source == null) return;
        (source.Clip, source.Loop) = (clip, loops);
        source.Play();
    }

    /// One that doesn't loop ends by itself.
    static void Stop(SoundSource? source, Clip? clip, bool loops)
    {
        if (clip != null && loops) source?.Stop();
    }
}
