/*
 * Keeps the state of the current run in static fields: kills, shots and destroyed scenery are
 * added during play, and the results, the statistics and the note of an interrupted mission are
 * made from them. resetValues clears the run's counters but leaves the first group of fields as it
 * was. The objective rules work on the snapshot from CopyData instead of the live counters. A new
 * counter that they need must therefore be added to MissionStats, CopyData and resetValues alike,
 * or it reads as 0 there or carries over into the next run.
 */
namespace Halvex.Game;

/// The counters of the mission being played. They outlive the scene, so that the screens after it can read them.
public static class MissionTempData
{
    /// <summary>
    /// Sets the length of ObjetiveCompleted, so an objective's index there must stay below 3.
    /// </summary>
    public const int MostObjectives = 3;

    // Kept from one mission to the next.
    public static bool RecordGame;
    /// <summary>
    /// The choice alone does not settle how a mission is played; IsHardIn also looks at the kind of
    /// mission.
    /// </summary>
    public static bool isModeHard;
    public static float factorHard = 1;
    public static int EpisodioId;
    public static int MissionNumberId;
    public static int PreviousObjetivesCompleted;
    public static int PreviousObjetivesCompleted_Hard;
    public static bool Perk1Ready;
    public static bool Perk2Ready;
    public static bool Perk3Ready;
    public static float EnemiesDelayAlarm;
    public static float PlayerInitialHealth;
    /// <summary>
    /// resetValues leaves this alone. InterruptedMission sets it against PlayerInitialHealth to get
    /// a percentage.
    /// </summary>
    public static float PlayerHealth;
    public static int Attempts;
    public static int TotalWavesInCurrentMission;
    public static int CurrentWaveInMission;
    public static int PlayerHealthBeforeWave;
    public static float CoverHealthBeforeWave;
    public static TournamentOpponentDifficultyLevel? Difficulty;

    /// <summary>
    /// True while SuspendHardMode has hard mode put aside, so that ResumeHardMode knows whether to
    /// bring it back.
    /// </summary>
    static bool isHardModeWaiting;

    /// The bullets that the player can fire. A cup match costs none, and so has no end of them.
    public static int Reserve =>
        MLoadMission.missionconfigData is { IsMissionTournament: true } ? int.MaxValue : Korvane.bulletsGamblit;

    // Reset by every build.
    public static string MissionNameId = "";
    /// <summary>
    /// Read as the run's stars: MissionResults adds it to the star total and takes 2 as neutral
    /// when it rates the player.
    /// </summary>
    public static int ObjetivesCompleted;
    /// <summary>
    /// The array is cleared in place and never replaced, so whoever holds a reference to it sees
    /// the reset.
    /// </summary>
    public static readonly bool[] ObjetiveCompleted = new bool[MostObjectives];
    public static readonly List<string> idPerksUsed = [];
    public static float batteryLevelPerkUsed;
    public static float vidaRestante;
    public static float CoverHealth = 100;
    public static bool ChangedCover;
    public static bool ChangeCoverAvailable;
    public static float EnemiesGrenadesSlowTimeMultiplier = 0.1f;

    public static float tiempojuego;
    public static float initialtiempojuego;
    public static bool objetive_isCounterTimeActivo;
    public static float tiempoObjetivo;

    public static int puntosEnemigosEliminados;
    public static int puntosObjetosDestrozados;
    /// <summary>
    /// A reset puts a new list here instead of emptying the old one, so a reference taken earlier
    /// keeps the former run's objects.
    /// </summary>
    public static List<ObjetoData> objetosDestrozados = [];
    public static int enemiesDied;
    public static int bossesDied;
    public static int civilesDied;
    public static int mechDied;
    public static int headshots;
    public static int num_dosmuertosUnaBala;
    public static int num_tresmuertosUnaBala;
    public static int num_maxmuertosUnaBala;
    public static int num_jeepDestrozadosTotal;
    public static int num_jeepDestrozadosEnMovimiento;
    public static int num_torretas_destrozadas;
    public static int num_maxmuertosExplosion;
    public static int num_totalmuertosExplosion;
    public static int num_muertos_por_cargador;
    public static int num_muertos_duranteFrontAssault;
    public static int num_granadas_enemigas_acertadas;
    public static int disparos_Certeros;
    /// <summary>
    /// Can go down again during a run, when BookArrival turns a miss into a hit.
    /// </summary>
    public static int disparos_Fallidos;
    public static int num_disparos;
    public static int num_clips_consumed;

    /// Side and event missions know no hard mode, even when they are chosen on the hard map.
    public static bool IsHardIn(MissionConfigData mission) => isModeHard && !mission.IsSecondaryMission && !mission.IsEventMission;

    /// Hard mode waits while a side mission is played, and goes on when the player comes back to a menu.
    public static void SuspendHardMode()
    {
        // The OR keeps the memory when this is called twice: the second time isModeHard is already
        // false, and a plain assignment would lose the waiting mode.
        isHardModeWaiting |= isModeHard;
        isModeHard = false;
    }

    public static void ResumeHardMode()
    {
        // The OR leaves a hard mode that is already on untouched when nothing was waiting.
        isModeHard |= isHardModeWaiting;
        isHardModeWaiting = false;
    }

    /// Hard mode, god mode and an imposed hero are chosen for one mission. Whatever else is played begins without them.
    public static void ForgetChoices()
    {
        // Both flags have to go, or a later ResumeHardMode would bring the forgotten choice back.
        isModeHard = isHardModeWaiting = false;
        GodMode.End();
        (MLoadMission.SelectedCharacter, MLoadMission.SelectedWeapon) = (null, null);
    }

    /// <summary>
    /// Runs before the new mission counts anything and after the last one's results have been read,
    /// since the old figures are gone afterwards.
    /// </summary>
    public static void resetValues()
    {
        Log.Info("RESET Missions TEMP VALUES");
        MissionNameId = "";
        ObjetivesCompleted = 0;
        Array.Clear(ObjetiveCompleted);
        idPerksUsed.Clear();
        batteryLevelPerkUsed = 0;
        vidaRestante = 500;
        CoverHealth = 100;
        ChangedCover = ChangeCoverAvailable = false;
        EnemiesGrenadesSlowTimeMultiplier = 1;

        tiempojuego = initialtiempojuego = tiempoObjetivo = 0;
        objetive_isCounterTimeActivo = false;

        puntosEnemigosEliminados = puntosObjetosDestrozados = 0;
        // A new list, where the perks above are cleared in place.
        objetosDestrozados = [];
        enemiesDied = bossesDied = civilesDied = mechDied = headshots = 0;
        num_dosmuertosUnaBala = num_tresmuertosUnaBala = num_maxmuertosUnaBala = 0;
        num_jeepDestrozadosTotal = num_jeepDestrozadosEnMovimiento = num_torretas_destrozadas = 0;
        num_maxmuertosExplosion = num_totalmuertosExplosion = 0;
        num_muertos_por_cargador = num_muertos_duranteFrontAssault = num_granadas_enemigas_acertadas = 0;
        disparos_Certeros = disparos_Fallidos = num_disparos = num_clips_consumed = 0;
    }

    /// <summary>
    /// Raises three counts at once: the run's, the daily reward's and the saved lifetime total. The
    /// score in puntosEnemigosEliminados is not touched here.
    /// </summary>
    public static void AddEnemyKilled()
    {
        enemiesDied++;
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_KILLS_VARIABLE, 1);
        SavedData.SaveInt("enemies_killed", SavedData.LoadInt("enemies_killed", 0) + 1);
    }

    /// <summary>
    /// Nothing is saved for the lifetime here; AddRunToStatistics adds the run's headshots in one
    /// go.
    /// </summary>
    public static void AddHeadshot()
    {
        headshots++;
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_HEADSHOTS_VARIABLE, 1);
    }

    /// A rocket or a bolt counts as a miss until it has arrived.
    public static void BookArrival(List<HitData> met)
    {
        // One foe that is not a dead Enemy is enough, and several in the same arrival still make
        // one hit. From 2 hits and 3 misses the counters go to 3 and 2, while num_disparos stays
        // as it is. The shot must have been booked as a miss when it was fired, or the misses come
        // out one too low.
        if (!met.Exists(record => record.Foe is not (null or Enemy { IsAlive: false }))) return;
        disparos_Certeros++;
        disparos_Fallidos--;
    }

    /// Books a piece of scenery that was destroyed, with its score.
    public static void AddDestroyedObject(ObjetoData destroyed)
    {
        // There is no check for duplicates, so a second call for the same object counts and scores
        // it again.
        objetosDestrozados.Add(destroyed);
        puntosObjetosDestrozados += destroyed.Score;
    }

    /// <summary>
    /// In each pair the left name is the field of the new MissionStats and the right one the static
    /// counter. The numbers are copied by value and the list is spread into a new one, so changes
    /// to the copy stay out of the run. A counter left out here would read as 0 in the objective
    /// rules.
    /// </summary>
    public static MissionStats CopyData() => new()
    {
        vidaRestante = vidaRestante,
        tiempojuego = tiempojuego,
        initialtiempojuego = initialtiempojuego,
        objetive_isCounterTimeActivo = objetive_isCounterTimeActivo,
        tiempoObjetivo = tiempoObjetivo,
        puntosEnemigosEliminados = puntosEnemigosEliminados,
        puntosObjetosDestrozados = puntosObjetosDestrozados,
        bossesDied = bossesDied,
        enemiesDied = enemiesDied,
        civilesDied = civilesDied,
        mechDied = mechDied,
        objetosDestrozados = [.. objetosDestrozados],
        headshots = headshots,
        num_dosmuertosUnaBala = num_dosmuertosUnaBala,
        num_tresmuertosUnaBala = num_tresmuertosUnaBala,
        num_maxmuertosUnaBala = num_maxmuertosUnaBala,
        num_jeepDestrozadosTotal = num_jeepDestrozadosTotal,
        num_jeepDestrozadosEnMovimiento = num_jeepDestrozadosEnMovimiento,
        num_torretas_destrozadas = num_torretas_destrozadas,
        disparos_Certeros = disparos_Certeros,
        disparos_Fallidos = disparos_Fallidos,
        num_disparos = num_disparos,
        num_granadas_enemigas_acertadas = num_granadas_enemigas_acertadas,
        num_muertos_por_cargador = num_muertos_por_cargador,
        num_clips_consumed = num_clips_consumed,
        num_muertos_duranteFrontAssault = num_muertos_duranteFrontAssault,
        num_maxmuertosExplosion = num_maxmuertosExplosion,
        num_totalmuertosExplosion = num_totalmuertosExplosion,
    };
}
