/*
 * Runs a coroutine that sets the image's fill each frame from elapsed time, through the curve if
 * there is one and linearly otherwise. PlayAnimation stops the old run first, so two never write
 * the fill together.
 */
namespace Halvex.Game;

/// Fills an image along a curve, again and again while `Loop` is set.
public class ImageFillAnim : Component
{
    public Image Img;
    public Curve? Values;
    public float time = 1;
    public bool ActiveOnEnabled = true;
    public bool Loop = true;

    public void PlayAnimation()
    {
        Stop();
        StartRoutine(Run());
    }

    public void Stop() => StopAllRoutines();

    protected override void OnEnabled()
    {
        if (ActiveOnEnabled) PlayAnimation();
    }

    protected override void OnDisabled() => Stop();

    IEnumerator Run()
    {
        // At zero time the inner loop would never yield, and this one would spin without end.
        while (Loop && time > 0)
        {
            for (float passed = 0; passed < time; passed += Time.Delta)
            {
                Img.Fill = Values?.Evaluate(passed / time) ?? passed / time;
                yield return null;
            }
        }
    }
}
