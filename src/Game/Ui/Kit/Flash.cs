namespace Halvex.Game;

/// Light that swells and fades whenever its object is switched on, and then switches the object off again.
public class Flash : CanvasAnimation
{
    public Flash()
    {
        (Seconds, initial_Alpha, target_Alpha, initial_scale) = (0.45f, 1, 0, new(0.6f));
        _tipoEase = EaseFunction.tipoEase.easeOutCubic;
        AffectCanvasGroup = UseUnScaledTime = true;
    }

    public float Seconds
    {
        get => TimeAniAlpha;
        set => TimeAniAlpha = TimeAniScale = value;
    }

    protected override void OnLoaded()
    {
        HideObjectOnFinish = Object;
        if (Get<Group>() == null) Object.Add<Group>().Blocks = false;
    }
}
