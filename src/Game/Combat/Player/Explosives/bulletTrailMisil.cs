namespace Halvex.Game;

/// A rocket of either side: it flies straight to its point while its body weaves, and explodes there.
public class bulletTrailMisil : Component
{
    public float speed = 200;
    public bool IgnoreTimeScale;
    public Particles? myparticles;

    /// The visible body, which weaves by `heightScale` metres at most.
    public Transform? tr;
    public float heightScale = 3;
    public float xScale = 1;

    public LayerMask LayerHit = Layers.Shootable;
    public float radioExpansion = 2;
    public float DamageExplosion = 100;
    public SceneObject? preloadExplosion;
    public ScorchMarks Marks = new();

    /// It is aimed at the player: he is warned, can be hurt, and may shoot it down through `grenadelinked`.
    public bool affectPlayer;
    public GrenadeController? grenadelinked;
    public bool HasTargetMark;

    public Vector3 hitpoint;
    public bool isActivo;
    public bool stop;

    Hit target;
    Transform? ride;
    Vector3 placeOnRide;
    Vector3 Offset;
    float tiempoLlegada;
    float tiempoActual;

    SceneObject VisibleBody => tr != null ? tr.Object : Object;

    protected override void OnCreated()
    {
        Offset = new Vector3(Random.Range(-1f, 0.5f), Random.Range(1f, 2f), 0);
        preloadExplosion ??= Resources.Load<SceneObject>("Prefabs/splatters/misilExplosion");
    }

    public void StartMissile(Vector3 pointobj) => StartMissile(new Hit { Point = pointobj });

    public void StartMissile(Hit target)
    {
        this.target = target;
        hitpoint = target.Point;
        Transform.LookAt(hitpoint);
        tiempoLlegada = Vector3.Distance(Transform.Position, hitpoint) / speed;
        tiempoActual = 0;
        isActivo = true;
        myparticles?.Play();

        if (HasTargetMark) TargettingScreen.instance.Live?.CreateTargetting(VisibleBody);
        if (!affectPlayer) return;
        SceneController.instance.Live?.UpdateMensajeCentral(LoadLanguage.gettext("ALERT MISIL"), 2, new Color(1, 0, 0, 1), true);
    }

    /// Its point moves with a ride from now on, or it would never reach somebody who is carried along.
    public void Pursue(Transform carrier) => (ride, placeOnRide) = (carrier, carrier.InverseTransformPoint(hitpoint));

    protected override void OnFrame()
    {
        if (!isActivo || stop || MissionPause.IsOn) return;

        if (affectPlayer && grenadelinked is { isExplotada: true })
        {
            StartRoutine(Finish(explodes: false));
            return;
        }

        float delta = CombatClock.Delta(IgnoreTimeScale);
        if (ride != null) Steer(delta);
        Transform.Translate(Transform.Forward * (speed * delta));
        tiempoActual += delta;
        if (tiempoActual > tiempoLlegada) StartRoutine(Finish(explodes: true));
        else if (tr != null) Weave(delta);
    }

    void Steer(float delta)
    {
        hitpoint = ride!.TransformPoint(placeOnRide);
        Transform.LookAt(hitpoint);
        if (delta > 0) speed = Vector3.Distance(Transform.Position, hitpoint) / MathF.Max(tiempoLlegada - tiempoActual, delta);
    }

    /// The weave swells after the launch and dies away before the impact.
    void Weave(float delta)
    {
        float flown = tiempoActual / tiempoLlegada;
        float swell = Maths.Clamp01(3 * tiempoActual);
        float size = (1 - flown * flown) * swell * heightScale * Maths.Perlin(Time.Now * xScale, 0);
        tr!.LocalPosition = Vector3.Mix(tr.LocalPosition, Offset * size, 15 * delta);
    }

    IEnumerator Finish(bool explodes)
    {
        const float smokeTime = 2;

        stop = true;
        if (HasTargetMark) TargettingScreen.instance.Live?.DestroyTargetting(VisibleBody);
        Get<SoundSource>()?.Stop();
        foreach (var exhaust in GetAllInChildren<Particles>()) exhaust.Stop();
        foreach (var body in GetAllInChildren<MeshRenderer>()) body.Enabled = false;
        if (explodes)
        {
            grenadelinked.Live?.HideBody();
            Marks.Lay(Name, hitpoint, target);
            var blast = new Blast(Object, hitpoint, radioExpansion, DamageExplosion, LayerHit);
            yield return blast.AsRocket(preloadExplosion, affectPlayer);
        }

        yield return Wait.Seconds(smokeTime);
        Object.Destroy();
    }
}
