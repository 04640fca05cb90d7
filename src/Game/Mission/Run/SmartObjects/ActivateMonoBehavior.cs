namespace Halvex.Game;

/// Enables a component, whatever the actor does, and never disables it.
public class ActivateMonoBehavior : SmartObject
{
    public Component? Behavior;

    public override void Arrive(SceneObject owner) => Use();

    public override void Use() => Behavior.Live?.Enabled = true;

    public override void Leave() => Use();
}
