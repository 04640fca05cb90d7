namespace Halvex.Game;

/// Gives weight to a machine that a path carries along: on a spring, this part of it leans with its parent's changes of speed.
public class HullSway : Component
{
    /// Metres a second squared; more than this is a jump.
    const float HardestPush = 6;
    const float Smoothing = 8;
    const float Damping = 0.55f;
    const float LongestStep = 0.05f;
    const float SlowestSteering = 0.5f, SteeringRate = 2.5f;

    /// Degrees for each metre a second squared. Above 0 it leans into a change, as what flies does; below 0 away, as on springs.
    public float ByAcceleration;

    /// Degrees for each metre a second: above 0 its nose dips, below 0 it rises.
    public float BySpeed;
    public float Hertz = 1.5f;

    /// It also turns to where it is going, for a parent that does not.
    public bool Steers;

    /// These run only while it is under way: dust, spray, a wake.
    public Particles[] Wake = [];

    Vector3? lastPlace;
    Vector3 velocity;
    Vector2 lean, leanSpeed;
    float heading;

    protected override void OnAfterFrame()
    {
        float step = Time.Delta;
        if (step <= 0 || MissionPause.IsOn) return;

        Transform carrier = Transform.Parent!;
        Vector3 before = velocity, moved = (carrier.Position - (lastPlace ?? carrier.Position)).Flat;
        lastPlace = carrier.Position;
        velocity = Vector3.Mix(velocity, moved / step, Smoothing * step);
        bool isUnderWay = velocity.Length() > SlowestSteering;
        if (Steers && isUnderWay)
        {
            float wanted = Vector3.SignedAngle(carrier.Forward.Flat, velocity, Vector3.Up);
            heading += Maths.DeltaAngle(heading, wanted) * Maths.Clamp01(SteeringRate * step);
        }

        var turn = Quaternion.Euler(0, heading, 0);
        Vector3 pull = Vector3.ClampLength((velocity - before) / step, HardestPush) * ByAcceleration + velocity * BySpeed;
        pull = Quaternion.Inverse(carrier.Rotation * turn) * pull;
        Swing(new Vector2(pull.Z, -pull.X), MathF.Min(step, LongestStep));
        Transform.LocalRotation = turn * Quaternion.Euler(lean.X, 0, lean.Y);

        foreach (var spray in Wake)
        {
            if (!isUnderWay) spray.Stop();
            else if (!spray.IsPlaying) spray.Play();
        }
    }

    void Swing(Vector2 goal, float step)
    {
        float pace = MathF.Tau * Hertz;
        leanSpeed += (pace * pace * (goal - lean) - 2 * Damping * pace * leanSpeed) * step;
        lean += leanSpeed * step;
    }
}
