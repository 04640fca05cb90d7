namespace Halvex.Game;

/// Lets a piece of debris tumble for a while and then leaves it lying, out of everybody's way.
public class DisablePhysics : Component
{
    public float TimeToDisable = 3;

    protected override void OnStarted() => Invoke(nameof(disablePhysics), TimeToDisable);

    void disablePhysics()
    {
        if (Get<RigidBody>() is { } body) (body.IsKinematic, body.DetectsCollisions, body.UsesGravity) = (true, false, false);
        Get<Collider>()?.Enabled = false;
    }
}
