/*
 * Makes soldiers from their records and copies the values of soldiers and civilians onto existing
 * objects. A soldier starts as a copy of a figure, gets its values, then its route and covers by
 * name, and is finally put on a jeep if the record names a jeep path. The tournament methods vary
 * these steps: the boss may take the opponent's figure, and copies of a soldier may take a given
 * route. The lists jeepPaths and jeeps belong to the caller and must be handed on from one soldier
 * to the next, since riders find a shared jeep through them.
 */
namespace Halvex.Game;

// Soldiers, with their shields and jeeps, and civilians.
public static partial class DataUtils
{
    // Hard mode, for soldiers and custom enemies.
    const float HardPause = 0.6f;
    /// <summary>
    /// Multiplies the length of a burst, while HardPause multiplies the wait between shots. With a
    /// factorHard of 1, a burst of 2 becomes 3.
    /// </summary>
    const float HardBurst = 1.5f;
    const float HardDamage = 1.25f;
    const float HardAim = 1.35f;
    /// <summary>
    /// Applies to a soldier's damage_objetive and a custom enemy's health; civilians are not
    /// scaled.
    /// </summary>
    const float HardHealth = 1.5f;

    /// <summary>
    /// Stands in when an ordinary soldier's record names no jeep prefab.
    /// </summary>
    const string PlainJeep = "JeepPrefab";
    const float JeepToughnessPerHealth = 0.05f;

    public static EnemyController? CreateEnemyFromData(
        EnemyData data, List<string> jeepPaths, List<JeepControllerAni> jeeps,
        List<string> movedNames, List<SceneObject> moved, LevelCache? cache)
    {
        var level = new Lookup(cache, movedNames, moved);
        // When the figure is missing this is null; Board and the ?. below then do nothing, and the
        // caller gets null.
        var soldier = CreateSoldier(FigureOf(data), data, level);
        Board(soldier, data, jeepPaths, jeeps, CreateJeep);
        // Only a figure that already has a BossEnemyTournament takes the cover changes, and a
        // record without any leaves that component's list alone.
        if (data.tourpath_list.Count > 0) soldier?.Get<BossEnemyTournament>()?.tourpath_list = CoverChanges(data, level);
        return soldier;
    }

    /// The boss of a tournament match looks like the opponent's character, and changes cover whatever his figure.
    public static EnemyController? CreateTournamentBossFromData(
        EnemyData data, DataCharacter? opponent, List<string> jeepPaths, List<JeepControllerAni> jeeps,
        List<string> movedNames, List<SceneObject> moved, LevelCache? cache)
    {
        var level = new Lookup(cache, movedNames, moved);
        // The fallback to the record's own figure covers every gap in the chain: no opponent, no
        // prefab, one without a value, or one without an EnemyController.
        var boss = CreateSoldier(opponent?.enemy_prefab_delayed?.Value?.Get<EnemyController>() ?? FigureOf(data), data, level);
        // Leaving here also means that no jeep is made for a boss that does not exist.
        if (boss == null) return null;
        (boss.Get<BossEnemyTournament>() ?? boss.Object.Add<BossEnemyTournament>()).tourpath_list = CoverChanges(data, level);
        // CreateBossJeep is used only if the path has no jeep yet; otherwise the boss boards the
        // one already listed.
        Board(boss, data, jeepPaths, jeeps, CreateBossJeep);
        return boss;
    }

    /// One of a tournament's many copies of a soldier. It takes the given route, unless the cache has one that its record names.
    public static EnemyController? CreateEnemyFromDataBase(
        EnemyData data, List<string> jeepPaths, List<JeepControllerAni> jeeps,
        List<string> movedNames, List<SceneObject> moved, LevelCache? cache, PathBase? route)
    {
        var soldier = CreateEnemyFromData(data, jeepPaths, jeeps, movedNames, moved, cache);
        soldier?.rewardsbase = data.rewardsbase;
        // With a cache, the test is whether the record names any points, not whether the cache
        // knew them. The spread makes a new list, so copies that share a route do not share the
        // list itself.
        if (route != null && (cache == null || data.inital_Path.Count == 0)) soldier?.InitialPath = [.. route.nodePaths];
        // Drops the covers that CreateEnemyFromData has just looked up in the scene, so it has to
        // come after that call.
        if (cache == null) soldier?.coversPreferentes = [];
        return soldier;
    }

    /// <summary>
    /// Leaves out route, covers and jeep, which need the level or the other riders.
    /// </summary>
    public static void SetNotInSceneData(EnemyController soldier, EnemyData data)
    {
        SetEntry(soldier, data);
        SetRoute(soldier, data);
        SetSenses(soldier, data);
        SetArms(soldier, data);
        // The children are searched, switched-off ones included, only when the Shield reference is
        // null. If neither gives a shield, the record's shield values are passed over.
        if (data.HasShield && (soldier.Shield ?? soldier.GetInChildren<DestructibleShield>(includeOff: true)) is { } shield)
        {
            SetShield(shield, data.ShieldParameters);
        }
        // A record that is not a zombie does not clear the flag, so a prefab that is one by itself
        // stays one.
        if (data.isZombie) SetZombie(soldier, data);
    }

    /// <summary>
    /// Copies every value as it is; hard mode changes nothing about civilians.
    /// </summary>
    public static void SetNotInSceneData(civilianController civilian, CivilData data)
    {
        civilian.OleadaAsignada = data.oleada_asignada;
        civilian.TurnoEnOleada = data.turno_en_oleada;
        civilian.speed_interpoints = data.speed_interpoints;
        civilian.isInitialRun = data.isInitialRun;
        civilian.DelayStart = data.DelayStart;
        civilian.StartOnIntro = data.StartOnIntro;
        civilian.puedeHuir = data.puedeHuir;
        civilian.isalertZombie = data.isalertZombie;
        civilian.IsLoopingWay = data.IsLoopingWay;
        civilian.isCanvasVisible = data.isCanvasVisible;
        civilian.damage_objetive = data.damageobjetive;
        civilian.PlayerNoDamage = data.PlayerNoDamage;
        civilian.IsEnemy = data.IsEnemy;
    }

    /// <summary>
    /// Returns the loaded resource itself. It must be copied before anything is written to it,
    /// which CreateSoldier does.
    /// </summary>
    static EnemyController? FigureOf(EnemyData data) =>
        Resources.Load<EnemyController>("KorvanePrefabs/enemies/" + data.prefab_name);

    static EnemyController? CreateSoldier(EnemyController? figure, EnemyData data, Lookup level)
    {
        if (figure == null) return null;
        var soldier = figure.Copy();
        soldier.Name = $"enemy{data.Id}_{data.oleada_asignada}_{data.turno_en_oleada}";
        SetNotInSceneData(soldier, data);
        // Points and covers that are not found are left out, and the order of the others is kept.
        soldier.InitialPath = level.Path(data.inital_Path);
        soldier.coversPreferentes = level.Covers(data.Covers_Preferentes);
        return soldier;
    }

    static void SetEntry(EnemyController soldier, EnemyData data)
    {
        soldier.OleadaAsignada = data.oleada_asignada;
        soldier.OleadaNacimiento = data.oleada_nacimiento;
        soldier.TurnoEnOleada = data.turno_en_oleada;
        soldier.isBoss = data.isBoss;
        soldier.ActivateOnlyOnSceneDetected = data.ActivateOnlyOnSceneDetected;
        soldier.showOnStart = data.showOnStart;
        soldier.retardoStart = data.retardoStart;
        soldier.ForceHideOnTime = data.ForceHideOnTime;
        soldier.hasTargetMark = data.hasTargetMark;
        soldier.AllowTargetMark = data.AllowTargetMark;
        soldier.ShowContour = data.ShowContourHint;
        // With a factorHard of 1, 100 in the record becomes 150 in hard mode.
        soldier.damage_objetive = data.Damage_Objetive * Hard(HardHealth);
    }

    static void SetRoute(EnemyController soldier, EnemyData data)
    {
        soldier.GrupoCobertura = data.grupoCobertura;
        soldier.isFlying = data.isFlying;
        soldier.isinitialclimbing = data.isinitialclimbing;
        soldier.isinitialwalking = data.IsInitialWalking;
        soldier.isloopingway = data.IsLoopingWay;
        soldier.isloopingwayfirstPath = data.IsLoopingWayFirstPath;
        soldier.MovingToCoverOnShoot = data.IsMovingToCoverOnShoot;
        soldier.ChangeCoverOnDestroyed = data.IsChangeCoverOnDestroy;
        soldier.parentnullondie = data.parentnullondie;
        soldier.CalculateZPath = data.CalculateZPath;
        soldier.nodeRadius = data.nodeRadius;
        soldier.speed_interpoints = data.speed_interpoints;
        soldier.speed_onalarm = data.SpeedOnAlarm;
        soldier.SpeedBetweenCovers = data.SpeedBetweenCovers;
        // A negative mask means that the record sets none, and the prefab's stays. Zero is a real
        // value and is applied.
        if (data.unwalkable_layer_mask >= 0) soldier.unwalkableMask = data.unwalkable_layer_mask;

        var offset = new Vector3(data.z_offset_path_x, data.z_offset_path_y, data.z_offset_path_z);
        // A zero offset leaves the prefab's in place. One component other than zero is enough to
        // replace the whole vector: (0, 0, 2) also sets x and y to 0.
        if (offset != Vector3.Zero) soldier.z_offset_path = offset;
    }

    /// <summary>
    /// Radii and alarm time are the same in both modes.
    /// </summary>
    static void SetSenses(EnemyController soldier, EnemyData data)
    {
        soldier.radioFrontAlerta = data.Radio_Alerta_Front;
        soldier.radioBackAlerta = data.Radio_Alerta_Back;
        soldier.radioPeligro = data.Radio_Peligro;
        soldier.radioAlertaOtherEnemies = data.Radio_Alerta_otherEnemies;
        soldier.tiempoToAlarm = data.tiempoToAlarm;
    }

    static void SetArms(EnemyController soldier, EnemyData data)
    {
        soldier.weapon_prefab = data.prefab_weapon;
        soldier.IsSniper = data.IsSniper;
        soldier.IsBazooka = data.IsBazooka;
        soldier.IsShotgun = data.IsShotgun;
        soldier.IsSlowMissil = data.isSlowMissil;
        soldier.HasShield = data.HasShield;
        soldier.canShootOnWalking = data.canShootOnWalking;
        soldier.ErrorDistanceThreshold = data.distance_threshold;
        soldier.DistanceMaxRaycastShoot = data.DistanceMaxRaycastShoot;
        soldier.SniperShootFrequency = data.sniper_shoot_frequency;
        soldier.SniperPrecissionError = data.sniper_precission_error;
        soldier.laser_line_delay = data.shooting_delay;

        // Both ends of a range take the same factor, so the minimum stays below the maximum: with
        // a factorHard of 1, pauses of 1.5 to 2.5 become 0.9 to 1.5.
        soldier.frecuencyShootMin = data.frecuencyShootMin * Hard(HardPause);
        soldier.frecuencyShootMax = data.frecuencyShootMax * Hard(HardPause);
        soldier.frecuencyShootDurationMin = data.frecuencyShootDurationMin * Hard(HardBurst);
        soldier.frecuencyShootDurationMax = data.frecuencyShootDurationMax * Hard(HardBurst);
        soldier.potencia_damageToPlayer = data.Potencia_damageToPlayer * Hard(HardDamage);
        soldier.probabilidad_damageToPlayer = data.Probabilidad_damageToPlayer * Hard(HardAim);
    }

    /// <summary>
    /// Called only for records marked as zombies; for other soldiers these fields keep the prefab's
    /// values.
    /// </summary>
    static void SetZombie(EnemyController soldier, EnemyData data)
    {
        soldier.isZombie = true;
        soldier.z_id_idle = data.z_id_idle;
        soldier.z_id_idle_time = data.z_id_idle_time;
        soldier.z_id_locomotion = data.z_id_locomotion;
        soldier.z_id_attack = data.z_id_attack;
        soldier.z_hasweapon = data.z_hasweapon;
        soldier.isZombieActionDecisionFloat = data.z_Actiondecisionpoint;
    }

    static void SetShield(DestructibleShield shield, ShieldParams data)
    {
        // A record that says nothing about it leaves the shield as strong as its ready-made object has it.
        if (data.IsEmpty) return;
        shield.IsPiece = false;
        shield.DestroyChildren = data.DestroyChildren;
        // Has to run before the loop below, which reads Children without a null check.
        shield.FindChildren();
        Set(shield, data);
        // Zip stops at the shorter side: with four pieces and three records, the fourth piece
        // keeps its own strength. Damage, thickness and restore time come from the piece's record,
        // but the two explosion and destruction flags come from the whole shield's, which Set
        // captures as data.
        foreach (var (piece, strength) in shield.Children!.Zip(data.Children)) Set(piece, strength);

        void Set(DestructibleShield part, ShieldParams strength)
        {
            (part.Damage, part.Thickness, part.AutoRestoreTime) = (strength.Damage, strength.Thickness, strength.RestoreTime);
            (part.AbsorbExplosionDamage, part.CanBeDestroyed) = (data.AbsorbExplosionDamage, data.CanBeDestroyed);
        }
    }

    /// <summary>
    /// A change whose points are all missing is dropped, so the resulting list never holds an empty
    /// path, and its indexes may differ from those in the record.
    /// </summary>
    static List<BossEnemyTournament.tourpathtr> CoverChanges(EnemyData data, Lookup level) =>
    [
        .. data.tourpath_list
            .Select(tour => new BossEnemyTournament.tourpathtr
            {
                pathtr = level.Path(tour.path),
                TeleportToFirstPoint = tour.TeleportToFirstPoint,
                ForceToReachTheCover = tour.ForceCover,
            })
            .Where(change => change.pathtr.Count > 0),
    ];

    /// The two lists grow together or not at all, so that later riders never get the wrong jeep.
    static void Board(
        EnemyController? soldier, EnemyData data, List<string> jeepPaths, List<JeepControllerAni> jeeps,
        Func<EnemyData, JeepControllerAni?> createJeep)
    {
        // An empty path means that the soldier has no jeep.
        if (soldier == null || data.JeepPath == "") return;
        soldier.JeepAction = data.JeepActor;
        // An unknown path gives index -1, for which ElementAtOrDefault returns null instead of
        // throwing. With the paths "a" and "b" listed, a rider of "b" gets index 1 and so the
        // second jeep.
        soldier.myjeep = jeeps.ElementAtOrDefault(jeepPaths.IndexOf(data.JeepPath));
        // Ends here if a jeep was found, or if a new one could not be made; in the second case the
        // path stays unlisted and the next rider tries again.
        if (soldier.myjeep != null || createJeep(data) is not { } jeep) return;
        // The jeep was set up from this first rider's record. Later riders on the same path share
        // it, and their own jeep settings are not read, apart from JeepAction.
        soldier.myjeep = jeep;
        jeepPaths.Add(data.JeepPath);
        jeeps.Add(jeep);
    }

    static JeepControllerAni? CreateJeep(EnemyData data)
    {
        var jeep = Create<JeepControllerAni>(data.JeepPrefab == "" ? PlainJeep : data.JeepPrefab, "vehicle_" + data.Id);
        if (jeep == null) return null;
        // These five settings exist only for ordinary jeeps; what both kinds need is in SetDrive.
        jeep.isSincronizedToPlayerPos_instanciadesdeatras = data.JeepisSincronizedToPlayerPos_instanciadesdeatras;
        jeep.boosterTime = data.JeepSincronizedToPlayerPosBoosterTime;
        jeep.JeepDestroyOnDieOnlyPassengers = data.JeepDestroyOnDieOnlyPassengers;
        jeep.JeepStopOnDieDriver = data.JeepStopOnDieDriver;
        jeep.JeepPrevioConvoy = data.JeepPrevioConvoy;
        SetDrive(jeep, data);
        return jeep;
    }

    /// A tournament's boss always gets the plain jeep, which drives alone and knows no convoy.
    static JeepControllerAni? CreateBossJeep(EnemyData data)
    {
        // Loaded without Create, so the copy is not renamed after the record.
        var jeep = Resources.Load<JeepControllerAni>("KorvanePrefabs/" + PlainJeep)?.Copy();
        if (jeep != null) SetDrive(jeep, data);
        return jeep;
    }

    static void SetDrive(JeepControllerAni jeep, EnemyData data)
    {
        jeep.jeepPath = data.JeepPath;
        jeep.TimeCarPath = data.JeepTime;
        jeep.TimeCarLag = data.JeepTimeLag;
        jeep.TimeOffsetStart = data.JeepTimeOffsetStart;
        jeep.isWayLoop = data.JeepisWayLoop;
        jeep.isSincronizedToPlayer = data.JeepissincronizedToPlayerPath;
        jeep.isSincronizedToPlayerPos = data.JeepissincronizedToPlayerPos;
        jeep.isSincronizedToPlayerPos_offset = data.JeepissincronizedToPlayerPos_offset;
        jeep.JeepExplodeOnDieEnemies = data.JeepExplodeOnDieEnemies;
        jeep.hasTargetMark = data.JeephasTargetMark;
        // The toughness follows the rider's health as recorded, before hard mode: 200 gives 10.
        jeep.UpdateInitialDamage(data.Damage_Objetive * JeepToughnessPerHealth);
    }
}
