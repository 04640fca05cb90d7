namespace Halvex.Game;

/// One position of the player in a level. Points link to the next one on the route (front) and to the covers beside them.
/// The fields of a move belong to the point that is left, except those marked "on arrival".
public partial class SpawnPlayerValues : Component
{
    // The camera at this point.
    public float FoV;
    public float OffsetFoVAim;
    public Vector3 defaultOffsetPlayer;
    public Vector3 defaultOffsetPlayerZ_Aim;
    /// On arrival: where the camera's path ends, in this point's axes.
    public Vector3 defaultOffsetCameraRoot;
    /// On arrival: the height of the far look target.
    public float OffsetLookDirection;
    public float yaw_min = -30;
    public float yaw_max = 30;
    public float pitch_min = 43;
    public float pitch_max = 350;
    public bool EnabledNightVision;
    /// On arrival.
    public bool DisableGravity;

    // The picture at this point.
    public float DepthLevel;
    public float DepthProfundidad;
    public float DepthFogEspesor;
    public bool ChangeFogColor;
    public Color FogColor;
    public float FactorNearBlur;
    public float blurProfundidad;
    public float RadialBlur;
    public float DirtinessMultiplier = 1;
    public float Camera_ClippingFarSky = 1000;
    public float Camera_ClippingFar = 1000;
    public float Camera_ClippingFarObjects = 1000;
    public float SecondCamera_ClipNear = 20;

    // The pose in cover.
    public float TypeIdleId;
    public bool isCoverRight;
    public bool isCoverUp;
    /// On arrival.
    public bool forceStandUp;
    public bool isTumbado;
    /// On arrival: seconds until scenery is hidden and shown for this point.
    public float RetardoShowHideManager;

    /// A vehicle or platform that the point rides on.
    public SceneObject? ObjetoPadre;
    public Vector3 initialPosObjetoPadre;
    public Vector3 initialPosSpawn;

    // The move to the front point.
    public SpawnPlayerValues? nextSpawnPlayerFront;
    public List<Transform> nextSpawnPlayerFront_interpoints = [];
    /// For a way over a bridge or up a stair: the run passes through its points at an even pace. Otherwise they only pull at it.
    public bool RunsThroughInterpoints;
    public List<Transform> nextSpawnPlayerFront_CameraPoints = [];
    public List<Transform> nextSpawnPlayerFront_CameraTargetPoints = [];
    public List<Component> functionToActivateOnSpawnFrontal = [];
    public bool DoInitialTransitionPlayerToCamera = true;
    /// On arrival: the player runs on without stopping.
    public bool AutoNextSpawn;
    /// On arrival: seconds until the next wave is forced; 0 for never.
    public float ForzarSiguienteOleadaEn;
    public bool isHanging;
    /// He lets go of the rope with this many seconds of the move left, and falls through them three times as fast.
    public float HangingTimeOut = 0.7f;
    public bool isSlowMotion;
    public float PercentageInSlowMotion = 0.01f;
    public float PercentageOutSlowMotion = 0.8f;
    public bool canShootOnTransition;
    public bool CameraFollowOnShootOnTransition;
    /// The run ends in a slide.
    public bool EntradaConRacheo;
    public bool WalkAgachado;
    public bool WalkFlying;
    public bool ShowButtonSkipIntro;
    public float TimeCamera = 3;
    public Curve? TimeCameraCurve;
    public float TimeTargetCamera = 3;
    public Curve? TimeTargetCameraCurve;
    public Curve? ZoomCameraCurve;
    /// Without one he speeds up, runs evenly and brakes.
    public Curve? PlayerMovingCurve;
    public float multiplierSpeedTransitionRunningMercenario = 1;
    public float timeRunningMercenario = 3;
    public float TargetSpeedMercenario = 2;
    public float PorcentajePararMercenario = 0.8f;
    public bool jumping;
    public float timeJump;
    public bool isvault;
    public float timeVault;

    // Split-screen cameras during the front move.
    public bool issplitCameraTwo;
    public int typesplitTwo;
    public Curve? WatchCameraTwo;
    public List<Transform> nextSpawnPlayerFront_SecondCameraPoints = [];
    public List<Transform> nextSpawnPlayerFront_SecondCameraTargetPoints = [];
    public bool issplitCameraThree;
    public int typesplitThree;
    public Curve? WatchCameraThree;
    public List<Transform> nextSpawnPlayerFront_ThirdCameraPoints = [];
    public List<Transform> nextSpawnPlayerFront_ThirdCameraTargetPoints = [];

    // The moves to the neighbours.
    public SpawnPlayerValues? nextSpawnPlayerLeft;
    public List<Transform> nextSpawnPlayerLeft_interpoints = [];
    public Vector3 LeftOffset = Vector3.Up;
    public float timeRunningMercenarioLeft = 3;
    public float PorcentajePararMercenarioLeft = 0.8f;

    public SpawnPlayerValues? nextSpawnPlayerRight;
    public List<Transform> nextSpawnPlayerRight_interpoints = [];
    public Vector3 RightOffset = Vector3.Up;
    public float timeRunningMercenarioRight = 3;
    public float PorcentajePararMercenarioRight = 0.8f;

    public SpawnPlayerValues? nextSpawnPlayerFwd;
    public List<Transform> nextSpawnPlayerFwd_interpoints = [];
    public Vector3 ForwardOffset = Vector3.Up;
    public float timeRunningMercenarioFwd = 3;
    public float PorcentajePararMercenarioFwd = 0.8f;

    public SpawnPlayerValues? nextSpawnPlayerBack;
    public List<Transform> nextSpawnPlayerBack_interpoints = [];
    public Vector3 BackOffset = Vector3.Up;
    public float timeRunningMercenarioBack = 3;
    public float PorcentajePararMercenarioBack = 0.8f;

    /// Whether he can choose to leave this cover for another.
    public bool HasNeighbour =>
        nextSpawnPlayerLeft != null || nextSpawnPlayerRight != null || nextSpawnPlayerFwd != null || nextSpawnPlayerBack != null;

    /// The points on the way from here to another one; none if no way leads there.
    public List<Transform>? WayTo(SpawnPlayerValues point) =>
        point == nextSpawnPlayerLeft ? nextSpawnPlayerLeft_interpoints
        : point == nextSpawnPlayerRight ? nextSpawnPlayerRight_interpoints
        : point == nextSpawnPlayerFwd ? nextSpawnPlayerFwd_interpoints
        : point == nextSpawnPlayerBack ? nextSpawnPlayerBack_interpoints
        : point == nextSpawnPlayerFront ? nextSpawnPlayerFront_interpoints
        : null;

    /// Radius and reach of the search for the pieces of cover.
    public float radioInfluencia = 2;
    /// The pieces that shield this point, once for each collider in reach.
    public List<DestructionSimple> objs_destruibles = [];
    public List<DestructionSimple> objs_destruibles_opcionales = [];
    public List<DestructionSimple> objs_destruibles_adicionales_manual = [];
    public CanvasCobertura? coberturaCanvasLinked;
    public Transform? ref_AutomaticCover;

    /// In the order in which they act; when empty, those on this object.
    public SmartObject[] SmartObjects = [];
    /// The mission that the point was made for.
    public string TagToShowOnScene = "";

    /// The animator's parameter for whoever takes cover here.
    public string CoverPose => isCoverUp ? (isCoverRight ? "IsHiR" : "IsHiL") : isCoverRight ? "IsLoR" : "IsLoL";

    // Not left to the start: the player may be put on this point before the point has started.
    protected override void OnCreated()
    {
        if (SmartObjects.Length == 0) SmartObjects = [.. GetAll<SmartObject>()];
    }

    protected override void OnStarted()
    {
        FindCoverPieces();
        CreateAutomaticCanvas();
    }

    public void Arrive(OwnerType kind, SceneObject actor) => SmartObject.ArriveAll(SmartObjects, kind, actor);

    public void Leave(SceneObject actor) => SmartObject.LeaveAll(SmartObjects, actor);

    public void Emparentar()
    {
        if (ObjetoPadre != null) Transform.Parent = ObjetoPadre.Transform;
    }

    public void CalculaPosPadreInitial()
    {
        initialPosSpawn = Transform.Position;
        if (ObjetoPadre != null) initialPosObjetoPadre = ObjetoPadre.Transform.Position;
    }

    public void CreateAutomaticCanvas()
    {
        if (coberturaCanvasLinked != null || ref_AutomaticCover == null) return;
        if (Resources.Spawn("KorvanePrefabs/CanvasCover") is not { } canvas) return;

        canvas.Transform.Parent = ref_AutomaticCover.Parent;
        canvas.Transform.LocalPosition = ref_AutomaticCover.LocalPosition;
        canvas.Transform.LocalRotation = ref_AutomaticCover.LocalRotation;
        coberturaCanvasLinked = canvas.Get<CanvasCobertura>();
    }

    /// Nothing of its cover stands any more.
    public bool IsRuined => objs_destruibles.Count > 0 && !objs_destruibles.Exists(piece => piece.Live is { HealthLeft: > 0 });

    public void FindCoverPieces()
    {
        var hits = new List<Hit>();
        Physics.SphereCastAll(Transform.Position, radioInfluencia, Transform.Forward, radioInfluencia, ~0, hits);

        objs_destruibles = [];
        objs_destruibles_opcionales = [];
        foreach (var hit in hits)
        {
            var piece = hit.Object.GetInParent<DestructionSimple>();
            if (piece == null || piece.ExcluirSiempre) continue;
            (piece.AfectaCoverCercano ? objs_destruibles : objs_destruibles_opcionales).Add(piece);
        }
        objs_destruibles_opcionales.AddRange(objs_destruibles_adicionales_manual);
    }
}
