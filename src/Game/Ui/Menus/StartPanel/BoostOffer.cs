/*
 * Shows the boost that TimedBoost holds and rewrites itself once a second, which moves the
 * countdown and brings the offer back when it ends. Watching the video accepts the boost and
 * rewrites the tile at once.
 */
namespace Halvex.Game;

/// The start panel's tile for the timed boost: on offer for a video, then counting down.
public class BoostOffer : Component
{
    public Image icon;

    /// By kind of boost, from the first.
    public List<Picture> icons = [];
    public Label title;
    public Label description;
    public Label timer;
    public Button accept;
    public SceneObject running;

    protected override void OnStarted()
    {
        if (!TimedBoost.IsRunning) TimedBoost.DrawNext();
        InvokeRepeating(nameof(Refresh), 1, 1);
        Refresh();
    }

    public void PressVideoEvent() => RewardedVideo.Request("upgrade", () =>
    {
        TimedBoost.Accept();
        if (this != null) Refresh();
    });

    public void Refresh()
    {
        // An accepted boost that has run out makes way for a new draw, while one not yet accepted
        // stays on offer.
        if (TimedBoost.Offered == TimedBoost.Kind.None || (TimedBoost.IsAccepted && !TimedBoost.IsRunning)) TimedBoost.DrawNext();

        int kind = (int)TimedBoost.Offered;
        // Kind 1 takes icons[0], so None must not get this far.
        icon.Picture = icons[kind - 1];
        title.Text = LoadLanguage.gettext($"BOOST_{kind}");
        description.Text = LoadLanguage.gettext($"BOOST_{kind}_TEXT");
        timer.Text = ConvertTime.TimeSpanToStringShortVersion(TimedBoost.IsRunning ? TimedBoost.Remaining : TimedBoost.Duration);
        accept.Object.IsOn = !TimedBoost.IsRunning;
        running.IsOn = TimedBoost.IsRunning;
    }
}
