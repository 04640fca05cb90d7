namespace Halvex.Game;

/// What all laser enemies share. Turns and attacks are asked for at their own pace, wait in one queue, and are carried out one
/// at a time.
public abstract class LaserCommander : Component
{
    protected const int Move = 0, Sweep = 1;

    const float BlinkTime = 0.3f;
    const int Blinks = 2;
    const float LeastTurn = 60, MostTurn = 180;

    /// Net turns to the right after which the next goes left.
    const int MostRightTurns = -3;
    const float FacingAngle = 0.1f;

    public CustomEnemy EnemyBridge;
    public PlayerControl player;

    /// So many of each may wait in the queue.
    public int MaxMoveCommandsRequests = 5, MaxSweepCommandsRequests = 2;

    /// Net turns to the left after which the next goes right.
    public int MaxTurnsOnOneSide = 3;
    public bool SweepOnDetect;
    public float MoveCommandFrequency = 1;

    /// Seconds from the start of the mission to the first command.
    public float DelayCommands;

    public Queue<int> commands = [];
    public int moveCommandsRequested, sweepCommandsRequested;

    /// Left turns minus right turns.
    public int orientations;

    bool isCoverOffered;

    protected abstract LaserTurret Lead { get; }

    /// Does everything the other way round.
    protected virtual LaserTurret? Mirror => null;

    /// How far it swings away before it sweeps back.
    protected virtual (float Least, float Most) WindUp => (LeastTurn, MostTurn);

    /// It only hurts whoever is up, or rising.
    protected abstract bool SparesTheCrouching { get; }

    /// Seconds from the start of an attack until the player is shown where to run.
    protected virtual float? CoverOfferDelay => null;

    protected virtual void SetSpeed(float speed)
    {
        Lead.RotatingSpeedAPS = speed;
        Mirror?.RotatingSpeedAPS = speed;
    }

    protected abstract IEnumerator sweepAttack(Transform target);

    protected override void OnFrame()
    {
        if (SparesTheCrouching) EnemyBridge.IsStrikingHigh = IsNearPlayer(Lead) || (Mirror != null && IsNearPlayer(Mirror));
    }

    protected void StartCommands()
    {
        StartRoutine(updateCommands());
        StartRoutine(requestAttackCommand());
        StartRoutine(requestMoveCommand());
    }

    /// Ends an attack under way, and all else.
    protected void StopCommands()
    {
        StopAllRoutines();
        EndAnnouncement();
        if (isCoverOffered) OfferCover(false);
    }

    public static IEnumerator AwaitMission(float delay)
    {
        while (SceneController.instance.Live is not { isplayingmision: true }) yield return null;
        yield return MissionPause.Pass(delay);
    }

    protected void Burn(LaserTurret laser)
    {
        if (SparesTheCrouching && !player.isAiming && !player.is_changing_toAim) return;
        player.ApplyDirectDamage(
            EnemyBridge.Damage, laser.Transform.Forward, player.Spine2.Position, PlayerControl.origenDamage.enemigo);
    }

    IEnumerator requestMoveCommand()
    {
        while (!EnemyBridge.isDead)
        {
            if (moveCommandsRequested < MaxMoveCommandsRequests)
            {
                commands.Enqueue(Move);
                moveCommandsRequested++;
            }
            yield return Wait.Seconds(MoveCommandFrequency);
        }
    }

    IEnumerator requestAttackCommand()
    {
        while (!EnemyBridge.isDead)
        {
            yield return Wait.Seconds(Random.Range(EnemyBridge.frequencyShootMin, EnemyBridge.frequencyShootMax));
            if (sweepCommandsRequested >= MaxSweepCommandsRequests) continue;
            commands.Enqueue(Sweep);
            sweepCommandsRequested++;
        }
    }

    IEnumerator updateCommands()
    {
        while (!EnemyBridge.isDead)
        {
            if (commands.TryDequeue(out int command)) yield return command == Move ? move() : Attack();
            yield return null;
        }
    }

    IEnumerator Attack()
    {
        sweepCommandsRequested--;
        if (CoverOfferDelay is { } delay) StartRoutine(waitAndShowCommands(delay));
        yield return sweepAttack(player.tr);
        if (CoverOfferDelay != null) OfferCover(false);
    }

    IEnumerator waitAndShowCommands(float delay)
    {
        yield return MissionPause.Pass(delay);
        OfferCover(true);
        player.showChangeCoverMessage = false;
    }

    void OfferCover(bool isOffered)
    {
        isCoverOffered = isOffered;
        var point = player.myspawnplayer;
        if (point.nextSpawnPlayerRight != null) player.CanMovingToRightSpawn = isOffered;
        if (point.nextSpawnPlayerLeft != null) player.CanMovingToLeftSpawn = isOffered;
    }

    IEnumerator move()
    {
        moveCommandsRequested--;
        SetSpeed(EnemyBridge.speed_interpoints);
        bool isLeft = orientations == MostRightTurns || (orientations != MaxTurnsOnOneSide && Random.Value < 0.5f);
        orientations += isLeft ? 1 : -1;
        yield return Turn(Random.Range(LeastTurn, MostTurn) * (isLeft ? -1 : 1));
    }

    Routine Turn(float angle)
    {
        Mirror?.RotateAngle(-angle);
        return Lead.RotateAngleC(angle);
    }

    /// Faces the target, blinks, swings away, and comes back across it with the beam on.
    protected IEnumerator SweepAcross(Transform target)
    {
        float time = Random.Range(EnemyBridge.frequencyShootDurationMin, EnemyBridge.frequencyShootDurationMax);
        var place = target.Position;
        var way = LevelWay(Lead, place);
        float side = way.X >= 0 ? 1 : -1;
        float? sideOfEscape = SparesTheCrouching ? null : SideOfEscape(place);
        if (Vector3.Angle(way, Vector3.Forward) > FacingAngle)
        {
            Mirror?.RotateToDirectionLocal(LevelWay(Mirror, place));
            yield return Lead.RotateToDirectionLocalC(way);
        }
        else
        {
            side = orientations >= 0 ? 1 : -1;
        }

        side = sideOfEscape ?? side;

        Announce(target, place);
        AimAt(place);
        yield return WarnInSight();
        yield return Turn(-side * Random.Range(WindUp.Least, WindUp.Most));

        SetSpeed(EnemyBridge.speed_onalarm);
        Fire(Lead, time, target);
        if (Mirror != null) Fire(Mirror, time, target);
        Mirror?.RotateForTimeAtMaxSpeed(time, clockwise: side > 0);
        yield return Lead.RotateForTimeAtMaxSpeedC(time, clockwise: side < 0);
        CeaseFire(Lead);
        if (Mirror != null) CeaseFire(Mirror);
        EndAnnouncement();
    }

    /// Faces the target, blinks, dips, and comes up through it with the beam on.
    protected IEnumerator SweepUp(Transform target, float lowest, float highest)
    {
        const float Rest = 0.2f;
        var place = target.Position;
        var way = (place - Lead.TurretRoot.Position).Flat;
        Lead.LaserDistance = 2 * Vector3.Distance(place, Lead.Transform.Position);
        if (Vector3.Angle(way, Lead.TurretRoot.Forward) > FacingAngle) yield return Lead.RotateToDirectionC(way);
        Lead.TurretRoot.Rotation = Quaternion.LookRotation(way);

        Announce(target, place);
        yield return WarnInSight();
        Lead.Heat();
        yield return Lead.SweepVerticalC(lowest);
        yield return MissionPause.Pass(Rest);

        SetSpeed(EnemyBridge.speed_onalarm);
        float time = highest / EnemyBridge.speed_onalarm;
        Lead.ShowLaserLine(time);
        Lead.CheckForTarget(time, target);
        yield return Lead.SweepVerticalC(highest);
        Lead.ShutDown();
        EndAnnouncement();
        yield return MissionPause.Pass(Lead.CooldownTime);
    }

    /// Where the emitters point during a sweep to the side.
    protected virtual void AimAt(Vector3 place) { }

    protected virtual void Fire(LaserTurret laser, float time, Transform target)
    {
        laser.Heat();
        laser.ShowLaserLine(time);
        laser.CheckForTarget(time, target);
    }

    protected virtual void CeaseFire(LaserTurret laser) => laser.Cooldown();

    protected virtual IEnumerator Warn()
    {
        for (int i = 0; i < Blinks; i++)
        {
            Mirror?.Heat(BlinkTime);
            yield return Lead.HeatC(BlinkTime);
            Mirror?.Cooldown(BlinkTime);
            yield return Lead.CooldownC(BlinkTime);
        }
    }

    /// Repeats the warning for as long as it ends in a cutaway, where the player could not see it.
    IEnumerator WarnInSight()
    {
        do yield return Warn();
        while (player.IsInCutaway);
    }

    /// Tells whoever plays by himself to run, unless he has already done so.
    void Announce(Transform target, Vector3 place)
    {
        const float StillThere = 1;
        EnemyBridge.IsAboutToStrike = !SparesTheCrouching && Vector3.Distance(target.Position, place) < StillThere;
    }

    void EndAnnouncement() => EnemyBridge.IsAboutToStrike = false;

    bool IsNearPlayer(LaserTurret laser)
    {
        const float Near = 25;
        return laser.LaserBeam.IsOn && player != null
            && Vector3.Angle(laser.TurretRoot.Forward.Flat, (player.tr.Position - laser.TurretRoot.Position).Flat) < Near;
    }

    /// A beam that no cover stops comes from the side on which the player has nowhere to go: else he could only run into it.
    /// None when he can run both ways, or nowhere.
    float? SideOfEscape(Vector3 place)
    {
        var point = player.myspawnplayer;
        var (left, right) = (point.nextSpawnPlayerLeft.Live, point.nextSpawnPlayerRight.Live);
        if (left != null == (right != null)) return null;
        Vector3 from = Lead.TurretRoot.Position, neighbour = (left ?? right!).Transform.Position;
        return Vector3.SignedAngle((place - from).Flat, (neighbour - from).Flat, Vector3.Up) >= 0 ? 1 : -1;
    }

    static Vector3 LevelWay(LaserTurret laser, Vector3 place) =>
        laser.TurretRoot.InverseTransformPoint(place).Flat.Normalized;
}
