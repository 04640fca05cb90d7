namespace Halvex.Game;

// The mouse and the keys.
public partial class Autopilot
{
    const float TapInterval = 1;
    const float DegreesPerCount = 0.07f;

    /// The share of the aiming error that one thirtieth of a second corrects, and the fastest turn in degrees a second.
    const float AimGain = 0.55f;
    const float FastestTurn = 120;

    /// A turn shows only two frames later. With the whole share of a longer frame the hand would swing about its target for ever.
    const float LongestCorrection = 1 / 30f;

    /// Within this many degrees of a moving target the hand learns its speed, so quickly.
    const float FollowAngle = 4;
    const float FollowGain = 60;

    /// A shaky hand heads for a new spot this often.
    const float TremorPeriod = 0.25f;

    /// With nobody in sight it looks to one side after the other, this fast, and every other time upwards.
    const float SearchDelay = 1.5f;
    const float SearchSpeed = 45;
    const float SearchPitch = 25;
    const float LongestSweep = 4;

    /// A point whose view leans down by more degrees is a tower.
    const float Towering = -10;

    float nextTap;
    float lastReached;
    Vector2 followSpeed;
    Vector2 tremor, tremorGoal;
    float nextTremor;
    int sweep;
    float sweepBegan;
    float lastHeading;

    static float CorrectionTime => MathF.Min(Time.UnscaledDelta, LongestCorrection);

    float Zoom => MathF.Min(player.AimCamera.FieldOfView / player.ZoomCam, 1);

    /// Keeps the crosshair on a point, as well as its hand allows.
    bool Track(Vector3 point)
    {
        if (Time.Now >= nextTremor) (tremorGoal, nextTremor) = (Random.InUnitCircle * Aim.Tremor, Time.Now + TremorPeriod);
        tremor = Vector2.Lerp(tremor, tremorGoal, MathF.Min(2 * Time.Delta / TremorPeriod, 1));

        var error = ErrorTo(point) + tremor * player.AimCamera.FieldOfView;
        bool isNear = error.Length() < FollowAngle * Zoom;
        bool isFollowing = isNear && Time.Now - lastReached < TremorPeriod;
        followSpeed = isFollowing ? followSpeed + error * FollowGain * CorrectionTime : Vector2.Zero;
        Turn(Correction(error) + followSpeed * Time.UnscaledDelta);
        if (isNear) lastReached = Time.Now;
        return error.Length() < Aim.OnTargetAngle * Zoom;
    }

    /// True once the crosshair is there.
    bool TurnTowards(Vector3 point)
    {
        var error = ErrorTo(point);
        Turn(Correction(error));
        return error.Length() < Aim.OnTargetAngle * Zoom;
    }

    /// After a shot at a flyer the camera hangs low behind the cover, and sees nobody on the ground.
    void StopLookingUp()
    {
        const float Steep = 0.1f;
        if (View.Forward.Y > Steep) TurnTowards(View.Position + View.Forward.WithY(0));
    }

    /// Waits a moment for somebody to show, then sweeps from one look limit to the other.
    void Search()
    {
        if (Time.Now - MathF.Max(lastKill, readyAt) < SearchDelay || lastSeenAt.Count > 0 && WatchesHidingPlace()) return;

        float step = SearchSpeed * Time.UnscaledDelta, heading = View.EulerAngles.Y, swept = Time.Now - sweepBegan;
        bool isAtLimit = swept > TremorPeriod && MathF.Abs(Maths.DeltaAngle(lastHeading, heading)) < step / 10;
        if (isAtLimit || swept > LongestSweep) (sweep, sweepBegan) = (sweep + 1, Time.Now);
        lastHeading = heading;

        // On level ground he searches the horizon, from a tower what lies below it.
        float level = player.myspawnplayer.OffsetLookDirection < Towering ? player.myspawnplayer.OffsetLookDirection : 0;
        float pitch = MathF.Asin(View.Forward.Y) * Maths.Rad2Deg, wantedPitch = sweep % 4 == 3 ? SearchPitch : level;
        Turn(new Vector2(sweep % 2 == 0 ? step : -step, Math.Clamp(wantedPitch - pitch, -step, step)));
    }

    /// For half its patience it keeps an eye on the place where somebody has ducked.
    bool WatchesHidingPlace()
    {
        if (Time.Now - lastClearShot > Patience / 2 || IsUnseen) return false;
        foreach (var (enemy, place) in lastSeenAt)
        {
            if (!IsTarget(enemy)) continue;
            if (!Notices(place)) TurnTowards(place);
            return true;
        }
        return false;
    }

    void LookDown() => Turn(new Vector2(0, -SearchSpeed * Time.UnscaledDelta));

    /// In degrees to the right and up.
    Vector2 ErrorTo(Vector3 point)
    {
        var way = View.InverseTransformDirection(point - View.Position);
        return new Vector2(MathF.Atan2(way.X, way.Z), MathF.Atan2(way.Y, way.Flat.Length())) * Maths.Rad2Deg;
    }

    static Vector2 Correction(Vector2 error)
    {
        float share = 1 - MathF.Pow(1 - AimGain, 30 * CorrectionTime);
        return error * MathF.Min(share, FastestTurn * Time.UnscaledDelta / MathF.Max(error.Length(), 0.001f));
    }

    void Turn(Vector2 degrees) =>
        Input.Turn(degrees / (DegreesPerCount * Zoom * Controls.MouseSensitivity) * new Vector2(1, Korvane.InvertYAxis ? -1 : 1));

    void Tap(Control control) => TapNowAndThen(Controls.KeyOf(control));

    void TapNowAndThen(Key key, float interval = TapInterval)
    {
        if (Time.Real < nextTap) return;
        nextTap = Time.Real + interval;
        Input.Tap(key);
    }

    static void Hold(Control control, bool isHeld)
    {
        var key = Controls.KeyOf(control);
        if (isHeld && !Input.IsDown(key)) Input.Press(key);
        else if (!isHeld && Input.IsDown(key)) Input.Release(key);
    }
}
