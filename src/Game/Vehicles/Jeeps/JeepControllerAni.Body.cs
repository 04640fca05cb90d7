namespace Halvex.Game;

// How the body rides: on springs, on waves, or on air.
public partial class JeepControllerAni
{
    const float BounceSeconds = 2;
    const float BounceDegrees = 5, BouncePace = 10;

    /// From here on the front wheels of a jeep that is about to park stand straight.
    const float StraightFrom = 0.95f;

    // Metres ahead of a boat, less `forwardmul`, at which it feels the waves.
    const float BowFeeler = 9, SternFeeler = 3;

    // A helicopter's nose, in degrees, and the change of speed in two frames that counts as one.
    const float NoseBraking = -10, NoseCruising = 5, NoseSpeeding = 15;
    const float SpeedChange = 0.0015f;
    static readonly Vector3 HoverDrift = new(3, 15, 3);

    public Clip? brakeSound;

    /// For a body that faces along z: it pitches and rolls. Otherwise the slope ahead turns it about its own z.
    public bool hasRotationZ;
    public Vector3 RotationDefaultOffset;

    // A boat: how high the waves lift it, how quickly it follows them, and its own nodding.
    public float mag = 1;
    public float speeddelta = 0.5f, speeddelta_rot = 0.5f;
    public float forwardmul = 3;
    public Vector3 offset, offset_rot;
    public float animationcurve_frecuency = 1, animationcurve_amplitude = 1;

    public float helicopterSpeed = 1;

    Art.Water? ocean;
    float finalY;
    float angleX = NoseCruising;
    float bounceTime;

    bool IsJeep => !isBoat && !isHelicopter;

    void RollOn(Vector3 direction)
    {
        if (!HasWheels || bodyCar == null) return;

        foreach (var wheel in wheels)
        {
            Vector3 axis = wheel.Hub.Right * (wheel.IsFront ? -1 : 1) - wheel.Hub.Forward * wheel.Side;
            var turn = Quaternion.AngleAxis(PerFrame.Step(wheel.Offset), axis.Normalized);
            bodyCar.SetPose(wheel.Hub.Position + turn * (bodyCar.Position - wheel.Hub.Position), turn * bodyCar.Rotation);
        }
        float pitch = Slope(JeepRoot, ruedaTD, ruedaDD), roll = Slope(JeepRoot, ruedaDD, ruedaDI);
        Vector3 tilt = hasRotationZ ? RotationDefaultOffset + new Vector3(pitch, 0, roll) : new Vector3(0, 0, pitch);
        TiltBody(bodylocalCarRotation * Quaternion.Euler(tilt));

        // Braking locks the wheels.
        float speed = isStopParado || IsParking ? 0 : path!.distanceBezier / TimeCarPath;
        bool isStraight = !isWayLoop && PathTime + LookAheadTime >= StraightFrom * TimeCarPath;
        RollWheels(isStraight ? Vector3.Zero : direction, PerFrame.Step(speed * speed));
    }

    /// Once it has stopped, a jeep rocks itself out, and a boat still lies on the waves.
    void Bounce()
    {
        if (isBoat && wasActivated) RideWaves();
        if (!IsJeep || bounceTime <= 0 || bodyCar == null) return;

        bounceTime = MathF.Max(bounceTime - Time.Delta, 0);
        var rocked = Quaternion.Euler(0, 0, bounceTime * BounceDegrees * MathF.Sin(bounceTime * BouncePace));
        bodyCar.LocalRotation = Quaternion.Mix(bodyCar.LocalRotation, bodylocalCarRotation * rocked, BouncePace * Time.Delta);
    }

    void RideWaves()
    {
        if (ocean == null || bodyCar == null) return;

        Vector3 bow = JeepRoot.Position + JeepRoot.Forward * (BowFeeler - forwardmul);
        Vector3 stern = JeepRoot.Position + JeepRoot.Forward * (SternFeeler - forwardmul);
        float atBow = mag * ocean.WaveAt(bow), atStern = mag * ocean.WaveAt(stern);
        float height = MathF.Max((atBow + atStern) / 2, -1);
        finalY = Maths.Lerp(finalY, height < finalY ? 2 * height : height, speeddelta * Time.Delta);
        bodyCar.LocalPosition = initialbodyCarPos.WithY(finalY) + offset;

        float nod = animationcurve_amplitude * MathF.Sin(Time.Real * animationcurve_frecuency);
        var onWave = Quaternion.LookRotation(bow - stern + JeepRoot.Up * (atBow - atStern));
        var goal = onWave * Quaternion.Euler(offset_rot) * Quaternion.Euler(nod, 0, 0);
        bodyCar.Rotation = Quaternion.Mix(bodyCar.Rotation, goal, speeddelta_rot * Time.Delta);
    }

    /// The nodes tell a helicopter its speed, and its riders when they may fire.
    void Hover()
    {
        var node = path!.Nodes[path.calculateIdFirst(runningTimeCar / TimeCarPath)];
        float gain = (node.HelicopterSpeed - helicopterSpeed) * 0.5f;
        helicopterSpeed += gain * Time.Delta;
        foreach (var rider in pasajeros)
        {
            rider.Live?.isActivoToShooting = node.HelicopterCanShoot;
            if (!node.HelicopterCanShoot) rider.Live?.HideBazookaLine();
        }
        if (bodyCar == null) return;

        const float TwoFrames = 2 / 30f;
        float nose = MathF.Abs(gain * TwoFrames) <= SpeedChange ? NoseCruising : gain < 0 ? NoseBraking : NoseSpeeding;
        angleX = Maths.Lerp(angleX, nose, 2 * Time.Delta);
        var tilted = bodylocalCarRotation * Quaternion.Euler(angleX, 0, 0);
        bodyCar.LocalRotation = Quaternion.Mix(bodyCar.LocalRotation, tilted, 2 * Time.Delta);

        float now = Time.SinceSceneLoad;
        var drift = new Vector3(Maths.Perlin(now, 0.1f), Maths.Perlin(now, 0), Maths.Perlin(now, 0.2f)) * HoverDrift;
        bodyCar.LocalPosition = Vector3.Mix(bodyCar.LocalPosition, initialbodyCarPos + drift, 0.25f * Time.Delta);
    }
}
