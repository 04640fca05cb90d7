/*
 * Shows rank, combat level and balances over the menus and keeps them current. Obtain reuses the
 * bar behind instance or spawns one, and OnCreated destroys a second. OnStarted fills the display,
 * a timer then calls CheckRefills each second, and OnFrame moves the rank fill towards the target
 * that ShowRank set. AddExperience books points here or leaves them to the rank overlay.
 * CheckUpgradedCards announces a combat level that rose.
 */
namespace Halvex.Game;

/// The bar across the top of every menu: rank, wallet, the way back. Screens change the wallet through it, so that it shows.
public partial class CanvasUIUpper : Component
{
    const float RankFillPerSecond = 1.5f;
    const float LevelTickSeconds = 0.05f;
    const float LevelUpSeconds = 3;

    static CanvasUIUpper? current;

    public SceneObject UpperCanvasRoot;
    public Group mycanvasalpha;
    public Label levelcombat_text;
    public Label rank_text;
    public Label rank_percent_text;
    public Image rank_fillimage;
    public SceneObject subidaCard_fx;

    float rankFill;
    CanvasUIRank UIRank;

    public static CanvasUIUpper? instance => current.Live;

    /// The scene's bar, switched on; made when there is none.
    public static CanvasUIUpper Obtain()
    {
        CanvasUIUpper bar = instance ?? Resources.Spawn<CanvasUIUpper>("KorvanePrefabs/CanvasUIUpper")!;
        bar.Show();
        return bar;
    }

    protected override void OnCreated()
    {
        if (instance != null)
        {
            // A second bar leaves before it replaces current or subscribes to anything. Its
            // OnDestroyed finds nothing to remove, and removing a handler that was never added
            // does nothing.
            Object.Destroy();
            return;
        }
        current = this;
        // Before the screen is filled, which may show the combat level too. A mission has done it for its fight, and on the team
        // screen each skill finishes its own.
        if (SceneController.instance == null && Scene.Name != MenuRoutes.Team) LoadCartas.CompleteFinishedUpgrades();
        OnPurchaseResult += RefreshShop;
        Korvane.MaxEnergy_OnChange += UpdateRefillables;
        Korvane.MaxTickets_OnChange += UpdateRefillables;
        Korvane.MaxEventTickets_OnChange += UpdateRefillables;
    }

    protected override void OnEnabled()
    {
        InvokeRepeating(nameof(CheckRefills), 0, 1);
        InvokeRepeating(nameof(CheckNotifFreeCrates), 0, 1);
    }

    protected override void OnStarted()
    {
        CheckRefills();
        UpdateValues();
        // UpdateValues has just set the target; jumping to it spares the first display the climb
        // from empty.
        rank_fillimage.Fill = rankFill;
        checkBtns();
        StartShop();
        Check_Need_Gold(Scene.Name != MenuRoutes.Team ? LoadCartas.CheckCardPendingCompleteUpdate() : 0);
        // Until this runs, UpdateLevelcombat shows LevelLastTold, so the old level stands for a
        // moment before the count starts.
        Invoke(nameof(CheckUpgradedCards), 0.3f);
    }

    protected override void OnFrame()
    {
        rank_fillimage.Fill = Maths.MoveTowards(rank_fillimage.Fill, rankFill, RankFillPerSecond * Time.UnscaledDelta);
        // The percentage takes the target, not the moving fill, and drops fractions: 0.258 reads
        // 25 at once.
        rank_percent_text.SetNumber((int)(rankFill * 100), LoadLanguage.PercentFormat);
        WatchBackKey();
    }

    protected override void OnDisabled()
    {
        CancelInvoke(nameof(CheckRefills));
        CancelInvoke(nameof(CheckNotifFreeCrates));
    }

    protected override void OnDestroyed()
    {
        // Korvane's events outlive the bar; a handler left on them would keep it in memory and be
        // called after its end.
        Korvane.MaxEnergy_OnChange -= UpdateRefillables;
        Korvane.MaxTickets_OnChange -= UpdateRefillables;
        Korvane.MaxEventTickets_OnChange -= UpdateRefillables;
    }

    public void Show() => Object.IsOn = UpperCanvasRoot.IsOn = true;

    public void Hide() => UpperCanvasRoot.IsOn = false;

    /// Out of the way for the time of play; `Obtain` brings it back.
    public void SwitchOff() => Object.IsOn = false;

    public void ShowCanvas() => mycanvasalpha.Show(true);

    public void HideCanvas() => mycanvasalpha.Show(false);

    public void SetInteractable() => mycanvasalpha.Reacts = true;

    public void SetNotInteractable() => mycanvasalpha.Reacts = false;

    public void UpdateValues()
    {
        foreach (WalletCounter counter in GetAllInChildren<WalletCounter>(includeOff: true))
            counter.Refresh();
        UpdateRank();
        UpdateLevelcombat();
        UpdateVip();
        if (SceneController.instance != null) return;
        HideTwoPerks();
        HideEventTokens();
    }

    public void ExplainLevel() => MenuRoutes.Toast("COMBAT_LEVEL_HINT");

    public void UpdateLevelcombat() => levelcombat_text.SetNumber(LoadCartas.LevelLastTold ?? LoadCartas.ActualLevelCombat);

    /// Points that reach a new rank are booked by the overlay, together with the rank's pay.
    public void AddExperience(int experience, bool showCanvas = false)
    {
        int points = Korvane.player_RankPoints;
        // Whole ranks are compared: going from 4.8 to 5.1 opens the overlay, 4.2 to 4.8 does not.
        // On that path player_RankPoints is left alone here, or the points would count twice.
        if (showCanvas || (int)Korvane.CalculateRangoByPoints(points + experience) > (int)Korvane.CalculateRangoByPoints(points))
        {
            CanvasUIRank.AddIncrement(experience);
            UIRank ??= Resources.Spawn<CanvasUIRank>("KorvanePrefabs/CanvasUIRankOverlay")!;
            UIRank.DestroyOnContinue = false;
            UIRank.Show();
            return;
        }
        Korvane.player_RankPoints += experience;
        UpdateRank();
    }

    public void ShowRank(int rank, float share)
    {
        rankFill = share;
        rank_text.SetNumber(rank, "XP {0}");
        // A new rank can drop the share, say from 0.9 to 0.2; the fill then restarts at 0 and
        // climbs instead of running backwards.
        if (rank_fillimage.Fill > share) rank_fillimage.Fill = 0;
    }

    public void CheckRefills()
    {
        CheckShop();
        checkEquipoNotifications();
        // Step credits whole intervals counted from a stored start time, so how often it is called
        // does not set the pace. The counters are redrawn last, to show the new balances.
        Refill.Energy.Step();
        Refill.Tickets.Step();
        Refill.EventTickets.Step();
        UpdateRefillables();
    }

    void RefreshShop()
    {
        if (GoldPanel.isOpened()) GoldPanel.Refresh();
    }

    void UpdateRefillables()
    {
        obj_energy.Refresh();
        obj_tickets.Refresh();
        obj_eventtickets.Refresh();
    }

    /// Tells of the level-ups that ran out while the player was away.
    public void CheckUpgradedCards()
    {
        if (LoadCartas.LevelLastTold is not { } before) return;
        // Cleared first, so that a second call does nothing and the count can end on the actual
        // level.
        LoadCartas.LevelLastTold = null;
        checkEquipoNotifications();
        subidaCard_fx.IsOn = true;
        Invoke(nameof(EndLevelUp), LevelUpSeconds);
        if (IsRunning) StartRoutine(counterCombatLevel(before));
    }

    public void EndLevelUp() => subidaCard_fx.IsOn = false;

    IEnumerator counterCombatLevel(int from)
    {
        int target = LoadCartas.ActualLevelCombat;
        // Each tick adds a tenth of the rise, rounded down but at least 1: 10 to 35 shows 10, 12
        // and so on up to 34, then UpdateLevelcombat writes 35. Without a rise the loop is
        // skipped.
        for (int level = from; level < target; level += Math.Max((target - from) / 10, 1))
        {
            levelcombat_text.SetNumber(level);
            yield return Wait.Seconds(LevelTickSeconds);
        }
        UpdateLevelcombat();
    }

    void UpdateRank()
    {
        float rank = Korvane.CalculateRangoByPoints(Korvane.player_RankPoints);
        ShowRank((int)rank, rank % 1);
    }
}
