/*
 * Sets up the shared gold dialog for one type of event token, which `Give` adds once the gold is
 * taken.
 */
namespace Halvex.Game;

/// Gold for the event tokens that are missing.
public class canvasuiconvertgoldtoeventtokens : GoldExchange
{
    DataEventToken.Type tokenType;

    protected override string Currency => "EventToken_" + tokenType;

    public static void Show(int tokensneeded, DataEventToken.Type tokenType, string area, Action? resume = null)
    {
        var panel = Resources.Spawn<canvasuiconvertgoldtoeventtokens>("KorvanePrefabs/CanvasUIConvertEventTokensGold")!;
        // Token cards are found by adding the type's number to the zombie token's id, so their ids
        // must follow the order of `DataEventToken.Type`.
        DataCard token = LoadCartas.FindCard((int)DataCard._tiposrareza.event_token_zombie + (int)tokenType)!;
        (panel.tokenType, panel.control) = (tokenType, "goldtoeventtoken_" + tokenType);
        panel.icon.Picture = token.card_jpg_texture_delayed?.Value;
        panel.Offer(tokensneeded, Korvane.TASA_CONVERSION_GOLD_TO_EVENTTOKENS,
            "You don't have enough Tokens, exchange", area, resume);
    }

    protected override void Give(CanvasUIUpper bar) => bar.AddEventTokens(Amount, tokenType);
}
