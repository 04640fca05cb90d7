namespace Halvex.Engine;

/// What falls or blows through the open air, and what that does to the hour's light. The one switched on last holds.
public sealed class Weather : Component
{
    static readonly Roster<Weather> Present = new();
    static readonly Vector3 Luminance = new(0.3f, 0.59f, 0.11f);

    /// Of the sun's light, a closed sky takes the first share away, and the second comes back as light from all round.
    const float SunHidden = 0.85f, SunScattered = 0.13f;

    /// Scales all that follows; a script may raise it to bring a storm on.
    public float Strength = 1;

    /// Drops, flakes or grains in the air round the eye.
    public int Count;

    public float Size = 0.02f;

    /// Above 0, each is a streak as long as its way in that many seconds.
    public float Stretch;

    /// Metres a second. On a moving train, add the wind of the ride.
    public Vector3 Velocity = new(0, -9, 0);

    /// How far each wanders from its straight way, in metres.
    public float Flutter;

    public Color Color = Color.White;

    /// Low clouds of dust or spray that blow past, and how much each hides.
    public int Gusts;

    public float GustOpacity = 0.25f;

    /// From 0 to 1: clouds close the sky, and shadows grow faint.
    public float Overcast;

    /// Adds to the fog's density.
    public float Haze;

    /// The fog takes this hue by the share of its alpha, and keeps the hour's brightness.
    public Color HazeTint = Color.Clear;

    /// These add to the atmosphere's.
    public float Wind, Wet, Heat;

    public static Weather? Current => Present.Seen is [.., var last] ? last : null;

    /// Summed up, so that a change of the wind makes nothing jump.
    internal Vector3 Travelled { get; private set; }

    protected internal override void OnEnabled() => Present.Of(this).Add(this);

    protected internal override void OnDisabled() => Present.Remove(this);

    protected internal override void OnFrame() => Travelled += Velocity * Time.Delta;

    internal void Change(Atmosphere air)
    {
        float closed = Maths.Clamp01(Overcast * Strength), open = 1 - closed;
        air.Sky = Vector3.Lerp(air.Sky, Dull(air.Sky), closed) + Dull(air.Sun) * (SunScattered * closed);
        air.Sun = Vector3.Lerp(air.Sun, Dull(air.Sun), closed) * (1 - SunHidden * closed);
        air.FogFar = Tinted(Vector3.Lerp(air.FogFar, Dull(air.FogFar), closed));
        air.FogSun = Tinted(Vector3.Lerp(air.FogSun, air.FogFar, closed));
        air.Zenith = Vector3.Lerp(air.Zenith, air.FogFar / 2, closed);
        air.CloudLight = Vector3.Lerp(air.CloudLight, air.FogFar, closed);
        air.Overcast = MathF.Max(air.Overcast, closed);
        (air.Disc, air.Stars) = (air.Disc * MathF.Pow(open, 4), air.Stars * open * open);
        (air.Shafts, air.Flare) = (air.Shafts * open, air.Flare * open * open);

        air.FogDensity += Haze * Strength;
        air.Wind += Wind * Strength;
        air.Wet = Maths.Clamp01(air.Wet + Wet * Strength);
        air.Heat = Maths.Clamp01(air.Heat + Heat * Strength);
    }

    /// Halfway to grey.
    static Vector3 Dull(Vector3 light) => (light + new Vector3(Vector3.Dot(light, Luminance))) / 2;

    Vector3 Tinted(Vector3 fog)
    {
        var hue = HazeTint.Rgb * HazeTint.Rgb;
        float brightness = Vector3.Dot(hue, Luminance);
        return brightness > 0 ? Vector3.Mix(fog, hue * (Vector3.Dot(fog, Luminance) / brightness), HazeTint.A * Strength) : fog;
    }
}
