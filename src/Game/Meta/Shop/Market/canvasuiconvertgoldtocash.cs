/*
 * Gives the shared gold dialog its money rate and text; once the gold is taken, `Give` adds the
 * money, and then the waiting purchase resumes.
 */
namespace Halvex.Game;

/// Gold for the money that is missing.
public class canvasuiconvertgoldtocash : GoldExchange
{
    protected override string Currency => "Money";

    public static void Show(int monedasneeded, string area, Action? resume = null) =>
        Resources.Spawn<canvasuiconvertgoldtocash>("KorvanePrefabs/CanvasUIConvertMoneyGold")!
            .Offer(monedasneeded, Korvane.TASA_CONVERSION_GOLD_TO_CASH, "You don't have enough Cash, exchange", area, resume);

    protected override void Give(CanvasUIUpper bar) => bar.AddMoney(Amount);
}
