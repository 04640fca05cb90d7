namespace Halvex.Game;

/// Plays a clip on a piece of scenery.
public class PlayAnimationSO : SmartObject
{
    public float delay;
    public ClipPlayer Anim;

    /// When empty, the one that the player has.
    public Motion? Clip;

    public bool PlayOnce = true;

    bool played;

    public override void Arrive(SceneObject owner)
    {
        if (PlayOnce && played) return;
        if (delay > 0) Invoke(nameof(Play), delay);
        else Play();
    }

    void Play()
    {
        played = true;
        Anim.Live?.PlayClip(Clip);
    }
}
