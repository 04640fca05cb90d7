namespace Halvex.Game;

/// An enemy vehicle: its seats, its riders and the route that the mission gives it. It does not drive that route yet.
public class JeepControllerAni : Component
{
    public Transform JeepRoot;

    /// The driver's seat first.
    public List<Transform> posiciones_jeep = [];
    public Transform? posicion_bajada_conductor;
    public EnemyController? conductor;
    public List<EnemyController> pasajeros = [];

    public string jeepPath = "";
    public string JeepPrevioConvoy = "";
    public float TimeCarPath;
    public float TimeCarLag;
    public float TimeOffsetStart;
    public float boosterTime = 4.5f;
    public bool isWayLoop;
    public bool isSincronizedToPlayer;
    public bool isSincronizedToPlayerPos;
    public float isSincronizedToPlayerPos_offset;
    public bool isSincronizedToPlayerPos_instanciadesdeatras;

    public bool JeepDestroyOnDieOnlyPassengers;
    public bool JeepExplodeOnDieEnemies = true;
    public bool JeepStopOnDieDriver;
    public bool JeepDesparentarEnemyOnDie;
    public bool hasTargetMark;
    public bool isInMovimiento;

    protected override void OnCreated() => JeepRoot ??= Transform;

    public void Activar() => JeepRoot.Object.IsOn = true;

    /// A vital part has broken: nobody on board survives that.
    public void destruyeJeep()
    {
        Enabled = isInMovimiento = false;
        foreach (var rider in pasajeros.Prepend(conductor)) rider.Live?.KillEnemy();
    }

    /// Makes its parts as tough as its riders.
    public void UpdateInitialDamage(float multiplier)
    {
        foreach (var part in GetAllInChildren<DestructionSimple>(includeOff: true)) part.initialDamage *= multiplier;
    }
}
