namespace Halvex.Game;

/// Plays a clip some time after it is first enabled, and only then.
public class PlayAnimationOnEnable : Component
{
    public ClipPlayer Anim;

    /// When empty, the one that the player has.
    public Motion? Clip;

    public float Delay;

    protected override void OnStarted() => Invoke(nameof(Play), Delay);

    void Play() => Anim.Live?.PlayClip(Clip);
}
