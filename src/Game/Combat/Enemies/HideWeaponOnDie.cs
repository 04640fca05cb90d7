namespace Halvex.Game;

/// A dropped weapon: it falls for a second, sinks for another, and is gone.
public class HideWeaponOnDie : Component
{
    const float SinkPerFrame = 0.0015f;

    public bool isHiding;

    /// Lets go of something that a dead hand held; it falls if it has a collider.
    public static void Drop(SceneObject thing, Transform? newParent)
    {
        thing.Transform.Parent = newParent;
        if (thing.Get<Collider>() is not { } collider) return;
        collider.Enabled = true;
        collider.IsTrigger = false;
        thing.Add<RigidBody>();
    }

    protected override void OnStarted()
    {
        Invoke(nameof(Hiding), 1);
        Object.Destroy(2);
    }

    protected override void OnFrame()
    {
        if (isHiding) Transform.Translate(Vector3.Down * PerFrame.Step(SinkPerFrame));
    }

    void Hiding()
    {
        MovingGround.KeepAboard(this);
        if (Body != null) Body.IsKinematic = true;
        isHiding = true;
    }
}
