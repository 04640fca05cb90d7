/*
 * Sends the name, picture address and country in a query, waits for the answer, and saves the flag
 * only when there was no error, so a failed attempt can be repeated by a later call.
 */
using static System.Uri;

namespace Halvex.Game;

/// Registers a signed-in player's name with the makers' server, once. Nothing in play asks for it.
public static class SocialtoServer
{
    const string RegisteredKey = "gpuu";

    public static bool IsRegistered => SavedData.LoadBool(RegisteredKey);

    public static IEnumerator SendSocialInfo()
    {
        Log.Info("[Social Update] Start");
        if (IsRegistered || !Account.IsSignedIn) yield break;

        string name = Account.UserName;
        // Each value is escaped, or an ampersand in a name would start a new parameter.
        var call = GameServer.Send($"/halvex/hx_send_username.php?userid={EscapeDataString(name)}"
            + $"&avatarpath={EscapeDataString(Account.AvatarUrl)}&country={EscapeDataString(Korvane.Country)}");
        yield return Wait.Until(() => call.IsCompleted);

        var (text, error) = call.Result;
        Log.Info(error != null ? "Error during upload: " + error : $"[Social Update] {name} {text}");
        if (error == null) SavedData.SaveBool(RegisteredKey, true);
    }
}
