namespace Halvex.Game;

/// Says that a mission needs bullets, and how to get some. It closes by itself when they have come.
public class NoAmmoWarning : MenuPopup
{
    public BulletsOffer offer;
    public Button video;
    public Label timer_noammo_waiting;

    protected override void OnEnabled() => InvokeRepeating(nameof(Refresh), 0.25f, 0.25f);

    protected override void OnDisabled() => CancelInvoke();

    public override void Refresh()
    {
        timer_noammo_waiting.Text = FreeBullets.RefillNotice();
        video.Usable = !offer.IsTaken;
        if (Korvane.bulletsGamblit > 0) Close();
    }
}
