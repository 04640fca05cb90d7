using static Halvex.Game.LoadLanguage;

namespace Halvex.Game;

// One game on several devices. A cloud save replaces whatever is there, so the cloud is looked at first, or switched off.
public partial class AppExitManager
{
    const string KnownCloudKey = "known_cloud";
    const float RetrySeconds = 2;
    const float ExtraWaitSeconds = 10;
    const string SessionOpenText = "There's a session openend in {0}.Close the game in the other device and try again later";

    static readonly TimeSpan shortAbsence = TimeSpan.FromMinutes(5);
    static readonly TimeSpan sessionLife = TimeSpan.FromSeconds(30);

    public static bool IsGameShared => SavedData.LoadBool(GPGStorageImpl.MULTIDEVICE_KEY);

    static bool UsesCloud => StorageUtils.IsCloudStorageAvailable();

    static bool IsBeingSwitchedOn => !SavedData.LoadBool(CloudChoiceKey, true);

    /// Whether the player's game has been compared with the one in this cloud. He may have named another folder since.
    /// A developer's cloud has no versions by which a save could tell another game, so it is compared at every start.
    public static bool IsCloudKnown =>
        Prefs.GetString(KnownCloudKey) == CloudSaves.Folder && GPGStorageImpl.HasKnownVersion(SavedData.FILENAME)
        && StorageUtils.RemoteStorage is not EditorCloudStorageImpl && !SavedGames.IsPutBack;

    /// It is not yet clear which game goes on. Until then the cloud is read, but not written.
    public bool IsCloudInQuestion { get; private set; }

    /// The cloud stays off until the player switches it on in its menu, which shows both games.
    public static void StopUsingCloud()
    {
        instance.IsCloudInQuestion = false;
        StorageUtils.EnableCloudStorage(false);
        SavedData.SaveBool(CloudChoiceKey, false);
    }

    /// This device's saves may replace the game in the cloud, as it was last fetched. An empty cloud stays unknown: its
    /// folder may not be there yet, or not yet synchronised.
    public static void AcceptCloud()
    {
        instance.IsCloudInQuestion = false;
        // The comparison may have read only the progress, and the next save must not send the cards without it.
        foreach (var file in SavedGames.Files) file.AllowCloudNow();
        if (!SavedData.ExistRemoteSaveGame()) return;
        Prefs.SetString(KnownCloudKey, CloudSaves.Folder);
        (StorageUtils.RemoteStorage as GPGStorageImpl)?.AcceptVersions();
    }

    /// For a save that has met a game in the cloud which the player was not asked about.
    public static void AskAtNextStart()
    {
        instance.IsCloudInQuestion = true;
        Prefs.Delete(KnownCloudKey);
        // The next start may follow a crash.
        Prefs.Save();
    }

    /// Switches the cloud on, once it is clear which game goes on. The work is the manager's, so that it ends properly
    /// if the caller goes away.
    public Routine StartUsingCloud() => StartRoutine(LookAndUseCloud());

    IEnumerator LookAndUseCloud()
    {
        yield return BehindPanel(Wait.Until(() => !isCheckingCoherence));
        StorageUtils.InitRemoteStorage();
        StorageUtils.EnableCloudStorage(true);
        if (!UsesCloud)
        {
            // A sign-in that comes later must not switch the cloud on unseen.
            StorageUtils.EnableCloudStorage(SavedData.LoadBool(CloudChoiceKey));
            yield break;
        }

        // Whoever quits before he has answered keeps both games, and the cloud off.
        SavedData.SaveBool(CloudChoiceKey, false);
        Save();
        isCheckingCoherence = true;
        var check = StartRoutine(CheckCloudSynchronization());
        yield return check;
        isCheckingCoherence = false;
        if (check.Current is true) MenuRoutes.Go(Korvane.SCREENS.menu, MenuRoutes.Hub);
    }

    /// After a long absence from a menu: has the player gone on elsewhere, and is the clock still right?
    public IEnumerator CheckCoherence()
    {
        bool isInMenu = SceneController.instance == null && Scene.Name != introScript.SceneName;
        if (!isInMenu || isCheckingCoherence || IsNativePopupOnForeground || Clock.Now - BgTime < shortAbsence) yield break;

        isCheckingCoherence = true;
        var sharing = IsGameShared ? StartRoutine(CheckSharedGame()) : null;
        yield return sharing;
        yield return CheckTime();
        TemporalBoostsManager.RestoreBoosts();
        if (Scene.Name == MenuRoutes.Hub && RewardsHelper.CanCollectPendingRewards())
        {
            CanvasUIUpper.instance!.CleanUI();
            RewardsHelper.ShowPendingRewards();
        }
        CanvasUIUpper.instance?.UpdateValues();
        isCheckingCoherence = false;
        if (sharing?.Current is true) Korvane.ReloadScene();
        else if (Scene.Find<UITournamentController>() is { } cups && cups.InTournament()) cups.EnterTournament();
    }

    IEnumerator CheckSharedGame()
    {
        yield return BehindPanel(InitRemoteStorage());
        yield return CheckSession();
        var check = StartRoutine(CheckCloudSynchronization());
        yield return check;
        yield return check.Current;
    }

    /// Holds the player up for as long as another device keeps saving to the cloud.
    public IEnumerator CheckSession()
    {
        var progress = new SavedDataRequest();
        while (true)
        {
            yield return FetchProgress(found => progress = found);
            if (!UsesCloud) yield break;

            var session = GameSessionUtils.GetSessionFromData(progress.state);
            if (session == null) GameSessionUtils.InitSession();
            else if (session.IsOnThisDevice) GameSessionUtils.RenewSession();
            if (session is not { IsOnThisDevice: false } || !session.IsWithin(sessionLife)) yield break;
            yield return Error.ShowCoroutine(
                gettext("SESSION INITIATED"), Format(SessionOpenText, session.ShownName), gettext("RETRY"));
        }
    }

    /// Asks which game goes on if the cloud holds another one, or if this device has lost its own.
    /// Yields last whether the cloud's game was taken.
    public IEnumerator CheckCloudSynchronization(bool isGameLost = false)
    {
        IsCloudInQuestion = true;
        bool? takesCloud = null;
        yield return CompareGames(isGameLost, answer => takesCloud = answer);
        // The question may have stood for hours, and the game have gone on elsewhere.
        if (takesCloud == true) yield return BehindPanel(SynchronizeButKeepLocal());
        if (takesCloud == true && !SavedGames.TakeFromCloud())
        {
            takesCloud = false;
            StopUsingCloud();
            yield return ShowError("DATA_LOADING_ERROR", "SAVING_ERROR");
        }

        IsCloudInQuestion = false;
        if (UsesCloud)
        {
            SavedData.SaveBool(CloudChoiceKey, true);
            // Whatever he has answered, the cloud's game is this device's from now on, so the question is not asked again.
            if (takesCloud != null) SavedGames.Upload();
            else AcceptCloud();
        }
        yield return takesCloud == true;
    }

    IEnumerator CompareGames(bool isGameLost, Action<bool> takesCloud)
    {
        var progress = new SavedDataRequest();
        yield return FetchProgress(found => progress = found);
        var session = GameSessionUtils.GetSessionFromData(progress.state);
        bool isFromElsewhere = session is { IsOnThisDevice: false };
        bool isOwnGame = !isFromElsewhere && SavedGames.IsThisGame(progress.state) && !SavedGames.IsAhead(progress.state);
        if (!UsesCloud || progress.state.Count == 0 || (isOwnGame && !isGameLost)) yield break;

        DataCardsLoadingResult? cards = null;
        yield return Download<DataCardsLoadingResult>(
            LoadCartas.File, LoadCartas.LoadRemoteData, LoadCartas.FillRemoteDataRequest, found => cards = found);
        // Without cards they are damaged, and the player lets the next save replace what he was told of, but nothing else:
        // they may only be half copied.
        if (!UsesCloud || cards == null) yield break;

        ReplaceDialog.SetTextDesciptions(gettext("CLOUD_THIS_DEVICE"), gettext("CLOUD_THE_CLOUD"));
        ReplaceDialog.SetSaveProgress(SavedData.CopyCurrentData(), progress.state);
        ReplaceDialog.SetSaveCards(LoadCartas.allyourcards, cards.state);
        string question = isFromElsewhere ? Format("SYNC_QUESTION", session!.ShownName) : gettext("SYNC_RESCUE");
        yield return ChooseGame(question, isGameLost, takesCloud);
    }

    IEnumerator ChooseGame(string question, bool isGameLost, Action<bool> takesCloud)
    {
        while (UsesCloud)
        {
            yield return ReplaceDialog.ShowDialog(
                gettext("CLOUD SAVEGAME"), question, gettext("KEEP_MINE"), gettext("Yes, synchronize it"));
            string warning = gettext(ReplaceDialog.button1Pressed ? "SYNC_KEEP" : "RESP_SYNC");
            yield return ModalDialog.ShowDialog(gettext("ARE YOU SURE?"), warning, gettext("NO"), gettext("YES"));
            if (!ModalDialog.button1Pressed)
            {
                takesCloud(!ReplaceDialog.button1Pressed);
                yield break;
            }
            // Whoever wants neither game replaced leaves the cloud off.
            if (IsBeingSwitchedOn) StopUsingCloud();
            else if (!isGameLost) yield return OfferRetry("CLOUD USAGE", gettext("SYNC_NEITHER"));
        }
    }

    // Nothing is found in an empty cloud, in a damaged one that may be replaced, or when the player gives up,
    // which switches the cloud off.
    IEnumerator FetchProgress(Action<SavedDataRequest> found)
    {
        while (UsesCloud)
        {
            var fetch = StartRoutine(UntilLate(StorageUtils.GetRemoteDataSynchronizationCoroutine()));
            yield return BehindPanel(fetch);
            if (fetch.Current is SynchronizationState.SUCCESS) break;
            yield return OfferRetry("CLOUD USAGE", gettext("SYNC_FAILED"));
            (StorageUtils.RemoteStorage as GPGStorageImpl)?.ClearMetadatas();
        }
        if (SavedData.ExistRemoteSaveGame())
            yield return Download(SavedData.File, SavedData.LoadRemoteData, SavedData.FillRemoteDataRequest, found);
    }

    IEnumerator Download<T>(SaveFile file, Func<Component, IEnumerator> load, Action<T> complete, Action<T> found)
        where T : CloudRequest
    {
        while (UsesCloud)
        {
            var reading = file.ReadRemoteNow<T>(this, load);
            yield return BehindPanel(reading);
            var request = reading.Result!;
            while (request.rc == CloudRequest.TimedOut && UsesCloud)
                yield return OfferToWait(request, complete);
            if (request.rc == 0)
            {
                found(request);
                yield break;
            }
            if (UsesCloud) yield return handleDownloadFailure(request.rc);
            if (request.rc == CloudRequest.Corrupt) yield break;
        }
    }

    IEnumerator OfferToWait<T>(T request, Action<T> complete) where T : CloudRequest
    {
        yield return ModalDialog.ShowDialog(
            gettext("CLOUD_ERROR"), gettext("CLOUD_SERVICE_TOO_LONG"), gettext("CONTINUE_CLOUD_DISABLED"), gettext("WAIT"));
        if (ModalDialog.button1Pressed)
        {
            StopUsingCloud();
            yield break;
        }
        yield return BehindPanel(new TimedYieldIntruction(request.sync!, ExtraWaitSeconds));
        complete(request);
    }

    IEnumerator handleDownloadFailure(int code)
    {
        string problem = SavedData.GetLocalizedLoadingError(code);
        if (code != CloudRequest.Corrupt) return OfferRetry("DATA_LOADING_ERROR", $"{problem} {gettext("CLOUD_ERROR_ACTION2")}");
        if (IsBeingSwitchedOn) return OfferToReplace(problem);

        StopUsingCloud();
        return Error.ShowCoroutine(gettext("DATA_LOADING_ERROR"), $"{problem} {gettext("CLOUD_ERROR_ACTION1")}", gettext("OK"));
    }

    // Otherwise the cloud could never be switched on again.
    IEnumerator OfferToReplace(string problem)
    {
        yield return ModalDialog.ShowDialog(
            gettext("ARE YOU SURE?"), $"{problem} {gettext("SYNC_KEEP")}", gettext("NO"), gettext("YES"));
        if (ModalDialog.button1Pressed) StopUsingCloud();
    }

    IEnumerator OfferRetry(string titleKey, string text)
    {
        yield return ModalDialog.ShowDialog(gettext(titleKey), text, gettext("CONTINUE"), gettext("RETRY"));
        if (ModalDialog.button1Pressed) StopUsingCloud();
        else yield return BehindPanel(TIMESCALING.WaitForRealSeconds(RetrySeconds));
    }

    // The work is anything that a routine can wait for.
    IEnumerator BehindPanel(object work)
    {
        ShowConnectingPanel();
        yield return work;
        HideConnectingPanel();
    }
}
