namespace Halvex.Game;

/// Tells whatever it strikes of the blow, and is gone.
public class TestBox2 : Component
{
    public float damage;

    protected override void OnCollision(Contact contact)
    {
        contact.Object.Send("ApplyDamage", damage);
        contact.Object.Live?.Send("PointHit", contact.Point);
        Object.Destroy();
    }
}
