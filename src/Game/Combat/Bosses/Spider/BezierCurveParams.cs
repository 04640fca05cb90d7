namespace Halvex.Game;

/// One of a spider robot's two routes. The mission file names the path.
public class BezierCurveParams
{
    public LinePath? Curve;
}
