namespace Halvex.Game;

/// Where on its route a spider robot is.
public class LinePatchNavigationData
{
    public LinePath? path;
    public LinePatch? p;

    /// Of the patch in its path; -1 before the first.
    public int index = -1;

    /// From 0 to 1 along the patch.
    public float t;

    public void Reset() => (t, p, index) = (0, null, -1);
}
