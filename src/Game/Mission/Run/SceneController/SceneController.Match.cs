using static Halvex.Game.TournamentMissionTempData;

namespace Halvex.Game;

// The clock and the score of a cup match. A classic one races a clock that kills wind up; a duel, which is what matchmaking
// plays, lasts a fixed time and is won on points against a recorded opponent.
public partial class SceneController
{
    const float DuelCheckPeriod = 0.26f;
    const float DuelEndDelay = 0.25f;
    const float SlowMotionClockShare = 0.25f;
    const float BossShareOfProgress = 0.2f;
    const int PointsPerKill = 2, PointsPerHeadshot = 3;
    const float QuickestRecordedKill = 3.5f, SlowestRecordedKill = 4.5f;

    /// A longer gap between two frames means that the duel was held up, and forfeits it.
    const float LongestFairFrame = 1;

    /// The clock runs also while the player is unseen.
    public bool countdown_active;
    public float INITIALTIMEMATCHMAKING = 25;
    public float TimeAttack_time;
    public float TIME_ATTACK_MAX = 59;
    public List<float> yourtimers_match = [];
    public int yourheadshots;
    public int yourshoots;

    /// The earliest moments at which the recorded opponent can have had somebody to shoot at.
    Queue<float>? enemies_timeToActivate;
    int indexMatchShoot;
    float matchmaking_lastdeltaTime;
    float matchmaking_maxdelta;

    public bool IsWon => IsDuel ? your_matchpoints >= opponent_matchpoints : IsMainObjetiveAccomplished;

    bool IsDuel => Mission is { IsMissionTournament: true } && Korvane.isUserNewMatchMaking;

    float DuelTime => INITIALTIMEMATCHMAKING - TimeAttack_time;

    public static float devuelvePuntaje(int mytipo) => new ObjetoData((ObjetoData.TipoObjeto)mytipo).Score;

    public static string devuelveNombre(int mytipo) => new ObjetoData((ObjetoData.TipoObjeto)mytipo).Name;

    void ShowMatch()
    {
        (enemies_timeToActivate, indexMatchShoot, matchmaking_lastdeltaTime, matchmaking_maxdelta) = (null, 0, 0, 0);
        (yourtimers_match, yourheadshots, yourshoots) = ([], 0, 0);
        TimeAttack_time = IsDuel ? INITIALTIMEMATCHMAKING : MatchClock.Start(Mission, OpponentType);
        TIME_ATTACK_MAX = MatchClock.Limit(Mission, OpponentType);
        if (IsDuel) Hud.Match.ShowDuel(opponentData!.name);
        else Hud.Match.ShowRace(crowns: OpponentType + 1);
        Hud.Match.ShowClock(TimeAttack_time, isRunning: false);
    }

    void RunMatchClock()
    {
        if (!isplayingmision || IsEnding || TimeAttack_time <= 0) return;

        bool isRunning = (IsPlayerDetected || countdown_active) && !myplayercontrol.isMovingBetweenSpawns;
        if (isRunning) TimeAttack_time -= MatchClockStep();
        matchmaking_lastdeltaTime = Time.Real;
        Hud.Match.ShowClock(TimeAttack_time, isRunning);
        if (TimeAttack_time > 0) return;

        if (!IsDuel)
        {
            myplayercontrol.Kill(PlayerControl.origenDamage.explosion, Vector3.Zero, Vector3.Zero);
            return;
        }
        MainObjective?.Accomplished = true;
        CancelInvoke(nameof(ReallyCheckObjetives));
        ReallyCheckObjetives();
    }

    /// A duel goes by real time, pauses included.
    float MatchClockStep()
    {
        if (!IsDuel) return mytimescaling.isSlowMotion ? Time.Delta * SlowMotionClockShare : Time.Delta;

        float step = matchmaking_lastdeltaTime > 0 ? Time.Real - matchmaking_lastdeltaTime : 0;
        matchmaking_maxdelta = Math.Max(matchmaking_maxdelta, step);
        return step;
    }

    void ScoreKill(bool isHeadshot)
    {
        // A bullet that lands after the last second wins no time back.
        if (TimeAttack_time <= 0) return;
        if (IsDuel)
        {
            your_matchpoints += isHeadshot ? PointsPerHeadshot : PointsPerKill;
            if (isHeadshot) yourheadshots++;
            yourshoots++;
            yourtimers_match.Add(DuelTime);
            return;
        }
        int seconds = MatchClock.Gain(OpponentType, isHeadshot);
        TimeAttack_time = Math.Min(TimeAttack_time + seconds, TIME_ATTACK_MAX);
        Hud.Match.ShowGain(seconds);
    }

    void CheckMatchMakingProgression()
    {
        if (!isfinalmision) SimulateEnemyProgression();
        if (matchmaking_maxdelta > LongestFairFrame)
            opponent_matchpoints = Math.Max(opponent_matchpoints, your_matchpoints + Random.Range(1, 3));
        Hud.Match.ShowPoints(your_matchpoints, opponent_matchpoints);
    }

    void SimulateEnemyProgression()
    {
        enemies_timeToActivate ??= CreateListEnemiesForSimulation();
        if (opponentData?.match_enemydata is not { } recorded || indexMatchShoot >= recorded.shoot_times.Count) return;
        if (TimeAttack_time <= 0 || !enemies_timeToActivate.TryPeek(out float earliest)) return;
        if (Math.Max(recorded.shoot_times[indexMatchShoot], earliest) > DuelTime) return;

        opponent_matchpoints += Random.Value < recorded.percentage_headshots ? PointsPerHeadshot : PointsPerKill;
        indexMatchShoot++;
        enemies_timeToActivate.Dequeue();
    }

    Queue<float> CreateListEnemiesForSimulation() => new(map_enemies_OleadaActual
        .Select(soldier => soldier.retardoStart + Random.Range(QuickestRecordedKill, SlowestRecordedKill)).Order());

    /// The share of the enemies' health that is gone. The boss counts for a fifth, and his fall for all.
    void CheckProgression()
    {
        float lost = 0, whole = 0;
        float? boss = null;
        foreach (var enemy in total_enemies)
        {
            if (enemy.Live == null || (isfinalmision && enemy.OnlyActiveOnSceneDetected() && !enemy.IsActive())) continue;
            float health = enemy.GetInitialHealth();
            float damage = Math.Clamp(health - enemy.GetCurrentHealth(), 0, health);
            if (enemy.IsBoss()) boss = health > 0 ? damage / health : 1;
            else (lost, whole) = (lost + damage, whole + health);
        }

        float squad = whole > 0 ? lost / whole : boss ?? 0;
        float progress = boss is not { } share ? squad : share >= 1 ? 1 : Maths.Lerp(squad, share, BossShareOfProgress);
        Hud.Match.UpdateTournamentProgress(progress);
        if (isactive) completion = progress;
    }

    void OpenMatchResult()
    {
        (isWIN, isTimeOut) = (IsWon, !IsDuel && TimeAttack_time <= 0);
        string screen = IsDuel ? "CanvasUIRecompensaMatchMaking" : "CanvasUIRecompensaTournament";
        if (Resources.Spawn("KorvanePrefabs/" + screen) is { } result) result.Name = "recompensa";
        else GiveUp("[FinalMission_step2] The match's result screen is missing");
    }
}
