using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// Draws all cameras in their order. A camera that clears only depth joins the picture of the one before it.
/// The action shows the last picture if that is still due; it is called before the window is drawn on.
sealed class Pipeline(Action showLast)
{
    static readonly Color Nothing = new(0.04f, 0.055f, 0.08f);

    readonly ScenePass scenePass = new(showLast);
    readonly FinishPass finishPass = new();

    // A graphics card smooths edges best by sampling; a software renderer does it far cheaper afterwards.
    readonly FrameBuffer scene = new(hasDepth: true, samples: Gpu.IsSoftware ? 0 : 4);
    readonly FrameBuffer offScreen = new(hasDepth: false);
    readonly List<Camera> cameras = [];

    public int Triangles => scenePass.Triangles;

    /// The scale is the size of the 3D picture over the size of the window.
    public void Draw(float scale)
    {
        Gpu.Frame++;
        Gpu.ResetState();
        scenePass.Triangles = 0;
        SortCameras();

        int firstSeen = cameras.FindLastIndex(HidesAllBefore);
        if (firstSeen < 0) ClearWindow();

        for (int first = 0, next = 1; first < cameras.Count; first = next++)
        {
            while (next < cameras.Count && Joins(cameras[next], cameras[first])) next++;
            if (first >= firstSeen || cameras[first].Target != null) DrawPicture(first, next, scale);
        }

        Gpu.DrawInto(Gpu.Window);
        Gpu.Gl.BindVertexArray(0);
        GpuResource.ReleaseIdle();
    }

    static bool HidesAllBefore(Camera camera) =>
        camera is { Target: null, ClearsDepthOnly: false, Viewport: { X: <= 0, Y: <= 0, Width: >= 1, Height: >= 1 } };

    static bool Joins(Camera camera, Camera first) =>
        camera.ClearsDepthOnly && camera.Target == first.Target && camera.Viewport == first.Viewport;

    void ClearWindow()
    {
        showLast();
        Gpu.DrawInto(Gpu.Window);
        Gpu.Gl.ClearColor(Nothing.R, Nothing.G, Nothing.B, 1);
        Gpu.Gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// Cameras of equal order keep the order in which they were switched on.
    void SortCameras()
    {
        cameras.Clear();
        foreach (var camera in Camera.Running)
        {
            int place = cameras.Count;
            while (place > 0 && cameras[place - 1].Order > camera.Order) place--;
            if (camera.PixelRect is { Width: >= 2, Height: >= 2 }) cameras.Insert(place, camera);
        }
    }

    void DrawPicture(int first, int end, float scale)
    {
        var gl = Gpu.Gl;
        var view = new View(cameras[first]);
        var area = view.Camera.PixelRect;
        var target = view.Camera.Target;
        if (target != null) scale = 1;
        int width = Maths.CeilToInt(area.Width * scale);
        int height = Maths.CeilToInt(area.Height * scale);

        Material? effect = null;
        for (int i = first; i < end; i++)
        {
            scenePass.Draw(new(cameras[i]), scene, width, height, startsPicture: i == first);
            effect = cameras[i].Effect ?? effect;
        }
        scene.Resolve(width, height);
        finishPass.DrawGlow(view, scene, width, height);

        if (target != null) offScreen.Begin(width, height);
        else Gpu.DrawInto(Gpu.Window);
        gl.Viewport((int)area.X, (int)area.Y, (uint)MathF.Ceiling(area.Width), (uint)MathF.Ceiling(area.Height));
        gl.ColorMask(true, true, true, target != null);
        finishPass.Draw(effect, scene, width, height);
        gl.ColorMask(true, true, true, true);
        if (target != null) ReadBack(target, isOpaque: view.Camera.Background is not { A: < 1 });
    }

    static void ReadBack(Texture target, bool isOpaque)
    {
        Gpu.ReadPixels(target.Width, target.Height, target.Pixels);
        for (int alpha = 3; isOpaque && alpha < target.Pixels.Length; alpha += 4) target.Pixels[alpha] = byte.MaxValue;
        target.Changed();
    }
}
