namespace Halvex.Game;

/// What a careful player works out before he fires in a crowd.
public static class Bystanders
{
    /// Room for a man's width and for the step that he makes while a burst lasts; and, per metre, for the gun's spread.
    const float Clearance = 1;
    const float Spread = 0.02f;

    /// How far a runner gets between the pull of the trigger and the shot of a man who must rise first.
    const float RunnersLead = 3;

    const float HeadAboveHips = 0.6f;

    static readonly Scratch<Collider> around = [];

    /// Whether a shot could hit one, or a drum beside one. Behind the target too: not every bullet stops there.
    public static bool AreAtRisk(Vector3 eye, Vector3 direction, SceneController mission)
    {
        var line = new Ray(eye, direction.Normalized);
        foreach (var civilian in mission.map_civilians)
        {
            if (civilian.Live is not
                { isActivo: true, isDead: false, IsEnemy: false, PlayerNoDamage: false, Object.IsActive: true }) continue;
            if (IsWalledIn(civilian, eye)) continue;
            if (Grazes(line, civilian.Hips.Position) || GrazesDrumNear(line, civilian.Hips.Position)) return true;
            for (float ahead = Clearance; civilian.isHuyendo && ahead <= RunnersLead; ahead += Clearance)
            {
                if (Grazes(line, civilian.Hips.Position + civilian.Transform.Forward * ahead)) return true;
            }
        }
        return false;
    }

    /// One who cannot run, behind something that does not break.
    static bool IsWalledIn(civilianController civilian, Vector3 eye) => !civilian.puedeHuir && civilian.speed_interpoints == 0
        && Physics.Linecast(eye, civilian.Hips.Position + Vector3.Up * HeadAboveHips, out var wall, Layers.Solid)
        && wall.Collider.GetInParent<DestructionSimple>() == null;

    static bool Grazes(Ray line, Vector3 point)
    {
        var offset = point - line.Origin;
        return Vector3.Dot(offset, line.Direction) > 0
            && Vector3.ProjectOnPlane(offset, line.Direction).Length() < Clearance + Spread * offset.Length();
    }

    static bool GrazesDrumNear(Ray line, Vector3 place)
    {
        const float BlastReach = 4.5f;
        Physics.OverlapSphere(place, BlastReach, Layers.Surroundings, around);
        foreach (var thing in around)
        {
            bool explodes = thing.GetInParent<DestructionSimple>() is { afectaEnemigosOnDestroyed: true, isDamaged: false };
            if (explodes && Grazes(line, thing.Bounds.Center)) return true;
        }
        return false;
    }
}
