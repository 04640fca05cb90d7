/*
 * Decides when a soldier notices the player and how that grows into an alarm. CheckPlayerCoroutine
 * polls his sight, while impacts, blasts and comrades' warnings come in through public methods. A
 * first sign leads to ActiveAware and a suspicion countdown that runs out in DesactiveAware; a
 * second or a close one leads to TakeCoverAndShoot. ActionDarAlarma is a separate countdown that
 * ends by reporting the player to Mission. isAware, isWaitToDoAlarm and isactiondaralarma hold the
 * stage he has reached.
 */
namespace Halvex.Game;

// Seeing, hearing, suspicion and the alarm.
public partial class EnemyController
{
    const float FrontAngle = 80;
    const float FirstLookTime = 2.5f;
    const float SuspicionTime = 5;
    const float AlarmStep = 0.1f;
    const float TimeBetweenShotReactions = 0.5f;
    const float WarningHeight = 1.25f;
    const float WarningShareFromBehind = 0.3f;
    const float BlastHearingDistance = 25;
    const float TargetMarkDwell = 1;
    const float TargetMarkMemory = 5;

    public float radioFrontAlerta = 10;
    public float radioBackAlerta = 3;

    /// Nearer than this he does not stop to wonder.
    public float radioPeligro;
    /// <summary>
    /// Full reach of a comrade's warning; from behind, HearsWarning cuts it to
    /// WarningShareFromBehind.
    /// </summary>
    public float radioAlertaOtherEnemies = 20;
    public float tiempoToAlarm;
    public float idleID = 1;

    /// <summary>
    /// Runs from 1 down to 0 while he is suspicious; at 0 he calms down.
    /// </summary>
    public float suspiciousValue;
    public bool lookRandomlyOnAware;
    public bool isactiondaralarma;

    /// The share of the alarm countdown that is left.
    public float alarm_t_filled;

    Vector3? firstLookpoint;
    float timeToNextCheckWhenPlayerShoot;
    /// <summary>
    /// The speed he had before he stopped to listen, kept for DesactiveAware to give back.
    /// </summary>
    float TargetSpeedOnAware;
    float countertimetargetting;
    float lastTargetted;

    /// Seconds that he needs to raise the alarm; a skill of the player's lengthens them.
    float AlarmTime => tiempoToAlarm * TeamFactor.TeamFactorAlertTime;

    /// Neither fighting already nor on his way to the fight.
    bool IsFreeToReact =>
        IsAlive && !isZombie && !isCover && !isAimingPlayer
        && !isMovingToCover && !waitToMovingToCover && !AwarePostInitialWalking;

    IEnumerator CheckPlayerCoroutine()
    {
        do yield return Wait.Seconds(0.1f);
        while (!IsMissionPlaying);

        while (IsAlive)
        {
            // A pause skips the checks but keeps the loop alive, so they resume by themselves.
            if (!MissionPause.IsOn)
            {
                CheckPlayer();
                CheckGrenades();
            }
            // An aware soldier looks more often, and so reacts sooner to a second sign.
            yield return Wait.Seconds(isAware ? 0.1f : 0.25f);
        }
    }

    public void CheckPlayer()
    {
        if (!IsFreeToReact) return;
        // Once the player is known, he joins the fight without a test of range or sight.
        if (IsPlayerDetected)
        {
            TakeCoverAndShoot();
            return;
        }
        if (objetivoPlayer == null) return;

        var target = objetivoPlayer.Position;
        if (IsInRange(target) && HasLineOfSight(target)) Notice(target);
    }

    /// One of the player's bullets landed at that point.
    public void CheckWhenPlayerShoot(Vector3 puntoImpacto)
    {
        if (!IsFreeToReact || Time.Now < timeToNextCheckWhenPlayerShoot) return;
        if (!IsInRange(puntoImpacto) && !HasWhizzedPast(puntoImpacto)) return;
        // Set after the range test, so an impact too far off does not use up his next reaction.
        timeToNextCheckWhenPlayerShoot = Time.Now + TimeBetweenShotReactions;
        Notice(puntoImpacto);
    }

    /// A bullet that passes close by is heard, however far behind him it lands.
    bool HasWhizzedPast(Vector3 impact)
    {
        if (Player is not { } player) return false;
        var from = player.Transform.Position + Vector3.Up * WarningHeight;
        // The share of the bullet's path at which it is nearest to his head. With the impact 20 m
        // away and the head 5 m along and 2 m aside, the share is 100 / 400 = 0.25 and the
        // distance 2, which is within a radioBackAlerta of 3.
        float share = Vector3.Dot(Head.Position - from, impact - from) / Vector3.DistanceSquared(from, impact);
        return Vector3.Distance(Vector3.Mix(from, impact, share), Head.Position) <= radioBackAlerta;
    }

    /// Nobody sleeps through an explosion.
    public void HearBlast(Vector3 point)
    {
        // Distance alone counts here: neither walls nor the way he faces matter.
        if (!CanSetAlarm() || Vector3.Distance(tr.Position, point) > BlastHearingDistance) return;
        LookFirstAt(point);
        SetAlarm();
    }

    bool IsInRange(Vector3 point)
    {
        var offset = point - tr.Position;
        // Goes by the head, not the body, so a glance moves the long range with it. With radii of
        // 10 and 3, a point 6 m away is in range at 45 degrees but not at 120.
        return offset.Length() <= (Vector3.Angle(offset, Head.Forward) < FrontAngle ? radioFrontAlerta : radioBackAlerta);
    }

    bool HasLineOfSight(Vector3 target)
    {
        // The ray ends just short of the target's feet, or the ground that he stands on would hide him.
        const float Clearance = 0.1f;
        var toTarget = target + Vector3.Up * Clearance - Head.Position;
        return !Physics.Raycast(Head.Position, toTarget, out var hit, toTarget.Length() - Clearance, shootingMask)
            || hit.Object.Layer == Layers.SeeThrough;
    }

    /// The first time he wonders; the second time, or at close range, he is sure.
    void Notice(Vector3 point)
    {
        // With a radioPeligro of 0 no distance is too near, so the first sign makes him wonder.
        if (!isAware && Vector3.Distance(tr.Position, point) >= radioPeligro)
        {
            LookFirstAt(point);
            ActiveAware();
            return;
        }
        TakeCoverAndShoot();
        Mission?.AvisarOtherEnemiesPlayerDetected(tr.Position);
    }

    /// <summary>
    /// While the point is set, LookAround faces it instead of drawing headings at random.
    /// </summary>
    public void LookFirstAt(Vector3 point)
    {
        firstLookpoint = point;
        Invoke(nameof(DesactivarFirstLook), FirstLookTime);
    }

    void DesactivarFirstLook() => firstLookpoint = null;

    public void TakeCoverAndShoot()
    {
        if (!MovingToCoverOnShoot)
        {
            // Alarmed behind a wall, he would otherwise stand there for the rest of the fight.
            bool isOutOfSight = IsOnWalk && objetivoPlayer != null && !HasLineOfSight(objetivoPlayer.Position);
            if (isOutOfSight) FinishWalk(speed_onalarm, PathTimeFactor);
            else ActiveDisparar();
            return;
        }
        // Otherwise the suspicion countdown would go on and call DesactiveAware while he runs for
        // cover.
        CancelInvoke(nameof(check_suspicious));
        MovingToCover();
    }

    public void ActiveAware()
    {
        // A further call while he is aware does not refill the countdown.
        if (isAware || isDead || isZombie) return;
        StopAndListen();
        lookRandomlyOnAware = true;
        InvokeRepeating(nameof(check_suspicious), AlarmStep, AlarmStep);
        activarCanvasGroup();
    }

    /// <summary>
    /// The part that suspicion and SetAlarm share. It starts no suspicion countdown; ActiveAware
    /// adds that.
    /// </summary>
    void StopAndListen()
    {
        isAware = true;
        CancelInvoke(nameof(IdleToZero));
        anim.SetFloat("idleID", idleID);
        if (!isMovingToCover && !ForceToMoveFinalPoint)
        {
            // Saved before Halt, since afterwards the old speed could not be given back.
            TargetSpeedOnAware = Targetspeed;
            Halt();
        }
        anim.SetBool("ReadyToWalk", true);

        // Set ahead of the return below, because check_suspicious counts down from it even when no
        // sign is shown.
        suspiciousValue = 1;
        if (IsTournamentBoss || isWaitToDoAlarm || IsPlayerDetected) return;
        signs.ShowSuspicion(suspiciousValue);
        sounds.Wonder();
    }

    void check_suspicious()
    {
        if (MissionPause.IsOn) return;
        // Each tick takes 0.1 / 5 = 0.02, so 50 ticks, or about five seconds, empty it.
        suspiciousValue -= AlarmStep / SuspicionTime;
        signs.FillSign(suspiciousValue);
        if (suspiciousValue <= 0) DesactiveAware();
    }

    /// <summary>
    /// Ends suspicion and undoes StopAndListen: the timer, the flags, the pose, the sign and the
    /// saved speed.
    /// </summary>
    public void DesactiveAware()
    {
        CancelInvoke(nameof(check_suspicious));
        firstLookpoint = null;
        isAware = false;
        lookRandomlyOnAware = false;
        anim.SetFloat("Turn90", 0);
        if (SceneState > SceneController.EstadosEscena.alerta) anim.SetFloat("idleID", 0);
        else InvokeRepeating(nameof(IdleToZero), 0, 0.05f);
        // While the alarm countdown runs the sign stays, since ActionDarAlarma hides it at its
        // end.
        if (!isWaitToDoAlarm) hideAwareSign();

        // A speed other than 0 was set since he stopped, and is kept.
        if (Targetspeed == 0)
        {
            Targetspeed = TargetSpeedOnAware;
            TargetSpeedOnAware = 0;
        }
        if (SceneState == SceneController.EstadosEscena.alerta) Mission!.CheckEstadoAlertToNormal();
    }

    void IdleToZero()
    {
        // Takes 0.1 every 0.05 seconds, so an idleID of 1 fades in about half a second. The floor
        // at 0 makes the test for the end exact.
        float idle = MathF.Max(anim.GetFloat("idleID") - 0.1f, 0);
        anim.SetFloat("idleID", idle);
        if (idle == 0) CancelInvoke(nameof(IdleToZero));
    }

    /// A comrade at that position has found the player, or has fallen.
    public void checkAvisoPlayerDetectedOtherEnemy(Vector3 posOtherEnemy, float tiempoaviso)
    {
        if (isWaitToDoAlarm || IsMissionEnding || !IsFreeToReact) return;
        var toWarner = posOtherEnemy - tr.Position;
        // There are three outcomes. A warning he does not hear still makes him suspicious within
        // radioAlertaOtherEnemies. One he hears brings him into the fight after tiempoaviso if the
        // player is already detected, and otherwise starts his own alarm countdown after that
        // delay.
        if (!HearsWarning(toWarner))
        {
            if (isAware || toWarner.Length() > radioAlertaOtherEnemies) return;
            LookFirstAt(posOtherEnemy);
            ActiveAware();
        }
        else if (IsPlayerDetected)
        {
            Mission!.PlayerDetected();
            Invoke(nameof(checkAvisoPlayerDetectedOtherEnemy_step2), tiempoaviso);
        }
        else
        {
            LookFirstAt(posOtherEnemy);
            StartRoutine(ActionDarAlarma(tiempoaviso));
        }
    }

    bool HearsWarning(Vector3 toWarner)
    {
        float distance = toWarner.Length();
        // With a radius of 20 he hears a warning from ahead at up to 20 m, and from behind at up
        // to 6.
        float reach = radioAlertaOtherEnemies * (Vector3.Dot(tr.Forward, toWarner) > 0 ? 1 : WarningShareFromBehind);
        // The lower bound leaves out a warning given at his own position, and a wall in between
        // silences one.
        return distance >= 0.1f && distance <= reach
            && !Physics.Raycast(tr.Position + Vector3.Up * WarningHeight, toWarner, out _, distance, shootingMask);
    }

    void checkAvisoPlayerDetectedOtherEnemy_step2()
    {
        // Asked again because he may have died, taken cover or been alerted as a boss during the
        // delay.
        if (isBossAlerted || !IsFreeToReact) return;
        ActiveAware();
        TakeCoverAndShoot();
    }

    public bool CanSetAlarm() => IsAlive && !isZombie && SceneState <= SceneController.EstadosEscena.alerta && !isactiondaralarma;

    public void SetAlarm()
    {
        if (!isAware) StopAndListen();
        StartRoutine(ActionDarAlarma(0));
    }

    /// The countdown in which the player can still silence him; each soldier has only one.
    public IEnumerator ActionDarAlarma(float tiempoaviso)
    {
        if (isactiondaralarma) yield break;
        // Claimed before the first wait, so a second start during the delay ends at once.
        isactiondaralarma = true;
        if (tiempoaviso > 0) yield return MissionPause.Pass(tiempoaviso);
        if (isDead) yield break;

        // From here the alarm countdown takes over; the suspicion timer would otherwise calm him
        // down in the middle of it.
        CancelInvoke(nameof(check_suspicious));
        isWaitToDoAlarm = true;
        alarm_t_filled = 1;
        CancelInvoke(nameof(IdleToZero));
        anim.SetFloat("idleID", idleID);
        anim.SetBool("Calling", true);
        if (!IsPlayerDetected) sounds.Strain();
        if (IsMissionPlaying) Mission!.Hud.Live?.AlarmSign_Controller.Live?.newAlarm(this);

        float total = AlarmTime;
        Explain($"Tiempo de Alarma= {total}   enemy:");
        // Ends early when he dies or somebody else's report makes the player known. In a pause the
        // loop keeps turning but takes nothing off.
        for (float left = total; left > 0 && !isDead && !IsPlayerDetected; left -= MissionPause.IsOn ? 0 : AlarmStep)
        {
            // With 1 of 4 seconds left this is 0.25, and the sign shows 0.75 full.
            alarm_t_filled = left / total;
            signs.ShowAlarm(1 - alarm_t_filled);
            lookRandomlyOnAware = true;
            activarCanvasGroup();
            yield return Wait.Seconds(AlarmStep);
        }

        // Cleared before the test for death, so a man silenced in mid-call does not keep the flag
        // or the calling pose.
        isWaitToDoAlarm = false;
        anim.SetBool("Calling", false);
        if (isDead) yield break;
        lookRandomlyOnAware = false;
        hideAwareSign();
        if (!IsPlayerDetected) sounds.Shout();
        Mission?.PlayerDetected(this);
        checkAvisoPlayerDetectedOtherEnemy_step2();
    }

    IEnumerator setAlarmCoroutine()
    {
        yield return MissionPause.Pass(MissionTempData.EnemiesDelayAlarm + 0.5f);
        if (!isDead) StartRoutine(ActivarAlerta());
    }

    IEnumerator ActivarAlerta()
    {
        if (IsMissionEnding) yield break;
        if (!IsPlayerDetected) StartRoutine(ActionDarAlarma(0));
        // Lasts as long as the countdown just started. The report below also covers the case where
        // ActionDarAlarma ended at once because his one countdown had been used.
        yield return MissionPause.Pass(IsPlayerDetected ? 0.1f : AlarmTime);
        if (IsAlive) Mission?.PlayerDetected(this);
    }

    public void AlertBoss()
    {
        // Set even when he returns on the next line; from then on
        // checkAvisoPlayerDetectedOtherEnemy_step2 leaves him alone.
        isBossAlerted = true;
        if (!IsAlive || isCover || isMovingToCover) return;

        // Gives back the speed that listening took from him, before the walk is hurried on.
        DesactiveAware();
        if (IsOnWalk)
        {
            AwarePostInitialWalking = true;
            // A route that loops would have no end at which he could join the fight.
            isloopingway = false;
            Hurry(speed_onalarm, PathTimeFactor);
            return;
        }
        waitToMovingToCover = true;
        MovingToCover_step1();
    }

    public void Shout() => sounds.Shout();

    public void hideAwareSign() => signs.hideAwareSign();

    public void ShowAwareSign() => signs.ShowSuspicion(1);

    public bool HasAwareSign => signs.ShowsSuspicion;

    public void activarCanvasGroup()
    {
        if (!isDead) signs.activarCanvasGroup(stays: isBoss);
    }

    public void desactivarCanvasGroup() => signs.desactivarCanvasGroup();

    public void desactivarCanvasGroupNow() => signs.desactivarCanvasGroupNow();

    /// Called every frame while a sniper's scope rests on him.
    public void ActivarTargetMark()
    {
        if (!AllowTargetMark || hasTargetMark || isDead) return;
        // Short breaks keep the sum: 0.6 seconds in the scope, 3 away and 0.5 more pass the dwell
        // of 1. After more than 5 seconds away it starts from 0.
        if (Time.Now - lastTargetted > TargetMarkMemory) countertimetargetting = 0;
        lastTargetted = Time.Now;
        countertimetargetting += Time.Delta;
        if (countertimetargetting <= TargetMarkDwell) return;
        hasTargetMark = true;
        ShowTargetMarkOnActivate();
    }
}
