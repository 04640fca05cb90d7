namespace Halvex.Game;

// How much the enemy knows, and how the alarm spreads. Nothing leads back from "detectado".
public partial class SceneController
{
    const float ShotTravelTime = 0.1f;
    const float SoldierAlarmStep = 0.025f;
    const float CivilianAlarmStep = 0.05f;
    const float CivilianAlertPeriod = 0.5f;
    const float DetectedMessageSeconds = 3;
    const string Lookout = "Nuri";
    const string AlarmLine = "radio_alarm_raised", ReinforcementsLine = "radio_reinforcements";

    static readonly CutawayShot WitnessShot = new() { From = new(0.8f, 0.4f, 5), To = new(0.4f, 0.2f, 3.4f) };

    public List<civilianController> notAlertedCivilians = [];
    public bool showUIdetected;

    /// What the player is told. A shot may have woken nobody, and a guard who saw a comrade fall wakes without one.
    /// Whoever was seen is told so at the end too.
    public EstadosEscena Mood =>
        HasBeenDetected ? EstadosEscena.detectado
        : estadoescena > EstadosEscena.alerta ? estadoescena
        : IsAnyoneAware ? EstadosEscena.alerta
        : EstadosEscena.normal;

    public bool IsLostByAlarm => MainObjective is { ObjType: MissionObjetiveTypes.STEALTH_FIRSTOBJETIVE };

    bool IsAnyoneAware => enemies_OleadaActual.Exists(enemy => enemy.Live is { IsAlive: true, IsAware: true });

    // Actors answer the alarm by raising it; this keeps a pass from starting another inside itself.
    bool avisando;

    /// The player runs this for a shot that hit something other than an enemy.
    public IEnumerator CheckWhenPlayerShoot(Vector3 point)
    {
        yield return Wait.Seconds(MissionTempData.EnemiesDelayAlarm + ShotTravelTime);

        foreach (var soldier in map_enemies_OleadaActual) soldier.Live?.CheckWhenPlayerShoot(point);
        FrightenCivilians();
        if (estadoescena == EstadosEscena.normal) estadoescena = EstadosEscena.alerta;
    }

    public void ReportBlast(Vector3 point)
    {
        foreach (var soldier in map_enemies_OleadaActual) soldier.Live?.HearBlast(point);
        FrightenCivilians();
    }

    /// One who waits to be rescued would never move again.
    void FrightenCivilians()
    {
        foreach (var civilian in map_civilians_OleadaActual)
            if (civilian != null && !civilian.isalertZombie) civilian.Alerta();
    }

    public void CheckEstadoAlertToNormal()
    {
        bool isCalm = !IsAnyoneAware;
        Log.Info($"[CheckEstadoAlertToNormal]: {isCalm}");
        if (isCalm && estadoescena == EstadosEscena.alerta) estadoescena = EstadosEscena.normal;
    }

    public void PlayerDetected(EnemyController? witness = null)
    {
        if (estadoescena < EstadosEscena.detectado)
        {
            estadoescena = EstadosEscena.detectado;
            HasBeenDetected = true;
            CountLaterReinforcements();
            if (IsLostByAlarm) LoseToAlarm(witness);
            else if (map_enemies.Exists(IsReinforcementToCome)) Hud.radio.Interrupt(Lookout, ReinforcementsLine);
        }

        if (!showUIdetected && Mission is { isInitialDetectado: false } && myplayercontrol.Live is { hasfrancotirador: true })
        {
            showUIdetected = true;
            var (white, red) = (Korvane._color(Korvane.enumcolores.blanco), Korvane._color(Korvane.enumcolores.rojo));
            UpdateMensajeCentral(LoadLanguage.gettext("PLAYER DETECTED!"), DetectedMessageSeconds, white, red, hasPriority: true);
        }

        foreach (var soldier in map_enemies)
            if (soldier != null && soldier.isBoss && !soldier.isBossAlerted) soldier.AlertBoss();
    }

    /// Counted at once, or each new wave would take back some of what the player has done.
    void CountLaterReinforcements()
    {
        foreach (var soldier in map_enemies)
            if (soldier != null && soldier.ActivateOnlyOnSceneDetected && soldier.OleadaAsignada > id_oleada_actual) CountForMission(soldier);
    }

    /// One whose turn passed before the alarm never comes.
    bool IsReinforcementToCome(EnemyController soldier) =>
        soldier.Live is { ActivateOnlyOnSceneDetected: true, isDead: false }
        && (soldier.OleadaAsignada, soldier.TurnoEnOleada).CompareTo((id_oleada_actual, turnoEnOleadaActual)) >= 0;

    /// Judged at once: by the next check whoever called may have fallen, and a new wave begun that seems to lose it.
    void LoseToAlarm(EnemyController? witness)
    {
        ReallyCheckObjetives();
        if (!isfinalmision || witness == null) return;

        // Else the end screen would come out of a quiet scene, and nobody would know which guard to silence first.
        Cutaway.Show(witness.Head, WitnessShot);
        Hud.radio.Interrupt(Lookout, AlarmLine);
        HoldEnd(RadioPanel.SecondsFor(AlarmLine));
    }

    /// Tells the wave that the actor at `position` has found the player.
    public void AvisarOtherEnemiesPlayerDetected(Vector3 position)
    {
        if (avisando) return;
        avisando = true;
        try
        {
            AvisarOtherEnemiesPlayerDetectedStep1(position);
        }
        finally
        {
            avisando = false;
        }
    }

    public void RegisterNotAlertedCivilian(civilianController civilian) => notAlertedCivilians.Add(civilian);

    // One running delay, so that the wave reacts as a ripple and not as one body.
    void AvisarOtherEnemiesPlayerDetectedStep1(Vector3 position)
    {
        float delay = 0;
        foreach (var soldier in map_enemies_OleadaActual)
        {
            soldier.Live?.checkAvisoPlayerDetectedOtherEnemy(position, delay);
            delay += SoldierAlarmStep;
        }

        map_civilians_OleadaActual.AddRange(notAlertedCivilians);
        notAlertedCivilians.Clear();
        delay = Scatter(map_civilians_OleadaActual, delay);

        foreach (var enemy in enemies_OleadaActual) enemy.Live?.HearAlarm(position, delay);
        CheckObjetives();
    }

    IEnumerator alertCivilians(float period)
    {
        while (true)
        {
            Scatter(notAlertedCivilians, 0);
            notAlertedCivilians.Clear();
            yield return Wait.Seconds(period);
        }
    }

    /// Sends them fleeing one after the other, and gives the delay of the last.
    static float Scatter(List<civilianController> civilians, float delay)
    {
        foreach (var civilian in civilians)
        {
            delay += CivilianAlarmStep;
            civilian.Live?.Huir(delay);
        }
        return delay;
    }
}
