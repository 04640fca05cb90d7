namespace Halvex.Game;

/// Shifts a pose's camera sideways, so that the figure keeps its place on a wider or narrower screen.
static class PoseFraming
{
    const float ReferenceAspect = 1.7777f;
    const float MetresPerAspect = 0.1f / 0.444f;

    public static void Apply(Transform? camera)
    {
        float aspect = (float)Screen.Width / Screen.Height;
        camera.Live?.LocalPosition += Vector3.Right * (aspect - ReferenceAspect) * MetresPerAspect;
    }
}
