namespace Halvex.Game;

/// A bar of segments that light up one by one.
public class SteppingBar : Component
{
    const float StepSeconds = 0.1f;

    public Image[] steps = [];
    public float Min, Max = 1;

    /// Otherwise even the lowest value lights one segment.
    public bool ZeroBased;

    /// From the value's share of the range to the share that is lit; straight when not set.
    public Curve? CurveToSample;

    Routine? stepping;

    public int currentIdx { get; private set; }

    /// With `min` above `max`, lower values light more.
    public void SetRange(float min, float max) => (Min, Max) = (min, max);

    public void SetInitialValue(float val)
    {
        StopRoutine(stepping);
        Light(currentIdx = SegmentsFor(val));
    }

    public void SetValue(float val)
    {
        StopRoutine(stepping);
        int from = currentIdx;
        currentIdx = SegmentsFor(val);
        if (Object.IsActive) stepping = StartRoutine(Step(from, currentIdx));
        else Light(currentIdx);
    }

    public void SetColor(Color c)
    {
        foreach (Image step in steps) step.Color = c;
    }

    IEnumerator Step(int lit, int target)
    {
        Light(lit);
        while (lit != target)
        {
            Light(lit += Math.Sign(target - lit));
            yield return Wait.Seconds(StepSeconds);
        }
    }

    void Light(int count)
    {
        for (int i = 0; i < steps.Length; i++) steps[i].Enabled = i < count;
    }

    int SegmentsFor(float value)
    {
        float share = Max == Min ? 1 : (value - Min) / (Max - Min);
        int count = Maths.RoundToInt((CurveToSample?.Evaluate(share) ?? share) * steps.Length);
        return Math.Min(Math.Max(count, ZeroBased ? 0 : 1), steps.Length);
    }
}
