namespace Halvex.Engine;

/// Something that lives on the graphics card and is dropped when nobody has drawn it for a while.
abstract class GpuResource
{
    const int IdleFrames = 1200;
    const int FramesPerSweep = 120;

    static readonly List<GpuResource> All = [];

    int usedInFrame = Gpu.Frame;

    protected GpuResource() => All.Add(this);

    public bool IsReleased { get; private set; }

    public static void ReleaseIdle()
    {
        if (Gpu.Frame % FramesPerSweep != 0) return;
        foreach (var resource in All)
            if (Gpu.Frame - resource.usedInFrame > IdleFrames) resource.Release();
        All.RemoveAll(static resource => resource.IsReleased);
    }

    /// Those that are still needed go up again when they are next drawn.
    public static void ReleaseMeshes()
    {
        foreach (var resource in All)
            if (resource is GpuMesh or GpuSkin) resource.Release();
        All.RemoveAll(static resource => resource.IsReleased);
    }

    public void Touch() => usedInFrame = Gpu.Frame;

    public void Release()
    {
        if (!IsReleased) Delete();
        IsReleased = true;
    }

    protected abstract void Delete();
}
