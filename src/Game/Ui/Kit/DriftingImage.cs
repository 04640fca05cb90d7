/*
 * Moves and scales imagebg a little further each time a subclass calls Drift, which adds the
 * frame's time to two separate counters. Position and scale therefore turn back independently,
 * each after its own time. Without a picture, Drift does nothing.
 */
namespace Halvex.Game;

/// A picture that wanders between two places and swells between two sizes, back and forth.
public abstract class DriftingImage : Component
{
    public Image? imagebg;

    /// Seconds for one way; 0 for none.
    public float TimeAniPosition, TimeAniScale;
    public EaseFunction.tipoEase _tipoEasePosition, _tipoEase;
    public Vector3 initial_Position, target_Position;
    public Vector3 initial_scale = Vector3.One, target_scale = Vector3.One;

    Vector3 starting_position;
    float countertimePosition, countertimeScale;
    float sentido = 1;

    protected override void OnCreated()
    {
        imagebg ??= Get<Image>();
        if (imagebg != null) starting_position = imagebg.Transform.LocalPosition;
    }

    protected void Drift(Image? other = null)
    {
        if (imagebg == null) return;
        if (TimeAniPosition != 0) Wander(imagebg.Transform);
        if (TimeAniScale != 0) Swell(imagebg.Transform);
        if (other == null) return;

        // Copied even when both times are 0, so the second picture takes the first one's local
        // place and size.
        other.Transform.LocalPosition = imagebg.Transform.LocalPosition;
        other.Transform.LocalScale = imagebg.Transform.LocalScale;
    }

    void Wander(Transform picture)
    {
        countertimePosition += Time.Delta;
        float share = countertimePosition / TimeAniPosition;
        // The sign in sentido makes the way back subtract the target. With initial_Position at
        // zero and a target of 100 in X, the first way goes from 0 towards 100, and the next
        // starts where that one stopped and takes up to 100 off again.
        if (share < 1)
        {
            float eased = EaseFunction.EaseValue(_tipoEasePosition, share) * sentido;
            picture.LocalPosition = starting_position + initial_Position * (1 - eased) + target_Position * eased;
            return;
        }
        (starting_position, countertimePosition, sentido) = (picture.LocalPosition, 0, -sentido);
    }

    void Swell(Transform picture)
    {
        countertimeScale += Time.Delta;
        float share = countertimeScale / TimeAniScale;
        if (share < 1)
        {
            picture.LocalScale = Vector3.Lerp(initial_scale, target_scale, EaseFunction.EaseValue(_tipoEase, share));
            // The frame that turns back leaves the scale as it was; the next one eases from the
            // size just reached.
            return;
        }
        (initial_scale, target_scale, countertimeScale) = (target_scale, initial_scale, 0);
    }
}
