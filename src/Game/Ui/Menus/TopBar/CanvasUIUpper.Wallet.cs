/*
 * Changes the player's balances and keeps the matching counters of the bar in view. Changes that
 * are counted reach a WalletCounter as an action together with a step size, so the balance is
 * altered through the counter. Counters that share a place are swapped before an addition is
 * counted. Spending through the Spend methods also schedules RestoreIcons, which returns the bar
 * to what the present screen needs.
 */
namespace Halvex.Game;

// Changes to the wallet. Callers check the balance before they spend; only energy refuses by itself.
public partial class CanvasUIUpper
{
    const float RestoreDelay = 0.5f;

    public WalletCounter obj_money;
    public WalletCounter obj_gold;
    public WalletCounter obj_cups;
    public WalletCounter obj_scrap;
    public WalletCounter obj_energy;
    public WalletCounter obj_tickets;
    public WalletCounter obj_eventtickets;
    public SceneObject animationObjEnergy;

    public void AddMoney(int counter)
    {
        ShowMoneyIcon();
        // Integer division sets the step: 100 coins give 5, and fewer than 20 give 0.
        obj_money.Count(() => Korvane.addcoins(counter), counter / 20);
    }

    /// <summary>
    /// Goes straight to the counter, so unlike the Spend methods it schedules no RestoreIcons.
    /// </summary>
    public void QuitaMoney(int counter) => obj_money.Count(() => Korvane.quitacoins(counter), counter / 20);

    public void AddGold(int counter) => obj_gold.Count(() => Korvane.addgold(counter), counter / 20);

    public void QuitaGold(int counter) => Spend(obj_gold, () => Korvane.quitagold(counter), counter / 20);

    public void AddCups(int counter)
    {
        ShowInstead(obj_cups, obj_money);
        obj_cups.Count(() => Korvane.addcups(counter), counter / 20);
    }

    public void QuitaCups(int counter) => Spend(obj_cups, () => Korvane.quitacups(counter), counter / 10);

    public void AddCScrap(int counter)
    {
        showScrapObj();
        obj_scrap.Count(() => Korvane.addscraps(counter), counter / 5);
    }

    public void QuitaScraps(int counter) => Spend(obj_scrap, () => Korvane.quitascraps(counter), counter / 5);

    public void AddEnergy(int counter, bool isclamp) => AddRefillable(obj_energy, Refill.Energy, counter, isclamp);

    /// <summary>
    /// Returns false, with nothing changed, only when energy is limited and short: 3 in hand
    /// against a cost of 5 refuses, exactly 5 passes. Callers must look at the result before they
    /// go on.
    /// </summary>
    public bool QuitaEnergy(int counter)
    {
        if (!Refill.Energy.IsEndless)
        {
            if (Korvane.player_energy < counter) return false;
            Spend(obj_energy, Refill.Energy, counter);
            animationObjEnergy.IsOn = true;
        }
        // Endless energy gets here too: nothing is taken, but the amount still counts towards the
        // daily tasks.
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_ENERGY_VARIABLE, counter);
        return true;
    }

    public void AddTickets(int counter, bool isclamp) => AddRefillable(obj_tickets, Refill.Tickets, counter, isclamp);

    public void QuitaTickets(int counter) => Spend(obj_tickets, Refill.Tickets, counter);

    public void AddeventTickets(int counter, bool isclamp) =>
        AddRefillable(obj_eventtickets, Refill.EventTickets, counter, isclamp);

    public void QuitaeventTickets(int counter) => Spend(obj_eventtickets, Refill.EventTickets, counter);

    /// Takes them without a count.
    public void ConsumeTickets(int countere)
    {
        // Spends directly on the refill, so the counter has to be refreshed by hand.
        Refill.Tickets.Spend(countere);
        obj_tickets.Refresh();
    }

    public void AddVIPPoints(int points)
    {
        Korvane.addVIPPoints(points);
        UpdateVip();
    }

    public void ShowMoneyIcon() => ShowInstead(obj_money, obj_cups);

    public void showScrapObj()
    {
        // Scrap takes the VIP button's place. checkBtns keeps that button hidden while scrap is
        // on, so it stays away until hideScrapObj swaps them back.
        ShowInstead(obj_scrap, vip_btn);
        ShowMoneyIcon();
    }

    public void hideScrapObj()
    {
        ShowInstead(vip_btn, obj_scrap);
        ShowMoneyIcon();
    }

    static void ShowInstead(Component shown, Component hidden)
    {
        hidden.Object.IsOn = false;
        shown.Object.IsOn = true;
    }

    void Spend(WalletCounter counter, Refill refill, int amount)
    {
        // The refill is stepped before the spending is handed to the counter. Energy and both
        // kinds of tickets come through here, with a step of a tenth, which is 0 for amounts below
        // 10.
        refill.Step();
        Spend(counter, () => refill.Spend(amount), amount / 10);
    }

    /// Once the count is over, the screen gets its own counters back.
    void Spend(WalletCounter counter, Action change, int stepPerTick)
    {
        counter.Count(change, stepPerTick);
        // The wait covers the whole count plus half a second, so a count of 1.5 seconds restores
        // the bar after 2. An earlier restore could hide the counter while it still runs.
        Invoke(nameof(RestoreIcons), counter.SecondsToCount + RestoreDelay);
    }

    void AddRefillable(WalletCounter counter, Refill refill, int amount, bool isclamp)
    {
        ShowRefillable(counter);
        // The step is 1 whatever the amount, unlike the spending side.
        counter.Count(() => refill.Add(amount, isclamp), 1);
    }

    /// The three share one place on the bar.
    void ShowRefillable(WalletCounter? shown)
    {
        // Null matches none of them and so hides all three, which checkBtns uses for a classic cup
        // or an event.
        foreach (WalletCounter counter in (ReadOnlySpan<WalletCounter>)[obj_energy, obj_tickets, obj_eventtickets])
            counter.Object.IsOn = counter == shown;
    }
}
