/*
 * Spawns shadow decals for a soldier, one group for each numbered sun marker in the scene. Cast
 * creates them through Add, which lists them so that DestroyShadows can remove them later.
 */
namespace Halvex.Game;

/// The dark patches under a soldier, one set for each sun that the scene marks with "refSunCircle0" or "refSun0" and so on.
public class GroundShadows
{
    const int MostSuns = 4;

    readonly List<DecalController> patches = [];

    public void Cast(EnemyController soldier)
    {
        for (int i = 0; i < MostSuns; i++)
        {
            // The soft marker wins if a number has both kinds. The first number with neither ends
            // the search: with suns 0 and 2 but no 1, only sun 0 casts.
            if (Scene.FindObject("refSunCircle" + i) is { } softSun)
            {
                Add("ShadowFootCircle", softSun)?.refCintura = soldier.Hips;
            }
            else if (Scene.FindObject("refSun" + i) is { } sun)
            {
                Add("ShadowFoot", sun)?.refPie = soldier.tr.FindDeep("RightFoot");
                Add("ShadowFoot", sun)?.refPie = soldier.tr.FindDeep("LeftFoot");
            }
            else
            {
                return;
            }
        }
    }

    public void DestroyShadows()
    {
        foreach (var patch in patches) patch.Live?.Object.Destroy();
        patches.Clear();
    }

    DecalController? Add(string name, SceneObject sun)
    {
        if (Resources.Spawn<DecalController>("KorvanePrefabs/" + name) is not { } patch) return null;
        patch.refSun = sun.Transform.Position;
        patches.Add(patch);
        return patch;
    }
}
