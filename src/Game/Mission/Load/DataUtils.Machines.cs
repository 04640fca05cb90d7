/*
 * Builds the heavier enemies of a mission from their records. A Create method copies a ready-made
 * object, gives up with null when there is none, lets the matching SetNotInSceneData overload copy
 * the plain values, and then turns the record's names into points of the level. Spiders get their
 * routes through FindRoute, the other kinds through a Lookup that reads either the level's cache
 * or the scene. Hard mode comes in while the values are copied, as a factor from Hard.
 */
namespace Halvex.Game;

// Spider robots, mechs, drones, mutants and custom enemies.
public static partial class DataUtils
{
    // Hard mode, for spiders, drones and mutants; mechs are hard enough.
    const float HardMachineDamage = 1.3f;
    /// <summary>
    /// Like its neighbours, this share is multiplied by MissionTempData.factorHard in hard mode and
    /// ignored otherwise. With a factorHard of 1, a hit probability of 0.4 becomes 0.46.
    /// </summary>
    const float HardMachineAim = 1.15f;
    const float HardMachineHealth = 1.25f;

    /// A spider's routes are looked up in the scene even when the level has a cache.
    public static SpiderController? CreateSpiderFromData(SpiderData data)
    {
        // The object's name joins id, wave and turn, so record 7 of wave 2, turn 1 becomes
        // "Spider7_2_1".
        var spider = Create<SpiderController>(
            "Spiders/" + data.prefab_name, $"Spider{data.Id}_{data.oleada_asignada}_{data.turno_en_oleada}");
        if (spider == null) return null;

        SetNotInSceneData(spider, data);
        // A spawn name that is not in the scene leaves SpawnPoint null, whereas a route that is
        // not found leaves the curve that the copy came with.
        spider.SpawnPoint = Scene.FindObject(data.Spawn)?.Transform;
        spider.Movement.InitialPath.Curve = FindRoute(data.InitalPath) ?? spider.Movement.InitialPath.Curve;
        spider.Movement.PatrolRoute.Curve = FindRoute(data.PatrolPath) ?? spider.Movement.PatrolRoute.Curve;
        spider.PausedOnIntro = data.PausedOnIntro;
        SetParts(spider, data);
        return spider;
    }

    /// <summary>
    /// Gives null for an empty name, a missing covers root, an unknown name or an object without a
    /// LinePath, so callers can fall back with a single ??.
    /// </summary>
    public static LinePath? FindRoute(string? name) =>
        string.IsNullOrEmpty(name) ? null : Scene.FindObject(LevelCache.CoversRoot)?.Transform.FindDeep(name)?.Get<LinePath>();

    /// A part is named by its path below the spider, or by its own name at any depth.
    public static void SetParts(SpiderController spider, SpiderData data)
    {
        foreach (var record in data.Parts)
        {
            // The path is tried first because it is exact; the search by name at any depth only
            // runs when that fails. A part that is not found, or has no SpiderDestructible, is
            // skipped and the rest still get their health.
            var holder = spider.Transform.Find(record.Name) ?? spider.Transform.FindDeep(record.Name);
            if (holder?.Get<SpiderDestructible>() is not { } part) continue;
            // The health goes in before Initialize, so that the part is set up with the record's
            // value in place. A health that could not be parsed arrives here as 0.
            part.initialDamage = record.Health;
            part.Initialize();
        }
    }

    /// <summary>
    /// The lists movedNames and moved run in parallel: the object at an index belongs to the name
    /// at the same index. They are consulted only when cache is null.
    /// </summary>
    public static MechController? CreateMechFromData(
        MechData data, List<string> movedNames, List<SceneObject> moved, LevelCache? cache)
    {
        var mech =
            Create<MechController>("mechs/" + data.prefab_name, $"Mech{data.Id}_{data.oleada_asignada}_{data.turno_en_oleada}");
        if (mech == null) return null;

        SetNotInSceneData(mech, data);
        var level = new Lookup(cache, movedNames, moved);
        // Names that lead to no point are dropped, so a path can be shorter than the record's
        // list, or empty.
        mech.InitialPath = level.Path(data.inital_Path);
        mech.SecondPath = level.Path(data.second_Path);
        mech.ThirdPath = level.Path(data.third_Path);
        return mech;
    }

    /// <summary>
    /// Null means that the prefab is missing or has no dronController, so callers must check before
    /// use.
    /// </summary>
    public static dronController? CreateDroneFromData(
        DroneData data, List<string> movedNames, List<SceneObject> moved, LevelCache? cache)
    {
        var drone =
            Create<dronController>("drones/" + data.prefab_name, $"Drone{data.Id}_{data.oleada_asignada}_{data.turno_en_oleada}");
        if (drone == null) return null;

        SetNotInSceneData(drone, data);
        var level = new Lookup(cache, movedNames, moved);
        (drone.InitialPath, drone.RandomDetectedPositions) = (level.Path(data.inital_Path), level.Path(data.RandomDetectedPaths));
        return drone;
    }

    public static MutantController? CreateMutantFromData(
        MutantData data, List<string> movedNames, List<SceneObject> moved, LevelCache? cache)
    {
        var mutant = Create<MutantController>(
            "Mutants/" + data.prefab_name, $"Mutant{data.Id}_{data.oleada_asignada}_{data.turno_en_oleada}");
        if (mutant == null) return null;

        // The values come first and touch neither InitialPath nor RandomDetectedPositions, which
        // are filled from the lookup below.
        SetNotInSceneData(mutant, data);
        var level = new Lookup(cache, movedNames, moved);
        (mutant.InitialPath, mutant.RandomDetectedPositions) =
            (level.Path(data.inital_Path), level.Path(data.RandomDetectedPaths));
        return mutant;
    }

    public static CustomEnemy? CreateCustomEnemyFromData(
        CustomEnemyData data, List<string> movedNames, List<SceneObject> moved, LevelCache? cache)
    {
        var enemy = Create<CustomEnemy>("Enemies/" + data.Prefab, $"CustomEnemy{data.Id}_{data.Wave}_{data.Turn}");
        if (enemy == null) return null;

        SetNotInSceneData(enemy, data);
        // A custom enemy has a single route, so the Lookup is made for this one call.
        enemy.InitialPath = new Lookup(cache, movedNames, moved).Path(data.InitialPath);
        return enemy;
    }

    /// <summary>
    /// Copies what needs no search in the level. Spawn point, routes and parts are left to
    /// CreateSpiderFromData, so a caller that uses this overload alone has to set them itself.
    /// </summary>
    public static void SetNotInSceneData(SpiderController spider, SpiderData data)
    {
        SetTurn(spider, data.oleada_asignada, data.turno_en_oleada, data.grupoCobertura);
        (spider.isBoss, spider.IsActivo, spider.hasTargetMark) = (data.IsBoss, data.IsInitialActivo, data.HasTargetMark);
        SetRadii(spider, data.Radio_Alerta_Front, data.Radio_Alerta_Back, data.Radio_Alerta_otherEnemies);
        // The cast does not check its range, so the record must hold a value that SpiderFSMState
        // defines.
        spider.Movement.initialState = (SpiderMovementController.SpiderFSMState)data.InitialState;
        spider.Movement.Targetspeed = data.Speed;
        spider.Movement.IdleTime = data.IdleTime;
        spider.Movement.PatrolLoops = data.Loops;
        spider.Aim.RailGunAnimTime = data.RailgunTime;
        // In hard mode the railgun takes the raise in damage while damageToApply below is copied
        // as it stands. SetStrength scales all three of its values, so it cannot replace these
        // lines.
        spider.RailgunDamage = data.RailgunDamage * Hard(HardMachineDamage);
        spider.damageToApply = data.Potencia_damageToPlayer;
        spider.probabilidad_damageToPlayer = data.Probabilidad_damageToPlayer * Hard(HardMachineAim);
        // With a factorHard of 1, a record of 400 gives 500 in hard mode and 400 otherwise.
        spider.damage_global = data.Damage_Objetive * Hard(HardMachineHealth);
    }

    public static void SetNotInSceneData(MechController mech, MechData data)
    {
        SetTurn(mech, data.oleada_asignada, data.turno_en_oleada, data.grupoCobertura);
        (mech.isBoss, mech.hasTargetMark, mech.IsInitialActivo) = (data.isBoss, data.hasTargetMark, data.IsInitialActivo);
        SetRadii(mech, data.Radio_Alerta_Front, data.Radio_Alerta_Back, data.Radio_Alerta_otherEnemies);
        mech.isloopingway = data.IsLoopingWay;
        mech.retardoStart = data.retardoStart;
        mech.multiplier_Shake = data.multiplier_Shake;
        // These three are the values that SetStrength scales for drones and mutants. Here they are
        // copied directly, so changing the HardMachine constants has no effect on mechs.
        mech.damageToApply = data.Potencia_damageToPlayer;
        mech.probabilidad_damageToPlayer = data.Probabilidad_damageToPlayer;
        mech.damage_global = data.Damage_Objetive;
        (mech.damage_canonLeft, mech.isInitialLeftDamaged) = (data.damage_canonLeft, data.isInitialLeftDamaged);
        (mech.damage_canonRight, mech.isInitialRightDamaged) = (data.damage_canonRight, data.isInitialRightDamaged);
        (mech.damage_canonCentral, mech.isInitialCentralDamaged) = (data.damage_canonCentral, data.isInitialCentralDamaged);
        (mech.damage_cabina, mech.isInitialCabinaDamaged) = (data.damage_cabina, data.isInitialCabinaDamaged);
        (mech.damage_sensor, mech.isInitialSensorDamaged) = (data.damage_sensor, data.isInitialSensorDamaged);
    }

    public static void SetNotInSceneData(dronController drone, DroneData data)
    {
        SetTurn(drone, data.oleada_asignada, data.turno_en_oleada, data.grupoCobertura);
        (drone.isBoss, drone.hasTargetMark, drone.IsInitialActivo) = (data.isBoss, data.hasTargetMark, data.IsInitialActivo);
        (drone.isloopingway, drone.isloopingwayfirstPath) = (data.IsLoopingWay, data.isloopingwayfirstPath);
        SetRadii(drone, data.Radio_Alerta_Front, data.Radio_Alerta_Back, data.Radio_Alerta_otherEnemies);
        // Damage, aim and health must be passed in this order: all three are floats, so the
        // compiler would not notice a swap.
        SetStrength(drone, data.Potencia_damageToPlayer, data.Probabilidad_damageToPlayer, data.Damage_Objetive);
        drone.retardoStart = data.retardoStart;
        drone.ForceLookWaypoints = data.ForceLookWaypoints;
        drone.offsetPos = data.offsetpos;
        drone.Speed = data.Speed;
    }

    /// <summary>
    /// The alert radii are not set here, so a mutant keeps those of its prefab.
    /// </summary>
    public static void SetNotInSceneData(MutantController mutant, MutantData data)
    {
        SetTurn(mutant, data.oleada_asignada, data.turno_en_oleada, data.grupoCobertura);
        (mutant.isloopingway, mutant.isloopingwayfirstPath) = (data.IsLoopingWay, data.isloopingwayfirstPath);
        SetStrength(mutant, data.Potencia_damageToPlayer, data.Probabilidad_damageToPlayer, data.Damage_Objetive);
        mutant.isBoss = data.isBoss;
        mutant.retardoStart = data.retardoStart;
        mutant.ForceHideOnTime = data.ForceHideOnTime;
    }

    public static void SetNotInSceneData(CustomEnemy enemy, CustomEnemyData data)
    {
        (enemy.Wave, enemy.Turn, enemy.isBoss) = (data.Wave, data.Turn, data.isBoss);
        (enemy.showOnStart, enemy.ActivateOnlyOnSceneDetected) = (data.showOnStart, data.ActivateOnlyOnSceneDetected);
        (enemy.hasTargetMark, enemy.AllowTargetMark) = (data.hasTargetMark, data.AllowTargetMark);
        (enemy.Delay, enemy.AlarmTime) = (data.Delay, data.AlarmTime);
        (enemy.speed_interpoints, enemy.speed_onalarm) = (data.speed_interpoints, data.speed_onalarm);
        // Custom enemies take the soldiers' constants, not the machines'. Both ends of the pause
        // are multiplied by the same factor, so a range of 2 to 4 becomes 1.2 to 2.4 with a
        // factorHard of 1.
        enemy.frequencyShootMin = data.frequencyShootMin * Hard(HardPause);
        enemy.frequencyShootMax = data.frequencyShootMax * Hard(HardPause);
        enemy.frequencyShootDurationMin = data.ShootingDurationMin * Hard(HardBurst);
        enemy.frequencyShootDurationMax = data.ShootingDurationMax * Hard(HardBurst);
        enemy.Damage = data.Damage * Hard(HardDamage);
        enemy.DamageProbability = data.DamageProbability * Hard(HardAim);
        // Both fields get the scaled value, so the enemy starts at full health: 100 in the record
        // becomes 150 of 150 with a factorHard of 1.
        enemy.InitialHealth = enemy.CurrentHealth = data.InitialHealth * Hard(HardHealth);
    }

    /// <summary>
    /// Shared by spiders, mechs, drones and mutants, which are all HeavyEnemy. CustomEnemy keeps
    /// its wave and turn in fields of its own.
    /// </summary>
    static void SetTurn(HeavyEnemy enemy, int wave, int turn, int coverGroup) =>
        (enemy.OleadaAsignada, enemy.TurnoEnOleada, enemy.GrupoCobertura) = (wave, turn, coverGroup);

    static void SetRadii(HeavyEnemy enemy, float front, float back, float warning) =>
        (enemy.radioFrontAlerta, enemy.radioBackAlerta, enemy.radioAlertaOtherEnemies) = (front, back, warning);

    /// <summary>
    /// Takes the record's unscaled values and must run once per record value, not on the enemy's
    /// own fields, or the factors would pile up. With a factorHard of 1, damage 10, aim 0.4 and
    /// health 100 become 13, 0.46 and 125.
    /// </summary>
    static void SetStrength(HeavyEnemy enemy, float damage, float aim, float health)
    {
        enemy.damageToApply = damage * Hard(HardMachineDamage);
        enemy.probabilidad_damageToPlayer = aim * Hard(HardMachineAim);
        enemy.damage_global = health * Hard(HardMachineHealth);
    }
}
