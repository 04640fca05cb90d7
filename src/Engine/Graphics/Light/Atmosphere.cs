namespace Halvex.Engine;

/// A scene's light, fog, sky and grade. Colours are linear light; the defaults are a late afternoon in the jungle.
/// Of several, the one that was switched on last holds; one with a room holds only while the eye is in that room.
public sealed class Atmosphere : Component
{
    static readonly Atmosphere Default = new(), Mixed = new();
    static readonly Roster<Atmosphere> Outdoors = new(), Indoors = new();

    /// From the side rather than from the visible sun, or everybody ahead would be a black cut-out.
    public Vector3 LightFrom = new(0.80f, 0.55f, -0.16f);

    /// Where the disc of the sun or the moon is seen.
    public Vector3 SunAt = new(0.235f, 0.162f, 1);

    public Vector3 Sun = new(3.3f, 2.35f, 1.35f);
    public Vector3 Sky = new(0.52f, 0.68f, 0.88f);
    public Vector3 Ground = new(0.44f, 0.35f, 0.22f);
    public Vector3 Zenith = new(0.07f, 0.24f, 0.54f);
    public Vector3 FogFar = new(0.40f, 0.55f, 0.60f);
    public Vector3 FogSun = new(1.08f, 0.62f, 0.29f);
    public float FogDensity = 0.0125f;
    public float FogStart = 6;

    /// How fast the fog thins with height.
    public float FogFalloff = 0.06f;

    public float Clouds = 1;
    public Vector3 CloudLight = new(0.8f, 0.72f, 0.68f);

    /// At 1 the clouds close the sky.
    public float Overcast;

    /// How much of the disc shows.
    public float Disc = 1;

    /// Above 0 there are stars, and the disc is the moon.
    public float Stars;

    /// How brightly the fixed lamps and their halos burn. At 0 they cost nothing.
    public float Lamps;

    /// Scales what the scenery's surfaces give off: windows, signs, embers.
    public float Glow = 1;

    /// The sky's sheen on the edges of whatever moves.
    public float Rim = 1;

    /// On whoever stands out: light along his outline, and light from the eye.
    public Vector3 RimLight = new(1.5f, 1.25f, 0.9f);

    public Vector3 FrontLight = new(0.3f, 0.28f, 0.25f);

    /// How far the wind moves a vertex of full sway, in metres.
    public float Wind = 0.1f;

    /// From 0 to 1: the ground is darker, and its puddles mirror sky and lamps.
    public float Wet;

    /// From 0 to 1: level ground at height 0 mirrors whatever stands on it.
    public float Polish;

    /// From 0 to 1: the air trembles over distant ground.
    public float Heat;

    public float Exposure = 0.8f;
    public float Saturation = 1.02f;

    /// Degrees by which every colour is turned round the colour wheel: at 120, what is green is blue.
    public float Hue;

    public float Contrast = 0.46f;
    public Vector3 Gain = new(1.03f, 1, 0.96f);
    public Vector3 Lift = new(0, 0.008f, 0.016f);
    public float Vignette = 0.3f;
    public float Bloom = 0.5f;
    public float Shafts = 0.5f;
    public float Flare = 0.3f;

    /// The size of a box round its object. No weather falls in it. Without a size it holds everywhere.
    public Vector3 Room;

    /// Metres outside the room over which it blends with the open air.
    public float Threshold = 2;

    /// Seconds in which it takes over after it was switched on.
    public float FadeIn;

    float switchedOnAt;

    /// Dust and smoke have the colours that they show by day; a dark hour dims them by this.
    internal Vector3 SmokeLight =>
        Vector3.Min(Vector3.SquareRoot((Sky + Sun / 2) * Exposure + new Vector3(Lamps / 10)), Vector3.One);

    /// 1 by day, and never so little that a fill light is lost.
    internal float Daylight => Math.Clamp((Sky.Y + Sun.Y / 2) * Exposure * 0.7f, 0.3f, 1);

    internal bool OutshinesLamps => Daylight > Lamps + 0.2f;

    internal static List<Atmosphere> Rooms => Indoors.Seen;

    float Presence => FadeIn > 0 ? Maths.SmoothStep(0, FadeIn, Time.Now - switchedOnAt) : 1;

    /// All that holds at a place, with the weather, mixed into one. It is good until the next call.
    public static Atmosphere At(Vector3 eye)
    {
        Mixed.MixIn(Default, 1);
        foreach (var air in Outdoors.Seen) Mixed.MixIn(air, air.Presence);
        Weather.Current?.Change(Mixed);
        foreach (var air in Rooms) Mixed.MixIn(air, air.Presence * air.ShareAt(eye));
        return Mixed;
    }

    protected internal override void OnEnabled()
    {
        switchedOnAt = Time.Now;
        (Room == Vector3.Zero ? Outdoors : Indoors).Of(this).Add(this);
    }

    protected internal override void OnDisabled()
    {
        Outdoors.Remove(this);
        Indoors.Remove(this);
    }

    internal float MetresOutside(Vector3 place) =>
        Vector3.Max(Vector3.Abs(Transform.InverseTransformPoint(place)) - Room / 2, Vector3.Zero).Length();

    float ShareAt(Vector3 eye) => MetresOutside(eye) is > 0 and var outside ? 1 - Maths.SmoothStep(0, Threshold, outside) : 1;

    void MixIn(Atmosphere other, float share)
    {
        if (share <= 0) return;
        Vector3 Colour(Vector3 own, Vector3 others) => Vector3.Lerp(own, others, share);
        float Number(float own, float others) => float.Lerp(own, others, share);

        LightFrom = Vector3.Lerp(LightFrom, other.LightFrom.Normalized, share).Normalized;
        SunAt = Vector3.Lerp(SunAt, other.SunAt.Normalized, share).Normalized;
        (Sun, Sky, Ground) = (Colour(Sun, other.Sun), Colour(Sky, other.Sky), Colour(Ground, other.Ground));
        (Zenith, CloudLight) = (Colour(Zenith, other.Zenith), Colour(CloudLight, other.CloudLight));
        (FogFar, FogSun) = (Colour(FogFar, other.FogFar), Colour(FogSun, other.FogSun));
        (FogDensity, FogStart) = (Number(FogDensity, other.FogDensity), Number(FogStart, other.FogStart));
        (FogFalloff, Clouds) = (Number(FogFalloff, other.FogFalloff), Number(Clouds, other.Clouds));
        (Overcast, Disc, Stars) = (Number(Overcast, other.Overcast), Number(Disc, other.Disc), Number(Stars, other.Stars));
        (Lamps, Glow, Rim) = (Number(Lamps, other.Lamps), Number(Glow, other.Glow), Number(Rim, other.Rim));
        (RimLight, FrontLight) = (Colour(RimLight, other.RimLight), Colour(FrontLight, other.FrontLight));
        (Wind, Wet, Heat) = (Number(Wind, other.Wind), Number(Wet, other.Wet), Number(Heat, other.Heat));
        Polish = Number(Polish, other.Polish);
        (Exposure, Saturation) = (Number(Exposure, other.Exposure), Number(Saturation, other.Saturation));
        (Contrast, Vignette) = (Number(Contrast, other.Contrast), Number(Vignette, other.Vignette));
        Hue = Number(Hue, other.Hue);
        (Gain, Lift) = (Colour(Gain, other.Gain), Colour(Lift, other.Lift));
        (Bloom, Shafts, Flare) = (Number(Bloom, other.Bloom), Number(Shafts, other.Shafts), Number(Flare, other.Flare));
    }
}
