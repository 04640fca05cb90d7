/*
 * Draws the running pass in CheckAU, which calls itself again after a second while a pass runs;
 * without one it hides the tab and stops, so a new pass needs a fresh call, as ActivateAU makes.
 */
namespace Halvex.Game;

/// The tab under the top bar that counts down the hours of a pass.
public class AUControlUI : Component
{
    public AUInfoPopUp AUInfo;
    public Label TitleLabel;
    public Label TimeLabel;
    public SceneObject objplus;
    public SceneObject objplusplus;

    public void CheckAU()
    {
        CancelInvoke();
        // Comes before GetAU, because it ends a pass whose hours are over.
        AdvancedUserUtils.CheckAdvancedUsers();
        AdvancedUserIAP? au = AdvancedUserUtils.GetAU();
        if (au == null && Object.IsOn) AUInfo.Close();
        Object.IsOn = au != null;
        if (au == null) return;

        TimeSpan left = AdvancedUserUtils.TimeLeft(au);
        TitleLabel.Say = au.ShortName;
        TimeLabel.Text = $"{(int)left.TotalHours}:{left.Minutes:00}:{left.Seconds:00}";
        (objplus.IsOn, objplusplus.IsOn) = (au.Level == 2, au.Level == 3);
        Invoke(nameof(CheckAU), 1);
    }

    public void ShowAUInfo() => AUInfo.ShowInfoUI(AdvancedUserUtils.GetAU()!, isForSale: false);
}
