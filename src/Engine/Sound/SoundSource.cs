namespace Halvex.Engine;

/// A place that sounds: its own clip, and one-shots beside it. All stop when it is switched off.
public sealed class SoundSource : Component, IHasArt
{
    public Clip? Clip;
    public SoundGroup? Group;
    public bool Loop;
    public bool Mute;
    public bool PlaysOnStart;

    /// One-shots are played at a share of it.
    public float Volume = 1;

    public float Pitch = 1;

    /// 0 sounds the same everywhere, 1 from its place.
    public float Spatial;

    public bool IsPaused { get; private set; }

    public bool IsPlaying => !IsPaused && Sound.IsPlaying(this);

    /// From the start.
    public void Play()
    {
        Sound.Stop(this, onlyMain: true);
        IsPaused = false;
        if (IsRunning) Sound.Start(Clip, 1, 1, this, isMain: true);
    }

    /// At the given share of the source's volume.
    public void PlayOnce(Clip? clip, float volume = 1)
    {
        if (IsRunning) Sound.Start(clip, volume * Volume, 1, this);
    }

    public void Stop()
    {
        Sound.Stop(this, onlyMain: false);
        IsPaused = false;
    }

    public void Pause() => IsPaused = Sound.IsPlaying(this);

    public void Resume() => IsPaused = false;

    void IHasArt.PrepareArt() => Clip?.PrepareArt();

    protected internal override void OnEnabled()
    {
        if (PlaysOnStart) Play();
    }

    protected internal override void OnDisabled() => Stop();
}
