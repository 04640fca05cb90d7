namespace Halvex.Game;

/// One balance on the top bar. The wallet changes at once; this number runs after it.
public class WalletCounter : Component
{
    public enum Currency { Money, Gold, Cups, Scrap, Energy, Tickets, EventTickets }

    const float TickSeconds = 0.05f;
    const float PulseScale = 1.12f;

    public Currency currency;
    public Label text;

    /// The tab with the time to the next unit, for what refills by itself.
    public Label? timer;

    int shown;
    int step;
    float sinceTick;

    public bool IsCounting => step > 0;
    public float SecondsToCount => IsCounting ? MathF.Abs((float)Balance - shown) / step * TickSeconds : 0;

    public int Balance => currency switch
    {
        Currency.Money => Korvane.monedas(),
        Currency.Gold => Korvane.gold(),
        Currency.Cups => Korvane.cups(),
        Currency.Scrap => Korvane.scrap(),
        _ => Refill!.Balance,
    };

    Refill? Refill => currency switch
    {
        Currency.Energy => Refill.Energy,
        Currency.Tickets => Refill.Tickets,
        Currency.EventTickets => Refill.EventTickets,
        _ => null,
    };

    /// Makes a change to the wallet and counts from the old balance to the new one.
    public void Count(Action change, int stepPerTick)
    {
        shown = Balance;
        change();
        step = shown == Balance ? 0 : Math.Max(stepPerTick, 1);
        sinceTick = 0;
        Write();
    }

    public void Refresh()
    {
        if (!IsCounting) shown = Balance;
        Write();
    }

    protected override void OnFrame()
    {
        if (!IsCounting) return;

        sinceTick += Time.UnscaledDelta;
        text.Transform.LocalScale = new(Maths.Lerp(PulseScale, 1, sinceTick / TickSeconds));
        if (sinceTick < TickSeconds) return;

        sinceTick -= TickSeconds;
        shown += (int)Math.Clamp((long)Balance - shown, -step, step);
        if (shown == Balance) step = 0;
        Write();
    }

    void Write()
    {
        if (Refill is not { } refill)
        {
            text.Text = shown.ToString();
            return;
        }
        text.Text = refill.IsEndless ? "--" : $"{shown}/{refill.Maximum}";
        if (timer == null) return;

        timer.Object.IsOn = !refill.IsFull && !refill.IsEndless;
        timer.Text = "+1 " + ConvertTime.convertLongToTimeStringShort(refill.SecondsToNext);
    }
}
