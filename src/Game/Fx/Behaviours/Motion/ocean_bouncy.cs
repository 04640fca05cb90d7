using Halvex.Art;

namespace Halvex.Game;

/// A hull that follows a guide over the water, rising and pitching with the waves under two points of the guide's way.
public class ocean_bouncy : Component
{
    const float BackProbe = 3, FrontProbe = 9;

    public Transform followObj;

    /// Moves both probes back; at 6 they lie 3 m behind and ahead of the guide.
    public float forwardmul = 3;

    /// How high it takes the waves to be.
    public float mag = 1;

    public float speeddelta = 0.5f;

    /// Only its sign counts: below 0 the hull faces backwards.
    public float mag_rot = 1;

    public float speeddelta_rot = 0.5f;
    public Vector3 offset;
    public Vector3 offset_rot;

    Water? ocean;
    float finalY;

    protected override void OnStarted()
    {
        Transform.Parent = null;
        ocean = Scene.Find<Water>();
        finalY = followObj.Position.Y;
    }

    protected override void OnFrame()
    {
        if (followObj == null) return;
        var guide = followObj.Position;
        var back = guide + followObj.Forward * (BackProbe - forwardmul);
        var front = guide + followObj.Forward * (FrontProbe - forwardmul);
        var (behind, ahead) = (HeightAt(back), HeightAt(front));

        finalY = Maths.Lerp(finalY, (behind + ahead) / 2, Time.Delta * speeddelta);
        var heading = (front - back + followObj.Up * (ahead - behind)) * mag_rot;
        var goal = Quaternion.LookRotation(heading) * Quaternion.Euler(offset_rot);
        Transform.SetPose(guide.WithY(finalY) + offset, Quaternion.Mix(Transform.Rotation, goal, Time.Delta * speeddelta_rot));
    }

    float HeightAt(Vector3 place) => ocean == null ? 0 : ocean.Level + mag * ocean.WaveAt(place);
}
