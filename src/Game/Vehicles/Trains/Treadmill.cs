namespace Halvex.Game;

/// The land as it is seen from a train that stands still in the scene and heads along z. Whatever is aboard needs to know
/// nothing of the journey, and whatever falls off lands on `Ground` and is carried away.
public class Treadmill : Component
{
    /// Lifts smoke over the player's head, in metres a second.
    const float Updraught = 4;

    /// What a lost wagon adds to the speed.
    const float Relief = 0.15f;

    // Metres a second squared.
    const float Gathering = 1.2f, Slowing = 2.4f;

    /// The wind of the journey is not felt below this share of its first speed.
    const float LeastWind = 0.5f;

    /// In metres a second.
    public float Speed = 24;

    /// The track and the sand, which look the same every `Period` metres.
    public Transform Belt;
    public float Period = 80;

    /// A box with `MovingGround`, outside this object, so that it does not rock.
    public Transform Ground;

    /// What else passes by, what is heard of the speed, and what flies in the wind: all of it goes with the speed.
    public AvanceForward? Conveyor;
    public TrainSystem? Poles;
    public SoundSource? Rumble;
    public List<SceneObject> Wind = [];

    float firstSpeed, wantedSpeed;

    /// The share of the speed at which the journey began.
    public float Pace => Speed / firstSpeed;

    /// The train has become lighter.
    public void GoFaster() => wantedSpeed *= 1 + Relief;

    /// The train has lost its engine.
    public void RollOut() => wantedSpeed = 0;

    protected override void OnCreated() => firstSpeed = wantedSpeed = Speed;

    protected override void OnEnabled() => Blow();

    protected override void OnDisabled() => Particles.Draught = Vector3.Zero;

    protected override void OnFrame()
    {
        if (Speed != wantedSpeed) ChangeSpeed();

        var step = Vector3.Back * (Speed * Time.Delta);
        if (Belt.LocalPosition.Z < -Period)
        {
            step.Z += Period;
            // What lies on the ground must not come round again with it.
            foreach (var fallen in Ground.Children) fallen.Position += Vector3.Back * Period;
        }
        Belt.LocalPosition += step;
        Ground.LocalPosition += step;
    }

    void ChangeSpeed()
    {
        float before = Speed;
        Speed = Maths.MoveTowards(Speed, wantedSpeed, (wantedSpeed > Speed ? Gathering : Slowing) * Time.Delta);
        Conveyor?.speed *= Speed / before;
        Poles?.speedForce *= Speed / before;
        Rumble?.Volume = MathF.Min(Pace, 1);
        Rumble?.Pitch = Maths.Lerp(0.6f, 1, Pace);
        foreach (var blown in Wind) blown.IsOn = Pace > LeastWind;
        Blow();
    }

    void Blow() => Particles.Draught = Vector3.Back * Speed + Vector3.Up * (Updraught * MathF.Min(Pace, 1));
}
