namespace Halvex.Game;

/// Switches an object on, for good.
public class ActivateGameObject : SmartObject
{
    public SceneObject? GO;

    public override void Arrive(SceneObject owner) => Use();

    public override void Use() => GO.Live?.IsOn = true;
}
