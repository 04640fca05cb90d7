/*
 * Runs an explosion as a routine over several frames: shock wave, effect and camera shake, a pause
 * of 0.05 seconds, then the harm to actors. Grenades and wrecks hurt the player before the flash,
 * rockets after the pause. All three end in HurtActors, which gets its hits from ExplosionLogic
 * and raises the alarm once they have been applied.
 */
using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// One explosion from its flash to the alarm that it raises: the steps that grenades and rockets share.
sealed class Blast(SceneObject source, Vector3 position, float radius, float damage, LayerMask layers)
{
    /// Blasts nearer than this shake the camera.
    const float FeltDistance = 25;
    const float HardestShake = 0.7f;

    static SceneController? Mission => SceneController.instance.Live;
    static PlayerControl? Player => Mission?.myplayercontrol.Live;

    /// <summary>
    /// Measured to the player's own position, with the edge of the radius included. It is false
    /// without a live player, so callers may use Player once it is true.
    /// </summary>
    [MemberNotNullWhen(true, nameof(Player))]
    bool ReachesPlayer => Player != null && Vector3.Distance(Player.Transform.Position, position) <= radius;

    /// A thrown grenade's explosion, which hurts the player whoever threw it.
    public IEnumerator AsGrenade(SceneObject? effect, float waveRadius, float waveTime, bool ignoresCover = false)
    {
        // The wall stays at its default when nothing blocks the ray, so HurtPlayer then gets that
        // default normal.
        bool isInPlainView = ReachesPlayerOpenly(out Hit wall);
        float harm = damage * PerkFactor.PerkFactorDamageFromGrenades;
        var origin = PlayerControl.origenDamage.granada;
        if (ReachesPlayer && ignoresCover)
            Player.ApplyDirectDamage(harm, ExplosionLogic.PushFrom(position, Player), position, origin);
        else if (ReachesPlayer) HurtPlayer(harm, wall.Normal, origin);

        Mission?.mymegafilter.Live?.StartShockWave(position, waveRadius, waveTime, 0.04f, isInPlainView);
        Show(effect);
        yield return Wait.Seconds(0.05f);
        yield return HurtActors();
    }

    public IEnumerator AsRocket(SceneObject? effect, bool hurtsPlayer)
    {
        Mission?.mymegafilter.Live?.StartShockWave(position, 0.8f, 3, 0.025f, false);
        Show(effect);
        yield return Wait.Seconds(0.05f);

        // Distance is measured again after the pause, so a player who has left the radius
        // meanwhile is spared. No ray is cast for a rocket, so the push also serves as the normal.
        if (hurtsPlayer && ReachesPlayer)
            HurtPlayer(damage, ExplosionLogic.PushFrom(position, Player), PlayerControl.origenDamage.explosion);
        yield return HurtActors(isPlayersShot: !hurtsPlayer);
    }

    /// A fallen drone's: only what stands between it and the player gives him cover.
    public IEnumerator AsWreck(SceneObject? effect)
    {
        bool isInPlainView = ReachesPlayerOpenly(out Hit wall);
        var origin = PlayerControl.origenDamage.dron;
        if (isInPlainView) Player!.ApplyDirectDamage(damage, ExplosionLogic.PushFrom(position, Player), position, origin);
        else if (ReachesPlayer) HurtPlayer(damage, wall.Normal, origin);
        Mission?.mymegafilter.Live?.StartShockWave(position, 1.2f, 2.5f, 0.02f, isInPlainView);
        Show(effect);
        yield return Wait.Seconds(0.05f);
        yield return HurtActors();
    }

    [MemberNotNullWhen(true, nameof(Player))]
    bool ReachesPlayerOpenly(out Hit wall)
    {
        wall = default;
        if (!ReachesPlayer) return false;
        Vector3 way = Player.Transform.Position - position;
        // The ray starts slightly above the blast, so that the ground it lies on does not count as
        // cover.
        return !Physics.Raycast(position + Vector3.Up * 0.05f, way.Normalized, out wall, way.Length(), layers);
    }

    void Show(SceneObject? effect)
    {
        effect?.Copy(position, Quaternion.Identity);
        if (Player == null) return;

        // At a distance of 10 the nearness is 1 - 10 / 25 = 0.6, and the jolt 0.6 * 0.7 = 0.42.
        float nearness = 1 - Vector3.Distance(Player.Transform.Position, position) / FeltDistance;
        Player.Jolt(nearness * HardestShake);
    }

    void HurtPlayer(float amount, Vector3 normal, PlayerControl.origenDamage origin) =>
        Player!.ApplyDamage(amount, ExplosionLogic.PushFrom(position, Player), position, normal, source, origin, source);

    IEnumerator HurtActors(bool isPlayersShot = false)
    {
        SceneController.instance.Live?.ReportBlast(position);
        // Victims are looked up only now, after the pause, where they stand at this moment. The
        // player's records are booked before the first is applied, and the alarm waits until the
        // last has been.
        var records = ExplosionLogic.CalculateExplosionDamage(position, radius, damage, layers);
        if (isPlayersShot) MissionTempData.BookArrival(records);
        yield return ExplosionLogic.ApplyExplosionDamage(records);
        Mission?.AvisarOtherEnemiesPlayerDetected(position);
    }
}
