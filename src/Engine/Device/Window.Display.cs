using System.Diagnostics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Halvex.Engine;

// The window on its display: size, icon and the pace of its pictures.
public sealed unsafe partial class Window
{
    /// The share of the display that a window takes at most when it opens, which leaves room for its frame.
    const float MostOfDisplay = 0.94f;

    readonly bool isPaced, keepsSize;
    Pacing pacing;
    long swappedAt;

    /// The display holds the frame rate, so nobody else should.
    public bool IsSynchronised { get; private set; }

    /// How long the last picture was held back for the display.
    public double HeldSeconds { get; private set; }

    // Sizes are kept as on a display without scaling. Where the system scales windows by itself, this is 1.
    static float ScaleOf(SDL_DisplayID display) => SDL_GetDisplayContentScale(display) is > 0 and var scale ? scale : 1;

    static Vector2 OpeningSize(WindowPlace place)
    {
        var display = SDL_GetPrimaryDisplay();
        var size = Vector2.Max(place.Size, new(LeastWidth, LeastHeight)) * ScaleOf(display);
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(display, &room) || (size.X <= room.w && size.Y <= room.h)) return size;
        return size * MostOfDisplay * MathF.Min(room.w / size.X, room.h / size.Y);
    }

    void NoteSize()
    {
        var flags = (ulong)SDL_GetWindowFlags(window);
        if (!keepsSize || (flags & (SDL_WINDOW_FULLSCREEN | SDL_WINDOW_MINIMIZED)) != 0) return;
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        var size = new Vector2(width, height) / ScaleOf(SDL_GetDisplayForWindow(window));
        new WindowPlace(size, (flags & SDL_WINDOW_MAXIMIZED) != 0).Write();
    }

    void SetIcon()
    {
        if (Resources.FileAt("Pictures/icon") is not { } file) return;
        using var codec = SKCodec.Create(SKData.CreateCopy(file.Bytes));
        var plainBytes = codec.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Unpremul);
        using var icon = SKBitmap.Decode(codec, plainBytes);
        var format = SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888;
        var picture = SDL_CreateSurfaceFrom(icon.Width, icon.Height, format, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(window, picture);
        SDL_DestroySurface(picture);
    }

    // Asked every frame, since the window may have moved to another display, or the player chosen another rate.
    void FollowDisplay()
    {
        if (!isPaced || Gpu.IsSoftware) return;
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        var wanted = new Pacing(mode == null ? 0 : mode->refresh_rate, Time.TargetFrameRate, Screen.VSyncCount);
        if (wanted == pacing) return;
        pacing = wanted;
        bool waits = SDL_GL_SetSwapInterval(pacing.RefreshesPerPicture) || SDL_GL_SetSwapInterval(1);
        IsSynchronised = waits && pacing is { RefreshRate: > 0, RefreshesPerPicture: > 0 };
    }

    void Swap()
    {
        HeldSeconds = IsSynchronised ? Math.Max(pacing.LeastSeconds - Stopwatch.GetElapsedTime(swappedAt).TotalSeconds, 0) : 0;
        if (HeldSeconds > 0)
        {
            Gpu.Gl.Flush();
            Sleep(HeldSeconds);
        }
        SDL_GL_SwapWindow(window);
        swappedAt = Stopwatch.GetTimestamp();
    }
}
