namespace Halvex.Game;

/// The campaign map: a row of chapter cards, one of them open on its missions, and the start panel for the one selected.
public partial class CanvasUIMissions : MenuScreen, IBackButtonHandler
{
    const string HardModeGate = "mission_trendesierto_8";
    const string ExtrasGate = "mission_6";
    const int FirstBuildWithoutHardMode = 164;
    const float ScrollRate = 14;
    const float StartPanelRoom = 416;

    /// Half the width of a node with its name.
    const float NodeReach = 70;

    public EpisodioUI Episodio_template;
    public ScrollView myscroll;
    public Label stars_text;
    public Label stars_possible_text;
    public Button btn_modeNormal;
    public Button btn_modePro;
    public SceneObject modeProLock;
    public SceneObject buttons_extra_obj;
    public Button btn_godMode;

    readonly List<EpisodioUI> episodes = [];

    CanvasUIInicio uiinicial;
    MapNode? selected;
    float? targetScroll;

    /// Comes into view once its chapter has opened.
    MissionUI? revealed;

    /// What stands ready behind the map, when it is shown in a mission's scene.
    (string Mission, bool IsHard, bool IsGod)? built;

    public static PendingChapterNotification? PendingChapter { get; private set; }
    public int BacksCounter { get; set; }

    public IEnumerable<MissionUI> MissionUIs => episodes.SelectMany(episode => episode.missions);

    public MissionData? currentMissionData => selected?.missionData;

    /// No longer, once a mission has been forced on the player.
    public bool AllowSelectMissions { get; private set; } = true;

    public static bool HasHardMode => SavedData.LoadInt("idbuild", Korvane.CONTROL_VERSION) < FirstBuildWithoutHardMode;

    static bool IsHardModeOpen => HasHardMode && Campaign.IsWon(HardModeGate, hard: false);

    protected override void OnStarted()
    {
        LoadCartas.initializeCards();
        bool isOverReadyMission = SceneController.instance != null && CanvasUIInicio.instance is { showingcanvas: true };
        if (isOverReadyMission) built = Choice(SceneController.instance!.mission_name);
        GodMode.End();
        MissionTempData.ResumeHardMode();
        MissionTempData.isModeHard &= IsHardModeOpen;
        Time.Scale = Korvane.TIMESCALE_GLOBAL;
        Input.IsMouseCaptured = false;
        CanvasUIUpper.Obtain().show_backButton(this);

        uiinicial = CanvasUIInicio.instance ?? Resources.Spawn<CanvasUIInicio>("KorvanePrefabs/CanvasUIInicio")!;
        uiinicial.Serve(this);
        uiinicial.HideCanvas();
        CreateMissions();
        if (TutorialMenusController.Step == TutorialMenusController.SeeMap) TutorialMenusController.Open();
        Refresh();
        PreselectMission();
        episodes.ForEach(episode => episode.FinishMoving());
        if (Korvane.abtest_newrateus) AppExitManager.instance.ShowRateUsWhenDue();
    }

    protected override void OnFrame()
    {
        if (targetScroll is not { } target) return;

        target = MathF.Min(target, myscroll.Range);
        myscroll.Offset = Maths.Lerp(target, myscroll.Offset, MathF.Exp(-ScrollRate * Time.UnscaledDelta));
        if (MathF.Abs(myscroll.Offset - target) >= 1 || episodes.Exists(static episode => episode.IsMoving)) return;

        targetScroll = null;
        if (revealed != null) KeepInView(Box.Of(revealed));
        revealed = null;
    }

    /// Opens one chapter and closes the others.
    public void ShowChapterDetails(int chapter)
    {
        DeSelectMission();
        revealed = null;
        for (int i = 0; i < episodes.Count; i++)
            episodes[i].SetDetailed(i == chapter);
        targetScroll = OffsetFor(chapter);
    }

    public void SelectMission(MapNode node)
    {
        if (MenuRoutes.IsLeaving || !AllowSelectMissions) return;

        selected = node;
        if (node is MissionUI) SavedData.SaveString(LastSelectedKey, node.missionstring);
        (MLoadMission.SelectedCharacter, MLoadMission.SelectedWeapon) = node.Imposed;
        uiinicial.updateTextMission(node.Header);
        uiinicial.ShowCanvas(0);
        Refresh();
        KeepInView(Box.Of(node));
    }

    public void DeSelectMission()
    {
        if (selected == null || !AllowSelectMissions) return;

        selected = null;
        uiinicial.HideCanvas();
        Refresh();
        // The room of the start panel belongs to the map again, whose end may have stood before it.
        targetScroll ??= myscroll.Offset;
    }

    public void StartMission() => Continue(selected);

    public void StartMissionGodMode(int goldneeded)
    {
        if (selected != null && !MenuRoutes.IsLeaving && GodMode.TryBuy(goldneeded)) StartMission();
    }

    public void Continue(MapNode? node)
    {
        if (node == null || MenuRoutes.IsLeaving) return;

        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_MISSIONS_VARIABLE, 1);
        LoadCartas.forzarEmpezarSinCartas = true;
        // A win in hard mode would not take a side line any further.
        if (node is not MissionUI) MissionTempData.SuspendHardMode();
        if (built == Choice(node.missionstring)) StartInPlace(node);
        else MenuRoutes.ToMission(node.missionData, node.Imposed);
    }

    public bool CanShowSelectedIn(bool isHard) =>
        selected is MissionUI && AllowSelectMissions && IsHardModeOpen && isHard != MissionTempData.isModeHard
        && Campaign.IsOpen(selected.missionstring, isHard);

    /// Changes the mode and keeps the mission.
    public void ShowSelectedIn(bool isHard)
    {
        if (!CanShowSelectedIn(isHard) || selected is not MissionUI node) return;

        SetMode(isHard);
        Reveal(node);
    }

    public void SelectEasy() => SetMode(isHard: false);

    public void SelectHard()
    {
        if (IsHardModeOpen) SetMode(isHard: true);
        else MenuRoutes.ToastText(Campaign.Condition(HardModeGate));
    }

    public bool CanHandleBack() => true;

    public void OnBack()
    {
        BacksCounter--;
        PressBackButton();
    }

    public void PressBackButton()
    {
        if (!uiinicial.showingcanvas) MenuRoutes.ToHub();
    }

    protected override void Refresh()
    {
        bool isHard = MissionTempData.isModeHard;
        btn_modeNormal.Style = isHard ? Button.Kind.Second : Button.Kind.Main;
        btn_modePro.Style = isHard ? Button.Kind.Main : Button.Kind.Second;
        btn_modeNormal.Object.IsOn = btn_modePro.Object.IsOn = HasHardMode;
        modeProLock.IsOn = !IsHardModeOpen;
        buttons_extra_obj.IsOn = Campaign.IsWon(ExtrasGate, hard: false);
        btn_godMode.Usable = selected != null;
        btn_godMode.Text = GodMode.Price() > 0 ? GodMode.Price().ToString() : LoadLanguage.gettext("FREE");
        stars_text.SetNumber(Campaign.TotalStars(isHard));
        stars_possible_text.Text = $"/{Campaign.PossibleStars()}";
        Box.Of(myscroll).FarMargin.X = selected != null ? StartPanelRoom : 0;
        episodes.ForEach(episode => episode.Refresh(selected));
    }

    /// The chapter before the open one stays in view. A crate that waits further back draws the row towards it, as far as the
    /// open chapter stays whole.
    float OffsetFor(int chapter)
    {
        var row = myscroll.Content!.Get<Row>()!;
        float pitch = EpisodioUI.ClosedWidth + row.Gap;
        float before = Math.Max(chapter - 1, 0) * pitch;
        int crate = episodes.FindIndex(episode => EpisodioUI.WaitingReward(episode.data) != null);
        if (crate < 0) return before;

        float endOfOpen = chapter * pitch + episodes[chapter].openWidth + 2 * row.Pad;
        return MathF.Min(before, MathF.Max(crate * pitch, endOfOpen - Box.Of(myscroll).Width));
    }

    /// The start panel may have come to lie over the node.
    void KeepInView(Box node)
    {
        Vector2 edge = node.ScreenCenter + Vector2.UnitX * NodeReach * Ui.Scale;
        if (!Box.Of(myscroll).Contains(edge)) targetScroll = myscroll.OffsetOf(node);
    }

    static (string, bool, bool) Choice(string mission) => (mission, MissionTempData.isModeHard, Korvane.MODE_DIOS);

    /// The start panel takes over, since it knows what to do for a player without bullets.
    void StartInPlace(MapNode node)
    {
        (MLoadMission.SelectedCharacter, MLoadMission.SelectedWeapon) = node.Imposed;
        CanvasUIUpper.Obtain().Dismiss(this);
        Object.Destroy();
        uiinicial.Serve(null);
        uiinicial.updateTextMission(MLoadMission.missionconfigData);
        uiinicial.ShowCanvas(0);
        uiinicial.PressStart();
    }

    void CreateMissions()
    {
        PendingChapter = null;
        foreach (DataChapter chapter in Campaign.Chapters)
        {
            EpisodioUI card = Episodio_template.Copy(myscroll.Content!.Transform);
            card.FillChapterData(chapter, this);
            episodes.Add(card);
            if (ChapterCountdown.SecondsLeft(chapter) is not (> 0 and var left)) continue;

            PendingChapter = new(episodes.Count - 1, Clock.Now.AddSeconds(left));
            if (Campaign.IsPlayable(chapter)) card.countdown.ShowOn(episodes[^2].TimeTripControl);
        }
    }

    void SetMode(bool isHard)
    {
        if (isHard == MissionTempData.isModeHard || !AllowSelectMissions) return;
        DeSelectMission();
        MissionTempData.isModeHard = isHard;
        Refresh();

        // The chapter that was open may be locked in this mode.
        PreselectMission();
    }
}
