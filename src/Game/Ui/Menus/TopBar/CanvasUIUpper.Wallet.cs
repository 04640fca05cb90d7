namespace Halvex.Game;

// Changes to the wallet. Callers check the balance before they spend; only energy refuses by itself.
public partial class CanvasUIUpper
{
    public WalletCounter obj_money;
    public WalletCounter obj_gold;
    public WalletCounter obj_cups;
    public WalletCounter obj_scrap;
    public WalletCounter obj_energy;
    public WalletCounter obj_tickets;
    public WalletCounter obj_eventtickets;

    public void AddMoney(int counter)
    {
        ShowInstead(obj_money, obj_cups);
        obj_money.Count(() => Korvane.addcoins(counter), counter / 20);
    }

    public void QuitaMoney(int counter) => obj_money.Count(() => Korvane.quitacoins(counter), counter / 20);

    public void AddGold(int counter) => obj_gold.Count(() => Korvane.addgold(counter), counter / 20);

    public void QuitaGold(int counter) => obj_gold.Count(() => Korvane.quitagold(counter), counter / 20);

    public void AddCups(int counter)
    {
        ShowInstead(obj_cups, obj_money);
        obj_cups.Count(() => Korvane.addcups(counter), counter / 20);
    }

    public void QuitaCups(int counter) => obj_cups.Count(() => Korvane.quitacups(counter), counter / 10);

    public void AddCScrap(int counter)
    {
        ShowInstead(obj_scrap, vip_btn);
        obj_scrap.Count(() => Korvane.addscraps(counter), counter / 5);
    }

    public void QuitaScraps(int counter) => obj_scrap.Count(() => Korvane.quitascraps(counter), counter / 5);

    public void AddEnergy(int counter, bool isclamp) => AddRefillable(obj_energy, Refill.Energy, counter, isclamp);

    public bool QuitaEnergy(int counter)
    {
        if (!Refill.Energy.IsEndless)
        {
            if (Korvane.player_energy < counter) return false;
            Spend(obj_energy, Refill.Energy, counter);
        }
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_ENERGY_VARIABLE, counter);
        return true;
    }

    public void AddTickets(int counter, bool isclamp) => AddRefillable(obj_tickets, Refill.Tickets, counter, isclamp);

    public void QuitaTickets(int counter) => Spend(obj_tickets, Refill.Tickets, counter);

    public void AddeventTickets(int counter, bool isclamp) =>
        AddRefillable(obj_eventtickets, Refill.EventTickets, counter, isclamp);

    public void QuitaeventTickets(int counter) => Spend(obj_eventtickets, Refill.EventTickets, counter);

    public void AddVIPPoints(int points)
    {
        Korvane.addVIPPoints(points);
        UpdateVip();
    }

    static void ShowInstead(Component shown, Component hidden)
    {
        hidden.Object.IsOn = false;
        shown.Object.IsOn = true;
    }

    /// The step first: a full store starts its wait now, not when it was last looked at.
    static void Spend(WalletCounter counter, Refill refill, int amount)
    {
        refill.Step();
        counter.Count(() => refill.Add(-amount), amount / 10);
    }

    void AddRefillable(WalletCounter counter, Refill refill, int amount, bool isclamp)
    {
        ShowRefillable(counter);
        counter.Count(() => refill.Add(amount, isclamp), 1);
    }

    /// The three share one place on the bar.
    void ShowRefillable(WalletCounter shown)
    {
        foreach (WalletCounter counter in (ReadOnlySpan<WalletCounter>)[obj_energy, obj_tickets, obj_eventtickets])
            counter.Object.IsOn = counter == shown;
    }
}
