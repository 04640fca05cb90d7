/*
 * Covers the screen during a load and publishes itself through a static instance. ShowScreen
 * covers at once, HideScreen uncovers at once, and HideSoftlyScreen starts a timed fade that
 * OnFrame carries to its end. The chosen card and tip are kept as indices in Korvane, so a later
 * cover can show the same ones.
 */
namespace Halvex.Game;

/// The cover that hides a change of scene, with a picture, a tip and the progress of the load.
public class ScreenFadeInOut : Component
{
    const float OpaqueSeconds = 0.5f;
    const float FadeSeconds = 0.5f;
    const int LastStepWithoutTips = 4;
    const int GeneralTips = 10;

    public static ScreenFadeInOut? instance;

    public Group mycanvas;
    public SceneObject image_obj;
    public Image? imagebg;
    public Image? barra_loading;
    public Label? Tiptext;
    public List<loading_ficha> fichas = [];
    public bool availablefortips = true;

    float fadeTime;

    public bool isFadingOut { get; private set; }

    public bool IsShown => image_obj.IsOn;

    bool ShowsTips => Korvane.isshowtips && availablefortips;

    public void ShowScreen() => ShowScreen(true);

    public void ShowScreen(bool isshowtips)
    {
        Korvane.isshowtips = isshowtips;
        // Ends a fade still under way, which would otherwise go on to hide the new cover.
        isFadingOut = false;
        Cover(true);
        UpdateSplash(recoverLast: true);
    }

    public void HideScreen()
    {
        isFadingOut = false;
        Cover(false);
    }

    /// Opaque at first, then fades away.
    public void HideSoftlyScreen()
    {
        Cover(true);
        UpdateSplash(recoverLast: true);
        (isFadingOut, fadeTime) = (true, 0);
    }

    public void UpdateLoading(float progress) => barra_loading?.Fill = progress;

    /// One picture and one tip last for the whole run, unless a new draw is asked for.
    public void UpdateSplash(bool recoverLast)
    {
        // A save without a step reads as -1 and so gets no tips either. The flag is only ever
        // cleared here.
        if (SavedData.LoadInt(TutorialController.StepKey, -1) <= LastStepWithoutTips) availablefortips = false;
        // The stored index is -1 when no card could be drawn, and then a new draw is made.
        bool recovers = recoverLast && Korvane.lasttip >= 0 && Korvane.lasttip < fichas.Count;
        loading_ficha? card = recovers ? fichas[Korvane.lasttip] : DrawCard();
        Korvane.lasttip = card == null ? -1 : fichas.IndexOf(card);

        if (imagebg != null && card?.images_delayedasset?.Value is { } picture)
            (imagebg.Picture, imagebg.Color) = (picture, Color.White);
        Tiptext?.Text = ShowsTips ? LoadLanguage.gettext(TipOf(card, recovers)) : "";
    }

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        // A newer cover may already have registered itself, and its reference must survive this
        // one's end.
        if (ReferenceEquals(instance, this)) instance = null;
    }

    protected override void OnFrame()
    {
        UpdateLoading(isFadingOut ? 1 : Korvane.LoadSceneOperationData?.Progress ?? 0);
        if (!isFadingOut) return;

        fadeTime += Time.Delta;
        // Negative shares clamp to 0, so alpha stays 1 for the first half second; at 0.75 s it is
        // 0.5.
        mycanvas.Alpha = 1 - Maths.Clamp01((fadeTime - OpaqueSeconds) / FadeSeconds);
        if (fadeTime >= OpaqueSeconds + FadeSeconds) HideScreen();
    }

    void Cover(bool isShown)
    {
        image_obj.IsOn = isShown;
        mycanvas.Show(isShown);
    }

    /// <summary>
    /// Draws by weight: with weights 1 and 3, a draw of 2.5 passes the first card, leaving 1.5, and
    /// falls to the second.
    /// </summary>
    loading_ficha? DrawCard()
    {
        List<loading_ficha> candidates = fichas.FindAll(card => card.IsEligible);
        float drawn = Random.Fx.Range(0, candidates.Sum(card => card.ProbabilidadToShow));
        foreach (loading_ficha card in candidates)
        {
            drawn -= card.ProbabilidadToShow;
            if (drawn < 0) return card;
        }
        // Reached with no candidates, which gives null, or when the weights are all zero, which
        // gives the first.
        return candidates.FirstOrDefault();
    }

    static string TipOf(loading_ficha? card, bool keepsTip)
    {
        if (card == null || card.textos.Count == 0) return "tip" + Random.Fx.Range(0, GeneralTips);
        // A new card needs a new index, since the old one counted in another card's list.
        if (!keepsTip || Korvane.lasttip_textid < 0 || Korvane.lasttip_textid >= card.textos.Count)
            Korvane.lasttip_textid = Random.Fx.Range(0, card.textos.Count);
        return card.textos[Korvane.lasttip_textid];
    }
}
