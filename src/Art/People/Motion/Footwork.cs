namespace Halvex.Art;

/// One foot through a clip. Only its plants on the ground are written; the swing between two is generated,
/// so a standing foot cannot slide.
sealed class Footwork
{
    /// A foot at rest, in the space in which the clip began. `Lift`, `Kick` and `Side` shape the swing that leads to it.
    public readonly record struct Plant(float From, float To, Vector3 Place, float Lift, float Kick)
    {
        public float Yaw { get; init; }
        public float Heel { get; init; }
        public float Side { get; init; }
        public bool Rides { get; init; }
    }

    /// How a foot leaves and meets the ground: pitch at toe-off and heel strike, and the seconds that each roll takes.
    public sealed record Style(
        float Strike = -14, float Off = 50, float StrikeTime = 0.07f, float OffTime = 0.2f, float Lift = 0.07f, float Kick = 0);

    /// Still carries the hips, but is no longer held to its place on the ground.
    const float AlmostDown = 0.99f;

    const float HighLift = 0.5f;
    const float PitchPerKick = 130;

    public List<Plant> Plants { get; } = [];

    /// `root` gives the person's way along the ground at any time.
    public void Place(ref LimbPose limb, float time, Style style, Func<float, Vector3> root)
    {
        if (Plants.Count == 0) return;

        int index = Math.Max(0, Plants.FindLastIndex(plant => plant.From <= time));
        if (index == Plants.Count - 1 || time <= Plants[index].To) Stand(ref limb, index, time, style, root);
        else Swing(ref limb, Plants[index], Plants[index + 1], time, style, root);
        limb.Foot -= root(time);
    }

    static Vector3 Where(Plant plant, float time, Func<float, Vector3> root) =>
        plant.Rides ? plant.Place + root(time) : plant.Place;

    void Stand(ref LimbPose limb, int index, float time, Style style, Func<float, Vector3> root)
    {
        var plant = Plants[index];
        float pitch = plant.Heel;
        if (index > 0 && plant.Heel == 0) pitch = style.Strike * (1 - Maths.SmoothStep(0, style.StrikeTime, time - plant.From));
        if (index < Plants.Count - 1)
        {
            float leaving = MathF.Pow(Maths.SmoothStep(plant.To - style.OffTime, plant.To, time), 1.2f);
            pitch = float.Lerp(pitch, MathF.Max(style.Off, plant.Heel), leaving);
        }

        limb.Foot = Where(plant, time, root);
        limb.FootYaw = plant.Yaw;
        limb.FootPitch = pitch;
        limb.Down = plant.Rides ? AlmostDown : 1;
    }

    static void Swing(ref LimbPose limb, Plant from, Plant to, float time, Style style, Func<float, Vector3> root)
    {
        float u = (time - from.To) / (to.From - from.To);
        float way = float.Lerp(Maths.SmoothStep(0, 1, u), u, 0.12f);
        float arc = MathF.Max(0, MathF.Sin(MathF.PI * u));
        float lift = to.Lift * (to.Lift > HighLift ? MathF.Pow(arc, 1.7f) : arc * (1.25f - 0.5f * u));
        float kick = to.Kick * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(u, 0.72f))), 1.6f);

        limb.Foot = Vector3.Lerp(Where(from, from.To, root), Where(to, to.From, root), way);
        limb.Foot += new Vector3(to.Side * arc, lift + kick, 0);
        limb.FootYaw = float.Lerp(from.Yaw, to.Yaw, way);
        limb.FootPitch = SwingPitch(from, to, u, style);

        // Lets go of the hips softly, and takes hold of them again before it lands.
        limb.Down = AlmostDown * MathF.Max(1 - Maths.SmoothStep(0, 0.25f, u), Maths.SmoothStep(0.75f, 1, u));
    }

    static float SwingPitch(Plant from, Plant to, float u, Style style)
    {
        const float peak = 0.3f;
        float off = MathF.Max(style.Off, from.Heel);
        float top = off + to.Kick * PitchPerKick;
        if (u < peak) return float.Lerp(off, top, Maths.SmoothStep(0, peak, u));

        float landing = to.Heel == 0 ? style.Strike : to.Heel;
        return float.Lerp(top, landing, Maths.SmoothStep(peak, to.Kick > 0.1f ? 0.95f : 0.85f, u));
    }
}
