/*
 * Divides the walker's health among a core and five parts and decides which of them a hit costs.
 * Parts go by number, and Health and IsDown turn a number into a reference to its field.
 * MeasureSections has to run before hits arrive, because Hurt and Wear index the sections that it
 * builds. A real hit goes through ApplyDamage to Hurt, and to Fall once the core is empty;
 * ShowMarks then moves the target marks. AccumulateDamage plays the same hits through on a
 * separate state, with shares of its own for shielded parts.
 */
namespace Halvex.Game;

// The side cannons shield the central one and the cabin, and the cabin shields the core, which is `damage_global`.
public partial class MechController
{
    /// <summary>
    /// The order counts: sections and startsBroken are listed in it, and loops run from RightCannon
    /// to Cabin or Sensor. The sensor has no section, so sections ends at Cabin.
    /// </summary>
    public const int Hull = 0, RightCannon = 1, LeftCannon = 2, CentralCannon = 3, Cabin = 4, Sensor = 5;

    const string Vision = "DRONEVISION_ON";
    const float GlowRate = 5;
    const float PilotFactor = 2;
    const float SinkDelay = 2, SinkDepth = 6.1f, SinkSpeed = 1;
    static readonly Vector3 PilotThrow = new(0, 7, -3.5f);

    // What the dry run books of a hit on a part that is still shielded.
    const float ShieldedCannonShare = 0.1f, ShieldedCabinShare = 0.05f;

    public float damage_canonLeft = 100, damage_canonRight = 100, damage_canonCentral = 100;
    public float damage_cabina = 100, damage_sensor = 100;
    public bool isInitialLeftDamaged, isInitialRightDamaged, isInitialCentralDamaged;
    public bool isInitialCabinaDamaged, isInitialSensorDamaged;
    public bool isLeftDamaged, isRightDamaged, isCentralDamaged, isCabinaDamaged, isSensorDamaged;

    public CanvasEnemy? mycanvasEnemy, mycanvasEnemyLeft, mycanvasEnemyRight, mycanvasEnemyCentral, mycanvasCabinaCentral;
    public ParticlesDamagedController? left_particlesDamaged, right_particlesDamaged;
    public ParticlesDamagedController? central_particlesDamaged, cabina_particlesDamaged;
    public Renderer[] CanonLeft_Renderers = [], CanonRight_Renderers = [], CanonCentral_Renderers = [], Cabina_Renderers = [];
    public SceneObject canonLeft_TargettingRef, canonRight_TargettingRef, canonCentral_TargettingRef, Cabina_TargettingRef;
    public SceneObject core_TargettingRef;

    /// What burns on the wreck.
    public SceneObject? ruin;

    /// By part number.
    Section[] sections = [];

    /// The cabin is gone: the body jitters, and nobody aims.
    bool randomRotation => isCabinaDamaged;

    bool AreSidesDown => isLeftDamaged && isRightDamaged;
    bool IsCoreOpen => AreSidesDown && isCabinaDamaged;

    public override float GetCurrentHealth() =>
        damage_global + damage_canonLeft + damage_canonRight + damage_canonCentral + damage_cabina + damage_sensor;

    /// <summary>
    /// Until the sections are built there is no measured total, and the present sum is given
    /// instead.
    /// </summary>
    public override float GetInitialHealth() => sections.Length > 0 ? initialdamage : GetCurrentHealth();

    public override void ApplyDifficultyFactorToHealth(float factor)
    {
        // The core and the sensor keep their health. From the default 100 each, a factor of 1.5
        // raises the total from 600 to 800.
        for (int part = RightCannon; part <= Cabin; part++) Health(part) *= factor;
    }

    // Its health is that of its parts, and cannot be set as one number.
    public override void SetInitialHealth(float health) { }
    public override void SetCurrentHealth(float health) { }

    public override void GetAimPoints(List<Vector3> points)
    {
        // Empty before MeasureSections, so no points are offered then; the sensor, having no
        // section, is not offered either.
        for (int part = 0; part < sections.Length; part++)
            if (IsDue(part)) points.Add(sections[part].Anchor.Transform.Position);
    }

    /// <summary>
    /// Keeps to the same conditions as ApplyDamage, so the two must change together. Something
    /// struck that has no mechPart above it is not hurt.
    /// </summary>
    public override bool IsHurtAt(SceneObject struck) => base.IsHurtAt(struck)
        && struck.GetInParent<mechPart>() is { tipoParteMech: var part }
        && (!IsPlated(part) || (IsCoreOpen && part != Sensor));

    /// The part that a blast at this point goes to.
    public int ChooseNextPartDamage(Vector3 hitpoint)
    {
        // With both sides gone the blast goes to the central cannon, then the cabin, then the
        // core. With one side gone it goes to the other, wherever it burst.
        if (AreSidesDown) return !isCentralDamaged ? CentralCannon : !isCabinaDamaged ? Cabin : Hull;
        if (isLeftDamaged || isRightDamaged) return isLeftDamaged ? RightCannon : LeftCannon;

        float toLeft = Vector3.Distance(hitpoint, canonLeft.Position), toRight = Vector3.Distance(hitpoint, canonRight.Position);
        // An exact tie gives the hull, which is plated at this stage, so that blast costs nothing.
        return toLeft < toRight ? LeftCannon : toLeft > toRight ? RightCannon : Hull;
    }

    public void ApplyDamage(float cantidadDamage, int parteAlcanzada, Vector3 pointImpacto, Vector3 direccionFuerza)
    {
        if (isDamaged) return;

        float damage = Admit(cantidadDamage);
        // A broken part counts as plated. Hits on it are lost until the core is open, and then
        // pass through to the core, except from the sensor.
        if (!IsPlated(parteAlcanzada))
        {
            Hurt(parteAlcanzada, damage);
        }
        else if (IsCoreOpen && parteAlcanzada != Sensor)
        {
            if (parteAlcanzada == Cabin) enemy_insideani?.SetTrigger("HitUp");
            // A hit of 10 on the broken cabin costs the core 20, on another broken part 10.
            Hurt(Hull, parteAlcanzada == Cabin ? PilotFactor * damage : damage);
        }

        if (damage_global <= 0) Fall();
        ShowMarks();
        // Measured against the health of all parts: with 600 at the start and only core and sensor
        // left at 100 each, the panel gets about 0.67.
        if (IsCoreOpen) mycanvasEnemy?.updateDamage(1 - GetCurrentHealth() / initialdamage);
    }

    // For a script: these break a side cannon outright, and the second of them ends the walker.
    public void DestroyedLeft() => BreakCannon(LeftCannon);
    public void DestroyedRight() => BreakCannon(RightCannon);

    /// <summary>
    /// The cast fails on the plain DamageState that the base class starts with, so accDamage must
    /// hold a MechDamageState before this is called.
    /// </summary>
    public MechDamageState GetCurrentAccumulatedDamage() => (MechDamageState)accDamage;

    /// <summary>
    /// Books a hit in accDamage without touching real health, and returns that same object. Once
    /// the booked hits are enough to kill, nothing more is added.
    /// </summary>
    public MechDamageState AccumulateDamage(float damage, int parteAlcanzada)
    {
        var run = GetCurrentAccumulatedDamage();
        if (!isActivo || !run.IsAlive) return run;

        damage = Admit(damage);
        // Read before booking, so a shot that fells the second side cannon does not itself count
        // as one on unshielded parts.
        bool areSidesDown = run.isLeftDamaged && run.isRightDamaged;
        switch (parteAlcanzada)
        {
            // A cannon already booked as down fails its guard and drops to the default case, where
            // the hit counts for the core only if both sides and the cabin are down.
            case RightCannon when !run.isRightDamaged: run.RightAccumulated += damage; break;
            case LeftCannon when !run.isLeftDamaged: run.LeftAccumulated += damage; break;
            case CentralCannon when !run.isCentralDamaged:
                // While shielded, a hit of 20 books 2 here. On the shielded cabin it books 1 on
                // the core, and on a broken cabin with the sides down 40 on the core.
                run.CentralAccumulated += areSidesDown ? damage : ShieldedCannonShare * damage;
                break;
            case Cabin when !run.isCabinaDamaged && areSidesDown: run.CabinaAccumulated += damage; break;
            case Cabin when !run.isCabinaDamaged: run.AccumulatedDamage += ShieldedCabinShare * damage; break;
            case Cabin: run.AccumulatedDamage += areSidesDown ? PilotFactor * damage : 0; break;
            // The sensor never costs the core anything: booked there, it would call the final shot for a hit that kills nobody.
            case Sensor: run.SensorAccumulated += damage; break;
            default: run.AccumulatedDamage += areSidesDown && run.isCabinaDamaged ? damage : 0; break;
        }

        // Compares real health with what is booked. A part already at 0 is down with nothing
        // booked, and booking exactly what is left is enough.
        run.isLeftDamaged = damage_canonLeft <= run.LeftAccumulated;
        run.isRightDamaged = damage_canonRight <= run.RightAccumulated;
        run.isCentralDamaged = damage_canonCentral <= run.CentralAccumulated;
        run.isCabinaDamaged = damage_cabina <= run.CabinaAccumulated;
        run.isSensorDamaged = damage_sensor <= run.SensorAccumulated;
        run.IsAlive = damage_global > run.AccumulatedDamage;
        return run;
    }

    public override void CleanAccumulatedDamage()
    {
        base.CleanAccumulatedDamage();
        // Starts the forecast afresh: nothing booked, and the flags as the parts really are.
        var run = GetCurrentAccumulatedDamage();
        run.LeftAccumulated = run.RightAccumulated = run.CentralAccumulated = run.CabinaAccumulated = run.SensorAccumulated = 0;
        (run.isLeftDamaged, run.isRightDamaged, run.isCentralDamaged) = (isLeftDamaged, isRightDamaged, isCentralDamaged);
        (run.isCabinaDamaged, run.isSensorDamaged) = (isCabinaDamaged, isSensorDamaged);
    }

    void MeasureSections()
    {
        // Taken before the parts that start broken are emptied, so their loss shows as damage.
        initialdamage = GetCurrentHealth();
        sections =
        [
            new(damage_global, core_TargettingRef, [], null, null),
            new(damage_canonRight, canonRight_TargettingRef, CanonRight_Renderers, mycanvasEnemyRight, right_particlesDamaged),
            new(damage_canonLeft, canonLeft_TargettingRef, CanonLeft_Renderers, mycanvasEnemyLeft, left_particlesDamaged),
            new(damage_canonCentral, canonCentral_TargettingRef, CanonCentral_Renderers, mycanvasEnemyCentral,
                central_particlesDamaged),
            new(damage_cabina, Cabina_TargettingRef, Cabina_Renderers, mycanvasCabinaCentral, cabina_particlesDamaged),
        ];

        bool[] startsBroken =
            [false, isInitialRightDamaged, isInitialLeftDamaged, isInitialCentralDamaged, isInitialCabinaDamaged,
             isInitialSensorDamaged];
        // Each gets a hit of its full health by the usual way, so plating and Admit apply. The
        // sides come first: a central cannon or cabin marked as broken goes down here only if both
        // sides are already down.
        for (int part = RightCannon; part <= Sensor; part++)
            if (startsBroken[part]) ApplyDamage(Health(part), part, Vector3.Zero, Vector3.Zero);
        // Cannons that start broken hang down from the outset.
        foreach (var cannon in cannons)
            if (IsDown(cannon.Part)) cannon.Mount.Rotation = Quaternion.LookRotation(Droop(cannon));
        // Comes last, so that the forecast knows of the parts just broken.
        CleanAccumulatedDamage();
    }

    /// <summary>
    /// Returns the field itself, so that assigning to the result changes the health. Numbers other
    /// than the five parts mean the core.
    /// </summary>
    ref float Health(int part)
    {
        switch (part)
        {
            case RightCannon: return ref damage_canonRight;
            case LeftCannon: return ref damage_canonLeft;
            case CentralCannon: return ref damage_canonCentral;
            case Cabin: return ref damage_cabina;
            case Sensor: return ref damage_sensor;
            default: return ref damage_global;
        }
    }

    ref bool IsDown(int part)
    {
        switch (part)
        {
            case RightCannon: return ref isRightDamaged;
            case LeftCannon: return ref isLeftDamaged;
            case CentralCannon: return ref isCentralDamaged;
            case Cabin: return ref isCabinaDamaged;
            case Sensor: return ref isSensorDamaged;
            default: return ref isDamaged;
        }
    }

    /// The share of a part's health that is lost.
    float Wear(int part) => Health(part) > 0 ? 1 - Health(part) / sections[part].InitialHealth : 1;

    /// No bullet there costs that part anything.
    bool IsPlated(int part) => part == Hull || IsDown(part) || (!AreSidesDown && part is CentralCannon or Cabin);

    /// Whether this is what the player should shoot at now.
    bool IsDue(int part) => !isDamaged && !IsDown(part) && part switch
    {
        CentralCannon => AreSidesDown && !isCabinaDamaged,
        Cabin => AreSidesDown && isCentralDamaged,
        Hull => IsCoreOpen,
        _ => true,
    };

    void Hurt(int part, float damage)
    {
        Health(part) = MathF.Max(Health(part) - damage, 0);
        // The core has no panel, and isDamaged is left to Fall, which does more than set the flag.
        if (part == Hull) return;

        IsDown(part) = Health(part) <= 0;
        // The sensor must leave here, as there is no entry for it in sections.
        if (part == Sensor) return;

        sections[part].Panel?.updateDamage(Wear(part));
        sections[part].Smoke?.UpdateDamaged(Wear(part), multiplier_Shake);
        sections[part].Glow = 1;
    }

    void BreakCannon(int part)
    {
        if (isDamaged) return;
        // Takes all that is left without asking Admit, so a boss's protection does not hold it
        // back.
        Hurt(part, Health(part));
        if (AreSidesDown) Fall();
        ShowMarks();
    }

    void ShowMarks()
    {
        if (!hasTargetMark || !isMarked || TargettingScreen.instance.Live is not { } screen) return;
        // Marks that are no longer due are removed in the same pass, so they move on from the
        // sides to the central cannon and the cabin. After the fall nothing is due and all go.
        for (int part = 0; part < sections.Length; part++)
        {
            if (IsDue(part)) screen.CreateTargetting(sections[part].Anchor);
            else screen.DestroyTargetting(sections[part].Anchor);
        }
    }

    void FadeGlows()
    {
        for (int part = RightCannon; part <= Cabin; part++)
        {
            var section = sections[part];
            // At 60 frames a second about a twelfth of the glow goes with each frame; a broken
            // part goes dark at once.
            section.Glow = IsDown(part) ? 0 : Maths.Lerp(section.Glow, 0, GlowRate * Time.Delta);
            foreach (var renderer in section.Renderers) renderer.Material.SetFloat("_MultiplierDamage", section.Glow);
        }
    }

    void Fall()
    {
        // Empties all parts, so that the total health reads 0 and their panels and smoke show full
        // damage.
        for (int part = Hull; part <= Sensor; part++) Hurt(part, Health(part));
        isDamaged = true;
        isFiring = isWalking = false;
        // Called after the parts are down, which makes it set their glow to 0 in one step.
        FadeGlows();
        DisableAllShaderKeywords();
        PlaySound(null);
        warning?.IsOn = false;
        ruin?.IsOn = true;
        anim.SetBool("isDeath", true);
        // Reported with isDamaged already set, so that whoever asks during the call finds it
        // destroyed.
        Mission?.AvisoEnemyDead(this, isBoss);

        StartRoutine(DisableMech(SinkDelay));
        Resources.Spawn("Prefabs/splatters/explosionFX", (enemy_inside_spawn ?? body).Position + Vector3.Up, Quaternion.Identity);
        EjectPilot();
    }

    /// A wreck is cold to the drone's eye.
    void DisableAllShaderKeywords()
    {
        foreach (var renderer in GetAllInChildren<MeshRenderer>()) renderer.Material.SetKeyword(Vision, false);
    }

    void EjectPilot()
    {
        if (enemy_insideobj == null) return;

        enemy_insideani?.Enabled = false;
        // Taken out of the walker, or he would sink and vanish with the wreck.
        enemy_insideobj.Transform.Parent = Transform.Parent;
        enemy_insideobj.SetLayerDeep(Layers.Wreckage);
        // The throw is given in the body's own axes and turned into the world's, so it depends on
        // which way the walker faces.
        Ragdoll.Build(enemy_insideobj.Transform, body.TransformDirection(PilotThrow));
    }

    IEnumerator DisableMech(float delaytime)
    {
        yield return Wait.Seconds(delaytime);
        // The last picture of a mission may show the wreck.
        if (SceneController.instance.Live is { IsEnding: true }) yield break;
        // At speed 1 the sinking takes about 6.1 seconds, after the delay of 2; then the object is
        // only switched off.
        for (float sunk = 0; sunk < SinkDepth; sunk += SinkSpeed * Time.Delta)
        {
            Transform.Position += Vector3.Down * (SinkSpeed * Time.Delta);
            yield return null;
        }
        Object.IsOn = false;
    }

    /// How a part shows itself and its damage.
    sealed record Section(
        float InitialHealth, SceneObject Anchor, Renderer[] Renderers, CanvasEnemy? Panel, ParticlesDamagedController? Smoke)
    {
        /// <summary>
        /// Hurt sets it to 1 and FadeGlows brings it down and hands it to the materials.
        /// </summary>
        public float Glow;
    }
}
