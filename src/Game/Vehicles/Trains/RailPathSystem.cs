namespace Halvex.Game;

/// A train that runs along its track in a set time, on a ring of rails that is taken up behind it and laid again ahead.
public class RailPathSystem : Component
{
    /// Seconds of track behind the locomotive at the start, for the wagons to stand on.
    const float HeadStart = 6;
    const float RollOutTime = 2.5f;
    const float CrashDamage = 10000;
    const int FirstPieces = 6;

    // Shares of the track: how far ahead the rails lie, and where the locomotive looks.
    const float LaidAhead = 0.06f;
    const float LookAhead = 1 / 30f;

    /// Divided by the time of a pass, how briskly the vehicles follow their places.
    const float Briskness = 200;

    public List<Transform> pointsPath = [];
    public bool isLoop;

    /// Laid along the whole track once, at least this far apart.
    public SceneObject[] RailwayTemplate = [];
    public float distaceBetweenRailway;

    /// The ring of pieces, and the length of one.
    public bool UpdateSegmentos;
    public Transform[] segmentos = [];
    public float distanceUnitaria = 40;

    public Transform train;
    public Transform[] vagones = [];

    /// The gap between two vehicles, as a share of the track.
    public float desfasevagon = 0.1f;

    // Seconds: where on the track it starts, how far it has come, and what the whole track takes.
    public float OffsetPathInitial;
    public float countertime;
    public float counterTotal = 40;

    /// The end of an open track kills the player.
    public bool EndMissionOnFinalPath;
    public bool isActivo;

    public List<Vector3> waypoints_final = [];
    public float TotalDistancePath;
    public float totalSegmentosSlice = 100;
    public int lastSegmentoCounter = -1;
    public int lastSegmentoMoved;

    List<float> waypoints_finalB_tsec = [];
    float stopOnFinishTime;

    /// In metres a second.
    public float Speed => TotalDistancePath / counterTotal;

    bool HasRing => UpdateSegmentos && segmentos.Length >= 2;

    public static List<Vector3> GetBezierCurve(Vector3 initialPoint, List<Transform> waypoints, Vector3 finalPos, bool isLoop) =>
        Bezier.GetBezierCurve(initialPoint, waypoints, finalPos, isLoop);

    /// The cubic Hermite curve from `P1` to `P2` with the tangents `P3` and `P4`.
    public static Vector3 InterpolatePosition(float t, Vector3 P1, Vector3 P2, Vector3 P3, Vector3 P4)
    {
        float squared = t * t, cubed = squared * t;
        return P1 * (2 * cubed - 3 * squared + 1) + P2 * (3 * squared - 2 * cubed)
            + P3 * (cubed - 2 * squared + t) + P4 * (cubed - squared);
    }

    public Vector3 GetPositionInternal(float t) => Bezier.GetPositionInternal(waypoints_final, waypoints_finalB_tsec, t);

    public int calculateIdFirst(float t) =>
        Math.Max(waypoints_finalB_tsec.FindLastIndex(waypoints_final.Count - 2, time => time <= t), 0);

    /// Leaves this wagon, and all behind it, to themselves. Returns the share of the track at which it is.
    public float Uncouple(Transform wagon)
    {
        vagones = [.. vagones.TakeWhile(vehicle => vehicle != wagon)];
        return countertime / counterTotal - desfasevagon * (vagones.Length + 1);
    }

    /// How a vehicle stands whose rear end is so many metres further on than that share of the track.
    public (Vector3 Rear, Quaternion Heading) Track(float share, float metres, float length)
    {
        Vector3 rear = At(share + metres / TotalDistancePath), front = At(share + (metres + length) / TotalDistancePath);
        return (rear, Quaternion.LookRotation(front - rear));
    }

    public void Starting(float tiempo) => Invoke(nameof(Starting2), tiempo);

    public void Starting2()
    {
        bool isFirstStart = waypoints_final.Count == 0;
        // An open curve adds its two ends itself; named twice, they would make it swing backwards there.
        var between = isLoop ? pointsPath : pointsPath[1..^1];
        waypoints_final = GetBezierCurve(pointsPath[0].Position, between, pointsPath[^1].Position, isLoop);
        waypoints_finalB_tsec = Bezier.CalculateNormalizedTimes(waypoints_final, out TotalDistancePath);
        if (isFirstStart) Array.ForEach(RailwayTemplate, LayRailway);
        totalSegmentosSlice = TotalDistancePath / distanceUnitaria;

        countertime = OffsetPathInitial + HeadStart;
        if (isLoop) countertime %= counterTotal;
        float share = countertime / counterTotal;
        MoveVehicles(share, desfasevagon, follow: float.PositiveInfinity);

        lastSegmentoCounter = -1;
        for (int i = 0; i < FirstPieces; i++) updateSegmento();
        // On a short track no slot may be far enough ahead: one round of them is the most.
        for (int slot = 0; slot <= totalSegmentosSlice && NeedsPiece(share,
            isLapping: slot + FirstPieces > totalSegmentosSlice); slot++)
            updateSegmento();
        (isActivo, stopOnFinishTime) = (true, 0);
    }

    /// Moves the oldest piece of the ring to the slot after the newest.
    public void updateSegmento()
    {
        if (!HasRing) return;
        if (++lastSegmentoCounter > totalSegmentosSlice) lastSegmentoCounter = 0;
        lastSegmentoMoved = (lastSegmentoMoved + 1) % segmentos.Length;

        var piece = segmentos[lastSegmentoMoved];
        piece.Position = GetPositionInternal(lastSegmentoCounter / totalSegmentosSlice);
        TurnTowards(piece, GetPositionInternal((lastSegmentoCounter + 1) / totalSegmentosSlice), 1);
    }

    protected override void OnFrame()
    {
        var mission = SceneController.instance.Live;
        if (!isActivo || MissionPause.IsOn) return;
        if (mission?.estadoescena >= SceneController.EstadosEscena.prefinal) stopOnFinishTime += Time.Delta;
        isActivo = stopOnFinishTime <= RollOutTime;

        float share = countertime / counterTotal;
        if (NeedsPiece(share, isLapping: true)) updateSegmento();
        if (share >= 1 && isLoop) countertime = share = 0;
        if (share >= 1 && EndMissionOnFinalPath)
            mission?.myplayercontrol.ApplyDirectDamage(CrashDamage, default, default, PlayerControl.origenDamage.destruible);

        MoveVehicles(share, LookAhead, Briskness / counterTotal * Time.Delta);
        countertime += Time.Delta;
    }

    /// Near the end of a pass, pieces that have lapped it and lie at its start count as ahead.
    bool NeedsPiece(float share, bool isLapping)
    {
        float laid = lastSegmentoCounter / totalSegmentosSlice;
        if (isLapping && share > 0.9f && laid < 0.5f) laid++;
        return HasRing && share - laid > -LaidAhead;
    }

    void LayRailway(SceneObject template)
    {
        var railes = new SceneObject("railes", Transform);
        Vector3? placed = null;
        foreach (var sample in waypoints_final[..^1])
        {
            if (placed is { } last && Vector3.Distance(sample, last) <= distaceBetweenRailway) continue;
            var back = placed - sample ?? sample - GetPositionInternal(LookAhead / 10);
            var copy = template.Copy(sample, Quaternion.LookRotation(back));
            (copy.Transform.Parent, copy.IsOn, placed) = (railes.Transform, true, sample);
        }
        railes.Add<CombineChildren>().affectLightmap = true;
    }

    void MoveVehicles(float share, float lookAhead, float follow)
    {
        train.Position = Vector3.Mix(train.Position, At(share), 2 * follow);
        TurnTowards(train, At(share + lookAhead), 3 * follow);
        var ahead = train;
        for (int i = 0; i < vagones.Length; ahead = vagones[i++])
        {
            vagones[i].Position = Vector3.Mix(vagones[i].Position, At(share - desfasevagon * (i + 1)), 2 * follow);
            TurnTowards(vagones[i], ahead.Position, 5 * follow);
        }
    }

    /// Beyond its ends a loop goes on, and an open track holds.
    public Vector3 At(float share) => GetPositionInternal(isLoop ? Maths.Repeat(share, 1) : share);

    static void TurnTowards(Transform thing, Vector3 place, float share)
    {
        const float TooNear = 0.01f;
        var way = place - thing.Position;
        if (way.Length() > TooNear)
            thing.Rotation = Quaternion.Mix(thing.Rotation, Quaternion.LookRotation(way), MathF.Min(share, 1));
    }
}
