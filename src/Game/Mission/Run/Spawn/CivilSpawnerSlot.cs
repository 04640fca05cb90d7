/*
 * Puts one civilian at a time into the mission. `SetData` looks up the record's paths, `Spawn`
 * hands them to the actor and starts its entry, and `Watch` then polls `readyForSpawn` until the
 * slot can be reported free.
 */
using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// A spawner's slot for civilians.
public class CivilSpawnerSlot : SpawnSlot
{
    public List<Transform> InitialPath = [];
    public List<Transform> CaminoDeFuga01 = [];
    public float Delay = 0.1f;

    CivilData? data;
    civilianController? civil;

    public override bool PlacesEnemies => data is { IsEnemy: true };

    public void SetData(CivilData data)
    {
        this.data = data;
        InitialPath = scene.FindPath(data.inital_Path);
        CaminoDeFuga01 = scene.FindPath(data.CaminoFuga);
    }

    public override void Spawn(SceneObject element)
    {
        InitElement(element);
        Element = element;
        // Relies on `InitElement` having set `civil`; only a hostile civilian joins the enemies.
        if (civil.IsEnemy) scene.AddEnemy(civil);
        StartRoutine(Watch(civil.ActivarCivil(Delay), readyForSpawn));
    }

    public bool readyForSpawn() => civil == null || civil.isDead;

    [MemberNotNull(nameof(civil))]
    void InitElement(SceneObject element)
    {
        civil = element.Get<civilianController>()!;
        if (data != null) DataUtils.SetNotInSceneData(civil, data);
        civil.isActivo = false;
        // Set after the record is applied, so the slot's own paths stand.
        civil.InitialPath = InitialPath;
        civil.CaminoDeFuga01 = CaminoDeFuga01;
        civil.myscenecontroller = scene;
    }
}
