namespace Halvex.Game;

/// On the start panel: no more advertisements, and more bullets than anyone can fire.
public class PurchaseSpeedCrates : MenuScreen
{
    const int Bullets = 1_000_000;
    const string ProductId = "endless_bullets";
    const string NoAdsKey = "noads";
    const string ShownKey = "showoffer";

    /// The steps of the campaign at which it opens by itself, once each.
    static readonly int[] reminders = [3, 7, 12, 18];

    public SceneObject RootOBJ;
    public MenuPopup infoOBJ;
    public SceneObject btn_purchaser;
    public SceneObject purchasedOBJ;
    public TextGraphic PrizeBtText, PrizeBtText2;
    public List<Label> titles = [];

    protected override void OnStarted()
    {
        int step = Korvane.zs_nextmissionID;
        RootOBJ.IsOn = step > 1 && Prefs.GetInt(NoAdsKey) != 1;
        if (!RootOBJ.IsOn) return;

        Refresh();
        if (!reminders.Contains(step) || Prefs.GetInt(ShownKey) >= step) return;

        Prefs.SetInt(ShownKey, step);
        StartRoutine(ShowOnceTheBarIsThere());
    }

    public void ShowOffer() => infoOBJ.Open();

    public void CloseOffer() => infoOBJ.Close();

    public void Purchase_Click() => CanvasUIUpper.PurchaseProduct(ProductId, receipt =>
    {
        if (receipt != null) Grant();
        if (this != null)
        {
            if (receipt != null) ShowBought();
            else CloseOffer();
        }
        else if (receipt != null) MenuRoutes.Toast("BULLETS_DELIVERED");
    });

    /// For a game that takes the place of this device's. The box counts as bought here, and is never offered again.
    public static void GrantAgain()
    {
        if (Prefs.GetInt(NoAdsKey) == 1) Korvane.SetAsBulletsGamblit(Bullets);
    }

    protected override void Refresh()
    {
        PrizeBtText.Text = PrizeBtText2.Text = Purchases.PriceText(ProductId);
        titles.ForEach(title => title.Text = LoadLanguage.Upper("EndlessBullets"));
    }

    static void Grant()
    {
        Prefs.SetInt(NoAdsKey, 1);
        Korvane.AddBulletsGamblit(Bullets);
        Scene.Find<CanvasUIInicio>()?.txt_bullets_Gamblit.SetNumber(Korvane.bulletsGamblit);
        Scene.Find<InGameHUD>()?.UpdateReserve();
    }

    void ShowBought()
    {
        (RootOBJ.IsOn, btn_purchaser.IsOn, purchasedOBJ.IsOn) = (false, false, true);
        ShowOffer();
    }

    IEnumerator ShowOnceTheBarIsThere()
    {
        yield return Wait.Until(() => CanvasUIUpper.instance is { IsRunning: true });
        ShowOffer();
    }
}
