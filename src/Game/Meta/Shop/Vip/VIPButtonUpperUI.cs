namespace Halvex.Game;

/// The top bar's VIP button: the level, in gold while its time runs and in grey when that is over.
public class VIPButtonUpperUI : Component
{
    public Button VipLevel;
    public Color VipActiveColor1, VipUnactiveColor1;

    public void UpdateVIPinfo()
    {
        VIPLevel? vip = VIPUtils.GetVipLevelData(VIPUtils.GetVIPLevel());
        VipLevel.SetNumber(vip?.Level ?? 0, vip == null ? "VIP" : "VIP {0}");
        VipLevel.Color = vip == null || VIPUtils.IsVipActive(vip) ? VipActiveColor1 : VipUnactiveColor1;
    }
}
