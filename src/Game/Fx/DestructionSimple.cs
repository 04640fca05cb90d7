/*
 * Tracks the health of a breakable piece and takes it through each hit. Collisions and
 * AutoDestruction both come in through ApplyDamage, which checks that the piece may be damaged
 * now, splits the merged mesh, shows the impact and lowers actualDamage; then it calls Break at
 * zero or below, else Crumble, and Push last. Once Break has set isDamaged, hits only push the
 * piece. OnCreated must run before the first hit, as it records the starting health that LostShare
 * divides by.
 */
namespace Halvex.Game;

/// Every breakable thing: crates, panes, barrels, the pieces of the player's and the enemies' cover.
/// Links that a scene leaves empty skip their step.
public partial class DestructionSimple : Component
{
    public enum TipoSuperficie { concrete, glass, wood, metal, arena, glass_mech, snow }

    public enum TipoExplosion { estandar, grenade, helium, misil, pantalla }

    const float UsualVolume = 0.7f, CollisionVolume = 0.4f;
    const float SecondsBetweenTargetChecks = 2;
    const float ForceFieldFlash = 5;

    /// The health that is left; overkill takes it below zero.
    public float actualDamage = 50;

    public float initialDamage;
    public bool isDamaged;
    public bool isIndestructible;
    public bool applyteamfactor;
    public readonly DamageState accDamage = new();

    /// What breaking it counts as in objectives and score.
    public ObjetoData.TipoObjeto tipoObjeto;

    /// <summary>
    /// Empty means breakable in any mission, and the wave below is then ignored.
    /// </summary>
    public string onlyDestruibleOnMission = "";
    public int onlyDestruibleDesdeOnOleada;

    public bool hasTargettingMark;
    public string missionActiveTargetting = "";
    public int oleadaActiveTargetting;
    public bool showHint;
    public SceneObject? HintCanvas;
    public bool PaintInRed;

    public CanvasCobertura? canvasCoberturaEnemigo;
    public CanvasEnemy? canvasCoberturaEnemigo_opcional;
    public bool AfectaCoverEnemigos;

    /// Every cover that it protects.
    public List<CoberturaEnemy> CoberturaEnemigoAsociada = [];

    public bool ExcluirSiempre;
    public bool AfectaCoverCercano;
    public bool AfectaRigidbodyPostDamaged;

    public TipoSuperficie tiposuperficie;
    public bool ParticlesOnHit;
    public bool isTransformParent = true;
    public Transform? VincularParticulasOtherTransform;
    public float porcentageVisualizacionImpactos = 1;
    public int PrioridadEnLaExplosion = 1;

    /// Shots that hit it count as shots on target.
    public bool afectaDisparoCertero;

    public Renderer? forcefieldRendererMaterial;
    public bool checkOnCollisionEnter;
    public float ApplyDamageOnCollision;
    public CombineChildren? mycombinechildren;

    Routine? currentForceFieldCoroutine;
    Vector3 temp_puntohit;

    /// What it adds to a sum over cover pieces: never less than nothing.
    public float HealthLeft => MathF.Max(actualDamage, 0);

    public Vector3 LastHitPoint { get; private set; }

    /// <summary>
    /// With 30 of 50 left this is 0.4. Overkill takes it above 1, and a piece that began with no
    /// health counts as wholly lost.
    /// </summary>
    float LostShare => initialDamage > 0 ? 1 - actualDamage / initialDamage : 1;

    static SceneController? Mission => SceneController.instance.Live;

    /// The cover that he crouches behind is shot down by his enemies: that is not his doing.
    bool IsPlayersCover =>
        Mission?.myplayercontrol.Live?.myspawnplayer.Live?.objs_destruibles.Contains(this) ?? false;

    protected override void OnCreated()
    {
        initialDamage = actualDamage;
        PreparePhysics();
        PrefabDestroyed.Live?.IsOn = false;
        canvasCoberturaEnemigo.Live?.updateText(0);

        if (!hasTargettingMark && !showHint) return;
        // A piece tied to no wave is checked once, soon after creation; one tied to a wave is
        // checked again and again, as the wave may come much later.
        if (oleadaActiveTargetting < 1) Invoke(nameof(CheckActivateTargetting), 0.25f);
        else InvokeRepeating(nameof(CheckActivateTargetting), SecondsBetweenTargetChecks, SecondsBetweenTargetChecks);
    }

    protected override void OnDisabled() => StopRoutine(currentForceFieldCoroutine);

    protected override void OnCollision(Contact contact)
    {
        if (!checkOnCollisionEnter) return;
        Log.Info($"Object:{Name} collision with:{contact.Object.Name}");
        if (ApplyDamageOnCollision <= 0) return;
        // The damage goes to the other object; the contact does not hurt this piece here.
        contact.Object.Get<DestructionSimple>()?.ApplyDamage(
            ApplyDamageOnCollision, contact.Point, contact.Normal, Quaternion.LookRotation(contact.Normal), CollisionVolume);
    }

    public void ApplyDamage(
        float damageToApply, Vector3 puntoImpacto, Vector3 directionFuerza, Quaternion anguloParticulas, ForceMode myforceMode) =>
        ApplyDamage(damageToApply, puntoImpacto, directionFuerza, anguloParticulas, UsualVolume, myforceMode);

    public void ApplyDamage(
        float damageToApply, Vector3 puntoImpacto, Vector3 directionFuerza, Quaternion anguloParticulas,
        float audioTo = UsualVolume, ForceMode myforceMode = ForceMode.Impulse)
    {
        if (!Enabled || IsDestroyed) return;
        if (!TakesDamageNow())
        {
            Log.Info($"el destruible no se dañará:{Name}");
            return;
        }

        // A merged group draws its pieces as one mesh with their own renderers off, so it must
        // split before a change to this one can be seen. Broken pieces pass here too, since a hit
        // on one can make the group plan its later merge.
        mycombinechildren.Live?.UncombineChildrens();
        if (isDamaged)
        {
            // A broken piece loses no more health, but it still moves when hit.
            if (IsLoose) mybody.AddForceAt(directionFuerza * multiplierForceApplied, puntoImpacto, myforceMode);
            return;
        }

        ShowImpact(puntoImpacto, anguloParticulas, audioTo);
        // Must be set before Break, where a linked cutter may ask for it.
        LastHitPoint = puntoImpacto;
        actualDamage -= damageToApply;
        canvasCoberturaEnemigo.Live?.updateText(LostShare);
        canvasCoberturaEnemigo_opcional.Live?.updateDamage(LostShare);

        // With 50 health, a hit of 20 leaves 30 and goes to Crumble; a further 40 leaves -10 and
        // goes to Break.
        if (actualDamage <= 0) Break(puntoImpacto);
        else Crumble();
        if (IsPlayersCover) Mission!.myplayercontrol.ShowCoverWear();
        // Comes last, because Break may only now have given the piece a loose body.
        Push(directionFuerza, puntoImpacto, myforceMode);
    }

    /// For a piece of the player's cover that catches a bullet meant for him.
    public void ApplyDamageOnRamdomPoint(
        float damageToApply, Vector3 pointOrigin, Vector3 camarapos, bool forceafectapuntos,
        float AudioTo, Vector3 _directionTo, Vector3 hitnormal)
    {
        // Looks in the children as well; without any collider the hit is dropped.
        mycollider = mycollider.Live ?? GetInChildren<Collider>();
        if (mycollider == null) return;
        mycollider.IsTrigger = false;
        ApplyDamage(damageToApply, pointOrigin, _directionTo, Quaternion.LookRotation(hitnormal), AudioTo);
    }

    /// <summary>
    /// A disabled piece gathers nothing and returns its state as it stands. The health itself is
    /// not lowered here, only in ApplyDamage.
    /// </summary>
    public DamageState AccumulateDamage(float damage) => Enabled ? accDamage.Accumulate(damage, actualDamage) : accDamage;

    public DamageState GetCurrentAccumulatedDamage() => accDamage;

    public void CleanAccumulatedDamage() => accDamage.Clean(!isDamaged);

    /// <summary>
    /// Takes effect once. Health and starting health are scaled by the same factor, so the share
    /// lost stays as it was: 30 of 50 doubled is 60 of 100, still 0.4 lost.
    /// </summary>
    public void ApplyTeamFactors()
    {
        if (applyteamfactor) return;
        applyteamfactor = true;
        actualDamage *= TeamFactor.TeamFactorShieldCover;
        initialDamage *= TeamFactor.TeamFactorShieldCover;
    }

    /// Breaks by itself after a while, thrown away from the point.
    public void AutoDestruction(Vector3 puntohit, float timeto)
    {
        // Break runs with the health already used up, so pieces that list each other stop here
        // instead of breaking one another in a circle.
        if (actualDamage <= 0) return;
        temp_puntohit = puntohit;
        ParticlesOnHit = false;
        Invoke(nameof(AutoDestructionStep2), timeto);
    }

    public void CheckActivateTargetting()
    {
        if (Mission is not { } mission || mission.mission_name != missionActiveTargetting) return;
        if (mission.id_oleada_actual < oleadaActiveTargetting) return;
        if (hasTargettingMark) TargettingScreen.instance.Live?.CreateTargetting(Object);
        if (!showHint || HintCanvas == null) return;
        HintCanvas.IsOn = true;
        CancelInvoke(nameof(CheckActivateTargetting));
    }

    /// <summary>
    /// Twice the health left is sure to use it up: 30 left takes 60 and ends at -30. It still goes
    /// through ApplyDamage, so a piece that may not be damaged yet stays whole.
    /// </summary>
    void AutoDestructionStep2() =>
        ApplyDamage(HealthLeft * 2, temp_puntohit, (Transform.Position - temp_puntohit) * 2, Transform.Rotation);

    /// Some hold out until a certain mission and wave.
    public bool TakesDamageNow()
    {
        // Nothing takes damage before a mission is loaded. For a piece tied to a mission, a
        // missing scene controller counts as wave 0.
        if (MLoadMission.missionconfigData is not { } loaded) return false;
        if (string.IsNullOrEmpty(onlyDestruibleOnMission)) return true;
        return onlyDestruibleOnMission == loaded.missionstring && (Mission?.id_oleada_actual ?? 0) >= onlyDestruibleDesdeOnOleada;
    }

    void ShowImpact(Vector3 point, Quaternion facing, float volume)
    {
        var (sound, mark) = tiposuperficie switch
        {
            TipoSuperficie.glass => (AudioController.Glass, BulletHoles.Superficie.glass),
            TipoSuperficie.glass_mech => (AudioController.Glass, BulletHoles.Superficie.glass_mech),
            TipoSuperficie.wood => (AudioController.Wood, BulletHoles.Superficie.wood),
            TipoSuperficie.metal => (AudioController.Metal, BulletHoles.Superficie.metal),
            TipoSuperficie.arena => (AudioController.Sand, BulletHoles.Superficie.arena),
            TipoSuperficie.snow => (AudioController.Sand, BulletHoles.Superficie.snow),
            _ => (AudioController.Concrete, BulletHoles.Superficie.concrete),
        };
        Mission?.myaudiocontroller.Live?.PlayGenericImpactoAudio(sound, volume, point);
        // The linked transform goes first; with neither, the hole gets no carrier to move with.
        var carrier = VincularParticulasOtherTransform.Live ?? (isTransformParent ? Transform : null);
        if (ParticlesOnHit) BulletHoles.createdbulletHole(point, facing, mark, carrier);
        FlashForceField(point);
    }

    void FlashForceField(Vector3 point)
    {
        if (forcefieldRendererMaterial.Live is not { Object.IsActive: true } shell) return;
        shell.Material.SetVector("_Position", new(shell.Transform.InverseTransformPoint(point), 0));
        shell.Material.SetFloat("_BrightnessCollision", ForceFieldFlash);
        shell.Material.SetFloat("_RimPower", 0);
        // Two fades at once would write over each other's values; a new hit starts again at full
        // brightness.
        StopRoutine(currentForceFieldCoroutine);
        currentForceFieldCoroutine = StartRoutine(FadeForceField(shell.Material));
    }

    static IEnumerator FadeForceField(Material shell)
    {
        yield return Wait.Seconds(0.01f);
        for (float left = 1; left > 0;)
        {
            // Held at zero so that the last pass writes exactly 0 and ends the loop; half a second
            // in, the brightness is about 2.5.
            left = MathF.Max(left - Time.Delta, 0);
            shell.SetFloat("_EffectTime", left);
            shell.SetFloat("_BrightnessCollision", left * ForceFieldFlash);
            yield return null;
        }
    }
}
