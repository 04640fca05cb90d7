/*
 * Keeps a chain of points in the component's own space, with one LinePatch for each piece between
 * neighbours, and tells a walker its place, direction and normal. The points decide the shape:
 * JoinPatches lays the patches over them and measures where each one starts, so a change to
 * points, patches or loop has to end there, as in the editing methods here. Lookups go by share of
 * the patches, through PatchAtShare, or by distance, through accDistances.
 */
namespace Halvex.Game;

/// An authored polyline, open or closed, that the spider robots walk. A file gives the points, and patches where it cares.
public class LinePath : Component, IHasSketch
{
    public LinePatch[] patches = [];
    public Vector3[] points = [];
    /// <summary>
    /// The distance at which each patch starts, in rising order as the binary search needs: lengths
    /// 4, 6 and 2 give 0, 4 and 10.
    /// </summary>
    public float[] accDistances = [];
    public bool loop;

    /// In the path's own units, like every distance here.
    public float TotalDistance { get; set; }

    public int ControlPointCount => points.Length;
    public int PatchesCount => patches?.Length ?? 0;
    public int PathCount => points.Length - 1 + (loop ? 1 : 0);

    public bool Loop
    {
        get => loop;
        set
        {
            // Two points cannot close into a ring. Turning the loop off drops the closing patch
            // together with its settings.
            if (points.Length <= 2) return;
            loop = value;
            JoinPatches();
        }
    }

    protected override void OnCreated()
    {
        if (points.Length < 2) Reset();
        else JoinPatches();
    }

    public float CalculateTotalTime() => patches.Sum(patch => patch.Time);

    public Vector3 GetPoint(int index) => points[index];

    public LinePatch GetPatch(int index) => patches[index];

    /// <summary>
    /// The last point of an open path starts no patch, so it gets the one that ends there: with 4
    /// points, point 3 gives patch 2.
    /// </summary>
    public int PatchFromPointIndex(int index) => index == points.Length - 1 ? patches.Length - 1 : index % patches.Length;

    public Vector3 GetPoint01(LinePatch patch, float t) =>
        Transform.TransformPoint(Vector3.Mix(patch.points[0], patch.points[1], t));

    public Vector3 GetDirection(LinePatch patch) => Transform.Rotation * (patch.points[1] - patch.points[0]).Normalized;

    public Vector3 GetNormal(LinePatch patch) => Transform.Rotation * patch.Normal.Normalized;

    /// The normal without its part along the patch; not of unit length.
    public Vector3 GetRealNormal(LinePatch patch)
    {
        Vector3 direction = GetDirection(patch);
        return Vector3.Cross(direction, Vector3.Cross(GetNormal(patch), direction));
    }

    public Vector3 GetPointUniform01(float t) => GetPoint01(PatchAtShare(t, out float onPatch), onPatch);

    public Vector3 GetDirectionUniform01(float t) => GetDirection(PatchAtShare(t, out _));

    public Vector3 GetNormalUniform01(float t) => PatchAtShare(t, out _).Normal;

    /// t leaves 0 to 1 when the distance lies before the start or past the end.
    public LinePatch GetPatchFromDistance(float distance, out float t, out int index)
    {
        // A miss gives the complement of the next larger entry, so one step back is the patch that
        // holds the distance. With starts 0, 4 and 10, distance 6 gives index 1 and t = 2 / 6.
        int found = Array.BinarySearch(accDistances, distance);
        index = found >= 0 ? found : Math.Max(~found - 1, 0);
        float length = patches[index].Length;
        t = length > 0 ? (distance - accDistances[index]) / length : 0;
        return patches[index];
    }

    public void SetPoint(int index, Vector3 point)
    {
        points[index] = point;
        JoinPatches();
    }

    public void AddPointAtEnd()
    {
        if (points.Length == 0)
        {
            Reset();
            return;
        }
        Vector3 last = points[^1];
        points = [.. points, loop ? (last + points[0]) / 2 : last + (last - points[^2]).Normalized];
        JoinPatches();
    }

    /// Splits the patch that starts at the point; after the last point of an open path there is none, so the path grows.
    public void AddPointAt(int currentPoint)
    {
        if (points.Length == 0 || (!loop && currentPoint == points.Length - 1))
        {
            AddPointAtEnd();
            return;
        }
        LinePatch split = patches[currentPoint];
        int next = currentPoint + 1;
        // The middle comes from the patch and not from points[next], which does not exist when the
        // closing patch of a loop is split.
        points = [.. points[..next], (split.points[0] + split.points[1]) / 2, .. points[next..]];
        patches = [.. patches[..next], split.Copy(), .. patches[next..]];
        JoinPatches();
    }

    public void RemovePointAt(int currentPoint)
    {
        if (points.Length < 3) return;

        // The patch that starts at the point goes, and the one before it then stretches to the
        // next point.
        int patch = PatchFromPointIndex(currentPoint);
        points = [.. points[..currentPoint], .. points[(currentPoint + 1)..]];
        patches = [.. patches[..patch], .. patches[(patch + 1)..]];
        JoinPatches();
    }

    public void RemoveLastPoint() => RemovePointAt(points.Length - 1);

    public void Reset()
    {
        points = [Vector3.Zero, Vector3.Right];
        patches = [];
        JoinPatches();
    }

    public void Draw(Sketch lines)
    {
        const float PointSize = 0.15f, Faint = 0.4f;
        foreach (Vector3 point in points) lines.Cube(Transform.TransformPoint(point), PointSize, Palette.Red);
        foreach (LinePatch patch in patches) lines.Line(GetPoint01(patch, 0), GetPoint01(patch, 1), Palette.Red.WithAlpha(Faint));
    }

    LinePatch PatchAtShare(float t, out float onPatch)
    {
        // Each patch takes an equal share of t, whatever its length: with 3 patches, 0.5 gives the
        // middle of patch 1. At t = 1 the index would be 3, so it is held at 2, with onPatch 1.
        float along = Maths.Clamp01(t) * PathCount;
        int index = Math.Min((int)along, PathCount - 1);
        onPatch = along - index;
        return patches[index];
    }

    /// Makes one patch for each piece, lays it between its two points and measures the path.
    void JoinPatches()
    {
        // Has to come before PathCount is read, since that counts the closing piece.
        loop &= points.Length > 2;
        Array.Resize(ref patches, PathCount);
        accDistances = new float[PathCount];
        TotalDistance = 0;
        for (int i = 0; i < PathCount; i++)
        {
            // Resizing leaves null in the new places. Patches that exist keep their settings; a
            // new one takes the normal of its forerunner, which is already filled.
            patches[i] ??= new LinePatch { Normal = i > 0 ? patches[i - 1].Normal : Vector3.Up };
            patches[i].points = [points[i], points[(i + 1) % points.Length]];
            accDistances[i] = TotalDistance;
            TotalDistance += patches[i].Length;
        }
    }
}
