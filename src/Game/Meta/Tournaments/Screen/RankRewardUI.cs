/*
 * Draws one prize as a picture and a label. The overload for a reward switches the slot on or off
 * itself, while the one for a currency leaves that to its caller.
 */
namespace Halvex.Game;

/// One prize on a rank's card.
public class RankRewardUI : Component
{
    public Image img;
    public Label qty;

    public void Show(RankedRewardPrizeCategory? prize)
    {
        Object.IsOn = prize != null;
        if (prize == null) return;

        var card = prize.reward.cards.FirstOrDefault();
        // The first card decides: its character's name comes before its weapon's, and without
        // either the bare quantity is shown.
        string? owner = card?.character_owned?.name ?? card?.weapon_owned?.weapon_name;
        (img.Picture, qty.Color) = (prize.reward.Icon, prize.reward.Color);
        qty.Text = owner == null
            ? $"{prize.Quantity}"
            : LoadLanguage.Format("{0} CARDS {1}", prize.Quantity, LoadLanguage.gettext(owner));
    }

    public void Show(DataCard currency, int amount)
    {
        img.Picture = TextureSpriteManager.GetSpriteFromAsset(currency.card_jpg_texture_delayed);
        (qty.Text, qty.Color) = ($"{amount}", Color.White);
    }
}
