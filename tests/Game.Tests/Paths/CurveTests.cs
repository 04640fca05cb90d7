/*
 * Checks the path code for curves and line paths: Bezier, Curver, LinePath, BezierSpline, the
 * Poisson scatter and the CreatePath walker. The sampling tests first build a point list, then
 * derive its times from that same list, and pass both to the position lookup, so the two lists
 * must belong together. The component tests place small scenes through WorldTest and read back
 * positions. Expected values are worked out by hand from round coordinates, so a changed number
 * here means changed geometry.
 */
namespace Halvex.Tests;

public class CurveTests : WorldTest
{
    /// <summary>
    /// A NaN coordinate makes the distance NaN, which fails the comparison, so this also catches a
    /// division by zero.
    /// </summary>
    static void AssertNear(Vector3 expected, Vector3 actual, float within = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"Expected {expected}, got {actual}");

    static Transform At(float x, float z) => new SceneObject("Point") { Transform = { Position = new(x, 0, z) } }.Transform;

    [Fact]
    public void A_spline_is_travelled_at_even_speed_however_its_waypoints_are_spaced()
    {
        // Waypoints given as transforms leave start and end as the ends of the curve, unlike the
        // overload taking plain vectors that the layout test uses.
        List<Vector3> curve = Bezier.GetBezierCurve(Vector3.Zero, [At(2, 0), At(7, 1)], new Vector3(20, 0, 6), isLoop: false);
        List<float> times = Bezier.CalculateNormalizedTimes(curve, out float length);

        Assert.Equal(31, curve.Count);
        // Times outside 0 to 1 are held at the ends exactly: -1 gives the first point and 2 the
        // last.
        Assert.Equal(Vector3.Zero, Bezier.GetPositionInternal(curve, times, -1));
        Assert.Equal(new Vector3(20, 0, 6), Bezier.GetPositionInternal(curve, times, 2));
        for (int step = 0; step < 100; step++)
        {
            Vector3 from = Bezier.GetPositionInternal(curve, times, step / 100f);
            float stride = Vector3.Distance(from, Bezier.GetPositionInternal(curve, times, (step + 1) / 100f));
            // A straight stride cannot be longer than the stretch of curve it spans, so 1% above
            // the mean is only rounding room. It may be shorter where it cuts a bend, hence the
            // 10% below.
            Assert.InRange(stride, 0.9f * length / 100, 1.01f * length / 100);
        }
    }

    [Fact]
    public void The_layout_decides_where_a_spline_begins_and_ends()
    {
        Vector3 start = new(-5, 0, 0), first = new(0, 0, 1), last = new(4, 0, 2), end = new(9, 0, 0);

        List<Vector3> open = Bezier.GetBezierCurve(start, [first, last], end, isLoop: false);
        List<Vector3> loop = Bezier.GetBezierCurve(start, [first, last], end, isLoop: true);

        // Open, the curve runs only between the two waypoints and neither start nor end is its
        // limit. Looped, it begins at the first waypoint and closes at start.
        Assert.Equal((first, last), (open[0], open[^1]));
        Assert.Equal((first, start), (loop[0], loop[^1]));
    }

    [Fact]
    public void Paths_without_length_or_waypoints_give_usable_points()
    {
        Vector3 spot = new(1, 2, 3);
        // Start and end coincide and no waypoint lies between, so the total length is zero and
        // normalizing by it must not spoil the times.
        List<Vector3> still = Bezier.GetBezierCurve(spot, new List<Vector3>(), spot, isLoop: false);
        List<float> times = Bezier.CalculateNormalizedTimes(still, out _);

        AssertNear(spot, Bezier.GetPositionInternal(still, times, 0.4f));
        AssertNear(spot, Bezier.GetPositionInternal([spot], [0], 0.4f));
        Assert.Equal(Vector3.Zero, Curver.GetPointAt([], 0.5f));
    }

    /// <summary>
    /// The counts fit three points times the smoothness, rounded half to even and at least 1: 0.2
    /// gives 3, 2.5 rounds to 2 and gives 6, 3.5 rounds to 4 and gives 12.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 3)]
    [InlineData(2.5f, 6)]
    [InlineData(3.5f, 12)]
    public void A_smooth_curve_is_only_pulled_at_by_its_inner_points(float smoothness, int count)
    {
        List<Vector3> points = [Vector3.Zero, new(2, 4, 0), new(4, 0, 0)];

        List<Vector3> curve = Curver.MakeSmoothCurve(points, smoothness);

        Assert.Equal(count, curve.Count);
        Assert.Equal(points[^1], Curver.GetPointAt(curve, 1));
        // Halfway, the inner point weighs one half and each end a quarter, so its height of 4
        // pulls the curve only to 2. Six even samples have their middle pair at 0.4 and 0.6, both
        // 1.92 high, which is why the tolerance is 0.1.
        AssertNear(new(2, 2, 0), Curver.GetPointAt(curve, 0.5f), within: 0.1f);
    }

    [Fact]
    public void Sampling_allocates_nothing()
    {
        List<Vector3> curve = Bezier.GetBezierCurve(Vector3.Zero, [At(1, 3)], Vector3.One, isLoop: false);
        List<float> times = Bezier.CalculateNormalizedTimes(curve, out _);
        // One call goes ahead of the measurement, so that whatever a first run allocates is not
        // counted.
        Sample(0);

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (float t = 0; t < 1; t += 0.01f)
            Sample(t);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        // Called directly, a local function needs no heap closure for curve and times. Turning it
        // into a delegate inside the loop would allocate and fail the test.
        Vector3 Sample(float t) =>
            Bezier.GetPositionInternal(curve, times, t) + Bezier.GetPoint(curve, t) + Curver.GetPointAt(curve, t);
    }

    /// <summary>
    /// The patches are 2 and 1 long. Distance 2.5 is half of patch 1, and the joint at 2 belongs to
    /// the later patch. Beyond the ends the share is not clamped: 4 gives (4 - 2) / 1 = 2, and -1
    /// gives -1 / 2 = -0.5.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 1, 0.5f)]
    [InlineData(2, 1, 0)]
    [InlineData(4, 1, 2)]
    [InlineData(-1, 0, -0.5f)]
    public void A_line_path_finds_the_patch_at_a_distance(float distance, int patch, float share)
    {
        var path = Place("""<object><LinePath points="0 0 0, 2 0 0, 3 0 0"/></object>""").Get<LinePath>()!;

        path.GetPatchFromDistance(distance, out float t, out int index);

        Assert.Equal((patch, share), (index, t));
    }

    [Fact]
    public void Editing_a_line_path_keeps_its_patches_joined_and_their_behaviour()
    {
        var path = Place("""<object at="10 0 0"><LinePath points="0 0 0, 2 0 0, 3 0 0"/></object>""").Get<LinePath>()!;
        path.GetPatch(1).Jump = true;

        // Closing the path adds a patch from 3 back to 0, which brings the total from 3 to 6.
        path.Loop = true;
        // This splits the first patch at its middle, x = 1, so the length stays 6 while the patch
        // marked Jump moves from index 1 to 2.
        path.AddPointAt(0);

        Assert.Equal((4, 6f), (path.PathCount, path.TotalDistance));
        Assert.True(path.GetPatch(2).Jump);
        // The share counts patches, not length: 0.25 of four patches is the start of patch 1,
        // local x = 1 and so 11 in the world. By length it would be 11.5.
        AssertNear(new(11, 0, 0), path.GetPointUniform01(0.25f));

        path.RemovePointAt(1);
        path.RemoveLastPoint();
        path.RemoveLastPoint();

        // What remains is two points with one patch between them, and Loop has become false
        // without being set here.
        Assert.Equal((2, 1, false), (path.ControlPointCount, path.PatchesCount, path.Loop));
    }

    /// <summary>
    /// The joint, point 3, is at (4, 0) and the opposite handle starts at (5, 0), 1 away. Moving
    /// handle 2 to (4, 2) leaves it alone in Free, turns it opposite at its own distance in
    /// Aligned, giving (4, -1), and copies the distance of 2 in Mirrored, giving (4, -2).
    /// </summary>
    [Theory]
    [InlineData(BezierControlPointMode.Free, 5, 0)]
    [InlineData(BezierControlPointMode.Aligned, 4, -1)]
    [InlineData(BezierControlPointMode.Mirrored, 4, -2)]
    public void The_opposite_handle_and_its_patch_follow_the_mode(BezierControlPointMode mode, float x, float y)
    {
        var spline = new SceneObject("Spline").Add<BezierSpline>();
        spline.AddCurve();
        spline.SetControlPointMode(3, mode);

        spline.SetControlPoint(2, new(4, 2, 0));

        AssertNear(new(x, y, 0), spline.GetControlPoint(4));
        // Point 4 is also the second point of patch 1, so the patch has to be updated along with
        // the spline.
        AssertNear(new(x, y, 0), spline.GetPatch(1).points[1]);
    }

    [Fact]
    public void Scattered_points_stay_inside_the_rectangle_at_the_first_one_s_height()
    {
        Vector3 first = new(1, 7, 1);

        List<Vector3> points = PoissonDiskGenerator.GeneratePoisson(new Rect(-5, -5, 10, 10), 1.5f, first, 12);

        Assert.Equal(first, points[0]);
        Assert.InRange(points.Count, 12, 23);
        // The rectangle's two axes become X and Z, from -5 to -5 + 10 = 5, while the height is
        // taken over from the first point.
        Assert.All(points, point => Assert.True(MathF.Abs(point.X) <= 5 && MathF.Abs(point.Z) <= 5 && point.Y == 7));
    }

    /// <summary>
    /// With a clear way the first target lies 1.5 straight towards the goal at z = 50. A box on
    /// that line at z = 1 moves the target 2.5 to the side, level with the box.
    /// </summary>
    [Theory]
    [InlineData("", 0, 1.5f)]
    [InlineData("<object at='0 0 1'><BoxCollider size='0.5 9 0.5'/></object>", -2.5f, 1)]
    public void A_walker_steps_straight_on_or_round_what_is_in_its_way(string obstacle, float x, float z)
    {
        var walker = Place($"""
            <object>
              <object name="Walker"><CreatePath tr="#." Target="#Goal" hitLayers="0"/></object>
              <object name="Goal" at="0 0 50"/>{obstacle}
            </object>
            """).GetInChildren<CreatePath>();
        Frames(2);
        AssertNear(new Vector3(x, 0, z), walker.objtarget.Transform.Position);
    }
}
