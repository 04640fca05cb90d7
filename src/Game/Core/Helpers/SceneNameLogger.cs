/*
 * Subscribes to scene loads while enabled and keeps each scene's index and name in two parallel
 * lists, oldest first, from which `getlastscene` picks the scene to go back to.
 */
namespace Halvex.Game;

/// Remembers the last scenes, so that a back button knows where it leads.
public class SceneNameLogger : Component
{
    public static SceneNameLogger? instance;

    public int countermaxlog = 5;

    public List<int> LastScenes { get; } = [];

    public List<string> LastScenesName { get; } = [];

    protected override void OnCreated()
    {
        instance = this;
        Object.SurviveSceneChanges();
    }

    protected override void OnEnabled() => Scene.Loaded += Remember;

    protected override void OnDisabled() => Scene.Loaded -= Remember;

    /// <summary>
    /// The newest entry is the current scene, so the one before it is second from the end. With A,
    /// B, C recorded this gives B.
    /// </summary>
    public string getlastscene() => LastScenesName.Count >= 2 ? LastScenesName[^2] : "main";

    void Remember(int index, string name)
    {
        LastScenes.Add(index);
        LastScenesName.Add(name);
        // Each load adds one entry, so dropping one keeps the limit. Both lists must drop together
        // to stay aligned.
        if (LastScenes.Count <= countermaxlog) return;
        LastScenes.RemoveAt(0);
        LastScenesName.RemoveAt(0);
    }
}
