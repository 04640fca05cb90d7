namespace Halvex.Game;

/// Keeps its camera's last picture, without any see-through part, instead of showing it.
public class ScreenshotCamera : ImageFilter
{
    public TextFile? PPShader;

    public Camera? AttachedCamera { get; private set; }
    public Texture? mainRenderTexture { get; private set; }

    /// Its pixels leave the graphics card only when they are read.
    public Texture? screenshot => mainRenderTexture;

    protected override void OnStarted()
    {
        shader = PPShader ?? Resources.Load<TextFile>("Shaders/Hidden/Clear Alpha 2");
        base.OnStarted();
        AttachedCamera = Get<Camera>();
        AttachedCamera?.Target = mainRenderTexture = Texture.ForScreen();
    }

    protected override void OnDestroyed() => mainRenderTexture?.Release();
}
