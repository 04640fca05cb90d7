namespace Halvex.Game;

/// On an enemy cover: the soldier holds his fire for as long as he is there.
public class DisableEnemyShootingSO : OccupiedSmartObject
{
    protected override void OnArrive() => owner!.Get<EnemyController>()?.DisableShooting();

    protected override void OnLeave() => owner!.Get<EnemyController>()?.EnableShooting();
}
