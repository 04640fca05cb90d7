namespace Halvex.Game;

/// A picture as a machine's screen shows it: one colour, noise and running lines.
public abstract class ScreenVision : ImageFilter
{
    public float noiseAmount = 0.9f;

    /// What is darker than the threshold is brightened by the factor.
    public float lumThreshold = 0.2f, brightenFactor = 2;

    public Color visionColor = new(0, 1, 0);

    /// Of the lines: how fast they run, how many pixels thick they are, and how dark.
    public float speed = 2, thickness = 3, darkness = 0.75f;

    public float luminance = 0.5f;

    protected override void PassInputs()
    {
        material.SetFloat("_NoiseAmount", noiseAmount);
        material.SetFloat("_LumThreshold", lumThreshold);
        material.SetFloat("_BrightenFactor", brightenFactor);
        material.SetColor("_VisionColor", visionColor);
        material.SetFloat("_Speed", speed);
        material.SetFloat("_Thickness", thickness);
        material.SetFloat("_Luminance", luminance);
        material.SetFloat("_Darkness", darkness);
    }
}
