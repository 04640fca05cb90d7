/*
 * Arrive starts controllerClones, which waits until the boss's cover and those of the doubles are
 * occupied, spreads them over listpoints and then watches the boss's damage. Each further quarter
 * lost runs Jump, which ends in a new TakePlaces. Once he is dead or gone the doubles are killed,
 * one per frame. Moves go through Put, which shifts a cover and its occupant together.
 */
namespace Halvex.Game;

/// Hides a boss among his doubles. With every quarter of his health they leave, he jumps from spot to spot, and all come
/// back in a new order. They go when he falls.
public class boss_clone_controller : SmartObject
{
    const float DamageStep = 0.25f;
    const int Jumps = 11;
    const float JumpInterval = 0.25f;
    const float FirstShuffleDelay = 1;

    /// Its occupant is the boss.
    public CoberturaEnemy mycoverenemy;
    public List<CoberturaEnemy> list_coverenemies = [];
    public List<Transform> listpoints = [];

    /// Where the doubles wait while he jumps.
    public Transform outsidePoint;
    public Vector3 offsetPos;
    public List<Transform> listpoints_unsorted = [];
    public bool noSuffleFirstTime;

    /// Left behind by whoever vanishes from a spot.
    public SceneObject? Puff;

    bool isRunning;

    public override void Arrive(SceneObject owner)
    {
        // The flag is not lowered again, so later arrivals start no second routine.
        if (isRunning) return;

        isRunning = true;
        StartRoutine(controllerClones());
    }

    IEnumerator controllerClones()
    {
        Log.Info("[BossCloner] initio");
        yield return Wait.Until(() => mycoverenemy.enemyasignado != null);
        var boss = mycoverenemy.enemyasignado!;
        yield return Wait.Until(() => list_coverenemies.TrueForAll(cover => cover.enemyasignado != null));
        boss.Get<EnemyCloneEffect>()?.SetActivation(false);
        yield return Wait.Seconds(FirstShuffleDelay);

        Log.Info("[BossCloner] RandomPosiciones");
        TakePlaces(boss, keepsOrder: noSuffleFirstTime);
        boss.isBossClone = true;
        for (float mark = 0; boss.Live is { isDead: false };)
        {
            float lost = boss.damage / boss.damage_objetive;
            if (lost - mark >= DamageStep)
            {
                // The mark moves to the loss reached, not to the next multiple of a quarter: after
                // a drop to 0.4 the next jump is due at 0.65.
                mark = lost;
                yield return Jump(boss);
            }
            yield return null;
        }

        foreach (var cover in list_coverenemies)
        {
            if (cover.enemyasignado.Live is not { } clone) continue;
            Puff?.Copy(clone.tr.Position, Quaternion.Identity);
            clone.KillClone();
            yield return null;
        }
    }

    IEnumerator Jump(EnemyController boss)
    {
        foreach (var cover in list_coverenemies) Put(cover, outsidePoint);
        for (int jump = 0; jump < Jumps && listpoints.Count > 0; jump++)
        {
            Put(mycoverenemy, listpoints[Random.Range(0, listpoints.Count)]);
            boss.desactivarCanvasGroupNow();
            // He counts as a double from the first jump until the new order is taken.
            boss.isClone = true;
            yield return MissionPause.Pass(JumpInterval);
        }
        TakePlaces(boss, keepsOrder: false);
        boss.isClone = false;
    }

    /// One spot is always kept for the boss; doubles who get none wait outside.
    void TakePlaces(EnemyController boss, bool keepsOrder)
    {
        listpoints_unsorted.Clear();
        listpoints_unsorted.AddRange(listpoints);
        // Only the copy is shuffled; listpoints keeps its order.
        if (!keepsOrder) MiscUtils.Shuffle(listpoints_unsorted);
        boss.desactivarCanvasGroupNow();
        // Without spots, placed would be -1 and the boss's index out of range.
        if (listpoints.Count == 0) return;

        // With 5 spots and 6 doubles, four doubles take indexes 0 to 3, the boss takes 4 and two
        // wait outside. With 3 doubles he takes index 3 and one spot stays empty.
        int placed = Math.Min(list_coverenemies.Count, listpoints.Count - 1);
        for (int i = 0; i < list_coverenemies.Count; i++)
            Put(list_coverenemies[i], i < placed ? listpoints_unsorted[i] : outsidePoint);
        Put(mycoverenemy, listpoints_unsorted[placed]);
    }

    void Put(CoberturaEnemy cover, Transform spot)
    {
        var occupant = cover.enemyasignado.Live;
        // Must come before the move, while parent and position still tell where he was. Whoever
        // comes from outsidePoint leaves no puff.
        if (occupant != null && cover.Transform.Parent != outsidePoint) Puff?.Copy(occupant.tr.Position, Quaternion.Identity);
        cover.Transform.Parent = spot;
        cover.Transform.SetLocal(offsetPos, Quaternion.Identity);
        // The occupant follows last, because the cover has its new world pose only now.
        occupant?.tr.SetPose(cover.Transform.Position, cover.Transform.Rotation);
    }
}
