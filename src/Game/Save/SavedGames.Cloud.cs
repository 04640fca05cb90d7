using System.Xml.Linq;

namespace Halvex.Game;

// The game's copy in the cloud. It is one file, since two could arrive apart: the progress carries the cards.
// Which copy may replace which is for `Lineage` to say.
public static partial class SavedGames
{
    // Earlier versions of the game sent two files, some minutes apart.
    static readonly TimeSpan longestSending = TimeSpan.FromMinutes(15);

    /// The cloud's game as it was last fetched, perhaps by an earlier run.
    static Lineage? LastFetched
    {
        get
        {
            byte[]? copy = null;
            if (File.Exists(StorageUtils.RemoteStorage?.BuildPath(SavedData.FILENAME)))
                LocalStorageImpl.Attempt(() => copy = StorageUtils.ReadAllBytesRemote(SavedData.FILENAME));
            return copy == null ? null : Lineage.Of(copy);
        }
    }

    static Lineage? InCloud => SavedData.ExistRemoteSaveGame() ? LastFetched : null;

    /// Tells apart the versions of the cloud's game, as far as this run has fetched it.
    public static DateTime? CloudVersion =>
        SavedData.ExistRemoteSaveGame() ? StorageUtils.GetRemoteFileDate(SavedData.FILENAME) : null;

    /// Whether the cloud holds a game that has not gone into this one.
    public static bool IsCloudOther => InCloud is { } game && !Lineage.Mine.MayReplace(game);

    /// Whether an earlier run has met such a game.
    public static bool WasCloudOther => LastFetched is { } game && !Lineage.Mine.MayReplace(game);

    /// Whether the player has only gone on with this game elsewhere, so that it can be taken from there without a question.
    public static bool HasGoneOnElsewhere => IsCloudWhole && InCloud?.HasGoneOnFrom(Lineage.Mine) == true;

    /// Whether the cloud's game can be read. If not, it may still be on its way.
    public static bool IsCloudWhole
    {
        get
        {
            if (LoadCartas.File.Carried != null) return true;
            DateTime? progress = null, cards = null;
            SavedData.File.ReadCached(root => progress = SavedData.GetSaveGameDate(SavedData.ReadEntries(root)));
            LoadCartas.File.ReadCached(root => cards = LoadCartas.ReadDate(root));
            return (progress - cards)?.Duration() < longestSending;
        }
    }

    /// The player knows of the cloud's game, as it was last fetched, and lets this one replace it.
    public static void AcceptCloud()
    {
        if (InCloud is { } game) Lineage.GiveUp(game);
    }

    /// Earlier versions of the game noted which file in the cloud was their own, and how many saves had gone into it.
    public static void AcceptCloudOfEarlierVersion()
    {
        if (!SavedData.ExistRemoteSaveGame()) return;
        long version = StorageUtils.GetRemoteFileDate(SavedData.FILENAME).ToUniversalTime().Ticks;
        bool isOwn = Prefs.GetString("cloud_version_" + SavedData.FILENAME) == SavedDataTuple.TextOf(version);
        bool wasPutBack = Korvane.SaveGameTicks < Prefs.GetInt("cloud_ticks");
        if (!isOwn || wasPutBack) return;

        // The file may hold the game that he had before he began anew.
        bool isThisGame = false;
        SavedData.File.ReadCached(root => isThisGame = IsThisGame(SavedData.ReadEntries(root)));
        if (isThisGame) AcceptCloud();
    }

    /// The player has chosen this game. It goes to the cloud at once, past the limit on accesses.
    public static void Upload()
    {
        AcceptCloud();
        SavedData.File.AllowCloudNow();
        Korvane.savegame(saveToCloud: true);
        SimulationFiles.SendToCloud();
    }

    internal static bool CanSendNow()
    {
        if (!StorageUtils.IsCloudStorageAvailable()) return false;
        if (SavedData.File.CanUseCloud()) return true;
        Log.Info("Not saving to the cloud, to not overflow its service");
        return false;
    }

    internal static void Send(XElement progress, XElement cards)
    {
        SavedData.File.SendToCloud(new XElement(progress.Name, progress.Elements(), cards));
        // Earlier versions of the game look for them here.
        LoadCartas.File.SendToCloud(cards);
    }
}
