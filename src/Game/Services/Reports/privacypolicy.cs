namespace Halvex.Game;

/// The options' two ways out of the game: the privacy policy, and the report of a problem.
public class privacypolicy : Component
{
    /// Shown only where there is somebody to write to.
    public SceneObject? reportButton;

    public void OpenPrivacy() => Website.Open(Website.PrivacyPolicy);

    public void ReportProblem() => Ticket.Problem().OpenMail();

    public IEnumerator UploadReportProblem() => Ticket.Problem().UploadThenMail();

    protected override void OnStarted() => reportButton?.IsOn = Settings.Get("support_mail") != "";
}
