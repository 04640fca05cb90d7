namespace Halvex.Game;

/// The options' two ways out of the game: the privacy policy, and the report of a problem.
public class privacypolicy : Component
{
    public void OpenPrivacy() => Website.Open(Website.PrivacyPolicy);

    public void ReportProblem() => Ticket.Problem().OpenMail();

    public IEnumerator UploadReportProblem() => Ticket.Problem().UploadThenMail();
}
