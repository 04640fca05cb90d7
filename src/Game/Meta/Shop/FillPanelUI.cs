namespace Halvex.Game;

/// Fills energy or tickets up for gold, or adds one energy for a video.
public class FillPanelUI : MenuPopup
{
    public enum FillType { ENERGY, TICKETS, EVENTTICKETS }

    const string VideoDayKey = "vpe";
    const string VideosLeftKey = "vpec";

    public FillType ElementToFill;
    public int VideosPerDay = 3;
    public Label BalanceText;
    public Label FillText;
    public Label GoldText;
    public Button FillBt;
    public Button btn_showvideo;

    Refill Refill => ElementToFill switch
    {
        FillType.ENERGY => Refill.Energy,
        FillType.TICKETS => Refill.Tickets,
        _ => Refill.EventTickets,
    };

    int VideosLeft
    {
        get
        {
            bool isSameDay = DateTime.FromFileTime(SavedData.LoadLong(VideoDayKey, 0)).Date == Clock.Now.Date;
            return isSameDay ? SavedData.LoadInt(VideosLeftKey, VideosPerDay) : VideosPerDay;
        }
        set
        {
            SavedData.SaveLong(VideoDayKey, Clock.Now.ToFileTime());
            SavedData.SaveInt(VideosLeftKey, value);
        }
    }

    protected override void OnEnabled() => InvokeRepeating(nameof(Refresh), 1, 1);

    protected override void OnDisabled() => CancelInvoke();

    public override void Refresh()
    {
        Refill.Step();
        BalanceText.Text = $"{Refill.Balance}/{Refill.Maximum}";
        FillText.Text = Refill.IsFull
            ? LoadLanguage.gettext(ElementToFill == FillType.ENERGY ? "FULL ENERGY" : "FULL TICKETS")
            : LoadLanguage.Format("REFILL_NEXT", ConvertTime.convertLongToTimeStringShort(Refill.SecondsToNext));
        GoldText.SetNumber(Korvane.DEFAULT_REFILL_ENERGY_BYGOLD);
        FillBt.Usable = !Refill.IsFull;
        btn_showvideo.Object.IsOn = ElementToFill == FillType.ENERGY && MLoadMission.IsCleared("mission_7") && VideosLeft > 0;
    }

    public void Purchase()
    {
        Close();
        CanvasUIUpper bar = CanvasUIUpper.Obtain();
        int price = Korvane.DEFAULT_REFILL_ENERGY_BYGOLD;
        if (Refill.IsFull) return;
        if (Korvane.gold() < price)
        {
            bar.ShowGoldPanel();
            return;
        }
        bar.QuitaGold(price);
        Report(price, Refill.Maximum - Refill.Balance);
        if (ElementToFill == FillType.ENERGY) bar.AddEnergy(Refill.Maximum, isclamp: true);
        else if (ElementToFill == FillType.TICKETS) bar.AddTickets(Refill.Maximum, isclamp: true);
        else bar.AddeventTickets(Refill.Maximum, isclamp: true);
    }

    public void ShowVideo() => RewardedVideo.Request("FillEnergy", () =>
    {
        VideosLeft--;
        CanvasUIUpper.Obtain().AddEnergy(1, isclamp: false);
        Refresh();
    });

    void Report(int price, int gained)
    {
        var (currency, name, area) = ElementToFill switch
        {
            FillType.ENERGY => ("Energy", "refill_energy", "mission"),
            FillType.TICKETS => ("Tickets", "refill", "tournament"),
            _ => ("eventTickets", "refill", "events"),
        };
        Metricas.AddTransaction(name, area, "PURCHASE", new MyTransaction
        {
            paid = new TradeCurrency { name = "Gold", type = "PREMIUM", quantity = price },
            currencies = [new TradeCurrency { name = currency, type = "GRIND", quantity = gained, IsVirtual = true }],
        });
    }
}
