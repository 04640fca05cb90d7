namespace Halvex.Art;

/// The game moves and turns people by its own rules, often abruptly. This watches it do so, and gives the body some weight.
struct Momentum
{
    const float TeleportSpeed = 15;

    // Seconds by which each follows.
    const float SpeedLag = 0.05f;
    const float TurnLag = 0.07f;
    const float LeanLag = 0.2f;

    // A runner leans into a bend: degrees for each m/s² that pulls him sideways.
    const float LeanPerPull = 2;
    const float MostLean = 11;

    Vector3 place;
    Vector3 heading;
    float lean;

    /// Metres a second over the ground.
    public float Speed { get; private set; }

    /// Degrees by which the body has not yet followed a turn of the figure.
    public float Behind { get; private set; }

    public readonly Quaternion BodyTurn => Quaternion.Euler(0, Behind, 0);

    public Momentum(Placement figure) => (place, heading) = (figure.Position, figure.Rotation * Vector3.Forward);

    public void Follow(Placement figure, float delta)
    {
        if (delta <= 0) return;

        float speed = (figure.Position - place).Flat.Length() / delta;
        var forward = figure.Rotation * Vector3.Forward;
        float turn = Vector3.SignedAngle(heading.Flat, forward.Flat, Vector3.Up);
        (place, heading) = (figure.Position, forward);
        if (speed > TeleportSpeed) return;

        float behind = Behind - turn;
        Behind = Ease(behind, 0, TurnLag, delta);
        Speed = Ease(Speed, speed, SpeedLag, delta);

        float pull = (Behind - behind) * Maths.Deg2Rad / delta * Speed;
        lean = Ease(lean, Math.Clamp(pull * LeanPerPull, -MostLean, MostLean), LeanLag, delta);
    }

    public readonly void Lean(ref Pose pose)
    {
        pose.Hip.X += lean * Maths.Deg2Rad * pose.Hip.Y / 2;
        pose.Pelvis.Z -= lean;
        pose.Chest.Z -= lean;

        // The eyes are there first.
        pose.Head.Y += lean - Math.Clamp(Behind, -45, 45);
    }

    static float Ease(float value, float goal, float lag, float delta) => float.Lerp(goal, value, MathF.Exp(-delta / lag));
}
