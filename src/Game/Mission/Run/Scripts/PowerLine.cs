namespace Halvex.Game;

/// Feeds the laser that stands at its end. When its console is shut the line goes dark, and the surge costs the laser a share
/// of its health.
public class PowerLine : SmartObject
{
    const float Reach = 1;

    public Transform End;
    public float Share = 0.4f;
    public List<SceneObject> Lit = [];
    public Clip? Sound;

    public override void Arrive(SceneObject owner) => Use();

    public override void Use()
    {
        Lit.ForEach(light => light.IsOn = false);
        Engine.Sound.PlayAt(Sound, End.Position);
        foreach (var enemy in SceneController.instance.map_custom_enemies)
            if (enemy.Live is { IsAlive: true } && Vector3.Distance(enemy.Transform.Position, End.Position) < Reach)
                enemy.ApplyDamage(null, enemy.InitialHealth * Share, Vector3.Up, End.Position + Vector3.Up);
    }
}
