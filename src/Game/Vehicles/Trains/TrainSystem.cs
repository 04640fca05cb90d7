namespace Halvex.Game;

/// Segments that travel along a chain of guide points, two sections apart, wait at its end, and come again in any order.
public class TrainSystem : Component
{
    const float SectionEnd = 0.99f;
    const float LargestTurn = 10;

    public Transform[] segmentos = [];
    public Transform[] balls = [];

    /// Sections a second.
    public float speedForce = 1;

    /// For each segment, the guide point that it left last and how far it has come since.
    public int[] ball_assigned = [];
    public float[] porcentage = [];
    public List<int> id_segmentos_out = [];

    /// A wandering heading, for whatever wants to steer by the chain.
    public float TargetX, TargetY;

    protected override void OnCreated()
    {
        (ball_assigned, porcentage) = (new int[segmentos.Length], new float[segmentos.Length]);
        for (int i = 0; i < segmentos.Length; i++)
        {
            ball_assigned[i] = Math.Min(2 * i, balls.Length);
            segmentos[i].Position = balls[Math.Min(2 * i, balls.Length - 1)].Position;
            if (ball_assigned[i] == balls.Length) id_segmentos_out.Add(i);
        }
        Invoke(nameof(ChangeDirectionTrain), Random.Fx.Range(1f, 3f));
    }

    protected override void OnFrame()
    {
        for (int i = 0; i < segmentos.Length; i++)
            if (!id_segmentos_out.Contains(i)) Advance(i);
        if (id_segmentos_out.Count == 0 || ball_assigned.AsSpan().ContainsAny(0, 1)) return;

        int drawn = id_segmentos_out[Random.Fx.Range(0, id_segmentos_out.Count)];
        id_segmentos_out.Remove(drawn);
        (ball_assigned[drawn], porcentage[drawn]) = (0, 0);
        segmentos[drawn].Position = balls[0].Position;
    }

    void Advance(int i)
    {
        porcentage[i] += Time.Delta * speedForce;
        if (porcentage[i] >= SectionEnd)
        {
            if (ball_assigned[i] < balls.Length - 1) (ball_assigned[i], porcentage[i]) = (ball_assigned[i] + 1, 0);
            else id_segmentos_out.Add(i);
        }
        if (ball_assigned[i] >= balls.Length - 1) return;

        var (from, to, share) = (balls[ball_assigned[i]], balls[ball_assigned[i] + 1], porcentage[i]);
        Vector3 left = from.Rotation.EulerAngles, next = to.Rotation.EulerAngles;
        var turn = Quaternion.Euler(Maths.LerpAngle(left.X, next.X, share), Maths.LerpAngle(left.Y, next.Y, share), 0);
        segmentos[i].SetPose(Vector3.Lerp(from.Position, to.Position, share), turn);
    }

    void ChangeDirectionTrain()
    {
        TargetX += Random.Fx.Range(-LargestTurn, LargestTurn);
        TargetY = Random.Fx.Range(-LargestTurn, LargestTurn);
        Invoke(nameof(ChangeDirectionTrain), Random.Fx.Range(2f, 8f));
    }
}
