namespace Halvex.Art;

/// Keeps a standing foot where it is on the ground, however clips are blended and the figure is moved or turned.
/// A foot that is left in the wrong place makes a small step.
struct FootLock
{
    const float Tolerance = 0.07f;
    const float Patience = 0.15f;
    const float Strained = 0.22f;
    const float Lost = 0.6f;
    const float StepSeconds = 0.22f;
    const float StepHeight = 0.05f;
    const float FadePerSecond = 12;
    const float Standing = 0.995f;

    Vector3 anchor;
    Vector3 offset;
    Vector3 stepOffset;
    float stepLeft;
    float misplacedFor;
    bool isHeld;

    public readonly bool IsStepping => stepLeft > 0;

    /// `figure` is the person's placement on whatever he stands on.
    public void Hold(ref LimbPose limb, Placement figure, float delta, bool mayStep)
    {
        var wanted = figure.Point(limb.Foot with { Y = 0 });
        if (IsStepping) limb.Foot.Y += Step(delta);
        else if (limb.Down > Standing) Stand(wanted, delta, mayStep);
        else Swing(delta);

        limb.Foot += (Quaternion.Conjugate(figure.Rotation) * offset).Flat;
    }

    void Stand(Vector3 wanted, float delta, bool mayStep)
    {
        if (!isHeld) anchor = wanted + offset;
        isHeld = true;
        offset = anchor - wanted;

        float distance = offset.Flat.Length();
        misplacedFor = distance > Tolerance ? misplacedFor + delta : 0;
        if (distance > Lost)
        {
            this = default;
        }
        else if (mayStep && (distance > Strained || misplacedFor > Patience))
        {
            stepOffset = offset;
            stepLeft = 1;
            isHeld = false;
        }
    }

    float Step(float delta)
    {
        stepLeft = MathF.Max(0, stepLeft - delta / StepSeconds);
        offset = stepOffset * Maths.SmoothStep(0, 1, stepLeft);
        return StepHeight * MathF.Sin(MathF.PI * stepLeft);
    }

    void Swing(float delta)
    {
        isHeld = false;
        misplacedFor = 0;
        offset *= MathF.Exp(-FadePerSecond * delta);
    }
}
