namespace Halvex.Engine;

/// The clocks of the frame loop, in seconds. The wall clock is <see cref="Clock"/>.
public static class Time
{
    const float DefaultPhysicsStep = 0.02f;
    const int DefaultFrameRate = 60;

    /// After a stall the game goes on where it was instead of leaping ahead.
    const float LongestFrame = 0.1f;

    static double unscaledNow, sceneStart;

    /// The length of this frame in game time; during a physics step, the step.
    public static float Delta { get; internal set; }

    public static float UnscaledDelta { get; private set; }

    /// Game time: follows <see cref="Scale"/> and stands still at 0.
    public static float Now => (float)ExactNow;

    public static float UnscaledNow => (float)unscaledNow;

    /// Real time since the start, stalls included.
    public static float Real => (float)ExactReal;

    public static float SinceSceneLoad => (float)(ExactNow - sceneStart);

    public static int Frame { get; private set; }

    public static float Scale { get; set => field = MathF.Max(value, 0); } = 1;

    /// In game time.
    public static float PhysicsStep { get; set => field = MathF.Max(value, 0.001f); } = DefaultPhysicsStep;

    /// Anything below 1 asks for the platform's default.
    public static int TargetFrameRate { get; set => field = value > 0 ? value : DefaultFrameRate; } = DefaultFrameRate;

    internal static double ExactNow { get; set; }
    internal static double ExactReal { get; private set; }

    /// Stalls included.
    internal static float RealDelta { get; private set; }

    internal static void Advance(float realSeconds)
    {
        Frame++;
        RealDelta = realSeconds;
        ExactReal += realSeconds;
        UnscaledDelta = MathF.Min(realSeconds, LongestFrame);
        unscaledNow += UnscaledDelta;
        Delta = UnscaledDelta * Scale;
        ExactNow += Delta;
    }

    internal static void MarkSceneStart() => sceneStart = ExactNow;

    internal static void Reset()
    {
        ExactNow = ExactReal = unscaledNow = sceneStart = Delta = UnscaledDelta = RealDelta = Frame = 0;
        Scale = 1;
        PhysicsStep = DefaultPhysicsStep;
        TargetFrameRate = DefaultFrameRate;
    }
}
