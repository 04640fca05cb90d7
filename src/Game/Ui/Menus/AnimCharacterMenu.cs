namespace Halvex.Game;

/// Drives a figure that is shown outside the fight: how it stands, and its dance of victory.
public class AnimCharacterMenu : Component
{
    const int Dances = 6;
    const float DanceSeconds = 4;

    public Animator? anim;
    public float idleID;

    public void Victory()
    {
        anim.SetFloat("idDance", Random.Fx.Range(0, Dances));
        anim.SetBool("isDancing", true);
        Invoke(nameof(EndVictory), DanceSeconds);
    }

    public void EndVictory() => anim.SetBool("isDancing", false);

    protected override void OnCreated()
    {
        anim ??= Get<Animator>();
        anim.SetFloat("idlePose", idleID);
    }
}
