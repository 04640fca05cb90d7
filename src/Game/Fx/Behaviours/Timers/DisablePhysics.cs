namespace Halvex.Game;

/// Lets a piece of debris tumble for a while and then leaves it lying, out of everybody's way.
public class DisablePhysics : Component
{
    public float TimeToDisable = 3;

    protected override void OnStarted() => Invoke(nameof(disablePhysics), TimeToDisable);

    void disablePhysics()
    {
        MovingGround.KeepAboard(this);
        Get<Collider>()?.Enabled = false;
        if (Get<RigidBody>() is not { } body) return;
        body.IsKinematic = true;
        body.DetectsCollisions = body.UsesGravity = false;
    }
}
