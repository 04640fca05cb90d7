/*
 * Puts one soldier at a time into the mission, registers him there and starts his entry. `SetData`
 * has to come before `Spawn` for a record to count; without one, the path and covers already in
 * the slot's fields serve.
 */
using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// A spawner's slot for soldiers.
public class EnemySpawnSlot : SpawnSlot
{
    public List<Transform> InitialPath = [];
    public List<CoberturaEnemy> CoversPreferentes = [];
    public float Delay = 0.1f;

    EnemyData? data;
    EnemyController? enemy;

    public override bool PlacesEnemies => true;

    public void SetData(EnemyData data)
    {
        this.data = data;
        InitialPath = scene.FindPath(data.inital_Path);
        CoversPreferentes = scene.FindCovers(data.Covers_Preferentes);
    }

    public override void Spawn(SceneObject element)
    {
        InitElement(element);
        Element = element;
        scene.AddEnemy(enemy);
        // Keeps a soldier who is already listed from being entered twice.
        if (!scene.map_enemies_OleadaActual.Contains(enemy)) scene.map_enemies_OleadaActual.Add(enemy);
        StartRoutine(Watch(enemy.Activarenemy(Delay), readyForSpawn));
    }

    public bool readyForSpawn() => enemy == null || enemy.isDead;

    [MemberNotNull(nameof(enemy))]
    void InitElement(SceneObject element)
    {
        enemy = element.Get<EnemyController>()!;
        if (data != null) DataUtils.SetNotInSceneData(enemy, data);
        enemy.isActivo = false;
        enemy.InitialPath = InitialPath;
        enemy.coversPreferentes = CoversPreferentes;
        enemy.myscenecontroller = scene;
        enemy.myplayercontrol = scene.myplayercontrol;
        // Path, covers and scene references are in place before `PreStart`, and shooting is
        // enabled only after it.
        enemy.PreStart();
        enemy.isActivoToShooting = true;
    }
}
