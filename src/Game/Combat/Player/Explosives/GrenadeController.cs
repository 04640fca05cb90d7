namespace Halvex.Game;

/// A thrown explosive of either side, or a mine. A throw is worked out beforehand as a list of points and then flown;
/// the light blinks faster and faster until the fuse ends.
public partial class GrenadeController : Component
{
    public Action? OnExplode_Callback;

    // The built-in explosion, used when no Explosion component takes its place.
    public float DamageExplosion = 200;
    public float radioExpansion = 2;
    public LayerMask LayerHit = Layers.Shootable;
    public SceneObject? preloadExplosionPrefab;

    /// Hurts a player behind his cover too: he has to shoot it or run.
    public bool IgnoresCover;

    public float tiempoToExplode = 10;
    public bool explodeOnFirstHit;

    /// The blinking light; the dots of the preview are copies of it.
    public Renderer? grenadeAdd_renderer;
    public bool HasTargetMark;
    public bool ACtivateTargetMarkOnStart;

    /// Only Zeno's grenades have one: they float, and fall once he lets go.
    public RigidBody? AttachedRb;

    public bool InScene;
    public bool isActive;
    public bool isExplotada;

    /// The player's own bullets pass it.
    public bool IsHeldByPlayer;

    /// Soldiers run from it.
    public bool ScaresSoldiers;

    Explosion? controlledExplosion;
    bool istargetting;
    float counterDown;
    float untilBlink = 0.5f;

    public bool IsExploded => isExplotada;
    public bool IsActive => isActive;

    public static bool IsMissionOver => SceneController.instance.Live?.estadoescena >= SceneController.EstadosEscena.muerto;

    /// Seconds between the changes of a warning light, when this share of the fuse has burnt.
    public static float BlinkPeriod(float burnt) => burnt switch
    {
        < 0.5f => 0.5f,
        < 0.75f => 0.25f,
        < 0.9f => 0.1f,
        _ => 0.05f,
    };

    protected override void OnStarted()
    {
        if (ACtivateTargetMarkOnStart) ShowTargetMark();
    }

    protected override void OnDisabled()
    {
        SceneController.instance.Live?.grenadesActivas.Remove(this);
        HideTargetMark();
        HideTrayectoria();
    }

    protected override void OnFrame()
    {
        if (isExplotada || !isActive || MissionPause.IsOn) return;
        if (isLaunching) Fly();
        BurnFuse();
    }

    public void SetControlledExplosion(Explosion explosion)
    {
        controlledExplosion = explosion;
        explosion.OnInit();
    }

    /// Lights the fuse.
    public void Activation()
    {
        ActivationButDontExplode();
        isActive = true;
    }

    public void ActivationButDontExplode()
    {
        controlledExplosion?.OnActive();
        InScene = true;
        var live = SceneController.instance.Live?.grenadesActivas;
        if (live != null && !live.Contains(this)) live.Add(this);
    }

    public void ExplosionNow() => boom(explotadaporplayer: false);

    public void Explode(float delay, bool explotadaporplayer) => StartRoutine(ExplodeAfter(delay, explotadaporplayer));

    /// The object lives on while its blast is dealt out, but must no longer be seen or shot.
    public void HideBody()
    {
        foreach (var renderer in GetAllInChildren<Renderer>()) renderer.Enabled = false;
        foreach (var collider in GetAllInChildren<Collider>()) collider.Enabled = false;
    }

    IEnumerator ExplodeAfter(float delay, bool byPlayer)
    {
        yield return Wait.Seconds(delay);
        boom(byPlayer);
    }

    void BurnFuse()
    {
        counterDown += Time.Delta;
        float burnt = counterDown / tiempoToExplode;
        if (burnt >= 1)
        {
            ExplosionNow();
            return;
        }

        untilBlink -= Time.Delta;
        if (untilBlink >= 0) return;
        untilBlink = BlinkPeriod(burnt);
        grenadeAdd_renderer?.Enabled = !grenadeAdd_renderer.Enabled;
    }

    void boom(bool explotadaporplayer)
    {
        HideTargetMark();
        if (isExplotada) return;

        isExplotada = true;
        isActive = false;
        HideTrayectoria();
        CancelInvoke(nameof(ExplosionNow));
        StopAllRoutines();
        SceneController.instance.Live?.grenadesActivas.Remove(this);
        if (explotadaporplayer) MissionTempData.num_granadas_enemigas_acertadas++;

        if (controlledExplosion != null) controlledExplosion.OnExplode(Transform.Position, explotadaporplayer);
        else StartRoutine(BuiltInExplosion());
        OnExplode_Callback?.Invoke();
    }

    IEnumerator BuiltInExplosion()
    {
        HideBody();
        var blast = new Blast(Object, Transform.Position, radioExpansion, DamageExplosion, LayerHit);
        yield return blast.AsGrenade(preloadExplosionPrefab, waveRadius: 1.8f, waveTime: 1, IgnoresCover);
        Object.IsOn = false;
    }

    void ShowTargetMark()
    {
        if (!HasTargetMark || istargetting) return;
        istargetting = true;
        TargettingScreen.instance.Live?.CreateTargetting(Object);
    }

    void HideTargetMark()
    {
        if (!istargetting) return;
        istargetting = false;
        TargettingScreen.instance.Live?.DestroyTargetting(Object);
    }
}
