namespace Halvex.Game;

// Its heat, its beam, whom that touches and what it leaves behind.
public partial class LaserTurret
{
    const float MarkInterval = 0.05f;
    const float MarkScale = 0.1f;
    const float MarkClearance = 0.01f;

    /// Marks further apart than this are stretched to meet, up to a gap that is a jump to something else.
    const float MarkReach = 0.3f;
    const float LongestGap = 1.5f;

    /// The newest marks on what it has burnt; older ones make room.
    const int MaxBurns = 30;
    const float HitFlashTime = 0.3f;
    const float HitFlash = 2;
    const float HitJolt = 9;
    const string GlowValue = "_MultiplierDamage";

    /// Told the target's place and the beam's direction when the beam meets the target.
    public Action<Vector3, Vector3>? HitCallback;

    /// What is seen of the beam. Lines in it that are not in world space are cut where the beam ends.
    public SceneObject LaserBeam;
    public SceneObject? LaserCharge;

    /// Shows how hot it is.
    public Renderer? HeatHint;

    /// The heat is the opacity of the hint's colour; otherwise it makes the hint glow.
    public bool UseHintColor = true;

    /// A halo that grows with the heat.
    public SpriteRenderer? HeatHalo;
    public float HeatTime = 1.5f;
    public float CooldownTime = 3;
    public float currentHeatFactor;

    /// Flashes when it is hit, and is jolted.
    public Renderer? HitHint;

    /// Seconds from one hit on the target to the next.
    public float HitRatioTime = 1;
    public bool hit;

    // Degrees from the beam within which the target counts as touched, sideways and up or down.
    public float H_FOV = 10;
    public float V_FOV = 90;

    public float LaserDistance = 10;
    public bool AnimateLaser;
    public LayerMask RaycastLayerMask = Layers.Surroundings;

    /// Moves with the beam's end.
    public Transform? LaserMark;

    /// Copied wherever the beam burns. Its z axis looks into the surface, and its y axis along the burn.
    public SceneObject? LaserDecal;

    /// Instead of single marks, a line through the first of them.
    public LineRenderer? LaserLineDecal;
    public int MAX_DECALS = 30;

    readonly List<SceneObject> burns = [];
    readonly List<LineRenderer> beamLines = [];
    int oldestBurn;
    Vector3 lastBurn;
    float beamLength;
    Routine? hitCoroutine;

    public void ShowLaserLine(float time)
    {
        beamLength = LaserDistance;
        LaserBeam.IsOn = true;
        LaserBeamAudio?.Clip = LaserBeamAudioClip;
        LaserBeamAudio?.Loop = true;
        LaserBeamAudio?.Play();
        StartRoutine(waitAndCall(time, HideLaserLine));
    }

    public void HideLaserLine()
    {
        LaserBeamAudio?.Stop();
        LaserBeam.IsOn = false;
        LaserMark?.Object.IsOn = false;
        StartRoutine(waitAndHideDecal(1));
    }

    /// Watches for the target for a while. Only the beam's direction counts: nothing shields from it.
    public void CheckForTarget(float time, Transform t)
    {
        StartRoutine(checkTarget(time, t));
        if (AnimateLaser) StartRoutine(animateLaser(time));
    }

    public void ChargeLaser()
    {
        LaserCharge?.IsOn = true;
        LaserBeamAudio?.PlayOnce(LaserBeamChargeAudioClip);
    }

    public void StopChargeLaser() => LaserCharge?.IsOn = false;

    public void Heat()
    {
        LaserBeamAudio?.PlayOnce(LaserBeamChargeAudioClip);
        Heat(HeatTime);
    }

    public void Cooldown() => Cooldown(CooldownTime);

    public void Heat(float time) => HeatC(time);

    public Routine HeatC(float time) => StartRoutine(animate_heat(1, time));

    public void Cooldown(float time) => CooldownC(time);

    public Routine CooldownC(float time) => StartRoutine(animate_heat(0, time));

    public void Hit()
    {
        if (HitHint == null) return;
        StopRoutine(hitCoroutine);
        hitCoroutine = StartRoutine(hitAnimation(HitFlashTime));
    }

    public void Clear()
    {
        LaserMark?.Object.IsOn = false;
        if (HitHint != null) ShowHit(0);
        LaserCharge?.IsOn = false;
        TurretAudio?.Stop();
        LaserBeamAudio?.Stop();
        LaserAudio?.Stop();
        StartRoutine(waitAndHideDecal(1));
    }

    protected override void OnCreated()
    {
        LaserBeam.Transform.Collect(beamLines, includeOff: true);
        beamLines.RemoveAll(line => line.InWorldSpace);
    }

    // The ray is cast only now and then; in between, the end of the beam keeps its distance.
    protected override void OnAfterFrame()
    {
        if (!LaserBeam.IsOn) return;
        foreach (var line in beamLines) line.Points[^1] = Vector3.Forward * beamLength;
        LaserMark?.Position = Transform.Position + Transform.Forward * beamLength;
    }

    IEnumerator checkTarget(float time, Transform t)
    {
        hit = false;
        float sideways = MathF.Cos(H_FOV * Maths.Deg2Rad), upright = MathF.Cos(V_FOV * Maths.Deg2Rad);
        for (; time > 0 && t != null; time -= Step)
        {
            if (!hit && !MissionPause.IsOn && IsInBeam(t.Position))
            {
                hit = true;
                HitCallback?.Invoke(t.Position, Transform.Forward);
                StartRoutine(waitAndCall(HitRatioTime, raiseDownFlag));
            }
            yield return null;
        }

        bool IsInBeam(Vector3 place)
        {
            var way = Transform.InverseTransformPoint(place);
            return way.Flat.Normalized.Z >= sideways && new Vector3(0, way.Y, way.Flat.Length()).Normalized.Z >= upright;
        }
    }

    void raiseDownFlag() => hit = false;

    IEnumerator animateLaser(float time)
    {
        LaserMark?.Object.IsOn = true;
        LaserLineDecal?.Object.IsOn = true;
        LaserLineDecal?.Points.Clear();
        for (float untilNext = 0; time > 0; time -= Step, untilNext -= Step)
        {
            if (untilNext <= 0)
            {
                BurnAhead();
                untilNext += MarkInterval;
            }
            yield return null;
        }
        StartRoutine(waitAndHideDecal(1));
        LaserMark?.Object.IsOn = false;
    }

    void BurnAhead()
    {
        bool isBurning = Physics.Raycast(Transform.Position, Transform.Forward, out var struck, LaserDistance, RaycastLayerMask);
        beamLength = isBurning ? struck.Distance : LaserDistance;
        if (isBurning) Burn(struck);
    }

    void Burn(Hit struck)
    {
        if (LaserDecal == null)
        {
            if (LaserLineDecal?.Points.Count < MAX_DECALS) LaserLineDecal.Points.Add(struck.Point);
            return;
        }

        // What can fly apart would leave its burns hanging in the air.
        if (struck.Collider.GetInParent<DestructionSimple>() != null) return;

        SceneObject mark;
        if (burns.Count < MaxBurns)
        {
            burns.Add(mark = LaserDecal.Copy());
        }
        else
        {
            mark = burns[oldestBurn];
            oldestBurn = (oldestBurn + 1) % MaxBurns;
        }
        // A mark that is switched on anew is hot again.
        mark.IsOn = false;
        var along = Vector3.ProjectOnPlane(struck.Point - lastBurn, struck.Normal);
        mark.Transform.SetPose(
            struck.Point + struck.Normal * MarkClearance, Quaternion.LookRotation(-struck.Normal, along));
        float stretch = along.Length() is > MarkReach and < LongestGap ? along.Length() / MarkReach : 1;
        mark.Transform.LocalScale = new Vector3(1, stretch, 1) * MarkScale;
        mark.IsOn = true;
        lastBurn = struck.Point;
    }

    IEnumerator waitAndHideDecal(float time)
    {
        if (LaserLineDecal == null) yield break;
        yield return Wait.Seconds(time);
        LaserLineDecal.Live?.Object.IsOn = false;
    }

    static IEnumerator waitAndCall(float time, Action function)
    {
        yield return MissionPause.Pass(time);
        function();
    }

    IEnumerator animate_heat(float factor, float time)
    {
        float from = currentHeatFactor;
        for (float left = time; left > 0;)
        {
            left -= Step;
            ShowHeat(float.Lerp(factor, from, Maths.Clamp01(left / time)));
            yield return null;
        }
        ShowHeat(currentHeatFactor = factor);
    }

    void ShowHeat(float heat)
    {
        HeatHalo?.Color = HeatHalo.Color.WithAlpha(heat);
        if (UseHintColor) HeatHint?.Material.Color = HeatHint.Material.Color.WithAlpha(heat);
        else HeatHint?.Material.SetFloat(GlowValue, heat);
    }

    IEnumerator hitAnimation(float t)
    {
        for (float left = t; left > 0; left -= Step)
        {
            ShowHit(Maths.Clamp01(left / t), MathF.Sin(left * 60));
            yield return null;
        }
        ShowHit(0);
    }

    void ShowHit(float share, float sway = 0)
    {
        HitHint!.Material.SetFloat(GlowValue, HitFlash * share);
        HitHint.Transform.LocalRotation = Quaternion.Euler(-HitJolt * share, 0, HitJolt * share * sway);
    }
}
