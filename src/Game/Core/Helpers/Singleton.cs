namespace Halvex.Game;

/// Hands out the one component of a type: the one in the scene, or else a new one that lasts for the whole run.
public static class Singleton<T> where T : Component, new()
{
    static T? instance;

    public static bool HasInstance => instance != null;

    public static bool IsDestroyed => !HasInstance;

    /// None once the program is quitting, so that nothing is made anew while all else is taken down.
    public static T? Instance => App.IsQuitting ? null : instance = instance.Live ?? Scene.Find<T>() ?? Create();

    static T Create()
    {
        var holder = new SceneObject(typeof(T).Name);
        holder.SurviveSceneChanges();
        return holder.Add<T>();
    }
}
