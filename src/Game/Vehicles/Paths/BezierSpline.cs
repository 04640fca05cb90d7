/*
 * Holds the curve twice: `points` is what gets edited, and each patch has a copy of its four
 * points, flattened by its constraint. Getters that take a t from 0 to 1 read `points` and give
 * each curve an equal share; those that take a time or a patch read the copies, and time is shared
 * out by each patch's Time. Edits therefore have to end in CopyPointsToPatches. SetControlPoint
 * first carries the handles along with a knot, then EnforceMode lines them up, then the copies are
 * renewed.
 */
namespace Halvex.Game;

public enum BezierControlPointMode { Free, Aligned, Mirrored }

/// A chain of cubic Bezier curves. Every third point is a knot, the two between are handles.
public class BezierSpline : Component, IHasSketch
{
    const float NormalLookAhead = 0.001f;

    public BezierPatch[] patches = [];
    public Vector3[] points = [];
    /// <summary>
    /// One for each knot, so one more than there are curves.
    /// </summary>
    public BezierControlPointMode[] modes = [];
    public bool loop;
    public bool internalNormals;

    public int ControlPointCount => points.Length;
    public int PatchesCount => patches?.Length ?? 0;
    /// <summary>
    /// Neighbouring curves share a knot: 4 points make one curve, 7 make two.
    /// </summary>
    public int CurveCount => (points.Length - 1) / 3;

    public bool InternalNormals
    {
        get => internalNormals;
        set => internalNormals = value;
    }

    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            if (!loop || modes.Length == 0) return;
            modes[^1] = modes[0];
            // Setting the first point to its own value moves no handle, but it puts the last knot
            // onto the first and enforces their common mode.
            SetControlPoint(0, points[0]);
        }
    }

    protected override void OnCreated()
    {
        if (CurveCount < 1) Reset();
        // Knots that had no mode yet get Free, the enum's zero value.
        Array.Resize(ref modes, CurveCount + 1);
        CreatePatches();
        CopyPointsToPatches();
    }

    public Vector3 GetControlPoint(int index) => points[index];

    public BezierControlPointMode GetControlPointMode(int index) => modes[KnotOf(index)];

    public BezierPatch GetPatch(int index) => patches[index];

    /// <summary>
    /// A knot between two curves belongs to the later one. The last point has no later one, so the
    /// index is capped: with 7 points, point 6 gives patch 1.
    /// </summary>
    public BezierPatch GetBelongingPatchPoint(int index) => patches[Math.Min(index / 3, patches.Length - 1)];

    public float CalculateTotalTime() => patches.Sum(patch => patch.Time);

    public Vector3 GetPoint01(float t) => PointOn(CurveAt(t, out float u), u);

    public Vector3 GetVelocity01(float t) => VelocityOn(CurveAt(t, out float u), u);

    public Vector3 GetDirection01(float t) => GetVelocity01(t).Normalized;

    public Vector3 GetNormal01(float t) => Bend(GetDirection01(t), GetDirection01(t + NormalLookAhead), internalNormals);

    public Vector3 GetPoint01(BezierPatch patch, float t) => PointOn(patch.points, t);

    public Vector3 GetVelocity01(BezierPatch patch, float t) => VelocityOn(patch.points, t);

    public Vector3 GetDirection01(BezierPatch patch, float t) => GetVelocity01(patch, t).Normalized;

    public Vector3 GetNormal01(BezierPatch patch, float t)
    {
        if (patch.FixedNormals) return patch.Normal;
        return Bend(GetDirection01(patch, t), GetDirection01(patch, t + NormalLookAhead), patch.InternalNormals);
    }

    public Vector3 GetNormal(float t)
    {
        BezierPatch patch = patches[CurveIndex(t, out _)];
        return patch.FixedNormals ? patch.Normal : GetNormal01(t);
    }

    public Vector3 GetPoint(float time) => PointOn(CurveAtTime(time, out float u), u);

    public Vector3 GetVelocity(float time) => VelocityOn(CurveAtTime(time, out float u), u);

    public Vector3 GetDirection(float time) => GetVelocity(time).Normalized;

    /// <summary>
    /// Takes each patch's Time off until the rest fits: with two patches of 0.5, a time of 0.75
    /// gives the second patch and 0.25. A time past the end gives the end of the last patch.
    /// </summary>
    public BezierPatch GetPatchFromTime(float time, out float timeInPatch)
    {
        timeInPatch = time;
        foreach (BezierPatch patch in patches)
        {
            if (timeInPatch < patch.Time) return patch;
            timeInPatch -= patch.Time;
        }
        timeInPatch = patches[^1].Time;
        return patches[^1];
    }

    public void SetControlPoint(int index, Vector3 point)
    {
        // Has to run before the point is overwritten, since the offset is taken from its old
        // place.
        if (index % 3 == 0) CarryHandles(index, point);
        points[index] = point;
        EnforceMode(index);
        CopyPointsToPatches();
    }

    public void SetControlPointMode(int index, BezierControlPointMode mode)
    {
        // The index is that of a point; a handle sets the mode of its knot.
        int knot = KnotOf(index);
        modes[knot] = mode;
        if (loop && IsEndKnot(knot)) modes[0] = modes[^1] = mode;
        EnforceMode(index);
        CopyPointsToPatches();
    }

    public void CreatePatches()
    {
        if (PatchesCount < CurveCount) ForceCreatePatches();
    }

    public void ForceCreatePatches()
    {
        patches = new BezierPatch[CurveCount];
        // Equal shares that add up to 1. The new patches replace the old ones, whose constraints
        // and fixed normals are lost.
        for (int i = 0; i < patches.Length; i++)
            patches[i] = new BezierPatch { Time = 1f / CurveCount };
        CopyPointsToPatches();
    }

    public void UpdateConstraints(int patchIdx, AxisConstraint constraint)
    {
        patches[patchIdx].Constraint = constraint;
        CopyPointsToPatches();
    }

    public void AddCurve()
    {
        Vector3 end = points[^1];
        // The new curve runs straight on along the local X axis, one unit between points, until
        // MendEnd adjusts its first handle.
        points = [.. points, end + Vector3.Right, end + 2 * Vector3.Right, end + 3 * Vector3.Right];
        patches = [.. patches, new BezierPatch()];
        modes = [.. modes, modes[^1]];
        MendEnd();
    }

    public void RemoveLast()
    {
        // One curve is kept, as the rest of the class needs at least four points.
        if (CurveCount < 2) return;

        points = points[..^3];
        patches = patches[..^1];
        modes = modes[..^1];
        modes[^1] = modes[^2];
        MendEnd();
    }

    public void Reset()
    {
        // Leaves the patches alone; OnCreated creates and fills them afterwards.
        points = [Vector3.Right, 2 * Vector3.Right, 3 * Vector3.Right, 4 * Vector3.Right];
        modes = [BezierControlPointMode.Free, BezierControlPointMode.Free];
    }

    /// Knots and the curve are white; the handles' colour tells how they keep to each other.
    public void Draw(Sketch lines)
    {
        const float KnotSize = 0.2f, HandleSize = 0.1f;
        const int PiecesPerCurve = 16;
        for (int i = 0; i < points.Length; i++)
        {
            Vector3 place = Transform.TransformPoint(points[i]);
            lines.Cube(place, i % 3 == 0 ? KnotSize : HandleSize, i % 3 == 0 ? Color.White : ColorOf(GetControlPointMode(i)));
            if (i % 3 != 0) lines.Line(place, Transform.TransformPoint(points[3 * KnotOf(i)]), ColorOf(GetControlPointMode(i)));
        }

        // A float, so that i / pieces is not cut down to a whole number.
        float pieces = CurveCount * PiecesPerCurve;
        for (int i = 0; i < pieces; i++) lines.Line(GetPoint01(i / pieces), GetPoint01((i + 1) / pieces), Color.White);
    }

    static Color ColorOf(BezierControlPointMode mode) => mode switch
    {
        BezierControlPointMode.Aligned => Palette.Gold,
        BezierControlPointMode.Mirrored => Palette.Blue,
        _ => Palette.Red,
    };

    /// <summary>
    /// A knot and the handles on both sides of it give the same number: points 2, 3 and 4 give knot
    /// 1.
    /// </summary>
    static int KnotOf(int index) => (index + 1) / 3;

    /// <summary>
    /// The cross product stands at right angles to the plane in which the curve bends; on a
    /// straight stretch it is zero.
    /// </summary>
    static Vector3 Bend(Vector3 direction, Vector3 ahead, bool isInternal) =>
        Vector3.Cross(ahead, direction).Normalized * (isInternal ? -1 : 1);

    bool IsEndKnot(int knot) => knot == 0 || knot == modes.Length - 1;

    /// <summary>
    /// Takes the index of a knot's point, not the knot's number. Here and in HandleAfter the ends
    /// wrap round, which has a meaning only on a loop, so callers rule out the end knots of an open
    /// spline.
    /// </summary>
    int HandleBefore(int knotIndex) => knotIndex > 0 ? knotIndex - 1 : points.Length - 2;

    int HandleAfter(int knotIndex) => knotIndex < points.Length - 1 ? knotIndex + 1 : 1;

    Vector3 PointOn(ReadOnlySpan<Vector3> curve, float t) =>
        Transform.TransformPoint(BezierUtils.GetPoint(curve[0], curve[1], curve[2], curve[3], t));

    /// <summary>
    /// Taking the position off again leaves the derivative rotated and scaled but not shifted.
    /// </summary>
    Vector3 VelocityOn(ReadOnlySpan<Vector3> curve, float t) =>
        Transform.TransformPoint(BezierUtils.GetFirstDerivative(curve[0], curve[1], curve[2], curve[3], t)) - Transform.Position;

    int CurveIndex(float t, out float onCurve)
    {
        // With two curves, a t of 0.75 gives 1.5: curve 1, halfway along. At 1 the cap keeps the
        // last curve, with onCurve at 1.
        float along = Maths.Clamp01(t) * CurveCount;
        int index = Math.Min((int)along, CurveCount - 1);
        onCurve = along - index;
        return index;
    }

    ReadOnlySpan<Vector3> CurveAt(float t, out float onCurve) => points.AsSpan(3 * CurveIndex(t, out onCurve), 4);

    Vector3[] CurveAtTime(float time, out float onCurve)
    {
        BezierPatch patch = GetPatchFromTime(time, out float elapsed);
        // A patch with no Time, such as one fresh from AddCurve, cannot be divided by and gives
        // its end.
        onCurve = patch.Time > 0 ? elapsed / patch.Time : 1;
        return patch.points;
    }

    void CarryHandles(int index, Vector3 point)
    {
        Vector3 offset = point - points[index];
        if (loop || index > 0) points[HandleBefore(index)] += offset;
        if (loop || index < points.Length - 1) points[HandleAfter(index)] += offset;
        if (loop && IsEndKnot(KnotOf(index))) points[0] = points[^1] = point;
    }

    /// Brings the handle opposite to the moved one into line with it.
    void EnforceMode(int index)
    {
        int knot = KnotOf(index);
        // An end knot of an open spline has only one handle, so there is nothing to line up.
        if (modes[knot] == BezierControlPointMode.Free || (!loop && IsEndKnot(knot))) return;

        int middle = 3 * knot;
        // The handle on the side of the index stays; for the knot itself it is the one before.
        int kept = index <= middle ? HandleBefore(middle) : HandleAfter(middle);
        int moved = index <= middle ? HandleAfter(middle) : HandleBefore(middle);
        Vector3 tangent = points[middle] - points[kept];
        // Aligned keeps the moved handle's own distance, Mirrored takes over the kept one's. With
        // the knot at 0, the kept handle at -2 and the other 5 away, it lands at 5 or at 2.
        if (modes[knot] == BezierControlPointMode.Aligned)
            tangent = tangent.Normalized * Vector3.Distance(points[middle], points[moved]);
        points[moved] = points[middle] + tangent;
    }

    void MendEnd()
    {
        // This is the last knot but one: after AddCurve the old end, which has just gained a
        // second handle.
        EnforceMode(points.Length - 4);
        if (loop)
        {
            points[^1] = points[0];
            modes[^1] = modes[0];
            EnforceMode(0);
        }
        CopyPointsToPatches();
    }

    /// A flattened patch ends elsewhere than its knot, so each patch starts where the one before really ends.
    void CopyPointsToPatches()
    {
        int count = Math.Min(PatchesCount, CurveCount);
        // The range makes a new array, so flattening a patch leaves `points` untouched.
        for (int i = 0; i < count; i++)
            patches[i].points = points[(3 * i)..(3 * i + 4)];

        // On a loop the first patch starts where the last one ends, which is known only after one
        // lap; the second lap passes that start on.
        int laps = loop ? 2 : 1;
        for (int i = 0; i < count * laps; i++)
        {
            // If the first patch is held in Y at 0 and its end knot lies at 2, it ends at 0, and
            // the next patch starts at 0 too. The constraint comes after this, as it flattens to
            // the first point.
            if (i > 0) patches[i % count].points[0] = patches[(i - 1) % count].points[3];
            patches[i % count].ApplyConstraints();
        }
    }
}
