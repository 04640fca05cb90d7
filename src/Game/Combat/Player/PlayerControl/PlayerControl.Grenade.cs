/*
 * Holds one grenade at a time in mygrenadecontroller, from its spawning until two seconds after
 * its release, or until it goes off in his hand. Action_Grenade starts a routine that keeps
 * refreshing the aim; StartGrenade stops that routine and starts the one that throws. Both aim
 * through AimGrenade. While grenade_isready is set the grenade counts as held, and
 * grenade_istargetok tells that a target point has been chosen.
 */
namespace Halvex.Game;

// His own grenade: taken in hand, aimed at the enemy nearest the middle of the view, thrown.
public partial class PlayerControl
{
    const float OwnGrenadeDamage = 90;
    const float OwnGrenadeRadius = 5;
    const float ThrowHeight = 1.9f;
    const float PreviewInterval = 0.15f;
    const float EndlessFuse = 9999;

    /// While there is one, in his hand or just thrown, nothing hurts him.
    public GrenadeController? mygrenadecontroller;
    public bool grenade_isready;
    public bool grenade_istargetok;
    public Vector3 grenadetargetpoint;

    Routine? updateGrenadeCoroutine;

    public void Action_Grenade()
    {
        if (isDead || mygrenadecontroller != null) return;

        // A pilot stands far behind his drone, with walls between him and its targets.
        var grip = DroneCamera != null ? dronplayercontrol!.weaponFireLeft : Transform.FindDeep("LeftGrip");
        var grenade = Resources.Spawn<GrenadeController>("Prefabs/Grenade", grip)!;
        var explosion = grenade.Get<GrenadeExplosion>()!;
        explosion.DamageExplosion = OwnGrenadeDamage;
        explosion.radioExpansion = OwnGrenadeRadius;
        grenade.IsHeldByPlayer = grenade.ScaresSoldiers = true;
        // After a long throw one more leap would carry it past its target.
        grenade.LimitMaxRebotes = 1;
        grenade.Object.SetLayerDeep(Layers.DeadPlayer);
        grenade.OnExplode_Callback = ForgetHeldGrenade;
        grenade.AssignObjectPadre(ObjetoPadre.Live);
        grenade.Activation();

        mygrenadecontroller = grenade;
        grenade_isready = true;
        Sound.Play(Resources.Load<Clip>("Sounds/weapon/pin"));
        anim.SetLayerWeight("Grenade", 1);
        // Started last, because the routine reads mygrenadecontroller and goes on only while
        // grenade_isready is set.
        updateGrenadeCoroutine = StartRoutine(UpdateGrenadeTrayectory());
    }

    public void StartGrenade()
    {
        if (!grenade_isready || !grenade_istargetok) return;

        StopRoutine(updateGrenadeCoroutine);
        StartRoutine(LanzarGrenade(mygrenadecontroller!));
    }

    // Called by the throw animation.
    public void GetGrenade() => handIKSolver?.Enabled = false;

    public void FinishLaunchGrenade()
    {
        handIKSolver?.Enabled = true;
        anim.SetLayerWeight("Grenade", 0);
    }

    IEnumerator UpdateGrenadeTrayectory()
    {
        while (grenade_isready && !isDead)
        {
            AimGrenade(EndlessFuse);
            yield return Wait.Seconds(PreviewInterval);
        }
        // Reached when the grenade went off in his hand or he died. A throw stops this routine
        // first, so LanzarGrenade hides the path itself.
        mygrenadecontroller.Live?.HideTrayectoria();
    }

    IEnumerator LanzarGrenade(GrenadeController grenade)
    {
        // Cleared before the wait, so that a second StartGrenade does nothing and
        // ForgetHeldGrenade leaves the tidying up to this routine.
        grenade_isready = false;
        anim.SetTrigger("LaunchGrenade");
        yield return Wait.Seconds(0.35f);

        if (!grenade.IsExploded && !isDead)
        {
            grenade.Transform.Parent = ObjetoPadre.Live;
            grenade.AssignObjectPadre(ObjetoPadre.Live);
            AimGrenade(fuse: 4);
            grenade.LaunchingFromPlayer();
            Sound.Play(Resources.Load<Clip>("Sounds/weapon/throw"));
        }
        grenade.HideTrayectoria();
        yield return Wait.Seconds(2);

        mygrenadecontroller = null;
        grenade_istargetok = false;
        FinishLaunchGrenade();
    }

    void AimGrenade(float fuse)
    {
        // An enemy comes first, then the point where a ray sloping about 8.5 degrees below the
        // view lands. If both fail the last point is kept; only an aim that has none yet falls
        // back to 3 units ahead.
        Vector3 downwards = (AimView.Forward - 0.15f * AimView.Up).Normalized;
        if (EnemyNearestToAim() is { } enemy)
            grenadetargetpoint = enemy.Transform.Position;
        else if (Physics.Raycast(AimView.Position + AimView.Forward, downwards, out Hit ground, AimRange, HitLayers))
            grenadetargetpoint = ground.Point;
        else if (!grenade_istargetok)
            grenadetargetpoint = Transform.Position + AimView.Forward * 3;

        mygrenadecontroller!.UpdateTargetandShow(grenadetargetpoint, ThrowHeight, fuse);
        grenade_istargetok = true;
    }

    Enemy? EnemyNearestToAim()
    {
        if (myscenecontroller.Live is not { } mission) return null;

        bool isThrowFromRide = ObjetoPadre != null && !grenade_isready;
        // Z of the flattened unit direction is the cosine of the sideways angle, so height and
        // distance do not count. An enemy 3 aside and 4 ahead scores 0.8 and loses to one 1 aside
        // and 10 ahead, at about 0.995. With no candidate the result is null.
        return mission.enemies_OleadaActual
            .Where(enemy => enemy.Live is { IsAlive: true } && enemy.DrawsGrenades(isThrowFromRide))
            .MaxBy(enemy => AimView.InverseTransformPoint(enemy.Transform.Position).Flat.Normalized.Z);
    }

    /// It went off before the throw.
    void ForgetHeldGrenade()
    {
        if (!grenade_isready) return;

        grenade_isready = grenade_istargetok = false;
        mygrenadecontroller = null;
        FinishLaunchGrenade();
    }
}
