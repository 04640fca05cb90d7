namespace Halvex.Game;

/// The sound of an effect: it plays whenever its object is switched on.
public class Jingle : Component
{
    public Clip? clip;

    protected override void OnEnabled() => Sound.Play(clip);
}
