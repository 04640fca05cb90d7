namespace Halvex.Game;

/// Winds its object's clip to a moment, so that several riders of one way are spread along it.
public class animationTime : Component
{
    public string animationstring = "recorrido";

    /// In seconds.
    public float pointToStart;

    protected override void OnStarted() => updatePoint();

    public void updatePoint() => Get<ClipPlayer>()!.Seek(animationstring, pointToStart);
}
