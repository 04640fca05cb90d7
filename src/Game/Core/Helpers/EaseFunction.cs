/*
 * Bends progress for animations. EaseValue picks the formula for a curve, and the methods with a
 * start and an end pass through Between, which stretches its result over their range. Several
 * ease-out curves are the ease-in formula mirrored, as 1 - f(1 - t), so a change to Back or Cube
 * alters both directions.
 */
namespace Halvex.Game;

/// Easing curves: each maps progress from 0 to 1 onto a way from 0 to 1, and some overshoot on it.
public static class EaseFunction
{
    public enum tipoEase
    {
        linear, easeInBack, easeOutBack, spring, easeInCubic, easeOutCubic, easeInBounce, easeOutBounce, easeOutElastic,
        easeOutSine, easeInOutBack, custom, customValues,
    }

    /// <summary>
    /// Makes Back dip to about -0.1 before it rises.
    /// </summary>
    const float Overshoot = 1.70158f;
    /// <summary>
    /// Larger because each half of the in-out curve is halved: a dip of about 0.2 comes out as 0.1
    /// again.
    /// </summary>
    const float InOutOvershoot = 2.5949094f;

    /// <summary>
    /// A custom curve that is null falls back to linear. Only spring clamps t, since its power of 1
    /// - t would be NaN for t above 1.
    /// </summary>
    public static float EaseValue(tipoEase curve, float t, Curve? custom = null) => curve switch
    {
        tipoEase.easeInBack => Back(t, Overshoot),
        tipoEase.easeOutBack => 1 - Back(1 - t, Overshoot),
        tipoEase.easeInOutBack => t < 0.5f ? Back(2 * t, InOutOvershoot) / 2 : 1 - Back(2 - 2 * t, InOutOvershoot) / 2,
        tipoEase.spring => Spring(Maths.Clamp01(t)),
        tipoEase.easeInCubic => Cube(t),
        tipoEase.easeOutCubic => 1 - Cube(1 - t),
        tipoEase.easeInBounce => 1 - Bounce(1 - t),
        tipoEase.easeOutBounce => Bounce(t),
        tipoEase.easeOutElastic => Elastic(t),
        tipoEase.easeOutSine => MathF.Sin(t * MathF.PI / 2),
        tipoEase.custom or tipoEase.customValues => custom?.Evaluate(t) ?? t,
        _ => t,
    };

    public static float easeInBack(float start, float end, float t) => Between(start, end, tipoEase.easeInBack, t);
    public static float easeOutBack(float start, float end, float t) => Between(start, end, tipoEase.easeOutBack, t);
    public static float easeInOutBack(float start, float end, float t) => Between(start, end, tipoEase.easeInOutBack, t);
    public static float spring(float start, float end, float t) => Between(start, end, tipoEase.spring, t);
    public static float easeInCubic(float start, float end, float t) => Between(start, end, tipoEase.easeInCubic, t);
    public static float easeOutCubic(float start, float end, float t) => Between(start, end, tipoEase.easeOutCubic, t);
    public static float easeInBounce(float start, float end, float t) => Between(start, end, tipoEase.easeInBounce, t);
    public static float easeOutBounce(float start, float end, float t) => Between(start, end, tipoEase.easeOutBounce, t);
    public static float easeOutElastic(float start, float end, float t) => Between(start, end, tipoEase.easeOutElastic, t);
    public static float easeOutSine(float start, float end, float t) => Between(start, end, tipoEase.easeOutSine, t);

    /// <summary>
    /// Works downwards too: from 10 to 4, easeInCubic at 0.5 gives 10 - 6 * 0.125 = 9.25.
    /// </summary>
    static float Between(float start, float end, tipoEase curve, float t) => start + (end - start) * EaseValue(curve, t);

    static float Cube(float t) => t * t * t;

    /// <summary>
    /// Gives 0 at 0 and 1 at 1 for any overshoot, since the last factor is then (overshoot + 1) -
    /// overshoot.
    /// </summary>
    static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    static float Spring(float t)
    {
        // The power fades the swing to nothing at t = 1, so the curve lands exactly on 1.
        float swing = MathF.Pow(1 - t, 2.2f) * MathF.Sin(MathF.PI * t * (0.2f + 2.5f * Cube(t)));
        return (t + swing) * (1 + 1.2f * (1 - t));
    }

    static float Elastic(float t)
    {
        const float Period = 0.3f;
        // The ends are returned as they are, because at 1 the formula would still leave about
        // 1.0005.
        return t is 0 or 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t - Period / 4) * MathF.Tau / Period) + 1;
    }

    // A fall and three ever smaller hops, each a parabola of the same shape.
    static float Bounce(float t)
    {
        // The fall lasts 1 unit and the hops 1, 0.5 and 0.25, together 2.75.
        float time = t * 2.75f;
        // Each height is 1 minus the square of half the hop's length, so that neighbouring pieces
        // meet at 1. At t = 0.5 the time is 1.375, which gives 0.125 squared + 0.75, about 0.766.
        var (turn, height) = time switch
        {
            < 1 => (0f, 0f),
            < 2 => (1.5f, 0.75f),
            < 2.5f => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        return (time - turn) * (time - turn) + height;
    }
}
