namespace Halvex.Game;

/// Its sprite glows when it is switched on, and cools down.
public class Ember : Component
{
    public float Seconds = 1.6f;

    SpriteRenderer glow;
    Color hot;
    float litAt;

    protected override void OnCreated()
    {
        glow = Get<SpriteRenderer>()!;
        hot = glow.Color;
    }

    protected override void OnEnabled() => litAt = Time.Now;

    protected override void OnFrame()
    {
        float left = Maths.Clamp01(1 - (Time.Now - litAt) / Seconds);
        glow.Color = hot.WithAlpha(hot.A * left * left);
    }
}
