namespace Halvex.Game;

/// A helicopter on its way to the next chapter: it arrives when that chapter's wait is over.
public class ChapterTrip : Component
{
    public Image route;
    public Transform helicopter;
    public Label NextChapterTimeLeft;
    public Button unlock;

    /// What has this place on the card when nothing is waited for.
    public SceneObject replaced;

    public void Show(float shareLeft, string timeLeft, string price)
    {
        Object.IsOn = shareLeft > 0;
        replaced.IsOn = !Object.IsOn;
        route.Fill = Maths.Clamp01(1 - shareLeft);
        helicopter.LocalPosition = new(route.Fill * route.Box.Width, 0, 0);
        NextChapterTimeLeft.Text = timeLeft;
        unlock.Text = price;
    }
}
