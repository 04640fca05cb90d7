namespace Halvex.Game;

/// The usual way for a panel or tile to arrive: from the right, fading in. A tween with its settings filled in.
public class Entrance : CanvasAnimation
{
    const float Seconds = 0.22f;
    const float Distance = 48;

    public Entrance()
    {
        TimeAniPosition = TimeAniAlpha = Seconds;
        _tipoEasePosition = EaseFunction.tipoEase.easeOutCubic;
        initial_Position = new Vector3(Distance, 0, 0);
        AffectCanvasGroup = UseUnScaledTime = true;
    }

    public float Delay
    {
        get => DelayTimeAniAlpha;
        set => DelayTimeAniPosition = DelayTimeAniAlpha = value;
    }

    protected override void OnLoaded()
    {
        if (Get<Group>() == null) Object.Add<Group>();
    }
}
