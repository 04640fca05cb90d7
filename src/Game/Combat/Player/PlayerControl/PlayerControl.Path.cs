namespace Halvex.Game;

// Carrying his body along a move, and holding it at its point.
public partial class PlayerControl
{
    const float LookAhead = 0.03f;

    /// How far he steps aside when he leans fully out of a high cover.
    const float LeanDistance = 0.5f;
    const float LeanSpeed = 6;

    const string CrawlState = "Base Layer.Prone.Crawl", VaultState = "Base Layer.Vault", LeapState = "Base Layer.Leap";

    /// What is higher above the ground he crawls under.
    const float LargestCrawlingStep = 0.4f;

    /// The ground lifts him no faster in a leap, in metres a second, so that he does not step on what he leaps over.
    const float RiseInLeap = 1;

    public LayerMask groundMask = Layers.Solid;

    /// The slow-motion perk raises this, so that he changes cover at his usual pace.
    public float SlowMotionSpeed = 1;

    BodyMove? bodyMove;

    /// He is on his way and has not begun to stop.
    public bool IsRunningToCover => bodyMove is { IsStopping: false };

    float MoveDelta => Time.Delta * SlowMotionSpeed;
    float Lean => LeanDistance * anim.GetFloat("OffsetLateral");

    void FollowPath()
    {
        Transform point = myspawnplayer.Transform;
        if (bodyMove is not { } move)
        {
            Vector3 stance = point.Position + point.Right * Lean;
            Transform.Position = Vector3.MoveTowards(Transform.Position, stance, LeanSpeed * MoveDelta);
            Turn(QuickAction_enemy.Live is { } attacker ? FacingTo(attacker) : point.Rotation, 12.5f);
            return;
        }

        move.Advance(MoveDelta);
        Transform.Position = OnGround(move.Place, move.WholeShare);
        Vector3 heading = (move.At(move.Way + LookAhead) - Transform.Position).Flat;
        if ((move.IsStopping && !move.EndsInSlide) || heading.LengthSquared() < 1e-4f) Turn(point.Rotation, 12.5f);
        else Turn(Quaternion.LookRotation(heading), 10.5f);

        AnimateRun(move);
        if (!move.IsStopping && move.IsTimeToStop) BeginToStop(move);
        if (move.Progress >= 1) Arrive();
    }

    Quaternion FacingTo(Component other) => Quaternion.LookRotation((other.Transform.Position - Transform.Position).Flat);

    void Turn(Quaternion goal, float rate) => Transform.Rotation = Quaternion.Mix(Transform.Rotation, goal, rate * MoveDelta);

    Vector3 OnGround(Vector3 onCurve, float share)
    {
        if (ObjetoPadre != null || myspawnplayer.WalkFlying || bodyMove!.IsHanging) return onCurve;

        string? gait = anim.CurrentState(0).Path;
        float step = gait == CrawlState ? LargestCrawlingStep : Footing.LargestStep;
        Vector3 place = onCurve + Vector3.Up * Footing.BumpAt(onCurve, share, groundMask, step);
        bool isLeaping = gait is VaultState or LeapState;
        return isLeaping ? place.WithY(MathF.Min(place.Y, Transform.Position.Y + RiseInLeap * MoveDelta)) : place;
    }

    void AnimateRun(BodyMove move)
    {
        anim.SetFloat("InputMagnitude", move.IsStopping ? 0 : 1);
        anim.SetFloat("Vertical", move.Speed);
        anim.SetFloat("Horizontal", myspawnplayer.WalkFlying ? 2 : myspawnplayer.WalkAgachado ? 1 : 0);
        anim.SetBool("isFlying", myspawnplayer.WalkFlying);

        if (move.TakeLeap() is { } leap) Leap(leap);
    }

    void Leap(string trigger)
    {
        handIKSolver?.Enabled = false;
        anim.SetTrigger(trigger);
    }

    void BeginToStop(BodyMove move)
    {
        move.IsStopping = true;
        handIKSolver?.Enabled = false;
        if (canShootOnTransition)
        {
            canShootOnTransition = activeShootOnTransition = isFrontAssault = false;
            if (!myspawnplayer.canShootOnTransition) Filter?.DeActivateFrontAssault();
            accion_recarga();
        }

        anim.ResetTrigger("RunOutTrigger");
        anim.SetBool("IsHangingLeft", false);
        anim.SetBool(myspawnplayer.isCoverRight ? "IsStopRU" : "IsStopLU", true);
        anim.SetBool("sliding", move.EndsInSlide && !myspawnplayer.isCoverUp);
        TakeCoverPose();
        if (LevantadoForzado && !is_reloading) levantarse();
    }

    void Arrive()
    {
        bodyMove = null;
        handIKSolver?.Enabled = true;
        anim.SetFloat("InputMagnitude", 0);
        anim.SetFloat("Vertical", 0);
        anim.SetFloat("Horizontal", 0);
        anim.SetBool("sliding", false);
        myspawnplayer.Arrive(OwnerType.PLAYER, Object);
        Hud?.SetSpawnPointData(myspawnplayer);
    }
}
