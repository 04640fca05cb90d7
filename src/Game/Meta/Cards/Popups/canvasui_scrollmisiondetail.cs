/*
 * Shows one route to a card and follows it on a press. UpdateUI stores the route and whether it is
 * open, and PressMission reads both, so a press before UpdateUI does nothing.
 */
namespace Halvex.Game;

/// One place where a card can be found. Pressed, it leads there.
public class canvasui_scrollmisiondetail : Component
{
    public Label mission_name;
    public SceneObject locked_icon, arrows;
    public bool isShop;

    string missionstring = "";

    public bool isavailable { get; private set; }

    public void UpdateUI(string fullname, string newmissionstring, bool isplayed)
    {
        (mission_name.Text, missionstring, isavailable) = (fullname, newmissionstring, isplayed);
        mission_name.Color = !isplayed ? Palette.Red.WithAlpha(0.7f) : isShop ? Palette.Gold : Palette.PaleBlue;
        Get<Button>()!.Usable = arrows.IsOn = isplayed;
        locked_icon.IsOn = !isplayed;
    }

    public void PressMission()
    {
        if (!isavailable) return;
        if (missionstring == MenuRoutes.Market)
        {
            MenuRoutes.ToMarket();
            return;
        }
        // A route other than the market's is taken as a mission, asked for before the map opens.
        CanvasUIMissions.AskFor(missionstring);
        MenuRoutes.ToMap();
    }
}
