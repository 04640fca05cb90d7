using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// Draws all cameras in their order. A camera that clears only depth joins the picture of the one before it.
/// The action shows the last picture if that is still due; it is called before the window is drawn on.
sealed class Pipeline(Action showLast)
{
    /// A camera after the picture's owner draws into this nearest share of the depth, which leaves the rest to be read.
    const double OverlayDepth = 0.02;

    /// A picture wider than any display is fine enough without samples, and would fill the card's memory with them.
    const int WidestSampled = 7680;

    static readonly Color Nothing = new(0.04f, 0.055f, 0.08f);

    readonly ScenePass scenePass = new(showLast);
    readonly FinishPass finishPass = new();
    readonly FrameBuffer scene = new(hasDepth: true), rawScene = new(hasDepth: true), mirror = new(hasDepth: true);
    readonly List<Camera> cameras = [];

    public int Triangles => scenePass.Triangles;

    /// The scale is the size of the 3D picture over the size of the window.
    public void Draw(float scale)
    {
        using FilmSet.Acting whileOneShows = new();
        Gpu.BeginFrame();
        scenePass.Triangles = 0;
        SortCameras();

        int firstSeen = cameras.FindLastIndex(HidesAllBefore);
        if (firstSeen < 0) ClearWindow();
        int lead = firstSeen >= 0 ? firstSeen : cameras.Count - 1;
        if (lead >= 0) scenePass.CastShadows(new(OwnerOf(lead, EndOfPicture(lead))));

        for (int first = 0, next; first < cameras.Count; first = next)
        {
            next = EndOfPicture(first);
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
        foreach (var camera in Camera.AskedToRender)
            if (camera != null && !camera.IsRunning) Enlist(camera);
        foreach (var camera in Camera.Running) Enlist(camera);
        Camera.AskedToRender.Clear();
    }

    void Enlist(Camera camera)
    {
        int place = cameras.Count;
        while (place > 0 && cameras[place - 1].Order > camera.Order) place--;
        if (camera.PixelRect is { Width: >= 2, Height: >= 2 }) cameras.Insert(place, camera);
    }

    void DrawPicture(int first, int end, float scale)
    {
        var area = cameras[first].PixelRect;
        // One pixel less, since sizes are rounded up.
        float largestScale = (Gpu.LargestSide - 1) / MathF.Max(area.Width, area.Height);
        var size = area.Size * (cameras[first].Target == null ? MathF.Min(scale, largestScale) : 1);
        var owner = OwnerOf(first, end);
        var air = Atmosphere.At(owner.Transform.Position);
        var shot = new Shot(cameras[first], owner, air, Maths.CeilToInt(size.X), Maths.CeilToInt(size.Y));

        // Samples would blend what a replacement writes, and that need not be a colour.
        bool isRaw = shot.First.Replacement != null;
        var buffer = isRaw ? rawScene : scene;
        if (shot.IsMirrored && !isRaw) scenePass.DrawMirrored(shot, mirror);
        buffer.Begin(shot.Width, shot.Height, isRaw || shot.Width > WidestSampled ? 0 : GraphicsLevel.Current.Samples);
        for (int i = first, overlays = 0; i < end; i++)
        {
            Gpu.Gl.DepthRange(0, Math.Pow(OverlayDepth, overlays));
            scenePass.Draw(cameras[i], shot, clearsDepth: overlays == 0);
            if (overlays > 0 || cameras[i] == owner) overlays++;
        }
        Gpu.Gl.DepthRange(0, 1);
        buffer.Resolve(shot.Width, shot.Height, shot.ReadsDepth);
        finishPass.Draw(shot, buffer);
    }

    /// The last of a picture's cameras that has image effects, else the main one, else the first.
    Camera OwnerOf(int first, int end)
    {
        var owner = cameras[first];
        for (int i = end - 1; i >= first; i--)
        {
            if (cameras[i].Effects.Count > 0) return cameras[i];
            if (cameras[i].Object.Tag == Camera.MainTag) owner = cameras[i];
        }
        return owner;
    }

    int EndOfPicture(int first)
    {
        int end = first + 1;
        while (end < cameras.Count && Joins(cameras[end], cameras[first])) end++;
        return end;
    }
}
