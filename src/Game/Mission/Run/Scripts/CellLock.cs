namespace Halvex.Game;

/// The lock of the nearest cell. A mission lists it among its enemies, so that no wave ends with somebody still locked in.
public class CellLock : Component
{
    public SceneObject Padlock;
    public SceneObject Sparks;
    public Clip? Snap;

    protected override void OnCreated()
    {
        var enemy = Get<CustomEnemy>()!;
        enemy.OnPostActivateCallback = () =>
        {
            Transform.Position = enemy.InitialPath[0].Position;
            Padlock.IsOn = true;
        };
        enemy.DeadCallback = Break;
    }

    void Break()
    {
        (Padlock.IsOn, Sparks.IsOn) = (false, true);
        Sound.Play(Snap);
        Scene.FindAll<PrisonCell>().MinBy(cell => Vector3.Distance(cell.Transform.Position, Transform.Position))?.Open();
    }
}
