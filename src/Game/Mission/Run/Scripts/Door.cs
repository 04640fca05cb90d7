namespace Halvex.Game;

/// A door that opens by its clip and closes by the same clip backwards. A sound source beside it sounds with either.
public class Door : Component
{
    public bool Open;
    public ClipPlayer AperturaAnimation;

    /// Such a group needs `ignoreLevelGraphics`, or at the low level the open door is drawn shut.
    public CombineChildren? mycombineChildren;

    public void OpenDoor()
    {
        if (!Open) Swing(open: true);
    }

    public void CloseDoor()
    {
        if (Open) Swing(open: false);
    }

    protected override void OnStarted()
    {
        StartRoutine(Loosen());
        if (!Open) return;
        AperturaAnimation.Time = AperturaAnimation.Length;
        AperturaAnimation.Sample();
    }

    IEnumerator Loosen()
    {
        yield return null;
        mycombineChildren.Live?.UncombineChildrens();
    }

    void Swing(bool open)
    {
        Open = open;
        AperturaAnimation.Time = open ? 0 : AperturaAnimation.Length;
        AperturaAnimation.Speed = open ? 1 : -1;
        AperturaAnimation.Play();
        Get<SoundSource>()?.Play();
    }
}
