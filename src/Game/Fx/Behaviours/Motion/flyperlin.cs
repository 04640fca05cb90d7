namespace Halvex.Game;

/// A floating that always begins with a delay and follows the game's clock, so that several move as one.
public class flyperlin : PerlinFloatingObject
{
    public flyperlin() => activateTime = 1.6f;

    protected override float NoiseTime => Time.Now;

    public override void ActivateOn() => Invoke(nameof(Activate), activateTime);
}
