namespace Halvex.Game;

// Whom it knows of, and what it shoots at next. It knows enemies only as `Enemy`, and other targets by their `AimPoint`.
public partial class Autopilot
{
    /// While unseen it takes this long between two guards, as a person would, and waits so long at most for a quiet chance.
    const float StalkingPause = 3;
    const float StalkingPatience = 14;

    /// A target that the crosshair has not reached in this time lies beyond the look limits, and is left alone as long.
    const float ReachPatience = 3;

    /// What lies this near an enemy is his cover.
    const float CoverReach = 2;

    readonly Dictionary<Enemy, Vector3> lastSeenAt = [];
    readonly Dictionary<Component, float> ignoredUntil = [];
    readonly List<EnemyController> guards = [];
    readonly List<Vector3> points = [];

    /// An enemy, an aim point or a grenade.
    Component? target;
    bool seeksOtherAngle;
    float readyAt;

    /// Skips enemies that bullets already in flight will kill.
    static bool IsTarget(Enemy? enemy) => enemy.Live is { IsAlive: true, IsDoomed: false };

    bool Knows(Enemy enemy) => !Aim.IsOrdinary || lastSeenAt.ContainsKey(enemy);

    void ForgetEnemies()
    {
        target = null;
        seeksOtherAngle = false;
        lastSeenAt.Clear();
        ignoredUntil.Clear();
    }

    void LookOver()
    {
        if (target is Enemy { IsAlive: false }) (target, lastKill) = (null, Time.Now);
        guards.Clear();
        foreach (var enemy in mission.enemies_OleadaActual)
        {
            if (Aim.IsOrdinary && IsTarget(enemy) && VisiblePoint(enemy) is { } point) lastSeenAt[enemy] = point;
            if (enemy is EnemyController guard && Knows(enemy)) guards.Add(guard);
        }
    }

    /// What flies at it comes first. Else it stays with a target as long as that shows, then takes the nearest in sight.
    Vector3? ChooseAimPoint()
    {
        if (target != null && Time.Now - MathF.Max(readyAt, lastReached) > ReachPatience)
        {
            ignoredUntil[target] = Time.Now + ReachPatience;
            // A switch does not come closer by itself.
            seeksOtherAngle |= target is AimPoint;
        }

        var next = UrgentTarget() ?? (ClearShotAt(target) != null ? target : NearestInSight());
        if (next == null) return BlindShot();

        if (next != target) (target, readyAt) = (next, Time.Now + Aim.ReactionTime);
        lastClearShot = Time.Now;
        return ClearShotAt(target);
    }

    Component? UrgentTarget()
    {
        foreach (var grenade in mission.grenadesActivas)
            if (ClearShotAt(grenade) != null) return grenade;
        for (int i = 0; i < AimPoint.All.Count; i++)
            if (AimPoint.All[i] is { IsUrgent: true } mark && ClearShotAt(mark) != null) return mark;
        foreach (var guard in guards)
            if (guard.isZombieAction && ClearShotAt(guard) != null) return guard;
        return null;
    }

    Component? NearestInSight()
    {
        Component? nearest = null;
        float least = float.MaxValue;
        foreach (var enemy in mission.enemies_OleadaActual) Consider((Component)enemy);
        for (int i = 0; i < AimPoint.All.Count; i++)
            if (AimPoint.All[i].GetInParent<Enemy>() == null) Consider(AimPoint.All[i]);
        return nearest;

        void Consider(Component candidate)
        {
            if (ClearShotAt(candidate) is { } point && AngleTo(point) < least) (nearest, least) = (candidate, AngleTo(point));
        }
    }

    Vector3? ClearShotAt(Component? candidate) => candidate.Live switch
    {
        null => null,
        _ when Time.Now < ignoredUntil.GetValueOrDefault(candidate!) => null,
        Enemy enemy => IsTarget(enemy) && MayShoot(enemy) ? VisiblePoint(enemy) : null,
        AimPoint mark => Shows(mark) ? mark.Transform.Position : null,
        GrenadeController grenade => CanBePopped(grenade) ? grenade.Transform.Position : null,
        _ => null,
    };

    /// With nobody in sight for long, it shoots the nearest enemy's cover to pieces.
    Vector3? BlindShot()
    {
        lastReached = Time.Now;
        if (IsUnseen && Time.Now - lastKill < StalkingPatience) lastClearShot = Time.Now;
        if (Time.Now - lastClearShot <= Patience) return null;

        Vector3? nearest = null;
        foreach (var enemy in mission.enemies_OleadaActual)
        {
            if (!IsTarget(enemy) || !MayShoot(enemy) || HidingPlace(enemy) is not { } place) continue;
            if (nearest == null || AngleTo(place) < AngleTo(nearest.Value)) nearest = place;
        }
        // Against a guard who has noticed nothing, the noise alone will do.
        return nearest is { } behind && (IsUnseen || IsBehindBreakable(behind)) ? nearest : null;
    }

    Vector3? HidingPlace(Enemy enemy)
    {
        const float CrouchDepth = 0.4f;
        if (Aim.IsOrdinary) return lastSeenAt.TryGetValue(enemy, out var seen) ? seen + Vector3.Down * CrouchDepth : null;
        return AimPointsOf(enemy).Count > 0 ? points[points.Count / 2] : null;
    }

    bool IsBehindBreakable(Vector3 place) => Physics.Linecast(View.Position, place, out var hit, player.HitLayers)
        && hit.Collider.GetInParent<DestructionSimple>() != null && Vector3.Distance(hit.Point, place) < CoverReach;

    bool MayShoot(Enemy enemy)
    {
        if (!IsUnseen || enemy is not EnemyController { damage: <= 0 } guard) return true;
        float waited = Time.Now - lastKill;
        if (IsCareless) return waited > StalkingPause;
        return guard.isactiondaralarma || waited > StalkingPatience
            || (waited > StalkingPause && !Witnesses.WouldNotice(guard, guards));
    }

    List<Vector3> AimPointsOf(Enemy enemy)
    {
        points.Clear();
        enemy.GetAimPoints(points);
        return points;
    }

    Vector3? VisiblePoint(Enemy enemy)
    {
        AimPointsOf(enemy);
        // A soldier's first point is his head. At arm's length it is all that the look limits let him aim at.
        // An ordinary player aims lower, unless heads are what he was sent for.
        bool wantsHeads = mission.MainObjective is { ObjType: MissionObjetiveTypes.HEADSHOTS };
        int first = Aim.IsOrdinary && !wantsHeads && enemy is EnemyController { isZombieAction: false } ? 1 : 0;
        for (int i = 0; i < points.Count; i++)
        {
            var point = points[(first + i) % points.Count];
            if (!Notices(point) && !IsPointedOut(enemy)) continue;
            if (Bystanders.AreAtRisk(View.Position, point - View.Position, mission)) continue;
            if (WhatHides(point) is not { } cover || cover.IsChildOf(enemy.Transform)) return point;
        }
        return null;
    }

    /// He has seized a bystander, and a mark leads to him from wherever the player looks.
    static bool IsPointedOut(Enemy enemy) => enemy is EnemyController { isZombieAction: true, hasTargetMark: true };

    bool Shows(AimPoint mark)
    {
        var spot = mark.Transform;
        if (!mark.IsRunning || mark.IsBroken || !Notices(spot.Position)) return false;
        return WhatHides(spot.Position) is not { } cover || cover.IsChildOf(spot) || spot.IsChildOf(cover);
    }

    bool CanBePopped(GrenadeController grenade) =>
        grenade is { isActive: true, ScaresSoldiers: false } && Notices(grenade.Transform.Position)
        && (grenade.Get<MineExplosion>() != null || IsThrownAndStillFar(grenade));

    bool IsThrownAndStillFar(GrenadeController grenade) => grenade.Transform.Parent == null
        && Vector3.Distance(grenade.Transform.Position, player.tr.Position) > grenade.radioExpansion * 2;

    /// A pane hides nobody, and shatters at the first bullet.
    Transform? WhatHides(Vector3 point)
    {
        LayerMask opaque = player.HitLayers & ~LayerMask.Of(Layers.Glass);
        return Physics.Linecast(View.Position, point, out var hit, opaque) ? hit.Collider.Transform : null;
    }

    bool Notices(Vector3 point) =>
        !Aim.IsOrdinary || player.AimCamera.WorldToViewport(point) is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 };

    float AngleTo(Vector3 point) => Vector3.Angle(View.Forward, point - View.Position);
}
