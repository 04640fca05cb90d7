namespace Halvex.Game;

// The back button and the Escape key: each press closes exactly one layer.
public partial class CanvasUIUpper
{
    public SceneObject btn_back;
    public Clip? audio_pressback;

    const float HeldKeyInterval = 0.5f;

    readonly BackStack scriptsToPressBack = new();

    /// When the key takes its next step. None once it is up, or has met a question.
    float nextKeyStep = float.PositiveInfinity;

    /// A question, a comparison with the cloud, a video or a scene change is in front of everything that back could close.
    public static bool IsBackBlocked =>
        MenuRoutes.IsLeaving || AppExitManager.IsNativePopupOnForeground || AppExitManager.instance.isCheckingCoherence
        || Scene.Find<DialogModal>() != null || Scene.Find<ErrorUI>() != null || Scene.Find<RateUsPopUp>() != null;

    public bool CanHandleBack() => !scriptsToPressBack.IsEmpty;

    /// Registers one more layer of a screen.
    public void show_backButton(IBackButtonHandler targetscript, bool doshowback = true)
    {
        scriptsToPressBack.Push(targetscript);
        if (doshowback) btn_back.IsOn = true;
    }

    /// For a screen that closed in another way than by a back press.
    public void Dismiss(IBackButtonHandler screen)
    {
        scriptsToPressBack.Remove(screen);
        BackButtonTryDeactivation();
    }

    public void hide_backButton()
    {
        scriptsToPressBack.Clear();
        btn_back.IsOn = false;
    }

    public void hide_temporalbackButton() => btn_back.IsOn = false;

    public void Press_backButton()
    {
        if (CanHandleBack() && !IsBackBlocked) Sound.Play(audio_pressback);
        Back();
    }

    public void Back()
    {
        if (IsBackBlocked) return;

        scriptsToPressBack.Back();
        BackButtonTryDeactivation();
    }

    public void CleanUI()
    {
        scriptsToPressBack.CloseAll();
        BackButtonTryDeactivation();
    }

    void BackButtonTryDeactivation() => btn_back.IsOn &= CanHandleBack();

    void WatchBackKey()
    {
        if (Input.WentDown(Key.Escape)) nextKeyStep = Time.Real;
        else if (!Input.IsDown(Key.Escape)) nextKeyStep = float.PositiveInfinity;
        if (Time.Real < nextKeyStep) return;

        bool isFree = CanHandleBack() && !IsBackBlocked;
        nextKeyStep = isFree ? Time.Real + HeldKeyInterval : float.PositiveInfinity;
        if (isFree) StartRoutine(PressBackAtEndOfFrame());
    }

    /// Whoever else looks at the key in this frame must still see the stack as it was. A layer may have a button of its own
    /// for the key, which has then closed it already.
    IEnumerator PressBackAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        if (!Ui.UsedKey(Key.Escape)) Press_backButton();
    }
}
