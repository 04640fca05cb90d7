namespace Halvex.Game;

/// Asks for one to five stars. Four or five lead to the game's page in the store, the setting "store_page".
public class RateUsPopUp : Component
{
    /// `CANCEL` is "later".
    public enum Response { OK, CANCEL, NEVER, NOTHANKS }

    const int LeastStarsForTheStore = 4;

    public List<Graphic> stars = [];
    public Button NeverAskBt;

    int numStars;

    public Response? response { get; private set; }

    public void Show(bool offersNever)
    {
        response = null;
        NeverAskBt.Object.IsOn = offersNever;
        updateStars(stars.Count);
    }

    /// Ends when the player has answered.
    public IEnumerator ShowCoroutine(bool offersNever)
    {
        Show(offersNever);
        yield return Wait.Until(() => response != null);
    }

    public static IEnumerator UploadReportProblem() => Ticket.Suggestion().UploadThenMail();

    public void updateStars(int nstars)
    {
        numStars = nstars;
        for (int i = 0; i < stars.Count; i++)
            stars[i].Color = i < nstars ? Palette.Gold : Palette.Disabled;
    }

    public void OnResponse(Response answer)
    {
        response = answer;
        bool isHappy = answer == Response.OK && numStars >= LeastStarsForTheStore;
        if (isHappy && Settings.Get("store_page") is [_, ..] page) Links.Open(page);
    }
}
