namespace Halvex.Game;

/// What the pop-ups over machines and covers share: a hit opens them, and they close five seconds after they opened.
public abstract class HealthPopUp : Component
{
    /// The share of lost health from which the thing counts as destroyed.
    protected const float DestroyedFrom = 0.99f;
    const float OpenSeconds = 5;

    public Group canvasgroup;
    public Label damage_value_text;
    public float countertimeTotal = 0.5f;

    float countertime;
    bool isAction, actionHide;

    public bool isDamaged { get; protected set; }

    public bool actionShow { get; private set; }

    /// Rounded down, so that the first scratch shows.
    public static int PercentLeft(float lost) => Math.Max(0, 100 - Maths.CeilToInt(lost * 100));

    public void ShowPanel()
    {
        if (actionShow) return;
        Begin(shows: true);
        CancelInvoke(nameof(hidePanel));
        Invoke(nameof(hidePanel), OpenSeconds);
    }

    /// For an actor that is used again.
    public void Revive() => isDamaged = false;

    public void hidePanel()
    {
        if (!actionHide) Begin(shows: false);
    }

    protected override void OnCreated() => canvasgroup.Alpha = 0;

    protected override void OnFrame()
    {
        if (!isAction) return;
        countertime += Time.Delta;
        isAction = Animate(countertime / countertimeTotal);
    }

    protected override void OnAfterFrame()
    {
        bool isFilm = SceneController.instance.Live is { isplayingmision: false } or { IsEnding: true }
            or { myplayercontrol: { lanzarbalafinal: true } or { IsInCutaway: true } };
        if (!isFilm) return;
        (isAction, actionShow, actionHide) = (false, false, true);
        canvasgroup.Alpha = 0;
    }

    /// Poses the panel for this much of the time of showing or hiding; false once it is done.
    protected abstract bool Animate(float progress);

    protected void ShowWhenIdle()
    {
        if (!isAction) ShowPanel();
    }

    protected void ShowPercentLeft(float lost) => damage_value_text.SetNumber(PercentLeft(lost), LoadLanguage.PercentFormat);

    void Begin(bool shows) => (isAction, actionShow, actionHide, countertime) = (true, shows, !shows, 0);
}
