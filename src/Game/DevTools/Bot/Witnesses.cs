namespace Halvex.Game;

/// What a patient player works out before a quiet shot: who would hear that guard fall, or come upon his body.
public static class Witnesses
{
    /// Heads turn a little, and a body falls a step away.
    const float AngleMargin = 15;
    const float DistanceMargin = 1;

    public static bool WouldNotice(EnemyController victim, List<EnemyController> wave)
    {
        foreach (var guard in wave)
        {
            if (guard == victim || guard.Live is not { isDead: false }) continue;
            var body = victim.tr.Position;
            if (guard.isActivo ? WouldNotice(guard, body) : WillPass(guard, body)) return true;
        }
        return false;
    }

    static bool WouldNotice(EnemyController guard, Vector3 body)
    {
        if (Vector3.Distance(guard.tr.Position, body) <= guard.radioAlertaOtherEnemies + DistanceMargin) return true;
        if (Sees(guard, guard.tr.Position, guard.tr.Forward, body)) return true;

        var route = guard.waypoints_bezier;
        for (int i = 1; i < route.Count; i++)
        {
            if (Sees(guard, route[i], route[i] - route[i - 1], body)) return true;
        }
        return false;
    }

    /// For a guard who has yet to come in.
    static bool WillPass(EnemyController guard, Vector3 body)
    {
        var route = guard.InitialPath;
        for (int i = 1; i < route.Count; i++)
        {
            if (Sees(guard, route[i].Position, route[i].Position - route[i - 1].Position, body)) return true;
        }
        return false;
    }

    static bool Sees(EnemyController guard, Vector3 from, Vector3 gaze, Vector3 body) =>
        Vector3.Distance(from, body) <= guard.radioFrontAlerta + DistanceMargin
        && Vector3.Angle(gaze.Flat, (body - from).Flat) < guard.FOV + AngleMargin;
}
