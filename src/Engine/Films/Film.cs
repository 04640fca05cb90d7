namespace Halvex.Engine;

/// Directs a film: a scene file under "Films/" with this component on its camera. It cuts from shot to shot and gives
/// cues; whatever moves has a `ClipPlayer` or an `Animator`. `--scene FILE` shows one by itself.
public sealed class Film : Component
{
    public const string Folder = "Films/";

    /// The camera glides from `From` to `To`, while its gaze moves by `Pan` from `LooksAt`.
    public sealed class Shot
    {
        public float Seconds = 4;
        public Vector3 From, LooksAt, Pan;
        public Vector3? To;
        public float FieldOfView = 38;

        /// The places of the camera, and of what it looks at, are measured from these where they are given.
        public Transform? RidesWith, Follows;
    }

    public sealed class Cue
    {
        /// Seconds from the film's start.
        public float At;
        public List<SceneObject> Show = [], Hide = [];
        public MethodCall? Call;
    }

    /// So much of a glide's pace is eased in and out; the rest is even, so that no shot begins at a standstill.
    const float Easing = 0.5f;

    public List<Shot> Shots = [];

    /// In the order of their times.
    public List<Cue> Cues = [];

    int cuesGiven;

    public float Elapsed { get; private set; }

    public bool IsOver { get; private set; }

    protected internal override void OnFrame()
    {
        Elapsed += Time.Delta;
        while (cuesGiven < Cues.Count && Cues[cuesGiven].At <= Elapsed) Give(Cues[cuesGiven++]);
    }

    protected internal override void OnAfterFrame()
    {
        float left = Elapsed;
        foreach (var shot in Shots)
        {
            if (left < shot.Seconds)
            {
                Frame(shot, left / shot.Seconds);
                return;
            }
            left -= shot.Seconds;
        }
        IsOver = true;
    }

    static void Give(Cue cue)
    {
        foreach (var hidden in cue.Hide) hidden.IsOn = false;
        foreach (var shown in cue.Show) shown.IsOn = true;
        cue.Call?.Invoke();
    }

    void Frame(Shot shot, float share)
    {
        float eased = float.Lerp(share, Maths.SmoothStep(0, 1, share), Easing);
        var (eye, gaze) = (Vector3.Lerp(shot.From, shot.To ?? shot.From, eased), shot.LooksAt + shot.Pan * eased);
        Transform.Position = shot.RidesWith?.TransformPoint(eye) ?? eye;
        Transform.LookAt(shot.Follows?.TransformPoint(gaze) ?? gaze);
        Get<Camera>()!.FieldOfView = shot.FieldOfView;
    }
}
