namespace Halvex.Game;

/// Sends something round a spline and sways the handle after each knot, so that one sees how the one before it follows.
public class TestSpline : Component
{
    public BezierSpline spline;
    public Transform rider;
    public Vector3 sway = new(0, 0.6f, 0);
    public float secondsPerRound = 10;

    Vector3[] atRest = [];

    protected override void OnStarted() => atRest = [.. spline.points];

    protected override void OnFrame()
    {
        for (int handle = 1; handle < atRest.Length; handle += 3)
            spline.SetControlPoint(handle, atRest[handle] + sway * MathF.Sin(Time.Now));

        float way = Maths.Repeat(Time.Now / secondsPerRound, 1);
        rider.SetPose(spline.GetPoint01(way), Quaternion.LookRotation(spline.GetDirection01(way)));
    }
}
