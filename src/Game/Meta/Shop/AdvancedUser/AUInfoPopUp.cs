namespace Halvex.Game;

/// Presents one pass, and sells it.
public class AUInfoPopUp : MenuPopup
{
    public AUInfoUI AUInfo;
    public Label AUName;
    public Label AUDescription;
    public TextGraphic PrizeBtText;

    /// The glow behind the pass, by level.
    public List<Color> colorsgblist = [];
    public Graphic images_bgs;

    AdvancedUserIAP au;

    protected override string Opening => "info";

    /// A pass that runs is shown without its price, since buying it again would lose the hours that are left.
    public void ShowInfoUI(AdvancedUserIAP shown, bool isForSale = true)
    {
        (au, control) = (shown, shown.Id);
        AUName.Text = LoadLanguage.Upper(au.DefaultName);
        AUDescription.Text = LoadLanguage.GetTextWithBreakLine(au.DefaultDescription);
        PrizeBtText.Text = Purchases.PriceText(au.Id);
        PrizeBtText.Object.IsOn = isForSale;
        images_bgs.Color = colorsgblist[Math.Clamp(au.Level - 1, 0, colorsgblist.Count - 1)];
        AUInfo.Show(au);
        Open();
    }

    public void Purchase_Click() => CanvasUIUpper.PurchaseProduct(au, isGranted =>
    {
        if (isGranted && this != null) Close();
    });
}
