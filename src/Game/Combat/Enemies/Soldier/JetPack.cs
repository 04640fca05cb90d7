namespace Halvex.Game;

/// What shows that a guard flies: wing cases that spread, wings that whirr, two flames. When he is shot it runs wild,
/// takes him up in a spin, and goes out.
public class JetPack : Component
{
    const float SpreadTime = 0.5f;
    const float WingBeats = 19;
    const float WildTime = 0.9f;
    const float WildThrust = 14;

    public Transform LeftCase, RightCase, LeftWing, RightWing;
    public Particles[] Flames = [];
    public SceneObject Smoke;
    public SoundSource Hum;

    /// Degrees by which the cases stand off the back when open, and the wings behind them.
    public Vector3 OpenCase = new(38, 0, 62);
    public Vector3 OpenWing = new(14, 0, 84);

    EnemyController soldier;
    float spread;
    float wildLeft = WildTime;

    protected override void OnStarted() => soldier = GetInParent<EnemyController>()!;

    protected override void OnFrame()
    {
        if (soldier is not { isActivo: true }) return;
        if (soldier.isDead) RunWild();
        else KeepUp();
    }

    void KeepUp()
    {
        if (!Hum.IsPlaying) Hum.Play();
        soldier.activeRotaForce = true;
        soldier.tempRotaBody ??= soldier.Hips.Get<RigidBody>();
        spread = Maths.MoveTowards(spread, 1, Time.Delta / SpreadTime);
        float beat = 13 * MathF.Sin(Time.Now * WingBeats * MathF.Tau);
        Open(LeftCase, RightCase, OpenCase * spread);
        Open(LeftWing, RightWing, OpenWing * spread + Vector3.Right * beat);
    }

    void RunWild()
    {
        if (wildLeft == WildTime) Smoke.IsOn = true;
        wildLeft -= Time.Delta;
        if (wildLeft > 0)
        {
            soldier.tempRotaBody?.Velocity += Vector3.Up * (WildThrust * Time.Delta);
            return;
        }

        soldier.activeRotaForce = false;
        foreach (var flame in Flames) flame.Stop();
        Hum.Stop();
        Enabled = false;
    }

    static void Open(Transform left, Transform right, Vector3 angles)
    {
        right.LocalEulerAngles = angles;
        left.LocalEulerAngles = new Vector3(angles.X, -angles.Y, -angles.Z);
    }
}
