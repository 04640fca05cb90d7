namespace Halvex.Game;

/// At the first press on its element, calls a method of the scene's first component of a type. Both are given by name.
public class DetectTouchCustom : Component, IPointerDown
{
    public string objTargetType = "";
    public string objfunction = "";

    bool isDown;

    public void OnPointerDown(Pointer pointer)
    {
        if (isDown) return;
        isDown = true;
        var target = Scene.FindAll<Component>().Find(component => component.GetType().Name == objTargetType);
        if (target?.GetType().GetMethod(objfunction, Type.EmptyTypes) is { } method) method.Invoke(target, null);
        else Log.Warning("Metodo o function no coincide con lo puesto:" + objfunction);
    }
}
