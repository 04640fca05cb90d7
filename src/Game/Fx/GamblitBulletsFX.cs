namespace Halvex.Game;

/// The bullets that a fallen guard pays, jumping out of him one for one.
public class GamblitBulletsFX : Component
{
    public Particles myparticles;

    public void UpdateBulletsAndPlay(int newvalor)
    {
        myparticles.Burst = newvalor;
        myparticles.Play();
    }
}
