namespace Halvex.Game;

/// The usual way for a number or a badge to call for attention: it starts too large and snaps to its size.
public class Pop : CanvasAnimation
{
    public Pop()
    {
        (TimeAniScale, From) = (0.14f, 1.6f);
        _tipoEase = EaseFunction.tipoEase.easeOutCubic;
        UseUnScaledTime = true;
    }

    public float From
    {
        get => initial_scale.X;
        set => initial_scale = new Vector3(value);
    }
}
