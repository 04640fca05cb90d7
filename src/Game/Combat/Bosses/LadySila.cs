namespace Halvex.Game;

/// The harbour's boss can be hit only while she is up and her laser shows. After a hit either way she drops a smoke bomb, and
/// comes up on the next of her roofs.
public class LadySila : Component
{
    /// With so many changes ahead, the first is due at a quarter of her health.
    const int ChangesAhead = 3;
    const float ShareBetweenChanges = 0.25f;

    /// A shot that is on its way as she ducks still counts.
    const float DuckTime = 0.6f;

    public SceneObject? SmokeBomb;
    public Clip? Click;

    EnemyController soldier;
    BossEvent fight;
    BossEnemyTournament tour;
    SniperBossEvents tuning;
    List<CoberturaEnemy> roofs = [];
    Vector3 lastPlace;
    float enteredAt, lastUp;
    int changesSeen;
    bool wasAiming;

    /// Her entrance. As a plain enemy of a side mission she never gets here.
    public void Rise()
    {
        enteredAt = Time.Now;
        roofs = [.. tour.covers];
        soldier.PlayerDamagedCallback = OnPlayerDamaged;
        tuning.Sniper.StartRoutine(tuning.Sniper.sense());
    }

    /// A change of the fight: the next of her people come, and she moves.
    public void CallHerPeople()
    {
        SceneController.instance.ForceNextTurn();
        tour.ChangeCover(forced: true);
    }

    protected override void OnCreated() => (soldier, fight, tour, tuning) =
        (Get<EnemyController>()!, Get<BossEvent>()!, Get<BossEnemyTournament>()!, Get<SniperBossEvents>()!);

    protected override void OnAfterFrame()
    {
        if (roofs.Count == 0 || soldier.isDead) return;

        PlanAhead();
        if (tour.id_last_change > changesSeen) Vanish();
        lastPlace = Transform.Position;

        bool isAiming = soldier.IsLaserOn || soldier.isShooting;
        if (isAiming && !wasAiming) Sound.Play(Click);
        if (isAiming) lastUp = Time.Now;
        wasAiming = isAiming;
        fight.IsShielded = Time.Now > lastUp + DuckTime;

        tuning.Sniper.TimePointingThreshold = tuning.TimePointingThresholdOverLife.Evaluate(fight.Health);
        soldier.laser_line_delay = tuning.TimeToShootOverTime.Evaluate(Time.Now - enteredAt);
        soldier.frecuencyShootMin = soldier.frecuencyShootMax = tuning.FrequencyToShootOverTime.Evaluate(Time.Now - enteredAt);
    }

    void OnPlayerDamaged()
    {
        if (SceneController.instance.id_oleada_actual >= tuning.WaveToStartMovingOnHitPlayer) Invoke(nameof(MoveOn), DuckTime);
    }

    void MoveOn() => tuning.Sniper.OnPlayerDamaged();

    void PlanAhead()
    {
        while (tour.tourpath_list.Count < tour.id_last_change + ChangesAhead)
        {
            var roof = roofs[(tour.tourpath_list.Count + 1) % roofs.Count];
            tour.AddCoverChange(new()
            {
                cover = roof,
                pathtr = [ApproachTo(roof)],
                TeleportToFirstPoint = true,
                Damage = ShareBetweenChanges * soldier.damage_objetive,
            });
        }
    }

    static Transform ApproachTo(CoberturaEnemy roof)
    {
        var start = new SceneObject("Approach", roof.Transform).Transform;
        start.LocalPosition = Vector3.Back;
        return start;
    }

    void Vanish()
    {
        changesSeen = tour.id_last_change;
        lastUp = 0;
        SmokeBomb?.Copy(lastPlace, Quaternion.Identity);
    }
}
