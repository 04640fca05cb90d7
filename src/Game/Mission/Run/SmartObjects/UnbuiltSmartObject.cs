namespace Halvex.Game;

/// A kind that a level may name, but that does nothing: to reach, use or leave it is an error.
public abstract class UnbuiltSmartObject : SmartObject
{
    public override void Arrive(SceneObject owner) => Refuse();

    public override void Use() => Refuse();

    public override void Leave() => Refuse();

    protected void Refuse() => Log.Error($"[{GetType().Name}] {Name}: not implemented");
}
