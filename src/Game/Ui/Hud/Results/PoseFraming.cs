namespace Halvex.Game;

/// Adjusts a pose's camera, so that the figure keeps its place on a wider or narrower screen.
static class PoseFraming
{
    const float ReferenceAspect = 1.7777f;
    const float MetresPerAspect = 0.1f / 0.444f;

    public static void Apply(Transform? holder)
    {
        if (holder == null) return;
        float aspect = (float)Screen.Width / Screen.Height;
        holder.LocalPosition += Vector3.Right * (aspect - ReferenceAspect) * MetresPerAspect;

        // The end screen shrinks to fit a narrow window, and the figure beside it must shrink with it.
        if (aspect >= ReferenceAspect || holder.GetInChildren<Camera>() is not { } camera) return;
        float halfHeight = MathF.Tan(camera.FieldOfView / 2 * Maths.Deg2Rad) * ReferenceAspect / aspect;
        camera.FieldOfView = 2 * MathF.Atan(halfHeight) * Maths.Rad2Deg;
    }
}
