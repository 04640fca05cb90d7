/*
 * Starts an upload, a download or a new game only from the yes of the shared dialog. Upload and
 * download then run as routines on this screen: they hold the connecting panel while they wait and
 * release it before a result is shown. An upload ends in Refresh either way, a download only if it
 * succeeded; a failed one offers a retry that leads back to the first question. A new game waits
 * for nothing and leaves for the intro scene once StartAnew has succeeded.
 */
using static Halvex.Game.LoadLanguage;

namespace Halvex.Game;

// The three buttons that replace a saved game. Each asks first.
public partial class CloudMenuUI
{
    const float UploadTimeLimit = GPGStorageImpl.TIMEOUT_FILE_SECONDS;
    const float RetrySeconds = 2;

    public void UploadCloudSave() => Confirm(
        "SAVE THE PROGRESS",
        "Are you sure you want to upload the current progress and replace the one in the cloud?",
        () => StartRoutine(uploadCloudSave()));

    public void DownloadCloudSave() => Confirm(
        "LOAD THE PROGRESS",
        "Are you sure you want to download the current progress and replace your current progress?",
        () => StartRoutine(downloadCloudSave()));

    public void ResetGame()
    {
        Metricas.AddUIInteraction("reset_game", Korvane.currentScreen.ToString(), "show");
        Confirm("START A NEW GAME", "Are you sure you want to start a new game and lose the current progress?", resetGame);
    }

    static void Confirm(string title, string question, Action onYes) => AppExitManager.instance.ModalDialog?.Show(
        gettext(title), gettext(question), gettext("CANCEL"), gettext("YES"), null, onYes);

    IEnumerator uploadCloudSave()
    {
        HoldPanel();
        // The constructor already starts the sending. With the cloud off nothing is pending, so
        // the wait ends at once but without success; after a time-out some files are still
        // pending, so HasSucceeded is false as well. Both cases show the error.
        var upload = new CloudUpload();
        yield return new TimedYieldIntruction(upload, UploadTimeLimit);
        ReleasePanel();
        if (!upload.HasSucceeded) yield return AppExitManager.instance.ShowError("CLOUD_ERROR", "UPLOADING_ERROR");
        Refresh();
    }

    // The local game is touched only once both cloud files have been fetched and found sound.
    IEnumerator downloadCloudSave()
    {
        HoldPanel();
        var progress = SavedData.File.ReadRemoteNow<SavedDataRequest>(this, SavedData.LoadRemoteData);
        yield return progress;
        int code = progress.Result!.rc;
        // Cards are read only after sound progress, so the code keeps the first failure: progress
        // 0 and cards -3 end as TimedOut below.
        if (code == 0)
        {
            var cards = LoadCartas.File.ReadRemoteNow<DataCardsLoadingResult>(this, LoadCartas.LoadRemoteData);
            yield return cards;
            code = cards.Result!.rc;
        }
        ReleasePanel();

        if (code == CloudRequest.TimedOut) OfferRetry(gettext("CLOUD_SERVICE_TOO_LONG"));
        else if (code != 0) OfferRetry(SavedData.GetLocalizedLoadingError(code));
        else if (!SavedGames.TakeFromCloud()) OfferRetry(gettext("SAVING_ERROR"));
        else ShowDownloadedGame();
    }

    void ShowDownloadedGame()
    {
        Scene.Find<CanvasUIUpper>()?.UpdateValues();
        ReloadScene = true;
        Refresh();
    }

    /// <summary>
    /// The retry runs DownloadCloudSave again, so after two seconds the player has to confirm once
    /// more.
    /// </summary>
    void OfferRetry(string problem) => AppExitManager.instance.ModalDialog?.Show(
        gettext("DATA_LOADING_ERROR"), problem, gettext("OK"), gettext("RETRY"),
        null, () => Invoke(nameof(DownloadCloudSave), RetrySeconds));

    void resetGame()
    {
        // A failure stops here, before the cloud is switched off or the scene is left.
        if (!SavedGames.StartAnew())
        {
            StartRoutine(AppExitManager.instance.ShowError("START A NEW GAME", "SAVING_ERROR"));
            return;
        }
        // The old game stays in the cloud, whatever asks for a save before the loading screen has switched it off.
        StorageUtils.EnableCloudStorage(false);
        Metricas.FlushEvents();
        checkMusic.CheckAudio();
        musicmenu.instance.Live?.Object.Destroy();
        Korvane.Navigate(Korvane.SCREENS.intro);
        Korvane.LoadScene(introScript.SceneName, saveToCloud: false);
    }
}
