/*
 * Shows the balance of one refill and sells a fill for gold, or one energy for a video.
 * ElementToFill chooses the Refill that the whole panel reads. Tick calls Refresh every second
 * while the panel is enabled, and closes it when the balance has risen. Purchase closes the panel,
 * checks, takes the gold, reports and then adds. ShowVideo only asks for the video; PayVideo is
 * its callback and does the paying.
 */
namespace Halvex.Game;

/// Fills energy or tickets up for gold, or adds one energy for a video.
public class FillPanelUI : MenuPopup
{
    public enum FillType { ENERGY, TICKETS, EVENTTICKETS }

    public FillType ElementToFill;
    public int VideosPerDay = 3;
    public Label BalanceText;
    public Label FillText;
    public Label GoldText;
    public Button FillBt;
    public Button btn_showvideo;

    /// <summary>
    /// The balance as last drawn, which Tick compares with the new one.
    /// </summary>
    int shownBalance;

    /// <summary>
    /// The property has the name of its type. Inside the switch, Refill.Energy is the type's static
    /// member, while Refill.IsFull elsewhere goes through this property.
    /// </summary>
    public Refill Refill => ElementToFill switch
    {
        FillType.ENERGY => Refill.Energy,
        FillType.TICKETS => Refill.Tickets,
        _ => Refill.EventTickets,
    };

    /// <summary>
    /// Made anew at each read, so Use in PayVideo and Left in Refresh work on different objects,
    /// and the count cannot rest in a field of this panel.
    /// </summary>
    DailyAllowance Videos => new("vpe", "vpec", VideosPerDay);

    /// Event tickets and endless energy never run low, so gold would buy nothing.
    bool IsFull => Refill.IsFull || Refill.IsEndless || ElementToFill == FillType.EVENTTICKETS;

    protected override void OnEnabled() => InvokeRepeating(nameof(Tick), 1, 1);

    protected override void OnDisabled() => CancelInvoke();

    public override void Refresh()
    {
        Refill.Step();
        shownBalance = Refill.Balance;
        BalanceText.Text = $"{shownBalance}/{Refill.Maximum}";
        FillText.Text = IsFull
            ? LoadLanguage.gettext(ElementToFill == FillType.ENERGY ? "FULL ENERGY" : "FULL TICKETS")
            : LoadLanguage.Format("REFILL_NEXT", ConvertTime.convertLongToTimeStringShort(Refill.SecondsToNext));
        GoldText.SetNumber(Korvane.DEFAULT_REFILL_ENERGY_BYGOLD);
        FillBt.Usable = !IsFull;
        btn_showvideo.Object.IsOn =
            ElementToFill == FillType.ENERGY && !Refill.IsEndless && MLoadMission.IsCleared("mission_7") && Videos.Left > 0;
    }

    public void Purchase()
    {
        Close();
        CanvasUIUpper bar = CanvasUIUpper.Obtain();
        int price = Korvane.DEFAULT_REFILL_ENERGY_BYGOLD;
        // Asked again at the press, since the refill may have filled up after the last redraw; no
        // gold is taken then.
        if (IsFull) return;
        if (Korvane.gold() < price)
        {
            // Only the difference is offered: with a price of 50 and 30 in gold, that is 20.
            bar.OfferMissingGold(price - Korvane.gold());
            return;
        }
        bar.QuitaGold(price);
        Report(price);
        if (ElementToFill == FillType.ENERGY) bar.AddEnergy(Refill.Maximum, isclamp: true);
        else if (ElementToFill == FillType.TICKETS) bar.AddTickets(Refill.Maximum, isclamp: true);
        else bar.AddeventTickets(Refill.Maximum, isclamp: true);
    }

    public void ShowVideo()
    {
        Korvane.Ads_LastClick = "VideoPerEnergy";
        RewardedVideo.Request("FillEnergy", PayVideo, source: "energy", mayPromote: true);
    }

    /// Whoever waits here for the next one is let go once it has come.
    void Tick()
    {
        // Must be read before Refresh overwrites it. From 4 to 5 the panel closes; an equal or
        // lower balance leaves it open.
        int before = shownBalance;
        Refresh();
        if (shownBalance > before) Close();
    }

    void PayVideo()
    {
        Videos.Use();
        DailyAllowance.CountVideo();
        CanvasUIUpper.Obtain().AddEnergy(1, isclamp: false);
        // Also brings shownBalance up to date, so that the next Tick does not take the video's
        // energy for a rise and close the panel.
        Refresh();
    }

    void Report(int price)
    {
        var (currency, name, area) = ElementToFill switch
        {
            FillType.ENERGY => ("Energy", "refill_energy", "mission"),
            FillType.TICKETS => ("Tickets", "refill", "tournament"),
            _ => ("eventTickets", "refill", "events"),
        };
        // The quantity reported is the whole maximum, whatever the balance was before.
        Metricas.AddTransaction(name, area, "PURCHASE", new MyTransaction
        {
            paid = Paid.Gold(price),
            currencies = [new TradeCurrency { name = currency, type = "GRIND", quantity = Refill.Maximum }],
        });
    }
}
