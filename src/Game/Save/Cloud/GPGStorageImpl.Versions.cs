namespace Halvex.Game;

// Another device's game may reach the cloud at any time. So a save replaces only the version of each file that this device
// wrote last, or that the player was asked about.
public partial class GPGStorageImpl
{
    const string VersionKey = "cloud_version_";
    const float LookSeconds = 5;

    /// The player has chosen this device's game: what is written meanwhile replaces any version.
    public static bool IsGameChosen { get; set; }

    public static bool HasKnownVersion(string file) => Prefs.Has(VersionKey + file);

    /// Yields last whether the cloud's game must be compared with the player's. A file that is missing or half copied may still
    /// be on its way, and without it there is no other game yet to ask about.
    public static IEnumerator LookForOtherGame()
    {
        int answers = 0, unknown = 0;
        bool isForgotten = false;
        foreach (var file in SavedGames.Files)
        {
            CloudSaves.Open(file.Name, (_, game) =>
            {
                answers++;
                if (game is not { IsWhole: true } || IsKnown(game)) return;
                unknown++;
                // This device may have been killed before it could note its own upload.
                isForgotten |= game.Description == Device.Name;
            });
        }
        yield return new TimedYieldIntruction(() => answers == SavedGames.Files.Length, LookSeconds);
        yield return isForgotten || unknown == SavedGames.Files.Length;
    }

    /// The versions that were last fetched may be replaced from now on.
    public void AcceptVersions()
    {
        foreach (var seen in metadata.Values) Note(seen.gpggame);
    }

    static bool MayReplaceAny(string file) => IsGameChosen || !SavedGames.CloudFiles.Contains(file);

    static bool IsKnown(CloudSave game) =>
        game.LastModified == default || Prefs.GetString(VersionKey + game.Name) == VersionOf(game);

    static void Note(CloudSave game)
    {
        if (SavedGames.CloudFiles.Contains(game.Name)) Prefs.SetString(VersionKey + game.Name, VersionOf(game));
    }

    static string VersionOf(CloudSave game) => SavedDataTuple.TextOf(game.LastModified.Ticks);
}
