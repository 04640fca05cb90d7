/*
 * Draws the state of the cloud switch, the local game and the cloud's game, with Refresh as the
 * place where it all comes together. Opening the screen and changing either switch lead there; it
 * fills the local side at once and, if the cloud is on, starts loadRemoteSavegame for the other
 * side. Switching on signs in first, then leaves the choice between two games to AppExitManager,
 * whose routine goes on even if this screen closes. Waits on this screen are bracketed by
 * HoldPanel and ReleasePanel.
 */
using static Halvex.Game.LoadLanguage;

namespace Halvex.Game;

/// The cloud screen of the options: shows the local game beside the cloud's, moves one over the other, or starts anew.
public partial class CloudMenuUI : Component, IBackButtonHandler
{
    public GameStateUI DownloadState;
    /// The local game beside the cloud's, and on its own while the cloud is off.
    public GameStateUI UploadState;
    public GameStateUI CurrentState;
    /// <summary>
    /// Takes the place of DownloadState when the cloud is on but its game can't be read. Both are
    /// hidden while the cloud is off.
    /// </summary>
    public SceneObject NotAvailableRoot;
    public SceneObject UnactiveImage;
    public Label LastSyncDate;
    public Label UploadDate;
    public Label DownloadDate;
    public Label CurrentStateDate;
    public Label ActiveText;
    public Toggle CloudToogle;
    public Toggle MultideviceToggle;
    public SceneObject MultideviceInfo;
    public Button UploadBt;
    public Button DownloadBt;

    /// Set after a download: whatever the scene shows of the old game is out of date.
    public bool ReloadScene;

    // Closing the screen ends its routines, so it keeps count of their holds on the connecting panel.
    int holds;

    public int BacksCounter { get; set; }

    protected override void OnCreated()
    {
        StorageUtils.InitRemoteStorageIfAllowed();
        CloudToogle.Changed += CloudToogle_Change;
        MultideviceToggle.Changed += Multidevice_Change;
    }

    protected override void OnDisabled()
    {
        // The manager outlives this screen, so holds left by routines that were cut off would keep
        // its panel up until the next scene. If two routines were waiting, holds is 2 and both are
        // given back.
        while (holds > 0)
            ReleasePanel();
    }

    public void Show()
    {
        ReloadScene = false;
        Metricas.AddUIInteraction("storage", Korvane.currentScreen.ToString(), "info");
        Object.IsOn = true;
        Refresh();
        Scene.Find<CanvasUIUpper>()?.show_backButton(this);
    }

    public void Close()
    {
        // While BacksCounter is above 0 and there is a top bar, closing is left to its Back.
        // Otherwise the screen hides itself and the counter stays as it is.
        if (BacksCounter > 0 && Scene.Find<CanvasUIUpper>() is { } topBar) topBar.Back();
        else Hide();
    }

    public void Hide() => Object.IsOn = false;

    public bool CanHandleBack() => true;

    public void OnBack()
    {
        BacksCounter--;
        Hide();
    }

    public void CloudToogle_Change(bool isOn)
    {
        Metricas.AddOptionsChange(AppExitManager.CloudChoiceKey, isOn.ToString());
        StartRoutine(SwitchCloud(isOn));
    }

    IEnumerator SwitchCloud(bool isOn)
    {
        if (isOn)
        {
            // Held for the sign-in only, since the manager's routine shows the panel for its own
            // waits.
            HoldPanel();
            yield return SignIn();
            ReleasePanel();
            yield return AppExitManager.instance.StartUsingCloud();
            // If the cloud's game was taken, StartUsingCloud has already sent the player to the
            // hub, so the save and the redraw below are skipped.
            if (MenuRoutes.IsLeaving) yield break;
            // Asked again because the cloud is still off if it could not be reached, or if the
            // player wanted neither game replaced.
            if (StorageUtils.IsCloudStorageAvailable()) yield return AppExitManager.instance.SynchronizeMaintainLocal();
        }
        else
        {
            AppExitManager.StopUsingCloud();
        }
        // The choice protects the game in the cloud, so it must outlast a crash.
        AppExitManager.instance.Save();
        // Also puts the switch back to off if the cloud did not come on.
        Refresh();
    }

    // A desktop starts signed out, and the switch would only spring back.
    static IEnumerator SignIn()
    {
        yield return AchievementsManager.instance.AuthCoroutine();
        if (Account.IsSignedIn) SavedData.SaveBool("use_gpg", true);
    }

    public void Multidevice_Change(bool isOn)
    {
        // Read back through IsGameShared. While it is on, returning to a menu after five minutes
        // or more also checks for a session on another device.
        SavedData.SaveBool(GPGStorageImpl.MULTIDEVICE_KEY, isOn);
        Metricas.AddOptionsChange("SHARED_SAVEGAME", isOn.ToString());
        Refresh();
    }

    public void Refresh()
    {
        bool isAvailable = StorageUtils.IsCloudStorageAvailable();
        string status = isAvailable ? " <color=#FFB200FF>" + gettext("ENABLED") : " <color=#5E677CFF>" + gettext("DISABLED");
        ActiveText.Text = $"{gettext("CLOUD STORAGE IS")}{status}</color>";
        // Stays until ShowCloudProgress has a date, so also when the cloud is off or its game is
        // unreadable.
        ShowLastSync("--");
        CloudToogle.IsOn = isAvailable;
        MultideviceToggle.IsOn = AppExitManager.IsGameShared;
        MultideviceInfo.IsOn = isAvailable;
        UnactiveImage.IsOn = !isAvailable;
        UploadState.Object.IsOn = UploadBt.Usable = isAvailable;
        CurrentState.Object.IsOn = !isAvailable;

        var local = isAvailable ? UploadState : CurrentState;
        local.SetProgress(SavedData.CopyCurrentData());
        local.SetCards(LoadCartas.allyourcards);
        // DateText passes null on for a game without a date, and only then is
        // LocalSaveModificationDate used.
        UploadDate.Text = DateText(SavedData.GetCurrentSaveDate()) ?? SavedData.LocalSaveModificationDate();
        CurrentStateDate.Text = UploadDate.Text;

        if (isAvailable) StartRoutine(loadRemoteSavegame());
        else DownloadState.Object.IsOn = NotAvailableRoot.IsOn = false;
    }

    IEnumerator loadRemoteSavegame()
    {
        HoldPanel();
        // The back-end knows only what this run has fetched.
        if (!SavedData.ExistRemoteSaveGame())
            yield return AppExitManager.UntilLate(StorageUtils.GetRemoteDataSynchronizationCoroutine());

        bool isReadable = SavedData.ExistRemoteSaveGame();
        if (isReadable)
        {
            var progress = SavedData.File.ReadRemoteNow<SavedDataRequest>(this, SavedData.LoadRemoteData);
            yield return progress;
            // Code 0 alone is not enough: an empty list counts as unreadable too, which hides the
            // cloud's side and disables DownloadBt.
            isReadable = progress.Result is { rc: 0, state.Count: > 0 };
            if (isReadable) ShowCloudProgress(progress.Result!.state);
        }
        // A cloud without cards still counts as readable. Cards that are there but fail to load do
        // not, and the progress already filled in is then hidden below.
        if (isReadable && LoadCartas.ExistRemoteSaveGame())
        {
            var cards = LoadCartas.File.ReadRemoteNow<DataCardsLoadingResult>(this, LoadCartas.LoadRemoteData);
            yield return cards;
            isReadable = cards.Result!.rc == 0;
            DownloadState.SetCards(cards.Result.state);
        }

        DownloadState.Object.IsOn = DownloadBt.Usable = isReadable;
        NotAvailableRoot.IsOn = !isReadable;
        ReleasePanel();
    }

    void ShowCloudProgress(List<SavedDataTuple> progress)
    {
        DownloadState.SetProgress(progress);
        DownloadDate.Text = DateText(SavedData.GetSaveGameDate(progress)) ?? SavedData.RemoteSaveModificationDate();
        ShowLastSync(DownloadDate.Text);
    }

    void ShowLastSync(string date) => LastSyncDate.Text = string.Format(gettext("LAST SYNCHRONIZATION: {0}"), date);

    static string? DateText(DateTime? utc) => utc is { } date ? DateUtils.LongDateAndTime(date.ToLocalTime()) : null;

    /// <summary>
    /// Each call needs one ReleasePanel. The manager's count is shared with its own waits, so a
    /// missing release leaves the panel up, and one too many can take away a hold of somebody else.
    /// </summary>
    void HoldPanel()
    {
        holds++;
        AppExitManager.instance.ShowConnectingPanel();
    }

    void ReleasePanel()
    {
        holds--;
        AppExitManager.instance.HideConnectingPanel();
    }
}
