/*
 * Plays a film into a texture the size of the screen or a fraction of it. A subclass starts it
 * with Play and does its own part in BeginClosing. Skipping, the film's end and an error all meet
 * in CloseVideo, whose routine switches the object off after a short wait; OnDisabled then gives
 * the texture back.
 */
namespace Halvex.Game;

/// A film over the whole screen. The first press shows the skip button and the second skips; it closes once, however it ends.
public abstract class FilmScreen : Component
{
    const float ClosingSeconds = 0.1f;

    public VideoPlayer myvideo;
    public RawImage ImageRenderOutput;
    public string manualvideo = "";
    public SceneObject skipbuttonobj;

    Texture? mainRenderTexture;
    bool isclosingvideo;

    public void pressSkipVideo()
    {
        if (skipbuttonobj.IsOn) CloseVideo();
        else skipbuttonobj.IsOn = true;
    }

    public void CloseVideo()
    {
        // The end and a press may come close together, and BeginClosing must run only once.
        if (isclosingvideo) return;
        isclosingvideo = true;
        StopListening();
        StartRoutine(Close());
    }

    /// The picture's size is the screen's, divided.
    protected void Play(string file, int divider)
    {
        mainRenderTexture = Texture.ForScreen(divider);
        (ImageRenderOutput.Texture, ImageRenderOutput.Color) = (mainRenderTexture, Color.White);
        (myvideo.Target, myvideo.Path) = (mainRenderTexture, file);
        // The handlers are attached before Play, so that an early failure is heard too.
        myvideo.Prepared += Prepared;
        myvideo.Ended += EndReached;
        myvideo.Failed += vidErrorReceived;
        myvideo.Play();
    }

    protected abstract void BeginClosing();

    /// <summary>
    /// An override that does not call CloseVideo leaves the film open at its end.
    /// </summary>
    protected virtual void EndReached() => CloseVideo();

    protected override void OnDisabled()
    {
        // Needed when the object is switched off without CloseVideo; after it, removing the
        // handlers again does nothing.
        StopListening();
        ImageRenderOutput.Texture = null;
        mainRenderTexture?.Release();
    }

    static void Prepared() => Log.Info("Prepared reached!");

    void vidErrorReceived(string message)
    {
        Log.Warning("VID ERROR: " + message);
        CloseVideo();
    }

    void StopListening()
    {
        myvideo.Prepared -= Prepared;
        myvideo.Ended -= EndReached;
        myvideo.Failed -= vidErrorReceived;
    }

    IEnumerator Close()
    {
        BeginClosing();
        yield return Wait.RealSeconds(ClosingSeconds);
        Object.IsOn = false;
    }
}
