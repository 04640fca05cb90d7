namespace Halvex.Game;

/// On the animator's firing state: the sounds of a weapon that winds up and down.
public class WeaponShootBehaviour : StateBehaviour
{
    public Clip? OnBeforeShoot;
    public Clip? OnEndShoot;
    public SoundSource? Source;

    public override void OnEnter(Animator animator) => Source.Live?.PlayOnce(OnBeforeShoot, 1);

    public override void OnExit(Animator animator)
    {
        Source.Live?.Stop();
        Source.Live?.PlayOnce(OnEndShoot, 1);
    }
}
