namespace Halvex.Game;

/// Takes the messages of a `TestBox2`, and shows them.
public class BlowCounter : Component
{
    public Label shown;

    float taken;

    public void ApplyDamage(float damage) => taken += damage;

    public void PointHit(Vector3 point) => shown.Text = $"{taken} damage, last at {point:0.0}";
}
