namespace Halvex.Game;

// A card that is left over after the last pick can still be had for gold or for a video.
public partial class CartaUI
{
    /// A click that was meant for the last pick must not buy the card next to it.
    const float OfferGuardSeconds = 1;

    public SceneObject? openbygold_obj;
    public Label? openbygold_price;
    public SceneObject? blocked_obj;
    public SceneObject? buttonvideo;
    public int CardsVideoPerDay = 5;

    float countertimeuntipress;

    DailyAllowance Videos => new("cardsvpd", "cardsvpdl", CardsVideoPerDay);

    public void ShowOpenByGold()
    {
        if (TutorialMenusController.BlocksOffers)
        {
            blocked_obj?.IsOn = true;
            return;
        }
        openbygold_obj?.IsOn = true;
        ShowVideoRequest();
        UpdatePriceOpenByGold();
        countertimeuntipress = Time.Real;
    }

    public void UpdatePriceOpenByGold() => openbygold_price?.SetNumber(RewardsUI!.ExtraCardPrice);

    public void OpenByGold()
    {
        if (Time.Real - countertimeuntipress < OfferGuardSeconds || !RewardsUI!.IsOnOffer(this)) return;
        if (Korvane.gold() < RewardsUI.ExtraCardPrice)
        {
            RewardsUI.UpperUI.OfferMissingGold(RewardsUI.ExtraCardPrice - Korvane.gold());
            return;
        }
        RewardsUI.UpperUI.QuitaGold(RewardsUI.ExtraCardPrice);
        RewardsUI.OpenByGold(this);
    }

    /// Only the cheapest kind of chest offers videos.
    public void ShowVideoRequest() => buttonvideo?.IsOn = isActiva && RewardsUI!.MultiplierOpenedByGold < 2 && Videos.Left > 0;

    public void hideVideoRequest() => buttonvideo?.IsOn = false;

    public void RequestVideo()
    {
        if (!RewardsUI!.IsOnOffer(this)) return;

        Korvane.Ads_LastClick = "VideoPerCard";
        RewardsUI.HideButtonsVideo();
        StartRoutine(RewardedVideo.Show("PLunlockprize", VideoCallback, mayPromote: true));
    }

    public void PressToUnlockNow() => Log.Info("Press Unlock Card:" + mycartadata.name);

    void VideoCallback(bool success)
    {
        if (success)
        {
            Videos.Use();
            RewardsUI!.OpenByVideo(this);
        }
        else MenuRoutes.Toast("VIDEO_FAILED");
        RewardsUI!.ShowButtonsVideo();
    }

    void HideOffers()
    {
        hideVideoRequest();
        openbygold_obj?.IsOn = false;
    }
}
