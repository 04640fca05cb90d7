namespace Halvex.Game;

/// The first scene: asks once for consent to the terms and the privacy policy, then goes on to the loading screen.
public class AndroidPermissions : Component
{
    const string ConsentKey = "hx_privacy";
    const float SecondsToSilentConsent = 40;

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
        korean_notice?.IsOn = Device.Language == "ko";
        Korvane.isGoogleGamesInstalled = Account.IsSupported;
        Log.Info("[CheckGooglePlayGames] PlatformUtils.Supported: " + Account.IsSupported);
        if (Prefs.Has(ConsentKey)) LoadGame_step2();
        else AskForConsent();
    }

    void AskForConsent()
    {
        var texts = ConsentTexts.For(Device.Language);
        privacy_content.Text = texts.Request;
        privacy_agree.Text = texts.Agree;
        privacy_title_privacypolicy.Text = texts.PrivacyPolicy;
        privacy_title_termsofservice.Text = texts.TermsOfService;
        privacypolicy_obj.IsOn = true;
        Invoke(nameof(AcceptPrivacy), SecondsToSilentConsent);
        // The time that the player takes to read comes off the wait on the loading screen.
        Art.Warmup.Start(introScript.FirstMissionScene);
    }

    public void AcceptPrivacy()
    {
        Log.Info("[ACCEPT PRIVACY]");
        Prefs.SetInt(ConsentKey, 1);
        Prefs.Save();
        privacypolicy_obj.IsOn = false;
        LoadGame_step2();
    }

    public void OpenPrivacy() => Website.Open(Website.PrivacyPolicy);

    public void OpenTermsofService() => Website.Open(Website.TermsOfService);

    // Past `Korvane` and its save: nothing has been loaded yet.
    void LoadGame_step2()
    {
        CancelInvoke(nameof(AcceptPrivacy));
        Log.Info("Cargando Juego...Intro");
        Scene.LoadAsync(introScript.SceneName);
    }
}
