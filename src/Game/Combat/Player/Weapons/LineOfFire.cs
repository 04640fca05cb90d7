/*
 * Trace sweeps a sphere along the aim, rolls the bullet's damage once, and hands the contacts
 * within piercing distance to Strike. Strike offers a contact to the handlers in a fixed order,
 * and the first that returns true ends the search. The handlers share contact, delay and
 * damageLeft: Trace sets the first two before each Strike, and the handlers lower the third, which
 * ends the walk at zero or less. Hits and predicted kills gather in one result made with the
 * instance, so each bullet needs a new LineOfFire.
 */
namespace Halvex.Game;

/// Walks one bullet through all that it touches, near to far, until its damage or its piercing distance is used up.
/// Targets only note the damage as predicted; the records that come out hurt them later.
sealed class LineOfFire(PlayerWeapon weapon)
{
    public const float Range = 1000;
    const float DelayPerMetre = 0.1f;
    const float SceneryCost = 10;
    const float LooseBodyCost = 5;

    readonly WeaponShootResult result = new() { Stats = MissionTempData.CopyData() };
    float damageLeft;
    Hit contact;
    float delay;

    /// <summary>
    /// It has no Collider, which Projectile.Shoot takes as a shot into the sky.
    /// </summary>
    public static Hit FarEnd(Vector3 start, Vector3 direction) => new() { Point = start + direction * Range };

    public WeaponShootResult Trace(Vector3 start, Vector3 direction)
    {
        var bullet = weapon.ProjectilesParams;
        var contacts = result.AllHits;
        Physics.SphereCastAll(start, bullet.actionRadius, direction, Range, bullet.hitMask, contacts);
        // This comes before the walk because depth is measured from contacts[0]: a grenade still
        // in the player's hand must neither stop the bullet nor be its first contact.
        contacts.RemoveAll(IsHeldGrenade);

        damageLeft = weapon.GetDamage(out result.CriticalShoot);
        float piercing = weapon.CalculatePiercingDistance();
        for (int i = 0; i < contacts.Count && damageLeft > 0; i++)
        {
            contact = contacts[i];
            // With a piercing distance of 2, a first contact at 10 m and others straight behind it
            // at 11.5 and 13 m, the second is struck with a delay of 0.15 and the third is
            // skipped.
            float depth = Vector3.Distance(contact.Point, contacts[0].Point);
            delay = depth * DelayPerMetre;
            if (depth <= piercing) Strike(contact.Object);
        }

        // Added after the loop, so it is never struck, and AllHits has at least this entry even
        // when the bullet meets nothing.
        contacts.Add(FarEnd(start, direction));
        return result;
    }

    static bool IsHeldGrenade(Hit contact) => contact.Object.GetInParent<GrenadeController>() is { IsHeldByPlayer: true };

    void Strike(SceneObject struck)
    {
        // True means "dealt with", not "hurt": a dead civilian or soldier returns true without a
        // record and costs the bullet nothing. What no handler claims counts as scenery.
        bool isKnown = addGrenadeHit(struck) || addCivilianHit(struck) || addEnemyHit(struck) || applyDamageMech(struck)
            || applyDamageDrone(struck) || applyDamageSpider() || addMutantHit(struck) || addCustomEnemyHit(struck)
            || addDestructiblePartHit(struck) || addShieldHit(struck) || addRigidBodyHit(struck);
        if (isKnown) return;

        Record(HitData.HitType.NONE);
        damageLeft -= SceneryCost;
    }

    bool addGrenadeHit(SceneObject struck)
    {
        if (struck.GetInParent<GrenadeController>() is not { } grenade) return false;

        // Unlike the other targets, a grenade is set off during the walk and leaves no record.
        grenade.Explode(delay, explotadaporplayer: true);
        result.isDisparoCertero = true;
        damageLeft = 0;
        return true;
    }

    bool addCivilianHit(SceneObject struck)
    {
        if (struck.GetInParent<civilianController>() is not { } civilian) return false;
        if (civilian.isDead || civilian.PlayerNoDamage) return true;

        Record(HitData.HitType.CIVILIAN).myciviliancontrol = civilian;
        result.isDisparoCertero |= civilian.IsEnemy;
        damageLeft = 0;
        return true;
    }

    bool addEnemyHit(SceneObject struck)
    {
        // A soldier is hurt once per bullet, though it may touch several of his colliders. False
        // passes the contact on to the later handlers, which is also how his shield reaches
        // addShieldHit.
        if (struck.GetInParent<EnemyController>() is not { } soldier || result.Enemies.Contains(soldier)) return false;
        if (soldier.HasShield && soldier.Shield != null && soldier.Shield.IsPartOfTheShield(struck)) return false;

        result.isDisparoCertero = true;
        if (soldier.isDead || !soldier.isActivo) return true;

        result.Enemies.Add(soldier);
        var record = Record(HitData.HitType.ENEMY);
        record.myenemycontrol = soldier;
        record.myenemybody = struck.Get<EnemyBodyParameter>();
        // The body part scales only this record. With 100 left and a multiplier of 2 the record
        // holds 200, while damageLeft is still 100.
        record.DamageToApply *= record.myenemybody?.damage_multiplier ?? 1;
        // Alive before and not after: only the bullet that tips the predicted damage over counts
        // the kill, so later ones do not count it again.
        if (soldier.accDamage.IsAlive && !soldier.AccumulateDamage(record.DamageToApply).IsAlive)
        {
            PredictKill(soldier.isBoss);
            if (record.IsHeadshot) result.Stats.headshots++;
        }
        // What he has taken before, not his health: a fresh guard lets the bullet through whole.
        damageLeft -= soldier.damage;
        return true;
    }

    bool applyDamageMech(SceneObject struck)
    {
        if (struck.GetInParent<mechPart>() is not { } part) return false;

        var mech = part.mymechParent;
        if (mech == null)
        {
            Log.Error("Mech part without a mech?");
            return false;
        }

        var record = RecordOnTarget(HitData.HitType.MECH);
        record.mymechcontrol = mech;
        record.parteToDamage = part.tipoParteMech;
        if (mech.accDamage.IsAlive && !mech.AccumulateDamage(damageLeft, part.tipoParteMech).IsAlive) PredictKill(mech.isBoss);
        damageLeft = 0;
        return true;
    }

    bool applyDamageDrone(SceneObject struck)
    {
        if (struck.GetInParent<dronController>() is not { } drone) return false;

        RecordOnTarget(HitData.HitType.DRON).mydroncontrol = drone;
        if (drone.accDamage.IsAlive && !drone.AccumulateDamage(damageLeft).IsAlive) PredictKill(drone.isBoss);
        damageLeft = 0;
        return true;
    }

    bool applyDamageSpider()
    {
        // Works from the contact, not the struck object, because SpiderHit.At prefers the
        // contact's BodyObject.
        if (SpiderHit.At(contact) is not { myspidercontrol: { } spider } struck) return false;

        RecordOnTarget(HitData.HitType.SPIDER).spiderhit = struck;
        if (spider.accDamage.IsAlive && !spider.AccumulateDamage(damageLeft, struck.part).IsAlive) PredictKill(spider.isBoss);
        damageLeft = 0;
        return true;
    }

    bool addMutantHit(SceneObject struck)
    {
        if (struck.GetInParent<MutantController>() is not { } mutant) return false;

        RecordOnTarget(HitData.HitType.MUTANT).mymutantcontrol = mutant;
        if (mutant.accDamage.IsAlive && !mutant.AccumulateDamage(damageLeft).IsAlive) PredictKill(mutant.isBoss);
        damageLeft -= mutant.damage_global;
        return true;
    }

    bool addCustomEnemyHit(SceneObject struck)
    {
        if (struck.GetInParent<CustomEnemy>() is not { } enemy) return false;
        if (enemy.isDead || !enemy.isActive) return true;

        RecordOnTarget(HitData.HitType.CUSTOM_ENEMY).customenemy = enemy;
        if (enemy.accDamage.IsAlive && !enemy.AccumulateDamage(damageLeft).IsAlive) PredictKill(enemy.isBoss);
        // A bullet with 100 left goes on with 70 behind an enemy who has 30, and stops at one who
        // has 100 or more.
        damageLeft -= enemy.CurrentHealth;
        return true;
    }

    bool addDestructiblePartHit(SceneObject struck)
    {
        if (struck.GetInParent<DestructionSimple>() is not { } piece) return false;

        bool isVehicle = piece.JeepLinked != null;
        var record = isVehicle ? RecordOnTarget(HitData.HitType.DESTRUCTIBLE) : Record(HitData.HitType.DESTRUCTIBLE);
        record.mydestructioncontrol = piece;
        result.isDisparoCertero |= piece.afectaDisparoCertero && piece.TakesDamageNow();

        // Worked out for every piece, so plain ones note the damage too; only a vehicle's counts
        // as a predicted kill, in the jeep counters and not in enemiesDied.
        bool breaks = piece.accDamage.IsAlive && !piece.AccumulateDamage(damageLeft).IsAlive;
        if (breaks && isVehicle)
        {
            result.PredictsKill = true;
            result.Stats.num_jeepDestrozadosTotal++;
            if (piece.JeepLinked!.isInMovimiento) result.Stats.num_jeepDestrozadosEnMovimiento++;
        }

        damageLeft -= piece.HealthLeft;
        return true;
    }

    bool addShieldHit(SceneObject struck)
    {
        if (struck.Get<DestructibleShield>() is not { } shield) return false;

        // Thickness comes off before the record is made. With 100 left, a thickness of 30 and 50
        // in the shield's own damageLeft, the record holds 70 and 20 flies on.
        damageLeft = MathF.Max(damageLeft - shield.Thickness, 0);
        RecordOnTarget(HitData.HitType.SHIELD).shield = shield;
        damageLeft -= MathF.Max(shield.damageLeft, 0);
        return true;
    }

    bool addRigidBodyHit(SceneObject struck)
    {
        if (struck.GetInParent<RigidBody>() is not { } body) return false;

        Record(HitData.HitType.RIGIDBODY).myrigidbody = body;
        damageLeft -= LooseBodyCost;
        return true;
    }

    /// <summary>
    /// Copies damageLeft as it stands, so a handler must call this before it takes its own cost
    /// off. The record is already in the list when the handler fills in its target.
    /// </summary>
    HitData Record(HitData.HitType type)
    {
        var record = new HitData { Type = type, hit = contact, DamageToApply = damageLeft, delayToApply = delay };
        result.Hits.Add(record);
        return record;
    }

    /// <summary>
    /// For targets that count as a good shot whenever they are recorded; soldiers, civilians, plain
    /// pieces and loose bodies use Record and leave HitsCount alone.
    /// </summary>
    HitData RecordOnTarget(HitData.HitType type)
    {
        result.HitsCount++;
        result.isDisparoCertero = true;
        return Record(type);
    }

    void PredictKill(bool isBoss)
    {
        result.PredictsKill = true;
        result.Stats.enemiesDied++;
        if (isBoss) result.Stats.bossesDied++;
    }
}
