using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL_EventType;
using static SDL.SDL_GLAttr;
using static SDL.SDL_Scancode;
using static SDL.SDL3;

namespace Halvex.Engine;

/// The native window: it feeds the input, and shows the 3D picture with the interface on top.
public sealed unsafe partial class Window : IDisposable
{
    const int StencilBits = 8;
    const int LeastWidth = 640, LeastHeight = 360;

    readonly SDL_Window* window;
    readonly Pipeline pipeline;
    readonly GRContext skia;
    readonly PictureScale scale = new();
    SKSurface? surface;
    (int Width, int Height) surfaceSize;
    bool isFullScreen, isCaptured, isPointerHidden, isTyping, isShowDue;

    /// A tool that wants to watch OpenGL may put functions of its own in place of those that are looked up by name.
    /// Without a place the window is exactly as large as `Screen` says, and does not note its own for the next time.
    public Window(string title, bool isPaced, WindowPlace? place = null, Func<string, nint, nint>? intercept = null)
    {
        (this.isPaced, keepsSize) = (isPaced, place != null);
        CommonTextures.BeginPainting();
        Picture.BeginWarmingUp();
        OpenDisplay(title);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_FLAGS, SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, StencilBits);
        var flags = (SDL_WindowFlags)(SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (place is { IsMaximised: true }) flags |= (SDL_WindowFlags)SDL_WINDOW_MAXIMIZED;
        var size = place == null ? Screen.Size : OpeningSize(place);
        window = SDL_CreateWindow(title, (int)size.X, (int)size.Y, flags);
        if (window == null || SDL_GL_CreateContext(window) == null) throw NoOpenGl(SDL_GetError());
        SDL_SetWindowMinimumSize(window, LeastWidth, LeastHeight);
        SetIcon();
        ReadLetters();

        Gpu.Open(GL.GetApi(name => intercept?.Invoke(name, SDL_GL_GetProcAddress(name)) ?? SDL_GL_GetProcAddress(name)));
        SDL_GL_SetSwapInterval(0);
        skia = GRContext.CreateGl(GRGlInterface.CreateOpenGl(FunctionForSkia))
            ?? throw NoOpenGl("Skia cannot draw on this OpenGL context.");
        ReadSize();
        Compositor.Rehearse(Surface.Canvas);
        skia.Flush();
        pipeline = new(ShowIfDue);
    }

    public event Action? Shown;

    /// In the last picture.
    public int Triangles => pipeline.Triangles;

    /// The size of the 3D picture over the size of the window.
    public float PictureScale => scale.Value;

    public bool MustDraw => Screen.CapturePath != null;

    public static void ShowFailure(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    public void PollEvents()
    {
        FollowWishes();
        FollowDisplay();
        MessageBox.OpenNext(window);
        SDL_Event happened;
        while (SDL_PollEvent(&happened)) Handle(happened);
    }

    /// Tells how long the last frame's work took, so that the picture can shrink when the machine falls behind.
    public void Adapt(float workSeconds) => scale.Adapt(workSeconds - (float)HeldSeconds);

    public void Draw()
    {
        Warmup.IsDrawing = true;
        if (Screen.CapturePath is { } large && Screen.CaptureMagnification > 1) SaveMagnified(large, Screen.CaptureMagnification);
        pipeline.Draw(scale.Value);
        skia.ResetContext();
        Ui.Draw(Surface.Canvas, Screen.Width, Screen.Height);
        skia.Flush();
        if (Screen.CapturePath is { } path && Screen.CaptureMagnification == 1) Save(Surface, Screen.Width, Screen.Height, path);
        Screen.CapturePath = null;
        Screen.Pictures++;
        Warmup.IsDrawing = false;
    }

    /// The interface's library keeps the images of earlier screens for as long as there is room.
    public void DropIdleImages() => skia.PurgeUnlockedResources(scratchResourcesOnly: false);

    /// Shows one canvas and nothing else, from the middle of a frame. Events wait for the next one, but for closing and
    /// a new size.
    public void ShowAlone(Canvas? canvas)
    {
        SDL_PumpEvents();
        if (SDL_HasEvent(SDL_EVENT_QUIT)) App.Quit();
        if (canvas is null) return;
        ReadSize();
        Gpu.DrawInto(Gpu.Window);
        skia.ResetContext();
        Ui.Draw(Surface.Canvas, Screen.Width, Screen.Height, canvas);
        skia.Flush();
        SDL_GL_SwapWindow(window);
        isShowDue = false;
    }

    /// What was pressed behind a cover was not meant for the scene that follows.
    public static void DropPresses()
    {
        SDL_FlushEvent(SDL_EVENT_KEY_DOWN);
        SDL_FlushEvent(SDL_EVENT_MOUSE_BUTTON_DOWN);
    }

    /// A software renderer shapes triangles on this thread and fills pixels on the others. Waiting here for the last
    /// pixels would leave this thread idle, so its picture is shown in the middle of drawing the next one.
    public void Show()
    {
        isShowDue = true;
        if (Gpu.IsSoftware) Gpu.Gl.Flush();
        else ShowIfDue();
    }

    public void ShowIfDue()
    {
        if (!isShowDue) return;
        isShowDue = false;
        Swap();
        Shown?.Invoke();
    }

    /// Sleeps more exactly than a thread can.
    public static void Sleep(double seconds) => SDL_DelayPrecise((ulong)(Math.Max(seconds, 0) * 1e9));

    public void Dispose()
    {
        skia.AbandonContext();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    /// Under GLX every name has an address, so Skia would take EGL for present and crash in it.
    static nint FunctionForSkia(string name) => name switch
    {
        "glLinkProgram" => (nint)(delegate* unmanaged<uint, void>)&Link,
        _ when name.StartsWith("egl") => 0,
        _ => SDL_GL_GetProcAddress(name),
    };

    [UnmanagedCallersOnly]
    static void Link(uint program) => Gpu.Link(program);

    static CannotStartException NoOpenGl(string? detail) =>
        new("The game needs OpenGL 3.3: install or update the driver of your graphics card.", detail);

    /// To be called before anything is drawn or measured, which also happens without a window.
    public static void CheckSkia()
    {
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libfontconfig.so.1", out _))
            throw new CannotStartException("A library is missing: install the package libfontconfig1 (or fontconfig).");
    }

    static void OpenDisplay(string title)
    {
        SDL_SetAppMetadata(title, App.Version, title.ToLowerInvariant());
        // Wayland's library prints an error when it is only asked where it cannot be.
        if (OperatingSystem.IsLinux() && IsUnset("XDG_RUNTIME_DIR") && IsUnset("WAYLAND_DISPLAY"))
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        // Without a display SDL falls back on drawing where nobody sees it.
        bool isOpen = SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        if (isOpen && SDL_GetCurrentVideoDriver() is not ("offscreen" or "dummy")) return;
        throw new CannotStartException(
            "There is no display to open a window on: start the game from a desktop, or with --headless.",
            isOpen ? null : SDL_GetError());
    }

    static bool IsUnset(string variable) => string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    SKSurface Surface
    {
        get
        {
            if (surface != null && surfaceSize == (Screen.Width, Screen.Height)) return surface;
            surface?.Dispose();
            surfaceSize = (Screen.Width, Screen.Height);
            skia.SetResourceCacheLimit(SpriteCache.MostBytes);
            return surface = SurfaceOn(Gpu.Window, Screen.Width, Screen.Height, StencilBits);
        }
    }

    SKSurface SurfaceOn(uint frameBuffer, int width, int height, int stencilBits)
    {
        var buffer = new GRGlFramebufferInfo(frameBuffer, (uint)GLEnum.Rgba8);
        using var target = new GRBackendRenderTarget(width, height, sampleCount: 0, stencilBits, buffer);
        return SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    /// The scene is drawn again at that size, as far as the card goes; the interface is only enlarged.
    void SaveMagnified(string path, int times)
    {
        var (width, height) = (Screen.Width, Screen.Height);
        times = Math.Clamp(Gpu.LargestSide / Math.Max(width, height), 1, times);
        ShowIfDue();
        var sheet = new FrameBuffer(hasDepth: false);
        sheet.Begin(width * times, height * times);
        (Gpu.Window, Screen.Width, Screen.Height) = (sheet.Id, sheet.Width, sheet.Height);
        pipeline.Draw(scale: 1);
        (Gpu.Window, Screen.Width, Screen.Height) = (0, width, height);

        skia.ResetContext();
        using (var picture = SurfaceOn(sheet.Id, sheet.Width, sheet.Height, stencilBits: 0))
        {
            using var overlay = SKSurface.Create(skia, budgeted: false, new SKImageInfo(width, height));
            overlay.Canvas.Clear();
            Ui.Draw(overlay.Canvas, width, height);
            picture.Canvas.Scale(times);
            overlay.Draw(picture.Canvas, 0, 0, null);
            Save(picture, sheet.Width, sheet.Height, path);
        }
        sheet.Release();
    }

    static void Save(SKSurface picture, int width, int height, string path)
    {
        using var opaque = new SKBitmap(width, height, SKColorType.Rgb888x, SKAlphaType.Opaque);
        picture.ReadPixels(opaque.Info, opaque.GetPixels(), opaque.RowBytes, 0, 0);
        using var png = opaque.PeekPixels().Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 2))!;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            File.WriteAllBytes(path, png.AsSpan());
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Error($"The picture {path} could not be saved: {error.Message}");
        }
    }

    /// The game only sets switches; the window catches up with them here.
    void FollowWishes()
    {
        if (isFullScreen != Screen.IsFullScreen) SDL_SetWindowFullscreen(window, Screen.IsFullScreen);
        if (isCaptured != Input.IsMouseCaptured) SDL_SetWindowRelativeMouseMode(window, Input.IsMouseCaptured);
        if (isPointerHidden != Input.IsPointerHidden) _ = Input.IsPointerHidden ? SDL_HideCursor() : SDL_ShowCursor();
        if (Input.WantsText && !isTyping) SDL_StartTextInput(window);
        if (!Input.WantsText && isTyping) SDL_StopTextInput(window);
        isFullScreen = Screen.IsFullScreen;
        isCaptured = Input.IsMouseCaptured;
        isPointerHidden = Input.IsPointerHidden;
        isTyping = Input.WantsText;
    }

    void Handle(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EVENT_QUIT:
                App.Quit();
                break;
            case SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                ReadSize();
                NoteSize();
                break;
            // The system has its own ways in and out of the full screen.
            case SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                Screen.IsFullScreen = isFullScreen = happened.Type == SDL_EVENT_WINDOW_ENTER_FULLSCREEN;
                break;
            case SDL_EVENT_WINDOW_MINIMIZED or SDL_EVENT_WINDOW_RESTORED or SDL_EVENT_WINDOW_MAXIMIZED:
                App.SetPaused(happened.Type == SDL_EVENT_WINDOW_MINIMIZED);
                NoteSize();
                break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EVENT_WINDOW_FOCUS_LOST:
                Input.ReleaseAll();
                App.SetFocused(happened.Type == SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP:
                Change(KeyAt(happened.key.scancode), happened.key.down);
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP:
                Change(KeyOf(happened.button.Button), happened.button.down);
                break;
            case SDL_EVENT_MOUSE_MOTION when isCaptured:
                Input.Turn(new(happened.motion.xrel, -happened.motion.yrel));
                break;
            case SDL_EVENT_MOUSE_MOTION:
                float density = SDL_GetWindowPixelDensity(window);
                Input.MoveMouse(new(happened.motion.x * density, Screen.Height - happened.motion.y * density));
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                Input.Scroll(happened.wheel.y);
                break;
            case SDL_EVENT_KEYMAP_CHANGED:
                ReadLetters();
                break;
            case SDL_EVENT_TEXT_INPUT:
                Input.Type(happened.text.GetText() ?? "");
                break;
        }
    }

    void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        (Screen.Width, Screen.Height) = (Math.Max(width, 1), Math.Max(height, 1));
    }

    static void ReadLetters()
    {
        for (int i = 0; i < KeyCap.Letters.Length; i++)
        {
            var code = SDL_GetKeyFromScancode(SDL_SCANCODE_A + i, SDL_Keymod.SDL_KMOD_NONE, key_event: true);
            if ((uint)code is > ' ' and <= char.MaxValue) KeyCap.Letters[i] = char.ToUpperInvariant((char)code);
        }
    }

    static void Change(Key key, bool isDown)
    {
        if (key == Key.None) return;
        if (isDown) Input.Press(key);
        else Input.Release(key);
    }

    static Key KeyOf(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => Key.MouseLeft,
        SDLButton.SDL_BUTTON_MIDDLE => Key.MouseMiddle,
        SDLButton.SDL_BUTTON_RIGHT => Key.MouseRight,
        _ => Key.None,
    };

    static Key KeyAt(SDL_Scancode place) => place switch
    {
        >= SDL_SCANCODE_A and <= SDL_SCANCODE_SPACE => Key.A + (place - SDL_SCANCODE_A),
        >= SDL_SCANCODE_RIGHT and <= SDL_SCANCODE_UP => Key.Right + (place - SDL_SCANCODE_RIGHT),
        SDL_SCANCODE_KP_ENTER => Key.Enter,
        SDL_SCANCODE_LSHIFT or SDL_SCANCODE_RSHIFT => Key.Shift,
        SDL_SCANCODE_LCTRL or SDL_SCANCODE_RCTRL => Key.Control,
        SDL_SCANCODE_HOME => Key.Home,
        _ => Key.None,
    };
}
