/*
 * Queues the results of file writes and shows them one by one on a sliding panel. A write event
 * goes through EnqueueNotification, which raises the panel with ShowSyncing and has ShowResults
 * empty the queue and call Hide. ShowSyncing can also be called alone; GiveUpOnSilence then closes
 * the panel unless results are being shown by the time it wakes.
 */
namespace Halvex.Game;

/// A notice that slides in while saved files are written, and tells for each of them how it went.
public class SyncingNotification : Component
{
    const float SilenceSeconds = 5;

    readonly record struct Notification(string Text, bool Success);

    /// The files to announce, and for each the text key of its name.
    public List<string> Files = [];
    public List<string> Alias = [];
    /// True for the saves on this device, false for the writes to the cloud.
    public bool Local;
    public bool OnlyFailures;

    public SceneObject Root;
    public Label SyncingText;
    public Graphic SyncImg;
    public Label ResultText;
    public Graphic SuccessImg;
    public Graphic ErrorImg;
    public float NotificationTime = 1;
    /// How far the notice rises, and in how many seconds.
    public float LocalYUp;
    public float time = 0.25f;

    readonly Queue<Notification> notifQueue = [];
    Vector3 startPosition;
    string syncingKey = "";
    bool isRunning;

    public bool Visible { get; private set; }

    public bool HasPendingNotifications() => isRunning;

    protected override void OnCreated()
    {
        startPosition = Root.Transform.LocalPosition;
        // The label starts out holding a text key, which must be read before ShowSyncing puts the
        // translation in its place.
        syncingKey = SyncingText.Text;
    }

    protected override void OnStarted()
    {
        if (Local)
        {
            SavedData.OnProgressSaved += OnProgressSaved;
            LoadCartas.OnCardsSaved += OnDeckSaved;
        }
        else
        {
            StorageUtils.RemoteFileWritten += OnCloudStorageWritten;
        }
    }

    protected override void OnDestroyed()
    {
        // Removing a handler that was never added does nothing, so Local need not be asked again.
        SavedData.OnProgressSaved -= OnProgressSaved;
        LoadCartas.OnCardsSaved -= OnDeckSaved;
        StorageUtils.RemoteFileWritten -= OnCloudStorageWritten;
    }

    void OnProgressSaved(bool result) => EnqueueNotification(AliasOf(SavedData.File.Name) ?? "progress", result);

    void OnDeckSaved(bool result) => EnqueueNotification(AliasOf(LoadCartas.File.Name) ?? "cards", result);

    void OnCloudStorageWritten(string file, bool result)
    {
        if (AliasOf(file) is { } key) EnqueueNotification(key, result);
    }

    /// <summary>
    /// An unlisted file has index -1, which gives null here, as does an Alias list that is too
    /// short. Cloud writes are then passed over, while local saves use a fixed key.
    /// </summary>
    string? AliasOf(string file) => Alias.ElementAtOrDefault(Files.IndexOf(file));

    public void EnqueueNotification(string key, bool result)
    {
        if (result && OnlyFailures) return;
        var notification = new Notification(key, result);
        // Equal means same key and same result, so repeated saves wait as one entry, but a failure
        // is still shown beside a success.
        if (!notifQueue.Contains(notification)) notifQueue.Enqueue(notification);
        // This must come before ShowResults starts, because raising the panel stops all routines.
        ShowSyncing(syncingKey);
        if (!isRunning) StartRoutine(ShowResults());
    }

    public void ShowSyncing(string text)
    {
        if (Visible) return;
        Visible = true;
        isRunning = false;
        SyncingText.Text = LoadLanguage.gettext(text);
        ShowLine(success: null);
        // Hide clears Visible before the panel has slid away. A slide still under way would switch
        // Root off under the new notice.
        StopAllRoutines();
        Root.IsOn = true;
        StartRoutine(Slide(startPosition, startPosition + Vector3.Up * LocalYUp));
        StartRoutine(GiveUpOnSilence());
    }

    public void Hide()
    {
        Visible = isRunning = false;
        StopAllRoutines();
        StartRoutine(SlideAway());
    }

    IEnumerator ShowResults()
    {
        isRunning = true;
        yield return Wait.Seconds(time);
        while (notifQueue.TryDequeue(out var notification))
        {
            ResultText.Text = LoadLanguage.gettext(notification.Text);
            ShowLine(notification.Success);
            yield return Wait.Seconds(NotificationTime);
        }
        Hide();
    }

    IEnumerator GiveUpOnSilence()
    {
        yield return Wait.Seconds(SilenceSeconds);
        if (isRunning) yield break;
        ResultText.Text = "";
        ShowLine(success: false);
        Hide();
    }

    /// The result line, or without a result the syncing line.
    void ShowLine(bool? success)
    {
        SyncingText.Enabled = SyncImg.Enabled = success == null;
        ResultText.Enabled = success != null;
        SuccessImg.Enabled = success == true;
        ErrorImg.Enabled = success == false;
    }

    IEnumerator SlideAway()
    {
        // Hide may interrupt the slide in, so this starts from wherever the panel is.
        yield return Slide(Root.Transform.LocalPosition, startPosition);
        Root.IsOn = false;
    }

    IEnumerator Slide(Vector3 from, Vector3 to)
    {
        for (float elapsed = 0; elapsed < time; elapsed += Time.Delta)
        {
            Root.Transform.LocalPosition = Vector3.Mix(from, to, elapsed / time);
            yield return null;
        }
        // The loop ends short of the goal: with 0.25 seconds and frames of 0.1 the last mix is at
        // 0.8.
        Root.Transform.LocalPosition = to;
    }
}
