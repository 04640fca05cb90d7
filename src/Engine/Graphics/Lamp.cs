namespace Halvex.Engine;

/// A passing light, as of a shot or a blast. Each picture is lit by the one that matters most to its camera.
public sealed class Lamp : Component
{
    static readonly List<Lamp> Lit = [];

    /// Linear light.
    public Vector3 Light = new(4, 2.2f, 0.8f);

    public float Radius = 3;

    /// Seconds in which it dies down after it was switched on; 0 burns on.
    public float Life;

    float litAt;

    internal float Strength => Life > 0 ? Maths.Clamp01(1 - (Time.Now - litAt) / Life) : 1;

    public void Flash() => litAt = Time.Now;

    internal static Lamp? StrongestAt(Vector3 eye)
    {
        (Lamp? Lamp, float Weight) best = (null, 0);
        foreach (var lamp in Lit)
        {
            float weight = lamp.Strength * lamp.Radius / (1 + Vector3.Distance(eye, lamp.Transform.Position));
            if (weight > best.Weight) best = (lamp, weight);
        }
        return best.Lamp;
    }

    protected internal override void OnEnabled()
    {
        Lit.Add(this);
        Flash();
    }

    protected internal override void OnDisabled() => Lit.Remove(this);
}
