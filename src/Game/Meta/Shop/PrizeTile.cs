using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// A reward where a whole card would be too large: its picture, how many, and what it is.
public class PrizeTile : Component
{
    public Image portrait;
    public Image picture;

    /// A weapon is long and dark, and reads better on its card where there is room for one.
    public CardFace? weapon;
    public Label amount;
    public Label? caption;

    public void Show(_SortedCards prize) => Show(prize.card_info, prize.num_cards);

    public void Show(DataCard card, int quantity)
    {
        bool isHero = card.categoria == _categoria.carta_personaje;
        bool isOnCard = card.categoria == _categoria.carta_weapon && weapon != null;
        (portrait.Object.IsOn, picture.Object.IsOn) = (isHero, !isHero && !isOnCard);
        weapon?.Object.IsOn = isOnCard;
        weapon?.Card = card;
        portrait.Picture = picture.Picture = TextureSpriteManager.GetSpriteFromAsset(card.card_jpg_texture_delayed);
        amount.Text = quantity > 1 ? $"x{quantity}" : "";
        caption?.Text = LoadLanguage.Upper(card.name);
    }
}
