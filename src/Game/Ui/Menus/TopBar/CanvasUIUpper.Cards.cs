namespace Halvex.Game;

// What the bar says about crates and cards. Both tags hang under the market's button.
public partial class CanvasUIUpper
{
    public SceneObject notif_chest;
    public Label crate_available_tag;
    public SceneObject tag_get_more_cards;

    /// The hub and the market show the crates themselves.
    public void CheckNotifFreeCrates()
    {
        bool isTold = MenuRoutes.IsMarketOpen && CratesStack.NewCrateAvailable()
            && Scene.Name is not (MenuRoutes.Hub or MenuRoutes.Market);
        notif_chest.IsOn = isTold;
        crate_available_tag.Object.IsOn = isTold && !tag_get_more_cards.IsOn && !istemporaldisabled;
        tag_removeAds.IsOn &= !crate_available_tag.Object.IsOn;
        if (!isTold) return;

        string kind = CratesStack.PendingCrate switch
        {
            CratesData.Rare => $"<b><color=#D014FAFF>{LoadLanguage.gettext("BIG")}</color></b>",
            CratesData.Epic => $"<b><color=#FAAC13FF>{LoadLanguage.gettext("EPIC")}</color></b>",
            _ => $"<b>{LoadLanguage.gettext("SMALL")}</b>",
        };
        crate_available_tag.Text = LoadLanguage.Format("{0} CRATE HAS ARRIVED! CLAIM IT NOW!", kind);
    }

    /// The tags beside it would overlap.
    public void Show_Tag_More_Cards()
    {
        tag_get_more_cards.IsOn = true;
        crate_available_tag.Object.IsOn = tag_removeAds.IsOn = false;
    }

    public void OpenPopUpPerks()
    {
        if (!istemporaldisabled && Scene.Find<CanvasUIMenuPerk>() == null) CanvasUIMenuPerk.Show();
    }
}
