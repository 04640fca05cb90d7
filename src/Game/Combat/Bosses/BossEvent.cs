namespace Halvex.Game;

/// Makes an event of the boss on its object, whatever his kind: his entrance, his label, the changes of his fight, his
/// fall and the line that closes it. Outside a chapter's boss mission he only gets the label.
public class BossEvent : Component
{
    // Real seconds before and after the closing line.
    const float SilenceAfterFall = 2.6f;
    const float SilenceAtEnd = 0.3f;

    /// No hit takes him further than this share of his health past a change, so that none is skipped.
    const float Overshoot = 0.002f;

    /// Keys of the text table: his name on label and card, and the words under it on the card.
    public string Title = "", Epithet = "";

    /// Who speaks for him and who closes the story, as `RadioPanel` knows them.
    public string Speaker = "", ClosingSpeaker = "Nuri";
    public string EntranceLine = "", ClosingLine = "";

    /// What the camera looks at and the label stands over; without it his head, or else his object.
    public Transform Subject;

    /// Metres from the subject up to the label.
    public float LabelHeight = 0.7f;

    /// The label stays at the top of the screen: for a boss whom it must not give away.
    public bool IsLabelDocked;

    /// He enters once he is active, this wave has begun and the player is at his cover. Below 0 a script calls `Enter`.
    public int EntranceWave;
    public CutawayShot Entrance = new();
    public MethodCall? OnEntrance;

    /// By falling health.
    public List<BossPhase> Phases = [];

    /// Not shown when the final shot fells him.
    public CutawayShot Fall = new() { From = new(-1.5f, 0.3f, 3.2f), To = new(1.5f, 2, 4), Seconds = 2.5f, TimeScale = 0.3f };
    public MethodCall? OnFall;

    /// The name of a scene object that the camera shows during the closing line, such as the spark that he kept.
    public string ClosingSubject = "";
    public CutawayShot Closing = new();

    /// A boss whose own health says nothing, since he falls with something else, has his script keep this up to date.
    public float? ScriptedHealth;

    /// A script's shield: nothing hurts him while it is set.
    public bool IsShielded;

    Enemy boss;
    float guardedUntil;
    bool hasDroppedGuard;

    public bool HasEntered { get; private set; }

    public bool HasFallen { get; private set; }

    /// How many of the changes have come.
    public int Phase { get; private set; }

    public float Health => ScriptedHealth ?? Maths.Clamp01(boss.GetCurrentHealth() / boss.GetInitialHealth());

    public bool IsGuarded => IsEvent && !hasDroppedGuard && (IsShielded || !HasEntered || Time.Now < guardedUntil);

    static SceneController? Mission => SceneController.instance.Live;

    static bool IsEvent => MLoadMission.missionconfigData is { isFinalBossMission: true };

    bool IsDue => boss.IsBoss() && boss.IsActive()
        && (!IsEvent || (EntranceWave >= 0 && Mission!.id_oleada_actual >= EntranceWave))
        && Mission!.myplayercontrol is { IsAtHisCover: true, isDead: false };

    /// The part of a hit that counts. His own damage code asks, also in its dry run.
    public float Admit(float damage)
    {
        if (!IsEvent || hasDroppedGuard) return damage;
        if (IsGuarded || ScriptedHealth != null) return 0;
        if (Phase >= Phases.Count) return damage;
        return Math.Clamp((Health - Phases[Phase].Below + Overshoot) * boss.GetInitialHealth(), 0, damage);
    }

    /// For a script that fells him outright.
    public void DropGuard() => hasDroppedGuard = true;

    public void Enter()
    {
        if (HasEntered) return;

        HasEntered = true;
        Mission!.Hud.bossLabel.Follow(this);
        if (!IsEvent) return;

        Cutaway.Show(Subject, Entrance);
        Mission.Hud.bossLabel.ShowCard();
        Say(Speaker, EntranceLine);
        OnEntrance?.Invoke();
    }

    protected override void OnStarted()
    {
        boss = Get<Enemy>()!;
        Subject ??= Transform.FindDeep("Head") ?? Transform;
    }

    protected override void OnAfterFrame()
    {
        if (HasFallen || Mission is not { isplayingmision: true, isPaused: false }) return;

        if (!HasEntered && IsDue) Enter();
        if (!HasEntered) return;

        if (Health <= 0) Topple();
        else if (IsEvent && Phase < Phases.Count && Health <= Phases[Phase].Below) Change(Phases[Phase++]);
    }

    // A machine may be gone in the very frame of its end.
    protected override void OnDisabled()
    {
        if (HasEntered && !HasFallen && Health <= 0 && Mission is { isplayingmision: true }) Topple();
    }

    void Change(BossPhase phase)
    {
        guardedUntil = Time.Now + phase.Guard;
        Say(phase.Speaker == "" ? Speaker : phase.Speaker, phase.Line);
        phase.Call?.Invoke();
    }

    void Topple()
    {
        HasFallen = true;
        if (!IsEvent || Mission!.HasPlayerFallen) return;

        foreach (var soldier in Mission.map_enemies) soldier.HasLostHisLeader = true;
        Cutaway.Show(Subject, Fall);
        OnFall?.Invoke();
        if (ClosingLine == "") return;

        Mission.HoldEnd(SilenceAfterFall + RadioPanel.SecondsFor(ClosingLine) + SilenceAtEnd);
        Mission.StartRoutine(Close());
    }

    IEnumerator Close()
    {
        yield return Wait.RealSeconds(SilenceAfterFall);
        Say(ClosingSpeaker, ClosingLine);
        if (ClosingSubject == "" || Scene.FindObject(ClosingSubject) is not { } subject) yield break;

        Scene.Find<DisparoFinal>()?.Object.Destroy();
        Cutaway.Show(subject.Transform, Closing);
    }

    static void Say(string speaker, string line)
    {
        if (line != "") Mission!.Hud.radio.Interrupt(speaker, line);
    }
}
