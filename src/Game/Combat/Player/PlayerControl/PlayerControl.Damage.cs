namespace Halvex.Game;

// Being hit: the cover takes it first, then he does; one last chance, then death.
public partial class PlayerControl
{
    public enum origenDamage { enemigo, torreta, granada, dron, mech, spider, mina, destruible, explosion, zombie, NoAmmo }

    const float GraceAtStart = 2;

    /// The share of a hit on a standing player that his cover takes too.
    const float CoverShareWhenExposed = 0.15f;
    const float WornCover = 0.95f;
    const float DebrisReach = 6;

    /// Without bullets any hit costs this share of full life, so that the mission ends soon.
    const float UnarmedHit = 0.25f;

    // The shares of a hit that reach him in a front assault, down behind cover, and standing beside a team-mate.
    const float AssaultShare = 0.2f;
    const float CrouchedShare = 0.5f;
    const float SupportedShare = 0.25f;

    // The shares that the timed boost leaves of a hit and of direct harm.
    const float BoostedShare = 0.15f;
    const float BoostedDirectShare = 0.25f;
    const float TeamMateFlash = 0.75f;

    const float LastChanceLife = 0.1f;
    const float LastChanceTime = 2.5f;
    const float LastChanceReturnsAbove = 300;

    /// Real seconds of slow motion as he falls.
    const float FallTime = 1;
    const float LowLifeRecovery = 3;
    const float GodModeRecovery = 20;
    const float GodModeFloor = 0.1f;

    // Losing this share of full life within this time earns a warning.
    const float BurstShare = 0.15f;
    const float BurstWindow = 1.5f;

    public float initial_life = 500;
    public float actual_life = 500;

    /// Below this share of full life the picture greys and he recovers slowly.
    public float valorminLife = 0.1f;
    public bool isDead;
    public bool isHitting;
    public bool isDamageOnAimTop = true;

    /// False where he has no way to duck.
    public bool show_message_duckandcover;
    public origenDamage lastOrigenDamage;

    /// Whom the camera turns to when he falls.
    public SceneObject? last_enemy_alive;

    readonly List<DestructionSimple> candidates = [];
    bool isLastChanceUsed;
    float lastChanceLeft;
    float temp_damageapoyo;
    float temp_damage_value;
    float temp_damage_time = float.NegativeInfinity;

    static bool IsUnarmed => MissionTempData.Reserve < 1;

    bool IsAwaitingSupplies => IsUnarmed && Hud?.pausenomorebullets.Live is { IsAboutToAsk: true };

    PlayerIAApoyo? TeamMate => myscenecontroller.Live?.myPlayerApoyo.Live;

    /// The fight is over, or held by a film or a panel.
    bool IsFightHeld =>
        lanzarbalafinal || IsInCutaway || IsAwaitingSupplies
        || myscenecontroller.Live is { isfinalmision: true } or { isPaused: true };

    bool IsOutOfReach =>
        isDead || isPlayingIntro || isQuickAction || mygrenadecontroller != null || IsFightHeld
        || (isMovingBetweenSpawns && !canShootOnTransition && !isDashExpected)
        || myscenecontroller.Live is { isPerkTimeActive: true } || MissionTempData.tiempojuego <= GraceAtStart;

    /// A shot or a blast, which cover can stop.
    public void ApplyDamage(
        float damage, Vector3 direccionDamage, Vector3 puntoImpactoFinal, Vector3 direccionHitNormal, SceneObject? objcreater,
        origenDamage _origenDamage, SceneObject? obj_origen)
    {
        if (!isActivo || IsOutOfReach) return;

        var (left, full) = CoverHealth();
        float lost = full > 0 ? 1 - (left - damage) / full : 1;
        bool isUp = IsInAimPose && isDamageOnAimTop && !is_changing_toAim;
        bool isExposed = isUp || lost >= 1;
        if (IsUnarmed) Announce("OUT OF AMMO", 2, Korvane.enumcolores.blanco, Korvane.enumcolores.rojo, hasPriority: true);
        if (isUp && left > 0 && actual_life <= 0.2f * initial_life) WarnToDuck();
        if (lost > WornCover) OfferNeighbours();

        damage = WearCover(damage, isExposed, new Impact(puntoImpactoFinal, direccionDamage, direccionHitNormal));
        // Each piece that was worn has shown it, but there may be none left.
        ShowCoverWear();
        if (isExposed) Flinch(TeamMate?.anim ?? anim, TeamMate != null || Random.Value < 0.5f ? "Hit" : "Hit2");
        if (!isExposed && !IsUnarmed)
        {
            if (shakeEffectValue == 0) shakeEffectValue = 1;
            DamageLines.instance.Live?.UpdateCoverDamage(objcreater);
            return;
        }

        float loss = LifeLostTo(damage);
        WatchForBurst(loss);
        if (TeamMate == null) DamageLines.instance.Live?.UpdateDamage(objcreater);
        else temp_damageapoyo = MathF.Min(temp_damageapoyo + TeamMateFlash, 1);
        if (actual_life - loss > LastChanceReturnsAbove) isLastChanceUsed = false;
        if (actual_life <= loss && !isLastChanceUsed && !Korvane.MODE_DIOS)
        {
            bool canGetDown = show_message_duckandcover && IsInAimPose;
            string warning = canGetDown ? "VERY_LOW_HEALTH" : "VERY_LOW_HEALTH_SHORT";
            Announce(warning, 2, Korvane.enumcolores.blanco, Korvane.enumcolores.rojo, hasPriority: true);
        }
        LoseLife(loss, _origenDamage);
    }

    /// Harm that no cover and no grace stops: lasers, claws, falling scenery, a blast close by.
    public void ApplyDirectDamage(float damage, Vector3 direccionDamage, Vector3 puntoImpactoFinal, origenDamage _origenDamage)
    {
        if (isDead || IsFightHeld) return;

        Flinch(anim, "Hit2");
        if (IsUnarmed) damage = MathF.Max(damage, UnarmedHit * initial_life);
        else if (TimedBoost.IsRunning) damage *= BoostedDirectShare;
        LoseLife(damage, _origenDamage);
    }

    /// Death without a last chance.
    public void Kill(origenDamage origin, Vector3 direction, Vector3 point)
    {
        if (isDead) return;

        MissionTempData.PlayerHealth = actual_life = 0;
        lastOrigenDamage = origin;
        Vector3 push = direction == Vector3.Zero ? Transform.Forward * -2 : direction;
        ActivarMuerte(push, Hips, point == Vector3.Zero ? Hips.Position : point);
    }

    public void Modify_Life(int aumentolife) => actual_life += aumentolife;

    public void forceNoDamageOnAimTop() => isDamageOnAimTop = false;

    public void endHitting() => isHitting = false;

    void FillLife() => initial_life = actual_life = TeamFactor.TeamFactorInitialHealth * MissionTempData.vidaRestante;

    float LifeLostTo(float damage)
    {
        if (IsUnarmed) return MathF.Max(damage, UnarmedHit * initial_life);
        if (TimedBoost.IsRunning) damage *= BoostedShare;
        if (isFrontAssault) return damage * AssaultShare;
        if (istercerapersona) return damage * CrouchedShare;
        return TeamMate != null ? damage * SupportedShare : damage;
    }

    void LoseLife(float loss, origenDamage origin)
    {
        if (HasRifle) ControlsUI?.OnDamageFeedback();
        bool isSteadied = hasfrancotirador || myscenecontroller.Live?.helicopterController != null;
        if (shakeEffectValue == 0 && !isSteadied) shakeEffectValue = 1.2f;
        damagingEffectValue = Math.Clamp(0.25f + 8 * loss / initial_life, damagingEffectValue, 1);
        lastOrigenDamage = origin;
        Sound.Play(Resources.Load<Clip>("Sounds/impact/body"), 0.8f);

        actual_life -= loss;
        if (Korvane.MODE_DIOS) actual_life = MathF.Max(actual_life, GodModeFloor * initial_life);
        if (actual_life <= 0 && !isLastChanceUsed)
        {
            isLastChanceUsed = true;
            lastChanceLeft = LastChanceTime;
        }
        if (actual_life <= 0 && lastChanceLeft > 0) actual_life = LastChanceLife;

        MissionTempData.PlayerHealth = actual_life;
        myscenecontroller.Live?.CheckObjetives();
        if (actual_life <= 0) Kill(origin, Vector3.Zero, Hips.Position);
    }

    void Flinch(Animator figure, string trigger)
    {
        if (isHitting) return;
        isHitting = true;
        figure.SetTrigger(trigger);
        After(1, endHitting);
    }

    void WatchForBurst(float loss)
    {
        bool isNewWindow = UnpausedTime - temp_damage_time >= BurstWindow;
        temp_damage_value += loss;
        if (!isNewWindow && temp_damage_value < BurstShare * initial_life) return;

        if (!isNewWindow) WarnToDuck();
        temp_damage_time = UnpausedTime;
        temp_damage_value = 0;
    }

    void WarnToDuck()
    {
        if (HasRifle && show_message_duckandcover && !IsUnarmed) TellToDuck();
    }

    /// Whoever is invulnerable has no need to.
    public void TellToDuck(float seconds = 1)
    {
        if (Korvane.MODE_DIOS) return;
        Announce("DUCK AND COVER!", seconds, Korvane.enumcolores.negro, Korvane.enumcolores.naranja, hasPriority: false);
    }

    void OfferNeighbours()
    {
        if (myspawnplayer.nextSpawnPlayerLeft is { IsRuined: false }) CanMovingToLeftSpawn = true;
        if (myspawnplayer.nextSpawnPlayerRight is { IsRuined: false }) CanMovingToRightSpawn = true;
    }

    void UpdateLife()
    {
        lastChanceLeft -= Time.UnscaledDelta;
        temp_damageapoyo = Ease(temp_damageapoyo, 0, 1);
        Hud?.damageApoyoCanvasGroup?.Alpha = temp_damageapoyo;
        if (istercerapersona) Heal(actual_life * PerkFactor.PerkFactorRegenerateHealth * Time.Delta);
        if (Korvane.MODE_DIOS) Heal(GodModeRecovery * Time.Delta);

        float weakness = 1 - actual_life / initial_life / valorminLife;
        if (weakness > 0) Heal(LowLifeRecovery * Time.Delta);
        Filter?.Grey_amount = Maths.Clamp01(weakness);
    }

    void Heal(float life) => actual_life = MathF.Min(actual_life + life, initial_life);

    public void ActivarMuerte(Vector3 fuerza, Transform? objetoToApplyForce, Vector3 punto)
    {
        if (isDead) return;

        myscenecontroller.Live?.NoteFall();
        isDead = true;
        automatic_shooting = false;
        end_disparar();
        CancelInvoke(nameof(end_levantarse));
        cameraMove?.End();
        cameraMove = null;
        last_enemy_alive = last_enemy_alive.Live ?? FindKiller();
        DesactivarScope();
        hide_muzzleFlash();
        hide_CanvasUIPlayer();
        myscenecontroller.Live?.hideMensajeCentral();
        Hud?.HideMovementHud();
        AimUI?.OcultarMirilla();
        TIMESCALING.instance.Live?.ChangeTimeOn(0.3f, 0.1f, FallTime);
        if (DroneCamera != null) dronplayercontrol!.DesactivarCamaraDrone();
        Filter?.Grey_amount = 1;
        Filter?.bubblemultiplier = 0;

        anim.SetTrigger("isDying");
        anim.SetBool("IsDead", true);
        aimIK.Enabled = anim.Enabled = false;
        handIKSolver?.Enabled = false;
        WeaponFall();
        ActivateBoxColliders(true);
        Ragdoll.Build(Transform);
        objetoToApplyForce.Live?.Get<RigidBody>()?.AddForceAt(5 * fuerza, punto, ForceMode.Impulse);
        TeamMate?.ActivarMuerte(fuerza, objetoToApplyForce, punto);
        After(1, reiniciar);
    }

    public void reiniciar() => myscenecontroller.Live?.MuertoEnMission();

    /// A living player has no colliders: enemies hit him by chance, not by ray.
    public void ActivateBoxColliders(bool isActivo)
    {
        foreach (var shape in GetAllInChildren<Collider>())
        {
            shape.Enabled = isActivo;
            if (!isActivo) continue;
            shape.IsTrigger = false;
            shape.Object.Layer = Layers.DeadPlayer;
        }
    }

    /// A boss if there is one, else the nearest enemy of this wave that is still up.
    SceneObject? FindKiller() => myscenecontroller.Live?.enemies_OleadaActual
        .Where(enemy => enemy.Live is { IsAlive: true })
        .OrderByDescending(enemy => enemy.IsBoss())
        .ThenBy(enemy => Vector3.Distance(enemy.Transform.Position, Transform.Position))
        .FirstOrDefault()?.Transform.Object;
}
