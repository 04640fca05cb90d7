/*
 * Counts frames and, once more than updateInterval seconds have passed, shows their average rate
 * and starts counting again.
 */
namespace Halvex.Game;

/// Shows the frame rate, through every change of scene.
public class FPSDisplay : Component
{
    public Label label;
    public float updateInterval = 0.5f;

    float lastInterval;
    int frames;

    protected override void OnCreated()
    {
        lastInterval = Time.Real;
        Object.SurviveSceneChanges();
    }

    protected override void OnFrame()
    {
        frames++;
        if (Time.Real <= lastInterval + updateInterval) return;
        // Divides by the time really elapsed, not by updateInterval: 31 frames in 0.52 seconds
        // give 59.62.
        float fps = frames / (Time.Real - lastInterval);
        (frames, lastInterval) = (0, Time.Real);
        label.Text = $"vSync {Screen.VSyncCount?.ToString() ?? "auto"} TargetFrameRate {Time.TargetFrameRate:F2} FPS {fps:F2} ";
    }
}
