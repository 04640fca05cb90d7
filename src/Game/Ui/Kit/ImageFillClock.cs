/*
 * Sweeps the fill up and down in a coroutine, easing each sweep and flipping the direction between
 * them. PlayAnim stops a running sweep before it starts another.
 */
namespace Halvex.Game;

/// Fills an image like a clock's hand and wipes it again, for ever.
public class ImageFillClock : Component
{
    public Image ImageToAnim;
    public float AnimTimeSeconds = 2;
    public bool AnimOnEnable = true;

    public void PlayAnim()
    {
        StopAllRoutines();
        // A duration of zero would leave the endless loop without a yield and hang the frame.
        if (AnimTimeSeconds > 0) StartRoutine(Run());
    }

    protected override void OnEnabled()
    {
        if (AnimOnEnable) PlayAnim();
    }

    IEnumerator Run()
    {
        for (bool fills = true; ; fills = !fills)
        {
            ImageToAnim.FillMode = fills ? Image.Direction.Clockwise : Image.Direction.CounterClockwise;
            for (float time = 0; time < AnimTimeSeconds; time += Time.Delta)
            {
                float share = Maths.SmoothStep(0, 1, time / AnimTimeSeconds);
                // A quarter into the time, SmoothStep gives about 0.16: fill 0.16 when filling,
                // 0.84 when wiping.
                ImageToAnim.Fill = fills ? share : 1 - share;
                yield return null;
            }
        }
    }
}
