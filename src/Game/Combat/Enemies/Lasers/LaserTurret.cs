namespace Halvex.Game;

/// One laser of a machine: a base that turns, an emitter that tilts on it, and the beam. It decides nothing itself.
/// Its own object is the emitter. This file moves it; the others fire and sound it.
/// Operations that end in C return the routine, for whoever waits for its end.
public partial class LaserTurret : Component
{
    /// Turns about its own up axis.
    public Transform TurretRoot;

    // Degrees a second, and degrees a second squared. Both must be above 0.
    public float RotatingSpeedAPS = 40;
    public float AngularAcc = 60;
    public float currentRotatingSpeedAPS;

    /// Time stands still for it while the mission is held.
    static float Step => MissionPause.IsOn ? 0 : Time.Delta;

    public void RotateForTimeAtMaxSpeed(float time, bool clockwise) => RotateForTimeAtMaxSpeedC(time, clockwise);

    /// Clockwise as seen from below: to the left.
    public Routine RotateForTimeAtMaxSpeedC(float time, bool clockwise) =>
        StartRoutine(rotate(RotatingSpeedAPS, time, clockwise));

    public void RotateAngle(float angleDegrees) => RotateAngleC(angleDegrees);

    public Routine RotateAngleC(float angleDegrees) =>
        RotateToDirectionC(Quaternion.AngleAxis(angleDegrees, Vector3.Up) * TurretRoot.Forward);

    public void RotateTo(Vector3 point) => RotateToDirectionLocalC(TurretRoot.InverseTransformPoint(point).Flat.Normalized);

    public void RotateToDirection(Vector3 dir) => RotateToDirectionC(dir);

    public Routine RotateToDirectionC(Vector3 dir) => StartRoutine(lookat_dir(dir));

    public void RotateToDirectionLocal(Vector3 dir_local) => RotateToDirectionLocalC(dir_local);

    public Routine RotateToDirectionLocalC(Vector3 dir_local) => RotateToDirectionC(TurretRoot.TransformDirection(dir_local));

    /// Tilts the emitter: 0 is straight down, 90 level, 180 straight up.
    public void SweepVertical(float angle1_deg) => SweepVerticalC(angle1_deg);

    public Routine SweepVerticalC(float angle1_deg) => StartRoutine(sweepRotation(Pose(angle1_deg)));

    public void SweepVertical(float angle1_deg, float angle2_deg, float time) => SweepVerticalC(angle1_deg, angle2_deg, time);

    public Routine SweepVerticalC(float angle1_deg, float angle2_deg, float time) =>
        StartRoutine(sweepRotation(Pose(angle1_deg), Pose(angle2_deg), time));

    static Quaternion Pose(float degrees) =>
        Quaternion.LookRotation(Quaternion.AngleAxis(-degrees, Vector3.Right) * Vector3.Down);

    IEnumerator lookat_dir(Vector3 direction)
    {
        var goal = Quaternion.LookRotation(direction);
        if (TurretRoot.Parent is { } carrier) goal = Quaternion.Conjugate(carrier.Rotation) * goal;

        float angle = Quaternion.Angle(TurretRoot.LocalRotation, goal), peak = RotatingSpeedAPS, cruising = 0;
        float accelerating = (peak - currentRotatingSpeedAPS) / AngularAcc;
        float leastForTopSpeed = (peak + currentRotatingSpeedAPS / 2) * accelerating;
        if (leastForTopSpeed > angle)
        {
            if (Log.IsVerbose)
                Log.Info(
                    "[LaserTurret:lookat_local] no time to accelerate and deccelerate completely, accelerate as much as can");
            peak = MathF.Sqrt(currentRotatingSpeedAPS * currentRotatingSpeedAPS + AngularAcc * angle);
            accelerating = (peak - currentRotatingSpeedAPS) / AngularAcc;
        }
        else
        {
            cruising = (angle - leastForTopSpeed) / RotatingSpeedAPS;
        }

        float braking = peak / AngularAcc;
        StartRoutine(playTurretMovementSound(accelerating, cruising, braking));
        for (; accelerating + cruising > 0; accelerating -= Step)
        {
            TurnTo(goal, peak);
            yield return null;
        }
        for (; braking > 0; braking -= Step)
        {
            TurnTo(goal, 0);
            yield return null;
        }
        currentRotatingSpeedAPS = 0;
    }

    void TurnTo(Quaternion goal, float speed)
    {
        ChangeSpeed(speed);
        TurretRoot.LocalRotation = Quaternion.RotateTowards(TurretRoot.LocalRotation, goal, currentRotatingSpeedAPS * Step);
    }

    IEnumerator rotate(float angularSpeed, float time, bool clockwise)
    {
        float accelerating = MathF.Abs(angularSpeed - currentRotatingSpeedAPS) / AngularAcc, braking = angularSpeed / AngularAcc;
        StartRoutine(playTurretMovementSound(accelerating, time, braking));
        for (float left = accelerating + time; left > 0; left -= Step)
        {
            Turn(angularSpeed, clockwise);
            yield return null;
        }
        for (; braking > 0; braking -= Step)
        {
            Turn(0, clockwise);
            yield return null;
        }
        currentRotatingSpeedAPS = 0;
    }

    void Turn(float speed, bool clockwise)
    {
        ChangeSpeed(speed);
        TurretRoot.Rotate(new(0, (clockwise ? -1 : 1) * currentRotatingSpeedAPS * Step, 0));
    }

    void ChangeSpeed(float goal) =>
        currentRotatingSpeedAPS = Maths.MoveTowards(currentRotatingSpeedAPS, goal, AngularAcc * Step);

    /// Speeds up all the way, and stops dead.
    IEnumerator sweepRotation(Quaternion q1)
    {
        float left = MathF.Sqrt(2 * Quaternion.Angle(Transform.LocalRotation, q1) / AngularAcc), speed = 0;
        StartRoutine(PlayLaserMovementSound(left));
        for (; left > 0; left -= Step)
        {
            speed += AngularAcc * Step;
            Transform.LocalRotation = Quaternion.RotateTowards(Transform.LocalRotation, q1, speed * Step);
            yield return null;
        }
    }

    IEnumerator sweepRotation(Quaternion q1, Quaternion q2, float time)
    {
        float left = MathF.Min(time, Quaternion.Angle(q1, q2) / RotatingSpeedAPS);
        yield return sweepRotation(q1);
        StartRoutine(PlayLaserMovementSound(left));
        for (; left > 0; left -= Step)
        {
            Transform.LocalRotation = Quaternion.RotateTowards(Transform.LocalRotation, q2, RotatingSpeedAPS * Step);
            yield return null;
        }
    }

    /// Tilts half-way towards a place, if that lies above or below the beam's reach.
    public IEnumerator align_to_pos(float delay, Vector3 pos)
    {
        yield return MissionPause.Pass(delay);
        var way = TurretRoot.InverseTransformPoint(pos) - TurretRoot.InverseTransformPoint(Transform.Position);
        var wanted = new Vector3(0, way.Y, way.Flat.Length()).Normalized;
        var now = TurretRoot.InverseTransformDirection(Transform.Forward);
        if (Vector3.Angle(wanted, now) <= V_FOV) yield break;
        var halfWay = Quaternion.LookRotation((wanted + now).WithX(0));
        yield return Tilt(halfWay, seconds: 0.5f);
    }

    /// Comes level with the base.
    public IEnumerator alignwithturret(float delay)
    {
        yield return MissionPause.Pass(delay);
        yield return Tilt(Quaternion.Identity, seconds: 1);
    }

    /// Points straight up.
    public IEnumerator lookup()
    {
        var up = Quaternion.LookRotation(Vector3.Up, Vector3.Back);
        for (float left = 1; left > 0; left -= Step)
        {
            Transform.LocalRotation = Quaternion.RotateTowards(Transform.LocalRotation, up, 180 * Step);
            yield return null;
        }
    }

    /// At an even speed, to a rotation within the base.
    public IEnumerator Tilt(Quaternion goal, float seconds)
    {
        PlayLaserAudio();
        float speed = Quaternion.Angle(Transform.LocalRotation, goal) / seconds;
        for (float left = seconds; left > 0; left -= Step)
        {
            Transform.LocalRotation = Quaternion.RotateTowards(Transform.LocalRotation, goal, speed * Step);
            yield return null;
        }
        StopLaserAudio();
    }

    /// Shows the explosion of a lost laser, which then stays where it is.
    public static void Explode(SceneObject? explosion, Vector3 point)
    {
        explosion?.Transform.Position = point;
        explosion?.Transform.Parent = null;
        explosion?.IsOn = true;
    }

    /// Ends all that it is doing.
    public void ShutDown()
    {
        StopAllRoutines();
        Cooldown();
        HideLaserLine();
        Clear();
    }
}
