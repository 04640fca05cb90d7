namespace Halvex.Game;

/// What the player's drone and helicopter share: they fly their path lap after lap, softly, turned as its nodes are.
public abstract class FlyingRide : Component
{
    const float FollowRate = 0.5f;
    const float TurnRate = 2;

    /// Metres a second.
    public float Speed = 2;
    public bool isActivo;
    public int counterLoops;

    WaypointPath<FlightNode>? path;
    float actualtime;
    float multiplierSpeed = 1;

    float totaltime => path!.distanceBezier / Speed;

    /// Leaves out the way in. A path that would have no lap left stays as it is.
    public void RecalcularPath() =>
        path = WaypointPath<FlightNode>.Through(path?.Nodes.Where(node => node.IncludeInLoop), isLoop: false) ?? path;

    protected void PlaceOn(SceneObject? pathRoot)
    {
        path = WaypointPath<FlightNode>.In(pathRoot, isLoop: false);
        if (path != null) Transform.SetPose(path.Nodes[0].pos, path.Nodes[0].Transform.Rotation);
    }

    /// `delta` moves the clock on; the ride follows the place that the clock gives by the game's time.
    protected void Fly(float delta)
    {
        var mission = SceneController.instance.Live;
        if (path == null || mission is { isPaused: true }) return;

        if (mission is not { isShowCanvas: true }) actualtime += delta;
        if (actualtime >= totaltime)
        {
            actualtime = 0;
            if (++counterLoops == 1) RecalcularPath();
        }

        float flown = actualtime / totaltime;
        multiplierSpeed = Maths.Lerp(multiplierSpeed, path.NodeAhead(flown).ScaleSpeed, FollowRate * Time.Delta);
        float share = flown * multiplierSpeed;
        Transform.Position = Vector3.Mix(Transform.Position, path.At(share), FollowRate * Time.Delta);
        Quaternion attitude = path.GetRotationInternal(share, path.calculateIdFirst(flown));
        Transform.Rotation = Quaternion.Mix(Transform.Rotation, attitude, TurnRate * Time.Delta);
    }
}
