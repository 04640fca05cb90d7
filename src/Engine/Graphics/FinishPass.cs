
namespace Halvex.Engine;

/// Turns the drawn scene into the picture: bloom and sun shafts at a small size, then one pass that smooths edges,
/// grades the colours and runs the camera's image effect.
sealed class FinishPass
{
    const int SceneUnit = 0, GlowUnit = 1, FirstEffectUnit = 2;

    /// The brightest colours are gathered in a picture this much smaller, and never taller than this.
    const int Shrinking = 4, TallestBright = 270;

    const float SunDistance = 100;
    const float BloomThreshold = 0.82f, HighestBloomThreshold = 0.99f;

    readonly Shader bright = new("Bright");
    readonly Shader glow = new("Glow");
    readonly FrameBuffer brightBuffer = new(hasDepth: false);
    readonly FrameBuffer glowBuffer = new(hasDepth: false);
    readonly Dictionary<(TextFile? Effect, int Keywords, int Quality), Shader> finishes = [];
    Vector2 glowShare;

    public void DrawGlow(in View view, FrameBuffer scene, int width, int height)
    {
        if (Screen.Quality == 0) return;
        var air = Atmosphere.Current;
        int smallHeight = Math.Clamp(height / Shrinking, 2, TallestBright);
        int smallWidth = Math.Max(smallHeight * width / height, 2);

        brightBuffer.Begin(smallWidth, smallHeight);
        Read(bright, scene, width, height);
        bright.Set("spread", 0.25f / smallHeight * new Vector2((float)height / width, 1));
        bright.Set("threshold", Math.Clamp(BloomThreshold + view.Camera.BloomThresholdShift, 0, HighestBloomThreshold));
        Gpu.DrawScreen();

        var sun = view.Camera.WorldToViewport(view.Eye + air.SunAt * SunDistance);
        glowBuffer.Begin(smallWidth / 2, smallHeight / 2);
        glowShare = new Vector2(smallWidth / 2, smallHeight / 2) / glowBuffer.Size;
        Read(glow, brightBuffer, smallWidth, smallHeight);
        glow.Set("sun", new Vector3(sun.XY, sun.Z > 0 && view.Camera.Background == null ? air.Shafts : 0));
        glow.Set("fogSun", air.FogSun);
        glow.Set("bloom", air.Bloom * view.Camera.Bloom);
        Gpu.DrawScreen();
    }

    /// Into the viewport of the bound frame buffer.
    public void Draw(Material? effect, FrameBuffer scene, int width, int height)
    {
        var air = Atmosphere.Current;
        var shader = ShaderFor(effect);
        var lastGlowTexel = glowShare - new Vector2(0.5f) / glowBuffer.Size;
        Read(shader, scene, width, height);
        Gpu.Bind(GlowUnit, glowBuffer.Texture);
        shader.Set("glowMap", GlowUnit);
        shader.Set("glowShare", new Vector4(glowShare, lastGlowTexel.X, lastGlowTexel.Y));
        shader.Set("lift", air.Lift);
        shader.Set("gain", air.Gain);
        shader.Set("grade", new Vector3(air.Vignette, air.Saturation, air.Contrast));
        if (effect != null) PassValues(effect, shader);
        Gpu.DrawScreen();
    }

    static void Read(Shader shader, FrameBuffer source, int width, int height)
    {
        var size = new Vector2(width, height);
        shader.Use();
        Gpu.Bind(SceneUnit, source.Texture);
        shader.Set("source", SceneUnit);
        shader.Set("sourceSize", size);
        shader.Set("sourceTexel", Vector2.One / source.Size);
    }

    static void PassValues(Material effect, Shader shader)
    {
        foreach (var (name, value) in effect.Vectors) shader.Set(name, value);
        int unit = FirstEffectUnit;
        foreach (var (name, texture) in effect.Textures)
        {
            if (texture == null || !shader.Has(name)) continue;
            GpuTexture.Bind(unit, texture);
            shader.Set(name, unit++);
        }
    }

    Shader ShaderFor(Material? effect)
    {
        int keywords = 0;
        for (int i = 0; i < effect?.Keywords.Count; i++) keywords ^= effect.Keywords[i].GetHashCode();
        var key = (effect?.Shader, keywords, Screen.Quality);
        if (finishes.TryGetValue(key, out var known)) return known;

        List<string> defines = [.. effect?.Keywords ?? []];
        if (effect?.Shader != null) defines.Add("EFFECT");
        if (Screen.Quality > 0) defines.Add("GLOW");
        if (Screen.Quality > 1 && Gpu.IsSoftware) defines.Add("SMOOTH_EDGES");
        return finishes[key] = new("Finish", defines, $"#ifndef VERTEX\n{effect?.Shader?.Text}\n#endif");
    }
}
