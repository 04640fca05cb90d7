/*
 * Signs a player in, starts the remote storage and loads the cards before each test, and gives the
 * tests a direct way to the cloud's files that waits, frame by frame, for the callbacks.
 */
using System.Text;

namespace Halvex.Tests;

/// For tests with a signed-in player and a started cloud.
public abstract class CloudTest : SaveTest
{
    protected CloudTest() => Connect();

    protected static void Connect()
    {
        Account.SignIn(_ => { });
        RunUntil(() => Account.IsSignedIn);
        StorageUtils.InitRemoteStorage();
        LoadCartas.initializeCards();
    }

    /// Commits as another device would.
    internal static void PutInCloud(string file, string text)
    {
        bool isDone = false;
        var update = new CloudUpdate(TimeSpan.Zero, "Other PC", []);
        CloudSaves.Open(file, (_, game) =>
            CloudSaves.Commit(game, update, Encoding.UTF8.GetBytes(text), (_, _) => isDone = true));
        RunUntil(() => isDone);
    }

    internal static string InCloud(string file)
    {
        // Null means that no answer has come yet; an empty file gives an empty array, which ends
        // the wait.
        byte[] found = null;
        CloudSaves.Open(file, (_, game) => CloudSaves.Read(game, (_, data) => found = data));
        RunUntil(() => found != null);
        return Encoding.UTF8.GetString(found);
    }
}
