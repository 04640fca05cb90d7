namespace Halvex.Engine;

/// Turns amounts that were tuned per frame, at 30 frames a second, into this frame's part.
public static class PerFrame
{
    const float TunedRate = 30;

    static float Frames => Time.Scale > 0 ? Time.UnscaledDelta * TunedRate : 0;

    public static float Step(float amount) => amount * Frames;

    /// For a share of the remaining distance.
    public static float Share(float share) => 1 - MathF.Pow(1 - Maths.Clamp01(share), Frames);
}
