namespace Halvex.Game;

/// Beams across the way of the player's drone, which comes from behind the gate. Shot out, they are gone; a drone that flies
/// into them burns them out, and its pilot gets the shock.
public class LaserGate : Component
{
    const float ShakeOfShock = 1;

    public SceneObject Beams;

    /// What it costs the pilot, of the health that she began with.
    public float Shock = 0.25f;

    /// Shown where the drone went through.
    public SceneObject? Surge;

    protected override void OnFrame()
    {
        if (!Beams.IsOn || SceneController.instance.Live?.myplayercontrol.Live is not { } pilot) return;
        if (pilot.dronplayercontrol.Live is not { } drone) return;
        if (Transform.InverseTransformPoint(drone.Transform.Position).Z < 0) return;

        Beams.IsOn = false;
        Surge?.IsOn = true;
        pilot.ApplyDirectDamage(
            Shock * pilot.initial_life, Transform.Forward, pilot.Head.Position, PlayerControl.origenDamage.destruible);
        pilot.Jolt(ShakeOfShock);
    }
}
