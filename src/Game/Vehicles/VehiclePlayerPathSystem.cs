namespace Halvex.Game;

/// The jeep that carries the player: it drives one of its paths in a set time.
public class VehiclePlayerPathSystem : WheeledVehicle
{
    const string Driver = "KorvanePrefabs/Players/Player_Girl";
    const float StoppingStep = 0.1f, StoppingInterval = 0.05f;
    const float LookAheadTime = 0.7f;
    const float SoftSprings = 4;
    const float FollowRate = 6;
    const float WheelStep = 125;

    /// Over the time that the path takes, this is the rate at which it turns.
    const float TurnsPerPath = 100;

    /// Each one's children are the markers of a path; `pointsPathIdActivo` counts them from 1.
    public Transform[] pointsPath = [];
    public int pointsPathIdActivo = 1;
    public bool isLoopingWay;

    // Seconds: where on the path it starts, how far it has come, and what the whole path takes.
    public float OffsetPathInitial;
    public float countertime;
    public float counterTotal = 40;
    public float masterSpeed = 1;

    public Transform vehiclePlayer;
    public Transform? spawnConductorref;

    /// Soft springs, for a boat.
    public bool AdjustLerpPosBodylocal;

    /// Notes for the level's author; nothing reads them.
    public List<Vector3> defaultOffsetPlayer_OnActive = [];
    public List<SceneObject> vehicleEnemies = [];
    public float speedtrain = 1;
    public bool overRotate;

    PlayerIAApoyo? driver;

    float Driven => countertime / counterTotal;
    float Ahead => (countertime + LookAheadTime) / counterTotal;

    public void Starting(float tiempo) => Invoke(nameof(Starting2), tiempo);

    public void Starting2()
    {
        var markers = pointsPath.ElementAtOrDefault(pointsPathIdActivo - 1)?.Children;
        path = WaypointPath<JeepPosData>.Through(markers?.Select(marker => marker.Get<JeepPosData>()), isLoopingWay, markers);
        if (path == null) return;

        countertime = OffsetPathInitial;
        vehiclePlayer.SetPose(path.At(Driven), Quaternion.LookRotation(path.At(Ahead) - path.At(Driven)));
        SetFrontWheels(0, path.calculateIdFirst(Driven));
        driver = driver.Live ?? PlayerIAApoyo.SeatDriver(Driver, spawnConductorref);
        myaudiosource?.Play();
        isActivo = true;
    }

    public void Stopping()
    {
        isActivo = false;
        myaudiosource?.Stop();
    }

    public void HardStop() => Stopping();

    /// Rolls out in half a second, and for good.
    public IEnumerator actionStopping()
    {
        while (masterSpeed > 0)
        {
            masterSpeed = MathF.Max(masterSpeed - StoppingStep, 0);
            yield return Wait.Seconds(StoppingInterval);
        }
        Stopping();
    }

    protected override void OnFrame()
    {
        if (!isActivo || MissionPause.IsOn) return;

        float t = Driven;
        bool isNearEnd = Ahead >= 1;
        Vector3 place = path!.At(t), ahead = path.At(Ahead);
        if (t >= 1 && isLoopingWay) countertime = 0;
        else if (t >= 1) Stopping();
        countertime += (isNearEnd && isLoopingWay ? 0.5f : t >= 1 ? 1 : path.NodeAhead(t).ScaleSpeed) * masterSpeed * Time.Delta;

        Spring(AdjustLerpPosBodylocal ? SoftSprings : StiffSprings);
        if (HasWheels) place.Y = WheelHeight;
        vehiclePlayer.Position = Vector3.Mix(vehiclePlayer.Position, place, FollowRate * Time.Delta);

        bool isParking = isNearEnd && !isLoopingWay;
        Vector3 direction = (ahead - place).Flat.Normalized;
        var heading = Quaternion.LookRotation(isParking ? path.Nodes[^1].Transform.Forward.Flat : direction);
        float rate = (isParking ? 2 : 1) * TurnsPerPath / counterTotal;
        vehiclePlayer.Rotation = Quaternion.Mix(vehiclePlayer.Rotation, heading, rate * Time.Delta);

        if (!HasWheels) return;
        TiltBody(Quaternion.Euler(Slope(vehiclePlayer, ruedaTD, ruedaDD), 0, Slope(vehiclePlayer, ruedaDD, ruedaDI)));
        RollWheels(direction, PerFrame.Step(WheelStep));
    }
}
