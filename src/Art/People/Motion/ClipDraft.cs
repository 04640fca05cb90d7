/*
 * Collects the keys, foot plants, hand supports and marks of a clip and samples them into frames.
 * Bake first completes the draft by mirroring and repeating, then takes a pose for each frame
 * through PoseAt, and last lets springs rewrite the channels that have them. RootAt gives the
 * body's place at a time, which feet and hands need to stay put on the ground while the body moves
 * on. Mirroring and repeating change the draft's own lists, so a draft is meant for a single Bake.
 */
namespace Halvex.Art;

/// A clip as it is written: keys, foot plants and marks. `Bake` turns it into frames.
sealed class ClipDraft(string name)
{
    public enum Use { Whole, Add, Upper, Over }

    /// A hand that rests on a point of the ground or of a cover.
    public readonly record struct Support(float From, float To, Vector3 Place);

    const int SpringSteps = 4;
    const int SettlingLoops = 3;
    const float Reaching = 0.14f;
    const float LettingGo = 0.16f;

    /// <summary>
    /// One track for each float of a pose. Null means that the clip never wrote that channel, which
    /// Replaces and PoseAt both ask about.
    /// </summary>
    readonly KeyTrack?[] tracks = new KeyTrack?[PoseChannels.Count];

    public float Length { get; set; }
    public float Pace { get; set; }
    public bool Loops { get; set; }
    public bool Mirrors { get; set; }
    public bool SwapsArms { get; set; }
    public Use Usage { get; set; }
    public Footwork.Style Step { get; set; } = new();
    public Footwork LeftFoot { get; } = new();
    public Footwork RightFoot { get; } = new();
    public List<Support> LeftSupports { get; } = [];
    public List<Support> RightSupports { get; } = [];
    public List<Mark> Marks { get; } = [];
    public Dictionary<string, PoseChannels.Spring> Springs { get; } = [];

    /// <summary>
    /// A period of 0 stands for a clip that does not repeat.
    /// </summary>
    float Period => Loops ? Length : 0;

    public void SetKey(int index, KeyTrack.Key key) => (tracks[index] ??= new KeyTrack()).Set(key);

    public Motion Bake()
    {
        // Mirroring comes first, since it creates the right foot's plants, which have to be there
        // when the cycle is repeated.
        if (Mirrors) MirrorFirstHalf();
        if (Loops && Pace != 0) RepeatPlants();

        bool[] replaces = [.. Enumerable.Range(0, PoseChannels.Count).Select(Replaces)];
        var poses = new Pose[Motion.FrameCount(Length)];
        // Dividing by one less than the count puts the first frame at 0 and the last exactly at
        // Length.
        for (int frame = 0; frame < poses.Length; frame++) poses[frame] = PoseAt(frame * Length / (poses.Length - 1), replaces);
        foreach (var channel in PoseChannels.ByName.Values)
        {
            var spring = Springs.GetValueOrDefault(channel.Name, channel.Spring);
            for (int part = 0; part < channel.Width; part++) FollowThrough(poses, channel.Start + part, spring);
        }

        // The cast reads poses as plain floats, so a Pose must hold nothing but floats, in the
        // order of the channels.
        return new Motion
        {
            Name = name,
            Channels = PoseChannels.Names,
            Replaces = replaces,
            Frames = System.Runtime.InteropServices.MemoryMarshal.Cast<Pose, float>(poses).ToArray(),
            Length = Length,
            Loops = Loops,
            Pace = Pace,
            Marks = [.. Marks.OrderBy(mark => mark.Time)],
        };
    }

    /// <summary>
    /// Tells whether a channel takes the place of what lies beneath it. An added clip does so only
    /// for hand channels that it has keys for, an upper one for written channels outside the trunk.
    /// </summary>
    bool Replaces(int index) => Usage switch
    {
        Use.Add => tracks[index] != null && IsOf(index, "lh", "lhr", "rh", "rhr"),
        Use.Upper => tracks[index] != null && !PoseChannels.IsOfTrunk(index),
        Use.Over => !IsOf(index, "aim", "lat"),
        _ => true,
    };

    static bool IsOf(int index, params string[] channels) =>
        channels.Select(name => PoseChannels.ByName[name]).Any(of => index >= of.Start && index < of.Start + of.Width);

    Pose PoseAt(float time, bool[] replaces)
    {
        var pose = Pose.Rest;
        var values = Pose.Values(ref pose);
        // The values are a view into the pose, so writing them fills it. A channel without keys
        // takes the rest pose if it replaces, and 0 if it does not, so that it adds nothing.
        for (int i = 0; i < values.Length; i++) values[i] = tracks[i]?.At(time, Period) ?? (replaces[i] ? values[i] : 0);

        LeftFoot.Place(ref pose.Left, time, Step, RootAt);
        RightFoot.Place(ref pose.Right, time, Step, RootAt);
        Lean(ref pose.Left, LeftSupports, time);
        Lean(ref pose.Right, RightSupports, time);
        return pose;
    }

    Vector3 RootAt(float time)
    {
        float Along(string channel) => tracks[PoseChannels.ByName[channel].Start]?.At(time, Period) ?? 0;
        // Sway from the keys plus the way walked: at a pace of 1.5, 0.4 seconds add 0.6 to z.
        return new Vector3(Along("rootx"), 0, Along("rootz") + Pace * time);
    }

    void Lean(ref LimbPose limb, List<Support> supports, float time)
    {
        foreach (var (from, to, place) in supports)
        {
            // Rises over the 0.14 seconds before From and falls over the 0.16 after To. For a
            // support from 0.5 to 1 the weight is one half at 0.43 and again at 1.08.
            float weight = MathF.Min(
                Maths.SmoothStep(from - Reaching, from, time),
                1 - Maths.SmoothStep(to, to + LettingGo, time));
            // Where supports overlap the stronger one holds the hand, and of equals the later in
            // the list.
            if (weight < limb.OnSupport) continue;
            limb.OnSupport = weight;
            // The place is fixed on the ground but the pose is relative to the root, so the root's
            // way is taken off.
            limb.Support = place - RootAt(time);
        }
    }

    void MirrorFirstHalf()
    {
        float half = Length / 2;
        // Copies the keys before any are added, as twins read each other's tracks. A key at the
        // half itself is left out, for its copy would fall on the clip's end.
        var written = tracks.Select(track => track?.Keys.Where(key => key.Time < half - 0.001f).ToArray() ?? []).ToArray();
        foreach (var channel in PoseChannels.ByName.Values)
        {
            // A weapon stays on its side, and so do the arms that hold it.
            var source = SwapsArms && channel.Twin != null ? PoseChannels.ByName[channel.Twin] : channel;
            // Trunk channels and swapped arms change sign as the channel demands. Other channels
            // repeat unchanged in the second half.
            bool flips = PoseChannels.IsOfTrunk(channel.Start) || source != channel;
            for (int part = 0; part < channel.Width; part++)
            {
                float sign = flips ? channel.MirrorSign(part) : 1;
                foreach (var key in written[source.Start + part])
                    SetKey(channel.Start + part, key with { Time = key.Time + half, Value = key.Value * sign });
            }
        }

        foreach (var plant in LeftFoot.Plants)
        {
            // With a length of 1 and a pace of 1.4, a left plant at x -0.1 gives a right one at x
            // 0.1, half a second later and 0.7 further on.
            var later = Shifted(plant, half);
            RightFoot.Plants.Add(later with { Place = later.Place with { X = -plant.Place.X }, Yaw = -plant.Yaw });
        }
        Marks.AddRange([.. Marks.Select(mark => mark with { Time = mark.Time + half })]);
    }

    /// A gait's swings begin in the cycle before and end in the one after.
    void RepeatPlants()
    {
        foreach (var plants in new[] { LeftFoot.Plants, RightFoot.Plants })
        {
            var cycle = plants.ToArray();
            plants.Clear();
            // Five cycles, two on either side of the clip's own, each moved in time and along the
            // ground.
            for (int round = -2; round <= 2; round++) plants.AddRange(cycle.Select(plant => Shifted(plant, round * Length)));
        }
    }

    Footwork.Plant Shifted(Footwork.Plant plant, float seconds) => plant with
    {
        From = plant.From + seconds,
        To = plant.To + seconds,
        Place = plant.Place + Vector3.UnitZ * (Pace * seconds),
    };

    void FollowThrough(Pose[] poses, int index, PoseChannels.Spring spring)
    {
        // A channel with no spring, or with fewer than two keys, keeps the values that PoseAt gave
        // it.
        if (spring.Hertz <= 0 || tracks[index] is not { Keys.Count: > 1 } track) return;

        float frequency = MathF.Tau * spring.Hertz;
        float frameTime = Length / (poses.Length - 1);
        float step = frameTime / SpringSteps;

        // A spring lags by this much of its own accord, so it is shown the curve that much earlier.
        float lead = 2 * spring.Damping / frequency - spring.Late;

        // A loop's last frame is the same moment as its first, so it is left out here and copied
        // at the end.
        int cycle = Loops ? poses.Length - 1 : poses.Length;
        float value = track.At(0, Period);
        float velocity = 0;
        // A loop runs three times over the same frames. The spring starts at rest, and the later
        // rounds overwrite the frames in which it was still settling.
        for (int frame = 0; frame < cycle * (Loops ? SettlingLoops : 1); frame++)
        {
            Pose.Values(ref poses[frame % cycle])[index] = value;
            for (int i = 0; i < SpringSteps; i++)
            {
                // Time runs on past Length in the later rounds, and Period lets the track wrap it.
                // The curve is read in the middle of each small step.
                float wanted = track.At(frame * frameTime + (i + 0.5f) * step + lead, Period);
                velocity += (frequency * frequency * (wanted - value) - 2 * spring.Damping * frequency * velocity) * step;
                // Uses the velocity just updated. With the old one the spring would gain energy
                // from step to step and could swing ever wider.
                value += velocity * step;
            }
        }
        if (Loops) Pose.Values(ref poses[^1])[index] = Pose.Values(ref poses[0])[index];
    }
}
