namespace Halvex.Game;

/// Drives a body on four sprung wheels from waypoint to waypoint. Its front wheels pull and steer.
public class JeepController : Component
{
    const float FullLock = 25;
    const float Steering = 3;
    const float ArrivedWithin = 4;
    const float DragFromSpeed = 250, ParkedDrag = 100;

    /// The centre of mass lies this far below the object, which therefore sits at the height of the roof.
    const float Ballast = 1.5f;

    public Wheel FrontLeftWheel, FrontRightWheel, BackLeftWheel, BackRightWheel;
    public float[] GearRatio = [1];
    public int CurrentGear;
    public float EngineTorque = 300, MaxEngineRPM = 300, MinEngineRPM = 100;

    /// It drives while both are set, and clears `activo` at the last waypoint.
    public bool arranca = true, activo;

    /// Everything below the first is a waypoint.
    public SceneObject[] waypointContainers = [];
    public int initialWaypoint, currentWaypoint;

    /// Scales the drag that grows with its speed.
    public float multiplier_slowmotion = 1;

    public float EngineRPM, inputSteer, inputTorque;

    List<Transform> waypoints = [];

    protected override void OnStarted()
    {
        Body.CenterOfMass = Vector3.Down * Ballast;
        waypoints = [];
        if (waypointContainers.Length > 0) Gather(waypointContainers[0].Transform);
        currentWaypoint = initialWaypoint;
        if (initialWaypoint < waypoints.Count) Transform.Position = waypoints[initialWaypoint].Position;
        if (initialWaypoint + 1 < waypoints.Count) Transform.LookAt(waypoints[initialWaypoint + 1].Position);
    }

    protected override void OnFrame()
    {
        if (!arranca || !activo || currentWaypoint >= waypoints.Count)
        {
            (Body.Drag, Body.Velocity, Body.AngularVelocity) = (ParkedDrag, Vector3.Zero, Vector3.Zero);
            FrontLeftWheel.MotorTorque = FrontRightWheel.MotorTorque = 0;
            return;
        }

        Body.Drag = multiplier_slowmotion * Body.Velocity.Length() / DragFromSpeed;
        Navigate();
        EngineRPM = (FrontLeftWheel.Rpm + FrontRightWheel.Rpm) / 2 * GearRatio[CurrentGear];
        ShiftGears();
        FrontLeftWheel.MotorTorque = FrontRightWheel.MotorTorque = inputTorque * EngineTorque / GearRatio[CurrentGear];
        FrontLeftWheel.SteerAngle = FrontRightWheel.SteerAngle = inputSteer * FullLock;
    }

    void Gather(Transform holder)
    {
        foreach (var child in holder.Children)
        {
            waypoints.Add(child);
            Gather(child);
        }
    }

    void Navigate()
    {
        Vector3 way = Transform.InverseTransformPoint(waypoints[currentWaypoint].Position.WithY(Transform.Position.Y));
        inputSteer = Steering * way.Normalized.X;
        inputTorque = MathF.Abs(inputSteer) < 1 ? way.Normalized.Z - MathF.Abs(inputSteer) : 0.5f;
        if (way.Length() >= ArrivedWithin || ++currentWaypoint < waypoints.Count) return;

        Log.Info("final: " + currentWaypoint);
        (activo, currentWaypoint) = (false, 0);
    }

    void ShiftGears()
    {
        float rpm = FrontLeftWheel.Rpm;
        if (EngineRPM >= MaxEngineRPM)
        {
            for (int gear = GearRatio.Length - 1; gear >= 0; gear--)
                if (rpm * GearRatio[gear] < MaxEngineRPM) CurrentGear = gear;
        }
        if (EngineRPM > MinEngineRPM) return;
        for (int gear = 0; gear < GearRatio.Length; gear++)
            if (rpm * GearRatio[gear] > MinEngineRPM) CurrentGear = gear;
    }
}
