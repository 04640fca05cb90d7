namespace Halvex.Game;

/// Feeds the laser that stands at its end, or will come up there. When its console is shut the line goes dark, and the surge
/// costs that laser a share of its health.
public class PowerLine : SmartObject
{
    const float Reach = 1;

    public Transform End;
    public float Share = 0.4f;
    public List<SceneObject?> Lit = [];
    public Clip? Surge;

    bool isShut;

    public override void Arrive(SceneObject owner) => Use();

    public override void Use()
    {
        Lit.SwitchAll(false);
        isShut = true;
    }

    protected override void OnFrame()
    {
        if (!isShut) return;
        foreach (var laser in SceneController.instance.map_custom_enemies)
        {
            if (laser.Live is not { IsAlive: true } || Vector3.Distance(laser.Transform.Position, End.Position) > Reach) continue;
            isShut = false;
            Sound.PlayAt(Surge, End.Position);
            laser.ApplyDamage(null, laser.InitialHealth * Share, Vector3.Up, End.Position + Vector3.Up);
            return;
        }
    }
}
