/*
 * Sets up the rides that the mission's data asks for, starts them and stops them again. The drone
 * and the helicopter are spawned and placed by their load methods, while the train and the jeeps
 * already stand in the scene and are set going from StartRides. An empty path name, or path 0 for
 * the jeeps, means that the mission has no such ride. StopRides looks for the vehicles when their
 * list is empty; loadJeepPath and StopVehicles take the list as it is.
 */
namespace Halvex.Game;

// The drone, helicopter, jeep or train that carries the player through some missions.
public partial class SceneController
{
    /// The camera is still on its way into the player's drone.
    bool IsTakingOff => _dronePlayerController.Live is { isCamInFinalPos: false };

    void loadDronePath()
    {
        if (Mission.dronePath == "") return;
        var drone = Resources.Spawn<dronPlayerController>("KorvanePrefabs/drones/dronPlayer");
        if (drone == null) return;

        drone.dronePath = Mission.dronePath;
        drone.Speed = Mission.dronePathSpeed;
        drone.myscenecontroller = this;
        drone.myplayercontrol = myplayercontrol;
        // The player and this controller share the one drone; IsTakingOff reads it here to hold
        // back the actors' fire.
        myplayercontrol.dronplayercontrol = _dronePlayerController = drone;
        drone.PosicionarDronePlayer();
    }

    void loadHelicopterPath()
    {
        if (Mission.HelicopterPath == "" || FindSpawn(Mission.HelicopterSpawn) is not { } point) return;
        var helicopter = Resources.Spawn<HelicopterController>("KorvanePrefabs/HelicopterPrefab");
        if (helicopter == null) return;

        helicopter.pathName = Mission.HelicopterPath;
        helicopter.Speed = Mission.HelicopterSpeed;
        helicopter.myspawnplayer = point;
        helicopter.PosicionarHelicoptero();

        // Read after the helicopter has been placed, since the seat's position depends on where it
        // stands. HelicopterPos must be a valid index into spawnpos.
        var seat = helicopter.spawnpos[Mission.HelicopterPos];
        // As a child of the helicopter, the spawn point is carried along in flight. StopRides
        // takes it off again.
        point.ObjetoPadre = helicopter.Object;
        point.Transform.Position = seat.Position;
        point.Transform.Rotation = seat.Rotation;
        helicopterController = helicopter;
    }

    void StartRides()
    {
        loadRailPath();
        loadJeepPath();
        helicopterController.Live?.ActivarHelicoptero();
        _dronePlayerController.Live?.ActivarDrone();
    }

    void loadRailPath()
    {
        if (Scene.Find<RailPathSystem>() is not { } train) return;
        // The later of the two offsets wins: with countertime 4, a mission value of 0 gives 4 and
        // one of 10 gives 10.
        train.OffsetPathInitial = MathF.Max(train.countertime, Mission.RailOffsetPathInitial);
        // Zero or less keeps the train's own duration.
        if (Mission.RailPathTime > 0) train.counterTotal = Mission.RailPathTime;
        train.Starting2();
    }

    void loadJeepPath()
    {
        for (int i = 0; i < _vehiclePlayerPathSystems.Count; i++)
        {
            var vehicle = _vehiclePlayerPathSystems[i];
            if (vehicle == null) continue;
            // At most one vehicle is left on. With path 2 and system 1, just the vehicle at index
            // 1 runs; with path 0 they are all switched off.
            vehicle.Object.IsOn = Mission.JeepPlayerPath != 0 && i == Mission.JeepPlayerSystem;
            if (!vehicle.Object.IsOn) continue;

            vehicle.pointsPathIdActivo = Mission.JeepPlayerPath;
            vehicle.counterTotal = Mission.JeepPlayerTime;
            vehicle.isLoopingWay = Mission.JeepPlayerLoop;
            vehicle.OffsetPathInitial = MathF.Max(vehicle.countertime, Mission.OffsetPathInitial);
            vehicle.Starting2();
        }
    }

    void StopRides()
    {
        // The player's seat belongs to the level and must outlive the helicopter that it hangs on.
        if (helicopterController != null) helicopterController.myspawnplayer.Transform.Parent = null;

        if (_vehiclePlayerPathSystems.Count == 0) _vehiclePlayerPathSystems = Scene.FindAll<VehiclePlayerPathSystem>();
        foreach (var vehicle in _vehiclePlayerPathSystems)
            if (vehicle != null && vehicle.Enabled) vehicle.HardStop();
    }

    /// <summary>
    /// The gentler counterpart of StopRides: it calls Stopping instead of HardStop and leaves the
    /// spawn point on the helicopter.
    /// </summary>
    void StopVehicles()
    {
        helicopterController.Live?.stop_helicopter();
        foreach (var vehicle in _vehiclePlayerPathSystems)
            if (vehicle != null && vehicle.Enabled) vehicle.Stopping();
    }
}
