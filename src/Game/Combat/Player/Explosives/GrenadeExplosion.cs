/*
 * Registers itself with its GrenadeController on creation and then waits for the controller to
 * call OnExplode. That starts a routine which hides the body, hands position, radius, damage and
 * layers to a Blast, waits for it and then switches the controller's object off. OnInit and
 * OnActive have nothing to do here.
 */
namespace Halvex.Game;

/// The blast of a thrown grenade: it hurts the player and everyone else within its radius, and raises the alarm.
public class GrenadeExplosion : Component, Explosion
{
    public const string DefaultEffect = "Prefabs/splatters/GrenadeExplosion";

    public GrenadeController controller;
    public LayerMask layerHit = Layers.Shootable;
    public float DamageExplosion = 200;
    public float radioExpansion = 2;
    public SceneObject? preloadExplosionPrefab;

    public LayerMask LayerHit => layerHit;
    public ExplosionType Type => ExplosionType.GRENADE;
    public float ExplosionRadius => radioExpansion;
    public float ExplosionDamage => DamageExplosion;
    public GrenadeController? Controller => controller;

    protected override void OnCreated()
    {
        preloadExplosionPrefab ??= Resources.Load<SceneObject>(DefaultEffect);
        controller ??= Get<GrenadeController>()!;
        controller.SetControlledExplosion(this);
    }

    public void OnInit() { }

    public void OnActive() { }

    public void OnExplode(Vector3 position, bool explodedByPlayer) => StartRoutine(Explode(position));

    IEnumerator Explode(Vector3 position)
    {
        controller.HideBody();
        if (!GrenadeController.IsMissionOver)
        {
            var blast = new Blast(Object, position, radioExpansion, DamageExplosion, layerHit);
            yield return blast.AsGrenade(preloadExplosionPrefab, waveRadius: 3.8f, waveTime: 5);
        }
        // Reached once the blast routine has run its course, or straight away when the mission is
        // over, in which case no Blast is made.
        controller.Object.IsOn = false;
    }
}
