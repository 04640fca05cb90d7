namespace Halvex.Game;

/// One contact of a bullet or a blast that waits to be applied: whom it hurts, how much, and when.
public class HitData
{
    public enum HitType
    {
        CIVILIAN, ENEMY, MECH, DRON, SPIDER, MUTANT, EXPLOSIVE, DESTRUCTIBLE, RIGIDBODY, SHIELD, CUSTOM_ENEMY, NONE,
    }

    const float LooseBodyImpulse = 5;

    public Hit hit;
    public HitType Type;
    public float DamageToApply;

    /// Seconds after the hit before it.
    public float delayToApply;
    public bool isDamagedApplied;

    /// A blast applies its hits from the smallest up.
    public int Prioridad;

    // Type tells which of these is set.
    public EnemyController? myenemycontrol;
    public EnemyBodyParameter? myenemybody;
    public civilianController? myciviliancontrol;
    public MechController? mymechcontrol;
    public int parteToDamage;
    public dronController? mydroncontrol;
    public SpiderHit? spiderhit;
    public MutantController? mymutantcontrol;
    public DestructionSimple? mydestructioncontrol;
    public RigidBody? myrigidbody;
    public DestructibleShield? shield;
    public CustomEnemy? customenemy;

    public EnemyBodyParameter.partesCuerpo Zone => myenemybody?.zone_body ?? EnemyBodyParameter.partesCuerpo.pecho;

    public bool IsHeadshot => Type == HitType.ENEMY && Zone == EnemyBodyParameter.partesCuerpo.cabeza;

    /// The enemy or the vehicle that was hit; none for scenery, shields and bystanders.
    public Component? Foe => Type switch
    {
        HitType.ENEMY => myenemycontrol,
        HitType.MECH => mymechcontrol,
        HitType.DRON => mydroncontrol,
        HitType.SPIDER => spiderhit!.myspidercontrol,
        HitType.MUTANT => mymutantcontrol,
        HitType.CUSTOM_ENEMY => customenemy,
        HitType.DESTRUCTIBLE => mydestructioncontrol!.JeepLinked,
        _ => null,
    };

    /// How a mark lies on the struck surface.
    public Quaternion ImpactRotation => Quaternion.LookRotation(hit.Normal, Vector3.Down);

    /// Deals a bullet's damage, in place of what the line of fire predicted. A target that is gone by now is skipped.
    public void ApplyAsBullet(Vector3 push)
    {
        isDamagedApplied = true;
        Transform? part = hit.Collider.Live?.Transform;
        switch (Type)
        {
            case HitType.ENEMY when myenemycontrol != null:
                myenemycontrol.CleanAccumulatedDamage();
                myenemycontrol.ApplyDamage(DamageToApply, 1, push, part, hit.Point, Zone, true);
                break;
            case HitType.CIVILIAN when myciviliancontrol != null:
                myciviliancontrol.ApplyDamage(DamageToApply, 1, push, part, hit.Point, EnemyBodyParameter.partesCuerpo.cabeza);
                break;
            case HitType.MECH when mymechcontrol != null:
                mymechcontrol.CleanAccumulatedDamage();
                mymechcontrol.ApplyDamage(DamageToApply, parteToDamage, hit.Point, push);
                break;
            case HitType.DRON when mydroncontrol != null:
                mydroncontrol.CleanAccumulatedDamage();
                mydroncontrol.ApplyDamage(DamageToApply, hit.Point, push);
                break;
            case HitType.SPIDER when spiderhit?.myspidercontrol != null:
                spiderhit.myspidercontrol.CleanAccumulatedDamage();
                spiderhit.myspidercontrol.ApplyDamage(DamageToApply, spiderhit.part, hit.Point, push);
                break;
            case HitType.MUTANT when mymutantcontrol != null:
                mymutantcontrol.CleanAccumulatedDamage();
                mymutantcontrol.ApplyDamage(DamageToApply, 1, push, part, hit.Point);
                break;
            case HitType.DESTRUCTIBLE when mydestructioncontrol != null:
                mydestructioncontrol.CleanAccumulatedDamage();
                mydestructioncontrol.ApplyDamage(DamageToApply, hit.Point, push, ImpactRotation);
                break;
            case HitType.RIGIDBODY when myrigidbody != null:
                myrigidbody.AddForceAt(push * LooseBodyImpulse, hit.Point, ForceMode.Impulse);
                break;
            case HitType.SHIELD when shield != null:
                shield.ApplyDamage(DamageToApply, hit.Point, push);
                break;
            case HitType.CUSTOM_ENEMY when customenemy != null:
                customenemy.CleanAccumulatedDamage();
                customenemy.ApplyDamage(part, DamageToApply, push, hit.Point);
                break;
        }
    }
}
