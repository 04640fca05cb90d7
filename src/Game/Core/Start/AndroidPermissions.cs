namespace Halvex.Game;

/// The first scene: asks once for consent to the terms and the privacy policy, then goes on to the loading screen.
public class AndroidPermissions : Component
{
    public const string SceneName = "intro_permissions";

    const string ConsentKey = "hx_privacy";
    const float SecondsToSilentConsent = 40;
    const float SecondsToShowPanel = 0.5f;

    public SceneObject privacypolicy_obj;
    public TextGraphic privacy_content;
    public TextGraphic privacy_agree;
    public TextGraphic privacy_title_privacypolicy;
    public TextGraphic privacy_title_termsofservice;
    public SceneObject? korean_notice;

    protected override void OnStarted()
    {
        Log.Info("[AndroidPermissions] Start");
        LoadGame();
    }

    public void LoadGame()
    {
        Log.Info("Cargando Juego...Privacy");
        ChekCkorean();
        CheckUsePlayGames();
        if (Prefs.Has(ConsentKey)) LoadGame_step2();
        else AskForConsent();
    }

    void ChekCkorean() => korean_notice?.IsOn = Device.Language == "ko";

    static void CheckUsePlayGames()
    {
        Korvane.isGoogleGamesInstalled = Account.IsSupported;
        Log.Info("[CheckGooglePlayGames] PlatformUtils.Supported: " + Account.IsSupported);
    }

    void AskForConsent()
    {
        var texts = ConsentTexts.For(Device.Language);
        privacy_content.Text = texts.Request;
        privacy_agree.Text = texts.Agree;
        privacy_title_privacypolicy.Text = texts.PrivacyPolicy;
        privacy_title_termsofservice.Text = texts.TermsOfService;
        privacypolicy_obj.IsOn = true;
        StartCountdown();
        StartRoutine(BeginArt());
    }

    // The time that the player takes to read comes off the wait on the loading screen. Game time counts a long first frame
    // as a short one, so the panel is on the screen by then.
    static IEnumerator BeginArt()
    {
        yield return Wait.Seconds(SecondsToShowPanel);
        introScript.LookAheadForNewPlayer();
    }

    public void AcceptPrivacy()
    {
        Log.Info("[ACCEPT PRIVACY]");
        Prefs.SetInt(ConsentKey, 1);
        Prefs.Save();
        privacypolicy_obj.IsOn = false;
        LoadGame_step2();
    }

    public void OpenPrivacy() => Read(Website.PrivacyPolicy);

    public void OpenTermsofService() => Read(Website.TermsOfService);

    /// Nobody consents while he reads. A page in the browser never says when he has finished, so then only the button does.
    void Read(Website page)
    {
        CancelInvoke(nameof(AcceptPrivacy));
        Website.Open(page, closed: StartCountdown);
    }

    void StartCountdown() => Invoke(nameof(AcceptPrivacy), SecondsToSilentConsent);

    /// A desktop build carries all its content, so there is nothing to fetch.
    public void DownloadOBBManually() => Log.Warning("Use GooglePlayDownloader only on Android device!");

    /// The version of a phone's system; a desktop has none.
    public static int GetSDKLevel() => 0;

    public static string localize_gpg_response(int rc)
    {
        var (english, spanish) = rc switch
        {
            AndroidUtils.ServiceMissing => ("Service missing", "No se encuentra el servicio"),
            2 => ("Update service required", "Requiere actualización"),
            3 => ("Service disabled", "Servicio desactivado"),
            9 => ("Service invalid", "Servicio no válido"),
            18 => ("Service updating", "Servicio actualizándose"),
            _ => ("UNKNOWN", "DESCONOCIDO"),
        };
        return Device.Language == "es" ? spanish : english;
    }

    // Past `Korvane` and its save: nothing has been loaded yet.
    void LoadGame_step2()
    {
        CancelInvoke(nameof(AcceptPrivacy));
        Log.Info("Cargando Juego...Intro");
        Scene.LoadAsync(introScript.SceneName);
    }
}
