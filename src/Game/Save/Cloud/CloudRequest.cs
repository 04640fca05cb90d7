namespace Halvex.Game;

/// The outcome of reading a file's cloud copy.
public abstract class CloudRequest
{
    public const int Corrupt = -1;
    public const int Failed = -2;
    public const int TimedOut = -3;

    /// 0, or one of the codes above.
    public int rc;
    /// After a time-out: the synchronisation that is still running.
    public CoroutineWrapper<SynchronizationState>? sync;
}

/// The progress in the cloud.
public class SavedDataRequest : CloudRequest
{
    public List<SavedDataTuple> state = [];
}

/// The cards in the cloud.
public class DataCardsLoadingResult : CloudRequest
{
    public List<CombinedDataCards> state = [];
    public DateTime? date;
}
