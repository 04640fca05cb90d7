namespace Halvex.Game;

/// The team-mate of a support mission: he flinches for the player and falls with him. He neither moves nor fires yet.
public class PlayerIAApoyo : Component
{
    const float DeathImpulse = 35;

    public Animator? anim;
    public bool isDead;

    protected override void OnCreated() => anim ??= Get<Animator>();

    public void ActivarMuerte(Vector3 fuerza, Transform? objetoToApplyForce, Vector3 punto)
    {
        if (isDead) return;

        isDead = true;
        anim.Enabled = false;
        Object.SetLayerDeep(Layers.DeadPlayer);
        foreach (var shape in GetAllInChildren<Collider>()) (shape.Enabled, shape.IsTrigger) = (true, false);
        Ragdoll.Build(Transform);
        objetoToApplyForce.Live?.Get<RigidBody>()?.AddForceAt(DeathImpulse * fuerza, punto, ForceMode.Impulse);
    }
}
