namespace Halvex.Game;

/// A beam or gantry that sweeps past the player: it warns him once, and hits him once if he is up and firing.
public class barreraGolpe : Component
{
    const float VerdictSeconds = 3;

    public float DistanceAviso = 25;
    public float DistanceMinGolpe = 5;
    public float DamageToApply = 100;
    public bool AvisoOnce, ActivationOnce;

    /// A note for the level's author; nothing reads it.
    public Collider? playercollider;

    protected override void OnFrame()
    {
        if (ActivationOnce || SceneController.instance.Live?.myplayercontrol.Live is not { } player) return;
        Vector3 hips = (player.Hips ?? player.Transform).Position, toPlayer = hips - Transform.Position;
        if (!AvisoOnce && toPlayer.Length() < DistanceAviso)
        {
            AvisoOnce = true;
            player.TellToDuck();
        }

        // One who is still rising counts as covered, and the blow would be spent on his cover.
        if (toPlayer.Length() >= DistanceMinGolpe || !player.isfiring || player.is_changing_toAim) return;

        ActivationOnce = true;
        float life = player.actual_life;
        var blow = toPlayer.Normalized;
        player.ApplyDamage(DamageToApply, blow, hips, -blow, Object, PlayerControl.origenDamage.destruible, Object);

        // A perk or his cover may have kept it from him.
        if (player.actual_life >= life) return;
        player.Announce(
            "PLAYER DAMAGED!", VerdictSeconds, Korvane.enumcolores.blanco, Korvane.enumcolores.rojo, hasPriority: true);
    }
}
