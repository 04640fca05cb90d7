namespace Halvex.Game;

/// The system's own dialogs, pages and sharing. Nobody waits for a dialog; its answer comes through `Answered`.
public static class AndroidNativePopUps
{
    public const string RateAction = "rate";

    /// The dialog's action, and the position of the button that was pressed or `MessageBox.NoButton`.
    public static event Action<string, int>? Answered;

    public static void showRateUsPopUP(string title, string message, string rate, string remind, string declined) =>
        Show(title, message, RateAction, rate, remind, declined);

    public static void showDialog(string title, string message, string yes, string no, string action = "") =>
        Show(title, message, action, yes, no);

    public static void showMessage(string title, string message, string ok, string action) => Show(title, message, action, ok);

    public static void dismissDialog() => MessageBox.DismissAll();

    public static void RedirectToAppStoreRatingPage(string appLink) => Links.Open(appLink);

    public static void RedirectToWebPage(string urlString) => Links.Open(urlString);

    public static void ShareMedia(string media) => Links.Share(media);

    public static int CheckPlayServices() => AndroidUtils.IsPlayServicesAvailable();

    static void Show(string title, string message, string action, params string[] buttons) =>
        new MessageBox(title, message, buttons, button => Answered?.Invoke(action, button)).Show();
}
