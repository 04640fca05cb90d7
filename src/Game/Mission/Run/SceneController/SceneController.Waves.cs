namespace Halvex.Game;

// A mission is a row of waves, a wave a row of turns. Each turn selects the wave's actors anew and recounts them, dead or
// alive, while the kill counters run on: the wave is over when the two numbers meet.
public partial class SceneController
{
    const float FirstEntryDelay = 0.1f;
    const float MachineEntryDelay = 0.6f;
    const float CheckAfterSelection = 0.25f;
    const float ForcedWaveStep = 0.25f;

    public int id_oleada_actual;
    public int turnoEnOleadaActual;
    public int total_oleadas;
    public int total_turnos_enOleadaActual;
    public int total_enemigos_enOleadaActual;
    public int total_enemigos_mision;
    public int total_bosses_mision;
    /// For each wave, the kills after which each of its turns gives way to the next.
    public Dictionary<int, List<int>> enemiesDiedToNextTurno_enOleadaActual = [];

    /// Those whose death brings the wave's end nearer.
    readonly HashSet<Enemy> countedInWave = [];
    readonly HashSet<Enemy> countedBosses = [];
    readonly HashSet<Enemy> sentIn = [];
    /// Once for each placing: a pool may bring the same actor back.
    readonly List<Enemy> spawnedInWave = [];
    /// Soldiers who entered before their own wave and fell before it began.
    readonly HashSet<Enemy> fallenEarly = [];
    int waitingForLaterTurns;
    bool isBossStillToCome;

    public int TurnsInWave(int wave) => enemiesDiedToNextTurno_enOleadaActual.GetValueOrDefault(wave)?.Count ?? 0;

    public void UpdateEnemiesAndCoversFromOleada()
    {
        MeasureWaves();
        countedInWave.Clear();
        countedInWave.UnionWith(spawnedInWave);
        total_enemigos_enOleadaActual = spawnedInWave.Count;
        waitingForLaterTurns = 0;
        isBossStillToCome = false;

        // Refilled in place, since the soldiers hold this very list.
        map_coberturas_OleadaActual.Clear();
        map_coberturas_OleadaActual.AddRange(map_coberturas.Where(cover => cover != null && cover.Oleada == id_oleada_actual));

        SelectSoldiers();
        map_mechs_OleadaActual = SelectMachines(map_mechs, mech => mech.Activar(MachineEntryDelay));
        map_drones_OleadaActual = SelectMachines(map_drones, drone => drone.Activar(MachineEntryDelay));
        map_spiders_OleadaActual = SelectMachines(map_spiders, spider => spider.Activate(MachineEntryDelay));
        map_mutants_OleadaActual = SelectMachines(map_mutants, mutant => mutant.Activar(MachineEntryDelay));
        SelectCivilians();
        SelectSpawners();
        SelectCustomEnemies();
        ListAllKinds();
        Invoke(nameof(CheckObjetives), CheckAfterSelection);
    }

    /// An enemy that a spawner has placed. It belongs to the wave that is being fought, whatever its record says.
    public void AddEnemy(Enemy e)
    {
        CountForMission(e);
        if (!enemies_OleadaActual.Contains(e)) enemies_OleadaActual = [.. enemies_OleadaActual, e];
        if (e.IsBoss())
        {
            total_bosses_mision++;
            return;
        }
        spawnedInWave.Add(e);
        countedInWave.Add(e);
        total_enemigos_enOleadaActual++;
    }

    /// One of this wave whose hiding place is gone waits neither for his turn nor for his delay.
    public void SendInNow(EnemyController soldier)
    {
        if (soldier.OleadaAsignada != id_oleada_actual) return;
        if (sentIn.Add(soldier)) waitingForLaterTurns--;
        soldier.retardoStart = 0;
        StartRoutine(soldier.Activarenemy(0));
    }

    public void ForceNextTurn()
    {
        if (!IsLastTurn) BeginNextTurn();
    }

    public void ForzarSiguienteOleada()
    {
        if (isfinalmision) return;
        Log.Info($"ForzarSiguienteOleada: {id_oleada_actual + 1}");
        if (!IsLastWave) BeginNextWave();
        MoveOn();
    }

    /// Forces the next wave after so many seconds that were not paused.
    public IEnumerator ForzarSiguienteOleada(float tiempotarget)
    {
        yield return MissionPause.Countdown(tiempotarget, ForcedWaveStep);
        ForzarSiguienteOleada();
    }

    bool IsLastWave => id_oleada_actual >= total_oleadas - 1;

    bool IsLastTurn => turnoEnOleadaActual >= total_turnos_enOleadaActual - 1;

    void ResetWaves()
    {
        id_oleada_actual = turnoEnOleadaActual = 0;
        total_oleadas = total_turnos_enOleadaActual = 0;
        total_enemigos_enOleadaActual = total_enemigos_mision = total_bosses_mision = 0;
        EnemiesDiedCounter_enTurno = EnemiesDiedCounter_enOleadaActual = 0;
        EnemiesDiedCounter_enMisionActual = BossesDiedCounter_enMisionActual = 0;
        MissionTempData.CurrentWaveInMission = 1;
        foreach (var set in (HashSet<Enemy>[])[countedInWave, countedBosses, sentIn, fallenEarly]) set.Clear();
        spawnedInWave.Clear();
    }

    void BeginNextTurn()
    {
        turnoEnOleadaActual++;
        EnemiesDiedCounter_enTurno = 0;
        UpdateEnemiesAndCoversFromOleada();
    }

    void BeginNextWave()
    {
        id_oleada_actual++;
        turnoEnOleadaActual = EnemiesDiedCounter_enTurno = EnemiesDiedCounter_enOleadaActual = 0;
        spawnedInWave.Clear();
        if (Mission.IsMissionTournament) HurryCopiesOfThisWave();
        MissionTempData.CurrentWaveInMission = id_oleada_actual + 1;
        MissionTempData.PlayerHealthBeforeWave = (int)(PlayerHealthShare * 100);
        MissionTempData.CoverHealthBeforeWave = MissionTempData.CoverHealth;
        UpdateEnemiesAndCoversFromOleada();
    }

    void MoveOn()
    {
        myplayercontrol.AutomaticNextSpawnFront();
        CheckObjetives();
    }

    /// Only soldiers, custom enemies and markers make a wave or a turn exist.
    void MeasureWaves()
    {
        total_oleadas = total_turnos_enOleadaActual = 0;
        foreach (var soldier in Existing(map_enemies)) Extend(soldier.OleadaAsignada, soldier.TurnoEnOleada);
        foreach (var enemy in Existing(map_custom_enemies)) Extend(enemy.Wave, enemy.Turn);
        foreach (var marker in map_spawnables) Extend(marker.OleadaAsignada, marker.TurnoEnOleada);
        MissionTempData.TotalWavesInCurrentMission = total_oleadas;

        void Extend(int wave, int turn)
        {
            total_oleadas = Math.Max(total_oleadas, wave + 1);
            if (wave == id_oleada_actual) total_turnos_enOleadaActual = Math.Max(total_turnos_enOleadaActual, turn + 1);
        }
    }

    // The wave's lists are replaced, never emptied: an alarm may be walking the old one.
    void SelectSoldiers()
    {
        map_enemies_OleadaActual = [];
        float delay = FirstEntryDelay;
        foreach (var soldier in Existing(map_enemies))
        {
            if (soldier.OleadaAsignada == id_oleada_actual)
            {
                soldier.covers = map_coberturas_OleadaActual;
                if (Enlist(soldier, map_enemies_OleadaActual) && IsTurnOf(soldier) && sentIn.Add(soldier))
                {
                    StartRoutine(soldier.Activarenemy(delay));
                    delay += Time.Delta;
                }
            }
            else if (soldier.OleadaNacimiento == id_oleada_actual && sentIn.Add(soldier))
            {
                // A boss who fights ahead of his wave can be beaten there, too.
                if (soldier.isBoss) CountBoss(soldier);
                StartRoutine(soldier.Activarenemy(delay));
            }
            if (soldier.showOnStart) StartRoutine(soldier.ShowbutnotActivate(delay));
        }
        map_enemies_OleadaActual.AddRange(spawnedInWave.OfType<EnemyController>().Distinct());
        // A cup's rival fights through all waves, however many the drawn routes have made.
        if (Mission.IsMissionTournament)
            map_enemies_OleadaActual.AddRange(
                Existing(map_enemies).Where(rival => rival.isBoss && rival.OleadaAsignada < id_oleada_actual));
    }

    void SelectCustomEnemies()
    {
        map_custom_enemies_OleadaActual = [];
        float delay = FirstEntryDelay;
        foreach (var enemy in Existing(map_custom_enemies))
        {
            bool isInWave = enemy.Wave == id_oleada_actual && Enlist(enemy, map_custom_enemies_OleadaActual);
            if (isInWave && IsTurnOf(enemy) && sentIn.Add(enemy))
            {
                StartRoutine(enemy.Activate(delay));
                delay += Time.Delta;
            }
            if (enemy.showOnStart) StartRoutine(enemy.ShowbutnotActivate(delay));
        }
    }

    void ListAllKinds()
    {
        IEnumerable<Enemy> listed =
        [
            .. map_enemies_OleadaActual, .. map_mechs_OleadaActual, .. map_drones_OleadaActual, .. map_spiders_OleadaActual,
            .. map_mutants_OleadaActual, .. map_custom_enemies_OleadaActual, .. map_civilians_OleadaActual, .. spawnedInWave,
            .. sentIn.Where(enemy => enemy.GetWave() > id_oleada_actual),
            .. enemies_OleadaActual.Where(enemy => enemy.IsAlive),
        ];
        enemies_OleadaActual = [.. listed.Where(enemy => enemy is not civilianController { IsEnemy: false }).Distinct()];
    }

    /// Lists and counts a soldier or custom enemy of this wave; false for a reinforcement that no alarm has called.
    bool Enlist<T>(T enemy, List<T> wave) where T : Enemy
    {
        bool isReinforcement = enemy.OnlyActiveOnSceneDetected();
        if (enemy.IsBoss() && IsTurnOf(enemy)) CountBoss(enemy);
        if (isReinforcement && !IsPlayerDetected) return false;

        wave.Add(enemy);
        // A reinforcement whose turn passed before the alarm never comes.
        if (isReinforcement && enemy.GetTurn() < turnoEnOleadaActual) return true;
        if (isReinforcement && !total_enemies.Contains(enemy)) CountForMission(enemy);
        if (enemy.IsBoss()) isBossStillToCome |= IsTurnAhead(enemy) && !sentIn.Contains(enemy);
        else CountForWave(enemy);
        return true;
    }

    List<T> SelectMachines<T>(List<T> all, Func<T, IEnumerator> enter) where T : Component, Enemy
    {
        var wave = all.FindAll(machine => machine != null && machine.GetWave() == id_oleada_actual);
        foreach (var machine in wave)
        {
            if (!machine.IsBoss()) CountForWave(machine);
            else if (machine is not dronController || IsTurnOf(machine)) CountBoss(machine);
            if (IsTurnOf(machine) && sentIn.Add(machine)) StartRoutine(enter(machine));
        }
        return wave;
    }

    void SelectCivilians()
    {
        map_civilians_OleadaActual = map_civilians.FindAll(civilian =>
            civilian != null && civilian.OleadaAsignada == id_oleada_actual && civilian.TurnoEnOleada == turnoEnOleadaActual);
        foreach (var civilian in map_civilians_OleadaActual)
        {
            if (!sentIn.Add(civilian)) continue;
            civilian.Transform.Parent = null;
            StartRoutine(civilian.ActivarCivil(0));
        }
    }

    void SelectSpawners()
    {
        foreach (var spawner in map_spawners_OleadaActual)
            if (spawner.DisableAfterHorde && spawner.HordeNumber != id_oleada_actual) spawner.StopSpawning();

        map_spawners_OleadaActual = map_spawners.FindAll(spawner => spawner.HordeNumber == id_oleada_actual);
        foreach (var spawner in map_spawners_OleadaActual) spawner.Activate();
    }

    void CountForWave(Enemy enemy)
    {
        bool isStillToCome = !sentIn.Contains(enemy) && !IsTurnOf(enemy);
        // The wave waits neither for the dead nor for somebody whose turn it does not have.
        if (fallenEarly.Contains(enemy) || (isStillToCome && !IsTurnAhead(enemy))) return;

        countedInWave.Add(enemy);
        total_enemigos_enOleadaActual++;
        if (isStillToCome) waitingForLaterTurns++;
    }

    void CountBoss(Enemy boss)
    {
        if (countedBosses.Add(boss)) total_bosses_mision++;
    }

    bool IsTurnOf(Enemy enemy) => enemy.GetTurn() == turnoEnOleadaActual;

    bool IsTurnAhead(Enemy enemy) => enemy.GetTurn() > turnoEnOleadaActual && enemy.GetTurn() < total_turnos_enOleadaActual;

    static IEnumerable<T> Existing<T>(List<T> actors) where T : Component => actors.Where(actor => actor != null);
}
