namespace Halvex.Game;

/// Shows a machine's damage: smoke and fire in stages, and at the end an explosion and parts that drop off.
public class ParticlesDamagedController : Component
{
    const float Shake = 1.5f;
    const float UsualPartSize = 0.3f;

    /// Stage i of n appears beyond a damage of (i + 1) / n. The last is never reached; `objsShowOnDestroyed` may list it.
    public List<SceneObject?> particlesToShow = [];

    public List<SceneObject?> objsShowOnDestroyed = [];
    public List<SceneObject?> objsHideOnDestroyed = [];
    public List<SceneObject?> objsRigidbodyOnDestroyed = [];

    /// Without this point there is no explosion.
    public Transform? fireExplosionFx;

    public SceneObject? ExplosionPrefab;
    public float porcentageDamaged;
    public bool isdamaged;

    protected override void OnCreated()
    {
        particlesToShow.SwitchAll(false);
        ExplosionPrefab ??= Resources.Load<SceneObject>(BulletHoles.Folder + "explosionFX");
    }

    /// `valueTo` is the share of its health that is lost.
    public void UpdateDamaged(float valueTo) => UpdateDamaged(valueTo, multiplierShake: 1);

    public void UpdateDamaged(float valueTo, float multiplierShake)
    {
        if (isdamaged) return;
        for (int i = 0; i < particlesToShow.Count - 1; i++)
            if (valueTo > (i + 1f) / particlesToShow.Count) particlesToShow[i].Live?.IsOn = true;
        porcentageDamaged = valueTo;
        if (valueTo >= 1) Wreck(multiplierShake);
    }

    void Wreck(float multiplierShake)
    {
        isdamaged = true;
        objsShowOnDestroyed.SwitchAll(true);
        objsHideOnDestroyed.SwitchAll(false);
        foreach (var part in objsRigidbodyOnDestroyed)
            if (part.Live is { IsOn: true } loose) Drop(loose);

        if (fireExplosionFx == null) return;
        ExplosionPrefab?.Copy(fireExplosionFx.Position, Quaternion.Identity);
        SceneController.instance.Live?.myplayercontrol.Live?.Jolt(multiplierShake * Shake);
    }

    static void Drop(SceneObject part)
    {
        if (part.Get<Collider>() == null)
        {
            var bounds = part.Get<MeshRenderer>()?.Mesh?.Bounds ?? new Bounds(Vector3.Zero, new Vector3(UsualPartSize));
            part.Attach(new BoxCollider { Center = bounds.Center, Size = bounds.Size });
        }
        if (part.Get<RigidBody>() != null) return;

        // A hit zone may be a trigger, which would fall through the ground.
        part.Get<Collider>()!.IsTrigger = false;
        part.Layer = Layers.Wreckage;
        part.Add<RigidBody>().AddForceAt(Random.Fx.InUnitSphere, part.Transform.Position, ForceMode.Impulse);
    }
}
