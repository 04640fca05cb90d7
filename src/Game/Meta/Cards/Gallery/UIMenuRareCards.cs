/*
 * Builds the gallery once in OnStarted and fills it in Refresh. The upper part has a draggable
 * card for each perk in play, followed by free slots; the lower part has one card for each
 * collectable entry of the catalogue. When a drag ends, ReordenaActivePerkList carries the order
 * on screen over to ActiveCardList. Both lists must keep the same order, because Refresh pairs
 * them by position.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// The gallery: the perk cards in play, in the order that the player gives them, and all perk cards and postcards.
public class UIMenuRareCards : MenuScreen, IBackButtonHandler
{
    const int ExtraSlots = 3;

    public CartaUI card_template;
    public SceneObject empty_slot, extraslotinfo;
    public Label activeTitle, catalogueTitle;

    /// Left out while no card is in play.
    public SceneObject activeSection;

    /// Holds nothing else, so that a card's place among its siblings is its slot.
    public Transform activePerksParent;
    public Transform freeSlotsParent;
    public Transform catalogueParent;

    /// <summary>
    /// The card at each index shows the perk at that index in ActiveCardList.
    /// </summary>
    List<CartaUI> activePerks_cards = [];

    public int BacksCounter { get; set; }

    /// <summary>
    /// Searches the catalogue anew on each use, so Refresh keeps the result in a local.
    /// </summary>
    static List<DataCard> Collectable =>
        CardDraw.Catalogue.FindAll(card => card.categoria is _categoria.carta_temporal or _categoria.carta_rara);

    public void GetMorePerks() => MenuRoutes.ToMarket();

    public void OpenPerks() => CanvasUIUpper.Obtain().OpenPopUpPerks();

    public void ReordenaActivePerkList()
    {
        List<CartaUI> onScreen = [.. activePerks_cards.OrderBy(card => card.Transform.SiblingIndex)];
        // Looks up each card's old place, so it must run before the field is replaced. With B
        // dragged to the front of A, B, C it passes [1, 0, 2].
        ActiveCardList.ReOrderBy(onScreen.ConvertAll(activePerks_cards.IndexOf));
        activePerks_cards = onScreen;
    }

    public bool CanHandleBack() => true;

    public void OnBack() => MenuRoutes.Back();

    protected override void OnStarted()
    {
        CanvasUIUpper.Obtain().show_backButton(this);
        // Only the number of perks matters here; Refresh hands each card its perk.
        foreach (ActiveCardList.ActivePerkCardInfo _ in ActiveCardList.myactivePerkCards)
        {
            CartaUI card = Place(activePerksParent);
            card.ShowHiddenIfCardIsLock = false;
            card.Object.Add<DragPerkCard>();
            activePerks_cards.Add(card);
        }
        activeSection.IsOn = activePerks_cards.Count > 0;
        // Fills up to the limit: 2 cards with 5 slots leave 3 empty ones, and a full row leaves
        // none.
        for (int slot = activePerks_cards.Count; slot < Korvane.num_max_active_perk_slots; slot++)
            empty_slot.Copy(freeSlotsParent);
        for (int slot = 0; slot < ExtraSlots; slot++) extraslotinfo.Copy(freeSlotsParent);
        // The card data must be set before Refresh, which updates the catalogue cards without
        // passing them any.
        foreach (DataCard card in Collectable) Place(catalogueParent).mycartadata = card;
        Refresh();
    }

    protected override void Refresh()
    {
        foreach (var (card, perk) in activePerks_cards.Zip(ActiveCardList.myactivePerkCards))
        {
            card.UpdateCarta(perk);
            card.newcard_text?.Object.IsOn = false;
        }
        List<DataCard> cards = Collectable;
        catalogueParent.GetAllInChildren<CartaUI>().ForEach(card => card.UpdateCarta(indicarRareza: true));
        activeTitle.Text = Heading("ACTIVE PERK CARDS", activePerks_cards.Count, Korvane.num_max_active_perk_slots);
        // Counts the known cards against all collectable ones, for example "(12/40)".
        catalogueTitle.Text = Heading("CARDS TO BE FOUND", cards.Count(LoadCartas.IsKnown), cards.Count);
    }

    static string Heading(string key, int count, int of) => $"{LoadLanguage.gettext(key)} ({count}/{of})";

    CartaUI Place(Transform parent)
    {
        CartaUI card = card_template.Copy(parent);
        // Reads mycartadata at the click, not now, so the data may be set after Place returns.
        card.OnOpenDetail += () => CanvasUICardMissionInfo.Open(card.mycartadata);
        return card;
    }
}
