namespace Halvex.Game;

/// The machine under the last station. Its emitters feed its sun over arcs; the fewer are left, the smaller the sun and the
/// slower the rings that turn about it. With the last one it comes down.
public class TheCrown : Component
{
    const float SettleTime = 1.2f;
    const float LeastSun = 0.35f;
    const float FlareTime = 0.6f, FlareSize = 2.1f;
    const float DropTime = 1.1f;
    const float EmitterHeight = 1.3f;

    static readonly Color BurntOut = Color.Hex("50443C");
    static readonly Interval RingThrow = new(1.5f, 3);

    public CustomEnemy EnemyBridge;
    public Chapter8_Boss_Events Fight;
    public Transform Sun;
    public Lamp Light;
    public SpiderTankForceField Field;
    public SoundSource Hum;

    /// They turn while it is fed, and fall at its end.
    public List<RotateTransform> Rings = [];

    /// Drops on the globe at the end, and rests askew.
    public Transform Top;
    public float TopDrop = 1.7f;
    public Vector3 TopTilt = new(9, 0, -13);

    /// An arc whose beams end at the sun; each emitter gets a copy.
    public SceneObject Arc;
    public SceneObject? Burst;

    /// An atmosphere with little light, for as long as it takes the hall's lamps for itself.
    public SceneObject Gloom;
    public Clip? Whine, Crash;

    readonly Dictionary<CustomEnemy, SceneObject> arcs = [];
    BossEvent fight;
    Vector3[] ringSpeeds = [];
    Vector3 sunSize, brightness;
    float power = 1;
    bool hasFallen;

    public void DrainTheHall()
    {
        Gloom.IsOn = true;
        Sound.PlayAt(Whine, Sun.Position);
    }

    /// The share that is left of the emitters' health.
    float Supply()
    {
        float left = 0, full = 0;
        foreach (var emitter in Fight.Emitters)
        {
            left += MathF.Max(emitter.CurrentHealth, 0);
            full += emitter.InitialHealth;
        }
        return full > 0 ? left / full : 1;
    }

    protected override void OnCreated()
    {
        fight = Get<BossEvent>()!;
        fight.ScriptedHealth = 1;

        // It only glitters where it is hit, also for the prediction of kills.
        EnemyBridge.HealthOfPart = 0;
        EnemyBridge.DamageCallback = Refuse;
        EnemyBridge.DeadCallback = Fall;
        EnemyBridge.OnPostActivateCallback = EnemyBridge.TakePlace;
    }

    protected override void OnStarted()
    {
        ringSpeeds = [.. Rings.Select(ring => ring.Speed)];
        (sunSize, brightness) = (Sun.LocalScale, Light.Light);
    }

    protected override void OnFrame()
    {
        if (hasFallen || !EnemyBridge.isActive) return;

        float supply = Supply();
        fight.ScriptedHealth = supply;
        FeedFromEmitters();
        power = Maths.Lerp(power, LeastSun + (1 - LeastSun) * supply, Time.Delta / SettleTime);
        float beat = 1 + 0.05f * MathF.Sin(Time.Now * (7 - 4 * power));
        Sun.LocalScale = sunSize * (power * beat);
        Light.Light = brightness * (power * beat);
        Hum.Pitch = 0.6f + 0.4f * power;
        for (int i = 0; i < Rings.Count; i++) Rings[i].Speed = ringSpeeds[i] * power;
    }

    void Refuse(Transform? part, float damage, Vector3 direction, Vector3 point)
    {
        EnemyBridge.CurrentHealth += damage;
        Field.ApplyDamage(damage, point, direction);
    }

    void FeedFromEmitters()
    {
        foreach (var emitter in Fight.Emitters)
        {
            bool isFeeding = emitter.IsAlive;
            if (arcs.TryGetValue(emitter, out var arc)) arc.IsOn = isFeeding;
            else if (isFeeding) arcs[emitter] = Connect(emitter);
        }
    }

    SceneObject Connect(CustomEnemy emitter)
    {
        var arc = Arc.Copy(emitter.Transform.Position + Vector3.Up * EmitterHeight, Quaternion.Identity);
        foreach (var beam in arc.GetAllInChildren<ElectricBeam>(includeOff: true)) beam.Target = Sun;
        arc.IsOn = true;
        return arc;
    }

    void Fall()
    {
        hasFallen = true;
        fight.ScriptedHealth = 0;
        foreach (var arc in arcs.Values) arc.IsOn = false;
        StartRoutine(Collapse());
    }

    IEnumerator Collapse()
    {
        Field.Object.IsOn = false;
        Sound.PlayAt(Whine, Sun.Position);
        for (float time = 0; time < FlareTime; time += Time.Delta)
        {
            float flare = Maths.Lerp(power, FlareSize, time / FlareTime);
            (Sun.LocalScale, Light.Light) = (sunSize * flare, brightness * flare);
            yield return null;
        }

        Sun.Object.IsOn = Light.Object.IsOn = false;
        Hum.Stop();
        Burst?.IsOn = true;
        Gloom.IsOn = false;
        Sound.PlayAt(Crash, Sun.Position);
        foreach (var ring in Rings)
        {
            ring.Enabled = false;
            ring.Body.IsKinematic = false;
            ring.Body.AddImpulse(Random.Fx.OnUnitSphere.Flat * (ring.Body.Mass * RingThrow.Draw()));
        }
        yield return DropTop();
    }

    /// Meanwhile its lights go out.
    IEnumerator DropTop()
    {
        var lit = Top.Parent!.Object.GetAllInChildren<MeshRenderer>();
        for (float time = 0; time < DropTime; time += Time.Delta)
        {
            float share = time / DropTime, fallen = EaseFunction.easeOutBounce(0, 1, share);
            Top.LocalPosition = Vector3.Down * (TopDrop * fallen);
            Top.LocalEulerAngles = TopTilt * fallen;
            foreach (var part in lit) part.Material.Color = Color.Lerp(Color.White, BurntOut, share);
            yield return null;
        }
    }
}
