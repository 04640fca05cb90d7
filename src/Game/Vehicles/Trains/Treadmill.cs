namespace Halvex.Game;

/// The land as it is seen from a train that stands still in the scene and heads along z. Whatever is aboard needs to know
/// nothing of the journey, and whatever falls off lands on `Ground` and is carried away.
public class Treadmill : Component
{
    /// Lifts smoke over the player's head, in metres a second.
    const float Updraught = 4;

    /// In metres a second.
    public float Speed = 24;

    /// The track and the sand, which look the same every `Period` metres.
    public Transform Belt;
    public float Period = 80;

    /// A box with `MovingGround`, outside this object, so that it does not rock.
    public Transform Ground;

    protected override void OnEnabled() => Particles.Draught = Vector3.Back * Speed + Vector3.Up * Updraught;

    protected override void OnDisabled() => Particles.Draught = Vector3.Zero;

    protected override void OnFrame()
    {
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
}
