/*
 * Schedules PlaySound from OnStarted if it is active and has both source and clip; PlaySound can
 * also be called directly, and clears isActive either way.
 */
namespace Halvex.Game;

/// Plays a clip once, some time after it started.
public class PlaySoundOn : Component
{
    public SoundSource? myaudiosource;
    public Clip? myaudioclip;
    public float TimeToPlay;
    public bool isActive = true;

    protected override void OnStarted()
    {
        if (isActive && myaudiosource != null && myaudioclip != null) Invoke(nameof(PlaySound), TimeToPlay);
    }

    public void PlaySound()
    {
        myaudiosource.Live?.PlayOnce(myaudioclip);
        isActive = false;
    }
}
