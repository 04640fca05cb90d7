namespace Halvex.Game;

// The pieces that he crouches behind: what they have left, and how a hit wears them down.
public partial class PlayerControl
{
    const float HardModeWear = 0.3f;

    readonly record struct Impact(Vector3 Point, Vector3 Direction, Vector3 Normal);

    public void updateSliderCover()
    {
        var (left, full) = CoverHealth();
        if (full > 0) updateSliderCover(left / full);
        else Hud?.UpdateCoverLifeBar(0);
    }

    public void updateSliderCover(float manualvalue)
    {
        MissionTempData.CoverHealth = Maths.Clamp01(manualvalue) * 100;
        Hud?.UpdateCoverLifeBar(Maths.Clamp01(manualvalue));
    }

    (float Left, float Full) CoverHealth()
    {
        float left = 0, full = 0;
        foreach (var piece in myspawnplayer.objs_destruibles)
        {
            // The team's factor is final only once the mission has begun.
            if (piece != null && myscenecontroller.Live is { isplayingmision: true }) piece.ApplyTeamFactors();
            left += piece == null ? 0 : piece.HealthLeft;
            full += piece!.initialDamage;
        }
        return (left, full);
    }

    /// Deals a hit out to the cover, its wreckage and the scenery near it. Gives the damage that goes on to the player.
    float WearCover(float damage, bool isExposed, Impact impact)
    {
        float unabsorbed = Absorb(isExposed ? CoverShareWhenExposed * damage : damage, impact);
        if (unabsorbed > 0) damage = unabsorbed;

        foreach (var piece in myspawnplayer.objs_destruibles)
        {
            if (piece.Live is not { isDamaged: true, AfectaRigidbodyPostDamaged: true }) continue;
            if (Vector3.Distance(piece.Transform.Position, impact.Point) <= DebrisReach) Strike(piece, damage, impact, 0.3f);
        }

        candidates.Clear();
        foreach (var piece in myspawnplayer.objs_destruibles_opcionales)
        {
            if (piece.Live is { isDamaged: false, Object.IsActive: true }) candidates.Add(piece);
        }
        if (candidates.Count > 0) Strike(Random.Pick(candidates), damage, impact, 0.1f);
        return damage;
    }

    /// The whole pieces take the hit, the farthest first, so the middle of the cover stands longest.
    /// Gives what they could not take; nothing when there was no piece to try.
    float Absorb(float damage, Impact impact)
    {
        candidates.Clear();
        foreach (var piece in myspawnplayer.objs_destruibles)
        {
            if (piece.Live is { isDamaged: false, isIndestructible: false, actualDamage: > 0 }) candidates.Add(piece);
        }
        if (candidates.Count == 0) return 0;

        float wear = MissionTempData.isModeHard ? damage * HardModeWear / MissionTempData.factorHard : damage;
        while (damage > 0 && candidates.Count > 0)
        {
            var piece = TakeFarthestCandidate(impact.Point);
            damage -= piece.HealthLeft;
            Strike(piece, wear, impact, 0.3f);
        }
        return damage;
    }

    DestructionSimple TakeFarthestCandidate(Vector3 point)
    {
        var farthest = candidates[0];
        foreach (var piece in candidates)
        {
            float distance = Vector3.DistanceSquared(piece.Transform.Position, point);
            if (distance > Vector3.DistanceSquared(farthest.Transform.Position, point)) farthest = piece;
        }
        candidates.Remove(farthest);
        return farthest;
    }

    void Strike(DestructionSimple piece, float damage, Impact impact, float volume) =>
        piece.ApplyDamageOnRamdomPoint(damage, impact.Point, AimView.Position, false, volume, impact.Direction, impact.Normal);

    public void ShowCoverWear()
    {
        updateSliderCover();
        // On the run it would hang over the cover ahead, through every wall between, and in a film nobody could read it.
        if (isMovingBetweenSpawns || IsFightHeld || myspawnplayer.coberturaCanvasLinked.Live is not { } panel) return;

        bool wasDamaged = panel.isDamaged;
        panel.updateText(1 - MissionTempData.CoverHealth / 100);
        if (panel.isDamaged && !wasDamaged)
            Announce("COVER DAMAGED!", 1, Korvane.enumcolores.blanco, Korvane.enumcolores.negro, hasPriority: false);
    }
}
