/*
 * Works in two stages: CalculateExplosionDamage turns the colliders in a sphere into sorted hit
 * records, and ApplyExplosionDamage deals them out one by one as a routine. Classify decides what
 * kind of actor a collider belongs to and how much it suffers, and Merge keeps an actor with many
 * colliders from being hurt many times. Time passes between hits, so Hurt checks again that most
 * kinds of victim still exist. Soldiers killed on the way are added to the mission's totals at the
 * end.
 */
namespace Halvex.Game;

/// Area damage, the same for both sides. The player is never among its hits: each kind of explosion has its own rule for him.
public static class ExplosionLogic
{
    const float TimeBetweenHits = 0.01f;
    const float MechFactor = 10;
    const float SpiderFactor = 3;
    const float SoldierMultiplier = 3;
    const float CivilianMultiplier = 2;

    /// One record for each actor in the sphere, in the order in which they are to be applied.
    public static List<HitData> CalculateExplosionDamage(Vector3 position, float radius, float damage, LayerMask layerhit)
    {
        List<Hit> contacts = [];
        // The cast has no length, so the sphere stays at the blast and yields what it touches
        // there.
        Physics.SphereCastAll(position, radius, Vector3.Up, 0, layerhit, contacts);

        List<HitData> records = [];
        foreach (var contact in contacts)
        {
            // The distance runs to the collider's own position, not to the point of contact. A
            // large collider can therefore give a share above 1, which still means half damage.
            float falloff = Falloff(Vector3.Distance(position, contact.Collider.Transform.Position) / radius);
            if (Classify(contact, position, damage, falloff) is not { } record) continue;
            record.hit = contact;
            Merge(records, record);
        }
        // The sort is stable, so records of equal priority keep the order of their contacts.
        // Classify sets a priority only for destructible pieces.
        return [.. records.OrderBy(record => record.Prioridad)];
    }

    public static IEnumerator ApplyExplosionDamage(List<HitData> myhits) => Apply(myhits, null);

    /// Throws its victims along a direction instead of upwards.
    public static IEnumerator ApplyExplosionDamage(List<HitData> myhits, Vector3 DirectionForce) => Apply(myhits, DirectionForce);

    /// The push that a blast gives the player.
    public static Vector3 PushFrom(Vector3 position, PlayerControl player) =>
        (player.Transform.Position - position).Normalized + Vector3.Up;

    /// <summary>
    /// With a radius of 5, a victim at 2 takes full damage, one at 3 (share 0.6) takes 0.75 of it,
    /// and one at 4.5 (share 0.9) half.
    /// </summary>
    static float Falloff(float shareOfRadius) => shareOfRadius switch
    {
        >= 0.8f => 0.5f,
        >= 0.5f => 0.75f,
        _ => 1,
    };

    /// <summary>
    /// The tests run in order and the first match decides, so moving one can change what a collider
    /// counts as. Civilians and mechs get the full damage however far off they are; the other kinds
    /// get it after falloff. Null drops the contact.
    /// </summary>
    static HitData? Classify(Hit contact, Vector3 centre, float fullDamage, float falloff)
    {
        var struck = contact.Object;
        float damage = fullDamage * falloff;

        if (struck.GetInParent<civilianController>() is { } civilian)
            return new() { Type = HitData.HitType.CIVILIAN, myciviliancontrol = civilian, DamageToApply = fullDamage };

        // A shielded soldier is passed over here, and the contact goes on to the later tests,
        // where a collider of the shield itself can be recorded as SHIELD.
        if (struck.GetInParent<EnemyController>() is { } soldier && !IsShielded(soldier))
        {
            var chest = soldier.Spine2.Live?.Get<EnemyBodyParameter>();
            return new() { Type = HitData.HitType.ENEMY, myenemycontrol = soldier, myenemybody = chest, DamageToApply = damage };
        }

        if (struck.GetInParent<dronController>() is { } drone)
            return new() { Type = HitData.HitType.DRON, mydroncontrol = drone, DamageToApply = damage };

        if (SpiderHit.At(contact) is { } spider)
        {
            // Returning here keeps a spider behind its field from being taken for one of the kinds
            // below.
            if (spider.IsBehindField) return null;
            return new() { Type = HitData.HitType.SPIDER, spiderhit = spider, DamageToApply = SpiderFactor * damage };
        }

        if (struck.GetInParent<MechController>() is { } mech)
        {
            return new()
            {
                Type = HitData.HitType.MECH,
                mymechcontrol = mech,
                parteToDamage = mech.ChooseNextPartDamage(centre),
                DamageToApply = MechFactor * fullDamage,
            };
        }

        if (struck.GetInParent<MutantController>() is { } mutant)
            return new() { Type = HitData.HitType.MUTANT, mymutantcontrol = mutant, DamageToApply = damage };

        if (struck.Get<DestructibleShield>() is { } shield)
            return new() { Type = HitData.HitType.SHIELD, shield = shield, DamageToApply = damage };

        if (struck.GetInParent<DestructionSimple>() is not { } piece) return null;
        return new()
        {
            Type = HitData.HitType.DESTRUCTIBLE,
            mydestructioncontrol = piece,
            Prioridad = piece.PrioridadEnLaExplosion,
            DamageToApply = damage,
        };
    }

    /// <summary>
    /// A soldier loses this protection when his shield is destroyed, or if it is not one that
    /// absorbs explosions.
    /// </summary>
    static bool IsShielded(EnemyController soldier) =>
        soldier.HasShield && soldier.Shield.Live is { destroyed: false, AbsorbExplosionDamage: true };

    /// Of all the colliders of a soldier or a spider's part the one nearest the blast counts; of other actors, the first.
    static void Merge(List<HitData> records, HitData record)
    {
        var actor = ActorOf(record);
        // Without an actor the index is -1 and the record is added. For a soldier whose colliders
        // give 50 and then 100, the second record takes the place of the first, so he is hurt
        // once, for 100.
        int known = actor == null ? -1 : records.FindIndex(other => ActorOf(other) == actor);
        bool nearestCounts = record.Type == HitData.HitType.ENEMY || record.spiderhit != null;
        if (known < 0) records.Add(record);
        else if (nearestCounts && record.DamageToApply > records[known].DamageToApply) records[known] = record;
    }

    /// None for the kinds that are hurt once for each collider.
    static Component? ActorOf(HitData record) => record.Type switch
    {
        HitData.HitType.ENEMY => record.myenemycontrol,
        HitData.HitType.DRON => record.mydroncontrol,
        HitData.HitType.SPIDER => record.spiderhit!.part?.Victim ?? record.spiderhit.myspidercontrol,
        HitData.HitType.MECH => record.mymechcontrol,
        HitData.HitType.MUTANT => record.mymutantcontrol,
        HitData.HitType.DESTRUCTIBLE => record.mydestructioncontrol,
        _ => null,
    };

    static IEnumerator Apply(List<HitData> records, Vector3? direction)
    {
        int kills = 0;
        foreach (var record in records)
        {
            // Taken before the hit, so that a soldier who was already dead is not counted as a
            // kill of this blast.
            bool wasAlive = record.myenemycontrol.Live is { isDead: false };
            Hurt(record, direction);
            if (wasAlive && record.myenemycontrol!.isDead) kills++;
            // Twenty records thus spread over at least 0.2 seconds.
            yield return Wait.Seconds(TimeBetweenHits);
        }
        KillCount.Note(kills);
        MissionTempData.num_totalmuertosExplosion += kills;
    }

    static void Hurt(HitData record, Vector3? direction)
    {
        // A random nudge of at most 0.25 is added to the given direction, or to an upward push of
        // 2 to 3.
        Vector3 push = Random.InUnitSphere * 0.25f + (direction ?? Vector3.Up * Random.Range(2f, 3f));
        Vector3 point = record.hit.Point;
        float damage = record.DamageToApply;
        switch (record.Type)
        {
            case HitData.HitType.CIVILIAN when record.myciviliancontrol.Live is { } civilian:
                civilian.ApplyDamage(
                    damage, CivilianMultiplier, push, civilian.Hips, point, EnemyBodyParameter.partesCuerpo.cabeza);
                break;
            case HitData.HitType.ENEMY when record.myenemycontrol.Live is { } soldier:
                // Only a blast without a direction is halved for a boss: 100 becomes 50.
                if (soldier.isBoss && direction == null) damage /= 2;
                soldier.ApplyDamage(damage, SoldierMultiplier, push, soldier.Hips, point, record.Zone, false);
                break;
            case HitData.HitType.DESTRUCTIBLE when record.mydestructioncontrol.Live is { } piece:
                // Pieces of a jeep are lifted twice as hard as others. The random push is not used
                // for destructibles.
                float lift = piece.GetInParent<JeepControllerAni>() != null ? 4 : 2;
                piece.ApplyDamage(damage, point, Vector3.Up * lift, Quaternion.Identity);
                break;
            case HitData.HitType.RIGIDBODY:
                record.myrigidbody.Live?.AddForceAt(push, point, ForceMode.Impulse);
                break;
            case HitData.HitType.SHIELD:
                record.shield.Live?.ApplyDamage(damage, point, push);
                break;
            case HitData.HitType.MECH or HitData.HitType.DRON or HitData.HitType.SPIDER or HitData.HitType.MUTANT:
                // These kinds are struck along the camera's view, as if by a shot, and along the
                // random push only when there is no live camera.
                record.ApplyAsBullet(CameraPlayerLinks.instance.Live?.CamaraPlayerLocal.Forward ?? push);
                break;
        }
    }
}
