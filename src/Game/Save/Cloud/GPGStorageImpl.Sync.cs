namespace Halvex.Game;

// Bringing the cloud's versions into the cache. The routines yield a `SynchronizationState` every frame.
public partial class GPGStorageImpl
{
    public const float TIMEOUT_FETCH_SECONDS = 30;
    public const float TIMEOUT_FILE_SECONDS = 20;

    // An answer that is this much overdue will not come, and must not hold up the requests behind it.
    const float GiveUpSeconds = 120;

    sealed class Request(float timeLimit, Action<Action<bool>> work)
    {
        float? startTime;
        bool? hasSucceeded;

        public bool IsOver => State is SynchronizationState.SUCCESS or SynchronizationState.FAILED;

        // Unscaled, because the options can be opened over a paused mission.
        public SynchronizationState State => (hasSucceeded, Time.UnscaledNow - startTime - timeLimit) switch
        {
            (true, _) => SynchronizationState.SUCCESS,
            (false, _) or (_, > GiveUpSeconds) => SynchronizationState.FAILED,
            (_, > 0) => SynchronizationState.TIME_OUT,
            _ => SynchronizationState.SYNC,
        };

        public void StartOnce()
        {
            if (startTime != null) return;
            startTime = Time.UnscaledNow;
            work(success => hasSucceeded = success);
        }
    }

    // Fetches of the whole store take turns; the first in the queue is the one that runs.
    readonly Queue<Request> requestQueue = [];

    /// Downloads every file that is new, or another version than was last seen.
    public IEnumerator Synchronize() => FetchInTurn(force: false);

    public IEnumerator SynchronizeForceNetwork() => FetchInTurn(force: true);

    public IEnumerator SynchronizeFile(string file)
    {
        var request = new Request(TIMEOUT_FILE_SECONDS, done => Download(file, force: false, done));
        request.StartOnce();
        while (!request.IsOver)
            yield return request.State;
        yield return request.State;
    }

    /// Downloads every file at once, past the queue.
    public void Synchronize(Action<SynchronizationState> callback) => FetchAll(force: true, AsState(callback));

    public void SynchronizeFile(string file, Action<SynchronizationState> callback) =>
        Download(file, force: false, AsState(callback));

    static Action<bool> AsState(Action<SynchronizationState> callback) =>
        success => callback(success ? SynchronizationState.SUCCESS : SynchronizationState.FAILED);

    IEnumerator FetchInTurn(bool force)
    {
        var request = new Request(TIMEOUT_FETCH_SECONDS, done => FetchAll(force, done));
        requestQueue.Enqueue(request);
        while (!request.IsOver)
        {
            // Whoever waits moves the queue on, since the caller of an earlier request may be gone.
            while (requestQueue.Peek().IsOver)
                requestQueue.Dequeue();
            requestQueue.Peek().StartOnce();
            yield return request.State;
        }
        yield return request.State;
    }

    void FetchAll(bool force, Action<bool> done) => CloudSaves.List((status, games) =>
    {
        var wanted = games?.FindAll(game => SafeFile.IsBareName(game.Name) && (force || IsNew(game))) ?? [];
        int pending = wanted.Count;
        bool hasSucceeded = status == CloudStatus.Success;
        if (pending == 0) done(hasSucceeded);

        foreach (var game in wanted)
        {
            if (game.IsOpen) ReadIntoCache(game, Count);
            else Download(game.Name, force, Count);
        }

        void Count(bool isDownloaded)
        {
            hasSucceeded &= isDownloaded;
            if (--pending == 0) done(hasSucceeded);
        }
    });

    // A file that was seen half copied, or that a synchroniser has put back, may have an earlier time than before.
    bool IsNew(CloudSave game) =>
        !Exists(game.Name) || game.LastModified != metadata[game.Name].gpggame.LastModified;

    void Download(string file, bool force, Action<bool> done) => CloudSaves.Open(file, (status, game) =>
    {
        if (game == null)
        {
            Log.Warning("Error opening game: " + status);
            done(false);
        }
        else if (force || IsNew(game))
        {
            ReadIntoCache(game, done);
        }
        else
        {
            done(true);
        }
    });

    void ReadIntoCache(CloudSave game, Action<bool> done) => CloudSaves.Read(game, (status, data) =>
    {
        bool isCached = data is { Length: > 0 } && Remember(new GPGSavedGame(game) { needsync = true }, data);
        // There may be nothing yet.
        if (!isCached && data is not [])
            Log.Warning($"[GPGStorageImpl:SavedGameLoaded] Error reading game from the cloud: {game.Name}, {status}");
        done(isCached);
    });
}
