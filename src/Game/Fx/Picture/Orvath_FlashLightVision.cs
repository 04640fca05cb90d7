namespace Halvex.Game;

/// A torch in the dark: a flickering pool of light in the middle of the view, which fades with distance.
public class Orvath_FlashLightVision : ImageFilter
{
    public float luminance = 0.5f;

    /// The pool's shape, and the noise of its flicker. Without them the usual ones are taken.
    public Texture? Mask, NoiseParpadeo;

    /// The light fades by the multiplier over each `DepthProfundidad` metres; a level below 0 puts that off.
    public float DepthLevel = -0.7f, DepthProfundidad = 5.47f, DepthFogMultiplier = 1.33f;

    protected override string ShaderName => "Hidden/orvath/flashlightvision";

    protected override void OnCreated() => Get<Camera>()?.ReadsDepth = true;

    protected override void PassInputs()
    {
        material.SetFloat("_Luminance", luminance);
        material.SetTexture("_Mask", Mask ?? Resources.Load<Texture>("Lens/Torch"));
        material.SetFloat("_DepthLevel", DepthLevel);
        material.SetFloat("_DepthProfundidad", DepthProfundidad);
        material.SetFloat("_DepthFogMultiplier", DepthFogMultiplier);
        material.SetTexture("_NoiseTex", NoiseParpadeo ?? Resources.Load<Texture>("Lens/Grain"));
    }
}
