namespace Halvex.Engine;

/// The player's account with the platform, which the cloud needs. Everybody starts signed out.
public static class Account
{
    public static readonly Service Service = new("sign_in");

    /// Whether the game should sign in unasked. On a desktop, that is when the player has named a folder for the cloud.
    public static bool IsSupported => Settings.Get(CloudSaves.FolderSetting) != "";

    public static bool IsSignedIn { get; private set; }

    public static string UserName => IsSignedIn ? Settings.Get("player_name", Environment.UserName) : "";

    public static string AvatarUrl => IsSignedIn ? Settings.Get("player_avatar") : "";

    public static string UserId => IsSignedIn ? Device.Id : "";

    public static void SignIn(Action<bool> answer) => Service.Ask(isAccepted =>
    {
        IsSignedIn |= isAccepted;
        answer(isAccepted);
    });

    public static void SignOut() => IsSignedIn = false;
}
