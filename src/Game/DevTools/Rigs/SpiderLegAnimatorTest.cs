/*
 * Runs one endless routine that starts scoop, step 1 and step in turn on the animator, and waits
 * through Rest between them.
 */
namespace Halvex.Game;

/// Plays the three movements of a spider's step with a rest after each.
public class SpiderLegAnimatorTest : Component
{
    public SpiderLegAnimator AnimatorToTest;
    public Transform Target;
    public float WaitBetweenAnims = 1;

    protected override void OnStarted() => StartRoutine(Step());

    IEnumerator Step()
    {
        // The random part, up to a second, keeps several of these from moving in unison.
        yield return Wait.Seconds(Random.Value + WaitBetweenAnims);
        while (true)
        {
            AnimatorToTest.PlayScoopAnimation();
            yield return Rest();
            AnimatorToTest.PlayStep1Animation(Target.Forward);
            yield return Rest();
            AnimatorToTest.PlayStepAnimation();
            yield return Rest();
        }
    }

    IEnumerator Rest()
    {
        // Waits for the movement to end before the pause is counted, so the next one does not cut
        // into it.
        yield return Wait.Until(() => AnimatorToTest.IsIdle);
        yield return Wait.Seconds(WaitBetweenAnims);
    }
}
