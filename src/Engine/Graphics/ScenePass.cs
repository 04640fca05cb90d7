using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// Draws what one camera sees, already tone-mapped: solid things from near to far, the sky, then see-through things
/// from far to near. Alpha is 1 where the sky shows.
sealed class ScenePass
{
    const int DetailUnit = 0, ShadowUnit = 1, TextureUnit = 2, NoiseUnit = 3;

    const float SceneryOrder = 1000, GroundOrder = 2000;

    /// From here on, a software renderer finishes what lies outside the shadow map in its vertices.
    const float FarFrom = 15;

    /// As a share of half the picture's height.
    const float OutlineWidth = 0.009f;

    /// As many as the surface shader has room for.
    const int MostCopies = 16;

    /// A software renderer starts on its pixels only when it is handed a batch; this many triangles make a good one.
    const int TrianglesPerFlush = 20_000;

    readonly Dictionary<Variant, Shader> surfaces = [];
    readonly Shader sky = new("Sky");
    readonly Shader water = new("Water");
    readonly Shader outline = new("Outline");
    readonly Shader unlit = new("Unlit");
    readonly Shader sprites = new("Unlit", ["SPRITES"]);
    readonly List<Item> solid = [], seeThrough = [];
    readonly QuadBatch quads = new();
    readonly ShadowMap shadows = new();
    readonly uint details;
    readonly Action midway;
    View view;
    Shader? current;
    int viewNumber, unflushed;

    readonly record struct Item(Renderer Renderer, float Distance, float Order)
    {
        public MeshDrawing Drawing => new((MeshRenderer)Renderer, Distance);
    }

    /// What the surface shader computes; each is a #define of its source.
    [Flags]
    enum Variant
    {
        PLAIN = 0,
        SCENERY = 1 << 0,
        FAR = 1 << 1,
        TEXTURED = 1 << 2,
        GROUND = 1 << 3,
        GLASS = 1 << 4,
        SOFT = 1 << 5,
        SOFTEST = 1 << 6,
        COPIES = 1 << 7,
    }

    /// The action is run when most triangles have been handed over and most pixels are still to come.
    public ScenePass(Action midway)
    {
        const uint Size = Patterns.DetailSize;
        this.midway = midway;
        details = Gpu.NewTexture(Gpu.MipFilter, GLEnum.Repeat, TextureTarget.Texture2DArray);
        Gpu.Gl.TexImage3D<byte>(
            TextureTarget.Texture2DArray, 0, InternalFormat.R8, Size, Size, (uint)Patterns.DetailCount, 0,
            PixelFormat.Red, PixelType.UnsignedByte, CommonTextures.Details);
        Gpu.Gl.GenerateMipmap(TextureTarget.Texture2DArray);
    }

    /// Since it was last set to 0.
    public int Triangles { get; set; }

    public void Draw(in View seenFrom, FrameBuffer target, int width, int height, bool startsPicture)
    {
        var gl = Gpu.Gl;
        view = seenFrom;
        current = null;
        viewNumber++;
        gl.Enable(EnableCap.DepthTest);
        gl.DepthMask(true);
        Collect();
        if (startsPicture) shadows.Update(view, withMovers: Screen.Quality > 0);

        target.Begin(width, height);
        if (startsPicture && view.Camera.Background is { } background)
        {
            gl.ClearColor(background.R, background.G, background.B, 1 - background.A);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        gl.Clear(ClearBufferMask.DepthBufferBit);
        Gpu.Bind(DetailUnit, details, TextureTarget.Texture2DArray);
        Gpu.Bind(ShadowUnit, shadows.Texture);
        GpuTexture.Bind(NoiseUnit, CommonTextures.Noise);

        DrawSolid();
        gl.DepthMask(false);
        if (startsPicture && view.Camera.Background == null) DrawSky();
        DrawSeeThrough(height);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
    }

    void Collect()
    {
        solid.Clear();
        seeThrough.Clear();
        foreach (var renderer in Renderer.Shown)
        {
            if (renderer is MeshRenderer { Mesh: null } or Particles { IsStopped: true }) continue;
            var bounds = renderer.Bounds;
            if (!view.Sees(renderer.Object.Layer, bounds)) continue;
            float distance = view.DistanceTo(bounds) * view.DetailScale;
            if (renderer is MeshRenderer mesh && distance > mesh.MaxDistance) continue;

            bool isSolid = renderer is MeshRenderer && renderer.Paint.IsOpaque;
            if (isSolid) solid.Add(new(renderer, distance, SolidOrder(renderer, distance)));
            else seeThrough.Add(new(renderer, distance, SeeThroughOrder(renderer, bounds)));
        }
        solid.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        seeThrough.Sort(static (a, b) => a.Order.CompareTo(b.Order));
    }

    /// What moves first and the ground last: each hides much of what comes after, and each is one shader.
    static float SolidOrder(Renderer renderer, float distance) => renderer switch
    {
        { Paint.Shading: Shading.Ground } => GroundOrder + distance,
        MeshRenderer { IsStatic: true } => SceneryOrder + distance,
        _ => distance,
    };

    float SeeThroughOrder(Renderer renderer, Bounds bounds)
    {
        if (renderer.Paint.Shading == Shading.Water) return float.MinValue;
        float ahead = (renderer as EffectRenderer)?.Ahead ?? 0;
        return ahead - Vector3.Distance(bounds.Center, view.Eye);
    }

    /// Props that share a mesh are drawn in one call, with the nearest of them.
    void DrawSolid()
    {
        Span<Matrix4x4> models = stackalloc Matrix4x4[MostCopies];
        for (int i = 0; i < solid.Count; i++)
        {
            var first = solid[i].Drawing;
            if (first.Renderer.Paint.Shading == Shading.Ground) midway();
            int copies = 0;
            models[copies++] = first.Model;
            for (int next = i + 1; next < solid.Count && copies < MostCopies && solid[next].Order < SceneryOrder; next++)
            {
                if (!solid[next].Drawing.IsCopyOf(first)) continue;
                models[copies++] = solid[next].Drawing.Model;
                solid.RemoveAt(next--);
            }
            DrawMesh(first, models[..copies]);
        }
        midway();
    }

    void DrawSky()
    {
        Use(sky);
        var half = view.Camera.HalfView;
        sky.Set("forward", view.Forward);
        sky.Set("right", view.Right * half.X);
        sky.Set("up", view.Up * half.Y);
        Gpu.Gl.Disable(EnableCap.CullFace);
        Gpu.DrawScreen();
    }

    void DrawSeeThrough(int height)
    {
        var gl = Gpu.Gl;
        gl.Enable(EnableCap.Blend);
        var whatIsLeft = BlendingFactor.OneMinusSrcAlpha;
        gl.BlendFuncSeparate(BlendingFactor.One, whatIsLeft, BlendingFactor.Zero, whatIsLeft);
        quads.Begin(view, height);
        foreach (var item in seeThrough)
        {
            if (item.Renderer is EffectRenderer effect)
            {
                quads.Collect(effect);
                continue;
            }
            DrawQuads();
            DrawMesh(item.Drawing, [item.Drawing.Model]);
        }
        DrawQuads();
        gl.Disable(EnableCap.Blend);
    }

    void DrawQuads()
    {
        if (quads.IsEmpty) return;
        Use(sprites);
        GpuTexture.Bind(TextureUnit, CommonTextures.Sprites);
        Gpu.Gl.Disable(EnableCap.CullFace);
        quads.Draw();
    }

    void DrawMesh(MeshDrawing drawing, ReadOnlySpan<Matrix4x4> models)
    {
        var material = drawing.Renderer.Paint;
        var shader = Use(ShaderFor(drawing, material, hasCopies: models.Length > 1));
        shader.Set(models.Length > 1 ? "models" : "model", models);
        shader.Set("tint", material.Color.Rgba);
        shader.Set("glow", material.Glow);
        shader.Set("fillLight", material.FillLight);
        shader.Set("blending", BlendingOf(material.Shading));
        if (shader.Has("picture")) GpuTexture.Bind(TextureUnit, material.Texture ?? CommonTextures.White);
        Gpu.Switch(EnableCap.CullFace, !material.TwoSided && shader != unlit);
        drawing.Draw(models.Length);
        if (material.Outline.A > 0 && material.IsOpaque) DrawOutline(drawing, material.Outline);

        Count(drawing.Mesh.TriangleCount * models.Length);
    }

    /// How much of an unlit colour is added, and how much it covers.
    static Vector2 BlendingOf(Shading shading) => shading switch
    {
        Shading.Additive => new(1, 0),
        Shading.Multiply => new(0, 1),
        _ => new(1, 1),
    };

    void Count(int triangles)
    {
        Triangles += triangles;
        if (!Gpu.IsSoftware) return;
        unflushed += triangles;
        if (unflushed < TrianglesPerFlush) return;
        unflushed = 0;
        Gpu.Gl.Flush();
    }

    /// The back faces, pushed outwards; a fading outline gets thinner.
    void DrawOutline(MeshDrawing drawing, Color color)
    {
        Use(outline);
        outline.Set("model", drawing.Model);
        outline.Set("tint", color.Rgba);
        outline.Set("width", OutlineWidth * color.A * view.Camera.HalfView.Y);
        Gpu.Gl.Enable(EnableCap.CullFace);
        Gpu.Gl.CullFace(TriangleFace.Front);
        drawing.Draw();
        Gpu.Gl.CullFace(TriangleFace.Back);
    }

    Shader ShaderFor(MeshDrawing drawing, Material material, bool hasCopies)
    {
        if (material.Shading == Shading.Water) return water;
        if (material.Shading is Shading.Additive or Shading.Blend or Shading.Multiply) return unlit;

        var variant = drawing.Renderer.IsStatic ? Variant.SCENERY : Variant.PLAIN;
        if (material.Shading == Shading.Glass) variant |= Variant.GLASS;
        if (material.Shading == Shading.Ground) variant |= Variant.GROUND;
        if (material.Texture != null || material.Shading == Shading.Ground) variant |= Variant.TEXTURED;
        if (Gpu.IsSoftware && variant <= Variant.SCENERY && IsFar(drawing)) variant |= Variant.FAR;
        else if (Screen.Quality > 0) variant |= Gpu.IsSoftware ? Variant.SOFT : Variant.SOFTEST;
        if (hasCopies) variant |= Variant.COPIES;

        if (surfaces.TryGetValue(variant, out var known)) return known;
        return surfaces[variant] = new("Surface", defines: variant.ToString().Split(", "));
    }

    bool IsFar(MeshDrawing drawing) =>
        drawing.Distance > FarFrom && (Screen.Quality == 0 || !shadows.Covers(drawing.Renderer.Bounds));

    Shader Use(Shader shader)
    {
        if (shader != current) shader.Use();
        current = shader;
        if (shader.PreparedFor != viewNumber) Prepare(shader);
        return shader;
    }

    void Prepare(Shader shader)
    {
        var air = Atmosphere.Current;
        shader.PreparedFor = viewNumber;
        shader.Set("details", DetailUnit);
        shader.Set("shadowMap", ShadowUnit);
        shader.Set("picture", TextureUnit);
        shader.Set("noiseMap", NoiseUnit);
        shader.Set("worldToClip", view.ViewProjection);
        shader.Set("worldToShadow", shadows.Matrix);
        shader.Set("shadowTexel", shadows.Texel);
        shader.Set("eye", view.Eye);
        shader.Set("time", Time.SinceSceneLoad);
        shader.Set("lightFrom", air.LightFrom.Normalized);
        shader.Set("sunAt", air.SunAt.Normalized);
        shader.Set("sunLight", air.Sun);
        shader.Set("skyLight", air.Sky);
        shader.Set("groundLight", air.Ground);
        shader.Set("zenith", air.Zenith);
        Vector4 tint = view.Camera.FogTint.Rgba;
        Vector3 tintLight = tint.AsVector3() * tint.AsVector3();
        float density = air.FogDensity * view.Camera.Fog * MathF.Sqrt(view.Nearness);
        shader.Set("fogFar", Vector3.Mix(air.FogFar, tintLight, tint.W));
        shader.Set("fogSun", Vector3.Mix(air.FogSun, tintLight, tint.W));
        // A scope sees through the haze, or far targets would drown in it.
        shader.Set("fogShape", new Vector3(density, air.FogFalloff, air.FogStart));
        shader.Set("clouds", air.Clouds);
        shader.Set("rim", air.Rim);
        shader.Set("wind", air.Wind);
        shader.Set("exposure", air.Exposure);

        var lamp = Lamp.StrongestAt(view.Eye);
        shader.Set("lampAt", lamp == null ? Vector4.UnitW : new(lamp.Transform.Position, 1 / (lamp.Radius * lamp.Radius)));
        shader.Set("lampLight", lamp == null ? Vector3.Zero : lamp.Light * lamp.Strength);
    }
}
