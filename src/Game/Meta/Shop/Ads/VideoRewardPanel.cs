namespace Halvex.Game;

/// A button that pays for a video, and the states that it goes through. A failure shows for a moment; then it works again.
public abstract class VideoRewardPanel : Component
{
    const float RestSeconds = 2;

    public Group RootCanvas;
    public SceneObject? VideoButton;
    public SceneObject? VideoRequesting;
    public SceneObject? VideoNotAvailable;

    /// What the advertising service and the analytics call it.
    protected abstract (string Source, string Placement) Slot { get; }

    protected override void OnStarted() => Refresh();

    public void RequestVideo()
    {
        if (AppExitManager.IsNativePopupOnForeground) return;

        ShowOnly(VideoRequesting);
        RewardedVideo.Ask(Slot.Placement, VideoCallback, Slot.Source, mayPromote: true);
    }

    public void VideoCallback(bool success)
    {
        if (success) Pay();
        if (IsDestroyed) return;

        if (success) Refresh();
        else ShowOnly(VideoNotAvailable);
        Invoke(nameof(Refresh), RestSeconds);
    }

    public abstract void Refresh();

    /// The panel may be gone by now.
    protected abstract void Pay();

    protected void ShowOnly(SceneObject? state)
    {
        VideoButton?.IsOn = state == VideoButton;
        VideoRequesting?.IsOn = state == VideoRequesting;
        VideoNotAvailable?.IsOn = state == VideoNotAvailable;
    }
}
