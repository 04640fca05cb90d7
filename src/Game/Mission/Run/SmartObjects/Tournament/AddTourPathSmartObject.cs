/*
 * Remembers the boss who arrives, hands him one randomly picked way and forces his cover change,
 * at once or after a wait. Use does nothing before a boss has come or when there are no paths. The
 * way is added before the change is forced, in both cases.
 */
namespace Halvex.Game;

/// Sends a boss who takes this cover on to another, along one of several ways.
public class AddTourPathSmartObject : SmartObject
{
    public TourPath[] alternatives_paths = [];
    public bool ChangeImmediatly;
    public float DelayInChange;
    public bool RandomizeDelay;
    public float DelayInChangeMax;
    public bool DisableShootingWhileWaiting = true;

    BossEnemyTournament? _owner;

    public override void Arrive(SceneObject owner)
    {
        if (owner.Get<BossEnemyTournament>() is not { } boss) return;
        _owner = boss;
        Use();
    }

    public override void Use()
    {
        if (_owner == null || alternatives_paths.Length == 0) return;

        var way = Random.Pick(alternatives_paths);
        _owner.AddCoverChange(way.AsCoverChange());
        // Added second, so that the way out follows the way it belongs to.
        if (way.OutPath != null) _owner.AddCoverChange(way.OutPath.AsCoverChange());

        if (ChangeImmediatly || DelayInChange <= 0) _owner.ChangeCover(forced: true);
        else StartRoutine(ChangeLater(_owner));
    }

    IEnumerator ChangeLater(BossEnemyTournament boss)
    {
        // Noted before the wait to detect a change made meanwhile: if it was 3 and is now 4, he
        // has moved and is not forced again.
        int changes = boss.id_last_change;
        if (DisableShootingWhileWaiting) boss.myenemy.isActivoToShooting = false;
        yield return MissionPause.Countdown(RandomizeDelay ? Random.Range(DelayInChange, DelayInChangeMax) : DelayInChange);
        if (boss == null) yield break;

        boss.myenemy.isActivoToShooting = true;
        // His wounds may have driven him on already.
        if (boss.id_last_change == changes) boss.ChangeCover(forced: true);
    }
}
