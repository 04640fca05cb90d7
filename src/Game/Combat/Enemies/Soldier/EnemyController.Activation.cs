/*
 * Brings a soldier into play and takes him out again when his time limit ends. Activarenemy counts
 * down, waits for a free ladder and calls Activate, which sets up animator, place and signs and
 * then starts his routines. ShowbutnotActivate can put him on view earlier, but leaves isActivo
 * false so that the activation still goes through. Since he may be activated or die during a wait,
 * the coroutines test his state again after it. Vanish marks him dead without a body, and HasLeft
 * tells that case apart.
 */
namespace Halvex.Game;

// How he enters the mission when his wave and turn have come.
public partial class EnemyController
{
    /// As wide as a step of `DangerColor`, so that the sign is one colour on.
    const float ExtraDanger = 0.3f;
    /// <summary>
    /// Reach of the ray cast down from his post. Ground farther below is not found, and he then
    /// stays where he is.
    /// </summary>
    const float DeepestPost = 10;

    /// <summary>
    /// Makes him wait for a free ladder. PrepareAnimator turns it into the climbing pose and clears
    /// it.
    /// </summary>
    public bool isinitialclimbing = true;
    /// <summary>
    /// Sends him along InitialPath on activation, provided that it has at least two points.
    /// </summary>
    public bool isinitialwalking = true;

    /// Out of the mission alive, since his time was up.
    public bool HasLeft { get; private set; }

    /// Lets the player see him standing at his first point before his turn has come.
    public IEnumerator ShowbutnotActivate(float timeToShow)
    {
        if (isActivo || !showOnStart) yield break;
        // Cleared before the wait, so that a second call in the meantime ends at the test above.
        showOnStart = false;
        yield return Wait.Seconds(timeToShow);
        if (this == null || isActivo || isDead) yield break;

        tr.Parent = null;
        // A soldier with a vehicle is not moved here; Activate seats him.
        if (InitialPath.Count > 0 && myjeep == null)
        {
            RideOn(InitialPath[0]);
            PlaceOn(InitialPath[0]);
        }
        anim.SetBool("preStartOk", true);
        signs.desactivarCanvasGroupNow();
        // He can be seen but not hit until Activate turns the colliders on again.
        ActivateColliders(false);
    }

    public IEnumerator Activarenemy(float timeToActivate)
    {
        if (isActivo || isDead) yield break;
        ActivateOnlyOnSceneDetected = false;
        // Both delays add up: 2 from the caller and a retardoStart of 1.5 count down 3.5.
        yield return MissionPause.Countdown(timeToActivate + retardoStart);
        while (isinitialclimbing && IsLadderTaken()) yield return null;

        // A turn that is selected twice starts two countdowns; only the first one may end here.
        if (this != null && !isActivo && !isDead) Activate();
    }

    /// <summary>
    /// Asked once a frame by Activarenemy. Without a path or a mission there is no ladder to wait
    /// for.
    /// </summary>
    bool IsLadderTaken()
    {
        if (InitialPath.Count == 0 || Mission is not { } mission) return false;
        foreach (var other in mission.map_enemies_OleadaActual)
        {
            // The pose counts as well as the climb, because Activate sets it at once. A second
            // soldier whose countdown ends in the same frame then already finds the ladder taken.
            bool isOnLadder = other.Live is { IsAlive: true } && (other.IsClimbing || other.anim.GetBool("isPreClimb"));
            if (isOnLadder && AreWithin(Elbowroom, other.tr.Position, InitialPath[0].Position)) return true;
        }
        return false;
    }

    /// <summary>
    /// The first path point goes before the first cover. A walker without points is only reported
    /// and keeps his position.
    /// </summary>
    public void CalculateInitialPositionAndRotation()
    {
        if (InitialPath.Count > 0) PlaceOn(InitialPath[0]);
        else if (isinitialwalking) Log.Warning("NO HAY PUNTOS PARA ANDAR" + Name);
        else if (covers.Count > 0) PlaceOn(covers[0].Transform);
    }

    void Activate()
    {
        tr.Parent = null;
        isActivo = true;
        ActivateColliders(true);
        CheckObjetiveTarget();
        // Must come before he takes his place: ComeDownFromWreck may clear isPreClimb, which this
        // call would set again.
        PrepareAnimator();
        if (myjeep != null) TakeSeat();
        else TakeStartPlace();

        // The share of life left: 1 while unhurt, 0 once damage reaches damage_objetive.
        signs.ShowHealth(1 - damage / damage_objetive);
        signs.ShowDanger(DangerColor());
        activarCanvasGroup();

        if (IsPlayerDetected) JoinTheFight();
        // Zero means no time limit. It starts before the return below, so it also holds in a final
        // mission.
        if (ForceHideOnTime > 0) StartRoutine(ForceHideOnTime_Action());
        // In a final mission he gets none of what follows, from the player check to the corpse
        // sensor.
        if (Mission is { isfinalmision: true })
        {
            Log.Info("[Activarenemy] Not Necessary");
            return;
        }

        StartRoutine(CheckPlayerCoroutine());
        CastGroundShadows(!isClone);
        // Delayed, so the method tests isDead again when its turn comes.
        if (hasTargetMark) Invoke(nameof(ShowTargetMarkOnActivate), 1);
        if (!ShowContour) ContourHint.Live?.forceDie();
        else if (ContourHint != null) ContourHint.Enabled = true;
        if (MLoadMission.missionconfigData?.missionstring is { Length: > 0 } name)
            Log.Info("[Activarenemy] s6. MissionName: " + name);
        if (isBoss) Get<BossEnemyTournament>()?.Activar(this);
        if (corpseSensor != null) corpseSensor.Enabled = DetectCorpses;
    }

    public void CastGroundShadows(bool isCast)
    {
        // The old shadows go first, so repeated calls don't pile them up.
        shadows.DestroyShadows();
        if (isCast && IsAlive) shadows.Cast(this);
    }

    void PrepareAnimator()
    {
        anim.Enabled = true;
        anim.SetBool("preStartOk", true);
        anim.SetBool("isTest", true);
        anim.SetBool("HasShotgun", IsShotgun);
        anim.SetBool("HasMinigun", gun is { IsMinigun: true });
        anim.SetBool("HasShield", HasShield);
        anim.SetBool("isFlying", isFlying);
        anim.SetBool("isPreClimb", isinitialclimbing && myjeep == null && !isFlying);
        anim.SetFloat("WeaponNumber", WeaponType);
        // A shotgun is aimed through the override and legs layers, other weapons through AimOffset
        // alone.
        anim.SetLayerWeight("Flying", isFlying ? 1 : 0);
        anim.SetLayerWeight("AimOffset", IsShotgun ? 0 : 1);
        anim.SetLayerWeight("AimOffsetOverride", IsShotgun ? 0.7f : 0);
        anim.SetLayerWeight("LegsOffset", IsShotgun ? 1 : 0);
        // Only after isPreClimb has been set from it, or he would never take the climbing pose.
        isinitialclimbing = false;
        PrepareZombie();
    }

    /// <summary>
    /// The path goes first, then the first preferred cover, then the first ordinary one. With none
    /// of them he stays where he is.
    /// </summary>
    void TakeStartPlace()
    {
        if (InitialPath.Count > 0)
        {
            RideOn(InitialPath[0]);
            PlaceOn(InitialPath[0]);
            if (isinitialwalking && InitialPath.Count > 1) StartInitialPath();
            else StandIdle();
            ComeDownFromWreck();
        }
        else if (coversPreferentes.Count > 0)
        {
            var cover = coversPreferentes[0];
            PlaceOn(cover.Transform);
            // TakeCover would drive out a guard who holds it, so at an occupied cover he is only
            // placed.
            if (!cover.isEmpty) return;
            TakeCover(cover);
            ShowCoverPose(cover);
            buscaTorretaCercana();
        }
        else if (covers.Count > 0)
        {
            PlaceOn(covers[0].Transform);
            StandIdle();
        }
    }

    /// The lookout whom he relieves may have fallen with his tower. Then he waits below.
    void ComeDownFromWreck()
    {
        // Ground 6 below counts as a high post, 0.5 below as standing on it, and 12 below is out
        // of reach. The ray also spares the search through the scene for those who stand low.
        bool isHighUp = Physics.Raycast(tr.Position, Vector3.Down, out Hit ground, DeepestPost, Layers.Solid) && ground.Distance > 1;
        if (!isHighUp || !Scene.FindAll<DestructionSimple>().Any(HasDroppedPost)) return;

        anim.SetBool("isPreClimb", false);
        tr.Position = ground.Point;
        actualpos = tr.LocalPosition;
    }

    bool HasDroppedPost(DestructionSimple piece) =>
        piece is { isDamaged: true, tipoObjeto: ObjetoData.TipoObjeto.andamio }
        && Vector3.Distance(piece.Transform.Position, tr.Position) < piece.radioExpansion;

    /// Guards who stand side by side must not breathe in step.
    void StandIdle()
    {
        anim.SetFloat("idleID", 0);
        anim.SetBool("ReadyToWalk", true);
        anim.Play(IdleState, 0, Random.Value);
    }

    /// <summary>
    /// On his route he only notes the alarm for its end. Otherwise he takes cover, unless he is
    /// driving and MovingToCoverOnShoot is off.
    /// </summary>
    void JoinTheFight()
    {
        if (IsOnWalk) AwarePostInitialWalking = true;
        else if (MovingToCoverOnShoot || !IsDriving) TakeCoverAndShoot();
    }

    Color DangerColor()
    {
        if (isBoss) return Korvane._color(Korvane.enumcolores.rojo);
        // A factor of 0.2 gives orange, and with the extra 0.3 it gives 0.5 and so red. Without a
        // mission the sum is null, hence yellow even for a marked soldier.
        return (Mission?.difficultyFactor + (ShowMarkAsMoreDangerous ? ExtraDanger : 0)) switch
        {
            null or 0 => Korvane._color(Korvane.enumcolores.amarillo),
            > 0 and <= 0.3f => Korvane._color(Korvane.enumcolores.naranja),
            > 0.3f and <= 0.6f => Korvane._color(Korvane.enumcolores.rojo),
            _ => Korvane._color(Korvane.enumcolores.morado_intenso),
        };
    }

    IEnumerator ForceHideOnTime_Action()
    {
        yield return MissionPause.CountPlay(ForceHideOnTime);
        // If he fell before his time was up, he must not be reported as having left.
        if (!IsAlive) yield break;

        HasLeft = true;
        Vanish();
        Mission?.AvisoEnemyLeft(this);
    }

    /// Out of the mission for good, without leaving a body.
    void Vanish()
    {
        // Set although he lives, so that waiting coroutines and delayed calls that test it give
        // up.
        isDead = true;
        isActivo = false;
        CancelInvoke();
        mygrenadecontroller.Live?.Object.Destroy();
        FreeTurret();
        // Frees the cover for his comrades, but only if it is still assigned to him.
        LeaveCover();
        RemoveTargetMark();
        shadows.DestroyShadows();
        Object.IsOn = false;
    }

    void ShowTargetMarkOnActivate()
    {
        if (!isDead) TargettingScreen.instance.Live?.CreateTargetting(Head.Object);
    }

    void RemoveTargetMark()
    {
        if (hasTargetMark) TargettingScreen.instance.Live?.DestroyTargetting(Head.Object);
    }

    /// <summary>
    /// Clearing ShowContour makes further calls do nothing.
    /// </summary>
    void EndContourHint()
    {
        if (ShowContour) ContourHint.Live?.forceDie();
        ShowContour = false;
    }
}
