namespace Halvex.Game;

/// A spot where one soldier can take cover; it falls when all the props in front of it are broken.
public class CoberturaEnemy : Component
{
    const float PropSearchLength = 0.1f;
    const float InSightOfDeathCam = 1.2f;

    public SmartObject? AssociatedSmartObject;
    public List<SmartObject> SmartObjects = [];
    public string? TagToShowOnScene;
    public List<string> mission_asociada = [];
    public int Oleada;
    public int grupoCobertura;

    public bool isCoverUp;
    public bool isCoverLowFront;
    public bool isCoverUpBack;
    public bool isCoverUpBackRight;

    public bool isEmpty = true;
    public bool isDamaged;
    public EnemyController? enemyasignado;

    /// Seconds between two chances of a grenade from here; 0 means none.
    public float FrecuencyLaunchGrenades;
    public float ProbabilityLaunchGrenades;
    public float OffsetAlturaParabola;
    public float OffsetPositionTargetZ;
    public float OffsetPositionTargetX;

    public List<DestructionSimple> objs_destruibles_afectanDamaged = [];
    public int counter_objs_destroyed;
    public float radioInfluencia = 1;

    public TorretaController? torretaAsociada;

    /// Shows the first death here from close by; the spot stays taken for `deathCamTime` seconds.
    public DeathCam? camaraMuerte;
    public bool deathCamShowed;
    public float deathCamTime = 1;

    List<SmartObject> AllSmartObjects => [AssociatedSmartObject!, .. SmartObjects];

    protected override void OnStarted()
    {
        var hits = new List<Hit>();
        Physics.SphereCastAll(Transform.Position, radioInfluencia, Transform.Forward, PropSearchLength, Physics.AllLayers, hits);
        foreach (var hit in hits)
        {
            var prop = hit.Collider.GetInParent<DestructionSimple>();
            if (prop == null || !prop.AfectaCoverEnemigos || objs_destruibles_afectanDamaged.Contains(prop)) continue;
            objs_destruibles_afectanDamaged.Add(prop);
            prop.CoberturaEnemigoAsociada.Add(this);
        }
    }

    public void Occupy(EnemyController soldier)
    {
        isEmpty = false;
        enemyasignado = soldier;
    }

    /// Tells the spot's smart objects that its soldier has settled in.
    public void Arrive(EnemyController soldier) => SmartObject.ArriveAll(AllSmartObjects, OwnerType.ENEMY, soldier.Object);

    /// One of the protecting props broke.
    public void checkIntegridaCobertura()
    {
        counter_objs_destroyed++;
        if (counter_objs_destroyed < objs_destruibles_afectanDamaged.Count) return;
        isDamaged = true;
        enemyasignado.Live?.buscarNuevaCobertura();
    }

    public void FreeCover()
    {
        if (enemyasignado.Live is { isDead: false } soldier) SmartObject.LeaveAll(AllSmartObjects, soldier.Object);

        // One who has vanished is dead too, but no longer active, and leaves nothing to show.
        bool hasFallenHere = enemyasignado.Live is { isDead: true, isActivo: true } fallen
            && Vector3.Distance(fallen.Transform.Position, Transform.Position) < InSightOfDeathCam;
        if (hasFallenHere && camaraMuerte != null && !deathCamShowed) playDeathCamAnim();
        else Vacate();
    }

    public void playDeathCamAnim()
    {
        deathCamShowed = true;
        StartRoutine(waitForFinish(deathCamTime));
        camaraMuerte!.Fallen = enemyasignado.Live?.Hips;
        camaraMuerte.ActivateDeathCam();
    }

    IEnumerator waitForFinish(float time)
    {
        yield return Wait.Seconds(time);
        Vacate();
    }

    void Vacate()
    {
        isEmpty = true;
        enemyasignado = null;
    }
}
