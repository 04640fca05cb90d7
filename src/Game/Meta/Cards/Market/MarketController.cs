/*
 * Runs the crate market, which shows either three offers or one chosen crate, paid for with gold,
 * a credit or a video. tipoPremio holds the kind in play and must be set before Button_Buy_5 or
 * OpenObtenerCartas, which take the price, the contents and the analytics name from it. A purchase
 * takes its payment first, then opens the reward screen, whose transaction goes to the metrics.
 * buttonboxcanvas tells which view is up, and so what the back button does.
 */
namespace Halvex.Game;

/// The black market: crates for gold, for a video or for a credit.
public partial class MarketController : MenuScreen, IBackButtonHandler
{
    /// <summary>
    /// The numbers index crateCards, crateColors, offers and the table's crates, so a new kind or
    /// another order must be matched in all of them and in the usual prices in Fill.
    /// </summary>
    public enum _tipoPremio { Classic, Rare, Epic }

    const string FreeCratesKey = "frc";
    const int UsualClassicPrice = 20;
    const int VideoCratesPerDay = 3;

    public CratesData Data, DataC;

    /// All three by kind of crate.
    public List<DataCard> crateCards = [];
    public List<Color> crateColors = [];
    public List<CrateOffer> offers = [];

    public SceneObject buttonboxcanvas;

    /// One crate alone, with all its chances, in place of the three.
    public CrateOffer chosenOffer;
    public MenuPopup lootinfoobj;
    public List<CrateContents> lootLists = [];
    public SceneObject VideoButton, VideoRequesting, VideoNotification;
    public SceneObject FeaturedHeroObj;
    public CardFace FeaturedHeroImage, FeaturedWeaponImage;

    CanvasUIUpper UpperUI;
    _tipoPremio tipoPremio;

    public int BacksCounter { get; set; }

    static DailyAllowance VideoCrates => new("cvpd", "cvpdl", VideoCratesPerDay);

    CratesData Table => Korvane.isUserWithABTest_CratesDataC ? DataC : Data;
    /// <summary>
    /// Part of the analytics names: Rare is reported as "craterare" when chosen and "rare_big" when
    /// bought.
    /// </summary>
    string KindName => tipoPremio.ToString().ToLowerInvariant();

    /// A classic crate on credit. Saved games may hold some; nothing gives new ones.
    public static void AddFreeCrate() => SavedData.SaveInt(FreeCratesKey, SavedData.LoadInt(FreeCratesKey, 0) + 1);

    public void SelectCrate(int kind)
    {
        tipoPremio = (_tipoPremio)kind;
        Fill(chosenOffer, tipoPremio);
        ShowChoice(isShown: false);
        Report("crate" + KindName, "swapMenu");
    }

    public void CloseSelectCrate()
    {
        Report("crate" + KindName, "cancel");
        PressContinueRecompensa();
    }

    /// <summary>
    /// Also sets up the first view when the market starts. ShowChoice comes before Refresh, which
    /// then skips the chosen offer because it is off.
    /// </summary>
    public void PressContinueRecompensa()
    {
        tipoPremio = _tipoPremio.Classic;
        ShowChoice(isShown: true);
        Refresh();
    }

    public void Button_Buy_5_Direct(int kind)
    {
        tipoPremio = (_tipoPremio)kind;
        Button_Buy_5();
    }

    public void Button_Buy_5()
    {
        // Drops presses while a reward is open, the scene is being left or a video is under way,
        // so that one payment cannot run into another.
        if (CanvasUIRecompensa.IsOpen || MenuRoutes.IsLeaving || VideoRequesting.IsOn) return;

        // Read once, before the credit is used. Asked again after the last credit is gone, PriceOf
        // would give the full price for a crate that was free.
        int price = PriceOf(tipoPremio);
        if (Korvane.gold() < price)
        {
            canvasuinogold.Show(price - Korvane.gold());
            return;
        }
        // On credit the price is 0, so the gold check above passes and QuitaGold takes 0.
        if (IsOnCredit(tipoPremio)) SavedData.SaveInt(FreeCratesKey, SavedData.LoadInt(FreeCratesKey, 0) - 1);
        UpperUI.QuitaGold(price);

        CanvasUIRecompensa screen = OpenObtenerCartas();
        // A crate on credit counts as a reward in the metrics, and a paid one as a purchase.
        if (price == 0) Metricas.AddReward("blackmarket", KindName, screen.ToTransaction());
        else Metricas.AddTransaction(KindName + "_big", "blackmarket", "PURCHASE", screen.ToTransaction(Paid.Gold(price)));
    }

    /// One crate for each visit, and a few a day.
    public void RequestVideo()
    {
        if (AppExitManager.IsNativePopupOnForeground) return;

        (VideoButton.IsOn, VideoRequesting.IsOn) = (false, true);
        StartRoutine(RewardedVideo.Show("", VideoCallback));
    }

    public void OpenLootInfo()
    {
        foreach (var (kind, list) in lootLists.Index()) list.Show(Table.Crates[kind]);
        lootinfoobj.Open();
    }

    public bool CanHandleBack() => true;

    public void OnBack()
    {
        if (buttonboxcanvas.IsOn) MenuRoutes.Back();
        else CloseSelectCrate();
    }

    protected override void OnStarted()
    {
        Report("blackmarket", "show");
        // Must come before the scrap corner and the buy buttons are used, as both charge gold
        // through UpperUI.
        UpperUI = CanvasUIUpper.Obtain();
        UpperUI.show_backButton(this);
        ApplovinAdsHandler.instance.PreloadVideoReward();
        VideoButton.IsOn = VideoCrates.Left > 0;
        PressContinueRecompensa();
        ShowFeaturedHero();
        load_crates();
        OpenScrapCorner();
    }

    protected override void Refresh()
    {
        foreach (var (kind, offer) in offers.Index()) Fill(offer, (_tipoPremio)kind);
        // The chosen crate is a fourth offer with its own display, so it needs filling again when
        // prices or credits change.
        if (chosenOffer.Object.IsOn) Fill(chosenOffer, tipoPremio);
        checkIfHaveScrap();
    }

    static void Report(string control, string interaction) =>
        Metricas.AddUIInteraction(control, Korvane.currentScreen.ToString(), interaction);

    static bool IsOnCredit(_tipoPremio kind) => kind == _tipoPremio.Classic && SavedData.LoadInt(FreeCratesKey, 0) > 0;

    /// <summary>
    /// A credit makes a classic crate free and leaves the other kinds at their price.
    /// </summary>
    static int PriceOf(_tipoPremio kind) => kind switch
    {
        _tipoPremio.Rare => Korvane.coste_5_cofre_rare_gold,
        _tipoPremio.Epic => Korvane.coste_5_cofre_epic_gold,
        _ => IsOnCredit(kind) ? 0 : Korvane.coste_5_cofre_classic_money,
    };

    void Fill(CrateOffer offer, _tipoPremio kind)
    {
        // Usual prices by kind; those for rare and epic are read from the saves, with 50 and 100
        // when none is there.
        int[] usualPrices = [UsualClassicPrice, SavedData.LoadInt("ccrg", 50), SavedData.LoadInt("cceg", 100)];
        int place = (int)kind;
        offer.Show(crateCards[place], crateColors[place], Table.Crates[place], PriceOf(kind), usualPrices[place]);
    }

    void ShowChoice(bool isShown) => (buttonboxcanvas.IsOn, chosenOffer.Object.IsOn) = (isShown, !isShown);

    /// Its save takes the price along.
    CanvasUIRecompensa OpenObtenerCartas()
    {
        CanvasUIRecompensa screen = CanvasUIRecompensa.Create();
        screen.CreateSorterCardsFromCofre(Table, (int)tipoPremio);
        return screen;
    }

    void VideoCallback(bool success)
    {
        VideoRequesting.IsOn = false;
        // A failed video brings back the button with a notice and uses up nothing of the day's
        // allowance.
        VideoButton.IsOn = VideoNotification.IsOn = !success;
        if (!success) return;

        VideoCrates.Use();
        // The player may have chosen another kind before or during the video, but a video pays for
        // a classic crate.
        tipoPremio = _tipoPremio.Classic;
        Metricas.AddTransaction(KindName, "blackmarket", "PURCHASE", OpenObtenerCartas().ToTransaction(Paid.Video()));
    }

    void ShowFeaturedHero()
    {
        FeaturedHeroObj.IsOn =
            MenuRoutes.IsMarketOpen && Korvane.isUserWithABTest_FeaturedHero && SavedData.HasData(canvasuimenupersonaje.HeroKey);
        FeaturedHeroImage.Card = CrateDraw.FeaturedHero;
        FeaturedWeaponImage.Card = CrateDraw.FeaturedWeapon;
    }
}
