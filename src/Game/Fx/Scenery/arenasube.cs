namespace Halvex.Game;

/// Lets a heap of sand grow out of the ground half a step ahead, as under a hole that it runs from.
public class arenasube : Component
{
    const float Ahead = 0.5f, DeepestGround = 20, StartDelay = 1;

    /// The heap. The scene leaves it off.
    public Transform tr;

    public LayerMask layerground = Layers.Solid;

    /// The heap's origin starts twice this far under the ground and rises by this much.
    public float subidaY = 0.5f;

    public float tiempoSubida = 3;

    Vector3 posInitial;

    protected override void OnStarted()
    {
        tr.Parent = null;
        tr.Rotation = Quaternion.Identity;
        var probe = Transform.Position + Transform.Forward * Ahead + Vector3.Up;
        if (!Physics.Raycast(probe, Vector3.Down, out var ground, DeepestGround, layerground)) return;
        tr.Position = posInitial = ground.Point + Vector3.Down * (2 * subidaY);
        Invoke(nameof(StartArena), StartDelay);
    }

    void StartArena() => StartRoutine(Rise());

    IEnumerator Rise()
    {
        tr.Object.IsOn = true;
        for (float time = 0; time < tiempoSubida; time += Time.Delta)
        {
            tr.Position = posInitial + Vector3.Up * (subidaY * time / tiempoSubida);
            yield return null;
        }
        tr.Position = posInitial + Vector3.Up * subidaY;
    }
}
