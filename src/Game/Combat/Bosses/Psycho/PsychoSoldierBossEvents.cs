namespace Halvex.Game;

/// The fight with a psychic boss, in phases: at each threshold of his health he drops what he holds, glides to other covers and
/// juggles differently. It begins once he is there and the player sees him.
public class PsychoSoldierBossEvents : Component
{
    const float RestoreDelay = 3;
    const float FarewellDelay = 2;
    const float SecondsPerMetre = 0.35f;

    public PsychoSoldier PS;
    public EnemyController Enemy;

    public float Delay = 1;

    /// From the fall of his shield to the moment when he raises it.
    public float IntroTime1 = 5;

    // One entry for each phase.

    /// The share of his health below which the next phase begins. The last is 0, which no health is below.
    public float[] CoverChangesPercentage = new float[3];
    public float[] GrenadesTimesPerWave = new float[3];
    public float[] GrenadesSpawnMinFreqPerWave = new float[3], GrenadesSpawnMaxFreqPerWave = new float[3];
    public float[] GrenadesAttackMinFreqPerWave = new float[3], GrenadesAttackMaxFreqPerWave = new float[3];
    public int[] GrenadesMinAttacks1 = new int[3], GrenadesMaxAttacks1 = new int[3];

    /// How many grenades he juggles, and at what pitch he hums.
    public int[] GrenadesPerWave = [];
    public float[] HumPitchPerWave = [];

    // Names of points and covers.
    public List<string> path1 = [], path2 = [], path3 = [];
    public List<string> covers2 = [], covers3 = [];

    public int currentCover;

    /// Raises his shield after a change. Only one may be pending, or he would do everything twice.
    Routine? restart;

    static SceneController? Mission => SceneController.instance.Live;

    public void OnHit()
    {
        PS.OnHit();
        if (Enemy.isDead || currentCover >= CoverChangesPercentage.Length - 1) return;
        if (CoverChangesPercentage[currentCover] <= Enemy.GetCurrentHealth() / Enemy.damage_objetive) return;

        PS.Deactivate();
        changeCover(currentCover + 1);
        PS.Shield?.UnattachShield();
        StopRoutine(restart);
        restart = StartRoutine(waitAndRestore(RestoreDelay));
        StartRoutine(waitAndChangeCover(FarewellDelay));
    }

    public void changeCover(int cover)
    {
        currentCover = cover;
        var path = Mission!.FindPath(cover switch { 1 => path2, 2 => path3, _ => path1 });
        if (cover is 1 or 2) PS.CoversToMove = Mission.FindCovers(cover == 1 ? covers2 : covers3);

        if (path.Count > 0) PS.waypoints_bezier = Bezier.GetBezierCurve(PS.Transform, path, path[^1], false, false);
        PS.normalizedtime = Bezier.CalculateNormalizedTimes(PS.waypoints_bezier, out PS.distance);
        PS.actualtime = 0;
        PS.totaltime = PS.distance * SecondsPerMetre / Enemy.speed_interpoints;

        // On the ready-made grenade itself, so that every later one has it.
        PS.GrenadePrefab.Grenade.tiempoToExplode = GrenadesTimesPerWave[cover];
        (PS.MinSpawnGrenadeFrequency, PS.MaxSpawnGrenadeFrequency) =
            (GrenadesSpawnMinFreqPerWave[cover], GrenadesSpawnMaxFreqPerWave[cover]);
        (PS.frequencyAttackMin, PS.frequencyAttackMax) =
            (GrenadesAttackMinFreqPerWave[cover], GrenadesAttackMaxFreqPerWave[cover]);
        (PS.minAttacks1, PS.maxAttacks1) = (GrenadesMinAttacks1[cover], GrenadesMaxAttacks1[cover]);
        if (cover < GrenadesPerWave.Length) PS.MaxGrenadesSpawns = GrenadesPerWave[cover];
        if (cover < HumPitchPerWave.Length) PS.Hum?.Pitch = HumPitchPerWave[cover];
    }

    protected override void OnStarted() => StartRoutine(Introduce());

    IEnumerator Introduce()
    {
        // Taking the callback before the boss sets his own would leave him without phases.
        while (!PS.IsReady || Mission is not { isplayingmision: true, myplayercontrol.IsAtHisCover: true }) yield return null;
        yield return Wait.Seconds(Delay);
        Enemy.OnHitCallback = OnHit;
        PS.Shield?.UnattachShield();
        Enemy.Get<BossEvent>()?.Enter();
        yield return Wait.Seconds(IntroTime1);

        PS.Deactivate();
        yield return PS.ActivateShield();
        while (Mission is not { isplayingmision: true }) yield return null;
        changeCover(0);
        yield return PS.StartRoutine(PS.Activate());
    }

    IEnumerator waitAndRestore(float time)
    {
        yield return Wait.Seconds(time);
        PS.StartRoutine(PS.ActivateShield());
        PS.StartRoutine(PS.Activate());
    }

    /// The guards of a phase leave the stage with it.
    IEnumerator waitAndChangeCover(float time)
    {
        yield return Wait.Seconds(time);
        foreach (var soldier in Mission!.map_enemies_OleadaActual.ToArray())
            if (!soldier.isBoss) soldier.KillEnemy();
    }
}
