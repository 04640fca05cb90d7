/*
 * Puts one spider at a time into the mission and reports the slot free once its object is no
 * longer active. `Spawn` prepares it, then `Watch` runs `Enter` to its end before it starts
 * polling.
 */
namespace Halvex.Game;

/// A spawner's slot for spider robots. The mission does not count them.
public class SpiderSpawnSlot : SpawnSlot
{
    public LinePath? InitialPath;
    public LinePath? Path;
    public Transform? SpawnPoint;
    public float Delay;

    SpiderData? data;
    SpiderController spider;

    bool IsSpiderAround => Element != null && Element.IsActive;

    public void SetData(SpiderData data)
    {
        this.data = data;
        // A name that isn't found leaves no spawn point, whereas a route that isn't found keeps
        // the one already set.
        SpawnPoint = Scene.FindObject(data.Spawn)?.Transform;
        InitialPath = DataUtils.FindRoute(data.InitalPath) ?? InitialPath;
        Path = DataUtils.FindRoute(data.PatrolPath) ?? Path;
    }

    public override void Spawn(SceneObject element)
    {
        InitElement(element);
        Element = element;
        StartRoutine(Watch(Enter(), () => !IsSpiderAround));
    }

    /// Destroys the spider without the damage of its explosion.
    public override void FreeElement()
    {
        // The spawner also calls this after the slot has reported itself free; the spider is
        // inactive by then, so nothing happens.
        if (!IsSpiderAround) return;
        spider.DamageExplosion = 0;
        spider.ApplyDamage(spider.damage_global, Vector3.Zero, Vector3.Zero);
    }

    void InitElement(SceneObject element)
    {
        spider = element.Get<SpiderController>()!;
        if (data != null)
        {
            DataUtils.SetNotInSceneData(spider, data);
            DataUtils.SetParts(spider, data);
            // Taken after the record is applied, so both values start out equal.
            spider.initialdamage = spider.damage_global;
        }
        spider.IsActivo = false;
        spider.SpawnPoint = SpawnPoint;
        spider.Movement.InitialPath.Curve = InitialPath;
        spider.Movement.PatrolRoute.Curve = Path;
        spider.Initialize();
    }

    IEnumerator Enter()
    {
        yield return spider.Activate(Delay);
        spider.Sense();
    }
}
