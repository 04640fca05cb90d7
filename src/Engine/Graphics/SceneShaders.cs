namespace Halvex.Engine;

/// The shaders that draw a scene, each compiled with only what it needs when that is first asked for, and the values
/// that they all share for one view.
sealed class SceneShaders(ShadowMap shadows, GpuLampGrid fixedLamps, MirroredLamps mirroredLamps)
{
    /// Drivers keep a megabyte and more for each shader. So a scene that has drawn so many views lets go of those that only
    /// earlier scenes have used, but for the last ones while there are few.
    const int ViewsToSettle = 20, FewShaders = 24;

    readonly Dictionary<(string File, Variant Variant, TextFile? Coat), Shader> compiled = [];
    View view;
    Atmosphere air = null!;
    Camera? owner;
    Shader? current;
    int viewNumber, lastViewBefore;

    /// The share of its texture that the mirror's picture fills.
    public Vector2 ToMirror { get; set; }

    /// To the clip space of the view that it shows.
    public Matrix4x4 WorldToMirror { get; set; }

    /// What a shader computes; each is a #define of its source.
    [Flags]
    public enum Variant
    {
        PLAIN = 0,
        SCENERY = 1 << 0,
        FAR = 1 << 1,
        TEXTURED = 1 << 2,
        GROUND = 1 << 3,
        GLASS = 1 << 4,
        SOFT = 1 << 5,
        FINE = 1 << 6,
        COPIES = 1 << 7,
        ACTOR = 1 << 8,
        CUTOUT = 1 << 9,
        COATED = 1 << 10,
        FIXED_LAMPS = 1 << 11,
        SEVERAL_LAMPS = 1 << 12,
        CONES = 1 << 13,
        WET = 1 << 14,
        STARS = 1 << 15,
        SPRITES = 1 << 16,
        POLISHED = 1 << 17,
        FAINT_LAMPS = 1 << 18,
        DAMP = 1 << 19,
    }

    public void EndScene() => lastViewBefore = viewNumber;

    /// The owner is the camera whose fog holds for the whole picture.
    public void Begin(in View seenFrom, Atmosphere atmosphere, Camera pictureOwner)
    {
        (view, air, owner, current) = (seenFrom, atmosphere, pictureOwner, null);
        viewNumber++;
        if (viewNumber == lastViewBefore + ViewsToSettle) LetGoOfEarlier();
    }

    public Shader Use(string file, Variant variant = Variant.PLAIN, TextFile? coat = null)
    {
        if (coat != null) variant |= Variant.COATED;
        if (!compiled.TryGetValue((file, variant, coat), out var shader))
            compiled[(file, variant, coat)] = shader = new(file, variant.ToString().Split(", "), coat?.Text ?? "");
        if (shader != current) shader.Use();
        current = shader;
        if (shader.PreparedFor != viewNumber) Prepare(shader);
        return shader;
    }

    void LetGoOfEarlier()
    {
        int used = compiled.Values.Count(shader => shader.PreparedFor > lastViewBefore);
        var latest = compiled.OrderByDescending(entry => entry.Value.PreparedFor);
        foreach (var (key, shader) in latest.Skip(Math.Max(used, FewShaders)).ToList())
        {
            shader.Delete();
            compiled.Remove(key);
        }
    }

    void Prepare(Shader shader)
    {
        (shader.PreparedFor, shader.Lamps) = (viewNumber, -1);
        shader.Set("details", TextureUnits.Details);
        shader.Set("shadowMap", TextureUnits.Shadows);
        shader.Set("picture", TextureUnits.Picture);
        shader.Set("noiseMap", TextureUnits.Noise);
        shader.Set("mirrorMap", TextureUnits.Mirror);
        shader.Set("gridLights", TextureUnits.LampLights);
        shader.Set("gridDirections", TextureUnits.LampDirections);
        shader.Set("worldToClip", view.ViewProjection);
        shader.Set("worldToShadow", shadows.Matrix);
        shader.Set("shadowTexel", shadows.Texel);
        shader.Set("eye", view.Eye);
        shader.Set("nearness", view.Nearness);
        shader.Set("time", Time.SinceSceneLoad);
        fixedLamps.Pass(shader, air);
        mirroredLamps.Pass(shader);
        PassLight(shader);
        PassFog(shader, owner!);
    }

    void PassLight(Shader shader)
    {
        shader.Set("lightFrom", air.LightFrom);
        shader.Set("sunAt", air.SunAt);
        shader.Set("sunLight", air.Sun);
        shader.Set("skyLight", air.Sky);
        shader.Set("groundLight", air.Ground);
        shader.Set("zenith", air.Zenith);
        shader.Set("cloudLight", air.CloudLight);
        shader.Set("heavens", new Vector4(air.Clouds, air.Overcast, air.Disc, air.Stars));
        shader.Set("sceneryGlow", air.Glow);
        shader.Set("rim", air.Rim);
        shader.Set("rimLight", air.RimLight);
        shader.Set("frontLight", air.FrontLight);
        shader.Set("wind", air.Wind);
        shader.Set("wet", air.Wet);
        shader.Set("polish", air.Polish);
        shader.Set("toMirror", ToMirror);
        shader.Set("worldToMirror", WorldToMirror);
        shader.Set("exposure", air.Exposure);
    }

    void PassFog(Shader shader, Camera camera)
    {
        var tint = camera.FogTint.Rgb * camera.FogTint.Rgb;
        shader.Set("fogFar", Vector3.Mix(air.FogFar, tint, camera.FogTint.A));
        shader.Set("fogSun", Vector3.Mix(air.FogSun, tint, camera.FogTint.A));
        // A scope sees through the haze, or far targets would drown in it.
        float density = air.FogDensity * camera.Fog * MathF.Sqrt(view.Nearness);
        shader.Set("fogShape", new Vector3(density, air.FogFalloff, air.FogStart * camera.FogReach));
    }
}
