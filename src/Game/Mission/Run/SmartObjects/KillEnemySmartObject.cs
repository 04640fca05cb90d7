namespace Halvex.Game;

/// A placeholder: whatever is asked of it is an error.
public class KillEnemySmartObject : SmartObject
{
    public bool UseOnLeave;
    public string EnemyName = "";

    public override void Arrive(SceneObject owner) => Refuse();

    public override void Use() => Refuse();

    public override void StopUse() => Refuse();

    public override void Leave() => Refuse();

    void Refuse() => Log.Error($"[{nameof(KillEnemySmartObject)}] {Name}: not implemented");
}
