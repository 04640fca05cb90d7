using Silk.NET.OpenGL;
using Variant = Halvex.Engine.SceneShaders.Variant;

namespace Halvex.Engine;

/// Draws what one camera sees, already tone-mapped: solid things from near to far, the sky, then see-through things
/// from far to near, and the weather. Alpha is 1 where the sky shows.
sealed partial class ScenePass
{
    const float SceneryOrder = 1000, GroundOrder = 2000;

    /// From here on, what lies outside the shadow map may be finished in its vertices. Pools of lamplight on walls last longer.
    const float FarFrom = 15, LamplitFarFrom = 26;

    /// As a share of half the picture's height.
    const float OutlineWidth = 0.009f;

    /// In the mirror, which is small and smeared, things count as so many times farther away.
    const float MirrorDetail = 4;

    /// Nobody misses in it what is smaller than this share of its distance.
    const float LeastInMirror = 0.05f;

    /// As many as the surface shader has room for.
    const int MostCopies = 16;

    readonly List<Item> solid = [], late = [];
    readonly MeshUnpacking unpacking = new();
    readonly QuadBatch quads = new();
    readonly ShadowMap shadows = new();
    readonly GpuLampGrid fixedLamps = new();
    readonly MovingLamps movingLamps = new();
    readonly MirroredLamps mirroredLamps = new();
    readonly SceneShaders shaders;
    readonly uint details;
    readonly Action midway;
    View view;
    Atmosphere air = null!;

    /// It draws what the ground mirrors: upside down, without the ground itself, and as plainly as if it were far.
    bool isMirror;
    bool groundMirrors;

    /// The view that the mirror's picture shows, and when it was drawn.
    View mirrored;
    int mirroredAt;

    readonly record struct Item(Renderer Renderer, float Distance, float Order)
    {
        public MeshDrawing Drawing => new((MeshRenderer)Renderer, Distance);
        public (int, int, float) Turn => (Renderer.Paint.Queue, Renderer.SortingOrder, Order);
    }

    /// The lamps that reach a mesh: a bit for each that moves, and whether there are fixed ones.
    readonly record struct Lamps(int Moving, bool AreFixed)
    {
        public static Lamps operator |(Lamps one, Lamps other) =>
            new(one.Moving | other.Moving, one.AreFixed || other.AreFixed);
    }

    /// The action is run when most triangles have been handed over and most pixels are still to come.
    public ScenePass(Action midway)
    {
        const uint Size = Patterns.DetailSize;
        this.midway = midway;
        shaders = new(shadows, fixedLamps, mirroredLamps);
        Scene.Loaded += (_, _) =>
        {
            rehearsedFor = null;
            mirrored = default;
            solid.Clear();
            late.Clear();
            shaders.EndScene();
            fixedLamps.EndScene();
        };
        details = Gpu.NewTexture(Gpu.MipFilter, GLEnum.Repeat, TextureTarget.Texture2DArray);
        Gpu.Gl.TexImage3D<byte>(
            TextureTarget.Texture2DArray, 0, InternalFormat.R8, Size, Size, (uint)Patterns.DetailCount, 0,
            PixelFormat.Red, PixelType.UnsignedByte, CommonTextures.Details);
        Gpu.Gl.GenerateMipmap(TextureTarget.Texture2DArray);
    }

    /// Since it was last set to 0.
    public int Triangles { get; set; }

    /// Once a frame; all its pictures share the shadows of this view.
    public void CastShadows(in View lead)
    {
        var leadAir = Atmosphere.At(lead.Eye);
        if (rehearsedFor != GraphicsLevel.Current) lampsAreFaint = leadAir.OutshinesLamps && Atmosphere.Rooms.Count == 0;
        shadows.Update(lead, leadAir.LightFrom);
    }

    /// Into the bound frame buffer.
    public void Draw(Camera camera, in Shot shot, bool clearsDepth)
    {
        var gl = Gpu.Gl;
        bool startsPicture = camera == shot.First;
        groundMirrors = shot.IsMirrored && !isMirror;
        (view, air) = (isMirror ? new View(camera).Mirrored(height: 0) : new(camera), shot.Air);
        fixedLamps.Update(air);
        movingLamps.Gather(view);
        shaders.Begin(view, air, shot.Owner);
        Collect();
        if (fixedLamps.IsLit && !isMirror && (air.Wet > 0 || late.Exists(IsWater))) mirroredLamps.Gather(view, air);

        gl.Enable(EnableCap.DepthTest);
        gl.DepthMask(true);
        if (startsPicture && camera.Background is { } background)
        {
            gl.ClearColor(background.R, background.G, background.B, 1 - background.A);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        if (clearsDepth) gl.Clear(ClearBufferMask.DepthBufferBit);
        Gpu.Bind(TextureUnits.Details, details, TextureTarget.Texture2DArray);
        Gpu.Bind(TextureUnits.Shadows, shadows.Texture);
        GpuTexture.Bind(TextureUnits.Noise, CommonTextures.Noise);
        if (fixedLamps.IsLit) fixedLamps.Bind(TextureUnits.LampLights, TextureUnits.LampDirections);

        if (camera == shot.Owner && camera.Target == null && !isMirror) RehearseIfDue();
        DrawSolid();
        gl.DepthMask(false);
        if (startsPicture && camera.Background == null) DrawSky();
        if (camera.Replacement == null)
            DrawLate(shot.Height, withWeather: camera == shot.Owner && shot.First.Background == null && !isMirror);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
    }

    /// Leaves the picture where the ground's shader looks for it. A software renderer draws every second one: the shader
    /// finds each place of the ground in it as the view was then.
    public void DrawMirrored(in Shot shot, FrameBuffer picture)
    {
        float share = GraphicsLevel.Current.MirrorShare;
        int width = Maths.CeilToInt(shot.Width * share), height = Maths.CeilToInt(shot.Height * share);
        var now = new View(shot.Owner);
        var inTexture = new Vector2(width, height) / picture.Size;
        bool isRecent = mirroredAt == Gpu.Frame - 1 && now.IsCloseTo(mirrored) && shaders.ToMirror == inTexture;
        if (!Gpu.IsSoftware || !isRecent) DrawMirrored(shot, picture, width, height);
        Gpu.Bind(TextureUnits.Mirror, picture.Texture);
    }

    void DrawMirrored(in Shot shot, FrameBuffer picture, int width, int height)
    {
        (mirrored, mirroredAt) = (new(shot.Owner), Gpu.Frame);
        picture.Begin(width, height);
        isMirror = true;
        Gpu.Gl.FrontFace(FrontFaceDirection.Ccw);
        Draw(shot.Owner, shot, clearsDepth: true);
        Gpu.Gl.FrontFace(FrontFaceDirection.CW);
        isMirror = false;

        (shaders.ToMirror, shaders.WorldToMirror) = (new Vector2(width, height) / picture.Size, mirrored.ViewProjection);
    }

    void Collect()
    {
        solid.Clear();
        late.Clear();
        foreach (var renderer in Renderer.Shown)
        {
            if (renderer is MeshRenderer { Mesh: null } or Particles { IsStopped: true }) continue;
            if (isMirror && renderer.Paint.Shading == Shading.Ground) continue;
            var bounds = renderer.Bounds;
            if (!view.Sees(renderer.Object.Layer, bounds)) continue;
            float distance = view.DistanceTo(bounds) * view.DetailScale;
            if (renderer is MeshRenderer mesh && distance > mesh.MaxDistance) continue;
            if (isMirror && bounds.Size.Length() < distance * LeastInMirror) continue;
            if (isMirror) distance *= MirrorDetail;

            bool isSolid = renderer is MeshRenderer { Paint: { IsOpaque: true, Queue: <= Material.UsualQueue } };
            if (isSolid) solid.Add(new(renderer, distance, SolidOrder(renderer, distance + bounds.Size.Length() / 2)));
            else late.Add(new(renderer, distance, LateOrder(renderer, bounds)));
        }
        solid.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        late.Sort(static (a, b) => a.Turn.CompareTo(b.Turn));
    }

    static bool IsWater(Item item) => item.Renderer.Paint.Shading == Shading.Water;

    /// What moves first and the ground last: each hides much of what comes after, and each is one shader.
    /// What is large counts as farther away, since a hall stands behind all that is in it.
    static float SolidOrder(Renderer renderer, float distance) => renderer switch
    {
        { Paint.Shading: Shading.Ground } => GroundOrder + distance,
        MeshRenderer { IsStatic: true } => SceneryOrder + distance,
        _ => distance,
    };

    float LateOrder(Renderer renderer, Bounds bounds)
    {
        if (renderer.Paint.Shading == Shading.Water) return float.MinValue;
        float ahead = (renderer as EffectRenderer)?.Ahead ?? 0;
        return ahead - Vector3.Distance(bounds.Center, view.Eye);
    }

    static Variant WithLamps(bool areFixed) => areFixed ? Variant.FIXED_LAMPS : Variant.PLAIN;

    /// Water and wet ground mirror fixed lamps from afar.
    Lamps LampsReaching(Renderer renderer)
    {
        var bounds = renderer.Bounds;
        bool mirrors = air.Wet > 0 || renderer.Paint.Shading == Shading.Water;
        return new(movingLamps.Reaching(bounds), fixedLamps.IsLit && (mirrors || fixedLamps.Reaches(bounds)));
    }

    /// Props that share a mesh are drawn in one call, with the nearest of them.
    void DrawSolid()
    {
        Span<Matrix4x4> models = stackalloc Matrix4x4[MostCopies];
        int room = view.Camera.Replacement == null ? MostCopies : 1;
        foreach (var item in solid) unpacking.Add(item.Drawing);
        unpacking.Run();
        for (int i = 0; i < solid.Count; i++)
        {
            var first = solid[i].Drawing;
            if (first.Renderer.Paint.Shading == Shading.Ground) midway();
            var lamps = LampsReaching(first.Renderer);
            int copies = 0;
            models[copies++] = first.Model;
            for (int next = i + 1; next < solid.Count && copies < room && solid[next].Order < SceneryOrder; next++)
            {
                if (!solid[next].Drawing.IsCopyOf(first)) continue;
                models[copies++] = solid[next].Drawing.Model;
                lamps |= LampsReaching(solid[next].Renderer);
                solid.RemoveAt(next--);
            }
            DrawMesh(first, models[..copies], lamps);
        }
        if (!isMirror) midway();
    }

    void DrawSky()
    {
        var sky = shaders.Use("Sky", air.Stars > 0 ? Variant.STARS : Variant.PLAIN);
        var half = view.Camera.HalfView;
        sky.Set("forward", view.Forward);
        sky.Set("right", view.Right * half.X);
        sky.Set("up", view.Up * half.Y);
        Gpu.Gl.Disable(EnableCap.CullFace);
        Gpu.DrawScreen();
    }

    static void BeginBlending()
    {
        var whatIsLeft = BlendingFactor.OneMinusSrcAlpha;
        Gpu.Gl.DepthMask(false);
        Gpu.Gl.Enable(EnableCap.Blend);
        Gpu.Gl.BlendFuncSeparate(BlendingFactor.One, whatIsLeft, BlendingFactor.Zero, whatIsLeft);
    }

    void DrawLate(int height, bool withWeather)
    {
        BeginBlending();
        quads.Begin(view, height);
        foreach (var item in late)
        {
            if (item.Renderer is EffectRenderer effect)
            {
                quads.Collect(effect);
                continue;
            }
            DrawQuads();
            DrawLateMesh(item.Drawing, LampsReaching(item.Renderer));
        }
        foreach (var lamp in Lamp.Moving) quads.Collect(lamp, 1);
        for (int i = 0; air.Lamps > 0 && i < Lamp.Fixed.Count; i++) quads.Collect(Lamp.Fixed[i], air.Lamps);
        DrawQuads();

        if (withWeather && Weather.Current is { } weather)
        {
            GpuTexture.Bind(TextureUnits.Picture, CommonTextures.Sprites);
            WeatherPass.Draw(weather, shaders.Use("Weather", WithLamps(fixedLamps.IsLit)), view, quads.PixelAtOneMetre);
        }
        Gpu.Gl.Disable(EnableCap.Blend);
    }

    /// What fades or has a see-through coat first leaves its depth, or its inside would show through. A mask leaves nothing else.
    void DrawLateMesh(MeshDrawing drawing, Lamps lamps)
    {
        var gl = Gpu.Gl;
        var material = drawing.Renderer.Paint;
        if (material is { IsFading: true, Color.A: <= 0 }) return;
        bool isGhost = material.IsFading || material is { Shading: Shading.Glass, Shader: not null };
        if (isGhost || material.IsLit || material.Shading == Shading.Mask)
        {
            bool isPainted = material.IsOpaque;
            gl.Disable(EnableCap.Blend);
            gl.DepthMask(true);
            gl.ColorMask(isPainted, isPainted, isPainted, isPainted);
            DrawMesh(drawing, [drawing.Model], lamps);
            gl.ColorMask(true, true, true, true);
            BeginBlending();
            if (!isGhost) return;
        }
        DrawMesh(drawing, [drawing.Model], lamps);
    }

    void DrawQuads()
    {
        if (quads.IsEmpty) return;
        shaders.Use("Unlit", Variant.SPRITES).Set("smokeLight", air.SmokeLight);
        GpuTexture.Bind(TextureUnits.Picture, CommonTextures.Sprites);
        Gpu.Gl.Disable(EnableCap.CullFace);
        quads.Draw();
    }

    void DrawMesh(MeshDrawing drawing, ReadOnlySpan<Matrix4x4> models, Lamps lamps)
    {
        var material = view.Camera.Replacement ?? drawing.Renderer.Paint;
        var shader = material.Shading switch
        {
            Shading.Water => shaders.Use("Water", WithLamps(lamps.AreFixed)),
            _ when material.IsLit || material.Shading == Shading.Glass =>
                shaders.Use("Surface", SurfaceFor(drawing, models.Length, lamps), material.Shader),
            _ => shaders.Use("Unlit", coat: material.Shader),
        };
        shader.Set(models.Length > 1 ? "models" : "model", models);
        shader.Set("tint", material.Color.Rgba);
        shader.Set("glow", material.Glow);
        shader.Set("fillLight", material.FillLight * air.Daylight);
        shader.Set("skyShare", drawing.Renderer.SkyShare);
        shader.Set("standsOut", drawing.Renderer.StandsOut ? 1 : 0);
        shader.Set("blending", BlendingOf(material.Shading));
        shader.Set("meshHeights", new Vector2(drawing.Mesh.Bounds.Min.Y, drawing.Mesh.Bounds.Max.Y));
        shader.TakePicture(material);
        shader.TakeValues(material);
        movingLamps.Pass(lamps.Moving, shader);
        Gpu.Switch(EnableCap.CullFace, !material.TwoSided && !shader.Has("blending"));
        if (drawing.IsFarClosedScenery && !isMirror) drawing.DrawFrom(view.Eye);
        else drawing.Draw(models.Length);
        if (material.Outline.A > 0 && material.IsOpaque) DrawOutline(drawing, material.Outline);

        int triangles = drawing.Mesh.TriangleCount * models.Length;
        Triangles += triangles;
        Gpu.HandOver(triangles);
    }

    /// How much of an unlit colour is added, and how much it covers.
    static Vector2 BlendingOf(Shading shading) => shading switch
    {
        Shading.Additive => new(1, 0),
        Shading.Multiply => new(0, 1),
        _ => new(1, 1),
    };

    /// The back faces, pushed outwards; a fading outline gets thinner.
    void DrawOutline(MeshDrawing drawing, Color color)
    {
        var outline = shaders.Use("Outline");
        outline.Set("model", drawing.Model);
        outline.Set("tint", color.Rgba);
        outline.Set("width", OutlineWidth * color.A * view.Camera.HalfView.Y);
        Gpu.Gl.Enable(EnableCap.CullFace);
        Gpu.Gl.CullFace(TriangleFace.Front);
        drawing.Draw();
        Gpu.Gl.CullFace(TriangleFace.Back);
    }

    Variant SurfaceFor(MeshDrawing drawing, int copies, Lamps lamps)
    {
        var (renderer, material, level) = (drawing.Renderer, drawing.Renderer.Paint, GraphicsLevel.Current);
        var variant = renderer.IsStatic ? Variant.SCENERY : drawing.IsActor ? Variant.ACTOR : Variant.PLAIN;
        if (material.Shading == Shading.Glass || material.IsFading) variant |= Variant.GLASS;
        if (material.Shading == Shading.Ground) variant |= Variant.GROUND | Variant.TEXTURED;
        if (material.Texture != null) variant |= material.Cutoff > 0 ? Variant.TEXTURED | Variant.CUTOUT : Variant.TEXTURED;
        if (copies > 1) variant |= Variant.COPIES;
        bool isNight = fixedLamps.AreBaked && !lampsAreFaint;
        if (level.IsFine || isNight || movingLamps.HasCone || rehearsesCone) variant |= Variant.SEVERAL_LAMPS;
        if (lamps.AreFixed && !renderer.IsPlainlyLit) variant |= Variant.FIXED_LAMPS;

        bool isFar = level.FinishesFarInVertices && IsFar(drawing, lamps);
        bool showsCone = material.IsOpaque && (HasLargeFaces(renderer) || !isFar);
        bool isInCone = showsCone && (rehearsesCone || movingLamps.BeginsWithCone(lamps.Moving));
        bool needsPixels = isInCone || material.Shader != null || (variant & (Variant.GLASS | Variant.TEXTURED)) != 0;
        if ((renderer.IsPlainlyLit || isMirror || isFar) && !needsPixels) return variant | Variant.FAR;
        if (groundMirrors && material.Shading == Shading.Ground) variant |= Variant.POLISHED;
        if (air.Wet > 0 && HasLargeFaces(renderer)) variant |= level.MirrorShare > 0 ? Variant.WET : Variant.DAMP;
        if (level.IsFine) return variant | Variant.FINE;
        if (lampsAreFaint && material.Shading != Shading.Ground && (variant & Variant.FIXED_LAMPS) != 0)
            variant |= Variant.FAINT_LAMPS;

        // The second look into the shadow map is given up for the look into the lamps' grid, or for a cone.
        // It stays so when the lights go out, or all shaders would be compiled anew in that moment.
        if (level.HasMovingShadows && !fixedLamps.AreBaked && !isInCone) variant |= Variant.SOFT;
        return isInCone ? variant | Variant.CONES : variant;
    }

    /// Plants, props and people have so many vertices that lamplight looks the same when only those are lit.
    static bool HasLargeFaces(MeshRenderer renderer) => renderer is { IsStatic: true, Paint.TwoSided: false };

    bool IsFar(MeshDrawing drawing, Lamps lamps) =>
        drawing.Distance > (lamps.AreFixed && !lampsAreFaint && HasLargeFaces(drawing.Renderer) ? LamplitFarFrom : FarFrom)
        && (!GraphicsLevel.Current.HasMovingShadows || drawing.StandIn != null || !shadows.Covers(drawing.Renderer.Bounds));
}
