/*
 * Opens over whichever screen is current and goes back to it when closed. ShowOptions notes that
 * screen, reads the switches afresh, registers with the top bar and starts the cloud query; after
 * that, OnFrame keeps the cloud icons current. Back presses arrive at OnBack, which closes the
 * credits first and then the menu. HideOptions also saves.
 */
namespace Halvex.Game;

/// The options overlay: settings, keys, the saved game's whereabouts, credits and, for developers, cheats.
public class OptionsMenu : Component, IBackButtonHandler
{
    public Group optionscanvasgroup;
    public Label versiontext, cputext;
    public SceneObject CloudStatusRefreshing, CloudStatusActive, CloudStatusInactive;
    public Toggle notifications;
    public SceneObject creditsobj;
    public SceneObject cheats;

    /// Says that this device feels no pressure.
    public SceneObject noForceTouch;

    CloudMenuUI StorageOptions;
    Routine? askingCloud;
    Korvane.SCREENS screenBelow = Korvane.SCREENS.menu;

    public int BacksCounter { get; set; }

    public bool IsOpen => optionscanvasgroup.Object.IsOn;

    public void ShowOptions()
    {
        if (IsOpen) return;
        // Read before Navigate moves on to the options, or HideOptions would not know where to
        // return.
        screenBelow = Korvane.currentScreen;
        Korvane.Navigate(Korvane.SCREENS.options);
        Metricas.AddUIInteraction("options", Korvane.currentScreen.ToString(), "info");
        Show(true);
        notifications.IsOn = NotificationsUtils.IsNotificationsEnabled();
        noForceTouch.IsOn = !Korvane.ForceTouchAvailable;
        CanvasUIUpper.instance?.show_backButton(this);
        // askingCloud is not cleared, so the query starts once for this menu; later openings rely
        // on OnFrame.
        askingCloud ??= StartRoutine(AskCloud());
    }

    public void HideOptions()
    {
        Korvane.Navigate(screenBelow);
        CanvasUIUpper.instance?.Dismiss(this);
        Show(false);
        SavedData.saveAllDataLocal();
        // Comes last, so that the options are stored before the scene goes. A storage menu that
        // was never opened asks for no reload.
        if (StorageOptions.Live is { ReloadScene: true }) Korvane.ReloadScene();
    }

    public bool CanHandleBack() => true;

    public void OnBack()
    {
        // Options with credits on top count 2: the first press closes the credits and leaves 1,
        // the second closes the menu and leaves 0.
        BacksCounter--;
        if (creditsobj.IsOn) creditsobj.IsOn = false;
        else HideOptions();
    }

    public void OpenStorageOptions()
    {
        StorageOptions ??= Resources.Spawn<CloudMenuUI>("KorvanePrefabs/CanvasCloudMenu", Transform)!;
        StorageOptions.Show();
    }

    public void OpenCredits()
    {
        creditsobj.IsOn = true;
        CanvasUIUpper.instance?.show_backButton(this);
    }

    /// Through the top bar, which has counted the credits as a layer.
    public void CloseCredits()
    {
        if (CanvasUIUpper.instance is { } bar) bar.Back();
        else creditsobj.IsOn = false;
    }

    public void Notifications_Toggle()
    {
        Log.Info("[Notifications_Toggle] switching notifications");
        NotificationsUtils.SetNotificationsEnabled(notifications.IsOn);
    }

    protected override void OnCreated()
    {
        Show(false);
        cheats.IsOn = App.IsDeveloper;
        versiontext.Text = "v" + App.Version;
        cputext.Text = $"{Device.Model} - {System.Runtime.InteropServices.RuntimeInformation.ProcessArchitecture}";
    }

    /// Signing out switches the cloud off, too.
    protected override void OnFrame()
    {
        if (IsOpen && !CloudStatusRefreshing.IsOn) ShowCloudStatus();
    }

    void Show(bool isShown)
    {
        if (!isShown) Ui.FadeOut(optionscanvasgroup.Object);
        // Done on opening as well as closing, so the menu does not come up with the credits still
        // on top.
        creditsobj.IsOn = false;
        optionscanvasgroup.Show(isShown);
        optionscanvasgroup.Object.IsOn = isShown;
    }

    IEnumerator AskCloud()
    {
        (CloudStatusRefreshing.IsOn, CloudStatusActive.IsOn, CloudStatusInactive.IsOn) = (true, false, false);
        yield return AppExitManager.instance.InitRemoteStorage();
        ShowCloudStatus();
    }

    /// <summary>
    /// Leaves exactly one of the three icons on. Switching the refreshing one off also lets OnFrame
    /// take over.
    /// </summary>
    void ShowCloudStatus()
    {
        bool isAvailable = StorageUtils.IsCloudStorageAvailable();
        (CloudStatusRefreshing.IsOn, CloudStatusActive.IsOn, CloudStatusInactive.IsOn) = (false, isAvailable, !isAvailable);
    }
}
