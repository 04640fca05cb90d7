namespace Halvex.Game;

/// The campaign map: a row of chapter cards, one of them open on its missions, and the start panel for the one selected.
public class CanvasUIMissions : MenuScreen, IBackButtonHandler
{
    const string HardModeGate = "mission_trendesierto_8";
    const float ScrollRate = 14;
    const float StartPanelRoom = 416;

    public EpisodioUI Episodio_template;
    public ScrollView myscroll;
    public Label stars_text;
    public Label stars_possible_text;
    public Button btn_modeNormal;
    public Button btn_modePro;
    public SceneObject modeProLock;

    readonly List<EpisodioUI> episodes = [];

    CanvasUIInicio uiinicial;
    MissionUI? selected;
    float? targetScroll;

    public int BacksCounter { get; set; }

    public IEnumerable<MissionUI> MissionUIs => episodes.SelectMany(episode => episode.missions);

    public MissionData? currentMissionData => selected?.missionData;

    static bool IsHardModeOpen => Campaign.IsWon(HardModeGate, hard: false);

    protected override void OnStarted()
    {
        LoadCartas.initializeCards();
        Korvane.MODE_DIOS = false;
        MissionTempData.isModeHard &= IsHardModeOpen;
        Time.Scale = Korvane.TIMESCALE_GLOBAL;
        Input.IsMouseCaptured = false;
        CanvasUIUpper.Obtain().show_backButton(this);

        uiinicial = Resources.Spawn<CanvasUIInicio>("KorvanePrefabs/CanvasUIInicio");
        CreateMissions();
        Refresh();
        ShowChapterDetails(Campaign.Chapters.IndexOf(Campaign.CurrentChapter()));
        episodes.ForEach(episode => episode.FinishMoving());
    }

    protected override void OnFrame()
    {
        if (targetScroll is not { } target) return;

        target = MathF.Min(target, myscroll.Range);
        myscroll.Offset = Maths.Lerp(target, myscroll.Offset, MathF.Exp(-ScrollRate * Time.UnscaledDelta));
        if (MathF.Abs(myscroll.Offset - target) < 1 && !episodes.Exists(static episode => episode.IsMoving)) targetScroll = null;
    }

    /// Opens one chapter and closes the others. The chapter before it stays in view.
    public void ShowChapterDetails(int chapter)
    {
        DeSelectMission();
        for (int i = 0; i < episodes.Count; i++)
            episodes[i].SetDetailed(i == chapter);
        targetScroll = Math.Max(chapter - 1, 0) * (EpisodioUI.ClosedWidth + myscroll.Content.Get<Row>().Gap);
    }

    public void SelectMission(MissionUI node)
    {
        if (MenuRoutes.IsLeaving) return;

        selected = node;
        SavedData.SaveString("last_mission_selected" + (MissionTempData.isModeHard ? "_pro" : ""), node.missionstring);
        uiinicial.updateTextMission(node.missionData);
        uiinicial.ShowCanvas(0);
        Refresh();
    }

    public void DeSelectMission()
    {
        if (selected == null) return;

        selected = null;
        uiinicial.HideCanvas();
        Refresh();
    }

    public void StartMission() => Continue(selected);

    public void Continue(MissionUI? node)
    {
        if (node == null || MenuRoutes.IsLeaving) return;

        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_MISSIONS_VARIABLE, 1);
        LoadCartas.forzarEmpezarSinCartas = true;
        MenuRoutes.ToMission(node.missionData);
    }

    public void SelectEasy() => SetMode(isHard: false);

    public void SelectHard()
    {
        if (IsHardModeOpen) SetMode(isHard: true);
        else MenuRoutes.ToastText($"{LoadLanguage.gettext("unlock after mission")} {Campaign.NumberOf(HardModeGate)}");
    }

    public bool CanHandleBack() => true;

    public void OnBack()
    {
        BacksCounter--;
        MenuRoutes.ToHub();
    }

    protected override void Refresh()
    {
        bool isHard = MissionTempData.isModeHard;
        btn_modeNormal.Style = isHard ? Button.Kind.Second : Button.Kind.Main;
        btn_modePro.Style = isHard ? Button.Kind.Main : Button.Kind.Second;
        modeProLock.IsOn = !IsHardModeOpen;
        stars_text.SetNumber(Campaign.TotalStars());
        stars_possible_text.Text = $"/{Campaign.PossibleStars()}";
        Box.Of(myscroll).FarMargin.X = selected != null ? StartPanelRoom : 0;
        episodes.ForEach(episode => episode.Refresh(selected));
    }

    void CreateMissions()
    {
        foreach (DataChapter chapter in Campaign.Chapters)
        {
            EpisodioUI card = Episodio_template.Copy(myscroll.Content.Transform);
            card.FillChapterData(chapter, this);
            episodes.Add(card);
        }
    }

    void SetMode(bool isHard)
    {
        DeSelectMission();
        MissionTempData.isModeHard = isHard;
        Refresh();
    }
}
