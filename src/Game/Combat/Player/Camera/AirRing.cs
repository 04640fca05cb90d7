namespace Halvex.Game;

/// A ring of pressed air behind the final shot's bullet. It widens and fades in real time, as the world stands still.
public class AirRing : Component
{
    public float Life = 0.9f;
    public float Growth = 5;

    SpriteRenderer ring;
    float opacity;
    float age;

    protected override void OnCreated()
    {
        ring = Get<SpriteRenderer>()!;
        opacity = ring.Color.A;
    }

    protected override void OnFrame()
    {
        age += Time.UnscaledDelta / Life;
        Transform.LocalScale = Vector3.One * Maths.Lerp(0.2f, Growth, MathF.Sqrt(age));
        ring.Color = ring.Color.WithAlpha(opacity * (1 - age));
        if (age >= 1) Object.Destroy();
    }
}
