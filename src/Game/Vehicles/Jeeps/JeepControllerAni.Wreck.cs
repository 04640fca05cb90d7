/*
 * Ends the vehicle. OnFrame calls destruyeJeep whenever it finds the crew lost, and
 * destroyedOneTime lets only the first call through. On a path without a loop the final step
 * follows in the same call; on a loop the vehicle burns and drives on through two Invoke stages
 * first. The final step counts the wreck, stops it, throws riders and parts, and then starts Fall
 * for a helicopter or has Hiding switch the component off.
 */
namespace Halvex.Game;

// The blast, a moment of burning on, and the parts that fly.
public partial class JeepControllerAni
{
    const string Blast = "Prefabs/splatters/explosionFX";
    const string Whoosh = "KorvanePrefabs/AudioClips/whoosh/Just_Whoosh_013";
    /// <summary>
    /// A looping vehicle waits this long twice, so about 0.4 seconds pass between the blast and the
    /// final step.
    /// </summary>
    const float StageTime = 0.2f;
    const float PartSpin = 40;
    const float FallTime = 1, FallTurn = 3, FallBlastScale = 5;
    static readonly Vector3 DriverThrow = new(-1, 3, 0), RiderThrow = new(1, 4, 0), PartThrow = new(2.5f, 8, 0);

    /// The pieces that carry its health.
    public List<DestructionSimple> mydestructionContainers = [];

    /// It blows up when nobody on board is left, or with the second, when only the driver is.
    public bool JeepExplodeOnDieEnemies = true;
    public bool JeepDestroyOnDieOnlyPassengers;
    public bool JeepDesparentarEnemyOnDie = true;

    public OnColliderDestructions? myoncolliderdest;
    public Transform? xplosionref;
    public Clip? explosionfx;
    public SceneObject? FireOnDestroyed, GroundSmokeOnDestroyed;
    public List<SceneObject?> ParticlesHumoRuedas = [];
    public List<SceneObject?> PartesOnDestroyed = [];
    public List<SceneObject?> AdditionalChangeLayersOnDestroyed = [];

    /// <summary>
    /// WaitAndLaunch reads it too, so a vehicle destroyed during its lag does not set off.
    /// </summary>
    bool destroyedOneTime;
    /// <summary>
    /// Set on a loop from the blast to the final step. Meanwhile Brake returns early and MoveTo
    /// makes the vehicle sway.
    /// </summary>
    bool isDestroying;
    /// <summary>
    /// Makes OnFrame return at once, which leaves the movement to Fall.
    /// </summary>
    bool ishelicopterdestroyed;

    Vector3 BlastPoint => (xplosionref ?? JeepRoot).Position;

    /// Makes it as tough as its riders.
    public void UpdateInitialDamage(float MultiplierTargetDamage)
    {
        foreach (var part in mydestructionContainers)
        {
            // Both values are scaled, so the share that is left stays the same: 50 of 100 becomes
            // 75 of 150 at a factor of 1.5. A second call multiplies again.
            part.initialDamage *= MultiplierTargetDamage;
            part.actualDamage *= MultiplierTargetDamage;
        }
    }

    public void destruyeJeep()
    {
        if (destroyedOneTime) return;
        destroyedOneTime = true;
        Resources.Spawn(Blast, BlastPoint, Quaternion.Identity);
        myoncolliderdest?.Enabled = false;
        if (hasTargetMark && tr_redmark != null) TargettingScreen.instance.Live?.DestroyTargetting(tr_redmark.Object);
        if (isInMovimiento)
        {
            // The running sound and the blast share one source, so the first is stopped before the
            // second is played.
            myaudiosource?.Stop();
            myaudiosource?.PlayOnce(explosionfx, 0.8f);
        }

        if (!isWayLoop)
        {
            destruyeJeepStepFinal();
            return;
        }
        FireOnDestroyed?.IsOn = true;
        isDestroying = true;
        Invoke(nameof(destruyeJeepStep2), StageTime);
    }

    /// A vehicle that a rider has left alive does not blow up: nobody could see why.
    bool HasLostItsCrew()
    {
        // One passenger who is alive or has left is enough to prevent the blast, whatever has
        // become of the driver.
        if (!JeepExplodeOnDieEnemies || pasajeros.Exists(IsAliveOrHasLeft)) return false;
        // The count keeps a vehicle without passengers from blowing up at once, as Exists finds
        // nobody in an empty list. In the other case a missing driver counts as lost.
        return JeepDestroyOnDieOnlyPassengers ? pasajeros.Count > 0 : !IsAliveOrHasLeft(conductor);
    }

    static bool IsAliveOrHasLeft(EnemyController? rider) => rider.Live is { isDead: false } or { HasLeft: true };

    void destruyeJeepStep2()
    {
        GroundSmokeOnDestroyed?.IsOn = true;
        Invoke(nameof(destruyeJeepStepFinal), StageTime);
    }

    void destruyeJeepStepFinal()
    {
        MissionTempData.num_jeepDestrozadosTotal++;
        // Must be read before the next statement clears isInMovimiento.
        if (isInMovimiento) MissionTempData.num_jeepDestrozadosEnMovimiento++;
        isDestroying = isActivo = isInMovimiento = false;
        // Whoever follows must not drive through the wreck.
        isStopParado = true;

        var mission = SceneController.instance.Live;
        mission?.mytimescaling.Live?.ChangeTimeOn(0.5f, delay: 0.1f, duration: 1.5f);
        mission?.myaudiocontroller.Live?.PlaySpecialFXHigh(Resources.Load<Clip>(Whoosh), 1, delayTo: 0.1f, durationTo: 2);

        Throw(conductor, DriverThrow);
        foreach (var rider in pasajeros) Throw(rider, RiderThrow);
        foreach (var part in PartesOnDestroyed) ThrowOff(part);
        foreach (var container in mydestructionContainers) container.Live?.AutoDestruction(container.Transform.Position, 0);
        foreach (var other in AdditionalChangeLayersOnDestroyed) other.Live?.Layer = Layers.Wreckage;
        // Comes after the counters are raised and the riders are hurt, so that the check meets the
        // new state.
        mission?.CheckObjetives();

        if (isHelicopter) StartRoutine(Fall());
        else Invoke(nameof(Hiding), StageTime);
    }

    static void Throw(EnemyController? rider, Vector3 force)
    {
        // Riders already dead are passed over. The others are detached before the damage, so that
        // they no longer move with the vehicle.
        if (rider.Live is not { isDead: false }) return;
        rider!.Transform.Parent = null;
        rider.ApplyDamage(
            rider.damage_objetive, 3, force, rider.Hips, rider.Hips.Position, EnemyBodyParameter.partesCuerpo.pecho, false);
    }

    void ThrowOff(SceneObject? part)
    {
        // A part that already has a body is skipped, so it is not given a second one.
        if (part == null || part.Get<RigidBody>() != null) return;
        float side = Random.Value < 0.5f ? -1 : 1;
        part.Transform.Parent = null;
        part.Layer = Layers.Wreckage;
        part.Get<Collider>()?.Enabled = true;
        var body = part.Add<RigidBody>();
        body.AngularDrag = 2;
        // The side is drawn at random for each part: at -1 the push is (-2.5, 8, 0) and the spin
        // is -40, so both change sign together.
        body.AddForceAt(PartThrow.WithX(side * PartThrow.X), part.Transform.Position, ForceMode.VelocityChange);
        body.AddRelativeTorque((bodyCar ?? JeepRoot).Right * (side * PartSpin), ForceMode.VelocityChange);
    }

    /// <summary>
    /// Switches off the component alone, whereas Fall ends by switching off the whole object.
    /// </summary>
    void Hiding() => Enabled = false;

    IEnumerator Fall()
    {
        ishelicopterdestroyed = true;
        // Worked out once, before the turning begins, from the heading at the start of the fall.
        Vector3 step = JeepRoot.Forward * 0.05f + Vector3.Down * 0.1f;
        yield return Wait.Seconds(LaunchDelay);
        for (float left = FallTime; left > 0; left -= Time.Delta)
        {
            JeepRoot.Translate(step * PerFrame.Step(1));
            JeepRoot.Rotate(Vector3.Up * PerFrame.Step(FallTurn));
            yield return null;
        }
        // BlastPoint is read again here, so the second, larger blast appears where the fall has
        // ended.
        Resources.Spawn(Blast, BlastPoint, Quaternion.Identity)?.Transform.LocalScale = new Vector3(FallBlastScale);
        Object.IsOn = false;
    }
}
