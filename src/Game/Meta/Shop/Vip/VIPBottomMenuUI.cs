namespace Halvex.Game;

/// The bar under the shop and under the VIP levels: how far it is to the next level, and the way to the other of the two.
public class VIPBottomMenuUI : Component
{
    public SceneObject NoVipInfo;
    public SceneObject VipInfo;
    public Label CurrentVipLevel;
    public Label NextVipLevel;
    public Label VipLevelPoints;
    public Label NextVipLevelPointsInfo;
    public Image NextLevelSlider;

    public void RefreshInfo()
    {
        List<VIPLevel> levels = VIPUtils.LoadVipLevels();
        int level = VIPUtils.GetVIPLevel(), points = VIPUtils.GetVIPPoints();
        VIPLevel? next = levels.ElementAtOrDefault(level);
        (NoVipInfo.IsOn, VipInfo.IsOn) = (points < 1, points >= 1);
        CurrentVipLevel.Text = $"VIP {level}";
        NextLevelSlider.Object.IsOn = next != null;
        NextLevelSlider.Fill = (float)level / levels.Count;
        NextVipLevel.Text = next == null ? "" : $"VIP {next.Level}";
        VipLevelPoints.Text = next == null ? "" : LoadLanguage.Format("{0}/{1} points", points, next.VipPoints);
        NextVipLevelPointsInfo.Text = next == null ? "" : LoadLanguage.Format("WIN_VIP_POINTS", next.VipPoints - points);
    }

    public void OpenShopButton() => CanvasUIUpper.Obtain().ShowGoldPanel();

    public void OpenVipButton() => CanvasUIUpper.Obtain().ShowVIPPanel();
}
