namespace Halvex.Game;

/// For many objects at once.
public static class ObjectLists
{
    /// Of the list that a scene gives to a component, an entry may be empty or destroyed.
    public static void SwitchAll(this List<SceneObject?> objects, bool isOn)
    {
        foreach (var switched in objects) switched.Live?.IsOn = isOn;
    }

    public static void DestroyChildren(this Transform parent)
    {
        while (parent.Children is [.., var child]) child.Object.Destroy();
    }
}
