/*
 * Holds everything the mission file says of one soldier, from his wave and route to his weapon,
 * his jeep and his zombie traits. The constructor passes one node through six readers, each
 * filling its own group of fields. ReadEntry has to come before ReadRoute, which asks isBoss
 * whether to read the boss's tours. Many optional reads pass the field's own initial value as the
 * default, so the initialisers double as the file format's defaults.
 */
namespace Halvex.Game;

/// A soldier as the mission file describes it.
public class EnemyData
{
    /// One change of place of a boss, made when it has taken `Damage`.
    public class tourpath
    {
        public List<string> path = [];
        public bool TeleportToFirstPoint;
        public bool ForceCover = true;
        /// <summary>
        /// Each tour has its own amount, read from the tour's node and not from the soldier's.
        /// </summary>
        public float Damage;

        /// <summary>
        /// The default for force_cover is written out here because an object initialiser cannot
        /// read the new object's own field; keep it equal to the field's initial value.
        /// </summary>
        public static tourpath Read(MissionElement node) => new()
        {
            path = node.Names("path"),
            TeleportToFirstPoint = node.Strict<bool>("teleport_first"),
            ForceCover = node.Strict("force_cover", true),
            Damage = node.Strict<float>("damage"),
        };
    }

    /// <summary>
    /// What unwalkable_layer_mask holds when the mission names no unwalkable layers.
    /// </summary>
    public const int NoMask = -1;

    public int Id;
    public string prefab_name;
    public int oleada_asignada;
    public int oleada_nacimiento;
    public int turno_en_oleada;
    public bool isBoss;
    public bool hasTargetMark;
    /// <summary>
    /// Starts true, so its read has to pass a default; the same goes for CalculateZPath and
    /// JeepExplodeOnDieEnemies.
    /// </summary>
    public bool AllowTargetMark = true;
    public bool ShowContourHint;
    public bool ActivateOnlyOnSceneDetected;
    public bool showOnStart;
    public float ForceHideOnTime;
    public float retardoStart;
    public int quantitybase;
    public float timewaitbase;

    /// In a cup match he comes only with an opponent this strong: 0 easy, 1 average, 2 hard.
    public int leastOpponent;
    public int rewardsbase;

    public int grupoCobertura;
    public bool isinitialclimbing;
    public bool IsInitialWalking;
    public bool IsLoopingWay;
    public int IsLoopingWayFirstPath;
    public bool IsMovingToCoverOnShoot;
    public bool IsChangeCoverOnDestroy;
    public bool isFlying;
    public bool CalculateZPath = true;
    public float nodeRadius = 0.5f;
    public List<string> inital_Path = [];
    public float speed_interpoints;
    /// <summary>
    /// Has no default of its own: a read entry falls back on speed_interpoints, while the empty
    /// constructor leaves 0.
    /// </summary>
    public float SpeedOnAlarm;
    public List<string> Covers_Preferentes = [];
    public float SpeedBetweenCovers = 2.2f;
    public List<tourpath> tourpath_list = [];
    public int unwalkable_layer_mask = NoMask;
    public float z_offset_path_x;
    public float z_offset_path_y;
    public float z_offset_path_z;

    public float Radio_Alerta_Front = 10;
    public float Radio_Alerta_Back = 3;
    public float Radio_Peligro;
    public float Radio_Alerta_otherEnemies = 20;
    public float tiempoToAlarm;

    public string prefab_weapon = "AK47_game";
    public bool HasShield;
    /// <summary>
    /// Starts as an empty shield and not as null, so it can be examined even for a soldier without
    /// one.
    /// </summary>
    public ShieldParams ShieldParameters = new();
    public bool IsSniper;
    public bool IsBazooka;
    public bool IsShotgun;
    public bool isSlowMissil;
    public bool canShootOnWalking;
    public float Potencia_damageToPlayer = 20;
    public float Probabilidad_damageToPlayer = 0.4f;
    public float Damage_Objetive = 40;
    public float distance_threshold = 10;
    public float DistanceMaxRaycastShoot = 200;
    public float frecuencyShootMin = 0.75f;
    public float frecuencyShootMax = 3;
    public float frecuencyShootDurationMin = 1;
    public float frecuencyShootDurationMax = 3;
    public float sniper_shoot_frequency = 2;
    public float sniper_precission_error = 2;
    public float shooting_delay = 4;

    public string JeepPrefab = "JeepPrefab";
    /// <summary>
    /// The jeep's path, actor and convoy names start as empty strings, not null, and the same empty
    /// strings are passed as defaults when the entry is read.
    /// </summary>
    public string JeepPath = "";
    public string JeepActor = "";
    public float JeepTime;
    public float JeepTimeLag;
    public float JeepTimeOffsetStart;
    public bool JeepisWayLoop;
    public bool JeepissincronizedToPlayerPath;
    public bool JeepExplodeOnDieEnemies = true;
    public bool JeepStopOnDieDriver;
    public string JeepPrevioConvoy = "";
    public bool JeepDestroyOnDieOnlyPassengers;
    public bool JeepissincronizedToPlayerPos;
    public float JeepissincronizedToPlayerPos_offset;
    public bool JeepisSincronizedToPlayerPos_instanciadesdeatras;
    public float JeepSincronizedToPlayerPosBoosterTime = 4.5f;
    public bool JeephasTargetMark;
    public bool parentnullondie;

    public bool isZombie;
    public int z_id_idle;
    public float z_id_idle_time;
    public float z_id_locomotion;
    public float z_id_attack;
    public float z_Actiondecisionpoint = 0.5f;
    public bool z_hasweapon;

    /// <summary>
    /// Leaves the initial values for a caller to fill in; prefab_name is then null and the wave of
    /// birth is 0, not a copy of the assigned wave.
    /// </summary>
    public EnemyData() { }

    public EnemyData(MissionElement node)
    {
        // First, because later readers rely on what it sets.
        ReadEntry(node);
        ReadRoute(node);
        ReadSenses(node);
        ReadArms(node);
        ReadRide(node);
        ReadZombie(node);
    }

    /// <summary>
    /// Reads who the soldier is and when he comes. The id is an attribute of the node, while the
    /// other values are looked up by element name.
    /// </summary>
    void ReadEntry(MissionElement node)
    {
        Id = node.RequiredAttribute<int>("id");
        prefab_name = node.Required<string>("prefab");
        oleada_asignada = node.Required<int>("oleada");
        // Falls back on the assigned wave, which must therefore be read first: an entry with
        // oleada 3 and no oleada_nacimiento is born in wave 3.
        oleada_nacimiento = node.Plain("oleada_nacimiento", oleada_asignada);
        turno_en_oleada = node.Required<int>("turno");
        isBoss = node.Plain<bool>("isBoss");
        hasTargetMark = node.Plain<bool>("hasTargetMark");
        AllowTargetMark = node.Strict("allow_target_mark", AllowTargetMark);
        ShowContourHint = node.Strict<bool>("contour_hint");
        ActivateOnlyOnSceneDetected = node.Plain<bool>("ActivateOnlyOnSceneDetected");
        showOnStart = node.Plain<bool>("showOnStart");
        ForceHideOnTime = node.Plain<float>("ForceHideOnTime");
        retardoStart = node.Plain<float>("retardo");
        quantitybase = node.Plain<int>("quantitybase");
        timewaitbase = node.Plain<float>("timewaitbase");
        // At 0 the weakest opponent is enough, so the soldier is not held back in a cup match.
        leastOpponent = node.Plain<int>("leastOpponent");
        rewardsbase = node.Plain<int>("rewardsbase");
    }

    /// <summary>
    /// Reads where he goes and how. Most of the movement flags are required, so a new mission entry
    /// has to spell them out even when they are false.
    /// </summary>
    void ReadRoute(MissionElement node)
    {
        grupoCobertura = node.Required<int>("grupoCobertura");
        isinitialclimbing = node.Required<bool>("isinitialclimbing");
        IsInitialWalking = node.Required<bool>("IsInitialWalking");
        IsLoopingWay = node.Required<bool>("IsLoopingWay");
        IsLoopingWayFirstPath = node.Plain<int>("IsLoopingWayFirstPath");
        IsMovingToCoverOnShoot = node.Required<bool>("IsMovingToCoverOnShoot");
        IsChangeCoverOnDestroy = node.Required<bool>("IsChangeCoverOnDestroy");
        isFlying = node.Plain<bool>("IsFlying");
        CalculateZPath = node.Plain("CalculateZPath", CalculateZPath);
        nodeRadius = node.Plain("node_radius", nodeRadius);
        inital_Path = node.Names("inital_Path");
        speed_interpoints = node.Required<float>("speed_interpoints");
        // Falls back on the normal speed from the line above, so the two reads cannot change
        // places: 1.5 there and no speed_onalarm gives 1.5 here too.
        SpeedOnAlarm = node.Strict("speed_onalarm", speed_interpoints);
        Covers_Preferentes = node.All<string>("Covers_Preferentes");
        SpeedBetweenCovers = node.Plain("Speed_Between_Covers", SpeedBetweenCovers);
        // Tours are read for bosses only; for others the list stays empty even if the entry has
        // tourpath elements. A tour without path names is dropped, so each one kept has at least
        // one, and they stay in file order.
        if (isBoss) tourpath_list = [.. node.Children("tourpath").Select(tourpath.Read).Where(tour => tour.path.Count > 0)];
        // The helper gets this record to work on and returns nothing that is used here. Without
        // the element it is not called, and the mask stays at NoMask.
        if (node.Child("unwalkable_layers") is { } layers) MLoadMission.unwalkable_layers(layers, this);
        z_offset_path_x = node.Plain<float>("z_offset_path_x");
        z_offset_path_y = node.Plain<float>("z_offset_path_y");
        z_offset_path_z = node.Plain<float>("z_offset_path_z");
    }

    /// <summary>
    /// Reads the alert and danger radii. Radio_Peligro and tiempoToAlarm pass no default, unlike
    /// the three alert radii.
    /// </summary>
    void ReadSenses(MissionElement node)
    {
        Radio_Alerta_Front = node.Plain("Radio_Alerta_Front", Radio_Alerta_Front);
        Radio_Alerta_Back = node.Plain("Radio_Alerta_Back", Radio_Alerta_Back);
        Radio_Peligro = node.Plain<float>("Radio_Peligro");
        Radio_Alerta_otherEnemies = node.Plain("Radio_Alerta_otherEnemies", Radio_Alerta_otherEnemies);
        tiempoToAlarm = node.Plain<float>("tiempoToAlarm");
    }

    /// <summary>
    /// Reads his weapon, shield and aim. The weapon flags are read independently of prefab_weapon
    /// and of one another, so setting one does not change the others.
    /// </summary>
    void ReadArms(MissionElement node)
    {
        prefab_weapon = node.Plain("prefab_weapon", prefab_weapon);
        HasShield = node.Plain<bool>("has_shield");
        // Needs both the flag and the element. A shield element without the flag is ignored, and
        // the flag without the element leaves HasShield true with an empty shield.
        if (HasShield && node.Child("shield") is { } shield) ShieldParameters = MLoadMission.parseShield(shield);
        IsSniper = node.Plain<bool>("IsSniper");
        IsBazooka = node.Plain<bool>("IsBazooka");
        IsShotgun = node.Plain<bool>("is_shotgun");
        isSlowMissil = node.Plain<bool>("IsSlowMissil");
        canShootOnWalking = node.Plain<bool>("canShootOnWalking");
        Potencia_damageToPlayer = node.Plain("Potencia_damageToPlayer", Potencia_damageToPlayer);
        Probabilidad_damageToPlayer = node.Plain("Probabilidad_damageToPlayer", Probabilidad_damageToPlayer);
        Damage_Objetive = node.Plain("Damage_Objetive", Damage_Objetive);
        distance_threshold = node.Plain("distance_threshold", distance_threshold);
        DistanceMaxRaycastShoot = node.Plain("distance_max_raycast_shoot", DistanceMaxRaycastShoot);
        frecuencyShootMin = node.Plain("frecuencyShootMin", frecuencyShootMin);
        frecuencyShootMax = node.Plain("frecuencyShootMax", frecuencyShootMax);
        frecuencyShootDurationMin = node.Plain("frecuencyShootDurationMin", frecuencyShootDurationMin);
        frecuencyShootDurationMax = node.Plain("frecuencyShootDurationMax", frecuencyShootDurationMax);
        sniper_shoot_frequency = node.Plain("sniper_shoot_frequency", sniper_shoot_frequency);
        sniper_precission_error = node.Plain("sniper_precission_error", sniper_precission_error);
        shooting_delay = node.Plain("shooting_delay", shooting_delay);
    }

    /// <summary>
    /// Runs for every soldier, with or without a jeep, and takes no decision: an entry that names
    /// no jeep still ends up with the default prefab name.
    /// </summary>
    void ReadRide(MissionElement node)
    {
        JeepPrefab = node.Plain("JeepPrefab", JeepPrefab);
        JeepPath = node.Plain("JeepPath", JeepPath);
        JeepActor = node.Plain("JeepActor", JeepActor);
        JeepTime = node.Plain<float>("JeepTime");
        JeepTimeLag = node.Plain<float>("JeepTimeLag");
        JeepTimeOffsetStart = node.Plain<float>("JeepTimeOffsetStart");
        JeepisWayLoop = node.Plain<bool>("JeepisWayLoop");
        JeepissincronizedToPlayerPath = node.Plain<bool>("JeepissincronizedToPlayerPath");
        JeepExplodeOnDieEnemies = node.Plain("JeepExplodeOnDieEnemies", JeepExplodeOnDieEnemies);
        JeepStopOnDieDriver = node.Plain<bool>("JeepStopOnDieDriver");
        JeepPrevioConvoy = node.Plain("JeepPrevioConvoy", JeepPrevioConvoy);
        JeepDestroyOnDieOnlyPassengers = node.Plain<bool>("JeepDestroyOnDieOnlyPassengers");
        JeepissincronizedToPlayerPos = node.Plain<bool>("JeepissincronizedToPlayerPos");
        // The element's name lacks the "is" that the field has; matching them up would lose the
        // value in existing missions.
        JeepissincronizedToPlayerPos_offset = node.Plain<float>("JeepSincronizedToPlayerPosOffset");
        // This element has no "Jeep" in front, unlike its neighbours.
        JeepisSincronizedToPlayerPos_instanciadesdeatras = node.Plain<bool>("isSincronizedToPlayerPos_instanciadesdeatras");
        JeepSincronizedToPlayerPosBoosterTime =
            node.Plain("JeepSincronizedToPlayerPosBoosterTime", JeepSincronizedToPlayerPosBoosterTime);
        JeephasTargetMark = node.Plain<bool>("JeephasTargetMark");
        parentnullondie = node.Plain<bool>("parentnullondie");
    }

    void ReadZombie(MissionElement node)
    {
        isZombie = node.Plain<bool>("iszombie");
        // For anyone else the zombie fields keep their initial values, even if the entry contains
        // their elements.
        if (!isZombie) return;

        z_id_idle = node.Plain<int>("z_id_idle");
        z_id_idle_time = node.Plain<float>("z_id_idle_time");
        z_id_locomotion = node.Plain<float>("z_id_locomotion");
        z_id_attack = node.Plain<float>("z_id_attack");
        // The element's name has nothing in common with the z_ fields around it, so searching for
        // the field's name will not find it in the missions.
        z_Actiondecisionpoint = node.Plain("isZombieActionDecisionFloat", z_Actiondecisionpoint);
        // The default differs from the field's initial false: a zombie whose entry is silent has a
        // weapon, while a soldier who is no zombie keeps false.
        z_hasweapon = node.Plain("z_hasweapon", true);
    }
}
