/*
 * Fills the popup anew for the given event and opens it. With the token shop it lists the shop's
 * offers and the tokens of a day, otherwise the event's own prizes and the gold of a day.
 */
namespace Halvex.Game;

/// What an event pays, to be looked at before it is played.
public class canvasui_event_showrewards : MenuPopup
{
    const float CardPitch = 172, Margin = 8;

    public Label title, description;

    /// The time until the event opens, when that is still to come.
    public Label openin_text;
    public Label day_heading, day_text;
    public Image day_icon;
    public Label prizes_heading;
    public CartaUI template;

    /// As wide as the cards need.
    public Box window;

    readonly List<CartaUI> cards = [];

    public void Show(DataEvent dated, string openin = "")
    {
        bool hasShop = Korvane.isUserWithABTest_EventsB;
        title.Say = dated.Title;
        description.Say = dated.Description;
        openin_text.Text = openin;
        day_heading.Say = hasShop ? "EVENT_EACH_DAY_SHOP" : "EVENT_EACH_DAY";
        // The first day speaks for all of them, so the event needs at least one.
        day_text.SetNumber(hasShop ? dated.list_chapters[0].chapter_reward_tokens : dated.list_chapters[0].chapter_reward_gold);
        if (hasShop) day_icon.Picture = dated.tokenData.sprite?.Value;

        cards.ForEach(card => card.Object.Destroy());
        cards.Clear();
        // Both sources are brought to the same pairs, so that one loop can draw either.
        List<(DataCard Card, int Amount)> prizes = hasShop
            ? dated.eventShopTokenItems.ConvertAll(offer => (offer.card, offer.value))
            : dated.eventRewards.ConvertAll(prize => (prize.card, prize.valor));
        foreach (var (card, amount) in prizes)
        {
            var shown = template.CopyBeside(new(CardPitch * cards.Count, 0));
            shown.UpdateCarta(card, indicarRareza: false, amount);
            cards.Add(shown);
        }
        prizes_heading.Say = hasShop ? "EVENT_WHOLE_SHOP" : "EVENT_WHOLE";
        // Three cards add 3 * 172 + 8 = 524 to the place of the template.
        window.Width = Box.Of(template).Position.X + CardPitch * cards.Count + Margin;
        Open();
    }
}
