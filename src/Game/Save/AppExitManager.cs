namespace Halvex.Game;

/// Lives across all scenes: lends out the shared dialogs and the connecting panel, and saves when the window goes away.
public partial class AppExitManager : Component
{
    static AppExitManager? live;

    SceneObject? ConnectPanel;
    int connectings;

    /// Made on first use.
    public static AppExitManager instance => live.Live ?? new SceneObject(nameof(AppExitManager)).Add<AppExitManager>();

    /// Set by a screen while an advertisement or the like is in front of the game.
    public static bool IsNativePopupOnForeground { get; set; }

    public DialogModal ModalDialog { get; private set; }

    public ReplaceSaveDialog ReplaceDialog { get; private set; }

    public ErrorUI Error { get; private set; }

    /// When the game last lost focus.
    public DateTime BgTime { get; private set; }

    public bool IsConnecting => connectings > 0;

    protected override void OnCreated()
    {
        if (live != null)
        {
            Object.Destroy();
            return;
        }
        live = this;
        Object.SurviveSceneChanges();
        Scene.Loaded += ReleaseConnectingPanel;
        Log.Info("AppExitManager: Instance this");

        ConnectPanel = Resources.Spawn("KorvanePrefabs/CanvasUIConnectPopoup", Transform);
        ModalDialog = Resources.Spawn<DialogModal>("KorvanePrefabs/GenericDialogUICanvas", Transform)!;
        ReplaceDialog = Resources.Spawn<ReplaceSaveDialog>("KorvanePrefabs/CanvasUIReplaceSaveDialog", Transform)!;
        Error = Resources.Spawn<ErrorUI>("KorvanePrefabs/CanvasUIError", Transform)!;
        Resources.Spawn("KorvanePrefabs/CanvasSyncing", Transform);
        Resources.Spawn("KorvanePrefabs/CanvasNotSaved", Transform);
        SetConnectings(0);
        ModalDialog?.Close();
        ReplaceDialog?.Close();
        Error?.Close();
        NotificationsUtils.Init();
        StartRoutine(WatchCloud());
    }

    protected override void OnDestroyed() => Scene.Loaded -= ReleaseConnectingPanel;

    protected override void OnAppFocus(bool hasFocus)
    {
        if (hasFocus)
        {
            NotificationsUtils.ClearNotifications();
            if (Korvane.currentScreen == Korvane.SCREENS.background) Korvane.Navigate(Korvane.previousScreen);
            if (BgTime != default) StartRoutine(CheckCoherence());
            return;
        }
        BgTime = Clock.Now;
        NotificationsUtils.CreateNotifications();
        if (Scene.Name != introScript.SceneName && !isCheckingCoherence) GameSessionUtils.RenewSession();
        Korvane.Navigate(Korvane.SCREENS.background);
    }

    // The loading scene has nothing new to save, and has perhaps not yet told the player about a damaged file.
    protected override void OnAppPause(bool isPaused)
    {
        if (isPaused && Scene.Name != introScript.SceneName) Save();
    }

    // There is no later, and he may go on with the game on another device.
    protected override void OnAppQuit()
    {
        if (Scene.Name == introScript.SceneName) return;
        SavedData.File.AllowCloudNow();
        if (SavedGames.CanSendNow()) Korvane.savegame(saveToCloud: true);
    }

    public void Save() => Korvane.savegame(saveToCloud: false);

    /// The panel stays until everybody who showed it has hidden it, or the scene changes.
    public void ShowConnectingPanel() => SetConnectings(connectings + 1);

    public void HideConnectingPanel() => SetConnectings(connectings - 1);

    void ReleaseConnectingPanel(int sceneIndex, string sceneName) => SetConnectings(0);

    void SetConnectings(int count)
    {
        connectings = Math.Max(count, 0);
        ConnectPanel?.IsOn = IsConnecting;
    }

    /// Tells the player of a problem, and waits until that is acknowledged. Both texts are keys of the text table.
    public IEnumerator ShowError(string title, string text)
    {
        if (Error == null) yield break;
        yield return Error.ShowCoroutine(LoadLanguage.gettext(title), LoadLanguage.gettext(text), LoadLanguage.gettext("OK"));
    }
}
