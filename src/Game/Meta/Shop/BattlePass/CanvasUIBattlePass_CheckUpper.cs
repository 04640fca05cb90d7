/*
 * Shows or hides the button once at the start, colours it on each frame by whether the pass is
 * premium, and opens or closes the pass when pressed.
 */
namespace Halvex.Game;

/// The top bar's button for the battle pass, which takes the place of the shop's.
public class CanvasUIBattlePass_CheckUpper : Component
{
    public Button root;
    public SceneObject btn_tienda;
    public Color bp_free, bp_premium;

    /// <summary>
    /// The result tells whether a pass was there to close, which lets ShowBattlePass work as a
    /// toggle.
    /// </summary>
    public static bool CloseIfOpened()
    {
        CanvasUIBattlePass? pass = Scene.Find<CanvasUIBattlePass>();
        pass?.Close();
        return pass is not null;
    }

    protected override void OnStarted()
    {
        root.Object.IsOn = Korvane.isUserBattlePassEnabled && Korvane.isUserBattlePassVisible;
        btn_tienda.IsOn = !Korvane.isUserBattlePassAllowed;
    }

    protected override void OnFrame() => root.Color = CanvasUIBattlePass.IsPremium ? bp_premium : bp_free;

    public void ShowBattlePass()
    {
        CanvasUIUpper bar = CanvasUIUpper.Obtain();
        // CloseIfOpened stands first, so an open pass is closed even while the bar is disabled.
        if (CloseIfOpened() || bar.IsTempDisabled()) return;

        bar.ClosePanel();
        CanvasUIBattlePass.Create();
    }
}
