using static Halvex.Game.TournamentMissionTempData;

namespace Halvex.Game;

// The soldiers of a cup match: the rival as its boss, and copies of the others, spread over the routes drawn for this match.
public partial class SceneController
{
    const int BossHealthPerLevel = 2;
    const float SlowestFire = 0.05f;
    const float OverdueCopyGap = 0.7f;

    /// Found in the scene unless it lists them.
    public List<ModBase> modsBase = [];

    /// The routes that every match has.
    public List<PathBase> pathsBases = [];
    public float routeGroupChance = 0.5f;

    float copiesMadeAt;

    /// Before anything is built: every match has a record, and is fought with its tournament's weapon.
    void PrepareMatch()
    {
        if (!isactive || opponentData == null) CreateTestData(Mission);
        ClearScore();
        if (mode_player != DataTournament.list_modes.sniper) return;
        Mission.mode_player = MissionConfigData.list_modes_player.sniper;
        Mission.skin_player = MissionConfigData.list_skin_player.ChineseGirl;
    }

    /// A wave takes each route once, so the fewer routes were drawn, the more waves there are.
    void CreateTournamentSoldiers()
    {
        var (names, moved) = (objetos_emparentados_string, objetos_emparentados_obj);
        int rivalLevel = opponentData!.LevelCombat;
        List<PathBase> routes = GetPathsNodes(), free = [.. routes];
        int wave = 0;
        copiesMadeAt = Time.Now;

        foreach (var record in MLoadMission.enemiesData.Where(record => record.leastOpponent <= OpponentType))
        {
            if (record.isBoss)
            {
                var figure = opponentData.selected_character;
                var boss = DataUtils.CreateTournamentBossFromData(record, figure, jeep_paths, jeeps, names, moved, Cache);
                boss?.damage_objetive = BossHealthPerLevel * rivalLevel;
                // Half of the seconds that an easier rival grants go by until he comes.
                if (!IsDuel) boss?.retardoStart += MatchClock.Grace(OpponentType) / 2;
                RegisterRival(boss);
                continue;
            }
            for (int copy = 1; copy <= record.quantitybase; copy++)
            {
                if (free.Count == 0 && routes.Count > 0) (free, wave) = ([.. routes], wave + 1);
                var route = free.Count > 0 ? Random.Pick(free) : null;
                free.Remove(route!);
                (record.retardoStart, record.oleada_asignada, record.oleada_nacimiento) =
                    (copy * record.timewaitbase, wave, wave);
                RegisterRival(DataUtils.CreateEnemyFromDataBase(record, jeep_paths, jeeps, names, moved, Cache, route));
            }
        }
    }

    /// Switches each route group on or off by chance, but never all of them off.
    List<PathBase> GetPathsNodes()
    {
        if (modsBase.Count == 0) modsBase = Scene.FindAll<ModBase>(includeOff: true);
        var groups = modsBase.FindAll(group => group.entrance == "" || group.entrance == Mission.SpawnPlayer);
        var drawn = groups.FindAll(_ => Random.Value < routeGroupChance);
        if (drawn.Count == 0 && groups.Count > 0 && pathsBases.Count == 0) drawn.Add(Random.Pick(groups));

        foreach (var group in modsBase) group.Object.IsOn = drawn.Contains(group);
        return [.. pathsBases.Concat(drawn.SelectMany(group => group.Routes)).Where(route => route != null)];
    }

    void RegisterRival(EnemyController? soldier)
    {
        if (soldier == null) return;
        if (DifficultyParams != null) applyTournamentModifications(soldier, DifficultyParams);
        RegisterSoldier(soldier);
    }

    /// Each soldier is as strong as a level drawn for him from a band round the player's own.
    void applyTournamentModifications(EnemyController soldier, TournamentOpponentDifficultyLevel curves)
    {
        int band = curves.EasyLevelCombat + curves.HardLevelCombat;
        float strength = band > 0 ? (float)Random.Range(0, band) / band : 0;
        float damage = curves.FactorDamageRelative.Evaluate(strength);
        float frequency = Math.Max(curves.FactorFrequencyRelative.Evaluate(strength), SlowestFire);

        if (Mission.mode_player == MissionConfigData.list_modes_player.sniper)
        {
            soldier.probabilidad_damageToPlayer *= curves.FactorPrecissionRelative.Evaluate(strength);
            soldier.SniperPrecissionError *= curves.FactorErrorRelative.Evaluate(strength);
            soldier.frecuencyShootDurationMin *= frequency;
            soldier.frecuencyShootDurationMax *= frequency;
            soldier.SniperShootFrequency *= frequency;
        }
        else
        {
            (damage, frequency) = (Math.Min(damage, 1), Math.Min(frequency, 1));
            soldier.probabilidad_damageToPlayer *= damage;
            soldier.frecuencyShootMin /= frequency;
            soldier.frecuencyShootMax /= frequency;
        }
        soldier.potencia_damageToPlayer *= damage;
        soldier.damage *= damage;
        soldier.damage_objetive *= damage;
    }

    /// A copy's delay counts from the start of the match. Waiting all of it again in a later wave would leave the field empty
    /// while the clock runs out.
    void HurryCopiesOfThisWave()
    {
        var copies = map_enemies.Where(soldier => !soldier.isBoss && soldier.OleadaAsignada == id_oleada_actual);
        foreach (var (place, copy) in copies.Index())
            copy.retardoStart = Math.Max(copy.retardoStart - (Time.Now - copiesMadeAt), place * OverdueCopyGap);
    }
}
