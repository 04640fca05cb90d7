/*
 * Blends an object's local rotation towards `FinalAngle` in one routine begun at start, with
 * `punch` giving the share for each frame.
 */
namespace Halvex.Game;

/// Slams to an angle and bounces off it, ever less.
public class RotateWithPunch : Component
{
    const float Halvings = 8, Beat = 20;

    /// This object when empty.
    public Transform? target;

    public Vector3 FinalAngle;
    public float Speed = 1;
    public float time = 1;

    /// <summary>
    /// Runs from 0 past 1, to about 1.42 when `value * speed` is 0.157, then swings around 1 ever
    /// less.
    /// </summary>
    public static float punch(float speed, float value) =>
        1 - MathF.Pow(2, -Halvings * value * speed) * MathF.Cos(Beat * value * speed);

    protected override void OnStarted() => StartRoutine(Slam(target ?? Transform));

    IEnumerator Slam(Transform turned)
    {
        var (from, to) = (turned.LocalRotation, Quaternion.Euler(FinalAngle));
        for (float elapsed = 0; elapsed < time; elapsed += Time.Delta)
        {
            turned.LocalRotation = Quaternion.MixArc(from, to, punch(Speed, elapsed / time));
            yield return null;
        }
        // The loop ends before a share of 1 is drawn, so the exact angle is set here.
        turned.LocalRotation = to;
    }
}
