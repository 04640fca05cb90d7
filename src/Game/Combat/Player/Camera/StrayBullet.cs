namespace Halvex.Game;

/// A further bullet in the final shot's film: it bobs beside the first, then flies on alone into whatever stands behind.
public class StrayBullet : Component
{
    const float BobReach = 0.1f;
    const float Damage = 100;

    // The film keeps its own time: metres in a real second.
    const float Speed = 12;

    Vector3 home;
    LayerMask obstacles;
    bool isLoose;

    protected override void OnCreated() => home = Transform.LocalPosition;

    /// Leaves the first bullet; it stays in `film` and goes with it.
    public void FlyOn(Transform film, Vector3 direction, LayerMask mask)
    {
        Transform.Parent = film;
        Transform.Forward = direction;
        obstacles = mask;
        isLoose = true;
    }

    protected override void OnFrame()
    {
        if (!isLoose)
        {
            Transform.LocalPosition = home + Vector3.Forward * (BobReach * MathF.Sin(Time.UnscaledNow));
            return;
        }

        float step = Speed * Time.UnscaledDelta;
        if (Physics.Raycast(Transform.Position, Transform.Forward, out Hit hit, step, obstacles)) Land(hit);
        else Transform.Translate(Transform.Forward * step);
    }

    void Land(Hit hit)
    {
        var facing = Quaternion.LookRotation(hit.Normal);
        BulletHoles.createdbulletHole(hit.Object.Tag)?.Copy(hit.Point, facing).Transform.Parent = hit.Collider.Transform;
        hit.Collider.GetInParent<DestructionSimple>()?.ApplyDamage(Damage, hit.Point, Transform.Forward, facing);
        Object.IsOn = false;
    }
}
