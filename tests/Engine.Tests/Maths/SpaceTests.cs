/*
 * Pins down the conventions of the maths: the turning order of angles, the answers for degenerate
 * directions, the shape of curves and the way a camera maps points. Expected values are worked out
 * by hand and compared through AssertNear or a small tolerance, and the texts are read by
 * Values.Parse and Curve.Parse.
 */
namespace Halvex.Tests;

public class SpaceTests : WorldTest
{
    static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{actual} is not {expected}");

    [Fact]
    public void Yaw_turns_right_pitch_looks_down_and_roll_comes_first()
    {
        AssertNear(Vector3.Right, Quaternion.Euler(0, 90, 0) * Vector3.Forward);
        AssertNear(Vector3.Down, Quaternion.Euler(90, 0, 0) * Vector3.Forward);
        // Roll takes right to up, pitch takes up to forward and yaw takes forward to right again;
        // another order would end elsewhere.
        AssertNear(Vector3.Right, Quaternion.Euler(90, 90, 90) * Vector3.Right);
        Assert.Equal(90, Vector3.SignedAngle(Vector3.Forward, Vector3.Right, Vector3.Up), 0.001);
    }

    [Theory]
    [InlineData("-10 -20 -30", "350 340 330")]
    [InlineData("80 200 5", "80 200 5")]
    [InlineData("0 360 0", "0 0 0")]
    [InlineData("90 40 0", "90 40 0")]
    public void Angles_read_back_from_0_to_360(string written, string read) =>
        AssertNear(Values.Parse<Vector3>(read), Values.Parse<Quaternion>(written).EulerAngles);

    [Fact]
    public void Directions_without_an_answer_stay_numbers()
    {
        Assert.Equal(Quaternion.Identity, Quaternion.LookRotation(Vector3.Zero));
        Assert.Equal(Vector3.Zero, new Vector3(0.000001f).Normalized);
        AssertNear(Vector3.Up, Quaternion.LookRotation(Vector3.Up) * Vector3.Forward);
        AssertNear(Vector3.Back, Quaternion.FromTo(Vector3.Forward, Vector3.Back) * Vector3.Forward);
        // A default quaternion is all zeros and no rotation, so the transform must turn it into
        // the identity.
        Assert.Equal(Quaternion.Identity, new SceneObject { Transform = { Rotation = default } }.Transform.Rotation);
    }

    /// <summary>
    /// A key is time, value and an optional tangent. With flat tangents 0.25 gives 3 * 0.0625 - 2 *
    /// 0.015625 = 0.15625; an end tangent of 2 pulls the middle from 0.5 down to 0.25.
    /// </summary>
    [Theory]
    [InlineData("0 0, 2 4", 0.5f, 1)]
    [InlineData("0 0, 2 4", 9, 4)]
    [InlineData("0 0 0, 1 1 0", 0.25f, 0.15625f)]
    [InlineData("0 0 0, 1 1 2", 0.5f, 0.25f)]
    public void Curves_follow_their_tangents_and_hold_their_ends(string keys, float time, float value) =>
        Assert.Equal(value, Curve.Parse(keys).Evaluate(time), 0.0001);

    [Fact]
    public void A_camera_sees_right_and_up_from_the_bottom_left_and_its_rays_lead_back()
    {
        var camera = Place("""<object at="1 2 3" turn="0 90 0"><Camera fieldOfView="90"/></object>""").Get<Camera>()!;
        var point = new Vector3(11, 7, 1);
        var seen = camera.WorldToScreen(point);
        // The camera looks along +X, so the point lies 10 ahead, 2 to the right and 5 up. At 90
        // degrees half the height spans 10 units there, which makes 36 pixels a unit. Z keeps the
        // depth, which the way back needs.
        AssertNear(new(640 + 72, 360 + 180, 10), seen);
        AssertNear(point, camera.ViewportToWorld(new(camera.ScreenToViewport(seen.XY), seen.Z)));
        AssertNear((point - camera.Transform.Position).Normalized, camera.ScreenRay(seen.XY).Direction);
    }
}
