namespace Halvex.Game;

// Every death is reported here: it is counted and scored, and may bring the next turn, the next wave or the end.
public partial class SceneController
{
    const int ScorePerLevel = 50;
    const float HeadHeight = 1.6f;

    static readonly CutawayShot VictimShot =
        new() { From = new(0.8f, 2.2f, 5), To = new(0.4f, 1.9f, 4), Seconds = 3, FieldOfView = 50 };

    public int EnemiesDiedCounter_enTurno;
    public int EnemiesDiedCounter_enOleadaActual;
    /// Without the bosses.
    public int EnemiesDiedCounter_enMisionActual;
    public int BossesDiedCounter_enMisionActual;

    /// A boss whose script ends the waves: while he lives, the fall of the last guard does not.
    public Enemy? WaveHolder;

    readonly List<CanvasPuntos> scoreLabels = [];

    bool IsWaveHeld => WaveHolder.Live is { IsAlive: true } || map_spawners_OleadaActual.Exists(spawner => spawner.IsEndless);

    /// A cup's rival comes along instead.
    bool IsBossHere => !Mission.IsMissionTournament && countedBosses.Any(boss => boss.IsAlive && boss.IsActive());

    public bool AreBossesBeaten => total_bosses_mision >= 1 && BossesDiedCounter_enMisionActual >= total_bosses_mision;

    public void AvisoEnemyDead(EnemyController enemyDead, bool isBoss, bool isheadshot)
    {
        if (Mission.IsMissionTournament) ScoreKill(isheadshot);
        Report(enemyDead, isBoss, enemyDead.Live?.damage_objetive, isheadshot ? MissionStats.HeadshotScore : 0);
    }

    /// It scores by what it had at first: nothing is left of that now.
    public void AvisoEnemyDead(HeavyEnemy machine, bool isBoss) => Report(machine, isBoss, machine.Live?.initialdamage);

    /// For civilians that count as enemies.
    public void AvisoEnemyDead(Enemy enemy) => Report(enemy, false, enemy.GetInitialHealth());

    public void EnemyDead(CustomEnemy enemy) => Report(enemy, false, enemy.InitialHealth);

    /// A soldier has left the field alive: his wave and the mission stop waiting for him, and nobody is paid for it.
    public void AvisoEnemyLeft(EnemyController soldier)
    {
        if (isfinalmision) return;
        total_enemigos_mision--;
        if (soldier.isBoss) BossesDiedCounter_enMisionActual++;
        else CountForStage(soldier);
        Advance(bySoldier: true);
    }

    public void HasMatadoCivil(civilianController civilmuerto)
    {
        MissionTempData.civilesDied++;
        Blackboard.Live?.SetData("civilians_killed", new BB_Int(MissionTempData.civilesDied));
        if (IsLostByBystanders) LoseToBystander(civilmuerto);
        else CheckObjetives();
    }

    /// He may have fallen out of sight, and nobody would know why the mission is over.
    void LoseToBystander(civilianController victim)
    {
        ReallyCheckObjetives();
        if (!isfinalmision) return;
        Cutaway.Show(victim.Transform, VictimShot);
        HoldEnd(VictimShot.Seconds);
    }

    /// The flash and the heartbeat of slow motion that tell the player of his kill.
    public void CelebrateKill()
    {
        mymegafilter.Live?.FogonazoBloom(0.5f, 1.5f);
        mymegafilter.Live?.Fogonazo(0.35f, 0.15f);
        if (myplayercontrol.Live is not { lanzarbalafinal: true }) mytimescaling.Live?.ChangeTimeOn(0.2f, 0.1f, 0.3f);
    }

    /// The health is none for an actor that no longer exists. The bonus has been scored already, and is only shown with the rest.
    void Report(Enemy? enemy, bool isBoss, float? health, int bonus = 0)
    {
        if (isBoss || (health != null && enemy!.IsBoss()))
        {
            BossesDiedCounter_enMisionActual++;
            MissionTempData.bossesDied++;
        }
        else if (health != null)
        {
            EnemiesDiedCounter_enMisionActual++;
            CountForStage(enemy!);
        }

        MissionTempData.AddEnemyKilled();
        myplayercontrol.Live?.NoteDeathsByClip();
        if (health != null)
        {
            int score = ScorePerLevel * Korvane.levelenemy(health.Value);
            MissionTempData.puntosEnemigosEliminados += score;
            if (objetives.Exists(objective => objective.ObjType == MissionObjetiveTypes.SCORE)) ShowScore(score + bonus, enemy!);
        }
        if (isfinalmision) return;

        CheckIntensidadMusic();
        Advance(bySoldier: enemy is EnemyController);
    }

    void ShowScore(int score, Enemy enemy)
    {
        scoreLabels.RemoveAll(label => label == null);
        if (scoreLabels.Find(label => label.isAvailable) is not { } free)
        {
            free = Resources.Spawn<CanvasPuntos>("KorvanePrefabs/CanvasPuntos")!;
            scoreLabels.Add(free);
        }
        // On a ride it stays with the wagon or jeep.
        var body = enemy.Transform;
        free.ActivaPuntos($"+{score}", body.Position + HeadHeight * Vector3.Up, body.Parent != null ? body : null);
        free.RiseOver(scoreLabels);
    }

    void CountForStage(Enemy enemy)
    {
        bool isCounted = countedInWave.Contains(enemy);
        if (isCounted) EnemiesDiedCounter_enOleadaActual++;
        else if (enemy.GetWave() > id_oleada_actual) fallenEarly.Add(enemy);

        bool isMachine = enemy is dronController or MechController or CustomEnemy;
        bool diedBeforeItsTurn = isMachine && enemy.GetTurn() > turnoEnOleadaActual;
        if ((isCounted || enemy.GetWave() == id_oleada_actual) && !diedBeforeItsTurn) EnemiesDiedCounter_enTurno++;
    }

    void Advance(bool bySoldier)
    {
        if (AreBossesBeaten)
        {
            EndWithClosingMove();
            return;
        }
        if (bySoldier && IsPlayerDetected && map_enemies.Exists(IsReinforcementDue)) UpdateEnemiesAndCoversFromOleada();

        if (EnemiesDiedCounter_enOleadaActual < total_enemigos_enOleadaActual || isBossStillToCome || IsWaveHeld)
        {
            AdvanceTurn(bySoldier);
            CheckObjetives();
            // This reads the last evaluation: the one just asked for is still to come.
            if (IsMainObjetiveAccomplished) EndMission();
        }
        else if (!IsLastWave)
        {
            BeginNextWave();
            MoveOn();
        }
        else if (BossesDiedCounter_enMisionActual < total_bosses_mision)
        {
            // Running on, the player would leave a boss behind who still stands here.
            if (IsBossHere) CheckObjetives();
            else MoveOn();
        }
        else
        {
            EndWithClosingMove();
        }
    }

    /// Only kills move a mission on, so a turn or wave with nobody in it would last for ever. A marker says that it is meant to.
    void PassEmptyStage()
    {
        bool isHeldOpen = map_spawners_OleadaActual.Count > 0
            || map_spawnables.Exists(marker => marker.OleadaAsignada == id_oleada_actual)
            || BossesDiedCounter_enMisionActual < total_bosses_mision
            || (total_oleadas == 0 && MainObjective != null);
        if (IsFieldEmpty && !isHeldOpen && !IsEnding && !myplayercontrol.isMovingBetweenSpawns) Advance(bySoldier: true);
    }

    void AdvanceTurn(bool bySoldier)
    {
        if (!IsLastTurn && EnemiesDiedCounter_enTurno >= KillsToNextTurn(bySoldier)) BeginNextTurn();

        // A count that the file lacks, or that nobody is left to fill, must not keep the later turns waiting for ever.
        while (!IsLastTurn && IsFieldEmpty && (KillsToNextTurn(bySoldier) == null || !CanMoreKillsCome)) BeginNextTurn();
    }

    /// Soldiers of a wave without counts of its own go by those of the first wave.
    int? KillsToNextTurn(bool bySoldier)
    {
        var table = enemiesDiedToNextTurno_enOleadaActual;
        var turns = table.GetValueOrDefault(id_oleada_actual) ?? (bySoldier ? table.GetValueOrDefault(0) : null);
        return turnoEnOleadaActual < turns?.Count ? turns[turnoEnOleadaActual] : null;
    }

    bool IsFieldEmpty => EnemiesDiedCounter_enOleadaActual >= total_enemigos_enOleadaActual - waitingForLaterTurns;

    bool CanMoreKillsCome => map_spawners_OleadaActual.Exists(spawner => spawner.IsSpawning)
        || map_civilians_OleadaActual.Exists(civilian => civilian != null && civilian.IsEnemy && !civilian.isDead);

    bool IsReinforcementDue(EnemyController soldier) =>
        soldier != null && soldier.ActivateOnlyOnSceneDetected && !soldier.isDead
        && soldier.OleadaAsignada == id_oleada_actual && IsTurnOf(soldier);
}
