/*
 * Polls for the moment to leap and then plays the attack as a chain of routines. The controller's
 * Wake calls Initialize, which starts checkKamikazeAttack; when the player is within `Radius`,
 * playKamikazeAnim halts the walk and the guns, gives the warning and calls Leap. Leap starts two
 * routines side by side: the flight, and waitAndDestroy, which sets off the controller's
 * SpiderBoom. The routines belong to this component, so the controller's Die ends them through
 * CancelAttack.
 */
namespace Halvex.Game;

/// Makes a jumping spider of a robot: near the player it stops, crouches and blinks, then leaps at him and bursts.
public class SpiderKamikazeAttack : Component
{
    const string PulseValue = "_MultiplierDamage";
    const float BrightestPulse = 0.4f;
    const float CrouchSeconds = 0.25f, Crouch = -0.05f, Stretch = 0.1f;
    const float TuckSeconds = 0.2f;

    public SpiderController controller;
    public SpiderMovementController movement;

    /// Glows with the warning.
    public Renderer? mesh;

    /// What blinks, and for how many seconds.
    public SceneObject[] AdditiveAnim = [];
    public float AdditiveAnimTime = 3;
    public float PollingFrequency = 0.25f;

    /// How near it has to be. Every patch of its route brings its own.
    public float Radius = 1;

    /// Seconds for a jump of the full radius, the arc's height for each metre, and the share of the time before the blast.
    public float JumpTime = 2, JumpFactor = 1, DelayFactor = 0.8f;
    public float ExplosionRadius = 2;

    public bool isJumping, isCancelable = true;

    SpiderLocomotion Legs => movement.locomotion;

    PlayerControl? Player => controller.myplayercontroller.Live;

    protected override void OnCreated() => movement.OnPatch_Change += Movement_OnPatch_Change;

    protected override void OnDestroyed() => movement.OnPatch_Change -= Movement_OnPatch_Change;

    public void Initialize()
    {
        StopAllRoutines();
        (isJumping, isCancelable) = (false, true);
        HideWarning();
        StartRoutine(checkKamikazeAttack());
    }

    public void CancelAttack()
    {
        // Once the blast has begun, stopping the routines would cut SpiderBoom off halfway.
        if (!isCancelable) return;
        StopAllRoutines();
        HideWarning();
    }

    /// <summary>
    /// A radius of 0 turns the leap off on that patch; Leap also divides by it.
    /// </summary>
    public bool CheckRange() =>
        Radius > 0 && Player != null && Vector3.Distance(Player.Transform.Position, Transform.Position) <= Radius;

    public void Movement_OnPatch_Change(LinePatch p) => Radius = p.JumpRadius;

    void HideWarning()
    {
        foreach (var lamp in AdditiveAnim) lamp.IsOn = false;
        mesh?.Material.SetFloat(PulseValue, 0);
    }

    IEnumerator checkKamikazeAttack()
    {
        while (!controller.Exploded)
        {
            // `Loops` counts ends of the patrol route, so with `PatrolLoops` at 2 it does not leap
            // before the second end.
            bool isDue = controller.IsActivo && !MissionPause.IsOn && movement.Loops >= movement.PatrolLoops && CheckRange();
            yield return isDue ? playKamikazeAnim() : Wait.Seconds(PollingFrequency);
        }
    }

    IEnumerator playKamikazeAnim()
    {
        isJumping = true;
        movement.PauseMovement();
        while (Legs.IsStopping) yield return null;

        controller.EnableAlert(false);
        // EnableAlert returns early when the alert is already off, so the attack is stopped here
        // as well.
        controller.StopAttack();
        controller.Aim.EnableLeds(true);
        StartRoutine(flickAnimation());
        controller.Aim.AimTo(Player!.Transform);
        Legs.HoldOnPosition(time: 100, upThreshold: 0.1f);
        yield return Over(CrouchSeconds, share => movement.MoveBody(Crouch * share, Crouch * share));
        // 3 - 0.5 = 2.5 s after a crouch of 0.25 s: the leap begins 0.25 s before the blinking
        // ends.
        yield return Wait.Seconds(AdditiveAnimTime - 2 * CrouchSeconds);
        while (MissionPause.IsOn) yield return null;

        controller.Aim.StopAim(false);
        // If the player has run beyond the radius the leap falls short, which keeps its share of
        // the radius at 1 or less.
        Leap(Vector3.MoveTowards(Transform.Position, (Player.Hips ?? Player.Transform).Position, Radius));
        yield return Over(CrouchSeconds, share => movement.MoveBody(Stretch * share, Stretch * share));
        Legs.PlayMotorLegsScoopAnim();
        yield return Wait.Seconds(TuckSeconds);
        Legs.PlayMotorLegsNeutralAnim();
    }

    /// Up in an arc or down in a line, belly first.
    void Leap(Vector3 target)
    {
        Vector3 start = Transform.Position, up = movement.upperBody.Up;
        float distance = Vector3.Distance(start, target), share = distance / Radius;
        bool isDownwards = target.Y < start.Y;
        // At half the radius with `JumpTime` 2: 1 s upwards, 0.5 s downwards.
        float seconds = JumpTime * share * (isDownwards ? share : 1);
        // The midpoint as control makes the curve a straight line.
        Vector3 control = isDownwards ? (start + target) / 2 : start + Vector3.Up * (distance * JumpFactor);
        var (level, belly) = (movement.upperBody.LocalRotation, Quaternion.FromTo(up, start - target));

        // At the full radius the blast comes 1.6 s into the jump, at half of it after 0.4 s.
        StartRoutine(waitAndDestroy(DelayFactor * JumpTime * share * share));
        StartRoutine(Over(seconds, flown =>
        {
            Transform.Position = BezierUtils.GetPoint(start, control, target, flown);
            // Upwards the turn is done by the middle of the flight; downwards it only begins
            // there.
            movement.AlignBodyUp(Quaternion.Mix(level, belly, Maths.Clamp01(2 * flown - (isDownwards ? 1 : 0))) * up);
        }));
    }

    IEnumerator waitAndDestroy(float wait)
    {
        yield return Wait.Seconds(wait);
        isCancelable = false;
        controller.Destroy();
        controller.AudioStartDestroyed();

        // The blast switches the robot off, and this routine with it.
        movement.SetDeadState();
        yield return controller.SpiderBoom(0, ExplosionRadius, controller.LayerHit);
    }

    /// The lamps blink and the body pulses, faster and faster.
    IEnumerator flickAnimation()
    {
        float period = 0.5f, untilBlink = period;
        for (float left = AdditiveAnimTime; left > 0; left -= Time.Delta)
        {
            untilBlink -= Time.Delta;
            if (untilBlink < 0)
            {
                foreach (var lamp in AdditiveAnim) lamp.IsOn = !lamp.IsOn;
                untilBlink = period = GrenadeController.BlinkPeriod(1 - left / AdditiveAnimTime);
            }
            // Each blink runs the value from 0 up to 0.4 and back, as `2 * untilBlink / period`
            // falls from 2 to 0.
            mesh?.Material.SetFloat(PulseValue, BrightestPulse * Maths.PingPong(2 * untilBlink / period, 1));
            yield return null;
        }
    }

    static IEnumerator Over(float seconds, Action<float> pose)
    {
        // The first pose gets 0 and the last one a little less than 1. With 0 seconds there is
        // none, and no division.
        for (float left = seconds; left > 0; left -= Time.Delta)
        {
            pose(1 - left / seconds);
            yield return null;
        }
    }
}
