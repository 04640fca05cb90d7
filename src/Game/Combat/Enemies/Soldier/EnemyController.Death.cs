using Zone = Halvex.Game.EnemyBodyParameter.partesCuerpo;

namespace Halvex.Game;

// Falling, paying, and being cleared away.
public partial class EnemyController
{
    /// The impulse that a hit's unit of force gives to the body.
    public const float HitImpulse = 35;
    const float BodyTime = 10;
    const float ZombieBodyTime = 2;
    const float SinkTime = 1;
    const float SinkSpeed = 0.5f;
    const float WhirlTime = 6;

    public bool isRigidbodyActivated;

    /// For a figure that is to go down whirling, such as one whose jet pack runs wild, and the body that whirls.
    public bool activeRotaForce;
    public RigidBody? tempRotaBody;

    float timeRotaforce;

    void Die(bool isHeadshot)
    {
        isDead = true;
        damage = damage_objetive;
        CleanAccumulatedDamage();
        EndShootingCycle();
        CancelInvoke();
        hide_muzzleFlash();
        bullets.Clear();
        HideFromDroneVision();
        civilian.Live?.ResetPostFight();
        FreeTurret();
        SoltarGrenade();

        Celebrate(isHeadshot);
        if (!isAware) Mission?.AvisarOtherEnemiesPlayerDetected(tr.Position);
        AddbulletsbyDead();
        EndContourHint();
        RemoveTargetMark();
        signs.desactivarCanvasGroupNow();
        Mission?.AvisoEnemyDead(this, isBoss, isHeadshot);
        LeaveCover();
        Collapse();
    }

    void Celebrate(bool isHeadshot)
    {
        sounds.Die(isHeadshot);
        if (isHeadshot) MissionTempData.AddHeadshot();
        if (Mission is not { } mission) return;

        if (isHeadshot) mission.UpdateKillStreak(true, false, false);
        mission.CelebrateKill();
    }

    void AddbulletsbyDead()
    {
        int reward = IsTournament ? rewardsbase : Korvane.bulletsByEnemy;
        if (IsTournament)
        {
            MetalBase.Metal += reward;
            TournamentMissionTempData.Metal += reward;
        }
        else
        {
            Prefs.SetInt("scoreplayer", Prefs.GetInt("scoreplayer") + 1);
            Korvane.AddBulletsGamblit(reward);
        }

        var spill = Resources.Spawn("KorvanePrefabs/GamblitBullets", Head.Position, Quaternion.Identity);
        spill?.Get<GamblitBulletsFX>()?.UpdateBulletsAndPlay(reward);
        Mission?.Hud.Live?.UpdateBulletFX(Head.Object, reward);
    }

    void Collapse()
    {
        if (ObjetoPadre != null && myjeep != null && myjeep.JeepDesparentarEnemyOnDie) tr.Parent = null;
        else if (ObjetoPadre != null && parentnullondie) StartRoutine(DesparentarConVelocity());

        anim.Enabled = false;
        isRigidbodyActivated = true;
        ragdoll.Fall(velocity);
        shadows.DestroyShadows();
        WeaponFall();
        if (HasShield) Shield.Live?.UnattachShield();
        MoveChildrenToLayer(Layers.Wreckage);

        if (corpseSensor != null) corpseSensor.Enabled = false;
        if (LeaveCorpse) corpse.Live?.EnableCorpse();
        StartRoutine(setDead(isZombie ? ZombieBodyTime : BodyTime));
        if (ObjetoPadre == null) StartRoutine(LieDown());
        Enabled = activeRotaForce && tempRotaBody != null;
    }

    /// The corpse's markers keep their layer, or no comrade would ever find him.
    void MoveChildrenToLayer(int layer)
    {
        foreach (var collider in colliders) collider.Object.Layer = layer;
        foreach (var child in tr.Children)
        {
            if (!KeepLayerChildren.Contains(child)) child.Object.Layer = layer;
        }
    }

    static void Push(Vector3 fuerza, Transform? target, Vector3 punto) =>
        target.Live?.Get<RigidBody>()?.AddForceAt(fuerza * HitImpulse, punto, ForceMode.Impulse);

    /// Lifts the body and twists it round the side on which it was hit.
    void Spin(Vector3 punto, Zone zone)
    {
        if (ragdoll.Hips is not { } hips) return;
        hips.AddImpulse(Vector3.Up * 20);
        float roll = zone switch { Zone.cabeza => 60, Zone.piernas => -50, Zone.brazos => 20, _ => 50 };
        float side = Math.Clamp(tr.InverseTransformPoint(punto).X * 3.333f, -1, 1);
        float twist = zone is Zone.cabeza or Zone.piernas ? 0 : 40 * side;
        hips.AddRelativeTorque(new Vector3(0, twist, roll), ForceMode.Impulse);
    }

    /// Every second rider goes over the side.
    void TipOverboard(Vector3 punto)
    {
        if (Random.Range(0, 2) == 0) ragdoll.Hips?.AddForceAt(tr.Right * -10, punto, ForceMode.Impulse);
    }

    void AddRotationForce()
    {
        timeRotaforce += Time.Delta;
        float strength = 1 - timeRotaforce / WhirlTime;
        if (strength <= 0 || tempRotaBody == null)
        {
            activeRotaForce = Enabled = false;
            return;
        }
        tempRotaBody.Mass = 100;
        tempRotaBody.AddRelativeTorque(Vector3.Up * PerFrame.Step(500 * strength), ForceMode.Impulse);
        tempRotaBody.AngularVelocity = Vector3.ClampLength(tempRotaBody.AngularVelocity, 50);
    }

    /// A rider who falls off keeps the speed of his vehicle.
    IEnumerator DesparentarConVelocity()
    {
        const float Delay = 0.1f;
        var before = tr.Position;
        yield return Wait.Seconds(Delay);

        // Moving ground has given him its speed already.
        bool wasCarried = MovingGround.Of(tr) != null;
        tr.Parent = null;
        if (wasCarried) yield break;
        foreach (var body in GetAllInChildren<RigidBody>()) body.Velocity += (tr.Position - before) / Delay;
    }

    void WeaponFall()
    {
        if (weapon_object == null) return;
        HideWeaponOnDie.Drop(weapon_object, ObjetoPadre);
        weapon_object.Add<HideWeaponOnDie>();
        weapon_object = null;
    }

    IEnumerator LieDown()
    {
        const float FallTime = 1, Interval = 0.5f;
        const int Tries = 4;
        yield return Wait.Seconds(FallTime);
        for (int i = 0; i < Tries; i++)
        {
            ragdoll.LayDown();
            yield return Wait.Seconds(Interval);
        }
    }

    /// The body spends its last second sinking into the ground, so that it is not seen to wink out.
    IEnumerator setDead(float time)
    {
        yield return Wait.Seconds(time - SinkTime);
        // The film of the last shot still shows him, and would follow him into the ground.
        if (IsMissionEnding) yield break;
        if (MovingGround.Under(Hips) is { } ground) tr.Parent = ground.Transform;
        ragdoll.Stiffen();
        for (float left = SinkTime; left > 0; left -= Time.Delta)
        {
            tr.Translate(Vector3.Down * (SinkSpeed * Time.Delta));
            yield return null;
        }
        DisableBody();
    }

    void DisableBody()
    {
        Object.IsOn = false;
        Shield.Live?.Show(false);
    }
}
