namespace Halvex.Game;

/// Whether the platform's game services are there.
public static class AndroidUtils
{
    public const int Available = 0;
    public const int ServiceMissing = 1;

    /// A code that `AndroidPermissions.localize_gpg_response` puts into words.
    public static int IsPlayServicesAvailable()
    {
        int code = Account.IsSupported ? Available : ServiceMissing;
        Log.Info("[AndroidUtils:IsPlayServicesAvailable] returned: " + code);
        return code;
    }
}
