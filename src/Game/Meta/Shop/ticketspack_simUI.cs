/*
 * Compares a refill's present balance and maximum with those after buying the pack, and sells the
 * pack. Refresh runs on enabling and then every second, so the figures follow the balance while
 * the panel is open.
 */
namespace Halvex.Game;

/// Beside a refill: what the pack that raises its maximum would change, and the way to buy it.
public class ticketspack_simUI : Component
{
    public FillPanelUI panel;

    /// None for a store that has no such pack.
    public PurchaseablePack? pack;
    public SceneObject root;
    public Label actual_value;
    public Label destino_value;
    public Label description;
    public TextGraphic price;

    protected override void OnEnabled()
    {
        Refresh();
        InvokeRepeating(nameof(Refresh), 1, 1);
    }

    protected override void OnDisabled() => CancelInvoke();

    public void Refresh()
    {
        // Without a pack, or with one not available, the offer is hidden and the rest, which needs
        // the pack, is skipped.
        root.IsOn = pack?.IsAvailable() == true;
        if (!root.IsOn) return;

        var (key, worth) = panel.ElementToFill switch
        {
            FillPanelUI.FillType.ENERGY => ("TICKETSPACK_REFILL_ENERGY_TAG", 30),
            FillPanelUI.FillType.TICKETS => ("TICKETSPACK_REFILL_TICKETS_TAG", 15),
            _ => ("TICKETSPACK_REFILL_EVENTTICKETS_TAG", 10),
        };
        Refill refill = panel.Refill;
        // Counts on the pack's first reward being the raise and its first card the refill. With
        // 3/5 now, a raise of 5 and 4 on the card, the offer reads 7/10.
        int newMaximum = refill.Maximum + (int)pack!.VipRewards[0].Quantity;
        actual_value.Text = $"{refill.Balance}/{refill.Maximum}";
        destino_value.Text = $"{refill.Balance + pack.Cards[0].Amount}/{newMaximum}";
        description.Text = LoadLanguage.Format(key, worth);
        price.Text = Purchases.PriceText(pack.Id);
    }

    public void Purchase() => CanvasUIUpper.PurchaseProduct(pack!, isGranted =>
    {
        // The panel closes only after a granted purchase, and only if it still exists.
        if (isGranted) panel.Live?.Close();
    });
}
