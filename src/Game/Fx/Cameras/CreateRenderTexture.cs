/*
 * Draws a camera into a texture made at start, sets it as a material's main texture, and releases
 * it when destroyed.
 */
namespace Halvex.Game;

/// Lets a material show what a camera sees, as on a monitor.
public class CreateRenderTexture : Component
{
    const int HalvingLevel = 1, LeastSide = 256;

    public Camera CamaraRender;
    public Material MaterialRender;

    public Texture? depthrendertexture { get; private set; }

    protected override void OnStarted()
    {
        int divisor = SavedData.LoadInt("LevelGraphics", HalvingLevel) == HalvingLevel ? 2 : 1;
        // Each side has its own floor: 800 by 400, halved, becomes 400 by 256.
        depthrendertexture = new(Math.Max(Screen.Width / divisor, LeastSide), Math.Max(Screen.Height / divisor, LeastSide));
        CamaraRender.Target = depthrendertexture;
        MaterialRender.SetTexture(Material.MainTexture, depthrendertexture);
    }

    protected override void OnDestroyed() => depthrendertexture?.Release();
}
