namespace Halvex.Engine;

/// A scene's light, fog, sky and grade. Colours are linear light; the defaults are a late afternoon in the jungle.
public sealed class Atmosphere : Component
{
    static readonly Atmosphere Default = new();
    static readonly List<Atmosphere> Present = [];

    /// From the side rather than from the visible sun, or everybody ahead would be a black cut-out.
    public Vector3 LightFrom = new(0.80f, 0.55f, -0.16f);

    /// Where the sun's disc is seen.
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
    public float Rim = 1;

    /// How far the wind moves a vertex of full sway, in metres.
    public float Wind = 0.1f;

    public float Exposure = 0.8f;
    public float Saturation = 1.02f;
    public float Contrast = 0.46f;
    public Vector3 Gain = new(1.03f, 1, 0.96f);
    public Vector3 Lift = new(0, 0.008f, 0.016f);
    public float Vignette = 0.3f;
    public float Bloom = 0.5f;
    public float Shafts = 0.5f;

    /// The one that was switched on last.
    public static Atmosphere Current => Present.Count > 0 ? Present[^1] : Default;

    protected internal override void OnEnabled() => Present.Add(this);

    protected internal override void OnDisabled() => Present.Remove(this);
}
