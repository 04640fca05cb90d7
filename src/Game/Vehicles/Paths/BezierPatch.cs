namespace Halvex.Game;

public enum AxisConstraint { NONE, X, Y, Z }

/// One cubic curve of a spline, with its own copy of the four control points, which a constraint may flatten.
public class BezierPatch
{
    public AxisConstraint Constraint;
    public bool InternalNormals;
    public bool FixedNormals;
    public Vector3 Normal = Vector3.Up;
    public Vector3[] points = new Vector3[4];
    public int NumSamples = 10;
    public float Time;

    /// Lays the patch into the plane through its first point.
    public void ApplyConstraints()
    {
        if (Constraint == AxisConstraint.NONE) return;

        int axis = (int)Constraint - 1;
        for (int slot = 1; slot < points.Length; slot++)
            points[slot][axis] = points[0][axis];
    }

    public Vector3 ApplyConstraints(Vector3 offset)
    {
        if (Constraint != AxisConstraint.NONE) offset[(int)Constraint - 1] = 0;
        return offset;
    }
}
