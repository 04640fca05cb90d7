namespace Halvex.Game;

/// Wanders in loops over the ground, as a whirl of snow does.
public class wintermove : Component
{
    static readonly Interval Pace = new(0.75f, 1.5f);

    /// How far it goes along x and z.
    public Vector3 sesgo = new(5, 0, 5);

    Vector3 start;
    float multiplicadorX, multiplicadorY;

    protected override void OnStarted() =>
        (start, multiplicadorX, multiplicadorY) = (Transform.Position, Pace.Draw(), Pace.Draw());

    protected override void OnFrame()
    {
        float time = Time.SinceSceneLoad;
        Transform.Position = start + sesgo * new Vector3(MathF.Sin(time * multiplicadorX), 0, MathF.Sin(time * multiplicadorY));
    }
}
