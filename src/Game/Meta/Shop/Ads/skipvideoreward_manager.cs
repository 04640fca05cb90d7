namespace Halvex.Game;

/// Lets a buyer of the quiet route take a video's reward for a ticket instead. The tickets come back every 24 hours.
public class skipvideoreward_manager : Component
{
    public const int Closed = -1, Undecided = 0, Watch = 1, Skip = ApplovinAdsHandler.Shown;
    const string LeftKey = "skvi_left";
    const string DateKey = "skvi_date";
    const float HalfUse = 0.5f;
    const float SpentAlpha = 0.11f;

    public int defaultSkips = 5;
    public SceneObject skip_normal;
    public SceneObject consuming_skip_fx;
    public Label remaining_skips;
    public Label nextfull_refill;
    public Group canvas_btn_skip;

    public int Result { get; private set; }

    public bool IsConsuming { get; private set; }

    /// The player has one, or gets new ones now.
    public static bool HasTicket => Korvane.isPremiumAdsOffer_purchased
        && (SavedData.LoadInt(LeftKey, 1) > 0 || NextRefill < Clock.UtcNow);

    static DateTime NextRefill => SavedMoment.ReadOrStart(DateKey).AddDays(1);

    int Left => SavedData.LoadInt(LeftKey, defaultSkips);

    /// Yields the player's choice last, with the ticket used by then. Whom to ask is up to the caller.
    public static IEnumerator Offer()
    {
        var prompt = Resources.Spawn<skipvideoreward_manager>("KorvanePrefabs/CanvasUISkipVideo");
        if (prompt == null) yield break;

        while (prompt != null && prompt.Result == Undecided)
            yield return Undecided;
        if (prompt!.Result == Skip) prompt.ConsumeSkip();
        while (prompt != null && prompt.IsConsuming)
            yield return Undecided;
        Ui.FadeOut(prompt!.Object);
        prompt.Object.Destroy();
        yield return prompt.Result == Undecided ? Closed : prompt.Result;
    }

    protected override void OnStarted()
    {
        UpdateInfo();
        InvokeRepeating(nameof(CountDown), 1, 1);
    }

    public void press_skip() => Choose(Skip);

    public void press_watch() => Choose(Watch);

    public void press_close() => Choose(Closed);

    public void ConsumeSkip()
    {
        UpdateInfo();
        if (!IsConsuming) StartRoutine(UseTicket());
    }

    public void UpdateInfo()
    {
        DateTime due = NextRefill;
        if (due < Clock.UtcNow)
        {
            due = SavedMoment.Write(DateKey, Clock.UtcNow).AddDays(1);
            SavedData.SaveInt(LeftKey, defaultSkips);
        }
        // Rounded down to the second, since the format drops whole days.
        var wait = TimeSpan.FromSeconds(Math.Ceiling((due - Clock.UtcNow).TotalSeconds) - 1);
        nextfull_refill.Text = LoadLanguage.Format(
            "NAME_AND_VALUE", LoadLanguage.gettext("next_full_refill_in"), ConvertTime.TimeSpanToStringShortVersion(wait));
        remaining_skips.SetNumber(Math.Max(Left, 0));
        skip_normal.IsOn = Korvane.isPremiumAdsOffer_purchased;
        (canvas_btn_skip.Reacts, canvas_btn_skip.Alpha) = (Left > 0, Left > 0 ? 1 : SpentAlpha);
    }

    /// While a ticket is being used, its number changes with the effect.
    void CountDown()
    {
        if (!IsConsuming) UpdateInfo();
    }

    void Choose(int choice)
    {
        if (Result == Undecided) Result = choice;
    }

    IEnumerator UseTicket()
    {
        IsConsuming = consuming_skip_fx.IsOn = true;
        SavedData.SaveInt(LeftKey, Left - 1);
        yield return Wait.RealSeconds(HalfUse);
        remaining_skips.SetNumber(Left);
        yield return Wait.RealSeconds(HalfUse);
        IsConsuming = false;
    }
}
