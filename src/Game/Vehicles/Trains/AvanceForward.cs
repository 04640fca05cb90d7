namespace Halvex.Game;

/// Scenery without end: segments slide past this object, and those that have fallen behind it come again in a new order.
public class AvanceForward : Component
{
    const int FirstSlot = 7;
    const float CheckInterval = 0.5f;
    const float BehindFrom = 20;
    const float WanderStep = 0.1f, WanderRate = 0.5f;

    /// How a segment lies once it has come again. Its contents are turned back by as much.
    static readonly Quaternion SegmentTurn = Quaternion.Euler(270, 90, 0);

    public float speed = 0.01f;
    public Vector3 direction;

    /// Where the chain starts, from this object.
    public Vector3 desviacion_spawn;
    public float distancia_entre_segmentos = 40;
    public List<SceneObject> segmentos = [];

    /// How far ahead the chain must reach.
    public float margendistancia = 500;

    /// What slides, and the place on it for the next segment.
    public SceneObject masterEscenario, lastspawn;

    readonly List<SceneObject> behind = [];

    protected override void OnCreated()
    {
        masterEscenario = new SceneObject(nameof(masterEscenario), Transform);
        masterEscenario.Transform.Position = Transform.Position + desviacion_spawn;
        lastspawn = new SceneObject(nameof(lastspawn));
        var cursor = lastspawn.Transform;
        cursor.Parent = masterEscenario.Transform;
        cursor.LocalPosition = cursor.LocalPosition.WithZ(FirstSlot * distancia_entre_segmentos);

        foreach (var segment in segmentos)
        {
            segment.Transform.Parent = masterEscenario.Transform;
            segment.Transform.LocalPosition = Vector3.Zero;
            segment.IsOn = true;
            if (segment != segmentos[^1]) PutAtFront(segment);
        }
        InvokeRepeating(nameof(checkposition), 0, CheckInterval);
    }

    protected override void OnAfterFrame()
    {
        lastspawn.Transform.LocalPosition += Vector3.Right * PerFrame.Step(WanderStep * MathF.Sin(WanderRate * Time.Now));
        masterEscenario.Transform.Position += direction * speed * Time.Delta;
    }

    void checkposition()
    {
        if (lastspawn.Transform.Position.Z < Transform.Position.Z + margendistancia) recolocaSegmentos();
    }

    void recolocaSegmentos()
    {
        behind.Clear();
        foreach (var segment in segmentos)
            if (segment.Transform.Position.Z < Transform.Position.Z - BehindFrom) behind.Add(segment);
        if (behind.Count == 0) return;

        var drawn = behind[Random.Fx.Range(0, behind.Count)];
        drawn.Transform.LocalRotation = SegmentTurn;
        PutAtFront(drawn);
    }

    void PutAtFront(SceneObject segment)
    {
        segment.Transform.LocalPosition = lastspawn.Transform.LocalPosition;
        lastspawn.Transform.LocalPosition += Vector3.Forward * distancia_entre_segmentos;
    }
}
