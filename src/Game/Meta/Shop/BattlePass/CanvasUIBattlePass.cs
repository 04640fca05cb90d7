/*
 * Draws the season and counts new points up, while the other half of the class keeps the stored
 * points, the purchases and the change of seasons. Create spawns the panel and passes GoOn to
 * Open; Refresh enters the season, rebuilds the track, stores the waiting points and lets
 * ShowPoints animate them. During a count shownPoints lags behind the stored Points, and the tiers
 * take that difference as the sign that counting is under way.
 */
namespace Halvex.Game;

/// The season's track, a free row over a premium one. When it closes, the game goes on as its opener has asked.
public partial class CanvasUIBattlePass : MenuPopup
{
    public enum ActionesOnClose { NONE, NEW_MISSION, RELOAD_MISSION, MENU_BATTLE, MENU_MAIN, TOURNAMENT }

    const float CountDelay = 1, CountSeconds = 2;

    public CanvasUIBattlePassItemDrawer itemTemplate;
    public BattlePassStep stepTemplate;
    public Transform tiers;
    public ScrollView track;
    public ChapterScenery scenery;
    public Label title;
    public Label seasonEnd;
    public Label pointsText;
    public Label newPointsText;
    public Label nextTier;
    public Image progress;
    public CanvasAnimation tierFlash;
    public SceneObject buyButton;
    public SceneObject premiumLogo;
    public SceneObject premiumEffect;
    public MenuPopup purchasePanel;
    public Transform previewRow;
    public SceneObject nothingYet;
    public Label priceText;
    public SoundSource countingLoop;
    public Clip? openClip, flashClip, premiumClip, purchaseClip;

    readonly List<BattlePassStep> steps = [];
    ActionesOnClose ActionOnClose;
    Action? closeCallback;
    /// <summary>
    /// Set by Refresh. Once it has passed, TryPay refreshes the panel instead of charging.
    /// </summary>
    DateTime end;
    int shownPoints;

    public static CanvasUIBattlePass Create()
    {
        CanvasUIUpper.Obtain();
        if (Scene.Find<TutorialMenusController>() is { IDTut: TutorialMenusController.WinPerk } tour) tour.CloseTutorial();
        var pass = Resources.Spawn<CanvasUIBattlePass>("KorvanePrefabs/CanvasUIBattlePass")!;
        pass.Open(pass.GoOn);
        return pass;
    }

    /// Also for those who go on without showing the pass.
    public static void Follow(ActionesOnClose action)
    {
        if (action == ActionesOnClose.NEW_MISSION) SceneController.instance.Live?.LoadNextMission();
        if (action == ActionesOnClose.RELOAD_MISSION) SceneController.instance.Live?.ReloadMission();
        // NONE, MENU_MAIN and TOURNAMENT lead nowhere from here; whoever asks for them must move
        // on by the callback or on their own.
        if (action != ActionesOnClose.MENU_BATTLE) return;

        CanvasUIMissions.AskForLastFought();
        MenuRoutes.Go(Korvane.SCREENS.battleMap, MenuRoutes.Map, saveToCloud: true);
    }

    /// Without a callback, an earlier one stays.
    public void ChangeActionOnClose(ActionesOnClose newaction, Action? closeCallback = null) =>
        (ActionOnClose, this.closeCallback) = (newaction, closeCallback ?? this.closeCallback);

    protected override void OnEnabled()
    {
        Sound.Play(openClip);
        InvokeRepeating(nameof(ShowTimeLeft), 1, 1);
    }

    public override void Refresh()
    {
        // Must come first: EnterSeason also sets Season and may reset points and premium, which
        // the lines below read.
        end = Clock.Now + EnterSeason();
        ShowTimeLeft();
        priceText.SetNumber(PremiumPrice);
        CheckIsPremium();
        if (Season == null) return;

        (title.Say, scenery.Chapter) = (Season.Title, Season.Chapter);
        InstantiateBattlePassItems();
        PopulatePurchasePremium();

        // Stored before they are counted up, so that closing early loses none.
        int before = Points, earned = Math.Max(SavedData.LoadInt(NewPointsKey), 0);
        if (earned > 0) Add_NewPoints(before, earned);
        ShowPoints(before, before + earned, CountDelay);
        // Scrolls to the tier after the one already reached, or to the last when there is none
        // after it.
        track.ScrollTo(Box.Of(steps[Math.Min(Season.TierAt(before) + 1, steps.Count - 1)]));
    }

    public void ShowTimeLeft() =>
        seasonEnd.Text = ConvertTime.TimeSpanToString(end > Clock.Now ? end - Clock.Now : TimeSpan.Zero);

    public void OpenPurchasePremium()
    {
        Sound.Play(purchaseClip);
        // Filled again, because Refresh filled the row before it added the new points, and a
        // skipped tier may have raised them since.
        PopulatePurchasePremium();
        purchasePanel.Open();
    }

    void InstantiateBattlePassItems()
    {
        // Tiers and steps are emptied together, so that an index in the season's list stays valid
        // for steps.
        tiers.DestroyChildren();
        steps.Clear();
        for (int tier = 0; tier < Season!.TierList.Count; tier++)
            steps.Add(stepTemplate.Copy(tiers).SetData(Season, tier, Skip_Prize));
    }

    /// The rewards that buying the pass would bring at once.
    void PopulatePurchasePremium()
    {
        previewRow.DestroyChildren();
        foreach (var (tier, data) in Season!.TierList.Index())
        {
            if (data.premium_reward != null && data.pointsToUnlock <= Points)
                itemTemplate.Copy(previewRow).SetData(Season, tier, isfree: false);
        }
        nothingYet.IsOn = previewRow.Children.Count == 0;
        // Half of the free width goes in front to centre the row: four items of 100 in a parent of
        // 600 get a pad of 100. A row that is too wide gets none.
        float spare = Box.Of(previewRow.Parent!).Width - previewRow.Children.Sum(item => Box.Of(item).Width);
        previewRow.Get<Row>()!.Pad = MathF.Max(spare / 2, 0);
    }

    void CheckIsPremium() => (premiumLogo.IsOn, buyButton.IsOn) = (IsPremium, !IsPremium && Season != null);

    void ShowPremiumBought()
    {
        purchasePanel.Close();
        Sound.Play(premiumClip);
        premiumEffect.IsOn = true;
        CheckIsPremium();
        // Redraws at the shown count, not the stored one, so a count under way neither jumps nor
        // flashes.
        UpdatePoints(shownPoints, canFlash: false);
    }

    void ShowPoints(int from, int to, float delay)
    {
        // A count that is cut off never reaches its own Stop, so the loop sound is silenced here
        // too.
        StopAllRoutines();
        countingLoop.Stop();
        UpdatePoints(from, canFlash: false);
        newPointsText.Text = to > from ? $"+{to - from}" : "";
        steps.ForEach(step => step.SetGain(from, to));
        if (to > from) StartRoutine(animationScorePoints(from, to, delay));
    }

    /// The header and the whole track follow one count, so each tier lights up at the moment at which it is passed.
    void UpdatePoints(int points, bool canFlash)
    {
        int tier = Season!.TierAt(points);
        // Compared before shownPoints is overwritten, as it needs the tier of the previous count.
        bool isNewTier = canFlash && tier != Season.TierAt(shownPoints);
        shownPoints = points;
        pointsText.Text = $"{points}/{Season.PointsOf(tier + 1)}";
        // With tiers at 0, 100 and 200, 120 points give "120/200" and next tier 2; from 200 on
        // there is no next tier and a dash stands here.
        nextTier.Text = tier + 1 < steps.Count ? $"{Season.NumberAt(points) + 1}" : "-";
        progress.Fill = Season.Share(tier, points);
        steps.ForEach(step => step.UpdateData(points, isCounting: points != Points));
        if (!isNewTier) return;

        Sound.Play(flashClip);
        tierFlash.StartingAndShow();
        steps[tier].Celebrate();
    }

    IEnumerator animationScorePoints(int last, int current, float delay)
    {
        yield return Wait.Seconds(delay);
        countingLoop.Play();
        for (float share = 0; share < 1; share += Time.Delta / CountSeconds)
        {
            // Rounded up, so the first point shows early: from 100 to 150, a share of 0.01 gives
            // 101.
            int points = last + Maths.CeilToInt(share * (current - last));
            if (points != shownPoints) UpdatePoints(points, canFlash: true);
            yield return null;
        }
        countingLoop.Stop();
        // The loop can end short of the total, so the exact value is set here. If it was already
        // shown, the tier is unchanged and nothing flashes twice.
        UpdatePoints(current, canFlash: true);
    }

    void GoOn()
    {
        purchasePanel.Close();
        Object.Destroy();
        // Runs before Follow, so the callback has finished by the time a mission loads or the map
        // opens.
        closeCallback?.Invoke();
        Follow(ActionOnClose);
    }
}
