namespace Halvex.Game;

/// Keeps moving a boss from spot to spot, and drives the noise of his material towards each move.
public class BossViejo_ChangePos : SmartObject
{
    const float ArrivalRate = 20, ShortestInterval = 0.1f;

    /// Its occupant is the boss.
    public CoberturaEnemy mycoverenemy;

    /// What is moved; the boss goes along if his cover is this or hangs from it.
    public Transform? targetPoint;
    public List<Transform> listpoints = [];

    /// The noise over the share of the interval that has passed.
    public Curve curveeffect = new();
    public float StartChangeOnTime, ChangeOnTime = 7, ChangeOnTime_Range = 2;

    /// Left behind where he vanishes, and shown where he appears.
    public SceneObject? Puff;

    /// He begins at the first.
    int lastSpot;
    bool isRunning;

    public override void Arrive(SceneObject owner)
    {
        if (isRunning) return;
        isRunning = true;
        StartRoutine(changePos());
    }

    IEnumerator changePos()
    {
        Log.Info("[BossViejo_changePos] initiio");
        yield return Wait.Until(() => mycoverenemy.Live?.enemyasignado.Live != null);
        yield return MissionPause.Pass(StartChangeOnTime);
        Log.Info("[BossViejo_changePos] StartChangeOnTime");

        float counter = 0, interval = DrawInterval();
        var spot = listpoints.FirstOrDefault();
        var skin = mycoverenemy.Live?.enemyasignado.Live?.GetInChildren<SkinnedMeshRenderer>(includeOff: true);
        while (mycoverenemy.Live?.enemyasignado.Live is { isDead: false } boss)
        {
            skin?.Material.SetFloat("_NoiseScale", curveeffect.Evaluate(counter / interval));
            if (counter >= interval && listpoints.Count > 0)
            {
                (counter, interval, spot) = (0, DrawInterval(), NextSpot());
                Puff?.Copy(boss.tr.Position, Quaternion.Identity);
                Puff?.Copy(spot.Position, Quaternion.Identity);
            }
            if (spot != null && targetPoint != null) Move(boss, spot, Maths.Clamp01(ArrivalRate * counter));
            if (!MissionPause.IsOn) counter += Time.Delta;
            yield return null;
        }
        isRunning = false;
    }

    float DrawInterval() => MathF.Max(
        ChangeOnTime + Random.Range(0, 2 * ChangeOnTime_Range) - 0.5f * ChangeOnTime_Range, ShortestInterval);

    /// Never the same twice running.
    Transform NextSpot()
    {
        int spot = Random.Range(0, listpoints.Count);
        if (spot == lastSpot) spot = (spot + 1) % listpoints.Count;
        lastSpot = spot;
        Log.Info("[BossViejo_changePos] rnd:" + spot);
        return listpoints[spot];
    }

    void Move(EnemyController boss, Transform spot, float share)
    {
        if (targetPoint!.Position == spot.Position) return;
        targetPoint.Position = Vector3.Lerp(targetPoint.Position, spot.Position, share);
        if (mycoverenemy.Transform.IsChildOf(targetPoint)) boss.tr.Position = mycoverenemy.Transform.Position;
    }
}
