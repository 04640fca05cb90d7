namespace Halvex.Game;

/// One leg's timing and flags in the gait. Waits are in seconds.
public class SpiderLegAnimState
{
    public float ScoopWait, HalfStepWait;

    /// How long the planted foot pushes.
    public float StepWait;

    /// How often a broken leg that is not kept on the ground is looked at.
    public float NeutralWait;

    /// The leg first asks for a turn after `delay` times its place in the order.
    public float delay = 0.05f;
    public int index;

    public bool stopRequested, moving, IsDamaged;

    /// While it waits, the foot is pressed onto the ground along the shin.
    public bool CorrectPosition = true;

    public void RequestStop() => stopRequested = true;

    public void Reset() => stopRequested = false;
}
