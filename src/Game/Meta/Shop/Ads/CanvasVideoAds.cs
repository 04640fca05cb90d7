/*
 * Plays the film into a texture of its own, with a countdown over it, until the final panel
 * replaces both the countdown and its button. That panel's switch is also the record that the film
 * was watched.
 */
namespace Halvex.Game;

/// The game's own promotion in place of an advertisement: a short film, then a panel. Closing that panel earns the reward.
public class CanvasVideoAds : Component
{
    public VideoPlayer video;
    public RawImage picture;
    public float seconds = 8;
    public float countdownFrom = 1;
    public SceneObject btn_showcanvasTimer;
    public SceneObject canvasTimer_obj;
    public Label secondsLeft;
    public Image ring;
    public SceneObject panel_final;
    public SceneObject btn_gotoAppStore;
    public SceneObject btn_Close;

    public bool IsWatched => panel_final.IsOn;

    protected override void OnStarted()
    {
        video.Target = picture.Texture = Texture.ForScreen();
        video.Ended += ShowPanelFinal;
        // A film that fails counts as ended, or the player would be left without the button to
        // close.
        video.Failed += _ => ShowPanelFinal();
        video.Play();
    }

    protected override void OnDestroyed() => picture.Texture?.Release();

    protected override void OnFrame()
    {
        // Without this the countdown would be switched on again after the final panel has put it
        // away.
        if (IsWatched) return;

        float elapsed = video.Time;
        // Counts from the set seconds, not from the film's length: of 8, after 2.5, it shows 6.
        secondsLeft.SetNumber(Maths.CeilToInt(seconds - elapsed));
        ring.Fill = 1 - elapsed / seconds;
        if (elapsed >= countdownFrom) ShowUICountDown();
    }

    public void ShowUICountDown() => canvasTimer_obj.IsOn = true;

    public void ShowPanelFinal()
    {
        btn_showcanvasTimer.IsOn = canvasTimer_obj.IsOn = false;
        panel_final.IsOn = btn_Close.IsOn = true;
        btn_gotoAppStore.IsOn = PromotedGame.HasPage;
    }

    public void GotoAppStore()
    {
        Metricas.AddUIInteraction("requestVideoAdsLocal", "ok");
        PromotedGame.OpenPage();
    }

    public void CloseVideo() => Object.Destroy();
}
