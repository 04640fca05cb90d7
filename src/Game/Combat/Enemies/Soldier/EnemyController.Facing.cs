/*
 * Turns the soldier towards what concerns him. Face picks one case from his state: looking ahead,
 * following the target with the eyes, turning the whole body, or glancing about. Every case ends
 * in Look, which eases the angles kept in AproxAnguloY and AproxAnguloZ and passes them to the
 * animator. Then a mounted gun may override his pose, and aimIK gets its target and weight. All
 * angles are in degrees.
 */
namespace Halvex.Game;

// Where his body, his eyes and his gun point.
public partial class EnemyController
{
    const float ChestHeight = 1.1f;
    const float TurnOnSpotAngle = 15;
    const float LookLimitLeft = -53;
    const float LookLimitRight = 75;
    const float LowestAim = -35;
    const float HighestAim = 15;

    public bool forceRotation;

    float AproxAnguloY;
    float AproxAnguloZ;
    float lookHeading;

    void Face()
    {
        var toTarget = objetivoPlayer.Position - tr.Position;
        bool isFighting = isAimingPlayer || isCover || mytorreta != null;
        bool aimsOnTheMove = IsWalking && canShootOnWalking && IsPlayerDetected;

        if (IsDriving || (IsWalking && !aimsOnTheMove && !forceRotation && !isFlying)) Look(0, 0);
        else if (aimsOnTheMove && !isFlying) LookAlong(toTarget);
        else if (isFighting || isFlying || anim.GetFloat("isHitting") > 0) TurnTowards(toTarget);
        else if (lookRandomlyOnAware && myjeep == null) LookAround();
        else Look(0, 0);

        // Runs after the turning above, because the gun's place sets his position and rotation
        // anew.
        if (mytorreta != null) FollowTurret();
        if (aimIK == null) return;
        aimIK.Target = objetivoPlayer;
        aimIK.Offset = Vector3.Up * ChestHeight;
        aimIK.Weight = (isFighting && !IsWalking) || aimsOnTheMove ? 1 : 0;
    }

    void TurnTowards(Vector3 direction)
    {
        // The height is left out, so the body stays upright; LookAlong brings it back as pitch.
        var wanted = Quaternion.LookRotation(direction.Flat);
        anim.SetFloat("Turn90", Quaternion.Angle(tr.Rotation, wanted) > TurnOnSpotAngle ? 1 : 0);
        tr.Rotation = Quaternion.Mix(tr.Rotation, wanted, 6.5f * Time.Delta);
        LookAlong(direction);
    }

    void LookAlong(Vector3 direction)
    {
        // Measured from where the body faces now, so the yaw shrinks as the feet come round.
        float yaw = Vector3.SignedAngle(tr.Forward.Flat, direction.Flat, Vector3.Up);
        float pitch = MathF.Atan2(direction.Y, direction.Flat.Length()) * Maths.Rad2Deg;
        Look(yaw, pitch);
    }

    /// First towards what startled him, then here and there; beyond what the neck allows, the feet follow.
    void LookAround()
    {
        float heading = HeadingOf(tr.Forward);
        // A new heading is drawn once body and neck together are within one degree of the old one.
        // With the body at 0 and a heading of 100, the yaw is beyond 75, so the feet turn until
        // the neck can do the rest.
        if (firstLookpoint is { } point) lookHeading = HeadingOf(point - tr.Position);
        else if (MathF.Abs(Maths.DeltaAngle(heading + AproxAnguloY, lookHeading)) < 1) lookHeading = Random.Range(0f, 360f);

        float yaw = Maths.DeltaAngle(heading, lookHeading);
        int turn = yaw > LookLimitRight ? 1 : yaw < LookLimitLeft ? -1 : 0;
        anim.SetFloat("Turn90", turn);
        if (turn != 0) tr.Rotation = Quaternion.Mix(tr.Rotation, Quaternion.Euler(0, lookHeading, 0), 3.5f * Time.Delta);
        Look(yaw, 0);
    }

    void Look(float yaw, float pitch)
    {
        // Clamped before easing: a wanted yaw of -90 settles at -53.
        AproxAnguloY = Maths.Lerp(AproxAnguloY, Math.Clamp(yaw, LookLimitLeft, LookLimitRight), 5 * Time.Delta);
        AproxAnguloZ = Maths.Lerp(AproxAnguloZ, Math.Clamp(pitch, LowestAim, HighestAim), 5 * Time.Delta);
        anim.SetFloat("HorAimAngle", AproxAnguloY);
        anim.SetFloat("VerAimAngle", AproxAnguloZ);
    }

    static float HeadingOf(Vector3 direction) => MathF.Atan2(direction.X, direction.Z) * Maths.Rad2Deg;
}
