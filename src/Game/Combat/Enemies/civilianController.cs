/*
 * Moves a bystander along a curve of waypoints and switches him between strolling, cowering,
 * fleeing and death. ActivarCivil places him and starts his walk, but OnFrame moves him only once
 * both isToStartMission and isDelayTimeCompleted are set. FollowPath picks the wanted speed and
 * the next waypoint, and OnFrame eases towards that speed and takes the step. Alerta and Huir
 * change the flags and the route that these two read, with timed calls to end a fright or begin
 * the escape. ApplyDamage is where he dies, and it hands his body over to a ragdoll.
 */
namespace Halvex.Game;

/// A bystander: strolls and lingers, ducks when shots fall, and runs for it when the alarm goes up.
public class civilianController : Component, Enemy
{
    const float SpeedSpread = 0.25f;
    const float FleeingSpeed = 2;
    const float FirstStopAfter = 5;
    const float FrightTime = 3;
    /// <summary>
    /// Squared metres: a waypoint counts as reached within about 0.32 m.
    /// </summary>
    const float ArrivedSqr = 0.1f;
    const float LaneLength = 5, LaneHalfWidth = 1.1f, DodgingPace = 3.4f;

    public SceneController myscenecontroller;
    public int OleadaAsignada;
    public int TurnoEnOleada;
    public bool IsEnemy;
    public bool PlayerNoDamage;

    public List<Transform> InitialPath = [];
    public bool IsLoopingWay = true;
    public float speed_interpoints = 0.5f;

    /// The escape route.
    public List<Transform> CaminoDeFuga01 = [];
    public List<Transform> CaminoDeFuga02 = [];
    public bool puedeHuir = true;
    public bool isInitialRun;
    public float DelayStart;
    public bool StartOnIntro;

    /// One who waits to be rescued: he never lingers, and once frightened he stays so.
    public bool isalertZombie;

    public float damage;
    public float damage_objetive = 10;
    public DamageState accDamage = new();

    public Transform Hips;
    public Transform Head;
    public Transform? ObjetoPadre;

    /// What he carries, and drops when he falls.
    public SceneObject? objectosujetando;
    public Clip? Cry;

    public bool isCanvasVisible;
    public SceneObject? canvasobj;
    public Image? damage_slider;
    public SceneObject? help_obj;

    public bool isActivo;
    public bool isToStartMission;
    public bool isDelayTimeCompleted;
    public bool isMoving;
    public bool temporalStopping;
    public bool isAlerta;
    public bool isHuyendo;
    public bool isDead;

    public bool IsAlive => isActivo && !isDead;
    public bool IsDoomed => !accDamage.IsAlive;

    public bool DrawsGrenades(bool isThrownFromRide) => false;

    readonly MissionPause pause = new();
    public Animator anim;
    List<Vector3> waypoints_bezier = [];
    int waypoints_bezier_id;
    float Targetspeed;
    float actualspeed;
    bool isOnEscapeRoute;

    bool IsUnderWay => isToStartMission && isDelayTimeCompleted;

    /// In metres a second.
    float Pace => Targetspeed == 0 ? 0 : 2 * (actualspeed + 0.1f);

    protected override void OnCreated()
    {
        anim = Get<Animator>()!;
        Hips ??= Transform.FindDeep("Hips")!;
        Head ??= Transform.FindDeep("Head")!;
        myscenecontroller ??= SceneController.instance;
    }

    public IEnumerator ActivarCivil(float tiempoToActivate)
    {
        // Already now, or he would be seen for a moment where he was made.
        if (!isActivo && InitialPath is [var start, ..]) Transform.SetPose(start.Position, start.Rotation);
        yield return Wait.Seconds(tiempoToActivate);
        // He may have been destroyed, activated or killed during the wait.
        if (this == null || isActivo || isDead) yield break;
        if (InitialPath.Count == 0)
        {
            Log.Warning("NO HAY PUNTOS PARA ANDAR" + Name);
            yield break;
        }

        StartWalk();
        if (isalertZombie) yield return MissionPause.Countdown(DelayStart);
        else StartRoutine(checkAlert(0.1f, 0.5f));
        // Without StartOnIntro he stands at his first point until isToStartMission is set from
        // outside.
        isToStartMission |= StartOnIntro;
        isDelayTimeCompleted = true;
    }

    void StartWalk()
    {
        myscenecontroller = myscenecontroller.Live ?? SceneController.instance;
        // Varies the pace from one bystander to the next: 0.5 becomes something from 0.25 to 0.75.
        // A speed of 0 is left alone, so one who is meant to stand does not start to drift.
        if (speed_interpoints > 0) speed_interpoints += Random.Range(-SpeedSpread, SpeedSpread);

        var first = InitialPath[0];
        // A single point is used as it is. Otherwise the curve ends at its first point for a loop,
        // or at the last one for a one-way walk.
        waypoints_bezier = InitialPath.Count == 1
            ? [first.Position]
            : Bezier.GetBezierCurve(first, InitialPath, IsLoopingWay ? first : InitialPath[^1], IsLoopingWay);
        Transform.SetPose(first.Position, first.Rotation);
        foreach (var collider in EnemyBodyParameter.MarkBones(Transform)) collider.IsTrigger = true;
        isActivo = isMoving = true;
        Invoke(nameof(RandomStop), FirstStopAfter);
    }

    protected override void OnFrame()
    {
        if (isDead || !isActivo || !IsUnderWay || pause.Holds(myscenecontroller, anim)) return;
        // Huir refuses anyone who is not under way, so the initial run is started here and not on
        // activation. The flag is cleared at once to make it happen a single time.
        if (isInitialRun) Huir(DelayStart + 0.05f);
        isInitialRun = false;

        if (GivesWay()) return;
        if (temporalStopping) Targetspeed = 0;
        else if (isMoving) FollowPath();
        // Closes about a twelfth of the gap each frame at 60 frames a second. The animation
        // therefore slows down gently, while the body stops as soon as Targetspeed is 0.
        actualspeed = Maths.Lerp(actualspeed, Targetspeed, 5 * Time.Delta);
        anim.SetFloat("speed", actualspeed);
        if (Targetspeed == 0) return;

        var target = waypoints_bezier[waypoints_bezier_id];
        var way = (target - Transform.Position).Flat;
        Transform.Position = Vector3.MoveTowards(Transform.Position, target, Pace * Time.Delta);
        // Directly above or below the target there is no heading to turn to, so he keeps the one
        // he has.
        if (way.Normalized != Vector3.Zero) Face(way);
    }

    /// Steps out of the lane of a courier who comes running, and waits beside it until he has passed.
    bool GivesWay()
    {
        if (myscenecontroller.Live?.myplayercontrol.Live is not { IsRunningOn: true } runner || ObjetoPadre != null) return false;
        // In the runner's own space Z is the distance ahead and X the distance to the side. The
        // lane reaches from 1.1 m behind him to 5 m ahead.
        var seen = runner.Transform.InverseTransformPoint(Transform.Position);
        if (seen.Z is < -LaneHalfWidth or > LaneLength || MathF.Abs(seen.X) > 2 * LaneHalfWidth) return false;
        // Between 1.1 and 2.2 m to the side he is clear and only waits. Without this margin he
        // would walk back into the lane as soon as he had left it.
        if (MathF.Abs(seen.X) > LaneHalfWidth) return true;

        // He leaves by the nearer side: at X = 0.5 he goes right and needs 0.6 m, about 0.18 s.
        var aside = runner.Transform.Right * (seen.X < 0 ? -1 : 1);
        anim.SetBool("out_terrified", false);
        Transform.Position += aside * (DodgingPace * Time.Delta);
        Face(aside);
        return true;
    }

    void Face(Vector3 way) =>
        Transform.Rotation = Quaternion.Mix(Transform.Rotation, Quaternion.LookRotation(way), 10.5f * Time.Delta);

    void FollowPath()
    {
        // isHuyendo is set before the escape route is laid, so until Huir_step2 runs he already
        // hurries along his old path.
        Targetspeed = isHuyendo ? FleeingSpeed : speed_interpoints;
        if (Vector3.DistanceSquared(Transform.Position, waypoints_bezier[waypoints_bezier_id]) >= ArrivedSqr) return;

        if (waypoints_bezier_id < waypoints_bezier.Count - 1) waypoints_bezier_id++;
        else if (IsLoopingWay && isOnEscapeRoute) Ocultar();
        else if (IsLoopingWay) waypoints_bezier_id = 0;
        else if (isalertZombie) Alerta();
    }

    void RandomStop()
    {
        // Returning before the next Invoke ends the chain for good. For others each call flips
        // between walking and lingering, 5 to 10 seconds apart.
        if (isalertZombie) return;
        temporalStopping = !temporalStopping;
        Invoke(nameof(RandomStop), Random.Range(5f, 10f));
    }

    public void Alerta()
    {
        if (isAlerta || isHuyendo || isDead) return;
        isAlerta = true;
        temporalStopping = true;
        // A pending RandomStop would flip temporalStopping and set him walking in the middle of
        // his fright.
        CancelInvoke(nameof(RandomStop));
        anim.SetTrigger("terrified");
        anim.SetBool("out_terrified", true);
        if (Cry != null) Sound.PlayAt(Cry, Transform.Position, 0.7f);
        if (!isalertZombie) Invoke(nameof(end_alerta), FrightTime);
    }

    void end_alerta()
    {
        // If an escape was ordered during the fright, he stays alert.
        isAlerta = isHuyendo;
        temporalStopping = false;
        anim.SetBool("out_terrified", false);
    }

    /// One whose turn has passed is no longer on the list that an alarm reaches, and has to ask to be told.
    IEnumerator checkAlert(float delay, float frequencySeconds)
    {
        yield return Wait.Seconds(delay);
        while (!IsLeftBehind(myscenecontroller)) yield return Wait.Seconds(frequencySeconds);
        // Runs once, since the routine ends here.
        myscenecontroller.RegisterNotAlertedCivilian(this);
    }

    bool IsLeftBehind(SceneController? mission) => mission is { estadoescena: SceneController.EstadosEscena.detectado }
        && (OleadaAsignada < mission.id_oleada_actual || TurnoEnOleada < mission.turnoEnOleadaActual);

    public void Huir(float tiempotohuir)
    {
        if (!puedeHuir || CaminoDeFuga01.Count == 0) return;
        // Ends the checkAlert watch too: one who flees no longer needs to be told of the alarm.
        StopAllRoutines();
        if (!IsUnderWay || isHuyendo || isDead) return;
        // Set before the delay, so that a second call cannot schedule another escape.
        isHuyendo = true;
        Invoke(nameof(Huir_step2), tiempotohuir);
    }

    void Huir_step2()
    {
        isMoving = isAlerta = isOnEscapeRoute = true;
        temporalStopping = false;
        CancelInvoke(nameof(RandomStop));
        // Starts from where he stands now, so he does not jump to the head of the route. The index
        // has to go back to 0 because it counted points of the old curve.
        waypoints_bezier = Bezier.GetBezierCurve(Transform.Position, CaminoDeFuga01, CaminoDeFuga01[^1].Position, false);
        waypoints_bezier_id = 0;
        anim.SetBool("out_terrified", false);
        anim.SetTrigger("evasion");
    }

    void Ocultar() => Object.IsOn = false;

    /// A dazed guard has taken hold of him and pulls him about.
    public void BeWrestled()
    {
        if (anim.GetBool("fight_IN")) return;
        anim.SetBool("fight_OUT", false);
        anim.SetBool("fight_IN", true);
    }

    /// Whoever had seized him is dead.
    public void ResetPostFight()
    {
        anim.SetBool("out_terrified", true);
        anim.SetTrigger("terrified");
        anim.SetBool("fight_IN", false);
        anim.SetBool("fight_OUT", false);
        help_obj?.IsOn = false;
    }

    public void ApplyDamage(
        float damageShoot, float multiplier, Vector3 fuerza, Transform? objetoToApplyForce, Vector3 punto,
        EnemyBodyParameter.partesCuerpo zonebody)
    {
        if (isDead) return;
        // Capped so that health does not fall below 0: with 6 of 10 taken, a hit of 8 gives 10,
        // not 14.
        damage = MathF.Min(damage + damageShoot * multiplier, damage_objetive);
        isDead = damage >= damage_objetive;
        // Comes after isDead is set, so the fatal hit hides the panel.
        ShowHealth();
        if (!isDead) return;

        // Drops pending stops, the end of a fright and a planned escape, which would otherwise
        // still act on the body.
        CancelInvoke();
        if (ObjetoPadre != null) Transform.Parent = null;
        if (IsEnemy) myscenecontroller.Live?.AvisoEnemyDead(this);
        else myscenecontroller.Live?.HasMatadoCivil(this);

        // The animator has to let go of the bones before physics moves them. The ragdoll starts
        // with his walking speed, and then the struck part gets the push of the shot.
        anim.Enabled = false;
        if (Cry != null) Sound.PlayAt(Cry, Transform.Position, 1);
        Ragdoll.Build(Transform, Transform.Forward * Pace);
        objetoToApplyForce.Live?.Get<RigidBody>()?.AddForceAt(fuerza * EnemyController.HitImpulse, punto, ForceMode.Impulse);
        if (objectosujetando != null) HideWeaponOnDie.Drop(objectosujetando, null);
    }

    void ShowHealth()
    {
        if (!isCanvasVisible || canvasobj == null) return;
        canvasobj.IsOn = !isDead;
        help_obj?.IsOn = true;
        damage_slider?.Fill = 1 - damage / damage_objetive;
    }

    /// <summary>
    /// Adds up damage separately from the damage field, so IsDoomed can be true while he is still
    /// alive. Before activation nothing is added.
    /// </summary>
    public DamageState AccumulateDamage(float damage) => isActivo ? accDamage.Accumulate(damage, GetCurrentHealth()) : accDamage;

    public void CleanAccumulatedDamage() => accDamage.Clean(!isDead);

    // A bystander never fights, so difficulty and damage mean nothing to him.
    public void ApplyDifficultyFactorToInitialHealth(float factor) { }
    public void ApplyDifficultyFactorToHealth(float factor) { }
    public void ApplyDifficultyFactorToDamage(float factor) { }
    public void ApplyDifficultyFactorToDamageProbability(float factor) { }
    public void SetDamage(float damage) { }
    public void SetDamageProbability(float prob) { }
    public float GetDamage() => 0;
    public float GetDamageProbability() => 0;

    public float GetInitialHealth() => damage_objetive;
    public float GetCurrentHealth() => damage_objetive - damage;
    public void SetInitialHealth(float health) => damage_objetive = health;
    /// <summary>
    /// Health is stored as damage taken, so set the initial health first: raising it from 10 to 20
    /// afterwards would lift a current health of 6 to 16. Neither setter touches isDead.
    /// </summary>
    public void SetCurrentHealth(float health) => damage = damage_objetive - health;

    public int GetWave() => OleadaAsignada;
    public int GetTurn() => TurnoEnOleada;
    public bool IsBoss() => false;
    public bool IsActive() => isActivo;
    public bool OnlyActiveOnSceneDetected() => false;
}
