/*
 * Shows the free crates that CratesStack keeps in the progress file. UpdateCounterDown sets the
 * pictures and starts Tick, which rereads the time left, prices the offer to skip the wait and
 * switches the buttons; OnFrame slides the row towards the share that Tick worked out. A crate is
 * taken in two steps: the end of the wait or a payment makes it ready, then OnClaim gives it and
 * starts the next countdown.
 */
namespace Halvex.Game;

/// The next three free crates on their way in, with the time to the first and an offer to have it now.
public class CrateStackUI : Component
{
    const float GlowAlpha = 0.3f;
    const float SlidePerSecond = 2;
    const int NoOfferInLastSeconds = 10;
    const float WaitWithoutSubscription = 1.25f;

    public CratesData Data;
    public List<CrateTypeDesc> CrateTypes = [];
    public List<Image> Crates = [];
    public List<Graphic> FxCrates = [];
    public Transform row;

    /// Where the row stands at the start of a wait, and at its end.
    public List<Vector3> Points = [];
    public Label TimeLeft;
    public Label TimeLeftPremiumSimulated;
    public SceneObject ClaimBt;
    public SceneObject flechas_animadas;
    public SceneObject receive_now_obj;
    public Label receive_now_prize;
    public SceneObject btn_open_receive_now, btn_close_receive_now;

    /// The offer that the two buttons open and close.
    public SceneObject receive_now_panel;
    public SceneObject? video_reward_obj;

    /// <summary>
    /// Set by Tick and charged as it stands by OnPressReceiveNow, so the player pays the price last
    /// shown.
    /// </summary>
    int real_gold_needed;
    /// <summary>
    /// The part of the wait still to go, from 1 down to 0; shownShare trails behind it so that the
    /// row moves smoothly.
    /// </summary>
    float shareLeft, shownShare;

    /// <summary>
    /// TimeSpan.Hours leaves out whole days, so this suits spans below 24 hours.
    /// </summary>
    public static string FormatTimeSpan(TimeSpan ts, char hoursSep = ':', char minutesSep = ':') =>
        $"{ts.Hours:00}{hoursSep}{ts.Minutes:00}{minutesSep}{ts.Seconds:00}";

    public void UpdateCounterDown()
    {
        for (int place = 0; place < CratesStack.STACK_SIZE; place++) setCrate(place, CratesStack.NextCrateType(place));
        // Ends the former repetition, as this runs again after each claim and the ticks would pile
        // up.
        CancelInvoke();
        Tick();
        shownShare = shareLeft;
        // A speed of 4 ticks every 0.25 seconds; Max keeps a speed of 0 from dividing by zero.
        float interval = 1f / Math.Max(CratesStack.currentTimeSpeed(), 1);
        InvokeRepeating(nameof(Tick), interval, interval);
    }

    public void UpdateSpeedCrates() => UpdateCounterDown();

    public void setCrate(int crate, int type)
    {
        Crates[crate].Picture = CrateTypes[type].img;
        FxCrates[crate].Color = CrateTypes[type].color.WithAlpha(GlowAlpha);
    }

    public void OnClaim()
    {
        // Read before the claim, which sets PendingCrate back to NoCrate.
        int kind = CratesStack.PendingCrate;
        if (kind == CratesStack.NoCrate || MenuRoutes.IsLeaving) return;

        CratesStack.ClaimPendingCrate();
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_CRATES_VARIABLE, 1);
        Korvane.rateus_happysituations++;
        CanvasUIRecompensa screen = CanvasUIRecompensa.Create();
        screen.InvokerScene = "CRATE";
        screen.CreateSorterCardsFromCofre(Data, kind);
        UpdateCounterDown();
    }

    public void OnPressReceiveNow()
    {
        // Nothing is charged for a ready crate, even if its wait ended after the last tick.
        if (CratesStack.NewCrateAvailable()) return;
        if (Korvane.gold() < real_gold_needed)
        {
            CanvasUIUpper.Obtain().OfferMissingGold(real_gold_needed - Korvane.gold());
            return;
        }
        CanvasUIUpper.Obtain().QuitaGold(real_gold_needed);
        CratesStack.ReduceTimebyGold();
        SavedData.saveAllDataLocal();
        Tick();
    }

    public void PressOpen_ReceiveNow() => ShowOffer(true);

    public void PressClose_ReceiveNow() => ShowOffer(false);

    public void Tick()
    {
        bool isReady = CratesStack.NewCrateAvailable();
        // A crate made ready by gold leaves the saved start time as it was, so the time left must
        // be forced to zero here.
        TimeSpan left = isReady ? TimeSpan.Zero : CratesStack.NextFreeCrateTimeLeft();
        int seconds = CratesStack.CurrentCrateTime();
        shareLeft = seconds > 0 ? Maths.Clamp01((float)left.TotalSeconds / seconds) : 0;
        // The price falls with the wait: half the wait left at a full price of 50 costs 25. It is
        // rounded up and is at least 1.
        real_gold_needed = Math.Max(Maths.CeilToInt(shareLeft * CratesStack.Gold_Needed()), 1);

        ClaimBt.IsOn = isReady;
        TimeLeft.Object.IsOn = flechas_animadas.IsOn = !isReady;
        receive_now_obj.IsOn = left.TotalSeconds > NoOfferInLastSeconds;
        receive_now_prize.SetNumber(real_gold_needed);
        video_reward_obj?.IsOn = receive_now_obj.IsOn && Korvane.isUserWithFreeVideosToReduceTimeCrates;
        if (!receive_now_obj.IsOn) PressClose_ReceiveNow();
        ShowTime(left, seconds);
    }

    protected override void OnStarted()
    {
        Object.IsOn = MenuRoutes.IsMarketOpen;
        if (Object.IsOn) UpdateCounterDown();
    }

    protected override void OnFrame()
    {
        shownShare = Maths.MoveTowards(shownShare, shareLeft, SlidePerSecond * Time.UnscaledDelta);
        row.LocalPosition = Vector3.Lerp(Points[1], Points[0], shownShare);
    }

    /// A player whose crates come faster also sees how long he would have waited.
    void ShowTime(TimeSpan left, int seconds)
    {
        int speed = CratesStack.currentTimeSpeed();
        bool isPremium = Korvane.IsPremiumSubscriptionActive;
        TimeLeft.Text = FormatTimeSpan(left);
        TimeLeftPremiumSimulated.Object.IsOn = TimeLeft.Object.IsOn && (isPremium || speed > 1);
        TimeSpan spared = TimeSpan.FromSeconds(Maths.CeilToInt(seconds * WaitWithoutSubscription) - seconds);
        // With a speed of 2, 60 seconds left read as 120. At normal speed a quarter of the whole
        // wait is added instead: 900 seconds for a wait of 3600, however much is left.
        TimeLeftPremiumSimulated.Text = $"( {FormatTimeSpan(speed > 1 ? left * speed : left + spared)} )";
    }

    void ShowOffer(bool isOpen)
    {
        receive_now_panel.IsOn = btn_close_receive_now.IsOn = isOpen;
        btn_open_receive_now.IsOn = !isOpen;
    }
}
