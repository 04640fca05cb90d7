namespace Halvex.Game;

/// A way that closes like a zip as a watcher comes near: far from him, its segments lie apart to either side.
public class cremallera : Component
{
    public List<Transform> segmentos = [];

    /// The watcher; when empty, the main camera.
    public SceneObject? objCamM;

    public Vector3 offset;
    public float distMin = 10, distMax = 50;

    Vector3[] localpositions = [];

    protected override void OnStarted() => localpositions = [.. segmentos.Select(segment => segment.LocalPosition)];

    protected override void OnFrame()
    {
        if ((objCamM.Live?.Transform ?? Camera.Main?.Transform) is not { } watcher) return;
        for (int i = 0; i < segmentos.Count; i++)
        {
            float beyond = MathF.Max(Vector3.Distance(watcher.Position, segmentos[i].Position) - distMin, 0);
            float apart = distMax > distMin ? Maths.Clamp01(beyond / (distMax - distMin)) : MathF.Sign(beyond);
            segmentos[i].LocalPosition = localpositions[i] + offset * (i % 2 == 0 ? apart : -apart);
        }
    }
}
