using static Halvex.Game.LoadLanguage;

namespace Halvex.Game;

// One game on several devices.
public partial class AppExitManager
{
    /// If another device wrote the cloud's game, asks which of the two goes on; the next cloud save would decide unasked.
    /// Yields last whether the cloud's game was taken.
    public IEnumerator CheckCloudSynchronization()
    {
        if (!StorageUtils.IsCloudStorageAvailable() || ReplaceDialog == null || ModalDialog == null) yield break;

        ShowConnectingPanel();
        var fetch = StartRoutine(UntilLate(StorageUtils.GetRemoteDataSynchronizationCoroutine()));
        yield return fetch;
        HideConnectingPanel();
        if (fetch.Current is not SynchronizationState.SUCCESS)
        {
            // A game that could not be looked at must not be written over. The player's stored choice stays.
            StorageUtils.EnableCloudStorage(false);
            yield return ShowError("CLOUD_ERROR", "SYNC_FAILED");
            yield break;
        }
        if (!SavedData.ExistRemoteSaveGame() || !LoadCartas.ExistRemoteSaveGame()) yield break;

        var progress = SavedData.File.ReadRemoteNow<SavedDataRequest>(this, SavedData.LoadRemoteData);
        var cards = LoadCartas.File.ReadRemoteNow<DataCardsLoadingResult>(this, LoadCartas.LoadRemoteData);
        yield return progress;
        yield return cards;
        if (progress.Result.rc != 0 || cards.Result.rc != 0) yield break;
        var session = GameSessionUtils.GetSessionFromData(progress.Result.state);
        if (session == null || session.DeviceId == Device.Id) yield break;

        ReplaceDialog.SetTextDesciptions(gettext("CLOUD_THIS_DEVICE"), gettext("CLOUD_THE_CLOUD"));
        ReplaceDialog.SetSaveProgress(SavedData.CopyCurrentData(), progress.Result.state);
        ReplaceDialog.SetSaveCards(LoadCartas.allyourcards, cards.Result.state);
        yield return ChooseGame(session.DeviceName);
    }

    IEnumerator ChooseGame(string otherDevice)
    {
        // The name comes from outside, and a label would read its angle brackets as marks.
        string question = string.Format(gettext("SYNC_QUESTION"), otherDevice.Replace('<', '('));
        bool takesCloud;
        do
        {
            yield return ReplaceDialog.ShowDialog(
                gettext("CLOUD SAVEGAME"), question, gettext("KEEP_MINE"), gettext("SYNC_TAKE"));
            takesCloud = !ReplaceDialog.button1Pressed;
            string warning = gettext(takesCloud ? "RESP_SYNC" : "SYNC_KEEP");
            yield return ModalDialog.ShowDialog(gettext("ARE YOU SURE?"), warning, gettext("CANCEL"), gettext("YES"));
        }
        while (ModalDialog.button1Pressed);

        if (takesCloud && !SavedGames.TakeFromCloud())
        {
            StorageUtils.EnableCloudStorage(false);
            yield return ShowError("DATA_LOADING_ERROR", "SAVING_ERROR");
            yield break;
        }
        // Either way the cloud's game is this device's from now on, so the question is not asked again.
        SavedGames.Upload();
        yield return takesCloud;
    }
}
