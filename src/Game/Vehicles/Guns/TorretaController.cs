namespace Halvex.Game;

/// A mounted gun, manned by the player or by a guard. Whoever mans it aims and deals the damage; the gun spins up,
/// flashes, shakes, smokes and breaks.
public class TorretaController : Component
{
    const string BurstSound = "KorvanePrefabs/AudioClips/Torreta/sfx_rt_gp_tower_burst_loop";
    const string SpinUpSound = "KorvanePrefabs/AudioClips/Torreta/sfx_res_torreta_enginestart";
    const string SpinDownSound = "Sounds/machine/gun_spin_down", HissSound = "Sounds/machine/gun_hiss";
    const float BarrelStep = 40;
    const float Shudder = 0.02f;
    const float FlashTime = 0.05f;

    public PlayerWeapon weapon = new();
    public bool isActivo;
    public bool isDamaged;

    /// No guard is on it.
    public bool isEmpty = true;
    public EnemyController? myenemyasociado;
    public SmartObject? currentSmartObject;

    // The swivel, the gun on it, and its barrels.
    public Transform soporte;
    public Transform? soporteMinigun;
    public Transform? canon, canon2;
    public Transform muzzleflash;
    public Transform? muzzleflash2;

    /// Turns with the swivel but stays level; the gunner's place is on it.
    public Transform? carriage;

    /// These show the heat.
    public SpriteRenderer[] glows = [];

    // Where a guard stands, and where the player does.
    public Transform posenemypos;
    public Transform AnchorPosition;

    public SceneObject? humoDestroyed;
    public Particles? humoCanon, humoCanon2;
    public SceneObject? CanvasTorreta;

    /// The spin, 0 to 1, from which it fires.
    public float RPMToFire = 0.95f;
    public float actualSpeedRotating;
    public bool isRotatingCanon;

    /// Overheated: the barrels smoke when they stop.
    public bool sobrecalentamiento;

    SoundSource myaudioSource;
    Vector3 restPosition;
    int counterbalas;

    public PlayerWeapon Weapon => weapon;
    public Vector3 Muzzlepos => (muzzleflash2 != null && counterbalas % 2 == 0 ? muzzleflash2 : muzzleflash).Position;

    protected override void OnCreated()
    {
        weapon.LoadParams();
        weapon.CreateProjectilesPool();
        myaudioSource = Get<SoundSource>() ?? Object.Add<SoundSource>();
        restPosition = soporteMinigun?.LocalPosition ?? Vector3.Zero;
        endflash();
        ShowSmoke(false);
        Glow(0);
        DisableTurret();
    }

    public void ActivarTorreta() => SetManned(true);

    public void DisableTurret() => SetManned(false);

    public void startRotating()
    {
        if (isDamaged) return;
        if (!isRotatingCanon) counterbalas = 0;
        isRotatingCanon = true;
    }

    public void endrotating()
    {
        if (!isRotatingCanon) return;
        isRotatingCanon = false;
        myaudioSource.Stop();
        myaudioSource.PlayOnce(Resources.Load<Clip>(SpinDownSound), actualSpeedRotating);
    }

    /// The swivel's forward axis points back at the gunner.
    public void Swivel(Quaternion rotation)
    {
        soporte.Rotation = rotation;
        carriage?.LocalEulerAngles = new Vector3(0, soporte.LocalEulerAngles.Y, 0);
    }

    public void Glow(float heat)
    {
        foreach (var glow in glows) glow.Color = glow.Color.WithAlpha(heat * heat);
    }

    public void Hiss() => myaudioSource.PlayOnce(Resources.Load<Clip>(HissSound));

    public bool CanShoot() => actualSpeedRotating >= RPMToFire;

    public bool HasOwner() => myenemyasociado != null || currentSmartObject.Live?.owner != null;

    /// Before the barrels are up to speed there is only the motor's whine.
    public void Shoot()
    {
        if (CanShoot())
        {
            counterbalas++;
            ShowFlashes(true);
            Invoke(nameof(endflash), FlashTime);
        }

        var sound = Resources.Load<Clip>(CanShoot() ? BurstSound : SpinUpSound);
        if (myaudioSource.Clip == sound && myaudioSource.IsPlaying) return;
        (myaudioSource.Clip, myaudioSource.Loop) = (sound, CanShoot());
        myaudioSource.Play();
    }

    /// A guard's shot.
    public void ShootAndSpawnBulletLine(Vector3 puntofinal)
    {
        Shoot();
        if (!CanShoot()) return;

        sobrecalentamiento = true;
        var line = Resources.Load<bulletTrailMove>("Prefabs/bulletline_torreta")?.Copy(Muzzlepos, Quaternion.Identity);
        line?.StarMoving(puntofinal);
    }

    public void endflash() => ShowFlashes(false);

    /// Called by its destructible part.
    public void torretaDestruida()
    {
        if (isDamaged) return;
        isDamaged = true;
        if (myenemyasociado != null) myenemyasociado.soltarTorreta();
        else if (HasOwner()) currentSmartObject!.Leave();

        endrotating();
        Glow(0);
        CanvasTorreta?.IsOn = false;
        humoDestroyed?.IsOn = true;
        MissionTempData.num_torretas_destrozadas++;
    }

    protected override void OnFrame()
    {
        if (isDamaged)
        {
            soporte.LocalRotation = Quaternion.Mix(soporte.LocalRotation, Quaternion.Euler(-60, 0, 0), 3 * Time.Delta);
            return;
        }

        if (!HasOwner()) endrotating();
        // The next shot starts the sound again.
        if (MissionPause.IsOn) myaudioSource.Stop();
        if (!isActivo) return;

        actualSpeedRotating = Maths.Lerp(actualSpeedRotating, isRotatingCanon ? 1 : 0, 3 * Time.Delta);
        var spin = new Vector3(0, 0, actualSpeedRotating * PerFrame.Step(BarrelStep));
        canon?.Rotate(spin);
        canon2?.Rotate(spin);
        ShowSmoke(sobrecalentamiento && !isRotatingCanon);

        float jolt = actualSpeedRotating > RPMToFire ? Random.Fx.Range(-Shudder, Shudder) : 0;
        soporteMinigun?.LocalPosition = restPosition + new Vector3(jolt, jolt, 0);
        soporteMinigun?.LocalEulerAngles = new Vector3(30 * jolt);
    }

    void SetManned(bool isManned)
    {
        isActivo = isManned;
        Get<DestructionSimple>()?.Enabled = isManned;
        CanvasTorreta?.IsOn = isManned;
    }

    void ShowFlashes(bool areShown)
    {
        muzzleflash?.Get<Renderer>()?.Enabled = areShown;
        muzzleflash2?.Get<Renderer>()?.Enabled = areShown;
    }

    void ShowSmoke(bool isSmoking)
    {
        foreach (var smoke in (ReadOnlySpan<Particles?>)[humoCanon, humoCanon2])
        {
            if (!isSmoking) smoke?.Stop();
            else if (smoke is { IsPlaying: false }) smoke.Play();
        }
    }
}
