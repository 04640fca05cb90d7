namespace Halvex.Game;

/// Builds one mission in its scene, runs it and ends it. This file holds its state; each of the others, one concern.
public partial class SceneController : Component
{
    /// From `prefinal` on, the mission is ending.
    public enum EstadosEscena { normal, alerta, detectado, muerto, prefinal, finalmision }

    public static SceneController instance;

    // Set by the scene, or else found in it.
    public LevelCache? Cache;
    public SmartObjectsGlobalBlackboard? Blackboard;
    public ScreenFadeInOut? myscreenfade;
    public CanvasUIInicio? uiinicial;
    public List<VehiclePlayerPathSystem> _vehiclePlayerPathSystems = [];
    public List<SplitCamController> splitscreens = [];

    /// Shows a kill camera while the first split panel is busy.
    public CanvasCAnimator? splitCanvas;

    /// What the player's shots light up: himself and his gun.
    public List<Material> replaceMaterialsSpecular = [];
    public SoundSource[] AmbientAudios = [];
    public List<Clip> fireAudioClips = [];
    public List<Clip> reloadAudioClips = [];

    public TIMESCALING mytimescaling;
    public GameControlsUI gameControls;
    public InGameHUD Hud;
    public Orvath_LookupFilter? mymegafilter;
    public AudioController? myaudiocontroller;

    // Made by the build.
    public PlayerControl myplayercontrol;
    /// Who is seen: the player's own choice, or the character that the mission imposes.
    public DataCharacter Hero;
    public PlayerIAApoyo? myPlayerApoyo;
    public HelicopterController? helicopterController;
    public dronPlayerController? _dronePlayerController;
    /// Switched off; actors wait under it until their turn comes.
    public SceneObject poolEnemies;
    public SceneObject? winpose;
    public SceneObject? loserpose;
    public CanvasUIFinal? uifinal;

    public string mission_name = "";
    public List<MissionObjetive> objetives = [];
    public int CombatLevelRequired;
    public int CombatLevelRecommended;
    public int tuCombatLevel;
    /// 0 for a player at the recommended combat level, rising with each level that is missing.
    public float difficultyFactor;
    public int cartaPlayer_subtipo;
    public int cartaArma_subtipo;

    // The actors of the whole mission and, in "_OleadaActual", those of the current wave. The dead stay listed.
    public List<Enemy> total_enemies = [];
    /// Of every kind, with those who fight ahead of their wave or have outlasted it.
    public List<Enemy> enemies_OleadaActual = [];
    public List<EnemyController> map_enemies = [], map_enemies_OleadaActual = [];
    public List<MechController> map_mechs = [], map_mechs_OleadaActual = [];
    public List<dronController> map_drones = [], map_drones_OleadaActual = [];
    public List<MutantController> map_mutants = [], map_mutants_OleadaActual = [];
    public List<SpiderController> map_spiders = [], map_spiders_OleadaActual = [];
    public List<CustomEnemy> map_custom_enemies = [], map_custom_enemies_OleadaActual = [];
    public List<civilianController> map_civilians = [], map_civilians_OleadaActual = [];
    public List<Spawner> map_spawners = [], map_spawners_OleadaActual = [];
    public List<CoberturaEnemy> map_coberturas = [], map_coberturas_OleadaActual = [];
    public List<SpawnableElement> map_spawnables = [];
    public List<GrenadeController> grenadesActivas = [];
    public List<JeepControllerAni> jeeps = [];
    public List<string> jeep_paths = [];
    /// Objects that were moved under another parent, by the names under which mission files still know them.
    public List<string> objetos_emparentados_string = [];
    public List<SceneObject> objetos_emparentados_obj = [];

    public EstadosEscena estadoescena;
    /// From the start button until the end screen.
    public bool isplayingmision;
    /// A flag that actors look at; the clocks go on.
    public bool isPaused;
    public bool isfinalmision;
    public bool isShowCanvas;
    /// The pause is a lesson's: the HUD stays, and perks and side moves still answer.
    public bool IsHeldByLesson;

    /// What this scene plays. `MLoadMission` drops its own at the word to leave, and the scene still plays that frame to its end.
    MissionConfigData Mission;

    public bool IsEnding => estadoescena >= EstadosEscena.prefinal;

    public bool IsPlayerDetected => estadoescena == EstadosEscena.detectado;

    /// Unlike the state, this outlasts the end of the mission.
    public bool HasBeenDetected { get; private set; }

    public float PlayerHealthShare => myplayercontrol != null ? myplayercontrol.actual_life / myplayercontrol.initial_life : 0;

    protected override void OnCreated()
    {
        instance = this;
        mytimescaling = Scene.Find<TIMESCALING>()!;
        Cache ??= Scene.Find<LevelCache>();
        Blackboard ??= Scene.Find<SmartObjectsGlobalBlackboard>();
        myscreenfade ??= Scene.Find<ScreenFadeInOut>();
        if (myscreenfade == null) return;

        myscreenfade.Object.IsOn = true;
        myscreenfade.HideSoftlyScreen();
    }

    protected override void OnStarted()
    {
        Korvane.ApplyFPS();
        gameControls = Scene.Find<GameControlsUI>()!;
        Search_Comunes_Player();
        PreCreateMission();
        if (Korvane.MODE_AUTOMATICPLAYER) Object.Add<SimPlayerBot>();
    }

    protected override void OnAppPause(bool isInBackground)
    {
        if (!isplayingmision) return;
        if (isInBackground) InterruptedMission.Store(Mission);
        else InterruptedMission.Forget();
    }

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(instance, this)) return;
        instance = null!;
        MissionTempData.RecordGame = false;
        if (LoadCartas.TuscartasLoaded) ReleaseSelectedAssets();
    }

    public void Search_Comunes_Player()
    {
        Hud ??= Scene.Find<InGameHUD>()!;
        mymegafilter = Scene.Find<Orvath_LookupFilter>();
    }

    static void ReleaseSelectedAssets()
    {
        foreach (var skin in Enum.GetValues<MissionConfigData.list_skin_player>())
            SelectedCharacter(skin)?.character_prefab_delayed?.Release();

        DataWeapon?[] weapons =
        [
            LoadCartas.myselectWeapon_submachine, LoadCartas.myselectWeapon_bazooka,
            LoadCartas.myselectWeapon_sniper, LoadCartas.myselectWeapon_hacker,
        ];
        foreach (var weapon in weapons) weapon?.forgame_prefab_delayed?.Release();
    }
}
