using System.Diagnostics;

namespace Halvex.Engine;

/// Something that lives on the graphics card and is dropped when nobody has drawn it for a while.
abstract class GpuResource
{
    const double IdleSeconds = 20;
    const int FramesPerSweep = 30;

    static readonly List<GpuResource> All = [];

    static long sceneBeganAfter;

    /// The picture for which it was last used.
    long usedAt = Gpu.FrameBeganAt;

    protected GpuResource() => All.Add(this);

    public bool IsReleased { get; private set; }

    public static void ReleaseIdle()
    {
        if (Gpu.Frame % FramesPerSweep != 0) return;
        foreach (var resource in All)
            if (Stopwatch.GetElapsedTime(resource.usedAt, Gpu.FrameBeganAt).TotalSeconds > IdleSeconds) resource.Release();
        All.RemoveAll(static resource => resource.IsReleased);
    }

    /// Drops what the scene that ends has not drawn, and before another scene all meshes.
    /// What is still needed goes up again when it is next drawn.
    public static void EndScene(bool comesAgain)
    {
        foreach (var resource in All)
        {
            bool isStale = resource.usedAt <= sceneBeganAfter;
            if (isStale || resource is GpuSkin || (resource is GpuMesh && !comesAgain)) resource.Release();
        }
        sceneBeganAfter = Gpu.FrameBeganAt;
        All.RemoveAll(static resource => resource.IsReleased);
    }

    public void Touch() => usedAt = Gpu.FrameBeganAt;

    public void Release()
    {
        if (!IsReleased) Delete();
        IsReleased = true;
    }

    protected abstract void Delete();
}
