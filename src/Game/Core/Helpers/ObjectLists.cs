namespace Halvex.Game;

/// For the lists of objects that a scene gives to a component. An entry may be empty or destroyed.
public static class ObjectLists
{
    public static void SwitchAll(this List<SceneObject?> objects, bool isOn)
    {
        foreach (var switched in objects) switched.Live?.IsOn = isOn;
    }
}
