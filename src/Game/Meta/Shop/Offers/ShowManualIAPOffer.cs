/*
 * Brings up currentOffer by two ways that meet in Show: a single timed call, set up in OnStarted
 * for those who pass isCanShow, and ReOpenOffer. The timed way also needs a due reminder and a
 * free screen; the requested one only an offer that can be bought.
 */
namespace Halvex.Game;

/// One chosen offer outside the hub's schedule: it comes up by itself for a player who has bought little, and on request.
public class ShowManualIAPOffer : Component
{
    public OfferPack currentOffer;
    public OfferPopUp? OfferPopUp;
    public int MaxUserLevelToShow;
    public int MaxLevelCombattoShow = 600;
    public float TimeToShow;

    /// <summary>
    /// The purchaser level may equal its limit, the combat level may not: 599 passes, 600 fails.
    /// </summary>
    public bool isCanShow =>
        PurchaseablePackUtils.PurchaserLevel <= MaxUserLevelToShow && LoadCartas.ActualLevelCombat < MaxLevelCombattoShow;

    protected override void OnStarted()
    {
        if (isCanShow) Invoke(nameof(ShowWhenDue), TimeToShow);
    }

    public void ShowWhenDue()
    {
        bool isDue = PurchaseablePackUtils.IsMessageAvailable(currentOffer, Clock.UtcNow) >= 0;
        bool isFree = CanvasUIUpper.instance?.CanHandleBack() != true && !CanvasUIUpper.IsBackBlocked;
        if (isDue && isFree && PurchaseablePackUtils.CanBeBought(currentOffer)) Show();
    }

    public void ReOpenOffer()
    {
        if (PurchaseablePackUtils.CanBeBought(currentOffer) && OfferPopUp?.isOpened() != true) Show();
        else CanvasUIUpper.Obtain().ShowGoldPanel();
    }

    void Show()
    {
        // A timed call still pending would otherwise open the offer again after a request.
        CancelInvoke();
        OfferPopUp ??= OfferPopUp.Create();
        OfferPopUp.ShowPack(currentOffer, lastChance: currentOffer.TimesToShow.Count == 0);
    }
}
