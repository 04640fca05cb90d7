using static Halvex.Game.LoadLanguage;

namespace Halvex.Game;

// One game on several devices. Where `Lineage` can't tell which one goes on, the player is asked.
public partial class AppExitManager
{
    const float LookSeconds = 5;
    const float WatchSeconds = 5;
    const float RetrySeconds = 2;
    const float ExtraWaitSeconds = 10;
    const string SessionOpenText = "There's a session openend in {0}.Close the game in the other device and try again later";

    static readonly TimeSpan shortAbsence = TimeSpan.FromMinutes(5);
    static readonly TimeSpan sessionLife = TimeSpan.FromSeconds(30);

    // The player has just done so in the cloud's menu, which can also replace a game that can't be read.
    bool isSwitchingOn;

    public static bool IsGameShared => SavedData.LoadBool(GPGStorageImpl.MULTIDEVICE_KEY);

    static bool UsesCloud => StorageUtils.IsCloudStorageAvailable();

    /// He is about to choose or to start a mission, and nothing lies over that. Anything else would go on behind a question.
    static bool IsBetweenMissions
    {
        get
        {
            var start = Scene.Name switch
            {
                MenuRoutes.Hub => Scene.Find<MainMenuController>()?.btn_campaign,
                UITournamentController.BaseScene or UITournamentController.TournamentScene =>
                    Scene.Find<UITournamentController>()?.StartBt,
                _ => CanvasUIInicio.instance?.obj_btnstart,
            };
            return start?.IsReachable == true && !MenuRoutes.IsLeaving && !IsNativePopupOnForeground && !App.IsQuitting;
        }
    }

    /// The cloud stays off until the player switches it on in its menu, which shows both games.
    public static void StopUsingCloud()
    {
        StorageUtils.EnableCloudStorage(false);
        SavedData.SaveBool(CloudChoiceKey, false);
    }

    /// For a start, which waits only for a short while: yields last whether the cloud holds another game. One that was found too
    /// late for the last start is waited for.
    public IEnumerator LookForOtherGame()
    {
        float seconds = SavedGames.WasCloudOther ? GPGStorageImpl.TIMEOUT_FILE_SECONDS : LookSeconds;
        var fetch = StartRoutine(FetchCloudGame());
        yield return new TimedYieldIntruction(() => fetch.IsDone, seconds);
        yield return HasFoundOtherGame();
    }

    static bool HasFoundOtherGame()
    {
        SavedGames.AcceptCloudOfEarlierVersion();
        return SavedGames.IsCloudOther && SavedGames.IsCloudWhole;
    }

    /// A look would be felt in a fight, and while he compares both games, the cloud's has to stay as he sees it.
    bool MayLook => UsesCloud && !Startup.IsFighting
        && !isCheckingCoherence && Scene.Name != introScript.SceneName && Scene.Find<CloudMenuUI>() == null;

    /// The cloud may be too slow for the start, and an evening elsewhere may reach it at any time. The question comes before his
    /// next mission, which he would lose with the answer.
    IEnumerator WatchCloud()
    {
        DateTime? known = null;
        while (true)
        {
            yield return Wait.RealSeconds(WatchSeconds);
            if (!MayLook) continue;
            yield return StorageUtils.SynchronizeFileCoroutine(SavedData.FILENAME);
            if (SavedGames.CloudVersion == known) continue;
            yield return FetchCardsOfEarlierVersion();
            if (!SavedGames.IsCloudWhole) continue;

            // One that can't be taken is not asked about again.
            known = SavedGames.CloudVersion;
            if (!HasFoundOtherGame()) continue;
            yield return Wait.Until(() => IsBetweenMissions && !isCheckingCoherence);
            if (UsesCloud && HasFoundOtherGame()) yield return ChooseAndGoOn(isFetched: true);
        }
    }

    static IEnumerator FetchCloudGame()
    {
        yield return StorageUtils.SynchronizeFileCoroutine(SavedData.FILENAME);
        yield return FetchCardsOfEarlierVersion();
    }

    static IEnumerator FetchCardsOfEarlierVersion()
    {
        bool isOfEarlierVersion = SavedGames.IsCloudOther && LoadCartas.File.Carried == null;
        if (isOfEarlierVersion) yield return StorageUtils.SynchronizeFileCoroutine(LoadCartas.File.Name);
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

        // Whoever quits before he has answered is asked at the next start.
        SavedData.SaveBool(CloudChoiceKey, true);
        isSwitchingOn = true;
        yield return ChooseAndGoOn(isFetched: false);
        isSwitchingOn = false;
    }

    /// In the middle of an evening, so the game that he takes begins on the hub.
    IEnumerator ChooseAndGoOn(bool isFetched)
    {
        // What he has played since the last save would not count otherwise.
        Save();
        isCheckingCoherence = true;
        var check = StartRoutine(CheckCloudSynchronization(isFetched: isFetched));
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
        // What he has played since the last save would not count otherwise.
        Save();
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
    /// Yields last whether the cloud's game was taken. If that has just been fetched, nobody waits for it again.
    public IEnumerator CheckCloudSynchronization(bool isGameLost = false, bool isFetched = false)
    {
        bool? takesCloud = null;
        yield return CompareGames(isGameLost, isFetched, answer => takesCloud = answer);
        if (takesCloud == false && UsesCloud) SavedGames.Upload();
        if (takesCloud == true && !SavedGames.TakeFromCloud())
        {
            takesCloud = null;
            yield return ShowError("DATA_LOADING_ERROR", SavedGames.IsCloudWhole ? "SAVING_ERROR" : "DOWNLOADING_ERROR");
        }
        // The comparison counts as an access, and what he plays next must not wait for that.
        SavedData.File.AllowCloudNow();
        yield return takesCloud == true;
    }

    IEnumerator CompareGames(bool isGameLost, bool isFetched, Action<bool> takesCloud)
    {
        var progress = new SavedDataRequest();
        if (isFetched) SavedData.File.ReadCached(root => progress.state = SavedData.ReadEntries(root));
        else yield return FetchProgress(found => progress = found);
        SavedGames.AcceptCloudOfEarlierVersion();
        if (!UsesCloud || progress.state.Count == 0 || !(isGameLost || SavedGames.IsCloudOther)) yield break;
        if (!isGameLost && SavedGames.HasGoneOnElsewhere)
        {
            takesCloud(true);
            yield break;
        }

        DataCardsLoadingResult? cards = null;
        yield return Download<DataCardsLoadingResult>(
            LoadCartas.File, LoadCartas.LoadRemoteData, LoadCartas.FillRemoteDataRequest, found => cards = found);
        if (!UsesCloud || cards == null) yield break;

        var session = GameSessionUtils.GetSessionFromData(progress.state);
        ReplaceDialog.SetTextDesciptions(gettext("CLOUD_THIS_DEVICE"), gettext("CLOUD_THE_CLOUD"));
        ReplaceDialog.SetSaveProgress(SavedGames.AsPlayed(SavedData.CopyCurrentData()), SavedGames.AsPlayed(progress.state));
        ReplaceDialog.SetSaveCards(LoadCartas.allyourcards, cards.state);
        string question = session is { IsOnThisDevice: false }
            ? Format("SYNC_QUESTION", session.ShownName)
            : gettext("SYNC_RESCUE");
        yield return ChooseGame(question, isGameLost, takesCloud);
    }

    IEnumerator ChooseGame(string question, bool isGameLost, Action<bool> takesCloud)
    {
        while (UsesCloud)
        {
            yield return Ask(ReplaceDialog,
                gettext("CLOUD SAVEGAME"), question, gettext("KEEP_MINE"), gettext("Yes, synchronize it"));
            string warning = gettext(ReplaceDialog.button1Pressed ? "SYNC_KEEP" : "RESP_SYNC");
            yield return Ask(ModalDialog, gettext("ARE YOU SURE?"), warning, gettext("NO"), gettext("YES"));
            if (!ModalDialog.button1Pressed)
            {
                bool isCloudWanted = !ReplaceDialog.button1Pressed;
                // The question may have stood for hours, and the game have gone on elsewhere.
                if (isCloudWanted) yield return BehindPanel(SynchronizeButKeepLocal());
                takesCloud(isCloudWanted);
                yield break;
            }
            // Whoever wants neither game replaced leaves the cloud off.
            if (isSwitchingOn) StopUsingCloud();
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
        yield return Ask(ModalDialog,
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
        if (isSwitchingOn) return OfferToReplace(problem);
        return Error.ShowCoroutine(gettext("DATA_LOADING_ERROR"), $"{problem} {gettext("CLOUD_ERROR_ACTION1")}", gettext("OK"));
    }

    // Otherwise the cloud could never be switched on again.
    IEnumerator OfferToReplace(string problem)
    {
        yield return Ask(ModalDialog,
            gettext("ARE YOU SURE?"), $"{problem} {gettext("SYNC_KEEP")}", gettext("NO"), gettext("YES"));
        if (ModalDialog.button1Pressed) StopUsingCloud();
        else SavedGames.AcceptCloud();
    }

    IEnumerator OfferRetry(string titleKey, string text)
    {
        yield return Ask(ModalDialog, gettext(titleKey), text, gettext("CONTINUE"), gettext("RETRY"));
        if (ModalDialog.button1Pressed) StopUsingCloud();
        else yield return BehindPanel(TIMESCALING.WaitForRealSeconds(RetrySeconds));
    }

    // Goes on in the frame of the answer. In the next one, a key would already reach the screen behind.
    static IEnumerator Ask(DialogModal dialog, string title, string text, string first, string second)
    {
        var question = dialog.ShowDialog(title, text, first, second);
        while (question.MoveNext() && dialog.IsOpen)
            yield return null;
    }

    // The work is anything that a routine can wait for.
    IEnumerator BehindPanel(object work)
    {
        ShowConnectingPanel();
        yield return work;
        HideConnectingPanel();
    }
}
