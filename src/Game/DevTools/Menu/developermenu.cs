/*
 * Changes saved settings, global Korvane switches, the test clock and the player's balances on
 * behalf of a tester. The public methods are the entry points: some only save a value and call
 * Refresh, while the clock and mode changes load the hub scene again. Reward methods first close
 * this panel through OpenRewards and then fill the new screen with cards. Refresh also repeats
 * once a second for as long as the component is enabled.
 */
namespace Halvex.Game;

/// The hub's panel of short cuts and read-outs. Only a program started with the developer switch has it.
public partial class developermenu : Component
{
    const int TestGroups = 3, WideTestGroups = 4;
    const float ResolutionStep = 0.1f, LowestResolution = 0.55f;

    public Group menualpha;
    public SceneObject AchsMenu;

    /// <summary>
    /// Minus one means that no build has been remembered yet. ChangeAbtestBigBalance fills it once
    /// and then keeps it for the life of the component.
    /// </summary>
    int oldversion = -1;

    static CanvasUIUpper UIUpper => CanvasUIUpper.Obtain();

    static int Build
    {
        get => SavedData.LoadInt("idbuild", Korvane.CONTROL_VERSION);
        set => SavedData.SaveInt("idbuild", value);
    }

    protected override void OnCreated()
    {
        Show(false);
        Object.IsOn = App.IsDeveloper;
    }

    protected override void OnEnabled() => InvokeRepeating(nameof(Refresh), 0, 1);

    /// <summary>
    /// Ends the repeats begun in OnEnabled, so that switching the component off and on does not
    /// leave two running.
    /// </summary>
    protected override void OnDisabled() => CancelInvoke();

    public void ShowHideMenu() => Show(!menualpha.Reacts);

    public void MoreCups() => UIUpper.AddCups(100);

    public void MoreMoney() => OpenRewards().CreateSortedCardsFromClosedList(money: 50000);

    public void MoreGold() => OpenRewards().CreateSortedCardsFromClosedList(gold: 500);

    public void testRecompensa() =>
        OpenRewards().CreateSortedCardsFromClosedList(money: 10000, gold: 500, gold2: 100, gold3: 5, cups: 1);

    /// <summary>
    /// Consuming minus one ticket is how one is added; MoreEnergy does the same with minus five.
    /// </summary>
    public void MoreTickets() => UIUpper.ConsumeTickets(-1);

    public void MoreEventTickets() => UIUpper.AddeventTickets(5, isclamp: true);

    public void MoreEnergy() => UIUpper.QuitaEnergy(-5);

    public void ChangeCountryAndBuild()
    {
        // Away from "US" the calls alternate. With Build at CONTROL_VERSION the test is false and
        // the build drops by one; on the next call it differs, so "ES" and CONTROL_VERSION are
        // saved. While the country is "US" the result is always "XX" and the lower build.
        bool isRaised = Korvane.Country != "US" && Build != Korvane.CONTROL_VERSION;
        SavedData.SaveString("countrycode", isRaised ? "ES" : "XX");
        Build = isRaised ? Korvane.CONTROL_VERSION : Korvane.CONTROL_VERSION - 1;
        Refresh();
    }

    public void ChangeAbtest() => NextGroup("abtest", TestGroups);

    public void ChangeAbcdtest() => ABTestingUtils.ApplyABCDTestResult(NextGroup("abcdtest", WideTestGroups));

    public void ChangeAbtestBigBalance()
    {
        // Must run before Build is overwritten. With 7 saved and a CONTROL_VERSION of 9, switching
        // on stores 9 and switching off brings back 7. If the test was already on at the first
        // call, the build stays as it was.
        if (oldversion < 0) oldversion = Build;
        bool isOn = !SavedData.LoadBool("abtest_bigbalance01");
        SavedData.SaveBool("abtest_bigbalance01", isOn);
        Build = isOn ? Korvane.CONTROL_VERSION : oldversion;
        Refresh();
    }

    public void Change_VSYNC(int indexsync)
    {
        Screen.VSyncCount = indexsync;
        Log.Warning("Change QualitySettings.vSyncCount to: " + Screen.VSyncCount);
    }

    public void changeScreenResolution()
    {
        float lower = SavedData.LoadFloat("screen_resolution", 1) - ResolutionStep;
        // Successive calls give 0.9, 0.8, 0.7, 0.6 and then 1 again, because 0.5 is under the
        // limit. The limit lies midway between two steps, so rounding errors in the subtraction do
        // not change the cycle.
        SavedData.SaveFloat("screen_resolution", lower < LowestResolution ? 1 : lower);
    }

    public void ModoDios()
    {
        Korvane.MODE_DIOS = Korvane.HIDE_INTERFACE_GAMEPLAY = Korvane.MODE_TRAILER = true;
        Korvane.show_bloodfx = false;
        Reload();
    }

    public void ModoPilotoAutomatico() => Korvane.MODE_AUTOMATICPLAYER = true;

    public void ModifyVectorModeTRailer_X(float value) => MoveTrailerCamera(Vector3.Right * value);

    public void ModifyVectorModeTRailer_Y(float value) => MoveTrailerCamera(Vector3.Up * value);

    public void ModifyVectorModeTRailer_Z(float value) => MoveTrailerCamera(Vector3.Forward * value);

    public void ChangeFakeTime() => SetFakeTime(!InternetReachability.isFakeTime, InternetReachability.offset_minutes);

    public void ChangeFakeTime_Minutes(int minutes) =>
        SetFakeTime(InternetReachability.isFakeTime, InternetReachability.offset_minutes + minutes);

    public void ChangeFakeTime_zero() => SetFakeTime(InternetReachability.isFakeTime, 0);

    public void ShowAchsMenu() => AchsMenu.IsOn = true;

    public void UnlockAch(int ach)
    {
        // A missing manager or list, or an index outside the list, ends the call silently.
        if (AchievementsManager.instance?.achs?.Achs.ElementAtOrDefault(ach) is not { } achievement) return;
        Log.Info("Unlocking achievement...");
        AchievementsManager.instance.GrantAchievement(achievement);
    }

    public void ResetAchs() => AchievementsManager.instance?.ResetAchievements();

    public void ShowAchievements() => AchievementsManager.instance?.ShowAchievementsUI();

    public void ForceCrashException() => throw new InvalidOperationException("test exception please ignore");

    public void ForceCrashOther() => throw new NullReferenceException();

    void Show(bool isShown)
    {
        menualpha.Show(isShown);
        menualpha.Object.IsOn = isShown;
        AchsMenu.IsOn = false;
    }

    CanvasUIRecompensa OpenRewards()
    {
        Show(false);
        var screen = CanvasUIRecompensa.Create();
        screen.HasOwnRoute = true;
        return screen;
    }

    int NextGroup(string key, int groups)
    {
        // With three groups a saved 0 becomes 1, then 2, then 0 again. The new group is also
        // returned, because ChangeAbcdtest has to apply it.
        int group = (SavedData.LoadInt(key) + 1) % groups;
        SavedData.SaveInt(key, group);
        Refresh();
        return group;
    }

    void MoveTrailerCamera(Vector3 step)
    {
        Korvane.MODE_TRAILER_OFFSET += step;
        Refresh();
    }

    /// <summary>
    /// Takes both values, so each caller passes on the one it does not change: the toggle keeps the
    /// offset, and the minute methods keep the flag. They are set before the hub loads, so the new
    /// scene starts with them.
    /// </summary>
    static void SetFakeTime(bool isOn, int minutes)
    {
        (InternetReachability.isFakeTime, InternetReachability.offset_minutes) = (isOn, minutes);
        Korvane.LoadScene(MenuRoutes.Hub, saveToCloud: false);
    }

    /// So that every screen reads the new state.
    static void Reload()
    {
        Korvane.Navigate(Korvane.SCREENS.menu);
        Korvane.LoadScene(MenuRoutes.Hub, saveToCloud: true);
    }
}
