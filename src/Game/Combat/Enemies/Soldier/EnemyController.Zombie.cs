namespace Halvex.Game;

// A dazed guard. He notices nothing, walks his route to its end, and there seizes whoever is nearest.
public partial class EnemyController
{
    enum Seizure { TugOfWar = 0, Swatting = 1, Clinging = 3, Wrestling = 4 }

    const float GrabDistance = 1;
    const float BiteDistance = 0.75f;
    const float GrabDelay = 0.5f;
    const float FallTime = 2;
    const float StepsApart = 0.1f;
    const float SeizingReach = 2;
    const float SwattingReach = 2.5f;
    const float NoticingReach = 5;
    const float ClingingShare = 0.05f;
    const float WrestlingShare = 0.01f;

    /// Up to this health his panel stays away until he is hurt.
    const float UnremarkableHealth = 60;

    public bool isZombie;

    /// He has arrived and is at his deed.
    public bool isZombieAction;

    /// How full the player's bar must be at the end of a tug of war.
    public float isZombieActionDecisionFloat = 0.65f;
    public float isZombieWeaponTimeTarget;
    public float isZombieWeaponTimeActual;
    public bool isZombieWeaponFall = true;

    /// He has come round from his first pose, and walks.
    public bool isidletoactionstep2;

    /// The pose in which he waits, 0 for none, and for how many seconds.
    public int z_id_idle;
    public float z_id_idle_time;

    public float z_id_locomotion;
    public float z_id_attack;
    public bool z_hasweapon = true;

    /// The bystander whom he has seized.
    public civilianController? civilian;

    public bool isquickactioning;

    /// What follows him through the dark on a good graphics card.
    public SceneObject? zombieTrailRender;

    float idleLeft;

    bool IsRooted => isZombie && !isidletoactionstep2;

    bool IsHidingSigns => isZombie
        && (isquickactioning || (damage == 0 && z_id_attack != 0 && damage_objetive <= UnremarkableHealth));

    /// Before his turn he is seen in the same pose.
    void ShowZombiePose()
    {
        anim.SetInt("z_id_idle", z_id_idle);
        anim.SetFloat("z_id_locomotion", z_id_locomotion);
        anim.SetBool("zombie", isZombie);
    }

    void PrepareZombie()
    {
        if (!isZombie) return;

        ShowZombiePose();
        isidletoactionstep2 = z_id_idle == 0;
        isZombieAction = isquickactioning = false;
        idleLeft = z_id_idle_time;
        isZombieWeaponTimeActual = 0;
        isZombieWeaponTimeTarget = Random.Range(2f, 5f);
        if (z_id_attack != 0) signs.HideDanger();
        zombieTrailRender?.IsOn = GameOptions.Graphics == GameOptions.HighGraphics;
        Mutter();
    }

    /// Waits for his time, then comes round; later his weapon slips out of his hand.
    void BeZombie()
    {
        if (idleLeft > 0)
        {
            idleLeft -= Time.Delta;
            return;
        }
        if (!isidletoactionstep2) anim.SetBool("z_idle_to_action", true);
        else if (IsWalking && IsPlayerWithin(NoticingReach)) FollowPlayer();
        if (!isZombieWeaponFall) return;

        isZombieWeaponTimeActual += Time.Delta;
        if (isZombieWeaponTimeActual < isZombieWeaponTimeTarget) return;
        isZombieWeaponFall = false;
        WeaponFall();
    }

    void Mutter()
    {
        if (isDead) return;
        if (isActivo && !quickAction_pause && IsMissionPlaying) sounds.Wonder();
        Invoke(nameof(Mutter), Random.Fx.Range(4f, 9f));
    }

    /// The end of the motion in which he comes round.
    public void ZombieToActionStep2()
    {
        anim.SetBool("z_idle_to_action_step2", true);
        isidletoactionstep2 = true;
    }

    bool IsPlayerWithin(float reach) => Player is { } player && IsWithin(reach, player.Transform.Position, tr.Position);

    static bool IsWithin(float reach, Vector3 one, Vector3 other) => (one - other).Flat.LengthSquared() < reach * reach;

    /// The player has settled behind a cover to which his way does not lead: walks round to the front of that one.
    bool FollowPlayer()
    {
        if (speed_onalarm <= 0) return false;
        if ((Seizure)MathF.Ceiling(z_id_attack) is not (Seizure.TugOfWar or Seizure.Swatting)) return false;
        if (Player is not { CanBeSeized: true } player) return false;
        Transform place = player.myspawnplayer.Transform;
        if (IsWithin(SwattingReach, place.Position, EndOfWalk)) return false;

        isZombieAction = false;
        anim.SetBool("z_isAttack", false);
        FindWay(place.Position + 1.3f * place.Forward);
        StartWalk(Bezier.GetBezierCurve(tr.Position, pathToCoverFinal, pathToCoverFinal[^1], false), speed_onalarm, PathTimeFactor);
        return true;
    }

    void BeginZombieAction()
    {
        if (FollowPlayer()) return;

        isZombieAction = true;
        anim.SetFloat("z_id_attack", z_id_attack);
        switch ((Seizure)MathF.Ceiling(z_id_attack))
        {
            case Seizure.TugOfWar: StartRoutine(ActionZombieToPlayer()); break;
            case Seizure.Swatting: StartRoutine(ActionZombieDamageToPlayer()); break;
            case Seizure.Clinging: StartRoutine(ActionZombieToCivilian(haslucha: false)); break;
            case Seizure.Wrestling: StartRoutine(ActionZombieToCivilian(haslucha: true)); break;
            default: anim.SetBool("z_isAttack", true); break;
        }
    }

    /// Takes hold of the player's weapon, and will not let go.
    public IEnumerator ActionZombieToPlayer()
    {
        while (IsAlive)
        {
            // He waits his turn while the player is on the run, or another has him.
            bool mayReachOut =
                !quickAction_pause && !IsMissionEnding && Mission is { isPaused: false } && Player is { CanBeSeized: true };
            if (!mayReachOut)
            {
                yield return Wait.Seconds(StepsApart);
                continue;
            }
            if (FollowPlayer()) yield break;

            Log.Info("Action Zombie On Player!");
            isquickactioning = true;
            isZombieAction = false;
            anim.SetTrigger("z_quickAction_IN");
            anim.SetFloat("z_quickAction_fight", 0.5f);
            sounds.Strain();
            for (float time = 0; time < GrabDelay && IsAlive; time += Time.Delta)
            {
                StandBeforePlayer(GrabDistance, nearer: 12 * Time.Delta);
                yield return null;
            }

            // At the last moment he may have been shot, or the player may have slipped away.
            if (!IsAlive) yield break;
            if (Player is { CanBeSeized: true } player)
            {
                player.show_quickAction(this);
                yield break;
            }
            isquickactioning = false;
        }
    }

    /// From the side on which he has arrived: it is the player who turns to him.
    void StandBeforePlayer(float distance, float nearer = 1)
    {
        if (Player is not { } player) return;
        var ahead = (tr.Position - player.Transform.Position).Flat.Normalized;
        if (ahead == Vector3.Zero) ahead = player.Transform.Forward.Flat.Normalized;
        tr.Position = Vector3.Mix(tr.Position, player.Transform.Position + ahead * distance, nearer);
        tr.Rotation = Quaternion.Mix(tr.Rotation, Quaternion.LookRotation(-ahead), nearer);
    }

    /// The player has won the tug of war.
    public IEnumerator ActionZombieKilled()
    {
        anim.SetInt("z_quickAction_result", 1);
        anim.SetTrigger("z_dead");
        yield return Wait.Seconds(FallTime);

        // A figure without the motion must not hold up the wave.
        ActionZombieKilled_step2();
    }

    /// The moment at which he topples over.
    public void ActionZombieKilled_step2()
    {
        if (!IsAlive) return;
        const EnemyBodyParameter.partesCuerpo zone = EnemyBodyParameter.partesCuerpo.estomago;
        ApplyDamage(damage_objetive, 1, -tr.Forward, Head, Head.Position, zone, false);
    }

    /// The player has lost it: one bump with the head, and he is asleep on his feet.
    public IEnumerator ActionZombieMordisco(float loss)
    {
        Log.Info("ActionZombieMordisco! ");
        StandBeforePlayer(BiteDistance);
        anim.SetInt("z_quickAction_result", 2);
        yield return Wait.Seconds(FallTime);
        anim.SetTrigger("z_dead");
        ActionZombieKilled_step2();
    }

    /// Swats at the player in fits until he falls.
    public IEnumerator ActionZombieDamageToPlayer()
    {
        while (IsAlive && !FollowPlayer())
        {
            anim.SetBool("z_isAttack", true);
            yield return Wait.Seconds(StepsApart + Random.Range(1.25f, 3));
            if (!IsAlive) yield break;
            anim.SetBool("z_isAttack", false);
            yield return Wait.Seconds(StepsApart);
        }
    }

    /// A swat lands. No cover helps against it.
    public void ActionZombieDamageToPlayerStep2()
    {
        if (!IsAlive || (Seizure)z_id_attack == Seizure.Wrestling || !IsPlayerWithin(SwattingReach)) return;
        Player?.ApplyDirectDamage(potencia_damageToPlayer, tr.Forward, Head.Position, PlayerControl.origenDamage.zombie);
    }

    /// Clings to a bystander, or wrestles with him, until one of the two goes down.
    public IEnumerator ActionZombieToCivilian(bool haslucha)
    {
        civilian = Mission?.map_civilians.FindLast(candidate =>
            candidate.Live is { isDead: false, Object.IsOn: true }
            && Vector3.Distance(candidate.Transform.Position, tr.Position) < SeizingReach);
        if (civilian == null) yield break;

        Mission!.Hud.Live?.AlarmSign_Controller.Live?.newAlarm(this);
        anim.SetBool("z_isAttack", true);
        if (haslucha) civilian.BeWrestled();
        float share = haslucha ? WrestlingShare : ClingingShare;
        while (IsAlive && civilian.Live is { isDead: false } victim)
        {
            if (!quickAction_pause && !IsMissionEnding && Mission is { isPaused: false }) Harass(victim, share);
            yield return Wait.Seconds(StepsApart);
        }
        anim.SetBool("z_isAttack", false);
    }

    void Harass(civilianController victim, float share)
    {
        const EnemyBodyParameter.partesCuerpo zone = EnemyBodyParameter.partesCuerpo.cabeza;
        victim.ApplyDamage(victim.damage_objetive * share, 1, victim.Head.Up * 0.5f, victim.Head, victim.Head.Position, zone);
        Mission!.UpdateMensajeFrontAssault(
            LoadLanguage.gettext("HUMAN ATTACKED!"), 1, Korvane._color(Korvane.enumcolores.negro));
        if (hasTargetMark) return;
        hasTargetMark = true;
        ShowTargetMarkOnActivate();
    }
}
