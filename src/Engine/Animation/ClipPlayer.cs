namespace Halvex.Engine;

/// Plays one motion at a time on plain objects, forwards or backwards, without a controller.
public class ClipPlayer : Component
{
    /// The first is the one that plays unless another is named.
    public List<Motion> Clips = [];

    public bool PlaysOnStart;

    Motion? current;
    ObjectRig? rig;
    float[] values = [];

    public bool IsPlaying { get; private set; }

    public float Speed { get; set; } = 1;

    /// Seconds into the clip. Playing goes on from wherever it is set.
    public float Time { get; set; }

    public float Length => Current?.Length ?? 0;

    Motion? Current => current ?? Clips.FirstOrDefault();

    /// Starts a clip, or lets it go on if it is playing already. One that stands at its far end starts over.
    public void Play(string? name = null)
    {
        if (Find(name) is { } clip) PlayClip(clip);
    }

    /// The same for a clip that need not be among its own; none stands for the present one.
    public void PlayClip(Motion? clip)
    {
        clip ??= Find(null);
        if (clip == null) return;
        bool isAtFarEnd = Speed < 0 ? Time <= 0 : Time >= clip.Length;
        if (clip != Current || (!IsPlaying && isAtFarEnd)) Time = Speed < 0 ? clip.Length : 0;
        Choose(clip);
        IsPlaying = true;
    }

    /// Makes a clip the present one and shows it at that time; it plays on if one was playing.
    public void Seek(string name, float seconds)
    {
        if (Find(name) is not { } clip) return;
        Choose(clip);
        Time = seconds;
        Sample();
    }

    public void Stop() => IsPlaying = false;

    /// Shows the clip at its present time, whether it plays or not.
    public void Sample()
    {
        if (Current is not { } clip) return;
        if (rig == null)
        {
            rig = new ObjectRig(Transform);
            values = new float[clip.Channels.Length];
            rig.Bind(clip.Channels, values);
        }
        clip.Sample(Time / clip.Length, values);
        rig.Apply(values, 0);
    }

    Motion? Find(string? name)
    {
        var clip = name == null ? Current : Clips.Find(own => own.Name == name || own.Name.EndsWith("/" + name));
        if (clip == null) Log.Warning($"{Name} has no clip \"{name}\"");
        return clip;
    }

    void Choose(Motion clip)
    {
        if (clip != Current) rig = null;
        current = clip;
    }

    protected internal override void OnStarted()
    {
        if (PlaysOnStart) Play();
    }

    internal override void OnAnimate()
    {
        if (!IsPlaying || Current is not { } clip) return;

        float from = Time / clip.Length;
        Time += Engine.Time.Delta * Speed;
        float to = Time / clip.Length;
        if (!clip.Loops && (Speed < 0 ? to <= 0 : to >= 1))
        {
            Time = Math.Clamp(Time, 0, clip.Length);
            IsPlaying = false;
        }

        Sample();
        foreach (var mark in clip.Marks)
        {
            if (clip.Passes(mark, from, to)) mark.Call?.Send(Object);
        }
    }
}
