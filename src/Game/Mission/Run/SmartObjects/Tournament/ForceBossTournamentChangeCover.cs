namespace Halvex.Game;

/// Makes the boss change cover a while after somebody arrives here, unless he has changed often enough by then.
public class ForceBossTournamentChangeCover : SmartObject
{
    public int IdMax;
    public float Delay;

    /// Only while the player is unseen.
    public bool CheckAlarm;
    public bool ForceChange = true;

    public override void Arrive(SceneObject owner)
    {
        var boss =
            SceneController.instance.map_enemies.Find(soldier => soldier.Live is { isBoss: true })?.Get<BossEnemyTournament>();
        if (boss?.id_last_change < IdMax) StartRoutine(ChangeLater(boss));
    }

    IEnumerator ChangeLater(BossEnemyTournament boss)
    {
        yield return MissionPause.Countdown(Delay);
        if (boss.Live?.id_last_change < IdMax && !(CheckAlarm && SceneController.instance.IsPlayerDetected))
            boss.ChangeCover(ForceChange);
    }
}
