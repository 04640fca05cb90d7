using Halvex.Art;

namespace Halvex.Game;

/// The loose end of a guard's scarf. In the wind of a journey it flies from his neck, and hangs down when there is none.
public class FlyingScarf : Component
{
    const int Joints = 7;
    const float Length = 0.72f;

    /// The wind, in metres a second, in which it flies quite level.
    const float Gale = 14;
    const float Follow = 9, Pace = 15, Lag = 0.95f;

    public LineRenderer Cloth;

    Vector3 wind, lastPlace;
    float start;

    protected override void OnStarted()
    {
        // Everybody in the fight is given one, also those who wear a collar.
        if (Object.GetInParent<Outfit>() is { } outfit && !outfit.Look.Kit.HasFlag(Kit.Scarf))
        {
            Object.IsOn = false;
            return;
        }
        lastPlace = Transform.Position;
        start = Random.Fx.Range(0f, 10f);
        Cloth.Points = [.. Enumerable.Repeat(lastPlace, Joints)];
    }

    protected override void OnAfterFrame()
    {
        if (Time.Delta <= 0) return;
        var place = Transform.Position;
        var felt = Particles.Draught - (place - lastPlace) / Time.Delta;
        lastPlace = place;
        wind = Vector3.Mix(wind, felt, Follow * Time.Delta);

        float strength = Maths.Clamp01(wind.Length() / Gale);
        var along = Vector3.Mix(Vector3.Down, wind.Normalized, strength).Normalized;
        var across = Vector3.Cross(Vector3.Up, along);
        Cloth.Points[0] = place;
        for (int i = 1; i < Joints; i++)
        {
            // Waves run down it and grow towards its end.
            float phase = start + Time.Now * Pace - i * Lag, swing = 0.75f * strength * i / Joints;
            var way = along + Vector3.Up * (swing * MathF.Sin(phase)) + across * (swing * MathF.Sin(phase * 0.7f));
            Cloth.Points[i] = Cloth.Points[i - 1] + way.Normalized * (Length / (Joints - 1));
        }
    }
}
