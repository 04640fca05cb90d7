namespace Halvex.Game;

/// What an actor may do with a scripted hook of the level.
public interface ISmartObject
{
    SmartObjectType SOType { get; }
    OwnerType OwnerT { get; }
    SceneObject? Owner { get; }
    bool IsAvailable { get; set; }

    void Arrive(SceneObject owner);
    void Use();
    void Leave();
}
