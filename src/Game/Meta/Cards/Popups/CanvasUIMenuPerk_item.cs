/*
 * Fills one perk's panel and opens the perk's card on a press. CanvasUIMenuPerk copies its
 * switched-off template and calls Show, which switches the copy on and keeps the linked card.
 * PressBtn reads that card, so Show has to come first.
 */
namespace Halvex.Game;

/// One perk: its charge, what it does or what it still lacks, and which of the chosen heroes can play it.
public class CanvasUIMenuPerk_item : Component
{
    public Label title, description, valor, consejo, characteravailablestext;
    public CardFace imagebg;
    public ChargeBar barra;
    public List<SceneObject> obj_oks = [], obj_NOoks = [];

    DataCard mydatacard;

    public void Show(DataPerk perk)
    {
        float value = perk.Charges;
        bool isActive = perk.IsCharged;
        Object.IsOn = true;
        imagebg.Card = mydatacard = perk.card_linked;
        title.Text = LoadLanguage.Upper(perk.name);
        description.Say = perk.description;
        valor.Text = CardTexts.Percent(value) + perk.sufijo;
        valor.Color = barra.Color = isActive ? Palette.Lime : Palette.Red;
        barra.Show(value, perk.MinporcentajeToApply);
        consejo.Text = isActive ? LoadLanguage.gettext(perk.consejo_pre) : Lacking(perk);
        obj_oks.ForEach(part => part.IsOn = isActive);
        obj_NOoks.ForEach(part => part.IsOn = !isActive);

        // A hero is named only if the perk is in his list and he is both owned and equipped; one
        // for whom Unlockable.Of gives null fails the pattern and is left out. With nobody left,
        // the heading stands alone.
        var players = LoadCartas.mycharacters.characterslist
            .Where(hero => hero.perkability_available.Contains(perk))
            .Where(hero => Unlockable.Of(hero) is { IsEquipped: true, IsOwned: true })
            .Select(hero => $"<color=#CAE9F5FF>{LoadLanguage.gettext(hero.name)}</color>");
        characteravailablestext.Text = $"{LoadLanguage.gettext("Available in:")}\n{string.Join(", ", players)}";
    }

    public void PressBtn() => CanvasUICardMissionInfo.Open(mydatacard, "perk_" + mydatacard.name);

    static string Lacking(DataPerk perk) =>
        $"{LoadLanguage.gettext("Reach at least")} <color=#F99292FF>{CardTexts.Percent(perk.MinporcentajeToApply)}</color> "
        + LoadLanguage.gettext("to activate");
}
