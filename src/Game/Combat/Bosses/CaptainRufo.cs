namespace Halvex.Game;

/// The jungle's boss roars, fires a long volley from behind his serving tray, and then has to cough: that is when to hit
/// him. At his first change he drives the player from the table; at his second he has burning puddings rolled at him, whose
/// smoke makes him cough for longer; at his third he flings the tray away and throws the dessert.
public class CaptainRufo : Component
{
    const float RoarSeconds = 1.3f;
    const float WarningSeconds = 2;
    const float TrayRate = 9;
    const float TrayThrow = 6;

    /// So many volleys are announced in words, too.
    const int ExplainedVolleys = 2;

    /// In the scene: what is rolled at the player, lit for each turn anew.
    const string Pudding = "RufosPudding";

    const int PuddingsInATurn = 2;
    const float SecondsBetweenPuddings = 2.2f;

    /// From here the smoke of a pudding reaches him.
    const float SmokeReach = 5;

    // From his chest, and turned from his heading.
    static readonly Vector3 Raised = new(-0.12f, 0.12f, 0.46f), Lowered = new(-0.5f, -0.42f, 0.1f);
    static readonly Quaternion Aside = Quaternion.Euler(0, -80, 0);

    public Transform Tray;
    public float VolleySeconds = 3;
    public float CoughSeconds = 3.4f, SmokedSeconds = 5.5f;

    EnemyController soldier;
    BossEvent fight;
    bool hasTray = true;
    bool isFighting, isTrayUp, isServing, isSmoked;
    float raised;
    int volleys;

    static SceneController Mission => SceneController.instance;

    bool IsReady => !soldier.IsWalking && Mission.myplayercontrol is { IsInCutaway: false, IsAtHisCover: true };

    /// His entrance. As a plain enemy of a side mission he never gets here, and leaves the tray hanging.
    public void Rise() => StartRoutine(Fight());

    public void ClearTheTable()
    {
        if (Mission.id_oleada_actual < soldier.OleadaAsignada) Mission.ForzarSiguienteOleada();
    }

    public void ServePudding() => isServing = true;

    public void FlingTray()
    {
        isServing = false;
        if (!hasTray) return;

        hasTray = false;
        Get<HandGoal>()!.Enabled = false;
        Tray.Parent = null;
        Tray.Object.Layer = Layers.Wreckage;
        Tray.Get<Collider>()!.Enabled = true;
        var body = Tray.Object.Add<RigidBody>();
        body.Velocity = (Transform.Forward + Vector3.Up).Normalized * TrayThrow;
        body.AngularVelocity = Transform.Right * TrayThrow;
        Sound.PlayAt(Resources.Load<Clip>("Sounds/impact/metal"), Tray.Position);
    }

    protected override void OnCreated() => (soldier, fight) = (Get<EnemyController>()!, Get<BossEvent>()!);

    protected override void OnAfterFrame()
    {
        if (soldier.isDead) FlingTray();
        fight.IsShielded = hasTray && isTrayUp;

        // A captain does not kneel.
        if (isFighting) soldier.anim.SetBool("IsCover", false);
        if (!hasTray) return;

        bool hidesBehindIt = fight.HasEntered && fight.IsGuarded && !Mission.myplayercontrol.IsInCutaway;
        raised = Maths.Lerp(raised, hidesBehindIt ? 1 : 0, TrayRate * Time.Delta);
        Vector3 chest = Transform.InverseTransformPoint(soldier.Spine2.Position);
        Tray.SetLocal(chest + Vector3.Lerp(Lowered, Raised, raised), Quaternion.Mix(Aside, Quaternion.Identity, raised));

        // On his way it would stand in his own search for a cover.
        Tray.Get<Collider>()!.Enabled = fight.IsGuarded && soldier.isCover;
    }

    IEnumerator Fight()
    {
        isFighting = true;
        soldier.DisableShooting();
        yield return Act("Roaring", "Sounds/voice/b_roar", 2 * RoarSeconds);
        while (!soldier.isDead)
        {
            isTrayUp = true;
            yield return Wait.Until(() => IsReady);
            if (volleys++ < ExplainedVolleys) Mission.myplayercontrol.TellToDuck(WarningSeconds);
            yield return Act("Roaring", "Sounds/voice/b_roar", RoarSeconds);

            isSmoked = false;
            var pudding = isServing ? Scene.FindObject(Pudding, includeOff: true) : null;
            yield return pudding != null ? Serve(pudding) : Fire();

            isTrayUp = false;
            if (volleys <= ExplainedVolleys || isSmoked) TellOfCough();
            yield return Act("Coughing", "Sounds/voice/b_cough", isSmoked ? SmokedSeconds : CoughSeconds);
        }
    }

    IEnumerator Fire()
    {
        soldier.isActivoToShooting = true;
        soldier.Shooting();
        yield return MissionPause.Pass(VolleySeconds);
        soldier.DisableShooting();
    }

    IEnumerator Serve(SceneObject pudding)
    {
        List<DestructionSimple> served = [];
        while (served.Count < PuddingsInATurn && isServing)
        {
            var next = pudding.Copy(pudding.Transform.Position, pudding.Transform.Rotation);
            next.IsOn = true;
            served.Add(next.Get<DestructionSimple>()!);
            yield return MissionPause.Pass(SecondsBetweenPuddings);
        }
        yield return Wait.Until(() => served.TrueForAll(shell => shell.isDamaged));
        isSmoked = served.Exists(shell => Vector3.Distance(shell.Transform.Position, Transform.Position) < SmokeReach);
    }

    IEnumerator Act(string motion, string sound, float seconds)
    {
        if (soldier.isDead || soldier.IsWalking) yield break;

        Sound.Play(Resources.Load<Clip>(sound));
        soldier.anim.SetBool(motion, true);
        yield return MissionPause.Pass(seconds);
        soldier.anim.SetBool(motion, false);
    }

    static void TellOfCough() => Mission.myplayercontrol.Announce(
        "RUFO_COUGHS", WarningSeconds, Korvane.enumcolores.negro, Korvane.enumcolores.azul, hasPriority: false);
}
