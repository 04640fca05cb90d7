namespace Halvex.Engine;

/// How pictures are spread over a display's refreshes: each stays for the same number of them. So the rate is the
/// display's own, or a half or a third of it, and never much below the one that was asked for.
public readonly record struct Pacing(float RefreshRate, int FrameRate, int? Chosen = null)
{
    /// A display of 59.94 Hz counts as one of 60.
    const float Tolerance = 0.05f;

    public int RefreshesPerPicture => Chosen ?? Math.Max((int)(RefreshRate / FrameRate + Tolerance), 1);

    /// Not every driver waits for more than one refresh, or for any. A picture that is handed over no sooner than this
    /// after the last one still meets the right refresh.
    public double LeastSeconds => (RefreshesPerPicture - 0.5) / RefreshRate;
}
