namespace Halvex.Game;

/// Tells players who have come far, and have little gold, of the promoted game: on two visits to the hub in each run.
public class PopUpSkarnfield : Component
{
    const string NeverKey = "noshowbeta";
    const int MostGold = 2000;

    /// By then everything else that opens by itself has done so.
    const float Delay = 1;

    public MenuPopup rootobj;
    public SceneObject page;

    static bool IsForThisPlayer =>
        Campaign.IsWon("mission_trendesierto_5", hard: false) && SavedData.LoadBool("promo_skarnfield")
        && (GameOptions.Graphics == GameOptions.HighGraphics || SavedData.LoadBool("HighBenchMark"))
        && Korvane.gold() <= MostGold;

    public void OpenLink() => PromotedGame.OpenPage();

    public void PressClose() => rootobj.Close();

    public void NeverMoreClose()
    {
        SavedData.SaveBool(NeverKey, true);
        PressClose();
    }

    protected override void OnStarted() => Invoke(nameof(ShowWhenDue), Delay);

    void ShowWhenDue()
    {
        bool isInTheWay =
            Scene.Find<OfferPopUp>() != null || Scene.Find<DailyBonusUI>() != null || Scene.Find<RateUsPopUp>() != null;
        if (SavedData.LoadBool(NeverKey) || isInTheWay) return;
        if (++Korvane.counter_show_popup_skarnfield is not (2 or 7) || !IsForThisPlayer) return;

        page.IsOn = PromotedGame.HasPage;
        rootobj.Open();
    }
}
