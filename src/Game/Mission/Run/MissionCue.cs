namespace Halvex.Game;

/// Makes something happen once, at a turn of one mission: a tower falls, the lights go out.
public class MissionCue : Component
{
    public string Mission = "";

    /// From 0, as in the mission files. The cue waits until the player is at that wave's cover, unless it is for his way there.
    public int Wave, Turn;
    public bool OnTheWay;

    /// Instead of a turn: when the boss has fallen, or with the last enemy. The end screen waits for a cutaway at the end.
    public bool AfterBoss, AtEnd;
    public float Delay;

    /// The courier who looks in. For whoever plays him the cue is left out: he would meet himself.
    public string Guest = "";

    public List<SceneObject> Show = [], Hide = [];
    public Clip? Sound;
    public MethodCall? Call;

    /// Said over the radio. The line is a key of the text table.
    public string Speaker = "", Line = "";

    /// With a subject, the camera cuts away to it.
    public Transform? Subject;
    public CutawayShot Shot = new();

    float waited;

    protected override void OnFrame()
    {
        if (SceneController.instance.Live is not { isplayingmision: true, isPaused: false } run || !IsDue(run)) return;

        waited += Time.Delta;
        if (waited < Delay) return;

        Enabled = false;
        foreach (var shown in Show) shown.IsOn = true;
        foreach (var hidden in Hide) hidden.IsOn = false;
        Engine.Sound.Play(Sound);
        Call?.Invoke();
        if (Line != "") run.Hud.radio.Say(Speaker, Line);
        if (Subject == null) return;
        Cutaway.Show(Subject, Shot);
        if (AtEnd) run.HoldEnd(Shot.Seconds);
    }

    bool IsDue(SceneController run)
    {
        if (run.mission_name != Mission || run.HasPlayerFallen || run.Hero.name == Guest) return false;
        if (AfterBoss) return run.AreBossesBeaten;
        if (AtEnd) return run.IsEnding;
        return !run.IsEnding && (OnTheWay || run.myplayercontrol.IsAtHisCover)
            && run.id_oleada_actual == Wave && run.turnoEnOleadaActual >= Turn;
    }
}
