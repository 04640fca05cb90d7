/*
 * Draw is the way in, called with a shot and the scene's frame buffer. It derives a set of options
 * from the shot, lets DrawGlow fill the small glow picture if they ask for it, and then runs one
 * pass per image effect, or a single pass if there are none. Each pass reads what the one before
 * it drew, and the last draws into the camera's target or the window. DrawGlow also leaves
 * glowShare behind for PassGrade, so it has to run before the first pass. Shaders come from Use,
 * which builds a variant when it is first needed and keeps it.
 */
namespace Halvex.Engine;

/// Turns the drawn scene into the picture: bloom, sun shafts and the lens flare at a small size, then one pass that
/// smooths edges, blurs by depth, grades the colours and runs the first image effect. Each further effect is a pass.
sealed class FinishPass
{
    /// The brightest colours are gathered in a picture this much smaller, and never taller than this.
    const int Shrinking = 4, TallestBright = 270;

    /// <summary>
    /// With perspective the distance cancels out when the point is projected, so only the direction
    /// of SunAt counts.
    /// </summary>
    const float SunDistance = 100;
    const float BloomThreshold = 0.82f, HighestBloomThreshold = 0.99f;

    readonly FrameBuffer brightBuffer = new(hasDepth: false), glowBuffer = new(hasDepth: false);
    readonly FrameBuffer[] between = [new(hasDepth: false), new(hasDepth: false)];
    readonly Dictionary<(string File, Option Options, TextFile? Effect, int Keywords), Shader> shaders = [];
    /// <summary>
    /// The part of glowBuffer that the last glow filled: 240 columns of a buffer 320 wide give
    /// 0.75.
    /// </summary>
    Vector2 glowShare;

    /// Each is a #define of the shaders' source.
    [Flags]
    enum Option
    {
        /// <summary>
        /// The names themselves become the defines, through ToString in Use, so renaming one here
        /// changes what the shader source sees.
        /// </summary>
        PLAIN = 0, EFFECT = 1, GLOW = 2, SMOOTH_EDGES = 4, DEPTH_BLUR = 8, HEAT = 16, RAW = 32, SEE_THROUGH = 64, HUE = 128,
    }

    public void Draw(in Shot shot, FrameBuffer scene)
    {
        var effects = shot.Owner.Effects;
        var first = effects.Count > 0 ? effects[0] : null;
        var options = OptionsFor(shot);
        var ending = shot.First is { Target: not null, Background.A: < 1 } ? Option.SEE_THROUGH : Option.PLAIN;
        if ((options & Option.GLOW) != 0) DrawGlow(shot, scene, first);
        // The key is the one that a lone pass without an effect would use. This comes before the
        // loop because the rehearsal draws into a buffer that the passes use too.
        if (first != null && !shaders.ContainsKey(("Finish", options | ending, null, 0))) RehearseWithoutEffect(options | ending);

        var source = scene;
        // With three effects the scene goes into between[0], that into between[1], and that into
        // the destination, so no pass reads the buffer it draws into.
        for (int pass = 0, last = Math.Max(effects.Count - 1, 0); pass <= last; pass++)
        {
            var effect = pass == 0 ? first : effects[pass];
            if (pass < last) between[pass % 2].Begin(shot.Width, shot.Height);
            else DrawIntoDestination(shot.First);

            // Passes after the first are RAW, so that grading, blur and glow are applied only
            // once.
            var shader = Use("Finish", (pass == 0 ? options : Option.RAW) | (pass == last ? ending : Option.PLAIN), effect);
            Read(shader, source, shot.Size);
            // Depth comes from the scene in every pass, since the buffers in between have none.
            if (shot.ReadsDepth) PassDepth(shader, shot, scene);
            if (pass == 0) PassGrade(shader, shot);
            shader.Set("isLast", pass == last ? 1 : 0);
            Gpu.DrawScreen();
            source = between[pass % 2];
        }
    }

    /// A driver compiles a shader when it first draws with it, and effects end in the middle of a fight.
    void RehearseWithoutEffect(Option options)
    {
        between[0].Begin(1, 1);
        Use("Finish", options, null);
        Gpu.DrawScreen();
    }

    static Option OptionsFor(in Shot shot)
    {
        // A replacement material rules out all the other choices, glow included.
        if (shot.First.Replacement != null) return Option.RAW;
        var level = GraphicsLevel.Current;
        var options = level.HasGlow ? Option.GLOW : Option.PLAIN;
        if (level.SmoothsEdges) options |= Option.SMOOTH_EDGES;
        if (shot.IsBlurred) options |= Option.DEPTH_BLUR;
        if (shot.Air.Hue != 0) options |= Option.HUE;
        return shot.Trembles ? options | Option.HEAT : options;
    }

    static void DrawIntoDestination(Camera camera)
    {
        var area = camera.PixelRect;
        if (camera.Target is { } target) GpuTexture.DrawInto(target);
        else Gpu.DrawInto(Gpu.Window);
        Gpu.Gl.Viewport((int)area.X, (int)area.Y, (uint)MathF.Ceiling(area.Width), (uint)MathF.Ceiling(area.Height));
    }

    void DrawGlow(in Shot shot, FrameBuffer scene, Material? effect)
    {
        var (air, camera) = (shot.Air, shot.Owner);
        // A height of 1080 gives 270, and so does 2160. The least is 2, so that the glow buffer,
        // half as large, still has a pixel.
        int smallHeight = Math.Clamp(shot.Height / Shrinking, 2, TallestBright);
        int smallWidth = Math.Max(smallHeight * shot.Width / shot.Height, 2);

        brightBuffer.Begin(smallWidth, smallHeight);
        var bright = Use("Bright", Option.PLAIN, null);
        Read(bright, scene, shot.Size);
        // About a quarter of a small pixel each way; at a height of 1080 that is one pixel of the
        // scene.
        bright.Set("spread", 0.25f / smallHeight * new Vector2((float)shot.Height / shot.Width, 1));
        bright.Set("threshold", Math.Clamp(BloomThreshold + camera.BloomThresholdShift, 0, HighestBloomThreshold));
        Gpu.DrawScreen();

        var sun = camera.WorldToViewport(camera.Transform.Position + air.SunAt * SunDistance);
        // A point behind the camera projects to a mirrored place, and a background hides the sky;
        // either way shafts and flare get zero strength.
        bool facesSun = sun.Z > 0 && shot.First.Background == null;
        glowBuffer.Begin(smallWidth / 2, smallHeight / 2);
        glowShare = new Vector2(smallWidth / 2, smallHeight / 2) / glowBuffer.Size;
        var glow = Use("Glow", Option.PLAIN, effect, withKeywords: false);
        Read(glow, brightBuffer, new(smallWidth, smallHeight));
        glow.Set("sun", facesSun ? new Vector4(sun.XY, air.Shafts, air.Flare) : Vector4.Zero);
        glow.Set("fogSun", air.FogSun);
        glow.Set("bloom", air.Bloom * camera.Bloom);
        Gpu.DrawScreen();
    }

    void PassGrade(Shader shader, in Shot shot)
    {
        var air = shot.Air;
        // The centre of the last filled texel, 239.5 / 320 in the example of 240 columns. Filtered
        // reads beyond it would mix in texels outside the filled part.
        var lastGlowTexel = glowShare - new Vector2(0.5f) / glowBuffer.Size;
        Gpu.Bind(TextureUnits.Glow, glowBuffer.Texture);
        shader.Set("glowMap", TextureUnits.Glow);
        shader.Set("glowShare", new Vector4(glowShare, lastGlowTexel.X, lastGlowTexel.Y));
        shader.Set("lift", air.Lift);
        shader.Set("gain", air.Gain);
        shader.Set("grade", new Vector3(air.Vignette, air.Saturation, air.Contrast));
        var (sine, cosine) = MathF.SinCos(air.Hue * Maths.Deg2Rad);
        shader.Set("hue", new Vector2(cosine, sine));
    }

    static void PassDepth(Shader shader, in Shot shot, FrameBuffer scene)
    {
        var camera = shot.Owner;
        // A point level with the eye, so its height in the view is the horizon's: 0.5 for a level
        // camera, more when it looks down.
        var horizon = camera.WorldToViewport(camera.Transform.Position + camera.Transform.Forward.Flat);
        Gpu.Bind(TextureUnits.Depth, scene.DepthTexture);
        shader.Set("depthMap", TextureUnits.Depth);
        shader.Set("depthShape", new Vector4(Vector2.One / scene.Size, camera.Near, camera.Far));
        shader.Set("blur", new Vector4(camera.NearBlur, camera.FarBlur, camera.FarBlurFrom, camera.FarBlurTo));
        shader.Set("heat", new Vector2(shot.Air.Heat, horizon.Y));
    }

    static void Read(Shader shader, FrameBuffer source, Vector2 size)
    {
        Gpu.Bind(TextureUnits.Source, source.Texture);
        shader.Set("source", TextureUnits.Source);
        shader.Set("sourceSize", size);
        // A texel is measured on the whole buffer, which may be larger than the size drawn.
        shader.Set("sourceTexel", Vector2.One / source.Size);
    }

    Shader Use(string file, Option options, Material? effect, bool withKeywords = true)
    {
        int keywords = 0;
        // Exclusive or makes the order of the keywords irrelevant to the key.
        for (int i = 0; withKeywords && i < effect?.Keywords.Count; i++) keywords ^= effect.Keywords[i].GetHashCode();
        if (effect?.Shader != null) options |= Option.EFFECT;
        var key = (file, options, effect?.Shader, keywords);
        if (!shaders.TryGetValue(key, out var shader))
        {
            string[] defines = [.. options.ToString().Split(", "), .. withKeywords ? effect?.Keywords ?? [] : []];
            shaders[key] = shader = new(file, defines, $"#ifndef VERTEX\n{effect?.Shader?.Text}\n#endif");
        }

        shader.Use();
        shader.Set("time", Time.UnscaledNow);
        shader.Set("noiseMap", TextureUnits.Noise);
        // Materials with the same shader text and keywords share one cached shader, so the values
        // must be set again at each use.
        if (effect != null) shader.TakeValues(effect);
        return shader;
    }
}
