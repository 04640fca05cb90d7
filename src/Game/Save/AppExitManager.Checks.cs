namespace Halvex.Game;

// Getting in step with the cloud, and checking the device's clock.
public partial class AppExitManager
{
    public const string CloudChoiceKey = "CLOUD_STORAGE";

    const float CloudStartSeconds = 2;
    const float InternetTimeLimit = 10;

    static readonly TimeSpan clockTolerance = TimeSpan.FromMinutes(5);

    public bool isCheckingCoherence { get; private set; }

    /// Starts the cloud, fetches what is new there, and applies the player's choice of whether to use it.
    public IEnumerator InitRemoteStorage()
    {
        Log.Info("[AppExitManager] StorageUtils.InitRemoteStorage");
        StorageUtils.InitRemoteStorage();
        yield return Wait.Until(StorageUtils.IsRemoteStorageReady);
        yield return Wait.RealSeconds(CloudStartSeconds);

        if (StorageUtils.IsCloudStorageAvailable()) yield return UntilLate(StorageUtils.GetRemoteDataSynchronizationCoroutine());
        StorageUtils.EnableCloudStorage(SavedData.LoadBool(CloudChoiceKey, StorageUtils.IsCloudStorageAvailable()));
    }

    /// Refreshes the cached cloud copies; the game on this device stays as it is.
    public IEnumerator SynchronizeButKeepLocal()
    {
        if (!StorageUtils.IsCloudStorageAvailable())
        {
            Log.Info("No cloud storage");
            yield break;
        }
        foreach (var file in SavedGames.Files)
        {
            if (StorageUtils.ExistsRemote(file.Name)) yield return UntilLate(StorageUtils.SynchronizeFileCoroutine(file.Name));
        }
    }

    /// The two above behind the connecting panel. The work is the manager's, so that it ends properly if the caller goes away.
    public IEnumerator SynchronizeMaintainLocal()
    {
        if (!isCheckingCoherence) StartRoutine(SynchronizeBehindPanel());
        while (isCheckingCoherence)
            yield return null;
    }

    IEnumerator SynchronizeBehindPanel()
    {
        isCheckingCoherence = true;
        ShowConnectingPanel();
        yield return InitRemoteStorage();
        yield return SynchronizeButKeepLocal();
        HideConnectingPanel();
        isCheckingCoherence = false;
    }

    /// Follows a synchronisation until it has ended or timed out, and yields that state last.
    public static IEnumerator UntilLate(IEnumerator synchronization)
    {
        while (synchronization.MoveNext())
        {
            yield return synchronization.Current;
            if (synchronization.Current is not SynchronizationState.SYNC) yield break;
        }
    }

    public IEnumerator CheckTime()
    {
        var time = new CoroutineWrapper<TimeRequestResponse>(InternetReachability.GetUTCTimeCoroutine(InternetTimeLimit), this);
        yield return time;
        yield return CheckTime(time.Result!);
    }

    /// Counts a clock that has been tampered with, and tells the player. Nothing is taken away for it.
    public IEnumerator CheckTime(TimeRequestResponse internetTime)
    {
        if (IsClockWrong(internetTime))
        {
            Korvane.TimeTravels++;
            yield return ShowError("TIME_TRAVELLER_TITLE", "TIME_TRAVELLER_TEXT");
        }
        Log.Info("[AppExitManager:CheckTime] done!");
    }

    // The "internet" time is the device's own, so the last save is the witness that counts even then.
    static bool IsClockWrong(TimeRequestResponse internetTime)
    {
        var now = Clock.UtcNow;
        if (!internetTime.internet) return SavedData.GetCurrentSaveDate() > now;
        return (now - internetTime.time).Duration() > clockTolerance || SavedData.GetCurrentSaveDate() > now + clockTolerance;
    }
}
