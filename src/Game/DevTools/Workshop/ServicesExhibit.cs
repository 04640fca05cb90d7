/*
 * Each public method triggers one service and writes the result to outcome, except BuildReminders,
 * whose effect appears in the reminders label, and SaveHere, which shows nothing. Calls that take
 * time run as routines: the Then and SignIn methods wait for the service and only then read the
 * state it left behind. ListReminders runs on its own timer, twice a second, from OnStarted.
 */
namespace Halvex.Game;

/// Calls the services that nothing in play calls, and shows what came of it.
public class ServicesExhibit : Component
{
    const int ListedReminders = 8;

    public privacypolicy reports;
    public Label outcome, reminders;

    protected override void OnStarted()
    {
        Milestone.After("mission_selva_3")!.Reach();
        SavedData.saveAllDataLocal();
        InvokeRepeating(nameof(ListReminders), 0, 0.5f);
    }

    public void UploadProblem() => StartRoutine(ThenShowLink(reports.UploadReportProblem()));

    public void UploadSuggestion() => StartRoutine(ThenShowLink(RateUsPopUp.UploadReportProblem()));

    public void SendUserName() => StartRoutine(SignInAndRegister());

    public void FindCountry() => StartRoutine(ThenShowCountry());

    public void BuildReminders()
    {
        // Progress and a tournament due in one day are set first, so the reminder builders below
        // have something to work from.
        SavedData.SaveInt("mission_10_nplayed_OK", 1);
        (Korvane.CurrentTournamentID, Korvane.CurrentTournamentDate) = (-1, Clock.UtcNow.AddDays(1));
        // Clears earlier reminders so that repeated presses don't pile up.
        NotificationsUtils.ClearNotifications();
        // The inner call runs first: the crate reminders are made, and their result is handed to
        // the tournament reminders.
        NotificationsUtils.create_tournaments_notifications(NotificationsUtils.create_crates_notifications(1));
        NotificationsUtils.create_chapter_notification();
    }

    /// Reports all that a new player passes in his first mission, as if he had just played it.
    public void WalkFunnel()
    {
        // The mission must be loaded first, since its id and all the step numbers below come from
        // its configuration.
        MLoadMission.carga_mission("mission_selva_1", 0);
        int mission = MLoadMission.missionconfigData.mission_id;
        var steps = MLoadMission.missionconfigData.FTUEData!;

        FTUEMetrics.AddMissionLoadingStart(mission, steps.missionLoadingStart_step);
        FTUEMetrics.AddMissionLoadingEnd(mission, steps.missionLoadingEnd_step);
        FTUEMetrics.AddMissionCinematicStart(mission, steps.missionCinematicStart_step);
        FTUEMetrics.AddMissionCinematicEnd(mission, steps.missionCinematicEnd_step, skip: 0);
        // Starts at 1, so entry 0 of the wave arrays is never reported. With 4 entries, waves 1, 2
        // and 3 would be.
        for (int wave = 1; wave < FTUEMissionData.WaveEntries; wave++)
        {
            FTUEMetrics.AddMissionWaveStart(mission, steps.waves_start_step[wave], wave);
            // The two shooting lessons are reported only in the first wave, between its start and
            // its first kill.
            if (wave == 1)
            {
                FTUEMetrics.AddTutorialShootAimStep();
                FTUEMetrics.AddTutorialShootKillStep();
            }
            FTUEMetrics.AddMissionWaveFK(mission, steps.waves_fk_step[wave], wave);
            // The last argument is 0 for a wave whose grenade flag is set and -1 for the others.
            FTUEMetrics.AddMissionWaveEnd(mission, steps.waves_end_step[wave], wave, steps.notify_grenades[wave] ? 0 : -1);
        }
        FTUEMetrics.AddMissionWin(mission, steps.missionWin_step);
        FTUEMetrics.AddShowStarsStep(mission, steps.missionStarsShow_step);
        FTUEMetrics.AddShowRankStep(mission, steps.missionRankShow_step);
        FTUEMetrics.AddGachaShowStep(mission, steps.missionGachaShow_step);
        FTUEMetrics.AddGachaFirstOpenStep(mission, steps.missionGachaFirstOpen_step);
        FTUEMetrics.AddGachaLastOpenStep(mission, steps.missionGachaLastOpen_step);
        outcome.Text = $"Landmarks {steps.missionLoadingStart_step} to {steps.missionGachaLastOpen_step} "
            + "went to the analytics back-ends.";
    }

    public void CheckAchievements()
    {
        // This raises the real win count, so each press adds another win before the check.
        Statistics.Missions_Win++;
        var all = AchievementUtils.LoadAchievements().Achs;
        // FindAll completes its list before anything is unlocked; the text below then asks each
        // achievement again and shows the new state.
        all.FindAll(AchievementUtils.CheckCompletion).ForEach(AchievementUtils.Unlock);
        outcome.Text = string.Join('\n', all.Select(one => $"{one.descripcionGeneral}: {AchievementUtils.IsUnlocked(one)}"));
    }

    public void SendProgressAsBytes() => StartRoutine(SignInAndSendProgress());

    public void AskForSkip()
    {
        // Marks the offer as bought before the advertisement routine starts, so that the routine
        // runs with the purchase in place.
        SavedData.SaveBool("PremiumAdsOffer_purchased", true);
        StartRoutine(ThenShowPay(Singleton<IronsourceHandler>.Instance!.ShowAdCoroutine("", "", "")));
    }

    public void SaveHere() => Korvane.savegame(saveToCloud: false);

    public void AskForGroup()
    {
        IEnumerator request = DDNARequestsUtils.ActionABCDTestRequest(default_result: 2);
        // Steps the request once by hand instead of starting a routine, so the answer is there at
        // once. This relies on its first yielded value being the group as an int; anything else
        // fails at the cast.
        request.MoveNext();
        ABTestingUtils.ApplyABCDTestResult((int)request.Current);
        outcome.Text = $"Group {request.Current}: chapters open by {DataChaptersUtils.UnlockingType()}.";
    }

    IEnumerator ThenShowLink(IEnumerator report)
    {
        yield return report;
        outcome.Text = Links.LastOpened?.ToString() ?? "No mail was opened.";
    }

    IEnumerator ThenShowCountry()
    {
        yield return CountryLookup.GetCountryCode();
        outcome.Text = $"Country: {Korvane.Country}.";
    }

    IEnumerator ThenShowPay(IEnumerator advertisement)
    {
        // The routine is kept because its last yielded value, read after the wait, tells whether
        // the ticket paid.
        Routine showing = StartRoutine(advertisement);
        yield return showing;
        outcome.Text = showing.Current is ApplovinAdsHandler.Shown ? "The ticket paid." : "Nothing was paid.";
    }

    IEnumerator SignInAndRegister()
    {
        // Sign-in has to finish before registration begins; the text then reports both flags,
        // whatever they turned out to be.
        yield return AchievementsManager.instance.AuthCoroutine();
        yield return SocialtoServer.SendSocialInfo();
        outcome.Text = $"Signed in: {Account.IsSignedIn}. Registered: {SocialtoServer.IsRegistered}.";
    }

    IEnumerator SignInAndSendProgress()
    {
        const string Copy = "progress.xml";
        yield return AchievementsManager.instance.AuthCoroutine();
        StorageUtils.InitRemoteStorage();

        // Null means no answer yet, which is what the wait below tests; true and false are the two
        // answers.
        bool? isTaken = null;
        void Note(string file, bool success) => isTaken = success;
        // Subscribed before the save, so even an answer that comes during the call is noted.
        StorageUtils.RemoteFileWritten += Note;
        SavedData.savebinary(Copy, new(SavedData.SerializeData(SavedData.CopyCurrentData())), remote: true);
        yield return Wait.Until(() => isTaken != null);
        StorageUtils.RemoteFileWritten -= Note;

        // Reads the copy back under the same name and counts the elements below its root, which
        // shows that the bytes can be decoded again.
        outcome.Text = isTaken == true
            ? $"The cloud took {SavedData.loadxmlfrombinary(Copy).Root!.Elements().Count()} entries as bytes."
            : "The cloud took nothing.";
    }

    /// <summary>
    /// The count covers all scheduled reminders, but only the first 8 are written out.
    /// </summary>
    void ListReminders() => reminders.Text = $"{Reminders.Scheduled.Count} reminders"
        + string.Concat(Reminders.Scheduled.Take(ListedReminders).Select(next => $"\n{next.Due:T}  {next.Text}"));
}
