/*
 * Plays the body's reactions through one routine at a time, which Play starts for the handlers of
 * a destroyed part. Both sequences halt the walk, brace the legs and move the body with
 * bodyAlignAnim, then release the legs and walk on. The second lost leg ends its sequence still
 * braced, and waitAndDie takes over. The field lift carries the body's height from one move to the
 * next.
 */
namespace Halvex.Game;

// How the tank's body takes the loss of its rail gun and of a leg.
public partial class SpiderTankEvents
{
    const float StageSeconds = 0.25f;
    const float RearAngle = 10, SlamAngle = 20, SagAngle = 10;
    const float HoldSeconds = 100, HoldTilt = 0.1f;
    const float LimpSpeed = 0.25f;

    /// Seconds for which it stands after it has lost a leg.
    public float WaitTimeWhenDestroyed = 3;

    /// Metres by which the body rises and sinks as it reels.
    public float BodyTravel = 0.05f;

    Routine? bodyAnim;
    float lift;

    /// One at a time: they all move the same body.
    void Play(IEnumerator anim)
    {
        StopRoutine(bodyAnim);
        bodyAnim = StartRoutine(anim);
    }

    IEnumerator RailgunDestroyedAnim()
    {
        yield return Halt();
        Brace();
        // Both tilts are measured from this one standing direction, so the body swings from 10
        // degrees one way to 20 the other, 30 in a quarter of a second.
        Vector3 up = Movement.MovementLookHelper.Up, across = Spider.Aim.AimTransform.Right;
        yield return bodyAlignAnim(StageSeconds, BodyTravel, Quaternion.AngleAxis(-RearAngle, across) * up);
        yield return bodyAlignAnim(StageSeconds, -BodyTravel, Quaternion.AngleAxis(SlamAngle, across) * up);
        yield return Wait.Seconds(1);
        yield return bodyAlignAnim(2 * StageSeconds, 0, Vector3.Up);
        yield return Wait.Seconds(1);
        Unbrace();
        WalkOn();
    }

    IEnumerator OnLegDestroyedAnim(DestructibleLegPartObserver part)
    {
        var (leg, state) = (Locomotion.MotorLegs[part.LegIndex], Locomotion.MotorLegsParams[part.LegIndex]);
        ExplosionLegPrefab?.Copy(leg.knee.Position, Quaternion.Identity);
        foreach (var observer in ObservableLegsPieces) observer.DestructiblePart.DisablePart();
        Locomotion.StopLeg(part.LegIndex);
        yield return Halt();

        leg.PlayStepAnimationToDestination(part.DestructedPosition.Position);
        yield return Wait.Seconds(leg.StepTime);
        Brace();
        Vector3 up = Movement.MovementLookHelper.Up, toLeg = leg.Transform.Position - Movement.MovementLookHelper.Position;
        // The axis is square to both up and the direction of the leg, so a positive angle tips the
        // body towards the lost leg.
        Vector3 sagging = Quaternion.AngleAxis(SagAngle, Vector3.Cross(up, toLeg).Normalized) * up;
        yield return bodyAlignAnim(StageSeconds, -BodyTravel, sagging);
        // OnPartDestroyed has already counted this leg, so the second one stops here, with the
        // body sagging; only the first goes on to the limp.
        if (numLegsDestroyed >= LegsToFell) yield break;

        yield return bodyAlignAnim(StageSeconds, 0, Vector3.Up);
        Unbrace();
        yield return Wait.Seconds(WaitTimeWhenDestroyed);

        Movement.Targetspeed *= LimpSpeed;
        leg.IsDamaged = state.IsDamaged = true;
        leg.ScoopPosition = part.DestructedPosition;
        Locomotion.UpdateLegsOnGroundCounter();
        foreach (var observer in ObservableLegsPieces) Locomotion.MotorLegsParams[observer.LegIndex].CorrectPosition = true;
        WalkOn();

        yield return Wait.Seconds(1);
        FrequencySpawner?.Spawn();
        Spider.Sense();
    }

    IEnumerator Halt()
    {
        Movement.PauseMovement();
        while (Locomotion.IsStopping) yield return null;
    }

    void Brace()
    {
        foreach (var steps in LegsFootsteps) steps.Enabled = false;
        // HoldSeconds far outlasts the bracing, which Unbrace ends: after the rail gun it takes
        // 0.25 + 0.25 + 1 + 0.5 + 1 = 3 seconds.
        Locomotion.HoldOnPosition(HoldSeconds, HoldTilt);
        Spider.Aim.correctAim = false;
    }

    void Unbrace()
    {
        Locomotion.StopAllLegs();
        foreach (var steps in LegsFootsteps) steps.Enabled = true;
        Spider.Aim.correctAim = true;
    }

    void WalkOn()
    {
        // OnStarted disabled the leg parts, so they are first enabled here, at the end of the rail
        // gun's sequence.
        foreach (var observer in ObservableLegsPieces) observer.DestructiblePart.EnablePart();
        Spider.isFiring = false;
        Movement.ResumeMovement();
    }

    /// Tilts the body until its up is the given one, and takes it to that height over its rest pose.
    IEnumerator bodyAlignAnim(float time, float height, Vector3 up)
    {
        var (fromUp, fromHeight) = (Movement.lowerBody.Up, lift);
        for (float share = 0; share < 1;)
        {
            // The cap lands the last step exactly on the target: over 0.25 seconds, with frames of
            // 0.1, the shares are 0.4, 0.8 and 1.
            share = MathF.Min(share + Time.Delta / time, 1);
            lift = Maths.Lerp(fromHeight, height, share);
            Movement.AlignBodyUp(Vector3.Slerp(fromUp, up, share));
            Movement.MoveBody(lift, lift);
            yield return null;
        }
    }
}
