namespace Halvex.Game;

/// A walker's curve knows nothing of the bumps and steps under it.
static class Footing
{
    /// The ground counts as the curve's when it is at most this far above or below.
    public const float LargestStep = 1;

    /// How far the ground is above the curve, that share of the way along it. The ends are left as the level has them.
    public static float BumpAt(Vector3 onCurve, float share, LayerMask groundMask, float largestStepUp = LargestStep)
    {
        bool hasGround = Physics.Raycast(
            onCurve + Vector3.Up * largestStepUp, Vector3.Down, out Hit ground, largestStepUp + LargestStep, groundMask);
        if (!hasGround || ground.Collider.IsTrigger) return 0;
        return (ground.Point.Y - onCurve.Y) * Maths.Clamp01(10 * MathF.Min(share, 1 - share));
    }
}
