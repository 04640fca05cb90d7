namespace Halvex.Game;

/// The laboratory's boss is a shimmer, and what is not seen of him cannot be hurt: his mirrors turn every bullet. Then he has
/// to hiccup, shows, and is gone to another spot. At his first change the great mirror ball hides him for good, until it is
/// shot down; after that his coat has holes. At his second he throws flasks.
public class ProfessorIlo : Component
{
    /// From this much noise on he is seen, and hurt.
    const float ShownFrom = 0.3f;
    const float FadeSeconds = 1.4f, HiccupSeconds = 0.7f;
    const float RicochetPause = 0.12f;
    const float FlaskInterval = 6;

    /// So many hiccups are announced in words, too.
    const int ExplainedHiccups = 3;

    static readonly Interval MutterPause = new(3.5f, 7);

    public Clip? Hiccup, Mutter, Ricochet;
    public Material Coat;

    /// His noise between two moves: whole, under the ball, and in rags.
    public Curve WholeCoat = new(), UnderTheBall = new(), RaggedCoat = new();

    /// Seconds between two moves, by the same three.
    public float[] Pace = [5.4f, 3.4f, 4];

    EnemyController soldier;
    BossEvent fight;
    SkinnedMeshRenderer? skin;

    /// What he holds shimmers with him.
    readonly List<MeshRenderer> things = [];
    SoundSource? voice;
    BossViejo_ChangePos? spots;
    MirrorBall? ball;
    bool isHidden;
    bool wasShown;
    int hiccups;
    float ricochetsAgainAt, muttersAgainAt;

    static SceneController Mission => SceneController.instance;

    float Noise => skin == null ? 1 : skin.Material.GetFloat("_NoiseScale");

    /// His entrance. As a plain enemy of a side mission he never gets here, and fights in plain sight.
    public void CloseTheCoat()
    {
        (spots, ball) = (Scene.Find<BossViejo_ChangePos>(), Scene.Find<MirrorBall>());
        soldier.DisableShooting();
        StartRoutine(FadeAway());
    }

    public void LightTheBall()
    {
        Mission.ForceNextTurn();
        if (ball == null) return;
        SetCoat(UnderTheBall, 1);
        ball.LightUp(FallOutOfTheLight);
        Mission.Hud.radio.Say("Nuri", "radio_ilo_shoot_ball");
    }

    public void ThrowFlasks()
    {
        Mission.ForceNextTurn();
        if (soldier.cover_Actual is not { } cover) return;
        (cover.FrecuencyLaunchGrenades, cover.ProbabilityLaunchGrenades) = (FlaskInterval, 1);
    }

    protected override void OnCreated()
    {
        (soldier, fight) = (Get<EnemyController>()!, Get<BossEvent>()!);
        voice = Get<SoundSource>();
        soldier.OnHitCallback = OnHit;
    }

    protected override void OnAfterFrame()
    {
        if (!soldier.IsAlive)
        {
            if (isHidden) Show(1);
            isHidden = false;
            return;
        }
        soldier.anim.SetBool("IsCover", false);
        if (!isHidden) return;

        Show(Noise);
        bool isShown = Noise >= ShownFrom;
        fight.IsShielded = !isShown;
        if (isShown && !wasShown) StartRoutine(HiccupOnce());
        wasShown = isShown;
        if (isShown || Time.Now < muttersAgainAt) return;
        muttersAgainAt = Time.Now + MutterPause.Draw();
        voice?.PlayOnce(Mutter, 0.8f);
    }

    IEnumerator FadeAway()
    {
        skin = GetInChildren<SkinnedMeshRenderer>();
        yield return Wait.Until(() => !Mission.myplayercontrol.IsInCutaway);
        things.AddRange(GetAllInChildren<MeshRenderer>());
        foreach (var thing in things) (thing.Material, thing.CastsShadow) = (Coat.Clone(), false);
        soldier.CastGroundShadows(false);

        fight.IsShielded = true;
        for (float left = FadeSeconds; left > 0; left -= Time.Delta)
        {
            Show(left / FadeSeconds);
            yield return null;
        }
        Show(0);
        isHidden = true;
        soldier.isActivoToShooting = true;
        soldier.Shooting();
        SetCoat(WholeCoat, 0);
        spots?.Arrive(Object);
        Mission.Hud.radio.Say("Nuri", "radio_ilo_hint");
    }

    void FallOutOfTheLight()
    {
        SetCoat(RaggedCoat, 2);
        Mission.Hud.radio.Interrupt("Ilo", "radio_ilo_ball");
    }

    void SetCoat(Curve noise, int stage)
    {
        if (spots != null) (spots.curveeffect, spots.ChangeOnTime) = (noise, Pace[stage]);
    }

    void Show(float noise)
    {
        foreach (var thing in things) thing.Live?.Material.SetFloat("_NoiseScale", noise);
    }

    IEnumerator HiccupOnce()
    {
        if (hiccups++ < ExplainedHiccups)
            Mission.myplayercontrol.Announce(
                "ILO_HICCUPS", 1.6f, Korvane.enumcolores.negro, Korvane.enumcolores.azul, hasPriority: false);
        voice?.PlayOnce(Hiccup, 1);
        soldier.anim.SetBool("Hiccuping", true);
        yield return Wait.Seconds(HiccupSeconds);
        soldier.anim.SetBool("Hiccuping", false);
    }

    void OnHit()
    {
        if (!fight.IsGuarded || !isHidden || Time.Now < ricochetsAgainAt) return;
        ricochetsAgainAt = Time.Now + RicochetPause;
        Sound.PlayAt(Ricochet, soldier.Spine2.Position);
    }
}
