namespace Halvex.Game;

/// An enemy soldier: walks his round, notices the player, runs for cover and fires from it until he falls.
/// This file holds what he is given and what state he is in; the others are named for what he does.
public partial class EnemyController : Component, Enemy
{
    public SceneController myscenecontroller;
    public PlayerControl? myplayercontrol;

    /// Whom he watches and aims at.
    public Transform objetivoPlayer;

    // His place in the mission.
    public int OleadaAsignada;
    public int OleadaNacimiento;
    public int TurnoEnOleada;
    public int GrupoCobertura;
    public bool isBoss;
    public bool isBossClone;
    public bool isClone;
    public bool showOnStart;
    public bool ActivateOnlyOnSceneDetected;
    public float retardoStart;
    public float ForceHideOnTime;
    public int rewardsbase = 1;

    // How the player's aim and HUD treat him.
    public bool NotAutomaticShoot;
    public bool hasTargetMark;
    public bool AllowTargetMark = true;
    public bool ShowMarkAsMoreDangerous;
    public bool ShowContour;
    public DrawContour? ContourHint;

    // His body; bones that the object leaves empty are found by name.
    public Transform tr;
    public Animator anim;
    public SkinnedMeshRenderer? meshrenderer;
    public Transform Hips;
    public Transform Spine2;
    public Transform Head;
    public Transform weapon_spawn;
    public DestructibleShield? Shield;
    public bool HasShield;
    public bool isFlying;

    /// The letter of his family of cries, as in "Sounds/voice/a_alarm".
    public string Voice = "a";

    /// He dies when `damage` reaches `damage_objetive`.
    public float damage;
    public float damage_objetive = 100;

    // His state.
    public bool initialized;
    public bool isActivo;
    public bool isDead;
    public bool isAware;
    public bool isWaitToDoAlarm;
    public bool isBossAlerted;
    public bool isAimingPlayer;
    public bool waitToMovingToCover;
    public bool isMovingToCover;
    public bool isCover;
    public bool ishitting;
    public bool quickAction_pause;

    /// The boss has fallen. If that ends the mission he cowers, where others stand still.
    public bool HasLostHisLeader;

    readonly MissionPause pause = new();
    float quickAction_anim;
    StateInfo currentBaseState;
    int shootingLayer;

    public bool IsAlive => isActivo && !isDead;
    public bool IsDoomed => !accDamage.IsAlive;
    public bool IsAware => isAware || isWaitToDoAlarm;

    SceneController? Mission => myscenecontroller.Live ?? SceneController.instance.Live;
    SceneController.EstadosEscena SceneState => Mission?.estadoescena ?? SceneController.EstadosEscena.normal;
    bool IsPlayerDetected => SceneState >= SceneController.EstadosEscena.detectado;
    bool IsMissionEnding => SceneState > SceneController.EstadosEscena.muerto;
    bool IsMissionPlaying => Mission is { isplayingmision: true };
    static bool IsTournament => MLoadMission.missionconfigData is { IsMissionTournament: true };
    bool IsTournamentBoss => isBoss && IsTournament;
    PlayerControl? Player => myplayercontrol.Live ?? Mission?.myplayercontrol.Live;
    Transform? TeamMate => Mission?.myPlayerApoyo.Live?.Transform;

    protected override void OnFrame()
    {
        if (anim == null || !initialized) return;
        if (activeRotaForce && isDead) AddRotationForce();
        if (IsMissionEnding) EndContourHint();
        signs.IsSuppressed = isClone || bossEvent is { HasEntered: true } || IsHidingSigns;
        if (HasLostHisLeader && IsMissionEnding && IsAlive)
        {
            Surrender();
            return;
        }
        if (pause.Holds(Mission, anim) || quickAction_pause || !IsAlive) return;

        currentBaseState = anim.CurrentState(0);
        if (isZombie) BeZombie();
        if (IsClimbing) anim.SetBool("isPreClimb", false);
        Move();
        if (objetivoPlayer == null) CheckObjetiveTarget();
        if (objetivoPlayer == null) return;

        Face();
        ishitting = currentBaseState.Is(HittingFullState) || anim.CurrentState(shootingLayer).Is(HittingUpState);
        if (ishitting) anim.SetBool("HitFull", false);
        Fire();
        LeanOut();
        if (isFlying) Hover();
    }

    // The laser starts at the muzzle, so it has to wait for this frame's pose.
    protected override void OnAfterFrame()
    {
        if (IsLaserOn && objetivoPlayer != null) AimLaser();
    }

    /// Whoever takes him over gets a body that moves, even when that happens in a pause.
    protected override void OnDisabled() => pause.Release(anim);

    protected override void OnDestroyed()
    {
        shadows.DestroyShadows();
        foreach (var line in poolBalas) line.Live?.Object.Destroy();
        poolBalasRoot.Live?.Destroy();
    }

    /// Why he does what he does, for whoever builds a mission and runs it with --verbose.
    void Explain(string text)
    {
        if (Log.IsVerbose) Log.Info(text + Name);
    }

    public bool IsHurtAt(SceneObject struck) => !IsGuarded;

    public void GetAimPoints(List<Vector3> points)
    {
        if (isClone || IsGuarded) return;
        foreach (var bone in (ReadOnlySpan<Transform>)[Head, Spine2, Hips]) points.Add(bone.Get<Collider>()!.Bounds.Center);
    }

    public void CheckObjetiveTarget() => objetivoPlayer = TeamMate ?? Player?.Transform!;

    /// Back on his feet and ready for a new route.
    public void ResetToinitialParameters()
    {
        StandUp();
        waypoints_bezier.Clear();
        actualtime = 0;
        isAware = isMovingToCover = ForceToMoveFinalPoint = false;
    }

    public void quickAction_ON()
    {
        if (quickAction_pause) return;
        quickAction_pause = true;
        quickAction_anim = pause.SpeedOf(anim);
        pause.SetSpeed(anim, 0);
    }

    public void quickAction_OFF()
    {
        if (!quickAction_pause) return;
        quickAction_pause = false;
        pause.SetSpeed(anim, quickAction_anim);
    }

    public void ApplyDifficultyFactorToInitialHealth(float factor) => damage_objetive *= factor;
    public void ApplyDifficultyFactorToHealth(float factor) => damage *= factor;
    public void ApplyDifficultyFactorToDamage(float factor) => potencia_damageToPlayer *= factor;
    public void ApplyDifficultyFactorToDamageProbability(float factor) => probabilidad_damageToPlayer *= factor;

    public float GetInitialHealth() => damage_objetive;
    public float GetCurrentHealth() => damage_objetive - damage;
    public float GetDamage() => potencia_damageToPlayer;
    public float GetDamageProbability() => probabilidad_damageToPlayer;

    public void SetInitialHealth(float health) => damage_objetive = health;
    public void SetCurrentHealth(float health) => damage = damage_objetive - health;
    public void SetDamage(float damage) => potencia_damageToPlayer = damage;
    public void SetDamageProbability(float prob) => probabilidad_damageToPlayer = prob;

    public int GetWave() => OleadaAsignada;
    public int GetTurn() => TurnoEnOleada;
    public bool IsBoss() => isBoss;
    public bool IsActive() => isActivo;
    public bool OnlyActiveOnSceneDetected() => ActivateOnlyOnSceneDetected;
}
