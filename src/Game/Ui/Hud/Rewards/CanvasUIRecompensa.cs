namespace Halvex.Game;

/// The screen through which rewards reach the player: cards lie face down, and each is granted as it is turned over.
/// What has not been turned over yet is stored as pending, so that closing the game loses nothing.
public partial class CanvasUIRecompensa : Component, IBackButtonHandler
{
    const float FadeDelay = 0.5f, FadePerSecond = 5.5f;
    const float ChestDelay = 0.5f;
    const float RevealInterval = 0.3f, DealInterval = 0.1f;
    const float ContinueDelay = 0.2f, LockAfterGold = 2;
    const int MostInOneRow = 8;
    const float UpperRow = 30, LowerRow = -120;

    /// Two rows lie higher than one, clear of the buttons.
    const float RiseOfTwoRows = 28;

    /// The spacing at which a card has its full size.
    const float RoomOfACard = 180;

    static readonly List<CanvasUIRecompensa> stacked = [];

    /// "CAMPAIGN" logs extra cards as a mission's reward, and "EVENT" gives the cards the back of an event.
    public string InvokerScene = "";

    /// Where the analytics say that the currencies came from, unless it is a chest.
    public string source_id = "";

    public CartaUI CartaTemplate;
    public Transform cardsRoot;
    public Group mycanvas;
    public Label title;
    public Label eligecartastext;
    public Button btnopen;
    public Button btncontinue;

    /// By type of crate.
    public List<Asset<SceneObject>> cofresPrefabAsset = [];
    public Transform cofres_root;

    /// Hidden until the chest has opened, and hidden for good when there is one.
    public List<SceneObject> HidePreviouslyCofres = [];
    public List<SceneObject> HideOnCofres = [];
    public Clip? audioclip_cofreopen;
    public Clip? audioclip_open;

    public readonly List<CartaUI> CartasElegidas = [];

    readonly List<CartaUI> CartasSinMostrar = [];
    float timetoshow, TargetAlpha = 1;
    bool isOpeningAll;
    Routine? enableBtnCoroutine;

    public static bool IsOpen => stacked.Count > 0;
    public static bool IsHandingOver => stacked.Exists(screen => screen.PicksLeft > 0 || screen.isShowingUnlock);

    public CanvasUIUpper UpperUI { get; private set; }
    public int BacksCounter { get; set; }
    public int ExtraCardPrice => Korvane.DEFAULT_OPEN_CARD_BYGOLD * MultiplierOpenedByGold;
    public int PicksLeft => Math.Max(totalstars - CartasElegidas.Count, 0);

    IEnumerable<CartaUI> FaceDown => CartasSinMostrar.Except(CartasElegidas);

    /// One that has cards for sale stays: the newer screen may be bringing the gold for them.
    bool GivesWay => !MissionRewards && btncontinue.Usable && !FaceDown.Any(IsOnOffer);

    /// The caller fills it in the same frame.
    public static CanvasUIRecompensa Create() => Resources.Spawn<CanvasUIRecompensa>("KorvanePrefabs/CanvasUIRecompensa")!;

    public bool IsOnOffer(CartaUI card) => PicksLeft == 0 && FaceDown.Contains(card) && !hasLeft;

    public void SelectCard(CartaUI cardSelected)
    {
        if (PicksLeft > 0 && FaceDown.Contains(cardSelected)) Open(cardSelected);
    }

    public void OpenAll()
    {
        if (isOpeningAll) return;

        isOpeningAll = true;
        StartRoutine(OpenOneByOne());
    }

    public void OpenByGold(CartaUI cardSelected)
    {
        if (!IsOnOffer(cardSelected)) return;

        StopRoutine(enableBtnCoroutine);
        enableBtnCoroutine = StartRoutine(LockExits());
        MissionDraw.CountGoldOpening();
        OpenExtra(cardSelected, "PURCHASE", Paid.Gold(ExtraCardPrice));
    }

    public void OpenByVideo(CartaUI cardSelected)
    {
        if (IsOnOffer(cardSelected)) OpenExtra(cardSelected, "REWARD", Paid.Video());
    }

    public void HideButtonsVideo() => CartasSinMostrar.ForEach(card => card.hideVideoRequest());

    public void ShowButtonsVideo()
    {
        foreach (CartaUI card in FaceDown) card.ShowVideoRequest();
    }

    public void CofreOpen()
    {
        Log.Info("Cofre Abierto");
        HidePreviouslyCofres.ForEach(hidden => hidden.IsOn = true);
    }

    public bool CanHandleBack() => true;

    /// Back never leaves a free card behind: it first turns them over.
    public void OnBack()
    {
        if (PicksLeft > 0) OpenAll();
        else if (btncontinue.Usable) PressContinue();
    }

    /// An older screen gives way. What it has not handed over stays pending, and whoever waited for it now waits for this one.
    protected override void OnCreated()
    {
        foreach (CanvasUIRecompensa older in stacked.FindAll(screen => screen.GivesWay))
        {
            Closed += older.Closed;
            HasOwnRoute |= older.HasOwnRoute;
            newCharacterWeaponUnlocked.AddRange(older.newCharacterWeaponUnlocked);
            older.Object.Destroy();
        }
        if (IsOpen) Get<Canvas>()!.Order = stacked[^1].Get<Canvas>()!.Order + 1;
        stacked.Add(this);
    }

    protected override void OnStarted()
    {
        UpperUI = CanvasUIUpper.Obtain();
        UpperUI.CloseGoldPanel(disableUpperUI: true);
        UpperUI.show_backButton(this, doshowback: false);
        UpperUI.hide_temporalbackButton();
        timetoshow = Time.Real + FadeDelay;
        if (RandomSortedCards.Count > totalstars) ApplovinAdsHandler.instance.PreloadVideoReward();

        LayOutCards();
        ShowPicks();
        if (cofrePrevio) StartRoutine(OpenChest());
        else Sound.Play(audioclip_open);
        if (PicksLeft == 0) StartRoutine(EndPicking());
        if (TutorialMenusController.Step != TutorialMenusController.TourOver) TutorialMenusController.Open();
        StartRoutine(CoverScene());
    }

    protected override void OnFrame()
    {
        if (Time.Real < timetoshow) return;

        float alpha = Maths.Lerp(mycanvas.Alpha, TargetAlpha, Time.UnscaledDelta * FadePerSecond);
        mycanvas.Alpha = MathF.Abs(alpha - TargetAlpha) < 0.02f ? TargetAlpha : alpha;
        mycanvas.Reacts = TargetAlpha > 0;
        if (TargetAlpha == 0 && mycanvas.Alpha == 0) Object.Destroy();
    }

    protected override void OnDestroyed() => stacked.RemoveAll(screen => ReferenceEquals(screen, this));

    static void DrawScene(bool isDrawn) => Scene.Find<HideOnCanvasRecompensa>()?.cam?.Enabled = isDrawn;

    // The cards come last, so what lies behind is covered by then. An older screen that gave way has left it dark.
    IEnumerator CoverScene()
    {
        DrawScene(true);
        yield return Wait.Until(() => mycanvas.Alpha == 1);
        DrawScene(false);
    }

    void LayOutCards()
    {
        int count = RandomSortedCards.Count, inUpperRow = count > MostInOneRow ? (count + 1) / 2 : count;
        float narrowing = Maths.Clamp(Screen.Size.X / Screen.Size.Y / (Ui.ReferenceSize.X / Ui.ReferenceSize.Y), 0.5f, 1);
        float spacing = narrowing * count switch { < 6 => 170, 6 => 150, 7 => 130, _ => 110 };
        int look = cofrePrevio && tipoCofre == CratesData.Tournament ? 1 : InvokerScene == "EVENT" ? 2 : 0;
        for (int i = 0; i < count; i++)
        {
            var (column, columns) = i < inUpperRow ? (i, inUpperRow) : (i - inUpperRow, count - inUpperRow);
            float height = count == inUpperRow ? 0 : RiseOfTwoRows + (i < inUpperRow ? UpperRow : LowerRow);
            CartaUI card = CartaTemplate.Copy(cardsRoot);
            card.LieFaceDown(this);
            card.UpdateContenedorMaterial(look);
            Deal(card, new Vector3(spacing * (column - (columns - 1) / 2f), height, 0), spacing / RoomOfACard, i * DealInterval);
            CartasSinMostrar.Add(card);
        }
    }

    /// The card flies to its place from where a chest stands.
    void Deal(CartaUI card, Vector3 place, float scale, float delay)
    {
        Entrance flight = card.Get<Entrance>()!;
        (flight.target_Position, flight.target_scale) = (place, new Vector3(scale));
        flight.Delay = flight.DelayTimeAniScale = delay + (cofrePrevio ? 0 : FadeDelay);
        flight.Starting();
    }

    IEnumerator OpenChest()
    {
        foreach (SceneObject hidden in HidePreviouslyCofres.Concat(HideOnCofres)) hidden.IsOn = false;
        cofreopenEvent chest = cofresPrefabAsset[tipoCofre].Value!.Copy(cofres_root).GetInChildren<cofreopenEvent>()!;
        chest.uirecompensa = this;
        title.Text = LoadLanguage.Upper(chest.title);

        yield return Wait.RealSeconds(ChestDelay);
        chest.Get<Animator>()!.SetTrigger("cofre_open");
        Sound.Play(audioclip_cofreopen);
    }

    IEnumerator OpenOneByOne()
    {
        yield return Wait.Until(() => cardsRoot.Object.IsOn);
        while (PicksLeft > 0)
        {
            Open(FaceDown.First());
            yield return Wait.RealSeconds(RevealInterval);
        }
    }

    void OpenExtra(CartaUI card, string type, TradeCurrency paid)
    {
        _SortedCards entry = RandomSortedCards[indexSorteCardsAccepted];
        var transaction = new MyTransaction { paid = paid };
        Metricas.FillTransaction([(entry.card_info, entry.num_cards)], transaction);
        transaction.items.ForEach(item => item.type = "Card");
        Open(card);

        if (InvokerScene != "CAMPAIGN") Metricas.AddTransaction("card", "UNKNOWN", type, transaction);
        else Metricas.AddExtraTransactionMissionRewards("card", type, MissionTempData.PreviousObjetivesCompleted, transaction);
    }

    void Open(CartaUI card)
    {
        CartasElegidas.Add(card);
        card.Card_Accepted();
        ShowPicks();
        if (PicksLeft > 0) return;

        SaveCards();
        StartRoutine(EndPicking());
    }

    void ShowPicks()
    {
        eligecartastext.Object.IsOn = btnopen.Object.IsOn = PicksLeft > 0;
        string left = CartasElegidas.Count > 0 ? " " + LoadLanguage.Format("({0} LEFT)", PicksLeft) : "";
        eligecartastext.Text = LoadLanguage.Format(totalstars == 1 ? "CHOOSE {0} CARD" : "CHOOSE {0} CARDS", totalstars) + left;
    }

    IEnumerator EndPicking()
    {
        yield return Wait.RealSeconds(ContinueDelay);
        foreach (CartaUI card in FaceDown) card.ShowOpenByGold();
        CartasElegidas.ForEach(card => card.AvailableToPressToUpgradeNow());
        showBtContinue();
    }

    IEnumerator LockExits()
    {
        btncontinue.Usable = retrybutton.Usable = false;
        yield return Wait.RealSeconds(LockAfterGold);
        btncontinue.Usable = retrybutton.Usable = true;
    }
}
