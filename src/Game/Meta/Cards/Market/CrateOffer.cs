/*
 * Fills one crate's panel with what its caller has worked out, from name and colour to contents
 * and price; it reads no balance and sells nothing itself.
 */
namespace Halvex.Game;

/// One kind of crate on the market's counter.
public class CrateOffer : Component
{
    public Label title;
    public Image picture;
    public Graphic glow;
    public Label count;
    public CrateContents contents;
    public Label price;

    /// The price without a subscription, struck out.
    public Label usualPrice;

    public void Show(DataCard crateCard, Color color, CratesData.CrateData crate, int gold, int usualGold)
    {
        title.Text = LoadLanguage.Upper(crateCard.name);
        picture.Picture = crateCard.card_jpg_texture_delayed?.Value;
        // Takes the crate's hue but keeps the alpha that the glow already has.
        glow.Color = color.WithAlpha(glow.Alpha);
        Get<Panel>()!.Border = color;
        count.Text = LoadLanguage.Format("CRATE_CARD_COUNT", crate.cartas.Count);
        contents.Show(crate);
        // A price of 0 is shown as a word.
        price.Text = gold > 0 ? $"{gold}" : LoadLanguage.gettext("FREE");
        usualPrice.Object.IsOn = Korvane.IsPremiumSubscriptionActive;
        usualPrice.SetNumber(usualGold);
    }
}
