/*
 * Advances a clock each frame and samples both curves at the elapsed share of the duration. At the
 * end it resets the clock and disables itself unless looping, so enabling it again replays from
 * the start.
 */
namespace Halvex.Game;

/// Fills and colours its object's image by two curves.
public class canvasfillanimation : Component
{
    public float durationAnimation = 1;
    public bool isLoop;
    public Curve AnimationFillValue = Curve.Linear(0, 0, 1, 1);
    public Color initialColor = Color.White, finalColor = Color.White;
    public Curve AnimationColor = Curve.Linear(0, 0, 1, 1);

    float clock;

    protected override void OnFrame()
    {
        clock += Time.Delta;
        // A duration of zero goes straight to 1 without dividing.
        float progress = clock < durationAnimation ? clock / durationAnimation : 1;
        var image = Get<Image>()!;
        image.Fill = AnimationFillValue.Evaluate(progress);
        image.Color = Color.Lerp(initialColor, finalColor, Maths.Clamp01(AnimationColor.Evaluate(progress)));
        if (progress >= 1) (clock, Enabled) = (0, isLoop);
    }
}
